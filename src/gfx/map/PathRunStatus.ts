/**
 * Tells whether a runner has begun a segment or stands still.
 */
export enum PathRunStatus {
  stand = 0,
  move = 1,
}
