import { sound } from '../../../engine';

/** By the speed that the player chose. */
const FACTORS: Readonly<Record<number, number>> = { 1: 1, 2: 0.8, 3: 0.6 };
const SOUND_RATES: Readonly<Record<number, 1 | 1.25 | 1.55>> = { 1: 1, 2: 1.25, 3: 1.55 };
const FASTEST = 3;

/** How fast a fight is replayed. All times of skills and units are written for speed 1. */
export class BattleSpeed {
  /** The player's choice: 1, 2 or 3. */
  static timeRate = 1;
  /** Fights that come in numbers always run at the highest speed. */
  static isFastest = false;

  static getTime(ms: number): number {
    return ms * (FACTORS[BattleSpeed.speed] ?? 1);
  }

  static setSoundRate(): void {
    sound.rate = SOUND_RATES[BattleSpeed.speed] ?? 1;
  }

  static resetSoundRate(): void {
    sound.rate = 1;
  }

  private static get speed(): number {
    return BattleSpeed.isFastest ? FASTEST : BattleSpeed.timeRate;
  }
}
