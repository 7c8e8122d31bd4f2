/*
 * Lays out the full-height window of found scrolls: a night background, a title bar and a sheet of
 * paper, with a panel on it that scrolls vertically. The cards are not part of the layout;
 * ZhanYiCanjuan adds them to pl_item.
 */
import { box, image, layout, layoutClass, panel, sprite } from '../../../../../engine';
import { hint, paper, titleBar } from '../../../../../ui/widgets/look';

/**
 * The hint is a child of img_list_no, so it shows and hides with the picture; at -160 + 460 / 2 =
 * 70 it is centred under the 140 wide image.
 */
const ui = layout('uilayer/zhanyi/ZhanYiCanjuan.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, fitAs: 'window' },
    {
      _night: image('res/common/element/vq_nightbg.png', { fitAs: 'night', width: 1140, height: 2027 }),
      ...titleBar('残卷'),
      _paper: paper({ x: 16, y: 136, width: 868, height: 1310, fitAs: 'paper' }),
      pl_item: panel({ x: 62, y: 176, width: 780, height: 1230, vertical: true, elastic: true }),
      img_list_no: image(
        'res/zhanyi/canjuan/cj_01.png',
        { x: 380, y: 680, width: 140, height: 140, gray: true },
        { _none: hint('打赢路上的人，也许能得半卷书', { x: -160, y: 164, width: 460, align: 'center', fontSize: 26 }) },
      ),
      sp_close: sprite({ y: 1600 }),
    },
  ),
});
export default ui;
export class ZhanYiCanjuanUI extends layoutClass<typeof ui>('uilayer/zhanyi/ZhanYiCanjuan.scene') {}
