import { Image, type Node } from '../../engine';

const STAR = 'res/common/element/vq_pinzhistar_0';

/** Stars side by side; those beyond `lit` are dark. */
export function starRow(parent: Node, lit: number, all: number, size = 34): void {
  parent.destroyChildren();
  for (let index = 0; index < all; index++) {
    const star = parent.addChild(new Image(`${STAR}${index < lit ? 1 : 0}.png`));
    star.size(size, size).x = index * (size + 2);
  }
}
