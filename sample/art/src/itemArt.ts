/** The hand that draws one object in a box of 100 x 100 round (0, 0), lit from the upper left. */

import { across, at, brush, darker, down, fill, lighter, outline, type Pen, stroke, write } from './canvas';
import { GOLD, OUTLINE, VERMILION } from './palette';
import { boundsOf } from './shapes';

export const INK_LINE = 2.6;

export const STEEL = ['#F8FCF8', '#BFD0D0', '#75909A'];
export const BRASS = ['#FBE9B4', '#D9A94B', '#95651F'];
export const SILVER = ['#FFFFFF', '#C9D3D4', '#83939A'];
export const TIMBER = ['#C08A5C', '#8A5636', '#5C3522'];
export const CREAM = ['#FFF9EA', '#EFE2C2', '#CDB98F'];

export class ItemArt {
  constructor(
    readonly pen: Pen,
    /** The character that stands on the object's own label; may be empty. */
    readonly letter: string,
    /** The colour in which one kind of object comes in many versions. */
    readonly body: string,
    /** How thick its ink lines are, compared to those of an icon. */
    readonly ink = 1,
  ) {}

  /** The body colour from light to dark. */
  tones(light = 0.45, dark = 0.3): string[] {
    return [lighter(this.body, light), this.body, darker(this.body, dark)];
  }

  /** A part lit from above. */
  top(shape: string, colours: readonly string[], line = INK_LINE): void {
    const { top, bottom } = boundsOf(shape);
    this.part(shape, down(this.pen, top, bottom, ...colours), line);
  }

  /** An upright, round part, lit from the left. */
  side(shape: string, colours: readonly string[], line = INK_LINE): void {
    const { left, right } = boundsOf(shape);
    this.part(shape, across(this.pen, left, right, ...colours), line);
  }

  /** A ball, lit from the upper left. */
  ball(shape: string, colours: readonly string[], line = INK_LINE): void {
    const { left, right, top, bottom } = boundsOf(shape);
    const reach = Math.max(right - left, bottom - top) * 0.72;
    const x = left + (right - left) * 0.36;
    const y = top + (bottom - top) * 0.32;
    const gradient = this.pen.createRadialGradient(x, y, 0, x, y, reach);
    colours.forEach((colour, i) => {
      gradient.addColorStop(colours.length > 1 ? i / (colours.length - 1) : 0, colour);
    });
    this.part(shape, gradient, line);
  }

  private part(shape: string, paint: CanvasGradient, line: number): void {
    const path = outline(shape);
    fill(this.pen, paint, path);
    if (line) stroke(this.pen, OUTLINE, line * this.ink, path);
  }

  /** Colour without an ink line. */
  flat(shape: string, colour: string): void {
    fill(this.pen, colour, outline(shape));
  }

  line(shape: string, colour: string = OUTLINE, width = 2): void {
    // A wide one is a rod or a strap, not an edge.
    const isInk = colour === OUTLINE && width <= INK_LINE;
    stroke(this.pen, colour, isInk ? width * this.ink : width, outline(shape));
  }

  /** Takes a piece off what is drawn so far and lines the edge that is left. */
  cut(away: string, edge = away, width = 2): void {
    this.pen.save();
    this.pen.globalCompositeOperation = 'destination-out';
    this.flat(away, OUTLINE);
    this.pen.restore();
    this.line(edge, OUTLINE, width);
  }

  /** Writes the object's own character. */
  label(x: number, y: number, size: number, colour: string): void {
    if (this.letter) write(this.pen, this.letter, x, y, size, colour, { align: 'center', weight: 900 });
  }

  tassel(x: number, y: number, colour: string = VERMILION.base): void {
    brush(this.pen, x - 3, y, x - 6, y + 8, x - 5, y + 16, 2.8, colour);
    brush(this.pen, x + 3, y, x + 6, y + 8, x + 5, y + 16, 2.8, colour);
  }

  cord(x: number, y: number): void {
    this.line(`M${x} ${y}L${x} ${y - 20}`, VERMILION.base, 3);
  }

  leaf(startX: number, startY: number, endX: number, endY: number, width: number, colour = '#5F8F62'): void {
    const bendX = (startX + endX) / 2;
    const bendY = Math.min(startY, endY) - Math.abs(endX - startX) * 0.2;
    brush(this.pen, startX, startY, bendX, bendY, endX, endY, width, colour);
  }

  goldBand(x: number, y: number, width: number, height: number): void {
    this.pen.fillStyle = GOLD.base;
    this.pen.fillRect(x, y, width, height);
  }

  turned(angle: number, draw: () => void, x = 0, y = 0, scale = 1): void {
    at(this.pen, x, y, draw, scale, scale, angle);
  }
}

export type ItemDrawing = (art: ItemArt) => void;
