import { SysId } from '../../../../src/defs/SysId';
import { DAY, perDay } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { hasIconAtLogin, iconsOf } from '../../state/icons';
import { hasSystem } from '../../state/offerDots';

/**
 * Icons of the main screen that come and go: id, seconds left at the first login (0 = stays). Features whose icon depends
 * on more add it themselves.
 */
const ICONS: readonly (readonly [SysId, number])[] = [
  [SysId.SIGN_IN, 0],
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
  [SysId.YAO_QING_YOU_LI, 0],
  [SysId.RANK, 0],
  [SysId.SHOP, 0],
  [SysId.XUANSHANG_TASK, 0],
  [SysId.FACTION_LUNCH, 0],
];

/** What ends runs from the first login on. */
const firstSeen = perPlayer(({ server }) => ({ at: server.seconds() }));

/** Who has long been on the road has seen what is open to him. */
const seenBefore = (player: Player): number[] =>
  player.isVeteran ? player.server.idsOf('open').filter((id) => hasSystem(player, id)) : [];

/** The red dots and timed icons that greet a player on the main screen. */
export function mainIcons(server: GameServer): void {
  for (const [id, lasts] of ICONS) {
    hasIconAtLogin(server, id, (player) => {
      const left = firstSeen(player).at + lasts - server.seconds();
      return lasts > 0 && left <= 0 ? undefined : Math.max(0, left);
    });
  }
  const entered = perPlayer((player) => new Set(seenBefore(player)));
  const enteredToday = perDay(() => new Set<number>());

  server.atLogin((player) => ({
    newOpenIds: [...entered(player)],
    todayOpenIds: [...enteredToday(player)],
    dynamicIconList: { rightIconList: iconsOf(player) },
  }));

  // The system was entered: nothing more to announce there. Other dots tell of what waits inside.
  server.on(1038, (player, { openId }) => {
    entered(player).add(openId);
    enteredToday(player).add(openId);
  });
}
