/*
 * Gives the boss texts their ink colour and labels a score.
 */
import { HtmlText } from '../../core/HtmlText';
import { Lang } from '../../core/Lang';

export const INK = '#45516b';

export const scoreText = (score: number) => Lang.v('fish', 'zjifeng') + HtmlText.font(score, INK, 0, false, '', INK, 1);
