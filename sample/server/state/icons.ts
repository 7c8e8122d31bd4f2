import type { SysId } from '../../../src/defs/SysId';
import { Added } from '../core/Added';
import type { GameServer } from '../core/GameServer';
import type { Player } from '../core/Player';
import { hasSystem } from './offerDots';

/** How many seconds an icon still stays: 0 without an end, nothing while it isn't there. */
type LeftTime = (player: Player) => number | undefined;

const icons = new Added<readonly [id: SysId, leftTime: LeftTime]>();

/** An icon of the main screen that is there at a login, or not. */
export function hasIconAtLogin(server: GameServer, id: SysId, leftTime: LeftTime): void {
  icons.add(server, [id, leftTime]);
}

export const iconsOf = (player: Player): { id: SysId; cnt: number; leftTime: number }[] =>
  icons.of(player.server).flatMap(([id, left]) => {
    const leftTime = left(player);
    return leftTime === undefined ? [] : { id, cnt: 1, leftTime };
  });

/** Whether an icon that comes and goes stands there at the moment. */
export const hasIcon = (player: Player, system: SysId): boolean =>
  hasSystem(player, system) && iconsOf(player).some(({ id }) => id === system);

/** An icon that comes in between. */
export function showIcon(player: Player, id: SysId, leftTime = 0): void {
  player.send(1012, { updateIcon: { id, cnt: 1, leftTime }, delIconId: 0 });
}
