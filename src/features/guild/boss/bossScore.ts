/*
 * Keeps the ink colour, the score text and the display of a place alike in the lists and windows
 * of the boss.
 */
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import type { Image, Label } from '../../../engine';
import { RankHelp } from '../../../state/rank/RankHelp';

export const INK = '#45516b';

export const scoreText = (score: number) => Lang.v('fish', 'zjifeng') + HtmlText.font(score, INK, 0, false, '', INK, 1);

/** The first three places have a ground of metal. */
export function showPlace(place: number, ground: Image, label: Label): void {
  // Must run first: whether it shows the ground decides if the number is written over it here or
  // left as it was set.
  RankHelp.rankShow(place, ground, label);
  if (!ground.visible) return;
  label.visible = true;
  label.text = String(place);
}
