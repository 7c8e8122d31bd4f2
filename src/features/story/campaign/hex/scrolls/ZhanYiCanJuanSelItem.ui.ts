/*
 * Lays out a card of the choice: the shared scroll nodes, a selection frame behind them and a
 * button below.
 */
import { image, layout, layoutClass } from '../../../../../engine';
import { mainButton } from '../../../../../ui/widgets/look';
import { scrollNodes } from './ZhanYiCanjuanItem.ui';

/**
 * The frame is 274 wide at x -12, so it stands out 12 on either side of the 250 wide card.
 */
const ui = layout('uilayer/zhanyi/ZhanYiCanJuanSelItem.scene', 250, 520, {
  img_sel: image('res/newbie/GG_2002.png', { x: -12, y: -12, width: 274, height: 444, sliceGrid: '60,60,60,60' }),
  ...scrollNodes(),
  btn_ok: mainButton('选它', { x: 41, y: 446, small: true }),
});
export default ui;
export class ZhanYiCanJuanSelItemUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiCanJuanSelItem.scene') {}
