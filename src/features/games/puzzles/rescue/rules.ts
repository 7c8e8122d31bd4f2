/** What stands in the cells of a rescue. */
export enum Kind {
  block = 0,
  pin = 1,
  hero = 2,
  friend = 3,
  enemy = 4,
  star = 5,
  ball = 6,
  trap = 7,
}

/** Cells that hold nobody: empty ones, and those of a pulled pin. */
export const EMPTY = -1;
const PULLED = -2;

/** Ids of elements by row and column, or `EMPTY` and `PULLED`. An element may cover several cells. */
export type Grid = readonly (readonly number[])[];

export interface Element {
  readonly id: number;
  readonly type: Kind;
  /** Degrees: the slope of its upper side. */
  readonly rotation: number;
}

export type Elements = ReadonlyMap<number, Element>;

export enum Way {
  down = 0,
  left = 1,
  right = 2,
}

export interface Step {
  readonly direction: Way;
  readonly row: number;
  readonly col: number;
  /** What was in the cell when the route was looked for. */
  readonly targetType: number;
  /** What the mover stood on before the step. */
  readonly standId: number;
}

/** Somebody's way from his cell on. */
export interface Route {
  readonly type: Kind;
  readonly row: number;
  readonly col: number;
  readonly steps: readonly Step[];
}

/** What a step does: who meets whom, and who leaves. */
export interface Outcome {
  readonly grid: Grid;
  readonly removed: readonly number[];
  /** The star that the hero picks up. */
  readonly star?: number;
  /** What the server is told. */
  readonly move?: string;
  readonly isOver: boolean;
}

/** Who moves first. */
const ORDER = [Kind.ball, Kind.enemy, Kind.hero, Kind.friend];
const NEIGHBOURS = [
  [Way.down, 1, 0],
  [Way.left, 0, -1],
  [Way.right, 0, 1],
] as const;

const isObstacle = (type: number): boolean => type === Kind.block || type === Kind.pin || type === Kind.ball;
const isRole = (type: number): boolean => type === Kind.hero || type === Kind.friend || type === Kind.enemy;
const isHelped = (type: number): boolean => type === Kind.hero || type === Kind.friend;

/** The elements of a grid that stand still or move, as they have to look at each other. */
class Search {
  private readonly steps: Step[] = [];

  constructor(
    private readonly grid: Grid,
    private readonly elements: Elements,
    private readonly type: Kind,
    private readonly row: number,
    private readonly col: number,
  ) {}

  find(): Route | undefined {
    const { type, row, col } = this;
    if (!this.extend(row, col) || !this.passes()) return undefined;
    const steps = this.cut();
    return steps.length > 0 ? { type, row, col, steps } : undefined;
  }

  private typeAt(row: number, col: number): number | undefined {
    const id = this.grid[row]?.[col];
    return id === undefined ? undefined : typeOf(this.elements, id);
  }

  /**
   * Goes on as far as it goes: down first, then left, then right, never twice into a cell. A pulled pin is passed
   * through without a step of its own; beyond it the way keeps its direction.
   */
  private extend(row: number, col: number, locked?: Way, carried?: number): boolean {
    for (const [direction, down, right] of NEIGHBOURS) {
      const [nextRow, nextCol] = [row + down, col + right];
      const targetType = this.typeAt(nextRow, nextCol);
      if (targetType === undefined) continue;
      if (locked !== undefined && direction !== locked && targetType === PULLED) continue;
      if (this.wasAt(nextRow, nextCol)) continue;
      const standId = this.grid[row + 1]?.[col] ?? EMPTY;
      if (!this.mayGo(targetType, direction, standId)) continue;
      if (locked === undefined && targetType === PULLED) {
        if (this.extend(nextRow, nextCol, direction, standId)) return true;
        continue;
      }
      this.steps.push({ direction, row: nextRow, col: nextCol, targetType, standId: carried ?? standId });
      if (targetType === Kind.friend) return true;
      this.extend(nextRow, nextCol);
      if (this.passes()) return true;
      this.steps.pop();
    }
    return false;
  }

  private wasAt(row: number, col: number): boolean {
    return (row === this.row && col === this.col) || this.steps.some((step) => step.row === row && step.col === col);
  }

