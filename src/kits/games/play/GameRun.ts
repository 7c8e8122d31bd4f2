import { clock } from '../../../engine';
import { EffectResMng } from '../../../gfx/effect/EffectResMng';

/** What a page or window needs of any game. */
export interface MiniGame {
  /** Paths of figures and effects that nobody can do without. The game begins when they are there. */
  readonly needs?: readonly string[];
  begin(): void;
  pause(): void;
  resume(): void;
  end(): void;
  /** Ends before its time; the score so far counts. Without it, who leaves has not played. */
  resign?(): void;
}

export type GameState = 'idle' | 'count' | 'play' | 'over';

/** It counts down or is played: who leaves it now is asked first, and nothing else lies over it. */
export const isUnderWay = <Game extends { readonly state: GameState }>(game?: Game | null): game is Game =>
  game?.state === 'count' || game?.state === 'play';

const SECOND = 1000;
/** 3, 2, 1, and the word that starts. */
const COUNTS = 4;

/** One game from its 3-2-1 to its end. An open question about leaving stops the count as well as the game. */
export class GameRun implements MiniGame {
  private current: GameState = 'idle';
  private left = 0;
  private isThere = false;

  /**
   * `shown` hears each change of the state, and each second of the count: 3, 2, 1, and 0 for the start. The count stands
   * still while something `covers` the game, such as the rewards of the one before, or while the game can't be seen yet.
   */
  constructor(
    private readonly game: MiniGame,
    private readonly shown: (state: GameState, count: number) => void,
    private readonly covers: () => boolean = () => false,
  ) {}

  get state(): GameState {
    return this.current;
  }

  begin(): void {
    this.left = COUNTS - 1;
    this.current = 'count';
    this.shown('count', this.left);
    EffectResMng.whenThere(this.game.needs ?? [], () => {
      this.isThere = true;
    });
    this.runCount();
  }

  pause(): void {
    if (this.current === 'count') clock.clearAll(this);
    if (this.current === 'play') this.game.pause();
  }

  resume(): void {
    if (this.current === 'count') this.runCount();
    if (this.current === 'play') this.game.resume();
  }

  /** The player leaves the game. */
  leave(): void {
    if (this.current === 'play' && this.game.resign) this.game.resign();
    else this.end();
  }

  /** The game is over and reported, or its page closes. */
  end(): void {
    clock.clearAll(this);
    this.game.end();
    this.show('idle');
  }

  /** The game has come to its own end. */
  finish(): void {
    this.show('over');
  }

  private runCount(): void {
    clock.loop(SECOND, this, this.tick, [], true);
  }

  private tick(): void {
    if (this.covers() || !this.isThere) return;
    this.left -= 1;
    if (this.left >= 0) {
      this.shown('count', this.left);
      return;
    }
    clock.clearAll(this);
    this.show('play');
    this.game.begin();
  }

  private show(state: GameState): void {
    this.current = state;
    this.shown(state, 0);
  }
}
