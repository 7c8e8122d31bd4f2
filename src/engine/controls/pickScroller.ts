/** Points that a finger moves along a scrolling axis before scrolling begins. */
const scrollThreshold = 10;

export interface ScrollDirections {
  readonly scrollsX: boolean;
  readonly scrollsY: boolean;
}

/** Which of the nested scrollers under a finger (innermost first) takes its movement; none while it is too short. */
export function pickScroller<T extends ScrollDirections>(
  scrollers: readonly T[],
  dx: number,
  dy: number,
): T | undefined {
  const steep = Math.abs(dy) > Math.abs(dx);
  if (Math.max(Math.abs(dx), Math.abs(dy)) < scrollThreshold) return undefined;
  const fitting = scrollers.find((scroller) => (steep ? scroller.scrollsY : scroller.scrollsX));
  if (fitting || Math.min(Math.abs(dx), Math.abs(dy)) < scrollThreshold) return fitting;
  return scrollers.find((scroller) => (steep ? scroller.scrollsX : scroller.scrollsY));
}
