/*
 * Turns the cells of a runner's configuration tables into the numbers, lane items and model names
 * that the game works with. The functions take the game object, or a table name, and keep nothing
 * between calls. Things on the lanes are known by their id in the items table, and that id leads
 * to their effect as well as to their look.
 */
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { type RunnerGame, USUAL_ROWS } from './RunnerGame';
import type { LaneItem, RunnerNumbers } from './rules/RunnerRules';

const GIVES = 1;
const HURTS = 2;
/** Without a setting nobody would ever reach the next lane. */
const USUAL_JUMP = 2000;

/**
 * The order of `settings` decides which number is which, so a game that brings its own rows must
 * list them in the order of this destructuring. A jump of 0 or one that isn't a number gives way
 * to the usual one.
 */
export function numbersOf({ tables, rows: settings = USUAL_ROWS }: RunnerGame): RunnerNumbers {
  const [seconds, lives, jump, jumpGrowth, speed, growth] = settings.map((row) => Number(setting(tables.control, row)));
  return {
    seconds: seconds!,
    lives: lives!,
    jump: jump || USUAL_JUMP,
    jumpGrowth: jumpGrowth!,
    speed: speed!,
    growth: growth!,
  };
}

export function itemOf({ tables }: RunnerGame, id: number): LaneItem | undefined {
  const items = rows(tables.items);
  // An id without a row is no item at all, which differs from an item of another type: that one
  // exists with 0 points and 0 damage.
  if (!idsOf(items).includes(id)) return undefined;
  const [type, value] = [numberOf(items, id, 'type'), numberOf(items, id, 'value')];
  return { points: type === GIVES ? value : 0, damage: type === HURTS ? value : 0 };
}

/** All that may lie on the road. */
export const modelsOf = ({ tables }: RunnerGame): string[] =>
  columnOf(tables.items, 'model').flatMap((models) => models.split('_'));

/** Even and odd rows may show two models of the same thing. */
export function modelOf({ tables }: RunnerGame, id: number, row: number): string {
  // With "a_b" row 4 shows a and row 5 shows b. A single name is shown on every row, as any row %
  // 1 is 0.
  const models = textOf(rows(tables.items), id, 'model').split('_');
  return models[row % models.length] ?? '';
}

export const columnOf = (table: string, column: string): string[] =>
  idsOf(rows(table)).map((id) => textOf(rows(table), id, column));
