/*
 * Starts the tomb runs of rooms, keeps those under way and settles them. setOut marks the room
 * busy, counts the attempt and creates a TombRun, which calls finish when it is decided. finish
 * frees the room, raises the records and hands out the spoils.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { GameServer } from '../../../core/GameServer';
import { did } from '../../../kits/events/deeds';
import { parseThings } from '../../../state/items';
import { bring } from '../../../state/people/mail';
import { personOf } from '../../../state/people/people';
import type { Room, Rooms } from '../Rooms';
import { bestOf, countsOf, spoils, weekOf } from './counts';
import { TombRun } from './TombRun';

export const LEAST = 2;
/** A second run of the week begins so many waves below the best. */
const BELOW_BEST = 5;
/** People of the road wait so long for a third. */
const SETS_OUT_AFTER = 6_000;
const SECOND = 1_000;

/** Those who are in the tomb. */
export class TombRuns {
  private runs: TombRun[] = [];

  constructor(
    private readonly server: GameServer,
    private readonly rooms: Rooms,
  ) {}

  clear(): void {
    for (const run of this.runs) run.end();
    this.runs = [];
  }

  of({ rid }: { rid: string }): TombRun | undefined {
    return this.runs.find(({ room }) => room.members.some((member) => member.rid === rid));
  }

  setOut(room: Room): void {
    const players = this.rooms.playersIn(room);
    // The lowest best of the week among the players decides for all: bests of 17 and 9 give 9 - 5
    // = 4 skipped waves.
    const best = Math.min(...players.map((player) => weekOf(player).best));
    const skipped = Math.max(0, best - BELOW_BEST);
    this.rooms.setBusy(room, true);
    for (const player of players) {
      countsOf(player).used++;
      player.send(4640, { now: 0, max: bestOf(player).max, rew: '', inFight: true });
      if (skipped > 0) player.send(4645, { skipTo: skipped, skipNow: 0 });
    }
    const run = new TombRun(this.server, this.rooms, room, skipped, (one) => this.finish(one));
    this.runs.push(run);
    const watch = () => {
      // The run may have ended or been cleared while the skipped waves went by.
      if (!this.runs.includes(run)) return;
      for (const player of players) run.watch(player);
    };
    setTimeout(watch, skipped * SECOND).unref();
  }

  /** A captain of the road waits a little for a third. */
  setOutWithStrangers(room: Room): void {
    const { server, rooms } = this;
    const isReady = () =>
      rooms.byId(room.id) === room &&
      !room.isBusy &&
      room.members.length >= LEAST &&
      rooms.playersIn(room).length > 0 &&
      !personOf(server, room.captain)?.player;
    // Asked now and again when the time is up, since the room may have changed meanwhile. If
    // several timers are waiting, the first to set out makes the room busy and the others do
    // nothing.
    if (isReady()) setTimeout(() => isReady() && this.setOut(room), SETS_OUT_AFTER).unref();
  }

  private finish(run: TombRun): void {
    run.end();
    // Taken off the list and freed before the rewards, so the room can be used again once the
    // players hear of the end.
    this.runs = this.runs.filter((other) => other !== run);
    this.rooms.setBusy(run.room, false);
    const now = run.beaten;
    const rew = spoils(now);
    for (const player of run.players) {
      const [record, week] = [bestOf(player), weekOf(player)];
      // Both records only rise; a worse run leaves them as they are.
      record.max = Math.max(record.max, now);
      week.best = Math.max(week.best, now);
      bring(player, this.server.row('open', SysId.GUMU_TANSUO)?.name ?? '', parseThings(rew), null);
      player.send(4640, { now, max: record.max, rew, inFight: false });
      player.send(4641, { bo: now, ready: 0 });
      did(player, 'tomb');
    }
  }
}
