import { say } from '../../core/data/registry/prompts';
import { NetResend } from '../../core/net/NetResend';
import { NetSocket } from '../../core/net/NetSocket';
import { Unanswered } from '../../core/net/Unanswered';
import { UIHelp } from '../../framework/UIHelp';

/**
 * Tells the player, once a broken line is back, that his last wish has no answer. Nobody knows whether the server heard
 * it, so it isn't sent again: he could pay twice.
 */
export class LostTouch {
  private static inst: LostTouch | null = null;

  /** The last touch that asked the server for something, on the game's clock. */
  private asked = Number.NEGATIVE_INFINITY;
  private isLost = false;

  static gInst(): LostTouch {
    LostTouch.inst ??= new LostTouch();
    return LostTouch.inst;
  }

  /** Called by every tick, after its messages: the login that ends a reconnection has emptied the book of questions. */
  check(): void {
    if (Unanswered.isOpen(UIHelp.lastClick)) this.asked = UIHelp.lastClick;
    if (NetResend.autoConn) this.isLost = Unanswered.endsWithLine(this.asked);
    else if (this.isLost) {
      this.isLost = false;
      if (!NetSocket.isBreaking()) say('刚才点的没有回音，看看成了没有');
    }
  }
}
