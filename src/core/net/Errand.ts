import { clock } from '../../engine';

/** Later the player has gone on for sure, and what comes is no answer to him any more. In milliseconds. */
const FORGOTTEN_AFTER = 30_000;

/** Where the player is. */
export interface Place {
  /** What fills the screen. */
  readonly ground: object | null;
  readonly views: readonly object[];
}

/**
 * Something that the player has asked for and that takes a while, because a server has to answer or code is fetched. A
 * window that comes of it is wanted only as long as he still is where he asked.
 */
export class Errand {
  /** The framework of the views knows. */
  static whereabouts: () => Place = () => ({ ground: null, views: [] });
  private static readonly asked = new Map<number, Errand>();
  private static current: Errand | null = null;

  private readonly time = clock.now;
  /** Not known before the frame is over in which he asked. */
  private from: Place | null = null;
  private late = false;

  /** What comes now was asked for somewhere else. */
  static get isLate(): boolean {
    return Errand.current?.late ?? false;
  }

  /** The errand that is being run, or a new one. */
  static begin(): Errand {
    return Errand.current ?? new Errand();
  }

  /** A request is on its way, or waits for the same one; its last touch counts. */
  static ask(command: number): void {
    Errand.asked.set(command, Errand.begin());
  }

  /** Handles a message of the server; perhaps it answers a request of that command. */
  static answer(command: number, handle: () => void): void {
    const errand = Errand.asked.get(command);
    Errand.asked.delete(command);
    if (errand && clock.now - errand.time < FORGOTTEN_AFTER) errand.run(handle);
    else handle();
  }

  private constructor() {
    this.settle();
  }

  run(go: () => void): void {
    const outer = Errand.current;
    Errand.current = this;
    this.late = this.from !== null && hasLeft(this.from, Errand.whereabouts());
    try {
      go();
    } finally {
      Errand.current = outer;
      if (!this.late) this.settle();
    }
  }

  /** The touch that asks may close its view, and the answer that is wanted leads on: that is no leaving. */
  private settle(): void {
    this.from = null;
    clock.atFrameEnd(this, () => {
      this.from = Errand.whereabouts();
    });
  }
}

/** Another window is there, or something has opened since. */
function hasLeft(from: Place, { ground, views }: Place): boolean {
  return ground !== from.ground || views.some((view) => !from.views.includes(view));
}
