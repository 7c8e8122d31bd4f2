import type { FontStyle } from '../platform/Platform';

/** The font as a canvas takes it; texts are measured and drawn with the same weights and stand-ins. */
export function cssFont({ family, size, bold }: FontStyle): string {
  return `${bold ? 700 : 500} ${size}px ${family}, sans-serif`;
}
