import { clock } from '../time/Clock';
import type { TextView } from './TextView';

type Paint = (view: TextView) => void;

/** Frames in which a new view has enough to do with what is seen of it. */
const BUSY = 10;

const waiting: TextView[] = [];
/** None without a screen. */
let paint: Paint | null = null;

export function paintAheadWith(method: Paint): void {
  paint = method;
}

/** Texts that will be seen soon are painted one by one, so that the frame that first shows them needn't. */
export function paintAhead(view: TextView): void {
  if (!paint) return;
  waiting.push(view);
  if (waiting.length === 1) clock.afterFrames(BUSY, waiting, paintNext);
}

function paintNext(): void {
  const view = waiting.shift();
  if (view && !view.destroyed) paint?.(view);
  if (waiting.length > 0) clock.afterFrames(1, waiting, paintNext);
}
