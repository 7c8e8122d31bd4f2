import { at, chance, down, fill, type Pen, stroke } from './canvas';
import { grass, rock } from './nature';
import { GOLD, NIGHT, PAPER } from './palette';

/** A wave that ends where it began, so that strips of one width fit each other. */
const bank = (x: number, width: number): number => {
  const turn = (x / width) * Math.PI * 2;
  return 16 * Math.sin(turn * 2) + 8 * Math.sin(turn * 5 + 1);
};

/** The way along which the heroes run: a strip of meadow with a trodden path, without beginning or end. */
export function wayStrip(pen: Pen, width: number, height: number): void {
  const edge = (top: number) => {
    pen.beginPath();
    pen.moveTo(0, height);
    for (let x = 0; x <= width; x += 10) pen.lineTo(x, top + bank(x, width));
    pen.lineTo(width, height);
    pen.closePath();
  };
  edge(60);
  fill(pen, down(pen, 40, height, '#A9C3A0', '#7FA287'));
  edge(height * 0.34);
  fill(pen, down(pen, height * 0.3, height * 0.72, '#E7DABF', '#CDBB93'));
  edge(height * 0.72);
  fill(pen, down(pen, height * 0.7, height, '#8DAE8C', '#54796A'));
  grass(pen, 20, 90, width - 60, height * 0.18, 26, 29, '#5B7F60', 1.6);
  grass(pen, 20, height * 0.78, width - 60, height * 0.18, 30, 31, '#3F6660', 2.2);
  const next = chance(29);
  for (let i = 0; i < 7; i++) rock(pen, 80 + next() * (width - 160), height * (0.74 + next() * 0.2), 30 + next() * 34);
}

/** Marks a place on a map; the tip points straight down, and the head leaves room for a picture. */
export function mapPin(pen: Pen, width: number, height: number): void {
  const radius = width / 2 - 6;
  at(pen, width / 2, radius + 6, () => {
    pen.beginPath();
    pen.arc(0, 0, radius, Math.PI * 0.82, Math.PI * 0.18);
    pen.quadraticCurveTo(radius * 0.5, radius * 1.05, 0, height - radius - 10);
    pen.quadraticCurveTo(
      -radius * 0.5,
      radius * 1.05,
      -radius * Math.cos(Math.PI * 0.18),
      radius * Math.sin(Math.PI * 0.18),
    );
    pen.closePath();
    fill(pen, down(pen, -radius, height - radius, NIGHT.raised, NIGHT.deep));
    stroke(pen, GOLD.base, 4);
    pen.beginPath();
    pen.arc(0, 0, radius - 10, 0, Math.PI * 2);
    fill(pen, PAPER.mid);
  });
}
