import { setting } from '../../../../ui/widgets/rows';

/** "100_2000|50": so many points are worth one, between these bounds. */
export function candiesFor(score: number): number {
  const [bounds = '', price = ''] = setting('junecont', 12).split('|');
  const each = Number(price) || 1;
  const [low = 0, high = 0] = bounds.split('_').map((bound) => Math.ceil(Number(bound) / each));
  return Math.min(high, Math.max(low, Math.ceil(score / each)));
}
