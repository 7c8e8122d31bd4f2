import type { WAR_UNIT } from '../../../proto';
import type { BattleUnit } from '../unit/BattleUnit';

/** How much of its health a side has left, as far as the hits have landed. */
export class SideHealth {
  /** Who has fallen counts on. */
  private readonly full = new Map<string, number>();
  /** Everybody who has been on the field. */
  private readonly seen = new Set<string>();
  private share = 1;

  constructor(private readonly side: number) {}

  /** Of the `team` those who are still on their way count, too. */
  of(units: readonly BattleUnit[], team: readonly Pick<WAR_UNIT, 'unitid' | 'hp' | 'maxhp'>[] = []): number {
    const there = units.filter(({ direct }) => direct === this.side);
    for (const { buId } of there) this.seen.add(buId);
    const own = there.flatMap(({ buId, hpBar }) => (hpBar ? [{ buId, ...hpBar.shown }] : []));
    for (const { buId, hpMax } of own) this.full.set(buId, hpMax);
    const coming = team.filter(({ unitid }) => !this.seen.has(unitid));
    const full = sum([...this.full.values(), ...coming.map(({ maxhp }) => Number(maxhp))]);
    const left = sum([...own.map(({ hp }) => hp), ...coming.map(({ hp }) => Number(hp))]);
    if (full > 0) this.share = Math.min(1, left / full);
    // The next wave begins with its own health.
    if (left === 0) this.full.clear();
    return this.share;
  }
}

const sum = (values: readonly number[]): number => values.reduce((all, one) => all + one, 0);
