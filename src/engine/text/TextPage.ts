import { TEXT } from '../display/ColorPipe';
import type { Rect } from '../display/geometry';
import { BatchableSprite, Rectangle, Texture, TextureSource, type WebGLRenderer } from '../display/pixi';
import type { Line } from './layoutText';
import { paintText, widestStroke } from './paintText';
import { SCRATCH_UPLOAD, scratchPen } from './scratch';

/** Room for glyphs that reach out of their line. */
const MARGIN = 2;
/** Textures grow in steps of so many pixels, so that a changing number keeps its texture. */
const STEP = 16;

interface Painting {
  /** Of the whole text. */
  readonly width: number;
  readonly scale: number;
  readonly resolution: number;
  /** The lines go from top to bottom. */
  readonly turned: boolean;
}

/** Some lines of a text as one texture, and the rectangle in which they are shown. */
export class TextPage {
  readonly quad = new BatchableSprite();
  private readonly texture: Texture;
  /** The painted part of the texture, in points of the text. */
  private readonly area: Rect = { x: 0, y: 0, width: 0, height: 0 };

  constructor(private readonly renderer: WebGLRenderer) {
    const source = new TextureSource({ width: 1, height: 1, label: TEXT });
    source.uploadMethodId = SCRATCH_UPLOAD;
    this.texture = new Texture({ source, frame: new Rectangle() });
    this.quad.texture = this.texture;
    this.quad.bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  }

  paint(lines: readonly Line[], { width, scale, resolution, turned }: Painting): void {
    const first = lines[0]!;
    const last = lines.at(-1)!;
    const margin = MARGIN + Math.ceil((widestStroke(lines) * scale) / 2);
    const height = last.y + last.height - first.y;
    const pixels = (points: number) => Math.ceil(((points + margin * 2) * resolution) / STEP) * STEP;
    const pixelWidth = pixels(turned ? height : width);
    const pixelHeight = pixels(turned ? width : height);
    const pen = scratchPen(pixelWidth, pixelHeight);
    const [edge, top] = [margin * resolution, (margin - first.y) * resolution];
    if (turned) pen.setTransform(0, resolution, -resolution, 0, (last.y + last.height + margin) * resolution, edge);
    else pen.setTransform(resolution, 0, 0, resolution, edge, top);
    paintText(pen, lines, scale);
    this.area.x = -margin;
    this.area.y = first.y - margin;
    this.area.width = pixelWidth / resolution;
    this.area.height = pixelHeight / resolution;
    this.upload(pen.canvas, resolution);
  }

  /** Shows the page of a text that stands at `x`, `y`, without what lies outside `clip`. */
  place(x: number, y: number, clip: Rect | null): void {
    const { area, texture } = this;
    const left = x + area.x;
    const top = y + area.y;
    const bounds = this.quad.bounds;
    bounds.minX = Math.max(left, clip?.x ?? left);
    bounds.minY = Math.max(top, clip?.y ?? top);
    bounds.maxX = Math.max(bounds.minX, Math.min(left + area.width, clip ? clip.x + clip.width : Infinity));
    bounds.maxY = Math.max(bounds.minY, Math.min(top + area.height, clip ? clip.y + clip.height : Infinity));
    texture.frame.x = bounds.minX - left;
    texture.frame.y = bounds.minY - top;
    texture.frame.width = bounds.maxX - bounds.minX;
    texture.frame.height = bounds.maxY - bounds.minY;
    texture.updateUvs();
  }

  destroy(): void {
    this.quad.destroy();
    this.texture.destroy(true);
  }

  private upload(canvas: HTMLCanvasElement, resolution: number): void {
    const { source } = this.texture;
    source.resource = canvas;
    if (!source.resize(this.area.width, this.area.height, resolution)) source.emit('update', source);
    this.renderer.texture.initSource(source);
    source.resource = null;
  }
}
