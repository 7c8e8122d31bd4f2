import { ConstHelp } from '../../../core/data/ConstHelp';
import type { Point } from '../../../engine';
import { SideType } from '../../../state/battle/battleTypes';

const TOP_LINE = 830;
const BOTTOM_LINE = 1136;
const FAR_SCALE = 480;

/** The places of the attacking side, by slot from 1; weapon and pet stand below the rows. The other side is its mirror image. */
const SLOTS: readonly (readonly [x: number, y: number])[] = [
  [278, 830],
  [278, 983],
  [278, 1136],
  [150, 831],
  [130, 984],
  [107, 1137],
  [-300, 983],
  [165, 1250],
  [290, 1262],
];
const FRONT_MIDDLE = 2;
const BACK_MIDDLE = 5;

/** The geometry of the battlefield, in points of the design. */
export class BattlePos {
  static readonly WID = 900;
  static readonly HEI = 1600;
  static readonly CENTER_X = 450;
  /** Scale of the battle's layers on this screen. */
  static scaleRate = 1;

  static getPos(slot: number, side: number): Point {
    const [x, y] = SLOTS[slot - 1] ?? SLOTS[0]!;
    return { x: side === SideType.ATK ? x : BattlePos.WID - x, y };
  }

  /** The front line at the height of a column. */
  static getCol(column: number, side: number): Point {
    return BattlePos.getPos(column, side);
  }

  static getRow(row: number, side: number): Point {
    return BattlePos.getPos(row === 1 ? FRONT_MIDDLE : BACK_MIDDLE, side);
  }

  static getCenter(side: number): Point {
    const front = BattlePos.getRow(1, side);
    const back = BattlePos.getRow(2, side);
    return { x: (front.x + back.x) / 2, y: (front.y + back.y) / 2 };
  }

  static getZhengFront(side: number): Point {
    return BattlePos.getPos(FRONT_MIDDLE, side);
  }

  static getFightCenterX(): number {
    return (BattlePos.WID * BattlePos.scaleRate) / 2;
  }

  static getFightCenterY(): number {
    return 1024 - (2048 - BattlePos.HEI);
  }

  /** Units at the top are drawn smaller. */
  static getScale(y: number): number {
    const far = (ConstHelp.getConstNumber(FAR_SCALE) || 10000) / 10000;
    return ((1 - far) * (y - BOTTOM_LINE)) / (BOTTOM_LINE - TOP_LINE) + 1;
  }
}
