import { GameUtil } from '../../../core/text/GameUtil';
import type { Label, Panel } from '../../../engine';

interface Span {
  readonly expMin: number;
  readonly expMax: number;
}

/** Fills a bar by how far a level has come. Without a span there is nothing more to gain. */
export function showExpBar(fill: Panel, text: Label, fullWidth: number, value: number, span: Span | null): void {
  const gained = value - (span?.expMin ?? 0);
  const needed = (span?.expMax ?? 0) - (span?.expMin ?? 0);
  const width = span ? Math.min(Math.floor((gained / needed) * fullWidth), fullWidth) : fullWidth;
  fill.width = Math.max(1, width);
  text.text = span ? `${GameUtil.numberShow(gained)}/${GameUtil.numberShow(needed)}` : '';
}
