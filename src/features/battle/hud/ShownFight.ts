import type { FightRecord } from '../fight/FightRecord';
import type { FightUnits } from '../fight/FightUnits';

/** What the queue and the skills over the field show of a fight. */
export interface ShownFight {
  readonly record: FightRecord;
  readonly curRound: number;
  readonly units: FightUnits;
}
