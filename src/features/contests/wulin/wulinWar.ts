/*
 * Registers the contest with the shared list war as soon as the module is loaded. The callbacks
 * read the current city, group and tokens from PBwulinfenzheng at each call, so they follow a
 * change of city without a new registration. Pressing join may first ask about the city where the
 * team stands. A result goes through settle, which turns it into the texts and flags for
 * WarSettle.
 */
import { use } from '../../../core/data/registry/helpers';
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { ALL_STEPS, registerListWar, type WarButton } from '../../../kits/wars/ListWar';
import { WarSettle } from '../../../kits/wars/WarSettle';
import type { GC_1678 } from '../../../proto';
import { PBwulinfenzheng } from './PBwulinfenzheng';
import { WulinfzHelp } from './WulinfzHelp';

/** Row of table `jianghuconst`. */
const AID_TOKENS = 5;
/** What can only be done beside cities of one's own group. */
const NEAR: readonly WarButton[] = ['join', 'aid', 'solo'];
/**
 * Taken once at load, unlike the values read in the callbacks, so the war keeps using this very
 * object.
 */
const { queue } = PBwulinfenzheng;

/**
 * Without the test for 0, a city of nobody and a player of no group would be equal and count as
 * defended.
 */
const defends = () => PBwulinfenzheng.armyId !== 0 && PBwulinfenzheng.armyId === PBwulinfenzheng.groupId;

registerListWar<GC_1678>({
  order: 2,
  queue,
  steps: ALL_STEPS,
  change: 'runOut',
  system: () => SysId.WU_LIN_FENG_ZHENG,
  // The id -1 stands for no city and becomes null here.
  place: () => (PBwulinfenzheng.warCityId === -1 ? null : PBwulinfenzheng.warCityId),
  ask: () => PBwulinfenzheng.askEnterCity(PBwulinfenzheng.warCityId),
  map: () => TableMng.v_n('disputecity', PBwulinfenzheng.warCityId, 'zhanc'),
  name: (label) => WulinfzHelp.nameCity(label, PBwulinfenzheng.warCityId),
  flag: (image, letter, { flag }) => {
    image.skin = WulinfzHelp.getGroupFlag(flag);
    letter.text = '';
  },
  bar: {
    buttons: ['aid', 'solo', 'queues', 'close', 'join', 'leave'],
    // Joining costs nothing, help takes tokens of this war.
    cost: (button) => {
      if (button !== 'aid') return null;
      const count = TableMng.v_n('jianghuconst', AID_TOKENS, 'args');
      return { token: AttrId.YuanJunLing, count, held: PBwulinfenzheng.tokenNum };
    },
    // A city without an entry gives 0.
    joinsFrom: () => PBwulinfenzheng.cdDict.get(PBwulinfenzheng.warCityId) ?? 0,
    waitText: ServerTime.toClockMS,
    defends,
    refuses: (button) => {
      // Distance matters only for the buttons in NEAR; the others get the empty text, which means
      // no refusal.
      const isTooFar = NEAR.includes(button) && !WulinfzHelp.judgeLianjie(PBwulinfenzheng.warCityId);
      return isTooFar ? Lang.v('wulinfenzheng', 'no_fanwei') : '';
    },
    press: { join: leaveOtherCityFirst },
  },
  settle,
  clear: () => PBwulinfenzheng.clearCityWarInfo(),
});

/** The player's team stands in one city at a time. */
function leaveOtherCityFirst(): void {
  const { teamCityId, warCityId } = PBwulinfenzheng;
  // Attackers pass true and defenders false, judged when the join really happens, which may be
  // after the question is answered.
  const join = () => use('ListWarMng')?.gInst().inBattle(!defends());
  // Nothing is asked if the team stands nowhere or already in this city: with warCityId 7, a
  // teamCityId of 0 or 7 joins at once, while 4 asks first.
  if (teamCityId <= 0 || teamCityId === warCityId) {
    join();
    return;
  }
  const name = HtmlText.font(`【${WulinfzHelp.getCityName(teamCityId)}】`, WulinfzHelp.getCityColor(teamCityId, false));
  ask(PBwulinfenzheng, GameUtil.format(Lang.v('fight', 'upcityWulinfz'), name), join);
}

function settle(result: GC_1678): void {
  const { cityId, groupId, oldGroupId, gongxianStr } = result;
  const isTaken = groupId !== oldGroupId;
  const city = WulinfzHelp.getCityNameHtml(cityId, false);
  const winner = groupNameHtml(groupId);
  // Group 0 has no name to put before the city.
  const holder = groupId > 0 ? `${winner}-${city}` : city;
  WarSettle.create({
    ...result,
    isTaken,
    defends: defends(),
    heldBy: isTaken && oldGroupId === 0 ? 'nobody' : 'power',
    message: GameUtil.format(Lang.v('jianghuwar', isTaken ? 'settle_2' : 'settle_0'), isTaken ? winner : holder, city),
    note: scores(gongxianStr, groupId),
    closed: () => {
      // The player may have moved on to another city before closing the result, and then no
      // request is sent.
      if (PBwulinfenzheng.warCityId === cityId) use('PBbattle')?.NDGC_1825();
    },
  });
}

export const groupNameHtml = (groupId: number) =>
  HtmlText.font(WulinfzHelp.getCityName(groupId), WulinfzHelp.getGroupColor(groupId));

/** "group_points", joined by ",": what each group has earned, the city's holder first, then the best. */
function scores(text: string, holder: number): string {
  if (!text) return '';
  const earned = new Map(text.split(',').map((entry) => entry.split('_').map(Number) as [number, number]));
  // All three groups are listed, with 0 points for one that the text leaves out. For
  // "1_30,2_50,3_10" and holder 3 the order is 3 with 10, 2 with 50, 1 with 30; with holder 0 only
  // the points decide.
  return [1, 2, 3]
    .map((group) => ({ group, points: earned.get(group) ?? 0 }))
    .sort((a, b) => Number(b.group === holder) - Number(a.group === holder) || b.points - a.points)
    .map(({ group, points }) => `${groupNameHtml(group)} +${points}`)
    .join('　');
}
