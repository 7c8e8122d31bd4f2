import { image } from '../../../../engine';
import { plaque } from '../../../../ui/widgets/look';

const HEIGHT = 44;

/* @__NO_SIDE_EFFECTS__ */
const zone = (skin: string, middle: number, width: number) =>
  image(`res/common/element/${skin}.png`, { x: middle - width / 2, width, height: HEIGHT, sliceGrid: '8,12,8,12' });

/** A bar with a good and a best zone round `middle`, and the arrow that runs over it. */
/* @__NO_SIDE_EFFECTS__ */
export const choppingBar = (middle: number, widths: readonly [all: number, good: number, best: number]) => ({
  _ground: plaque({ x: middle - widths[0] / 2 - 16, y: -76, width: widths[0] + 32, height: HEIGHT + 92 }),
  _all: zone('vq_progressbg', middle, widths[0]),
  _good: zone('vq_progress_yellow', middle, widths[1]),
  _best: zone('vq_progress_red', middle, widths[2]),
  img_arrows: image('res/common/element/jiantou_down.png', {
    x: middle,
    y: -36,
    width: 52,
    height: 52,
    anchorX: 0.5,
    anchorY: 0.5,
  }),
});
