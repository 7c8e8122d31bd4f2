import type { FontStyle } from '../platform/Platform';

/** Texts are measured and drawn in this size, and then scaled: each other size of a font holds up the browser anew. */
export const FONT_SIZE = 100;

/** The font as a canvas takes it; texts are measured and drawn with the same weights and stand-ins. */
export function cssFont({ family, size, bold }: FontStyle): string {
  return `${bold ? 700 : 500} ${size}px ${family}, sans-serif`;
}
