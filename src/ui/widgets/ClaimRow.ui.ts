/*
 * Lays out a row with its text on top, the rewards below on the left, and the button and the
 * picture over each other on the right, as `ClaimRow` shows only one of them.
 */
import { htmlLabel, image, layout, layoutClass, sprite } from '../../engine';
import { listRow, mainButton } from './look';

const ui = layout('uilayer/common/ClaimRow.scene', 762, 185, {
  _ground: listRow({ width: 762, height: 185 }),
  lb_des: htmlLabel('', { x: 28, y: 16, width: 706, fontSize: 25, color: '#2b3538', overflow: 'shrink' }),
  sp_goods: sprite({ x: 28, y: 64 }),
  btn_lq: mainButton('领取', { x: 568, y: 88, small: true }),
  img_ywc: image('res/common/artword/vq_yz_ylq.png', { x: 588, y: 72, width: 126, height: 88 }),
});
export default ui;
export class ClaimRowUI extends layoutClass<typeof ui>('uilayer/common/ClaimRow.scene') {}
