/** Where a swipe over the VIP pages leads: left is the next level, right the one before. */
export enum VipSwipeDir {
  NO_MOVE = 0,
  LEFT = 1,
  RIGHT = 2,
}
