/** Writes pictures into the folder given on the command line. */

import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { prepareDrawing } from '../../assets/drawing';
import { type Pen, paint } from '../src/canvas';

prepareDrawing();

const folder = process.argv[2] ?? 'shots/art';

export function save(name: string, width: number, height: number, draw: (pen: Pen) => void, ground = '#E9E3D2'): void {
  const picture = paint(width, height, 1, (pen) => {
    pen.fillStyle = ground;
    pen.fillRect(0, 0, width, height);
    draw(pen);
  }) as unknown as { toBuffer(type: 'image/png'): Buffer };
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, `${name}.png`), picture.toBuffer('image/png'));
}

/** Paths the game asks for, one a line. */
export const paths = readFileSync(join(import.meta.dirname, '../test/paths.txt'), 'utf8')
  .trim()
  .split('\n');
