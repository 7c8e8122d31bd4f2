import { Rectangle, Texture } from './pixi';

const cuts = new WeakMap<Texture, Map<string, Texture>>();

/** One of the equal parts of a picture, which holds so many side by side and below each other. All who show it share it. */
export function cutTexture(picture: Texture, columns: number, rows: number, index: number): Texture {
  if (columns * rows === 1) return picture;
  const parts = cuts.get(picture) ?? new Map<string, Texture>();
  cuts.set(picture, parts);
  const key = `${columns},${rows},${index}`;
  const known = parts.get(key);
  if (known) return known;
  const { source, frame } = picture;
  const [width, height] = [frame.width / columns, frame.height / rows];
  const x = frame.x + width * (index % columns);
  const y = frame.y + height * Math.floor(index / columns);
  const part = new Texture({ source, frame: new Rectangle(x, y, width, height) });
  parts.set(key, part);
  return part;
}
