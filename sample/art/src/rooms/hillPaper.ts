import { alpha, down, mix, newCanvas, type Pen, penOf, pixelScale } from '../canvas';
import { panel } from '../controls';
import { pine, ridge } from '../nature';
import { PAPER, WHITE } from '../palette';

/** Far hills first: their line and rise as parts of the landscape's height, and how much of the ink they take. */
const HILLS = [
  { line: 0.74, rise: 0.62, ink: 0.55, seed: 23, peaks: 3 },
  { line: 0.9, rise: 0.46, ink: 0.78, seed: 58, peaks: 2.4 },
  { line: 1.04, rise: 0.3, ink: 0.95, seed: 91, peaks: 3.2 },
] as const;
const PINES = [
  [0.87, 0.34],
  [0.94, 0.24],
] as const;
const INK = '#5F8988';
const STRENGTH = 0.42;
const EDGE = 14;

/** How high the land at the foot of a large paper is. */
export const LAND = 400;

/** A breath of mountains at the foot of a paper, where no text is. The paper ends at `width` and `height`. */
export function paleHills(pen: Pen, width: number, height: number, ink: string = INK): void {
  const size = { width: width - 2 * EDGE, height: LAND - EDGE };
  const scale = pixelScale(pen);
  const aside = newCanvas(size.width * scale, size.height * scale);
  const own = penOf(aside);
  own.scale(scale, scale);
  for (const { line, rise, ink: part, seed, peaks } of HILLS) {
    const top = mix(PAPER.mid, ink, part);
    ridge(own, {
      x: 0,
      y: size.height * line,
      width: size.width,
      rise: size.height * rise,
      seed,
      peaks,
      top,
      middle: mix(top, PAPER.mid, 0.5),
      foot: PAPER.mid,
      depth: size.height * 0.2,
    });
  }
  for (const [x, tall] of PINES) pine(own, size.width * x, size.height * 0.93, size.height * tall, 3, ink);
  own.globalCompositeOperation = 'destination-in';
  own.fillStyle = down(own, 0, size.height, alpha(WHITE, STRENGTH), alpha(WHITE, STRENGTH * 0.3));
  own.fillRect(0, 0, size.width, size.height);
  pen.drawImage(aside, EDGE, height - LAND, size.width, size.height);
}

/** Rice paper for large windows. */
export function hillPaper(pen: Pen, width: number, height: number): void {
  panel(pen, 3, 3, width - 6, height - 6, { shadow: false });
  paleHills(pen, width, height);
}
