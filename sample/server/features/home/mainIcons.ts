import { SysId } from '../../../../src/defs/SysId';
import { DAY, perDay } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { hasSystem } from '../../state/offerDots';
import { hasPresentOf } from '../events/platform';
import { hasTakenPart } from '../events/questionnaire';
import { trialsEnd } from '../events/trials';
import { isWeekOver } from '../events/welfare';
import { hasMissions } from '../seasons/goals';

/** Icons of the main screen that come and go: id, seconds left at the first login (0 = stays). */
const ICONS: readonly (readonly [SysId, number])[] = [
  [SysId.SIGN_IN, 0],
  [SysId.QI_RI_DL, 0],
  [SysId.LV_REWARD, 0],
  [SysId.XIAKE_ZHILU, 0],
  [SysId.SHOU_CHONG, 0],
  [SysId.FIRST_GIFT, 0],
  [SysId.LIAN_XU_PAY, 0],
  [SysId.MONTH_CARD, 0],
  [SysId.CHENG_ZHENG_JI_JIN, 0],
  [SysId.ACTIVITY_KAOSHANGLING, 0],
  [SysId.ACTIVITY_KAOSHANGLING_QBT, 0],
  [SysId.ACTIVITY_KAOSHANGLING_ZXFB, 0],
  [SysId.ACTIVITY_QIYUFANBEI, 3 * DAY],
  [SysId.XIAKE_SHILIAN, 0],
  [SysId.WEIXIN_DINGYUE, 0],
  [SysId.COLLECT_YOU_LI, 0],
  [SysId.FK_GUAN_ZHU, 0],
  [SysId.FK_SHARE, 0],
  [SysId.NEW_HEAD_GIFT, 0],
  [SysId.YAO_QING_YOU_LI, 0],
  [SysId.YOU_XI_QUAN, 0],
  [SysId.WENJUAN_PINGTAI, 0],
  [SysId.RANK, 0],
  [SysId.SHOP, 0],
  [SysId.XUANSHANG_TASK, 0],
  [SysId.FACTION_LUNCH, 0],
];

/** What ends runs from the first login on. */
const firstSeen = perPlayer(({ server }) => ({ at: server.seconds() }));

function iconsOf(player: Player): [id: SysId, leftTime: number][] {
  const passed = player.server.seconds() - firstSeen(player).at;
  const icons = ICONS.flatMap(([id, lasts]): [SysId, number][] => {
    if (id === SysId.QI_RI_DL && isWeekOver(player)) return [];
    if (hasPresentOf(player, id) || (id === SysId.WENJUAN_PINGTAI && hasTakenPart(player))) return [];
    if (lasts === 0) return [[id, 0]];
    return lasts > passed ? [[id, lasts - passed]] : [];
  });
  if (hasMissions(player)) icons.push([SysId.WU_LIN_ZHI, 0]);
  const trials = trialsEnd(player) - player.server.seconds();
  return trials > 0 ? [...icons, [SysId.SHILIAN, trials]] : icons;
}

/** Whether an icon that comes and goes stands there at the moment. */
export const hasIcon = (player: Player, system: SysId): boolean =>
  hasSystem(player, system) && iconsOf(player).some(([id]) => id === system);

/** Who has long been on the road has seen what is open to him. */
const seenBefore = (player: Player): number[] =>
  player.isVeteran ? player.server.idsOf('open').filter((id) => hasSystem(player, id)) : [];

/** The red dots and timed icons that greet a player on the main screen. */
export function mainIcons(server: GameServer): void {
  const entered = perPlayer((player) => new Set(seenBefore(player)));
  const enteredToday = perDay(() => new Set<number>());

  server.atLogin((player) => ({
    newOpenIds: [...entered(player)],
    todayOpenIds: [...enteredToday(player)],
    dynamicIconList: { rightIconList: iconsOf(player).map(([id, leftTime]) => ({ id, cnt: 1, leftTime })) },
  }));

  // The system was entered: nothing more to announce there. Other dots tell of what waits inside.
  server.on(1038, (player, { openId }) => {
    entered(player).add(openId);
    enteredToday(player).add(openId);
  });
}
