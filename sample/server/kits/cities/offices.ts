import type { GameServer } from '../../core/GameServer';
import { keptWith, type Player } from '../../core/Player';
import { effectsOf, type Pairs } from '../../state/attributes';
import { type Guild, guildOf, memberOf } from '../../state/people/guilds';
import { citiesOf } from './jianghu';

/** Offices that bring something else than strength. */
export const Office = { purse: 12, drum: 14, stable: 16, night: 18 } as const;
const SECT = '2';

const offices = keptWith(
  (guild: Guild) => guild,
  () => new Map<number, string>(),
);

/** Who holds the offices of a guild, by their rows in table `guanzhibiao`. Whoever has left it has lost his. */
export function holdersOf(own: Guild): Map<number, string> {
  const all = offices(own);
  for (const [pos, rid] of all) if (!memberOf(own, rid)) all.delete(pos);
  return all;
}

/** The last line of an office's text says what it brings. */
export const privilegeIn = (server: GameServer, office: number): string =>
  server.row('guanzhibiao', office)?.teqms?.split('<br />').at(-1) ?? '';

export const sectsOf = (server: GameServer, own: Guild): number =>
  [...citiesOf(server).values()].filter(({ id, holder }) => holder === own && server.row('lingdi', id)?.type === SECT)
    .length;

/** Whether somebody of the player's guild holds an office, and the guild a sect: without one no office counts. */
export function hasOffice({ server, rid }: Player, office: number): boolean {
  const own = guildOf(server, rid);
  return own !== undefined && holdersOf(own).has(office) && sectsOf(server, own) > 0;
}

/** What the offices of a player's guild add to him before a city, or behind its walls. */
export function helpOfOffices(player: Player, attacks: boolean): Pairs {
  const { server, rid } = player;
  const own = guildOf(server, rid);
  if (!own || sectsOf(server, own) === 0) return [];
  const when = attacks ? '攻城时' : '守城时';
  return [...holdersOf(own).keys()].flatMap((office) => {
    const text = privilegeIn(server, office);
    return text.startsWith(when) ? effectsOf(server, text.slice(when.length)) : [];
  });
}
