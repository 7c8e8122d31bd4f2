// Numbers of the hexagonal campaigns, as tables and server write them.

export enum EventTab {
  Other = 0,
  /** Enemies. */
  PkNpc = 1,
  Award = 2,
  PlotNpc = 3,
}

export enum EventStatus {
  Init = 0,
  Finish = 1,
  /** The fight is won; a scroll is to be chosen. */
  Select = 2,
  Hide = 3,
}

/** How an event is opened. */
export enum EventTipType {
  /** No way leads there. */
  No = 0,
  /** The player stands beside it. */
  Yes = 1,
  /** There is a way. */
  Go = 2,
  /** The player has walked there. */
  End = 3,
  Close = 4,
  Select = 5,
}

/** How an event shows on its cell. */
export enum GridStatus {
  No = 0,
  /** Only the ground is left. */
  DiXing = 1,
  Event = 2,
  EventOk = 3,
  /** What it waited for is done. */
  QzEventOk = 4,
  PlotTalkOk = 5,
  EventWalk = 6,
  EventNoWalk = 7,
  PlotSelOk = 8,
  EventStatusDown = 9,
  EventStatusUp = 10,
}

/** Whom a way over the map moves. */
export enum HorseType {
  Role = 0,
  Chuan_1 = 1,
  Chuan_2 = 2,
}

/** Campaigns with rules of their own. */
export enum WarId {
  War_3 = 3,
  War_8 = 8,
  War_9 = 9,
  War_10 = 10,
  War_11 = 11,
  War_12 = 12,
}

/** Why the fog opens; each has its own radius. */
export enum MapMaskRadiusType {
  Init = 0,
  Horse = 1,
  Plot = 2,
}

export enum PlotType {
  Type_0 = 0,
  Type_1 = 1,
  Type_2 = 2,
  Type_3 = 3,
  Type_4 = 4,
  /** Its story plays before the fight. */
  Type_5 = 5,
  Type_6 = 6,
  /** The story of ground that sinks. */
  Type_7 = 7,
}

/** Kinds of events, by column `shijianlx` of their table. */
export enum EventType {
  Type1001 = 1001,
  Type1002 = 1002,
  Type1003 = 1003,
  Type1004 = 1004,
  Type1005 = 1005,
  Type1006 = 1006,
  Type1007 = 1007,
  Type1008 = 1008,
  Type1009 = 1009,
  Type1010 = 1010,
  Type1011 = 1011,
  Type1012 = 1012,
  Type1013 = 1013,
  Type1014 = 1014,
  Type1015 = 1015,
  Type1016 = 1016,
  Type1017 = 1017,
  Type1018 = 1018,
  Type1019 = 1019,
  Type1020 = 1020,
  Type1021 = 1021,
  Type1022 = 1022,
  Type1023 = 1023,
  Type1024 = 1024,
  Type1025 = 1025,
  Type1026 = 1026,
  Type1027 = 1027,
  Type1028 = 1028,
  Type1029 = 1029,
  Type1030 = 1030,
  Type1031 = 1031,
  Type1032 = 1032,
  Type1033 = 1033,
  Type1034 = 1034,
  Type1035 = 1035,
  Type1036 = 1036,
  Type1037 = 1037,
  Type1038 = 1038,
  Type1039 = 1039,
}
