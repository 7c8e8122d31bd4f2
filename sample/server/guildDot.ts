/*
 * Lights the guild button while something is left to do or collect. `waits` works out the answer
 * from the player's guild and day, and `show` sends it only when it differs from the last one
 * sent, kept in `shown`. This happens after a login, after a request numbered from `FIRST` to
 * `LAST`, and at dawn.
 */
import { SysId } from '../../src/defs/SysId';
import type { GameServer } from './GameServer';
import { guildDayOf, guildOf } from './guilds';
import { donationsOf } from './guildWorld';
import { atDawn } from './newDay';
import type { Player } from './Player';

const [FIRST, LAST] = [2551, 2596];

/** The red dot of the guild's own button: the salary, today's gift or a chest waits there. */
export function guildDot(server: GameServer): void {
  const shown = new WeakMap<Player, boolean>();

  const waits = (player: Player): boolean => {
    const own = guildOf(server, player.rid);
    if (!own) return false;
    const { hasSalary, donation, prestige, prestigeChests, donationChests } = guildDayOf(player);
    // True when some row's threshold is reached and its chest not yet taken: with rows at 10 and
    // 20 and 15 reached, only the first one counts.
    const isFull = (table: string, column: string, reached: number, taken: readonly number[]) =>
      server.idsOf(table).some((id) => Number(server.row(table, id)?.[column]) <= reached && !taken.includes(id));
    return (
      !hasSalary ||
      !donation ||
      isFull('juanxian', 'renshu', donationsOf(server, own), donationChests) ||
      isFull('weiwang', 'weiWang', prestige, prestigeChests)
    );
  };

  const show = (player: Player): void => {
    const isRed = waits(player);
    if (shown.get(player) === isRed) return;
    shown.set(player, isRed);
    player.send(1010, { updateIcon: [{ id: SysId.FACTION, cnt: Number(isRed), leftTime: 0 }] });
  };

  server.afterLogin((player) => {
    // A login must send the dot even if it is unchanged, so the last value is forgotten.
    shown.delete(player);
    show(player);
  });
  server.afterRequest((player, command) => {
    if (command >= FIRST && command <= LAST) show(player);
  });
  atDawn(server, show);
}
