import { clock } from '../../engine';
import { FORGOTTEN_AFTER } from './then';

/** A request that is on its way. */
interface Asked {
  readonly errand: Errand;
  readonly answers: readonly number[];
  readonly looks: boolean;
}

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
  private static readonly asked = new Map<number, Asked>();
  private static current: Errand | null = null;

  private readonly time = clock.now;
  /** Not known before the frame is over in which he asked. */
  private from: Place | null = null;
  private late = false;
  /** He only wants to look at the answer. */
  private looks = false;

  /** What comes now was asked for somewhere else. */
  static get isLate(): boolean {
    return Errand.current?.late ?? false;
  }

  /** Nothing is lost when a window doesn't open: it comes again, or only shows what can be looked at any time. */
  static get canWait(): boolean {
    return Errand.isNews || (Errand.current?.looks ?? false);
  }

  /** The errand that is being run, or a new one. */
  static begin(): Errand {
    return Errand.current ?? new Errand();
  }

  /** Shows what comes by itself, which takes nobody from where he is. It is told `later` when he has gone on before. */
  static tell(news: () => void, later: () => void): void {
    new Errand(later).run(news);
  }

  static get isNews(): boolean {
    return Errand.current?.later !== undefined;
  }

  /** The window that comes now doesn't open. */
  static miss(): void {
    Errand.current?.later?.();
  }

  /** A request is on its way, or waits for the same one; its last touch counts. One of these commands will answer. */
  static ask(...answers: readonly number[]): void {
    Errand.begins(answers, false);
  }

  /** The same for a request whose answer only shows something. */
  static askToLook(answer: number): void {
    Errand.begins([answer], true);
  }

  private static begins(answers: readonly number[], looks: boolean): void {
    // What nobody answers would hold the views of its place for ever.
    for (const [command, { errand }] of Errand.asked) if (errand.isForgotten) Errand.asked.delete(command);
    const errand = Errand.begin();
    for (const command of answers) Errand.asked.set(command, { errand, answers, looks });
  }

  /** Handles a message of the server; perhaps it answers a request of that command. */
  static answer(command: number, handle: () => void): void {
    const { errand, answers = [], looks = false } = Errand.asked.get(command) ?? {};
    for (const other of answers) Errand.asked.delete(other);
    if (!errand || errand.isForgotten) {
      handle();
      return;
    }
    errand.looks = looks;
    errand.run(handle);
  }

  private constructor(private readonly later?: () => void) {
    this.settle();
  }

  private get isForgotten(): boolean {
    return clock.now - this.time >= FORGOTTEN_AFTER;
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
