import type { XiaKeInfo } from '../../../src/proto/gen/types';
import type { GameServer } from '../core/GameServer';

type Form = Pick<XiaKeInfo, 'sysId' | 'juexingLv'>;

/** Who a player can be. */
export const [MAN, WOMAN] = [1000001, 1000002] as const;
const OWN: readonly number[] = [MAN, WOMAN];

/** The kind with which an awakened hero began, or the kind itself. */
export const firstForm = (server: GameServer, kind: number): number =>
  Number(server.row('xiake', kind)?.initialId) || kind;

/**
 * All heroes, each in his first form: only that one has a head of its own. A player's face is his alone, so that nobody of
 * the road stands beside him as his twin.
 */
export const heroKinds = (server: GameServer): number[] =>
  server.idsOf('xiake').filter((kind) => firstForm(server, kind) === kind && !OWN.includes(kind));

const APART = 5;
/** Who somebody of the road looks like. As many as there are heroes have each another figure: nobody has a twin beside him. */
export function figureOfRoad(server: GameServer, place: number): number {
  const kinds = heroKinds(server);
  return kinds[(place * APART) % kinds.length] ?? 0;
}

/** The row that tells how strong a hero is in his form. The role keeps his kind when he awakens. */
export function formOf(server: GameServer, { sysId, juexingLv }: Form): number {
  const row = server.findRow('xikejuex', { xikeid: sysId, juexdj: juexingLv });
  return Number(row?.juexhid) || sysId;
}

/** The figure that somebody wears; 0 for the one of his kind. */
export function skinModel(server: GameServer, { skinId, juexingLv }: Pick<XiaKeInfo, 'skinId' | 'juexingLv'>): number {
  const row = server.row('pifu', skinId);
  const isFirst = skinId % 100 === 1;
  return isFirst ? 0 : Number(juexingLv > 0 ? row?.juexpifzsid : row?.pifzsid) || 0;
}
