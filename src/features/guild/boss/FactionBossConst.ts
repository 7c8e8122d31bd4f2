/** How the stage of the guild boss plays. */
export const FactionBossConst = {
  /** Milliseconds for a point that a player runs. */
  PLAYER_SPEED: 1,
  BARRGE_ROW_NUM: 8,
  BARRAGE_H: 48,
  BARRAGE_SPACE: 100,
  BARRAGE_SPEED: 5,
  BARRAGE_FILEDS: ['wb1', 'wb2', 'wb3', 'wb4'],
} as const;

/** Rows of table `bossconstant`. */
export const BossRow = {
  healthLoss: 1,
  longestBarrage: 16,
  area: 20,
  bossScale: 21,
  bossPlace: 22,
  upperLimit: 23,
  lowerLimit: 24,
  attackPoints: 25,
  recoilPoints: 27,
} as const;
