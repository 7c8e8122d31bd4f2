/** The few drawing words every picture is made of. Plain Canvas 2D, the same in a browser and in Node. */

import { FONTS, INK } from './palette';

export type Pen = CanvasRenderingContext2D;
export type Picture = HTMLCanvasElement;
export type Paint = string | CanvasGradient | CanvasPattern;

export interface CanvasFactory {
  canvas(width: number, height: number): Picture;
  path(outline: string): Path2D;
}

let factory: CanvasFactory = {
  canvas(width, height) {
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    return canvas;
  },
  path: (outline) => new Path2D(outline),
};

/** A browser needs no call. Node passes in its own canvas package once, before the first picture. */
export function useCanvasFactory(other: CanvasFactory): void {
  factory = other;
  outlines.clear();
}

export const canvasFactory = (): CanvasFactory => factory;

export function newCanvas(width: number, height: number): Picture {
  return factory.canvas(Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height)));
}

export function penOf(canvas: Picture): Pen {
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('This canvas has no 2D context');
  return pen;
}

/** A new picture of width x height points; `scale` is the number of pixels per point. */
export function paint(width: number, height: number, scale: number, draw: (pen: Pen) => void): Picture {
  const canvas = newCanvas(width * scale, height * scale);
  const pen = penOf(canvas);
  pen.scale(scale, scale);
  draw(pen);
  return canvas;
}

const outlines = new Map<string, Path2D>();

/** An outline written like an SVG path. Fixed outlines are parsed once and kept. */
export function outline(data: string): Path2D {
  let path = outlines.get(data);
  if (!path) {
    path = factory.path(data);
    if (outlines.size < 2000) outlines.set(data, path);
  }
  return path;
}

// ---------------------------------------------------------------- chance

/** A number that is always the same for the same id. */
export function hash(id: string | number): number {
  const text = String(id);
  let value = 2166136261;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 16777619);
  return value >>> 0;
}

export type Chance = () => number;

