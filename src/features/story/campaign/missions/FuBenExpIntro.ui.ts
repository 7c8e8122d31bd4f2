/*
 * Holds two layouts: the small sign for one source of experience, and the window that carries a
 * row of them. The window leaves `rootbtn` empty, and `FuBenExpIntro` adds one `ExpSourceUI` per
 * source at run time. The {0} in `lb_text0` is a gap that the same class fills with the level.
 */
import { label, layout, layoutClass, sprite } from '../../../../engine';
import { hint, name, popupFrame, signButton } from '../../../../ui/widgets/look';

/** A way to experience, with its name below. */
const source = layout('uilayer/fuben/ExpSource.scene', 140, 150, {
  btn_go: signButton('', { x: 20 }),
  lb_name: name('', { y: 106, width: 140, align: 'center', fontSize: 26, overflow: 'shrink' }),
});
export class ExpSourceUI extends layoutClass<typeof source>('uilayer/fuben/ExpSource.scene') {}

/**
 * With a step of 150, four signs end at 65 + 450 + 140 = 655, which leaves the same margin of 65
 * on the right as on the left.
 */
const ui = layout('uilayer/fuben/FuBenExpIntro.scene', 720, 460, {
  root: popupFrame(
    '历练不足',
    { height: 460 },
    {
      lb_text0: label('到{0}级才能走进下一幕。', {
        x: 60,
        y: 110,
        width: 600,
        align: 'center',
        fontSize: 28,
        color: '#2b3538',
      }),
      _hint: hint('这些地方可得经验', { y: 164, width: 720, align: 'center' }),
      rootbtn: sprite({ x: 65, y: 236 }),
    },
  ),
});
export default ui;
export class FuBenExpIntroUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenExpIntro.scene') {}
