/** Where an effect is attached to a unit. */
export enum EffPointType {
  BOTTOM = 0,
  HIT_POINT = 1,
  HEAD = 2,
  UI_HEAD = 3,
  BOTTOM_UNDER_BODY = 4,
  ANGRY_BAR = 5,
}
