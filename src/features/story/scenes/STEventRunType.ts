/** How far a story event has come; it only goes forward. */
export enum STEventRunType {
  none = 0,
  initres = 1,
  wait = 2,
  run = 3,
  /** Its own work is over; it waits for the end of its group. */
  runtowait = 4,
  end = 5,
  destroy = 6,
}
