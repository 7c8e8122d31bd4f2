import { Rectangle, Texture } from '../display/pixi';

const cuts = new WeakMap<Texture, Map<number, Texture>>();

/** One of several states that lie below each other in a picture. Buttons with the same picture share the parts. */
export function stateTexture(picture: Texture, states: number, state: number): Texture {
  if (states === 1) return picture;
  let parts = cuts.get(picture);
  if (!parts) {
    parts = new Map();
    cuts.set(picture, parts);
  }
  const key = states * 10 + state;
  let part = parts.get(key);
  if (!part) {
    const { x, y, width, height } = picture.frame;
    const length = height / states;
    part = new Texture({ source: picture.source, frame: new Rectangle(x, y + length * state, width, length) });
    parts.set(key, part);
  }
  return part;
}
