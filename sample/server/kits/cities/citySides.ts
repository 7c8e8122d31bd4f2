import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { type Guild, guildOf, guildsOf } from '../../state/people/guilds';
import { seasonOf } from '../../state/season';
import { citiesHeldBy, citiesOf, isOrdered } from './jianghu';
import { powerAt, standTogether } from './lands';
import { powerOf, powerOfGuild, powersOf } from './powers';

/** Its cities belong to powers, and raiders come to them. */
const SEASON = 2;

export const isPowerWar = (player: Player): boolean => seasonOf(player) === SEASON;

/** Before the seasons all guilds fight side by side where the order calls them. */
export const isCalledTo = (player: Player, place: number): boolean =>
  seasonOf(player) === 0 && isOrdered(player.server, place);

/** Guilds fight for themselves, or for the power that they stand with. */
export function sidesWith(player: Player, guild: Guild | undefined): boolean {
  const { server } = player;
  if (isPowerWar(player)) return standTogether(server, powerOfGuild(server, guild), powerOf(player)?.id ?? 0);
  return guild !== undefined && guild === guildOf(server, player.rid);
}

export function holds(player: Player, place: number): boolean {
  const { server } = player;
  if (isPowerWar(player)) return standTogether(server, powerAt(server, place), powerOf(player)?.id ?? 0);
  return sidesWith(player, holderOf(server, place, player));
}

/** Whether a city is his guild's or his power's own: friends help to hold the others. */
export function owns(player: Player, place: number): boolean {
  if (isPowerWar(player)) return powerOf(player)?.id === powerAt(player.server, place);
  return citiesHeldBy(player.server, player.rid).some(({ id }) => id === place);
}

/** A city's name on the player's map. */
export const cityName = (player: Player, place: number): string =>
  player.server.row(isPowerWar(player) ? 's2lingdi' : 'lingdi', place)?.name ?? '';

/** In whose name somebody attacks: his guild's, or that of another one of his power. */
export function bannerOf(player: Player): Guild | undefined {
  const { server } = player;
  const own = guildOf(server, player.rid);
  if (!isPowerWar(player) || powerOfGuild(server, own) > 0) return own;
  return guildsOf(server).find((guild) => powerOfGuild(server, guild) === powerOf(player)?.id);
}

/** Whose people stand on the walls; nobody's while the order has others driven away from there. */
export function holderOf(server: GameServer, place: number, first: Player): Guild | undefined {
  if (isCalledTo(first, place)) return undefined;
  if (!isPowerWar(first)) return citiesOf(server).get(place)?.holder;
  const power = powerAt(server, place);
  return guildsOf(server).find((guild) => power > 0 && powerOfGuild(server, guild) === power);
}

/** A guild as the player's season tells of it: by itself, or as its power. */
export function shownTo(player: Player, guild: Guild | undefined): { id: string; name: string } {
  const { server } = player;
  if (!isPowerWar(player)) return { id: guild?.id ?? '0', name: guild?.name ?? '' };
  const power = powersOf(server).find(({ id }) => id === powerOfGuild(server, guild));
  return { id: String(power?.id ?? 0), name: power?.name ?? '' };
}