  private mayGo(target: number, direction: Way, standId: number): boolean {
    if (isObstacle(target)) return false;
    if (isHelped(this.type)) return direction === Way.down || target !== Kind.enemy;
    if (this.type !== Kind.ball || direction === Way.down) return true;
    const stand = this.elements.get(standId);
    return !stand || !isObstacle(stand.type) || this.rolls(direction, stand.rotation);
  }

  /** To the lower end of what it lies on; once it rolls, it rolls on. */
  private rolls(direction: Way, slope: number): boolean {
    if (this.steps.some((step) => step.direction === direction)) return true;
    const fallsRight = (slope > 0 && slope < 90) || (slope > -180 && slope < -90);
    const fallsLeft = (slope > -90 && slope < 0) || (slope > 90 && slope < 180);
    return direction === Way.right ? fallsRight : fallsLeft;
  }

  private passes(): boolean {
    const end = this.steps.at(-1)?.targetType;
    if (end === undefined) return false;
    if (this.steps.some(({ direction }) => direction === Way.down)) return true;
    if (this.type === Kind.hero) return end === Kind.friend || end === Kind.star;
    return this.type === Kind.enemy && isHelped(end);
  }

  /** Without a goal only the fall at its beginning is left of a way; a trap ends it. */
  private cut(): readonly Step[] {
    const { steps, type } = this;
    if (type === Kind.ball) return steps;
    const end = steps.at(-1)?.targetType ?? EMPTY;
    const goals: Readonly<Record<number, readonly number[]>> = {
      [Kind.hero]: [Kind.friend, Kind.star],
      [Kind.friend]: [Kind.hero],
      [Kind.enemy]: [Kind.hero, Kind.friend],
    };
    const stop = goals[type]?.includes(end)
      ? steps.findIndex(({ targetType }) => targetType === Kind.trap) + 1 || steps.length
      : steps.findIndex(({ direction }) => direction !== Way.down);
    return stop < 0 ? steps : steps.slice(0, stop);
  }
}

function typeOf(elements: Elements, id: number): number {
  return id < 0 ? id : (elements.get(id)?.type ?? EMPTY);
}

/** Who moves next, and where. A way that leads nowhere doesn't count: the next one is looked at. */
export function nextRoute(grid: Grid, elements: Elements): Route | undefined {
  for (const type of ORDER) {
    for (const [row, cells] of grid.entries()) {
      for (const [col, id] of cells.entries()) {
        const route = typeOf(elements, id) === type && new Search(grid, elements, type, row, col).find();
        if (route) return route;
      }
    }
  }
  return undefined;
}

const without = (grid: Grid, id: number, left = EMPTY): Grid =>
  grid.map((cells) => (cells.includes(id) ? cells.map((cell) => (cell === id ? left : cell)) : cells));

export const pullPin = (grid: Grid, pin: number): Grid => without(grid, pin, PULLED);
export const takeAway = (grid: Grid, id: number): Grid => (id < 0 ? grid : without(grid, id));

/** The element in a cell, or the first one below it. */
export function elementBelow(grid: Grid, row: number, col: number): number | undefined {
  const below = grid.slice(row).map((cells) => cells[col] ?? EMPTY);
  return below.find((id) => id >= 0);
}

/** The mover reaches the cell of a step. */
export function takeStep(grid: Grid, elements: Elements, mover: number, step: Step): Outcome {
  const { row, col, targetType: target } = step;
  const type = typeOf(elements, mover);
  const met = grid[row]?.[col] ?? EMPTY;
  const isTrapped = target === Kind.trap && isRole(type);
  const move = target > Kind.pin ? { move: `${mover}_${met}` } : {};
  const isOver = isHelped(target) || (target === Kind.trap && isHelped(type));
  const rest = takeAway(grid, mover);
  if (target === Kind.star && type !== Kind.hero) return { grid: rest, removed: [], ...move, isOver };
  if (isTrapped) return { grid: takeAway(rest, met), removed: [mover, met], ...move, isOver };
  if (type === Kind.friend && isRole(target)) return { grid: rest, removed: [mover], ...move, isOver };
  const moved = rest.map((cells, index) =>
    index === row ? cells.map((cell, at) => (at === col ? mover : cell)) : cells,
  );
  const star = target === Kind.star ? { star: met } : {};
  return { grid: moved, removed: met >= 0 ? [met] : [], ...star, ...move, isOver };
}