/** Numbers from 0 to 1 that always come in the same order for the same seed. */
export function chance(seed: number): Chance {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

export function pick<T>(list: readonly T[], number: number): T {
  const index = number < 1 ? Math.floor(number * list.length) : Math.floor(number) % list.length;
  return list[index] as T;
}

/** A smooth, endless line of hills and valleys between 0 and 1. */
export function smoothNoise(seed: number): (x: number) => number {
  const next = chance(seed);
  const heights = Array.from({ length: 64 }, next);
  const height = (i: number) => heights[((i % 64) + 64) % 64] as number;
  return (x) => {
    const left = Math.floor(x);
    const part = x - left;
    const ease = part * part * (3 - 2 * part);
    return height(left) * (1 - ease) + height(left + 1) * ease;
  };
}

// ---------------------------------------------------------------- colour

function channels(colour: string): [number, number, number] {
  const value = parseInt(colour.slice(1, 7), 16);
  return [(value >> 16) & 255, (value >> 8) & 255, value & 255];
}

/** `share` 0 gives the first colour, 1 the second. Both are written #RRGGBB. */
export function mix(first: string, second: string, share: number): string {
  const to = channels(second);
  const mixed = channels(first).map((from, i) => Math.round(from + ((to[i] as number) - from) * share));
  return `#${mixed.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

export const lighter = (colour: string, share: number) => mix(colour, '#FFFFFF', share);
export const darker = (colour: string, share: number) => mix(colour, INK.title, share);

export function alpha(colour: string, opacity: number): string {
  const [red, green, blue] = channels(colour);
  return `rgba(${red},${green},${blue},${Math.round(opacity * 1000) / 1000})`;
}

function withStops(gradient: CanvasGradient, colours: string[]): CanvasGradient {
  colours.forEach((colour, i) => {
    gradient.addColorStop(colours.length > 1 ? i / (colours.length - 1) : 0, colour);
  });
  return gradient;
}

/** Colours from top to bottom. */
export function down(pen: Pen, top: number, bottom: number, ...colours: string[]): CanvasGradient {
  return withStops(pen.createLinearGradient(0, top, 0, bottom), colours);
}

/** Colours from left to right. */
export function across(pen: Pen, left: number, right: number, ...colours: string[]): CanvasGradient {
  return withStops(pen.createLinearGradient(left, 0, right, 0), colours);
}

/** Colours from the middle outward. */
export function round(pen: Pen, x: number, y: number, radius: number, ...colours: string[]): CanvasGradient {
  return withStops(pen.createRadialGradient(x, y, 0, x, y, radius), colours);
}

// ---------------------------------------------------------------- shadow

/** How many pixels one point of the current drawing covers. */
export function pixelScale(pen: Pen): number {
  const m = pen.getTransform();
  return Math.sqrt(Math.abs(m.a * m.d - m.b * m.c));
}

/** Canvas shadows ignore the scale of the drawing; here blur and offset are in points like all else. */
export function shadow(pen: Pen, colour: string, blur: number, y = 0, x = 0): void {
  const scale = pixelScale(pen);
  pen.shadowColor = colour;
  pen.shadowBlur = blur * scale;
  pen.shadowOffsetX = x * scale;
  pen.shadowOffsetY = y * scale;
}

export function noShadow(pen: Pen): void {
  pen.shadowColor = 'rgba(0,0,0,0)';
  pen.shadowBlur = pen.shadowOffsetX = pen.shadowOffsetY = 0;
}

// ---------------------------------------------------------------- shapes

/** Draws inside its own save and restore, moved to (x, y) and optionally scaled and turned. */
export function at(pen: Pen, x: number, y: number, draw: () => void, scaleX = 1, scaleY = scaleX, turn = 0): void {
  pen.save();
  pen.translate(x, y);
  if (turn) pen.rotate(turn);
  if (scaleX !== 1 || scaleY !== 1) pen.scale(scaleX, scaleY);
  draw();
  pen.restore();
}

/** Traces the mark of the whole game: a quarter circle cut out of each corner. */
export function notched(pen: Pen, x: number, y: number, width: number, height: number, radius: number): void {
  const r = Math.max(0, Math.min(radius, width / 2, height / 2));
  const right = x + width;
  const bottom = y + height;
  pen.beginPath();
  pen.moveTo(x + r, y);
  pen.lineTo(right - r, y);
  pen.arc(right, y, r, Math.PI, Math.PI / 2, true);
  pen.lineTo(right, bottom - r);
  pen.arc(right, bottom, r, -Math.PI / 2, Math.PI, true);
  pen.lineTo(x + r, bottom);
  pen.arc(x, bottom, r, 0, -Math.PI / 2, true);
  pen.lineTo(x, y + r);
  pen.arc(x, y, r, Math.PI / 2, 0, true);
  pen.closePath();
}

export function rounded(pen: Pen, x: number, y: number, width: number, height: number, radius: number): void {
  pen.beginPath();
  pen.roundRect(x, y, width, height, Math.max(0, Math.min(radius, width / 2, height / 2)));
}

export function circle(pen: Pen, x: number, y: number, radius: number): void {
  pen.beginPath();
  pen.arc(x, y, Math.max(0, radius), 0, Math.PI * 2);
}

export function oval(pen: Pen, x: number, y: number, radiusX: number, radiusY: number, turn = 0): void {
  pen.beginPath();
  pen.ellipse(x, y, Math.max(0, radiusX), Math.max(0, radiusY), turn, 0, Math.PI * 2);
}

export function polygon(pen: Pen, points: readonly (readonly [number, number])[]): void {
  pen.beginPath();
  for (const [x, y] of points) pen.lineTo(x, y);
  pen.closePath();
}

/** Fills and strokes what was just traced, or a given outline. */
export function fill(pen: Pen, colour: Paint, path?: Path2D): void {
  pen.fillStyle = colour;
  if (path) pen.fill(path);
  else pen.fill();
}

export function stroke(pen: Pen, colour: Paint, width: number, path?: Path2D): void {
  pen.strokeStyle = colour;
  pen.lineWidth = width;
  if (path) pen.stroke(path);
  else pen.stroke();
}

/** One brush stroke: pointed at both ends, `width` thick on each side of its middle. */
export function brush(
  pen: Pen,
  startX: number,
  startY: number,
  bendX: number,
  bendY: number,
  endX: number,
  endY: number,
  width: number,
  colour: Paint,
): void {
  const dx = endX - startX;
  const dy = endY - startY;
  const length = Math.hypot(dx, dy) || 1;
  const sideX = (-dy / length) * width;
  const sideY = (dx / length) * width;
  pen.beginPath();
  pen.moveTo(startX, startY);
  pen.quadraticCurveTo(bendX + sideX, bendY + sideY, endX, endY);
  pen.quadraticCurveTo(bendX - sideX, bendY - sideY, startX, startY);
  pen.fillStyle = colour;
  pen.fill();
}

// ---------------------------------------------------------------- text

export interface TextStyle {
  align?: CanvasTextAlign;
  sans?: boolean;
  weight?: number;
  spacing?: number;
  /** Width of the line round the glyphs; only for text over pictures. */
  outline?: number;
  outlineColour?: string;
  shadow?: string;
  shadowBlur?: number;
  shadowY?: number;
}

export function setFont(pen: Pen, size: number, sans = false, weight = sans ? 500 : 700): void {
  pen.font = `${weight} ${size}px ${sans ? FONTS.sans : FONTS.serif}`;
}

/** Writes one line, centred on `y`, and returns its width. */
export function write(
  pen: Pen,
  text: string,
  x: number,
  y: number,
  size: number,
  colour: Paint,
  style: TextStyle = {},
): number {
  pen.save();
  setFont(pen, size, style.sans, style.weight);
  pen.textAlign = style.align ?? 'left';
  pen.textBaseline = 'middle';
  pen.lineJoin = 'round';
  if (style.spacing) pen.letterSpacing = `${style.spacing}px`;
  // The space after the last glyph would push centred text to the left.
  const left = style.align === 'center' ? x + (style.spacing ?? 0) / 2 : x;
  if (style.shadow) shadow(pen, style.shadow, style.shadowBlur ?? 6, style.shadowY ?? 2);
  if (style.outline) {
    pen.strokeStyle = style.outlineColour ?? alpha(INK.title, 0.85);
    pen.lineWidth = style.outline * 2;
    pen.strokeText(text, left, y);
    noShadow(pen);
  }
  pen.fillStyle = colour;
  pen.fillText(text, left, y);
  const width = pen.measureText(text).width;
  pen.restore();
  return width;
}
