// Where the pieces of the tower stand. Only eight floors exist at a time, between the base and the top piece.

/** The tower has a piece of its own for the first and for the last floor. */
export const maxCreateNum = 8;
export const middleImgHeight = 391;
export const bottomImgHeight = 635;
export const topInterface_Y = 733;
/** How far the eaves of a floor reach over the one below. */
export const wuyanDet = 90;
/** Floors in sight below the one to fight. */
export const curHasdownNum = 2;
export const BASE_Y = topInterface_Y + maxCreateNum * middleImgHeight;
const TOWER_HEIGHT = BASE_Y + bottomImgHeight;
/** At each end the tower stands still for so many floors. */
const STILL = 3;
const TOP_IN_SIGHT = -1760;

const isNearTop = (topId: number, floors: number) => topId > floors - STILL;

/** The numbers of the eight floors between base and top piece, lowest first. */
export function middleFloors(topId: number, floors: number): number[] {
  let lowest = topId - curHasdownNum;
  if (isNearTop(topId, floors)) lowest = floors - maxCreateNum;
  if (topId <= STILL) lowest = 2;
  return Array.from({ length: maxCreateNum }, (_, index) => lowest + index);
}

/** The tower's place above the lower edge of the screen. */
export function restPlace(topId: number, floors: number): number {
  if (topId <= STILL) return -TOWER_HEIGHT;
  if (isNearTop(topId, floors)) return TOP_IN_SIGHT;
  return -TOWER_HEIGHT + bottomImgHeight + middleImgHeight - wuyanDet;
}

/** How far the tower sinks when the climb comes to this floor; 0 where it only shows the new floor. */
export function climbHeight(topId: number, floors: number): number {
  if (topId <= STILL || isNearTop(topId, floors)) return 0;
  const shift = middleFloors(topId, floors)[0]! - middleFloors(topId - 1, floors)[0]!;
  return restPlace(topId, floors) - restPlace(topId - 1, floors) + shift * middleImgHeight;
}
