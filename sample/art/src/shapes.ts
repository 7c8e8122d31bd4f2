/** Writes simple outlines, so that pictures can be tables of shapes instead of canvas calls. */

const f = (value: number) => String(Math.round(value * 100) / 100);

/** How far the handles of a curve must stand out to make a quarter circle. */
const QUARTER = 0.5523;

export function ovalShape(x: number, y: number, radiusX: number, radiusY = radiusX): string {
  const hx = radiusX * QUARTER;
  const hy = radiusY * QUARTER;
  const left = x - radiusX,
    right = x + radiusX,
    top = y - radiusY,
    bottom = y + radiusY;
  return (
    `M${f(left)} ${f(y)}` +
    `C${f(left)} ${f(y - hy)} ${f(x - hx)} ${f(top)} ${f(x)} ${f(top)}` +
    `C${f(x + hx)} ${f(top)} ${f(right)} ${f(y - hy)} ${f(right)} ${f(y)}` +
    `C${f(right)} ${f(y + hy)} ${f(x + hx)} ${f(bottom)} ${f(x)} ${f(bottom)}` +
    `C${f(x - hx)} ${f(bottom)} ${f(left)} ${f(y + hy)} ${f(left)} ${f(y)}Z`
  );
}

export function boxShape(x: number, y: number, width: number, height: number): string {
  return `M${f(x)} ${f(y)}L${f(x + width)} ${f(y)}L${f(x + width)} ${f(y + height)}L${f(x)} ${f(y + height)}Z`;
}

/** A regular star or flower: `points` tips, `inner` is the radius between two tips. */
export function starShape(x: number, y: number, points: number, outer: number, inner: number, turn = -90): string {
  const corners: string[] = [];
  for (let i = 0; i < points * 2; i++) {
    const angle = ((turn + (i * 180) / points) * Math.PI) / 180;
    const reach = i % 2 ? inner : outer;
    corners.push(`${f(x + Math.cos(angle) * reach)} ${f(y + Math.sin(angle) * reach)}`);
  }
  return `M${corners.join('L')}Z`;
}

/** Round petals about a middle. */
export function flowerShape(x: number, y: number, petals: number, reach: number, size: number, turn = -90): string {
  let shape = '';
  for (let i = 0; i < petals; i++) {
    const angle = ((turn + (i * 360) / petals) * Math.PI) / 180;
    shape += ovalShape(x + Math.cos(angle) * reach, y + Math.sin(angle) * reach, size);
  }
  return shape;
}

export function mirrored(shape: string): string {
  let index = 0;
  return shape.replace(/[A-Za-z]|-?\d*\.?\d+/g, (token) => {
    if (/[A-Za-z]/.test(token)) {
      index = 0;
      return token;
    }
    return `${index++ % 2 === 0 ? f(-Number(token)) : token} `;
  });
}

export interface Bounds {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const known = new Map<string, Bounds>();

/** The box round an outline of straight lines and curves. */
export function boundsOf(shape: string): Bounds {
  let bounds = known.get(shape);
  if (!bounds) {
    const numbers = (shape.match(/-?\d*\.?\d+/g) ?? []).map(Number);
    const xs = numbers.filter((_, i) => i % 2 === 0);
    const ys = numbers.filter((_, i) => i % 2 === 1);
    bounds = { left: Math.min(...xs), top: Math.min(...ys), right: Math.max(...xs), bottom: Math.max(...ys) };
    known.set(shape, bounds);
  }
  return bounds;
}
