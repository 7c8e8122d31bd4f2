import { type Chests, pointsOf, readyChests, shareOf } from '../../ui/widgets/Chests';
import { idsOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import type { MakesGame } from '../games/play/ShownGame';
import type { RunnerGame } from '../games/runner/RunnerGame';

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
  /** A picture of the event, as large as the cover: it lies over a game that has nothing to show before it begins. */
  readonly waits?: string;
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

/** A reward waits, or there are games left that may still bring one. */
function isRed({ left, chests }: Omit<Game, 'make'>): boolean {
  if (!chests) return left() > 0;
  return readyChests(chests).length > 0 || (left() > 0 && chests.value() < (pointsOf(chests).at(-1) ?? 0));
}

const gamePage = (page: PageOptions, options: Omit<Game, 'make'>) => ({
  tab: '游戏',
  sign: 'flag',
  red: () => isRed(options),
  ...page,
});

/** A run over three lanes. */
export interface Running extends Omit<Game, 'make'> {
  run(): RunnerGame;
}

export function runner(page: PageOptions, options: Running): EventPage {
  const { chests } = options;
  const filled = chests ? { ...options, chests: { ...chests, bar: () => filledTo(chests) } } : options;
  return {
    ...gamePage({ tab: '快跑', ...page }, options),
    make: async () => new (await import('./RunnerPage')).RunnerPage(filled),
  };
}

/** The bar reaches the last claimed chest, even when the score has begun anew since. */
export function filledTo(chests: Chests): number {
  const points = pointsOf(chests);
  const last = idsOf(chests).indexOf(Math.max(...chests.taken()));
  return Math.max(shareOf(points, chests.value(), 'equal'), (last + 1) / points.length);
}
