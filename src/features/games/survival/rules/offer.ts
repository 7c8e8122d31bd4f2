import type { Upgrade } from './data';

const OFFERED = 3;

/** Three different upgrades, drawn by weight. `ownedOf` and `mostOf` tell the hero's level in one, and its last one. */
export function offer(
  upgrades: readonly Upgrade[],
  level: number,
  ownedOf: (id: number) => number,
  mostOf: (id: number) => number,
  chance: () => number,
): number[] {
  const weightOf = ({ id, weight, lessens }: Upgrade) =>
    ownedOf(id) < mostOf(id) ? Math.max(0, weight - lessens * ownedOf(id)) : 0;
  const chosen: number[] = [];
  for (let i = 0; i < OFFERED; i++) {
    const open = upgrades.filter((one) => one.from <= level && weightOf(one) > 0 && !chosen.includes(one.id));
    let left = chance() * open.reduce((sum, one) => sum + weightOf(one), 0);
    const drawn = open.find((one) => {
      left -= weightOf(one);
      return left < 0;
    });
    const one = drawn ?? open.at(-1);
    if (one) chosen.push(one.id);
  }
  return chosen;
}
