import { AttrId } from '../../../../src/defs/GameEnum';
import type { ShowRole } from '../../../../src/proto/gen/types';
import { DAY, midnight } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { figureOf, qualityOf } from '../heroes';
import { looksOf } from '../role';
import { inform } from './mail';
import { everybodyOnRoad, strengthOf, travellersOf } from './travellers';

/** In seconds. */
const ANSWER_AFTER = 2;
const MINUTE = 60;

/** Somebody whom others can meet: a player, or somebody of the road. */
export interface Person {
  readonly rid: string;
  readonly name: string;
  readonly level: number;
  readonly power: string;
  readonly quality: number;
  /** The figure that walks about. */
  readonly model: number;
  readonly head: number;
  readonly frame: number;
  readonly title: number;
  /** The badge of honour on his card. */
  readonly badge: number;
  /** When he left, in seconds; 0 while he is here. */
  readonly awaySince: number;
  /** Missing for people of the road. */
  readonly player?: Player;
}

const lastSeen = new WeakMap<Player, number>();

/** Remembers that a player is here now. */
export function see(player: Player): void {
  lastSeen.set(player, player.server.seconds());
}

export function personOfPlayer(player: Player): Person {
  const { head, frame, title, badge } = looksOf(player);
  return {
    rid: player.rid,
    name: player.name,
    level: player.level,
    power: String(player.get(AttrId.Power)),
    quality: qualityOf(player),
    model: figureOf(player),
    head,
    frame,
    title,
    badge,
    awaySince: player.connection ? 0 : (lastSeen.get(player) ?? player.born),
    player,
  };
}

function personOfRoad(server: GameServer, { rid, name, modelId, zizhi, title, touxian }: ShowRole): Person {
  const { lv, power } = strengthOf(rid);
  // Of those who don't walk through the city every third is away.
  const isHere = Number(rid) % 3 !== 0 || travellersOf(server).some((one) => one.rid === rid);
  const awaySince = isHere ? 0 : server.seconds() - (1 + (Number(rid) % 29)) * 70 * MINUTE;
  const looks = { model: modelId, head: modelId, frame: 101 + (lv % 6), title, badge: touxian };
  return { rid, name, level: lv, power, quality: zizhi, ...looks, awaySince };
}

/** Finds a player or somebody of the road by role id. */
export function personOf(server: GameServer, rid: string): Person | undefined {
  for (const player of server.players.values()) if (player.rid === rid) return personOfPlayer(player);
  const someone = everybodyOnRoad(server).get(rid);
  return someone && personOfRoad(server, someone);
}

export const nameOf = (server: GameServer, rid: string): string => personOf(server, rid)?.name ?? '';

/** All players, and all people of the road: first the travellers of the city. */
export function everybody(server: GameServer): Person[] {
  return [
    ...[...server.players.values()].map(personOfPlayer),
    ...[...everybodyOnRoad(server).values()].map((someone) => personOfRoad(server, someone)),
  ];
}

export interface Reach {
  /** What a player gets at once. He may be away: whatever must reach him then has to stand in his state. */
  player: (player: Player) => void;
  /** What somebody of the road does about it after a moment. */
  traveller?: (person: Person) => void;
}

/** Brings something to a person; false when there is nobody with this role id. */
export function reach(server: GameServer, rid: string, { player, traveller }: Reach): boolean {
  const person = personOf(server, rid);
  if (!person) return false;
  if (person.player) player(person.player);
  else if (traveller) server.at(server.now() / 1000 + ANSWER_AFTER, () => traveller(person));
  return true;
}

/** What somebody of the road has done today who does so much on a whole day, little by little until he leaves. */
export function doneToday(server: GameServer, { awaySince }: Person, onWholeDay: number): number {
  const since = (awaySince || server.seconds()) - midnight(server);
  return Math.floor(onWholeDay * Math.max(0, since / DAY));
}

/** Somebody has lost an office; he hears it, whoever has taken it from him. `where` names his guild or his power. */
export function relieve(server: GameServer, rid: string, where: string, office = ''): void {
  const player = personOf(server, rid)?.player;
  if (player) inform(player, where, `${office}的差事交出去了，你歇歇。`);
}
