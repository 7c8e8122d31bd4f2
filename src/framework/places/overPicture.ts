import { type Image, Sprite } from '../../engine';

/** Lays something over a picture as soon as that is there, in place of what lay there before under this name. */
export function overPicture(picture: Image, name: string, fill?: (layer: Sprite) => void): void {
  const before = picture.getChildByName(name);
  if (before) {
    picture.offAllCaller(before);
    before.destroy();
  }
  if (!fill) return;
  const layer = picture.addChild(new Sprite());
  layer.name = name;
  picture.on('loaded', layer, () => {
    if (layer.numChildren === 0) fill(layer);
  });
}
