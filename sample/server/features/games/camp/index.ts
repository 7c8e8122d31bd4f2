import { developerCommand } from '../../../core/developer';
import type { GameServer } from '../../../core/GameServer';
import { type Player, perPlayer, tell } from '../../../core/Player';
import { take } from '../../../state/bag';
import { parseThings } from '../../../state/items';
import { personOfPlayer } from '../../../state/people/people';
import { Night, PREPARES, rankOf } from './Night';

/** Rows of table `qlf_const`. */
const COMMENT_PAUSE = 6;
const COUNTDOWN = 18;
/** Row of table `yugao`. */
const PREVIEW = 2;
/** Somebody with these words for a battle cry brings one more fighter. */
const CALL = '666';
/** The request that uses something from the bag. */
const USE = 1203;
const LONGEST = 30;
const SHOWN = 100;

const saidAt = perPlayer(() => ({ time: 0 }));

/** The battle of two camps for a lamp. It begins as soon as somebody comes. */
export function camp(server: GameServer): void {
  const inside = new Set<Player>();
  let night: Night | undefined;
  const clear = (): void => {
    night?.stop();
    night = undefined;
  };
  server.atReset(() => {
    clear();
    inside.clear();
  });

  const setting = (row: number) => Number(server.row('qlf_const', row)?.args);

  const prepare = (seconds: number): Night => {
    clear();
    return new Night(server, inside, server.seconds() + seconds, clear);
  };

  const enter = (player: Player): void => {
    night ??= prepare(PREPARES);
    inside.add(player);
    night.enter(player, saidAt(player).time);
  };
  server.on(1450, enter);
  const leave = (player: Player): void => {
    if (inside.delete(player)) night?.leave(player);
  };
  server.on(1458, leave);
  // Who comes back asks to be let in again.
  server.afterLogout(leave);

  server.on(1451, (player, { content }) => {
    const side = night?.campOf(player);
    const now = server.seconds();
    if (!night || !side || content.trim() === '' || now < saidAt(player).time + setting(COMMENT_PAUSE)) return;
    saidAt(player).time = now;
    night.say(personOfPlayer(player), side, content.slice(0, LONGEST));
    if (content === CALL) night.callSoldiers(player, side, 1, 1);
  });

  server.on(1453, (player, { itemId }) => {
    const row = server.row('qlf_prop', itemId);
    const side = night?.campOf(player);
    if (!night || !row || !side) return;
    const isOwned = take(player, parseThings(`111_${itemId}_1`));
    const price = parseThings(row.cost ?? '');
    if (!isOwned && !take(player, price)) {
      tell(player, '元宝不足');
      return;
    }
    if (isOwned) server.noteDone(player, USE);
    night.summon(personOfPlayer(player), side, itemId);
    player.send(1453, { itemId, useYb: isOwned ? 0 : (price[0]?.num ?? 0) });
  });

  server.on(1456, (player) => {
    const side = night?.campOf(player);
    if (night && side && server.seconds() < night.start - setting(COUNTDOWN)) {
      night.command(side, personOfPlayer(player));
    }
  });

  server.on(1457, (player) => {
    const all = night?.ranks() ?? [];
    player.send(1457, { playerRanks: all.slice(0, SHOWN), myRank: rankOf(player, all) });
  });

  // "game camp 20": a battle begins in 20 seconds, and everybody is invited.
  developerCommand(server, 'game', (_player, name, seconds = String(PREPARES)) => {
    if (name !== 'camp') return;
    night = prepare(Number(seconds));
    for (const player of server.online) player.send(1017, { id: PREVIEW, status: 1 });
    for (const player of inside) if (player.connection) enter(player);
  });
}
