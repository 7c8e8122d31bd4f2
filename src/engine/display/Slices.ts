import type { PictureView } from './PictureView';
import { BatchableMesh } from './pixi';

/** Two triangles for each of the nine parts between four by four points. */
const TRIANGLES = new Uint32Array(
  [0, 1, 2, 4, 5, 6, 8, 9, 10].flatMap((corner) => [corner, corner + 1, corner + 5, corner, corner + 5, corner + 4]),
);
const POINTS = 16;

export type Borders = readonly [top: number, right: number, bottom: number, left: number];
type Line = readonly [start: number, afterBorder: number, beforeBorder: number, end: number];

/** A picture in nine slices, as the graphics card draws it: its borders keep their widths. */
export class Slices extends BatchableMesh {
  private readonly places = new Float32Array(2 * POINTS);
  private readonly sources = new Float32Array(2 * POINTS);

  constructor(
    private readonly view: PictureView,
    private readonly borders: Borders,
  ) {
    super();
    this.renderable = view;
    this.transform = view.groupTransform;
    this.topology = 'triangle-list';
  }

  override get positions(): Float32Array<ArrayBuffer> {
    return this.places;
  }

  override get uvs(): Float32Array<ArrayBuffer> {
    return this.sources;
  }

  override get indices(): Uint32Array<ArrayBuffer> {
    return TRIANGLES;
  }

  override get attributeSize(): number {
    return POINTS;
  }

  override get indexSize(): number {
    return TRIANGLES.length;
  }

  /** Takes over the view's picture and size. Where there is no room for the borders they shrink together. */
  update(): void {
    const { texture, visualBounds } = this.view;
    const { minX, minY, maxX, maxY } = visualBounds;
    const [top, right, bottom, left] = this.borders;
    const size = Math.min(1, (maxX - minX) / (left + right || 1), (maxY - minY) / (top + bottom || 1));
    setPoints(
      this.places,
      [minX, minX + left * size, maxX - right * size, maxX],
      [minY, minY + top * size, maxY - bottom * size, maxY],
    );
    const { x0, y0, x2, y2 } = texture.uvs;
    const [across, down] = [(x2 - x0) / texture.width, (y2 - y0) / texture.height];
    setPoints(
      this.sources,
      [x0, x0 + left * across, x2 - right * across, x2],
      [y0, y0 + top * down, y2 - bottom * down, y2],
    );
    this.texture = texture;
  }
}

function setPoints(points: Float32Array, x: Line, y: Line): void {
  for (let i = 0; i < POINTS; i++) {
    points[2 * i] = x[i % 4]!;
    points[2 * i + 1] = y[i >> 2]!;
  }
}
