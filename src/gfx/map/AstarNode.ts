/** A cell as the search for a way over hexagons and diamonds sees it. */
export class AstarNode {
  walkable = true;
  /** Blocked by what stands there; one can still go up to it. */
  buffArea = false;
  /** The search that reached the node last; what follows belongs to it. */
  version = 1;
  /** Steps from the start. */
  g = 0;
  /** The same with the estimate of the rest. */
  f = 0;
  parent: AstarNode | null = null;

  constructor(
    /** Column and row. */
    readonly x: number,
    readonly y: number,
  ) {}
}
