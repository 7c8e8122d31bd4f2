import type { FishGrabRecord, FishInfo } from '../../../../../src/proto';
import { perDay } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import { perPlayer, perServer } from '../../../core/Player';
import { doneToday, type Person } from '../../../state/people/people';
import { strengthOf, travellersOf } from '../../../state/people/travellers';

const LOOTS = 10;

/** Somebody of the road. */
interface Angler {
  readonly net: FishInfo[];
  /** What he reaches on a whole day. */
  readonly score: number;
}

export const kindsOf = (server: GameServer): number[] => server.idsOf('fish');
export const worthOf = (server: GameServer, id: number): number => server.number('fish', id, 'score');

export const stateOf = perPlayer(({ server }) => ({
  net: kindsOf(server).map((id) => ({ id, num: 0 })),
  since: 0,
  show: 0,
  log: [] as FishGrabRecord[],
  /** Robberies of which he hasn't read. */
  unread: 0,
  /** Whose nets the list begins with. */
  first: 0,
}));
export const dayOf = perDay(() => ({ loots: LOOTS, score: 0 }));

/** What the people of the road have caught today. */
export const strangersOf = perServer(() => new Map<string, Angler>());

function anglerOf(server: GameServer, rid: string): Angler {
  const all = strangersOf(server);
  const known = all.get(rid);
  if (known) return known;
  const net = kindsOf(server).map((id) => ({ id, num: Math.floor(server.random() * 4) }));
  const angler = { net, score: 50 + Math.floor(server.random() * 400) };
  all.set(rid, angler);
  return angler;
}

export const netOf = (server: GameServer, { rid, player }: Pick<Person, 'rid' | 'player'>): FishInfo[] =>
  player ? stateOf(player).net : anglerOf(server, rid).net;

/** The people of the city fish; those of the guilds throw a line now and then. */
export const isHere = (server: GameServer, rid: string): boolean =>
  travellersOf(server).some((someone) => someone.rid === rid);

export function scoreOf(server: GameServer, person: Person): number {
  const { rid, player } = person;
  if (player) return dayOf(player).score;
  return doneToday(server, person, isHere(server, rid) ? anglerOf(server, rid).score : strengthOf(rid).lv);
}

/** Takes a fish out of a net, if there is one. */
export function takeFish(net: readonly FishInfo[], id: number): boolean {
  const own = net.find((entry) => entry.id === id);
  if (!own?.num) return false;
  own.num--;
  return true;
}

/** What bites, by the weights of table `fish`. */
export function bite(server: GameServer): number {
  return server.oneByWeight(kindsOf(server), (id) => server.number('fish', id, 'weight'))!;
}
