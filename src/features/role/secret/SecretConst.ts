export class SecretConst {
  /** Positions of a hero, and pieces of a full suit. */
  static readonly SUIT_MAX_NUM = 6;
  static readonly SUIT_ACTIVE_INTERVAL_NUM = 2;
  /** Width of the full experience bar. */
  static readonly EXP_W = 400;
  /** Position of pieces that only feed others. */
  static readonly EXP_POS = -1;
  /** Level of the rows that say what such pieces are worth. */
  static readonly EXP_LV = 999;
  /** How far the heroes are dragged for the next one. */
  static readonly SCROLL_X = 190;
}

export const POSITIONS = [1, 2, 3, 4, 5, 6] as const;

export enum SecretOperation {
  takeOff = 1,
  wear = 2,
}
