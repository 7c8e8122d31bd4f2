/** What lies behind the ground of a battlefield. */

import { type Chance, chance, circle, down, fill, lighter, mix, type Pen } from '../canvas';
import { mistBand, ridge, softOval } from '../nature';
import { FAR, HEIGHT, WIDTH } from './ground';
import { peaks } from './peaks';

export interface Sky {
  colours: readonly string[];
  mist: string;
  /** Ridges from far to near. */
  ridges?: readonly string[];
  light?: { x: number; y: number; size: number; colour: string; glow: string } | undefined;
  rise?: number;
}

/** What lies behind the ground. Above the screen the sky goes on for taller phones, and peaks climb into it. */
export function backdrop(pen: Pen, sky: Sky, top: number, next: Chance): void {
  pen.fillStyle = down(pen, Math.min(0, top / 2), FAR, ...sky.colours);
  pen.fillRect(0, top, WIDTH, HEIGHT - top);
  if (sky.light) {
    const { x, y, size, colour, glow: halo } = sky.light;
    softOval(pen, x, y, size * 5, size * 5, halo, 0.9);
    circle(pen, x, y, size);
    fill(pen, down(pen, y - size, y + size, colour, lighter(colour, 0.35)));
  }
  peaks(pen, sky, top, chance(7));
  const ridges = sky.ridges ?? [];
  ridges.forEach((crest, i) => {
    const near = (i + 1) / ridges.length;
    ridge(pen, {
      x: -20,
      y: FAR - 90 + near * 50,
      width: WIDTH + 40,
      rise: (sky.rise ?? 330) * (1.1 - near * 0.35),
      seed: Math.floor(next() * 900) + i,
      peaks: 2.6 + near,
      top: crest,
      middle: mix(crest, sky.mist, 0.36),
      foot: sky.mist,
      depth: 90,
    });
    mistBand(pen, 0, FAR - 90 + near * 46, WIDTH, 120, sky.mist, 0.7, i + 3);
  });
}
