/*
 * Lays out the strip at the top of the screen on which NoticeMarquee moves its text. `spr_root`
 * takes the offset that keeps clear of a view, while `la_content` moves within the window. The
 * window's width of 640 must agree with `WIDTH` there, since the text starts at that x.
 */
import { box, htmlLabel, layout, layoutClass, panel } from '../../engine';
import { plaque } from '../widgets/look';

const ui = layout('uilayer/common/Notice.scene', 900, 48, {
  _place: box(
    { scripts: { 'script/plugins/PlugAnchor': { anchorSide: 'Top', openAdaptTop: 'true' } } },
    {
      spr_root: box(
        { x: -350 },
        {
          _strip: box(
            { y: 366, width: 700, height: 48 },
            {
              _ground: plaque({ width: 700, height: 48, alpha: 0.85 }),
              _window: panel(
                { x: 30, width: 640, height: 48 },
                { la_content: htmlLabel('', { y: 5, wordWrap: false, fontSize: 26, color: '#fbf6ea' }) },
              ),
            },
          ),
        },
      ),
    },
  ),
});
export default ui;
export class NoticeMarqueeUI extends layoutClass<typeof ui>('uilayer/common/Notice.scene') {}
