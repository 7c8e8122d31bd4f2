import type { Place } from './geometry';

export type MarkKind = 'blow' | 'aura' | 'fire' | 'volley' | 'circle' | 'bounce' | 'shot' | 'ball';

/** Something on the field that isn't a figure. The picture follows it as long as the game has it. */
export interface Mark extends Place {
  readonly kind: MarkKind;
  /** Where it points, in degrees. */
  angle: number;
  /** Its radius, or how many blades a blow has. */
  size: number;
}

export const mark = (kind: MarkKind, { x, y }: Place, angle = 0, size = 1): Mark => ({ kind, x, y, angle, size });
