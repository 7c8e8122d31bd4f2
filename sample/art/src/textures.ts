/** Two quiet textures that repeat without a seam: paper fibres and woven silk. */

import { chance, newCanvas, outline, type Pen, type Picture, penOf } from './canvas';

const FIBRE_TILE = 256;
const SILK_TILE = 96;

/**
 * Each tile is drawn at its first use and then shared by every pen. The name alone is the key: a
 * call with a known name ignores its size and drawing, so another texture needs another name.
 */
const tiles = new Map<string, Picture>();

function tile(name: string, size: number, draw: (pen: Pen) => void): Picture {
  let canvas = tiles.get(name);
  if (!canvas) {
    canvas = newCanvas(size, size);
    draw(penOf(canvas));
    tiles.set(name, canvas);
  }
  return canvas;
}

function drawFibres(pen: Pen): void {
  const next = chance(7);
  for (let i = 0; i < 190; i++) {
    const x = next() * FIBRE_TILE;
    const y = next() * FIBRE_TILE;
    const turn = next() * Math.PI * 2;
    // No hair is longer than 18, far less than the tile of 256, so copies one tile away in each
    // direction are enough.
    const length = 4 + next() * 14;
    const dx = Math.cos(turn) * length;
    const dy = Math.sin(turn) * length;
    pen.strokeStyle = next() < 0.5 ? 'rgba(120,90,40,.07)' : 'rgba(255,255,255,.16)';
    pen.lineWidth = 0.8;
    // Drawn nine times, so that a hair that leaves one side comes in at the other.
    for (const left of [-FIBRE_TILE, 0, FIBRE_TILE]) {
      for (const top of [-FIBRE_TILE, 0, FIBRE_TILE]) {
        pen.beginPath();
        pen.moveTo(x + left, y + top);
        pen.quadraticCurveTo(x + left + dx / 2 + 3, y + top + dy / 2, x + left + dx, y + top + dy);
        pen.stroke();
      }
    }
  }
}

function drawDiamonds(pen: Pen): void {
  pen.strokeStyle = 'rgba(205,225,220,.055)';
  pen.lineWidth = 1.5;
  // The four corner diamonds are cut by the edges, and each tile shows a quarter of them; laid
  // side by side, the quarters join. The middle one reaches from 14 to 82 and touches no edge.
  const centres = [
    [0, 0],
    [SILK_TILE, 0],
    [0, SILK_TILE],
    [SILK_TILE, SILK_TILE],
    [SILK_TILE / 2, SILK_TILE / 2],
  ] as const;
  for (const [x, y] of centres) {
    for (const r of [34, 24, 7]) pen.stroke(outline(`M${x} ${y - r}L${x + r} ${y}L${x} ${y + r}L${x - r} ${y}Z`));
  }
}

function pattern(pen: Pen, picture: Picture): CanvasPattern | string {
  // createPattern may return null; a transparent paint then leaves the ground as it was.
  return pen.createPattern(picture, 'repeat') ?? 'rgba(0,0,0,0)';
}

export const paperFibres = (pen: Pen) => pattern(pen, tile('fibres', FIBRE_TILE, drawFibres));
export const silkWeave = (pen: Pen) => pattern(pen, tile('silk', SILK_TILE, drawDiamonds));
