import type { GameServer } from '../../sample/server/core/GameServer';
import { testServer } from '../../sample/server/testServer';
import { COOK, Role } from './Role';

/** Who loses so often in a row gives up. */
const PATIENCE = 10;
/** After these stages everybody looks how he fares elsewhere. */
const EXCURSIONS: readonly number[] = [7005, 8005];
const FERRYMAN = 1000101;

interface Person {
  before?(role: Role): void;
  after?(role: Role, stage: number): void;
  afterDefeat?(role: Role): void;
}

export const PEOPLE = {
  /** Raises his heroes whenever he can. */
  keen: {
    before: (role) => {
      role.claim();
      role.grow();
    },
  },
  /** Does what the finger shows, and after a defeat what it advises. */
  led: {
    after: (role, stage) => {
      // The campaign shows a red dot when the stones are there.
      role.awaken();
      if (stage === 3001) role.raise([FERRYMAN], 8);
      if (stage === 5005) role.raise([COOK], 10);
    },
    afterDefeat: (role) => {
      role.awaken();
      role.raise();
    },
  },
  /** Never raises anybody. */
  idle: {},
} satisfies Record<string, Person>;

export type Who = keyof typeof PEOPLE;

/** What somebody lived through at one stage. */
export interface Met {
  readonly stage: number;
  /** His power when he came. */
  readonly power: number;
  readonly lost: number;
  /** He won, but somebody fell or most of the health was gone. */
  readonly isNarrow: boolean;
  readonly excursion: Excursion | undefined;
}

export interface Excursion {
  /** How high he got in the tower. */
  readonly floor: number;
  /** The shares of those whom he beat. */
  readonly bandits: number;
  readonly leaders: number;
}

/** A server whose luck is the same each time. */
export function luckyServer(): GameServer {
  const server = testServer();
  let luck = 1;
  server.random = () => {
    luck = (luck * 16_807) % 2_147_483_647;
    return luck / 2_147_483_647;
  };
  return server;
}

/** Plays the campaign so many times, each time up to its end or until he gives up. */
export function playCampaign(who: Who, plays: number): Met[][] {
  const server = luckyServer();
  return Array.from({ length: plays }, (_, play) => {
    const role = new Role(server, `${who}${play}`);
    const met = playOnce(role, PEOPLE[who]);
    role.leave();
    return met;
  });
}

function playOnce(role: Role, person: Person): Met[] {
  const all: Met[] = [];
  for (const stage of role.player.server.idsOf('trunk_event')) {
    person.before?.(role);
    const { power } = role;
    let lost = 0;
    let fought = role.fight(stage);
    while (!fought.won && ++lost < PATIENCE) {
      person.afterDefeat?.(role);
      person.before?.(role);
      fought = role.fight(stage);
    }
    if (fought.won) {
      role.follow(stage);
      person.after?.(role, stage);
    }
    const excursion = fought.won && EXCURSIONS.includes(stage) ? goOut(role) : undefined;
    all.push({ stage, power, lost, isNarrow: fought.won && fought.narrow, excursion });
    if (!fought.won) break;
  }
  return all;
}

const goOut = (role: Role): Excursion => ({
  floor: role.climb(),
  bandits: role.hunt(false),
  leaders: role.hunt(true),
});
