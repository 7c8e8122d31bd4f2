import { TableMng } from '../../../core/data/TableMng';
import type { PeakPartRew } from '../../../proto';

/** A season reward: for a tier that has been reached, or for stars in the top tier. */
export interface TierReward {
  readonly tier: number;
  /** Stars that it needs; 0 below the top. */
  readonly star: number;
  readonly items: string;
}

export interface Standing {
  readonly partId: number;
  readonly star: number;
  readonly hadRew: readonly PeakPartRew[];
}

export type TierState = 'later' | 'ready' | 'taken';

const tiers = () => TableMng.getTB('peak_sjreward');

const topTier = (): number => Number(tiers().aIds.at(-1) ?? 0);

/** All rewards of a season, the lowest tier first. */
export function tierRewards(): TierReward[] {
  return tiers().aIds.flatMap((row): TierReward[] => {
    const tier = Number(row);
    const text = tiers().v_s(row, 'sjjl');
    if (text === '') return [];
    if (tier !== topTier()) return [{ tier, star: 0, items: text }];
    return text.split(';').map((step) => {
      const [star = '', items = ''] = step.split('|');
      return { tier, star: Number(star), items };
    });
  });
}

export function tierState({ tier, star }: TierReward, { partId, star: own, hadRew }: Standing): TierState {
  if (partId < tier || (partId === tier && own < star)) return 'later';
  const isTaken = hadRew.some((taken) => taken.partId === tier && (star === 0 || taken.star === star));
  return isTaken ? 'taken' : 'ready';
}

/** What the player's standing is worth now: the last reward that he has reached. */
export function currentReward(standing: Standing): TierReward | undefined {
  const { partId } = standing;
  return tierRewards().findLast((reward) => reward.tier === partId && tierState(reward, standing) !== 'later');
}

/** At the top only the highest threshold counts, below it every tier. */
export function hasReward(standing: Standing): boolean {
  if (standing.partId === 0) return false;
  if (standing.partId === topTier()) {
    const current = currentReward(standing);
    return current !== undefined && tierState(current, standing) === 'ready';
  }
  return tierRewards().some((reward) => tierState(reward, standing) === 'ready');
}
