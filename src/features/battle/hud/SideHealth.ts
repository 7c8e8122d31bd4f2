import type { BattleUnit } from '../unit/BattleUnit';

/** How much of its health a side has left, as far as the hits have landed. */
export class SideHealth {
  /** Who has fallen counts on. */
  private readonly full = new Map<string, number>();
  private share = 1;

  constructor(private readonly side: number) {}

  of(units: readonly BattleUnit[]): number {
    const own = units.flatMap(({ direct, buId, hpBar }) =>
      direct === this.side && hpBar ? [{ buId, ...hpBar.shown }] : [],
    );
    for (const { buId, hpMax } of own) this.full.set(buId, hpMax);
    const full = [...this.full.values()].reduce((sum, hp) => sum + hp, 0);
    const left = own.reduce((sum, { hp }) => sum + hp, 0);
    if (full > 0) this.share = Math.min(1, left / full);
    // The next wave begins with its own health.
    if (left === 0) this.full.clear();
    return this.share;
  }
}
