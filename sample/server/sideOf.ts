import { enemySide, ownSide } from './fight';
import type { GameServer } from './GameServer';
import type { Person } from './people';

type Side = ReturnType<typeof ownSide>;

const LEAST = 0.3;
const MOST = 2;

/** Whoever is met in a fight: a player with his own line-up, somebody of the road with one that fits his power. */
export function sideOf(server: GameServer, person: Person, against: Side): Side {
  const { player, rid, model, head, frame, name, level, power, quality } = person;
  const info = { type: 0, id: model, name, lv: level, zl: power, pinzi: quality, headId: head, headframe: frame };
  if (player) {
    const own = ownSide(player);
    const fighters = own.fighters.map((one, index) => {
      const id = `d${index + 1}`;
      return { ...one, id, side: -1 as const, unit: { ...one.unit, unitid: id } };
    });
    return { fighters, info: { ...own.info, ...info } };
  }
  const lineUps = server.idsOf('battleout');
  const share = Math.min(MOST, Math.max(LEAST, Number(power) / Math.max(1, Number(against.info.zl))));
  const side = enemySide(server, lineUps[Number(rid) % lineUps.length] ?? 0, against, share);
  return { ...side, info: { ...side.info, ...info } };
}
