/*
 * Lays out the popup for buying machines; name, description, icon and stock start empty, because
 * the layer fills them for the kind it is opened with.
 */
import { htmlLabel, image, layout, layoutClass } from '../../../engine';
import { countRow } from '../../../ui/widgets/countRow.ui';
import { body, mainButton, name, popupFrame } from '../../../ui/widgets/look';

/**
 * Used for scene and frame alike, and the children are placed for this width: the description
 * starts at 56 and is 608 wide, which leaves 56 on the right.
 */
const SIZE = { width: 720, height: 800 };
/**
 * The button and the lock note overlap near the bottom; the layer shows the one or fills the
 * other, depending on the lock.
 */
const ui = layout('uilayer/saiji2/machine/SaijiMachine2.scene', SIZE.width, SIZE.height, {
  root: popupFrame('置办器械', SIZE, {
    img_ground: image('res/common/element/vq_itembg.png', { x: 56, y: 124, width: 170, height: 170 }),
    img_icon: image('', { x: 66, y: 134, width: 150, height: 150 }),
    lb_name: name('', { x: 252, y: 130, fontSize: 34 }),
    lb_have: body('', { x: 252, y: 184 }),
    lb_desc: htmlLabel('', { x: 56, y: 326, width: 608, wordWrap: true, fontSize: 26, leading: 8, color: '#2b3538' }),
    _count: countRow(456),
    img_price: image('', { x: 250, y: 558, width: 52, height: 52 }),
    lb_price: htmlLabel('', { x: 312, y: 568, width: 340, fontSize: 28, bold: true, color: '#1b2326' }),
    btn_buy: mainButton('购买', { x: 220, y: 656 }),
    lb_lock: name('', { y: 676, width: 720, align: 'center', color: '#a62e24' }),
  }),
});
export default ui;
export class SaijiMachine2UI extends layoutClass<typeof ui>('uilayer/saiji2/machine/SaijiMachine2.scene') {}
