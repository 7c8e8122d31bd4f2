/** The envelope in which a guild shares money, and the coin that opens it. */

import { alpha, circle, down, fill, notched, type Pen, round, shadow, stroke, write } from './canvas';
import { GOLD, VERMILION } from './palette';

const OPENED = ['#C4604E', '#A8483A', '#7E2F26'] as const;

/** An envelope with a curved flap; an opened one has lost some colour, and its slip looks out. */
export function redPacket(pen: Pen, width: number, height: number, isOpen = false): void {
  const edge = width * 0.02;
  const radius = width * 0.07;
  pen.save();
  shadow(pen, 'rgba(10,20,24,.4)', edge * 3, edge);
  notched(pen, edge, edge, width - edge * 2, height - edge * 3, radius);
  const [light, base, dark] = isOpen ? OPENED : [VERMILION.light, VERMILION.base, VERMILION.dark];
  fill(pen, down(pen, 0, height, light, base, dark));
  pen.restore();
  pen.save();
  notched(pen, edge, edge, width - edge * 2, height - edge * 3, radius);
  pen.clip();
  pen.beginPath();
  pen.moveTo(0, 0);
  pen.lineTo(width, 0);
  pen.lineTo(width, height * 0.34);
  pen.quadraticCurveTo(width / 2, height * 0.6, 0, height * 0.34);
  fill(
    pen,
    isOpen ? down(pen, 0, height * 0.5, '#5B3029', '#F4ECDA') : down(pen, 0, height * 0.5, '#C9523F', '#A83526'),
  );
  stroke(pen, alpha(GOLD.base, 0.85), width * 0.012);
  pen.restore();
  notched(pen, edge * 2.4, edge * 2.4, width - edge * 4.8, height - edge * 5.8, radius * 0.8);
  stroke(pen, alpha(GOLD.light, 0.5), width * 0.006);
}

/** A golden coin with a character: it is pressed to open the envelope. */
export function openingCoin(pen: Pen, x: number, y: number, size: number, character: string): void {
  pen.save();
  shadow(pen, 'rgba(60,10,5,.5)', size * 0.08, size * 0.03);
  circle(pen, x, y, size * 0.45);
  fill(pen, round(pen, x, y, size * 0.45, '#FFF3CC', GOLD.base));
  pen.restore();
  circle(pen, x, y, size * 0.38);
  stroke(pen, alpha(GOLD.dark, 0.7), size * 0.018);
  write(pen, character, x, y + size * 0.02, size * 0.44, VERMILION.dark, { align: 'center' });
}
