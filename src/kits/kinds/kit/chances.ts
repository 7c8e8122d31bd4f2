const ALL = 1000;

/** Chances by weights, in tenths of a percent. They add up to 100 %; the first takes what rounding leaves. */
export function chancesOf(weights: readonly number[]): readonly number[] {
  const sum = weights.reduce((total, weight) => total + weight, 0);
  if (sum <= 0) return weights.map(() => 0);
  const [, ...others] = weights.map((weight) => Math.floor((weight / sum) * ALL));
  return [ALL - others.reduce((total, chance) => total + chance, 0), ...others];
}
