import { Drawing } from '../core/data/changes';
import { NetSocket } from '../core/net/NetSocket';
import { clock, isGone, type Node } from '../engine';
import type { Responses } from '../proto';

interface Hearing {
  readonly commands: readonly number[];
  readonly take: (message: never) => void;
}

/** Views, their pages and scenes: what they do when a message of the server arrives. The stores hold its data already. */
export abstract class Hearer {
  private readonly hearings: Hearing[] = [];
  /** They come before the drawings. */
  private readonly firstHearings: Hearing[] = [];
  private readonly drawings: Drawing[] = [];

  /** What it draws on; nothing before it is made and after it has ended. */
  protected abstract get canvas(): Node | null;

  /** Whoever passes messages on to pages or parts does it here, and calls the base. */
  netResponse(cmd: number): void {
    tell(this.firstHearings, cmd);
    // What follows begins with what is so.
    if (this.hearings.some(({ commands }) => commands.includes(cmd))) {
      for (const drawing of this.drawings) drawing.follow();
    }
    tell(this.hearings, cmd);
  }

  /**
   * Draws now, and again whenever something that it read has changed: said once, where the layout is made. What else it
   * depends on, such as a tab, lets the answer `renew`. While its part of the view can't be seen it waits.
   */
  protected shows(draw: () => void, part = this.canvas): Drawing | undefined {
    if (isGone(this)) return undefined;
    if (!part) throw new Error('there is nothing to draw on yet');
    const drawing = new Drawing(part, draw, this);
    this.drawings.push(drawing);
    drawing.renew();
    return drawing;
  }

  /** Said once, where the layout is made. Calls add up: those of a base remain. */
  protected hear<C extends keyof Responses>(commands: C | readonly C[], take: (message: Responses[C]) => void): void {
    this.hearings.push({ commands: [commands].flat(), take });
  }

  /**
   * Hears an answer before it is drawn: for what is played first, such as a wheel that turns to its prize. The drawing
   * holds back what would tell it, and is called when the play is over.
   */
  protected hearFirst<C extends keyof Responses>(command: C, take: (message: Responses[C]) => void): void {
    this.firstHearings.push({ commands: [command], take });
  }
}

function tell(hearings: readonly Hearing[], cmd: number): void {
  for (const { commands, take } of hearings) {
    if (commands.includes(cmd)) clock.guard(() => take(NetSocket.currProto as never));
  }
}
