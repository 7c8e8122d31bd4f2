import { atEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { ownSide } from '../../../kits/battle/fight';
import { Contest } from './Contest';
import { HOUR, MINUTE, stageAt } from './schedule';

/** There is a tournament each hour. Testers may turn its clock alone. */
export class Hour {
  private offset = 0;
  private running: Contest | undefined;
  private callOff = () => {};

  constructor(private readonly server: GameServer) {}

  /** Seconds since it began. */
  get second(): number {
    return this.now % HOUR;
  }

  get stage(): number {
    return stageAt(this.second);
  }

  /** The server's time at a second of this hour. */
  timeOf(second: number): number {
    return this.start - this.offset + second;
  }

  /** Begins anew with another tournament, at a minute of the hour or at the server's time. */
  restart(minute?: number): void {
    this.running = undefined;
    this.offset = 0;
    if (minute !== undefined) this.offset = minute * MINUTE - this.second;
  }

  /** The tournament up to now, made for whoever asks for it first. */
  contest(player: Player): Contest {
    this.running = this.begun ?? this.begin(player);
    this.running.advance(this.second);
    return this.running;
  }

  /** The tournament of this hour, if somebody has asked for it. */
  get begun(): Contest | undefined {
    return this.running?.start === this.start ? this.running : undefined;
  }

  private get now(): number {
    return this.server.seconds() + this.offset;
  }

  private get start(): number {
    const { now } = this;
    return now - (now % HOUR);
  }

  private begin(player: Player): Contest {
    const made = new Contest(this.server, this.start, ownSide(player));
    // Whoever looks: its last fights, and with them its bets and prizes, are settled when the hour ends.
    this.callOff();
    this.callOff = atEnd(this.server, this.timeOf(HOUR), () => made.advance(this.second));
    return made;
  }
}
