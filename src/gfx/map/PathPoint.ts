/** A point of a route. */
export class PathPoint {
  constructor(
    public x = 0,
    public y = 0,
  ) {}
}
