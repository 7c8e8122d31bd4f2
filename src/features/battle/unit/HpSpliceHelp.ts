import type { WarTarget } from '../../../proto';

/** What one hit does to one target. */
export interface HurtData {
  /** Change of health that this hit shows; negative for damage. */
  readonly hurtValue: number;
  readonly xishouValue: number;
  /** Health after the hit. */
  readonly hpNow: number;
}

/** Splits what a step does to one target over the hits of the skill. */
export class HpSpliceHelp {
  readonly isJianjie: boolean;
  readonly dataArr: readonly HurtData[];
  /** Hits that projectiles have brought so far. */
  curIndex = 0;

  /** `cut` are the shares of the hits in per cent. */
  constructor(
    readonly target: WarTarget,
    cut: readonly number[] | null,
    hpBefore: number,
  ) {
    this.isJianjie = target.isjianjie;
    this.dataArr = split(target, cut ?? [100], hpBefore);
  }
}

function split({ hurt, xishou, hp }: WarTarget, cut: readonly number[], hpBefore: number): HurtData[] {
  const absorbed = Math.max(0, xishou);
  const total = hurt - absorbed;
  const shares = cut.map((percent) => share(total, percent));
  // The last hit takes what the others leave, so that no point is lost.
  shares[shares.length - 1] = total - shares.slice(0, -1).reduce((sum, value) => sum + value, 0);

  let left = absorbed;
  let done = 0;
  return shares.map((value, index) => {
    const taken = Math.min(Math.max(0, left), Math.abs(value));
    if (left > 0) left += value;
    const hurtValue = value + taken;
    done += hurtValue;
    const isLast = index === shares.length - 1;
    const change = Number(hp) - hpBefore;
    const hpNow = isLast ? Number(hp) : hpBefore + (total ? (done / total) * change : 0);
    return { hurtValue, xishouValue: taken, hpNow };
  });
}

/** Whole points, rounded towards zero for damage and down for healing. */
function share(total: number, percent: number): number {
  return Math.trunc((total * percent) / 100);
}
