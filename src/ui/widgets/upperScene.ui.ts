import { image, type NodeProps, panel } from '../../engine';

const TITLE_BAR = 112;
const SIZE = { width: 900, height: 1600 };

/** A place behind the upper half of a window, from the title bar down to `bottom`. `lift` chooses the part shown. */
/* @__NO_SIDE_EFFECTS__ */
export function upperScene(skin: string, bottom: number, lift = 0, props: NodeProps = {}) {
  return panel(
    { y: TITLE_BAR, width: SIZE.width, height: bottom - TITLE_BAR, ...props },
    { _picture: image(skin, { ...SIZE, y: -lift }) },
  );
}
