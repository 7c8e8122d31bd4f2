/**
 * The chances of a recipe's pills in percent, by their weights. What the alchemist's grade adds to good pills, the
 * first ones lose.
 */
export function pillChances(weights: readonly number[], bonuses: readonly number[]): number[] {
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  let debt = bonuses.reduce((sum, bonus) => sum + bonus, 0);
  let left = 100;
  return weights.map((own, index) => {
    const weight = own + (bonuses[index] ?? 0);
    const paid = Math.min(debt, weight);
    const percent = index === weights.length - 1 ? left : Math.floor(((weight - paid) / total) * 100);
    debt -= paid;
    left -= percent;
    return percent;
  });
}
