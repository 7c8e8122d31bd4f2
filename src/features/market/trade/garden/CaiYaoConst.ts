/** The garden's map and how people walk on it. */
export class CaiYaoConst {
  /** Milliseconds for each point of the way. */
  static readonly MOVE_TIME = 2;
  /** So much room a player needs beside a field. */
  static readonly PLAYER_HALF_W = 10;
  /** The side of a cell of the walk grid. */
  static readonly MAP_BLOCK_WH = 3;
  /** The ground is made of so many pictures side by side. */
  static readonly BG_MAP_COL = 2;
  /** The fields repeat their places after so many points. */
  static readonly FIELD_W = 900;
}
