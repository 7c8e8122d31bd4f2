import {
  type Elements,
  elementBelow,
  type Grid,
  Kind,
  nextRoute,
  type Outcome,
  pullPin,
  type Step,
  takeAway,
  takeStep,
} from './rules';

export interface Move {
  readonly step: Step;
  /** The element that is reached, or on which the mover comes to stand. */
  readonly target: number | undefined;
  readonly outcome: Outcome;
}

/** What one of them does before the next one gets to move. */
export interface Chain {
  readonly mover: number;
  readonly moves: readonly Move[];
  /** Balls are gone when they have rolled out. */
  readonly rollsAway: boolean;
}

export interface Pulled {
  readonly chains: readonly Chain[];
  readonly grid: Grid;
  readonly isOver: boolean;
}

/** Nobody moves more often after one pin. */
const MOST_CHAINS = 60;

/** Pulls a pin: everybody moves, one after another, until nobody can or somebody has met his fate. */
export function pull(before: Grid, elements: Elements, pin: number): Pulled {
  const chains: Chain[] = [];
  let grid = pullPin(before, pin);
  while (chains.length < MOST_CHAINS) {
    const route = nextRoute(grid, elements);
    const mover = route && grid[route.row]?.[route.col];
    if (!route || mover === undefined) break;
    const moves: Move[] = [];
    for (const step of route.steps) {
      const target = elementBelow(takeAway(grid, mover), step.row, step.col);
      const outcome = takeStep(grid, elements, mover, step);
      moves.push({ step, target, outcome });
      grid = outcome.grid;
      if (outcome.isOver || outcome.removed.includes(mover)) break;
    }
    const rollsAway = route.type === Kind.ball;
    chains.push({ mover, moves, rollsAway });
    if (moves.at(-1)?.outcome.isOver) return { chains, grid, isOver: true };
    if (rollsAway) return { chains, grid: takeAway(grid, mover), isOver: false };
  }
  return { chains, grid, isOver: false };
}

/** What the server hears of a pull. */
export const movesOf = ({ chains }: Pulled): string[] =>
  chains.flatMap(({ moves }) => moves.flatMap(({ outcome }) => outcome.move ?? []));
