/*
 * Builds the popup that calls the player to a fight: who waits, the recommended power, the
 * winner's rewards and the button to accept. The two panels stay empty here, and BiWuLunDao fills
 * them in its init together with the picture number, whose glyphs follow the order in sheet.
 */
import { fontClip, hbox, layout, layoutClass, panel } from '../../../engine';
import { body, mainButton, name, popupFrame } from '../../../ui/widgets/look';

/** An invitation to fight the masters of a city. */
const ui = layout('uilayer/jianghuyishi/biwulundao/BiWuLunDao.scene', 720, 820, {
  root: popupFrame(
    '比武论道',
    { height: 820 },
    {
      _who: name('今日来的是', { x: 56, y: 116 }),
      pl_npc: panel({ x: 52, y: 168, width: 616, height: 150 }),
      box_zl: hbox(
        { x: 56, y: 340, width: 616, space: 18 },
        {
          _word: body('推荐战力', { y: 8 }),
          font_zl: fontClip('res/common/number/vq_textnum_04.png', { sheet: '0123456789()*/,.+-abcd' }),
        },
      ),
      _rewards: name('胜者得', { x: 56, y: 412 }),
      pl_good: panel({ x: 52, y: 464, width: 616, height: 150 }),
      btn_ok: mainButton('应战', { x: 220, y: 680 }),
    },
  ),
});
export default ui;
export class BiWuLunDaoUI extends layoutClass<typeof ui>('uilayer/jianghuyishi/biwulundao/BiWuLunDao.scene') {}
