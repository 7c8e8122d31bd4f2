import type { SbVo } from '../../../proto';

/** The weapons in order: the first number in which two differ decides, and the larger one comes first. */
export function bestFirst(weapons: readonly SbVo[], rankOf: (weapon: SbVo) => readonly number[]): SbVo[] {
  const ranked = weapons.map((weapon) => ({ weapon, rank: rankOf(weapon) }));
  ranked.sort((a, b) => a.rank.map((value, i) => (b.rank[i] ?? 0) - value).find(Boolean) ?? 0);
  return ranked.map(({ weapon }) => weapon);
}
