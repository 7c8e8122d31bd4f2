// The enumerations of the world map. Tables and messages carry these numbers.

/** Column `type` of tables `lingdi` and `s2lingdi`. Wars are about the first three, in the seasons also about the fourth. */
export enum CityType {
  TangMen = 1,
  MenPai = 2,
  QingLuoFeng = 3,
  Home = 4,
  Event = 5,
  Gold = 6,
  Fort = 7,
}

/** What the map centres on next; 0 means nothing. */
export enum CityWatchType {
  City = 1,
  Point = 2,
}

export enum CityBtnType {
  City = 0,
  Sys = 1,
  Event = 2,
}

/** The buttons of a city's panel. */
export enum CityOnBtn {
  Lock = 0,
  See = 1,
  Npc = 2,
  War = 3,
  Atk = 4,
  Def = 5,
  Retreat = 6,
  Build = 7,
  NameList = 8,
  Goto = 9,
  Office = 10,
  WaBao = 88,
  Go = 99,
  Help = 111,
}

export enum CiytWarStatus {
  Peace = 0,
  /** A guild has declared war. */
  Hot = 1,
  Pk = 2,
}

/** Whose city it is, seen from the player's guild. */
export enum CitySectStatus {
  No = 0,
  My = 1,
  Other = 2,
}

export enum CityMistStatus {
  Lock = 0,
  Unlock = 1,
}

/** What lifts the mist from a city: column `kaifangtj` of table `lingdi`. */
export enum CityMistKeyType {
  Day = 1,
  Lv = 2,
  Mu = 3,
}

/** Whose owner colours a small icon; the last two stay neutral. */
export enum MapThumbType {
  War = 1,
  LingDi = 2,
  XuanZhan = 3,
  XuanZhanDef = 4,
}

export enum BigWarType {
  /** Not the big city. */
  No = 0,
  OpenNo = 1,
  OpenYes = 2,
}

export enum BigWarStatus {
  No = 0,
  NoOpen = 1,
  Name = 2,
  Run = 3,
}

/** What stands in `evtId` of a contest. */
export enum CityEventType {
  Order = 0,
  BiWu = 1,
  SheJian = 2,
}
