/*
 * Lays out the hero card on a 900 by 1500 canvas, with sprites that serve as mounting points for
 * the effects and one button beneath them, and derives the view class from that layout.
 */
import { box, layout, layoutClass, sprite } from '../../../../engine';
import { mainButton } from '../../../../ui/widgets/look';

/**
 * Half of the width, but 110 above the middle of the height, which is 750.
 */
const centre = { x: 450, y: 640 } as const;

const ui = layout('uilayer/kezhan/KeZhanXiaKeUnlock.scene', 900, 1500, {
  root: box(
    { width: 900, height: 1500 },
    {
      sp_bg: sprite(centre),
      // The whole figure stands above its name.
      sp_show: sprite({ x: 450, y: 560 }),
      sp_go: sprite(centre),
      sp_suo: sprite({ x: 450, y: 1130 }),
      sp_name: sprite({ x: 450, y: 1130 }),
      btn_ok: mainButton('同行', { x: 310, y: 1270 }),
    },
  ),
});
export default ui;
export class KeZhanXiaKeUnlockUI extends layoutClass<typeof ui>('uilayer/kezhan/KeZhanXiaKeUnlock.scene') {}
