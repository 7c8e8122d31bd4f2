import { AlphaMask, type Container } from './pixi';

/** Paints the mask into a texture of its own, so that pictures, drawings and whole subtrees mask alike, by their alpha. */
class PaintedMask extends AlphaMask {
  override init(mask: Container): void {
    super.init(mask);
    this.renderMaskToTexture = true;
    mask.renderable = true;
    mask.includeInBuild = false;
  }
}

const masks = new WeakMap<Container, PaintedMask>();

export function setMask(view: Container, mask: Container | null): void {
  const old = masks.get(view);
  if (old) {
    old.mask.includeInBuild = true;
    view.removeEffect(old);
    old.reset();
    masks.delete(view);
  }
  if (!mask) return;
  const effect = new PaintedMask({ mask });
  masks.set(view, effect);
  view.setMask({ channel: 'alpha' });
  view.addEffect(effect);
}
