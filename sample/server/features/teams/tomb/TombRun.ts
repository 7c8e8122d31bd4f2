/*
 * Runs one company after another against the waves of the tomb and tells the watchers how it
 * stands. The constructor makes the waves from the average power of the companies and puts both
 * sides into a PlaceQueue, which does the fighting and calls back on changes, fights and the
 * decision. Waves skipped at the start count as beaten and delay the first fight by a second each.
 * The getters work out the current state from the queue and the clock.
 */
import type { TombUnit } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { FIELDS } from '../../../kits/battle/battlefields';
import { again, ownSide, type Side, sidePower } from '../../../kits/battle/fight';
import { sideOf } from '../../../kits/battle/sideOf';
import { enemiesWith } from '../../../kits/battle/strength';
import { PlaceQueue, type Troop } from '../../../kits/wars/queue';
import type { Person } from '../../../state/people/people';
import { type Room, type Rooms, SEATS } from '../Rooms';

/** Line-ups of the waves in table `battleout`. */
const FIRST_WAVE = 144_000;
export const WAVES = 25;
/** How strong a wave is beside a company, and how much each adds. */
const SHARE = { base: 0.1, wave: 0.022 } as const;
const FIGHT = 20;
const SECOND = 1_000;
const Unit = { waits: 0, fights: 1, beaten: 2 } as const;

/** Friends hold out in the tomb, one company after the other; whoever wins keeps his wounds. */
export class TombRun {
  readonly watchers = new Set<Player>();
  private readonly queue: PlaceQueue;
  private readonly people: readonly Person[];
  /** When the first company meets its first wave, in seconds. */
  private readonly begins: number;

  constructor(
    private readonly server: GameServer,
    private readonly rooms: Rooms,
    readonly room: Room,
    /** So many waves were beaten before. */
    readonly skipped: number,
    over: (run: TombRun) => void,
  ) {
    // Taken once, so those who fight stay the same for the whole run, while `players` asks the
    // room anew each time.
    this.people = rooms.peopleIn(room);
    this.begins = server.seconds() + skipped;
    this.queue = new PlaceQueue(server, {
      warType: FIGHT,
      map: FIELDS.tomb,
      changed: () => this.tellHeads(),
      fought: (record) => {
        for (const player of this.watchers) player.send(1801, record);
      },
      decided: () => over(this),
    });
    const measure = this.measure();
    const sides = this.people.map((person) => sideOf(server, person, measure));
    const power = sides.reduce((sum, side) => sum + sidePower(side), 0) / sides.length;
    // Only the waves after the skipped ones are made: with 12 skipped, these are the 13 waves
    // numbered 13 to 25.
    this.queue.defenders = Array.from({ length: WAVES - skipped }, (_, index) =>
      this.wave(skipped + index + 1, measure, power),
    );
    for (const [index, side] of sides.entries()) {
      const troop = { rid: this.people[index]!.rid, side, shown: this.shown(this.people[index]!.name) };
      // The delay leaves time for the skipped waves to pass by, and one second more: with 12
      // skipped it is 13,000 milliseconds.
      this.queue.join(troop, true, (skipped + 1) * SECOND);
    }
  }

  /** The waves that are beaten. */
  get beaten(): number {
    // The queue knows nothing of skipped waves, so they are added here.
    return this.skipped + this.queue.fallen.defenders;
  }

  get wavesOn(): number {
    // The wave being fought is the one after those beaten. The cap matters once all 25 are beaten,
    // when it would be 26.
    return Math.min(WAVES, this.beaten + 1);
  }

  /** The waves of the week pass by, one a second. */
  get skip(): { skipTo: number; skipNow: number } | undefined {
    // With 12 skipped and 4 seconds gone, 8 are left and skipNow is 12 - 8 = 4. Once the time is
    // up there is nothing to report.
    const left = this.begins - this.server.seconds();
    return left > 0 ? { skipTo: this.skipped, skipNow: Math.max(0, this.skipped - left) } : undefined;
  }

  get players(): Player[] {
    return this.rooms.playersIn(this.room);
  }

  watch(player: Player): void {
    this.watchers.add(player);
    player.send(4644, { state: 0 });
    player.send(4643, this.heads());
    // Somebody who comes to watch in the middle of a fight gets its record at once and needn't
    // wait for the next.
    if (this.queue.record) player.send(1801, this.queue.record);
  }

  end(): void {
    this.queue.end();
  }

  private measure(): Side {
    // The first person with a player behind him gives the measure for the other sides. If there is
    // none, an empty side stands in.
    const player = this.people.find((person) => person.player)?.player;
    return player ? ownSide(player) : { fighters: [], info: {} as Side['info'] };
  }

  private wave(number: number, measure: Side, power: number): Troop {
    const lineUp = FIRST_WAVE + number;
    // Wave 1 has 0.1 + 0.022 = 0.122 of the average company's power, wave 25 has 0.1 + 0.55 =
    // 0.65.
    const strength = Math.round(power * (SHARE.base + SHARE.wave * number));
    const side = again(enemiesWith(this.server, lineUp, measure, strength), `w${number}_`, true);
    return { rid: `w${number}`, side, shown: this.shown(this.server.row('battleout', lineUp)?.name ?? '') };
  }

  private shown(name: string): Troop['shown'] {
    const nothing = { sectName: '', flag: 0, quality: 2, isShadow: false, aoqi: 0, npcId: 0, xiakeId: 0, headframe: 0 };
    return { name, zhanli: '0', ...nothing };
  }

  private heads() {
    const { attackers } = this.queue;
    const stateOf = (rid: string) => {
      // The head of the queue fights and those behind wait. A company no longer in the queue has
      // been beaten.
      if (attackers[0]?.rid === rid) return Unit.fights;
      return attackers.some((troop) => troop.rid === rid) ? Unit.waits : Unit.beaten;
    };
    const atk: TombUnit[] = this.people.map(({ rid, model }) => ({ head: model, state: stateOf(rid) }));
    // Shows the current wave and the next ones, as many as there are seats; numbers past the last
    // wave fall away, so wave 25 stands alone.
    const def: TombUnit[] = Array.from({ length: SEATS }, (_, index) => this.wavesOn + index)
      .filter((wave) => wave <= WAVES)
      .map((wave, index) => ({
        head: Number(this.server.row('battleout', FIRST_WAVE + wave)?.tx),
        state: index === 0 ? Unit.fights : Unit.waits,
      }));
    return { atk, def, bo: this.wavesOn };
  }

  private tellHeads(): void {
    for (const player of this.watchers) player.send(4643, this.heads());
  }
}
