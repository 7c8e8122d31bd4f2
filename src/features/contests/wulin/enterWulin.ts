/*
 * Opens the windows around the war: the entry with rules and rewards, the invitation, and the
 * result at the end. Entry and invitation both lead to askEnterMap, so the store and not this code
 * starts the way to the map. The result is filled from message 1679 and the reward tables, and
 * closing it takes the player out of the battle and off the map.
 */
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { SceneMng } from '../../../framework/SceneMng';
import { WarEnd } from '../../../kits/wars/WarEnd';
import { WarEntry } from '../../../kits/wars/WarEntry';
import { PBroleSys } from '../../../login/PBroleSys';
import type { GC_1679 } from '../../../proto';
import { inviteToEvent } from '../../../ui/prompts/inviteToEvent';
import { PBwulinfenzheng } from './PBwulinfenzheng';
import { WulinfzHelp } from './WulinfzHelp';
import { groupNameHtml } from './wulinWar';

const RULES = 66;
const FOR_TAKING_PART = 11;

/** What the war of the three groups is about, and the way there. */
export function openWulinEntry(): void {
  // The two tables name their places differently: a player reward has a rank column, while the row
  // id of a group reward is itself the place.
  const [players, groups] = [TableMng.getTB('disputesinglereward'), TableMng.getTB('disputeteamreward')];
  WarEntry.create({
    title: '武林纷争',
    place: 'fronts',
    rewards: TableMng.v_s('disputeinit', FOR_TAKING_PART, 'args'),
    rules: RULES,
    places: {
      players: players.aIds.map((id) => ({ places: players.v_s(id, 'rank'), rewards: players.v_s(id, 'reward') })),
      sides: groups.aIds.map((id) => ({ places: String(id), rewards: groups.v_s(id, 'reward') })),
      sideName: Lang.v('wulinfenzheng', 'group'),
    },
    enter: () => PBwulinfenzheng.askEnterMap(),
  });
}

/** Calls the player there when it begins. */
export function inviteToWulin(): void {
  inviteToEvent({
    text: Lang.v('wulinfenzheng', 'playIng'),
    countdown: Lang.v('wulinfenzheng', 'autoEnter'),
    // Passed as a function, so whether the event is on is found out when the invitation asks and
    // not fixed at this moment.
    isOn: () => PBroleSys.sysInActView(SysId.WU_LIN_FENG_ZHENG),
    leavesWindows: true,
    place: 'WulinfzScene',
    enter: () => PBwulinfenzheng.askEnterMap(),
  });
}

/** The places at the end. Who has seen them leaves the map. */
export function tellWulinEnd({ rank, groupRank, isUnpaid }: GC_1679): void {
  // A rank of 0 means that the player has no place, which picks the text final_free instead of
  // final.
  const group = groupNameHtml(PBwulinfenzheng.groupId);
  WarEnd.create({
    text: GameUtil.format(Lang.v('wulinfenzheng', rank > 0 ? 'final' : 'final_free'), rank, group, groupRank),
    ownRewards: WulinfzHelp.getPlayerReward(rank),
    sideRewards: WulinfzHelp.getGroupReward(groupRank),
    sideName: Lang.v('wulinfenzheng', 'group'),
    isUnpaid,
    // The battle comes first, and just if the player is still in a city's war. The scene is closed
    // only if it is the wulin's map; somebody who has moved on to another scene stays there.
    closed: () => {
      if (PBwulinfenzheng.warCityId > 0) use('PBbattle')?.NDGC_1825();
      if (SceneMng.gInst().activityScene?.configureName === 'WulinfzScene') SceneMng.gInst().CloseThis();
    },
  });
}
