/*
 * Counts how many of four kinds of thing wait in the guild, so the dot's value runs from 0 to 4.
 * Several full chests of one kind count once, and a player without a guild gets 0.
 */
import { SysId } from '../../../../src/defs/SysId';
import { keepDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { guildDayOf, guildOf } from '../../state/people/guilds';
import { donationsOf } from './guildWorld';

/** The red dot of the guild's own button: the salary, today's gift or a chest waits there. */
export function guildDot(server: GameServer): void {
  // A row that lacks the column gives NaN, the comparison fails, and the chest doesn't count.
  const isFull = (table: string, column: string, reached: number, taken: readonly number[]) =>
    server.idsOf(table).some((id) => Number(server.row(table, id)?.[column]) <= reached && !taken.includes(id));

  keepDot(server, SysId.FACTION, (player) => {
    const own = guildOf(server, player.rid);
    if (!own) return 0;
    const { hasSalary, donation, prestige, prestigeChests, donationChests } = guildDayOf(player);
    return [
      !hasSalary,
      !donation,
      isFull('juanxian', 'renshu', donationsOf(server, own), donationChests),
      isFull('weiwang', 'weiWang', prestige, prestigeChests),
    ].filter(Boolean).length;
  });
}
