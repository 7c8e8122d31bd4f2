import { isWithin, perDay, thisWeek, weekday } from '../../../core/days';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { companyOf, powerOf } from '../../../state/heroes';

export const SLOTS = 6;
const TRIES = 10;
/** Guards are so strong beside the company as it was when the week began. */
const GUARD = { base: 0.7, perFloor: 0.06 };
export const FIRST_GUARD = 155_000;
/** Rows of table `const`. */
const Row = { moreTries: 1078, accounts: 1079 } as const;

/** A player's climb through the week. */
export interface Run {
  pass: number;
  /** The company's strength when the week began. */
  strength: number;
  hasPrivilege: boolean;
  targets: number[];
  privileges: number[];
  /** Hero ids by slot. */
  formation: string[];
  /** Relics by slot, 0 for none; as many as slots are open. */
  relics: number[];
  offered: number[];
  rolls: number;
  bought: Map<number, number>;
}

function newRun(player: Player): Run {
  const { server } = player;
  return {
    pass: 0,
    strength: powerOf(player),
    hasPrivilege: false,
    targets: [],
    privileges: [],
    formation: [...companyOf(player).formation],
    relics: server.idsOf('cangpingz').flatMap((slot) => (server.row('cangpingz', slot)?.jiesuo ? [] : [0])),
    offered: [],
    rolls: 0,
    bought: new Map(),
  };
}

export const runOf = perDay(newRun, {
  period: thisWeek,
  /** The formation and the slots that were paid for stay. */
  renew: (player, { formation, relics }) => ({ ...newRun(player), formation, relics: relics.map(() => 0) }),
});
export const dayOf = perDay(() => ({ fought: 0, bought: new Map<number, number>() }));

export const topFloor = (server: GameServer): number => server.idsOf('ycdorvel').at(-1) ?? 0;

/** Rewards and goods change every other week. */
export const cycleOf = (server: GameServer): number => 1 + (thisWeek(server) % 2);
export const isOfCycle = (server: GameServer, cycles: string | undefined): boolean =>
  !cycles || cycles.split('_').includes(String(cycleOf(server)));

export function triesLeft(player: Player): number {
  const more = runOf(player).hasPrivilege ? Number(player.server.setting(Row.moreTries)) : 0;
  return Math.max(0, TRIES + more - dayOf(player).fought);
}

/** On the day of the accounts nobody climbs for a while. */
export function isClosed(server: GameServer): boolean {
  const [day, window = ''] = server.setting(Row.accounts).split(',');
  return weekday(server) === Number(day) && isWithin(server, window);
}

/** The formation, without heroes who have left the company. */
export function placed(player: Player): string[] {
  const { heroes } = companyOf(player);
  return runOf(player).formation.map((id) => (heroes.some((hero) => hero.id === id) ? id : ''));
}

export const positions = (player: Player): { pos: number; gId: string }[] =>
  placed(player).flatMap((gId, index) => (gId ? [{ pos: index + 1, gId }] : []));

export const guardPower = ({ strength, pass }: Run): number =>
  Math.round((strength * (GUARD.base + GUARD.perFloor * (pass + 1))) / 100) * 100;
