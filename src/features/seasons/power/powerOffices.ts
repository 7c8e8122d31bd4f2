/*
 * Describes the offices of a power in the form of the shared `Offices` type: names and pictures
 * come from the table `s2_position`, holders and open offices from the store `PBsaiji2guanzhi`.
 * Appointing goes through the store's requests.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Offices } from '../../../kits/people/Offices';
import { create, type ForcePost } from '../../../proto';
import { PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import { SaijiGuanzhiCefeng2 } from './SaijiGuanzhiCefeng2';

/**
 * The last digit of an id is the place within its set: 41 % 10 = 1 is a leader, 42 is not.
 */
const SETS_BY = 10;
const LEADER = 1;

/**
 * A post can be listed with nobody in it; its `roleId` is then empty, and `holder` gives null.
 */
const postOf = (id: number): ForcePost | undefined =>
  PBsaiji2guanzhi.forcePost.find(({ postId, roleId }) => postId === id && roleId !== '');

export const pictureOf = (id: number): string => `res/saiji2/guanzhi/${TableMng.v_s('s2_position', id, 'icon')}.png`;

/** How an office opens: "占领2座门派解锁". */
export const conditionOf = (id: number): string =>
  GameUtil.format(Lang.v('saiji', 'guanzhi_tip5'), TableMng.v_n('s2_position', id, 'condition'));

/** The offices of the player's power. */
export const powerOffices: Offices = {
  office: (id) => ({
    id,
    name: TableMng.v_s('s2_position', id, 'name'),
    picture: pictureOf(id),
    privilege: TableMng.v_s('s2_position', id, 'desc'),
    isHead: id % SETS_BY === LEADER,
  }),
  holder: (id) => {
    const post = postOf(id);
    if (!post) return null;
    const { roleId: rid, name, head: avatar, headBox, quality, lv } = post;
    return create('MemberShortInfo', { rid, name, avatar, headBox, quality, lv });
  },
  state: (id) => {
    const isOpen = PBsaiji2guanzhi.hasOpenList.includes(id);
    return { isOpen, condition: isOpen ? Lang.v('jianghuplus', 'power_boss_no') : conditionOf(id) };
  },
  // Asks quietly by default; with `tells` a refusal is also said to the player.
  mayAppoint: (tells = false) => {
    const may = PBsaiji2guanzhi.isMengzhu();
    if (!may && tells) say(Lang.v('saiji', 'shangci_tip6'));
    return may;
  },
  isLeadersOnly: true,
  choose: (id) => SaijiGuanzhiCefeng2.create(id),
  askCandidates: () => PBsaiji2guanzhi.askMemberList(),
  candidates: () => [],
  appoint: (rid, id) => PBsaiji2guanzhi.askCefeng(rid, id),
  commands: { candidates: 4823, changed: 5802 },
};
