/** The attacking side stands on the left; the value is also the direction in which a side looks. */
export enum SideType {
  ATK = 1,
  DEF = -1,
}

export enum UnitType {
  /** The player's own role. */
  zhujue = 1,
  general = 2,
  npc = 3,
  /** A pet. */
  shensou = 4,
  /** A divine weapon. */
  shenb = 5,
  zhenCenter = 6,
}

/** How a unit leaves the field when it dies. */
export enum DieType {
  play_death = 1,
  remove_direct = 2,
}

/** What lies over what; units of one layer are sorted by their height on the screen. */
export enum BattleLayerType {
  UNDER_BG = -3,
  BG_2 = -2,
  BG = -1,
  Environment = 0,
  BOTTOM_OF_MAN = 1,
  SORT = 2,
  TOP_OF_MAN = 3,
  TOP_OF_MAN2 = 4,
}

/** How the units of a side come onto the field. */
export enum EntranceType {
  ALPHA_IN = 0,
  RUN = 1,
  NO_EFF = 2,
  HIDE = 3,
}

/** How a hit lands. */
export enum HurtStyle {
  hit = 1,
  critical = 2,
  dodge = 3,
  invincible = 4,
  immune = 10,
}
