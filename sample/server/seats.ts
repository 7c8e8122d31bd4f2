/*
 * Lets a player fight for seats that are kept for him alone, so nobody else's win changes them. A
 * client asks for a seat with 3782 and must send the count of losses it got there back with 3783.
 * That fight stores its record, starts the pause and then either moves the player to the seat or
 * raises the count. The stored records serve 3784, which plays them again.
 */
import { AttrId } from '../../src/defs/GameEnum';
import { ChallengeState } from '../../src/proto';
import type { ChallengeRecord } from '../../src/proto/gen/types';
import { enemySide, fight, ownSide } from './fight';
import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';
import { ringRank } from './ring';
import { looksOf } from './role';
import type { PushFields } from './wire';

const SEAT_FIGHT = 100;
const PAUSE = 300;
const WORLD_LEVEL = 64;
/** The defenders beside the player: a little stronger with each one who failed. */
const SHARE = 0.8;
const STRONGER = 0.02;

interface Seat {
  isHeld: boolean;
  lost: number;
  records: ChallengeRecord[];
}

const seatsOf = perPlayer(() => ({
  seats: new Map<number, Seat>(),
  nextAt: 0,
  replays: new Map<string, PushFields<1801>>(),
}));

/** The seats of honour. */
export function seats(server: GameServer): void {
  // Stores a new seat at the first look, so callers can change what they get and the change stays.
  const seatOf = (player: Player, id: number): Seat => {
    const { seats } = seatsOf(player);
    const seat = seats.get(id) ?? { isHeld: false, lost: 3, records: [] };
    seats.set(id, seat);
    return seat;
  };

  const stateOf = (player: Player, id: number): ChallengeState => {
    // The order decides what is shown: a held seat is SELF even during the pause, and too low a
    // rank comes before the pause.
    if (seatOf(player, id).isHeld) return ChallengeState.SELF;
    if (ringRank(player) > Number(server.row('supreme_seat', id)?.ranking)) return ChallengeState.LOW_RANK;
    // One pause counts for all seats of the player, not one for each.
    return seatsOf(player).nextAt > server.seconds() ? ChallengeState.CD : ChallengeState.NORMAL;
  };

  const sendSeats = (player: Player) => {
    const seatInfo = server.idsOf('supreme_seat').map((seatId) => {
      const { isHeld } = seatOf(player, seatId);
      return isHeld ? { seatId, name: player.name, avatar: player.heroId } : { seatId, name: '', avatar: 0 };
    });
    player.send(3781, { seatInfo });
  };

  server.on(3781, sendSeats);

  server.on(3782, (player, { seatId }) => {
    const { lost, records, isHeld } = seatOf(player, seatId);
    player.send(3782, {
      seatId,
      lostCnt: lost,
      record: records,
      seatState: stateOf(player, seatId),
      time: String(seatsOf(player).nextAt),
      playerId: isHeld ? player.rid : '0',
      worldLv: WORLD_LEVEL,
    });
  });

  server.on(3783, (player, { seatId, lostCnt }) => {
    const seat = seatOf(player, seatId);
    const row = server.row('supreme_seat', seatId);
    // A request sent again after a loss carries the old count and is dropped here.
    if (!row || seat.lost !== lostCnt || stateOf(player, seatId) !== ChallengeState.NORMAL) return;
    const own = ownSide(player);
    // With 3 losses, the number a seat starts with, the share is 0.8 + 3 * 0.02 = 0.86; after one
    // more it is 0.88.
    const enemies = enemySide(server, Number(row.npc), own, SHARE + seat.lost * STRONGER);
    const { record, won } = fight(player, own, enemies, { warType: SEAT_FIGHT, stage: 0, rewards: [] });
    const { replays, seats } = seatsOf(player);
    // Replays are never removed, so the growing size keeps each path unique across the player's
    // seats.
    const replayPath = `seat/${seatId}/${replays.size + 1}`;
    const { head, frame } = looksOf(player);
    replays.set(replayPath, record);
    seat.records.unshift({
      avatar: head,
      headBox: frame,
      name: player.name,
      quality: 2,
      zhanli: String(player.get(AttrId.Power)),
      ts: server.seconds(),
      isWin: won,
      replayPath,
    });
    seatsOf(player).nextAt = server.seconds() + PAUSE;
    // Compares the objects themselves, which works because seatOf has put this very one into the
    // map.
    if (won) for (const other of seats.values()) other.isHeld = other === seat;
    else seat.lost++;
    player.send(1801, record);
    sendSeats(player);
  });

  server.on(3784, (player, { replayPath }) => {
    const record = seatsOf(player).replays.get(replayPath);
    if (record) player.send(1801, record);
  });
}
