import { alpha, brush, down, fill, type Pen, polygon, stroke } from './canvas';
import { grass, softOval } from './nature';
import { scene } from './scenery';

const PARTS = 2;

/** The ground of the herb garden is one landscape, cut into pictures that lie side by side. */
export function gardenGround(pen: Pen, part: number, width: number, height: number): void {
  pen.save();
  pen.beginPath();
  pen.rect(0, 0, width, height);
  pen.clip();
  pen.translate(-(part - 1) * width, 0);
  scene(pen, 'herbGarden', PARTS * width, height);
  grass(pen, 40, height * 0.5, PARTS * width - 80, height * 0.48, 150, 17, '#5F8A66', 1.7);
  pen.restore();
}

const FURROWS = 7;
const BANK = 10;

/** A bed of dark earth seen from a slant, with furrows; below it the bank that holds it. */
export function herbField(pen: Pen, width: number): void {
  const [middle, half] = [width / 2, width / 4];
  const bed = (drop: number, inset: number) =>
    polygon(pen, [
      [inset * 2, half + drop],
      [middle, inset + drop],
      [width - inset * 2, half + drop],
      [middle, half * 2 - inset + drop],
    ]);
  softOval(pen, middle, half + BANK * 1.4, middle, half * 0.96, '#4B6A4C', 0.6);
  bed(BANK, 1);
  fill(pen, '#6E5238');
  bed(0, 1);
  fill(pen, down(pen, 0, half * 2, '#B08A5A', '#94703F'));
  bed(0, 8);
  fill(pen, down(pen, 0, half * 2, '#7B5A3C', '#5E4229'));
  stroke(pen, alpha('#3A2817', 0.5), 2);
  for (let i = 1; i < FURROWS; i++) {
    const part = i / FURROWS;
    const [x, y] = [16 + (middle - 16) * part, half - (half - 8) * part];
    const [dx, dy] = [middle - 16, half - 8];
    brush(pen, x + 8, y + 4, x + dx / 2, y + dy / 2, x + dx - 8, y + dy - 4, 5, alpha('#3A2817', 0.45));
    brush(pen, x + 8, y, x + dx / 2, y + dy / 2 - 4, x + dx - 8, y + dy - 8, 2, alpha('#C9A26E', 0.4));
  }
  // It grows up to the bank, which would float without it.
  for (let i = 0; i < 11; i++) {
    const part = (i + 0.5) / 11;
    const y = half + BANK + (half - 1) * (1 - Math.abs(part * 2 - 1));
    grass(pen, part * width - 16, y - 2, 32, 6, 5, i + 3, '#5F8A66', 1.1);
  }
}
