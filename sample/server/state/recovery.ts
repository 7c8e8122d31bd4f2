import { AttrId } from '../../../src/defs/GameEnum';
import { Added } from '../core/Added';
import type { GameServer } from '../core/GameServer';
import { type Player, perPlayer } from '../core/Player';

/** What recovers by itself: up to which amount without practice, and how many seconds a point takes. */
const RECOVERY: ReadonlyMap<AttrId, { readonly most: number; readonly seconds: number }> = new Map([
  [AttrId.TiLi, { most: 120, seconds: 360 }],
  [AttrId.Travel, { most: 60, seconds: 600 }],
  [AttrId.JiangHuLing, { most: 20, seconds: 3600 }],
  [AttrId.YuanJunLing, { most: 20, seconds: 3600 }],
]);
const LOOK_EVERY = 5000;

type Limit = (player: Player, resource: AttrId) => number;
const limits = new Added<Limit>();

/** A feature says by how much a resource recovers further than usual. */
export function recoversFurther(server: GameServer, by: Limit): void {
  limits.add(server, by);
}

export const recoversTo = (player: Player, resource: AttrId): number =>
  limits.of(player.server).reduce((most, by) => most + by(player, resource), RECOVERY.get(resource)?.most ?? 0);

/** When the last point of each came. */
const lastOf = perPlayer(() => new Map<AttrId, number>());

/** Gives somebody what has come back since one looked last. */
export function recover(player: Player): void {
  const last = lastOf(player);
  const now = player.server.seconds();
  const grown: [AttrId, number][] = [];
  for (const [resource, { seconds }] of RECOVERY) {
    const most = recoversTo(player, resource);
    const held = player.get(resource);
    const since = last.get(resource) ?? now;
    const points = Math.floor((now - since) / seconds);
    last.set(resource, held < most ? since + points * seconds : now);
    if (held < most && points > 0) grown.push([resource, Math.min(most, held + points)]);
  }
  if (grown.length > 0) player.set(...grown);
}

/** Stamina and the like come back with the hours, also while the player is away. */
export function recovery(server: GameServer): void {
  server.afterLogin(recover);
  setInterval(() => server.online.forEach(recover), LOOK_EVERY).unref();

  server.on(1019, (player, { attrId }) => {
    recover(player);
    const most = recoversTo(player, attrId);
    const seconds = RECOVERY.get(attrId)?.seconds ?? 0;
    const held = player.get(attrId);
    const missing = Math.max(0, most - held);
    const last = lastOf(player).get(attrId) ?? 0;
    player.send(1019, {
      attrId,
      currV: held,
      maxV: most,
      nextTime: missing && last + seconds,
      fullTime: missing && last + missing * seconds,
    });
  });
}
