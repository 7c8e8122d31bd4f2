/*
 * Reads the walking settings from the constants table and draws random waits, walk lengths and
 * group sizes from them. The state is static and shared by all callers, so load() has to run after
 * the tables are filled and before the first draw; until then the ranges are zero and
 * drawWalkers() gives 0.
 */
import { ConstHelp } from '../../core/data/ConstHelp';
import { platform } from '../../engine';

type Range = readonly [min: number, max: number];

function readRange(row: number): Range {
  // A row with a single number gives a range of one value: `5` becomes [5, 5].
  const [min = 0, max = min] = ConstHelp.getConstString(row).split(',').map(Number);
  return [min, max];
}

function within([min, max]: Range): number {
  return min + platform.random() * (max - min);
}

/** How the people of the city walk; other scenes take the times and speeds from here too. */
export class CrowdWalkConf {
  private static wait: Range = [0, 0];
  private static distance: Range = [0, 0];
  private static walkers: Range = [0, 0];
  private static walkTime = 700;
  private static runTime = 700;
  private static walkSpeed = 10;
  private static runSpeed = 10;
  static backScale = 0.8;
  static frontScale = 1.4;

  static load(): void {
    CrowdWalkConf.wait = readRange(306);
    CrowdWalkConf.distance = readRange(307);
    CrowdWalkConf.walkers = readRange(310);
    CrowdWalkConf.walkTime = ConstHelp.getConstNumber(311);
    CrowdWalkConf.runTime = ConstHelp.getConstNumber(312);
    CrowdWalkConf.walkSpeed = ConstHelp.getConstNumber(313);
    CrowdWalkConf.runSpeed = ConstHelp.getConstNumber(314);
    // The table holds percentages: 80 becomes 0.8.
    CrowdWalkConf.backScale = ConstHelp.getConstNumber(308) / 100;
    CrowdWalkConf.frontScale = ConstHelp.getConstNumber(309) / 100;
  }

  /** Milliseconds until the next people set out. */
  static drawWait(): number {
    return within(CrowdWalkConf.wait) * 1000;
  }

  static drawDistance(): number {
    return within(CrowdWalkConf.distance);
  }

  static drawWalkers(): number {
    // Rounding down leaves out the upper end as long as chance stays below 1: `1,4` draws 1 to 3.
    return Math.floor(within(CrowdWalkConf.walkers));
  }

  static getAnimTime(isWalk: boolean): number {
    return isWalk ? CrowdWalkConf.walkTime : CrowdWalkConf.runTime;
  }

  /** Points per second. */
  static getRunSpeed(isWalk: boolean): number {
    return isWalk ? CrowdWalkConf.walkSpeed : CrowdWalkConf.runSpeed;
  }
}
