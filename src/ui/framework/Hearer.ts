import { Drawing } from '../../core/data/changes';
import { NetSocket } from '../../core/net/NetSocket';
import { clock } from '../../engine';
import type { Responses } from '../../proto';

interface Hearing {
  readonly commands: readonly number[];
  readonly take: (message: never) => void;
}

/** Views, their pages and scenes: what they do when a message of the server arrives. The stores hold its data already. */
export abstract class Hearer {
  private readonly hearings: Hearing[] = [];
  private readonly drawings: Drawing[] = [];

  /** Whoever passes messages on to pages or parts does it here, and calls the base. */
  netResponse(cmd: number): void {
    this.redrawStale();
    for (const { commands, take } of this.hearings) {
      if (commands.includes(cmd)) clock.guard(() => take(NetSocket.currProto as never));
    }
  }

  /** Draws now, and again whenever a store that it read has changed. */
  protected shows(draw: () => void): void {
    const drawing = new Drawing(draw);
    this.drawings.push(drawing);
    drawing.renew();
  }

  /** Draws anew what doesn't hold any more. */
  redrawStale(): void {
    for (const drawing of this.drawings) if (drawing.isStale) clock.guard(() => drawing.renew());
  }

  /** Said once, where the layout is made. Calls add up: those of a base remain. */
  protected hear<C extends keyof Responses>(commands: C | readonly C[], take: (message: Responses[C]) => void): void {
    this.hearings.push({ commands: [commands].flat(), take });
  }
}
