/*
 * Lays out two pictures of one size, one above the other, with a counter below. sp_right lies
 * exactly over the lower picture, so a mark can take a change's coordinates as they are; it takes
 * no presses itself, which leaves them to the picture.
 */
import { image, layout, layoutClass, sprite } from '../../../../engine';
import { name, paper, plaque } from '../../../../ui/widgets/look';

/**
 * One size for both, so that a place in one is the same place in the other. The lower picture's y
 * of 546 comes from it: 10 + 520 and a space of 16.
 */
const PICTURE = { width: 840, height: 520 } as const;

/** The picture as it is, and below it the one with the changes. */
const ui = layout('uilayer/travelgame/TravelPickDiff.scene', 900, 1340, {
  _frame: paper({ x: 6, y: -14, width: 888, height: 1104 }),
  img_true: image('', { x: 30, y: 10, ...PICTURE }),
  img_click: image('', { x: 30, y: 546, ...PICTURE, mouseEnabled: true }),
  sp_right: sprite({ x: 30, y: 546, mouseEnabled: false }),
  _words: plaque(
    { x: 250, y: 1108, width: 400, height: 76 },
    { lb_des: name('', { on: 'night', width: 400, height: 76, align: 'center', valign: 'middle' }) },
  ),
});
export default ui;
export class TravelPickDiffUI extends layoutClass<typeof ui>('uilayer/travelgame/TravelPickDiff.scene') {}
