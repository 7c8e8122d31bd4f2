import type { ShowRole } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';

/** Players gather much in their first days; who is met on the road has less then, and is beaten more easily. */
const FIRST = { ofPlayers: 7_000, onRoad: 1_500 };
const GROWTH = 60;

/** How strong those are who are met at a level, for everybody whose heroes nobody counts. */
export const roadPower = (level: number): number => Math.round(FIRST.onRoad + GROWTH * level ** 2);

/** The level at which players usually have such a power. */
export const usualLevel = (power: number): number =>
  Math.max(1, Math.round(Math.sqrt(Math.max(0, power - FIRST.ofPlayers) / GROWTH)));

interface Crowd {
  /** Who walks through the main city. */
  readonly travellers: ShowRole[];
  /** Everybody of the road by role id, with those who never come to the city. */
  readonly all: Map<string, ShowRole>;
}

const crowds = new WeakMap<GameServer, Crowd>();

function crowdOf(server: GameServer): Crowd {
  const crowd = crowds.get(server) ?? { travellers: [], all: new Map<string, ShowRole>() };
  crowds.set(server, crowd);
  return crowd;
}

/** Fills the city anew. */
export function arrive(server: GameServer, travellers: readonly ShowRole[]): void {
  crowds.set(server, {
    travellers: [...travellers],
    all: new Map(travellers.map((someone) => [someone.rid, someone])),
  });
}

/** Makes somebody known who doesn't come to the city, but can be met elsewhere. */
export function settle(server: GameServer, someone: ShowRole): void {
  crowdOf(server).all.set(someone.rid, someone);
}

/** The travellers in the city, who are there for everybody; features let them act. */
export const travellersOf = (server: GameServer): readonly ShowRole[] => crowdOf(server).travellers;

/** Everybody of the road by role id. */
export const everybodyOnRoad = (server: GameServer): ReadonlyMap<string, ShowRole> => crowdOf(server).all;

/** How far somebody of the road has come. */
export function strengthOf(rid: string): { lv: number; power: string } {
  const lv = 30 + (Number(rid) % 40);
  return { lv, power: String(roadPower(lv)) };
}
