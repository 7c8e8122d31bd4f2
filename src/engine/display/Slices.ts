import type { PictureView } from './PictureView';
import { BatchableMesh } from './pixi';

/** Two triangles for each of the nine parts between four by four points. */
const TRIANGLES = new Uint32Array(
  [0, 1, 2, 4, 5, 6, 8, 9, 10].flatMap((corner) => [corner, corner + 1, corner + 5, corner, corner + 5, corner + 4]),
);
const POINTS = 16;
/** Whoever asks for points copies them at once: one place for all pictures, as a new window has dozens. */
const places = new Float32Array(2 * POINTS);
const sources = new Float32Array(2 * POINTS);

export type Borders = readonly [top: number, right: number, bottom: number, left: number];
type Line = readonly [start: number, afterBorder: number, beforeBorder: number, end: number];

/** A picture in nine slices, as the graphics card draws it: its borders keep their widths. */
export class Slices extends BatchableMesh {
  constructor(
    private readonly view: PictureView,
    private readonly borders: Borders,
  ) {
    super();
    this.renderable = view;
    this.transform = view.groupTransform;
    this.topology = 'triangle-list';
  }

  /** Where there is no room for the borders they shrink together. */
  override get positions(): Float32Array<ArrayBuffer> {
    const { minX, minY, maxX, maxY } = this.view.visualBounds;
    const [top, right, bottom, left] = this.borders;
    const size = Math.min(1, (maxX - minX) / (left + right || 1), (maxY - minY) / (top + bottom || 1));
    return setPoints(
      places,
      [minX, minX + left * size, maxX - right * size, maxX],
      [minY, minY + top * size, maxY - bottom * size, maxY],
    );
  }

  override get uvs(): Float32Array<ArrayBuffer> {
    const { uvs, width, height } = this.view.texture;
    const { x0, y0, x2, y2 } = uvs;
    const [top, right, bottom, left] = this.borders;
    const [across, down] = [(x2 - x0) / width, (y2 - y0) / height];
    return setPoints(
      sources,
      [x0, x0 + left * across, x2 - right * across, x2],
      [y0, y0 + top * down, y2 - bottom * down, y2],
    );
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
}

function setPoints(points: Float32Array<ArrayBuffer>, x: Line, y: Line): Float32Array<ArrayBuffer> {
  for (let i = 0; i < POINTS; i++) {
    points[2 * i] = x[i % 4]!;
    points[2 * i + 1] = y[i >> 2]!;
  }
  return points;
}
