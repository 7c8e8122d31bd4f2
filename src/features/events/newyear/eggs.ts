import type { YuanDanEgg } from '../../../proto';

/** What was in a broken egg. */
export enum EggKind {
  reward = 1,
  ladder,
  squib,
}

export const EGGS = 4;

export const eggAt = (eggs: readonly YuanDanEgg[], index: number): YuanDanEgg | undefined =>
  eggs.find(({ pos }) => pos === index + 1);

/** Which egg is chosen first: the one with the ladder, else the first whole one. */
export function firstEgg(eggs: readonly YuanDanEgg[]): number {
  const ladder = eggs.find(({ type }) => type === EggKind.ladder);
  if (ladder) return ladder.pos - 1;
  const whole = Array.from({ length: EGGS }, (_, index) => index).find((index) => !eggAt(eggs, index));
  return whole ?? 0;
}
