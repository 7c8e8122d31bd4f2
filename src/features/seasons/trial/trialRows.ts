/*
 * Answers questions about the trial by joining the tables with what PBsaijishilian holds: which
 * rows belong to the present period, who sits where, how many stars the player has and which boxes
 * they open. Nothing is stored here, so each answer is as fresh as the store. The season matters
 * in two places, bySeason and the reward column of starChests, and both treat anything but season
 * 2 like the first. The main window, the hall and the dots share these helpers and so agree with
 * one another.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { textsOf } from '../../../core/text/textsOf';
import type { FieldOf } from '../../../defs/Tables';
import type { PracticeTopMsg } from '../../../proto';
import { PBsaiji } from '../../../state/season/PBsaiji';
import type { Chests } from '../../../ui/widgets/Chests';
import { rows } from '../../../ui/widgets/rows';
import { PBsaijishilian } from './PBsaijishilian';

export const SEATS = [1, 2, 3] as const;
export const MOST_STARS = 5;

type PeriodTable = 'saijsl' | 'saijiqxd' | 'saijiqxdsw';

export const sayTrial = textsOf('saijishilian');

/** The rows of the present period. */
export function rowsOfPeriod(table: PeriodTable): number[] {
  const ids = TableMng.getTB(table).aIds.map(Number);
  // A period without rows gives an empty list.
  return ids.filter((id) => TableMng.v_n(table, id, 'qis') === PBsaijishilian.stageId);
}

/** The second season has columns of its own. */
export function bySeason<Table extends PeriodTable>(
  table: Table,
  id: number,
  first: FieldOf<Table>,
  second: FieldOf<Table>,
): string {
  return TableMng.v_s(table, id, PBsaiji.season.id === 2 ? second : first);
}

export function starsOn(seat: number): number {
  // A seat of which the store holds no entry counts as 0 stars.
  return PBsaijishilian.posStarData.find(({ pos }) => pos === seat)?.star ?? 0;
}

export const allStars = (): number => PBsaijishilian.posStarData.reduce((sum, { star }) => sum + star, 0);

export function holderOf(seat: number): PracticeTopMsg | null {
  return PBsaijishilian.playerData.find(({ pos, rid }) => pos === seat && rid !== '') ?? null;
}

/** Whoever sits on a better seat doesn't want this one; 1 is the best. */
export function mayTake(seat: number): boolean {
  const own = PBsaijishilian.playerData.find(({ rid }) => rid === PBrole.getRid());
  // Smaller numbers are better: the holder of seat 2 may take 1, as 2 > 1, but neither 2 nor 3.
  // Whoever has no seat may take any.
  return !own || own.pos > seat;
}

/** What the holder of a seat is called. */
export function titleOf(seat: number): string {
  const titles = TableMng.getTB('saijich').aIds;
  // Goes through two tables: seat 1 reads the first row of saijich, whose chengh is the row of
  // title that has the name.
  return TableMng.v_s('title', TableMng.v_n('saijich', Number(titles[seat - 1] ?? 0), 'chengh'), 'name');
}

/**
 * The store knows a box by its stars and not by its row, so taken and claim below both translate
 * the id with this.
 */
const starsFor = (id: number) => TableMng.v_n('saijiqxd', id, 'xingji');

/** Boxes that the stars of all seats open together. */
export const starChests = (): Chests => ({
  ...rows('saijiqxd', { point: 'xingji', reward: PBsaiji.season.id === 2 ? 's2tiaozjiangl' : 'tiaozjiangl' }),
  // Stands after the spread so that the boxes of the present period win over ids that rows may
  // bring.
  ids: () => rowsOfPeriod('saijiqxd'),
  value: allStars,
  taken: () => rowsOfPeriod('saijiqxd').filter((id) => PBsaijishilian.getStarAwardIdArr.includes(starsFor(id))),
  claim: (id) => PBsaijishilian.getReward(starsFor(id)),
  bar: 'plain',
});
