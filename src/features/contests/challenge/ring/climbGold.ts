/** Ranks from `best` to `worst`, of which every `step` bring `gold`. */
export interface RankBand {
  readonly best: number;
  readonly worst: number;
  readonly step: number;
  readonly gold: number;
}

/** The band that holds a rank, as its place in the list; below all bands the last one. */
export function bandOf(bands: readonly RankBand[], rank: number): number {
  const found = bands.findLastIndex(({ best, worst }) => best <= rank && rank <= worst);
  return found < 0 ? bands.length - 1 : found;
}

/** What it brings to climb from the best rank so far to another one. The best band comes first. */
export function climbGold(bands: readonly RankBand[], best: number, target: number): number {
  const from = bandOf(bands, best);
  const to = bandOf(bands, target);
  const start = bands[from];
  if (best === target || !start) return 0;
  if (from <= to) return Math.max(0, (Math.floor((best - target) / start.step) || 1) * start.gold);
  let total = Math.ceil((best - start.best) / start.step) * start.gold;
  for (const band of bands.slice(to, from)) {
    if (band.worst < target) continue;
    const isWhole = band.best >= target;
    const climbed = (band.worst - (isWhole ? band.best : target)) / band.step;
    const units = climbed === 0 ? 1 : isWhole ? Math.ceil(climbed) : Math.floor(climbed);
    total += units * band.gold;
  }
  return Math.max(0, total);
}
