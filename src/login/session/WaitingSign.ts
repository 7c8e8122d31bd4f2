import { NetResend } from '../../core/net/NetResend';
import { NetSocket } from '../../core/net/NetSocket';
import { Unanswered } from '../../core/net/Unanswered';
import { clock, platform } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { LoadingBar } from '../LoadingBar';

/** So long nobody minds that an answer isn't there yet. */
const PATIENCE = 2000;
/** Within this time a heartbeat is answered on every line that can be played on. */
const ANSWER_WITHIN = 1500;
const NOT_YET = Number.POSITIVE_INFINITY;

/**
 * Turns while the player's own touch has no answer because the line is silent. A heartbeat tells whether it is: a server
 * that takes its time, or has nothing to say, answers that at once.
 */
export class WaitingSign {
  private static inst: WaitingSign | null = null;

  /** The touch whose request waits, on the game's clock. */
  private touched = Number.NEGATIVE_INFINITY;
  /** When the line was asked for a sign of life since then, on the clock of `platform.now()`. */
  private probed = NOT_YET;
  private readonly bar = new LoadingBar(false);
  private isShown = false;

  static gInst(): WaitingSign {
    WaitingSign.inst ??= new WaitingSign();
    return WaitingSign.inst;
  }

  /** Called by every tick, after its messages. */
  check(): void {
    const isHeard = NetSocket.gInst().lastProRec >= this.probed;
    // Some requests are never answered; the next one counts all the same.
    if (UIHelp.lastClick !== this.touched && (isHeard || !Unanswered.isOpen(this.touched))) {
      this.touched = UIHelp.lastClick;
      this.probed = NOT_YET;
    }
    const isLate = clock.now - this.touched >= PATIENCE && Unanswered.isOpen(this.touched);
    if (isLate && this.probed === NOT_YET) this.probe();
    this.show(isLate && this.isSilent());
  }

  private show(isShown: boolean): void {
    if (isShown === this.isShown) return;
    this.isShown = isShown;
    if (isShown) this.bar.show();
    else this.bar.forceHide();
  }

  private probe(): void {
    this.probed = platform.now();
    if (!NetSocket.isBreaking()) Unanswered.beat();
  }

  /** Also while a new line is made; but when the player is asked for that, it is he who is waited for. */
  private isSilent(): boolean {
    const { awaitsLogin, lastProRec } = NetSocket.gInst();
    if (awaitsLogin || NetSocket.isBreaking()) return NetResend.autoConn;
    return lastProRec < this.probed && platform.now() - this.probed >= ANSWER_WITHIN;
  }
}
