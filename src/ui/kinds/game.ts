import type { EventPage, PageOptions } from '../events/EventRecord';
import type { MakesGame } from '../games/play/ShownGame';
import type { RunnerGame } from '../games/runner/RunnerGame';
import { type Chests, readyChests } from '../widgets/Chests';

/** A small game of an event: how often it may be played, and what becomes of the score. */
export interface Game {
  readonly make: MakesGame;
  /** Games that the player has left. */
  left(): number;
  report(score: number): void;
  /** Rewards at their scores. Columns: `point`, `reward`. */
  readonly chests?: Chests;
  /** Played while the page is open. */
  music?(): string;
  /** What the player is told of his score, where it isn't text `scoreTips`. */
  says?(score: number): string;
  /** Shows the result in a way of its own, and hears whether he plays again. */
  result?(score: number, answer: (again: boolean) => void): void;
  /** The word on the button that starts. */
  readonly start?: string;
}

/** The page of any game. Its texts, in the event's section: shengyunum, noenough, scoreTips, onegame, exitxt. */
export function game(page: PageOptions, options: Omit<Game, 'make'> & { load(): Promise<MakesGame> }): EventPage {
  return {
    ...gamePage(page, options),
    make: async () => {
      const [{ GamePage }, make] = await Promise.all([import('./GamePage'), options.load()]);
      return new GamePage({ ...options, make });
    },
  };
}

const gamePage = (page: PageOptions, { left, chests }: Omit<Game, 'make'>) => ({
  tab: '游戏',
  sign: 'flag',
  red: () => left() > 0 || (chests !== undefined && readyChests(chests).length > 0),
  ...page,
});

/** A run over three lanes. */
export interface Running extends Omit<Game, 'make'> {
  run(): RunnerGame;
}

export function runner(page: PageOptions, options: Running): EventPage {
  return {
    ...gamePage({ tab: '快跑', ...page }, options),
    make: async () => new (await import('./RunnerPage')).RunnerPage(options),
  };
}
