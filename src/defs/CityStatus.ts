/** What the world map shows of a city. */
export enum CityStatus {
  No = -1,
  Mist = 0,
  Lock = 1,
  /** Opens on a later day. */
  Day = 2,
  War = 3,
  WarCd = 4,
  WarPeace = 5,
  WarHot = 6,
  WarPk = 7,
}
