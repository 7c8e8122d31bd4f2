import type { EventPage, PageOptions } from '../events/EventRecord';
import type { MakesGame } from '../games/play/ShownGame';
import { Runner } from '../games/runner/Runner';
import type { RunnerGame } from '../games/runner/RunnerGame';
import { type Chests, readyChests } from '../widgets/Chests';
import { GamePage } from './GamePage';

/** A small game of an event: how often it may be played, and what becomes of the score. */
export interface Game {
  readonly make: MakesGame;
  /** Games that the player has left. */
  left(): number;
  report(score: number): void;
  /** Rewards at their scores. Columns: `point`, `reward`. */
  readonly chests?: Chests;
  /** Who leaves a game that runs has played it: its score so far counts. */
  readonly countsLeft?: boolean;
  /** The word on the button that starts. */
  readonly start?: string;
}

/** The page of any game. Its texts, in the event's section: shengyunum, noenough, scoreTips, onegame, exitxt. */
export function game(page: PageOptions, options: Game): EventPage {
  return {
    tab: '游戏',
    sign: 'flag',
    red: () => options.left() > 0 || (options.chests !== undefined && readyChests(options.chests).length > 0),
    ...page,
    make: () => new GamePage(options),
  };
}

/** A run over three lanes. */
export function runner(page: PageOptions, { run, ...options }: Omit<Game, 'make'> & { run(): RunnerGame }): EventPage {
  return game({ tab: '快跑', ...page }, { ...options, make: (parent, done) => new Runner(parent, run(), done) });
}
