import { Image, type Panel } from '../../engine';

const ARROW = 'res/common/element/vq_arrow_01.png';
const SIZE = 40;
/** Its middle, seen from the end of the strip. */
const INSIDE = 18;

/**
 * Small arrows over the ends of a strip that scrolls, as long as there is more beyond them. The answer looks again: to be
 * called when the strip has got other contents.
 */
export function moreBeside(strip: Panel): () => void {
  const [before, after] = [arrow(-1), arrow(1)];
  strip.parent?.addChild(before);
  strip.parent?.addChild(after);
  const look = (): void => {
    const { x, width, scrollX, maxScrollX } = strip;
    const y = strip.y + strip.height / 2;
    before.pos(x + INSIDE, y).visible = scrollX > 1;
    after.pos(x + width - INSIDE, y).visible = scrollX < maxScrollX - 1;
  };
  strip.on('scroll', strip, look);
  return look;
}

function arrow(way: number): Image {
  const image = new Image(ARROW);
  image.size(SIZE, SIZE);
  image.anchorX = image.anchorY = 0.5;
  image.scaleX = way;
  return image;
}
