/**
 * The chances of a recipe's pills in percent, by their weights. All that the alchemist's grade adds, by quality, the
 * first ones lose.
 */
export function pillChances(
  weights: readonly number[],
  qualities: readonly number[],
  bonuses: ReadonlyMap<number, number>,
): number[] {
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  let debt = [...bonuses.values()].reduce((sum, bonus) => sum + bonus, 0);
  let left = 100;
  return weights.map((own, index) => {
    const weight = own + (bonuses.get(qualities[index] ?? 0) ?? 0);
    const paid = Math.min(debt, weight);
    const percent = index === weights.length - 1 ? left : Math.floor(((weight - paid) / total) * 100);
    debt -= paid;
    left -= percent;
    return percent;
  });
}
