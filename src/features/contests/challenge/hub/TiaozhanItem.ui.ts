/*
 * Lays out a challenge row: the clickable picture over nearly the whole row, with name, text
 * ground, lock, rewards and red dot placed on it.
 */
import { image, layout, layoutClass, sprite } from '../../../../engine';
import { body, listRow, name, redDot } from '../../../../ui/widgets/look';

/**
 * Shared by the three labels. It has no y, since TiaozhanItem sets y and height by how many of
 * them have a text.
 */
const LINE = { on: 'night', x: 48, width: 360, valign: 'middle', overflow: 'shrink' } as const;

const ui = layout('uilayer/tiaozhan/TiaozhanItem.scene', 836, 352, {
  _frame: listRow({ width: 836, height: 344 }),
  img_art: image('', { x: 12, y: 12, width: 812, height: 320, mouseEnabled: true }),
  img_name: image('', { x: 32, y: 28, width: 300, height: 84 }),
  img_textbg: image('res/common/element/vq_plaque.png', {
    x: 28,
    y: 222,
    width: 400,
    height: 92,
    sliceGrid: '16,16,16,16',
  }),
  lb_time: name('', { ...LINE, fontSize: 26, color: '#f0ddac' }),
  lb_desc: body('', LINE),
  lb_lock: name('', LINE),
  img_lock: image('res/common/element/vq_lock.png', { x: 378, y: 116, width: 80, height: 80 }),
  spr_items: sprite({ x: 632, y: 256 }),
  img_red: redDot(836),
});
export default ui;
export class TiaozhanItemUI extends layoutClass<typeof ui>('uilayer/tiaozhan/TiaozhanItem.scene') {}
