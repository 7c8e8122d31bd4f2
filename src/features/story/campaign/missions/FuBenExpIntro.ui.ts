import { label, layout, layoutClass, sprite } from '../../../../engine';
import { hint, popupFrame } from '../../../../ui/widgets/look';

const ui = layout('uilayer/fuben/FuBenExpIntro.scene', 720, 430, {
  root: popupFrame(
    '历练不足',
    { height: 430 },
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
      rootbtn: sprite({ x: 135, y: 280 }),
    },
  ),
});
export default ui;
export class FuBenExpIntroUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenExpIntro.scene') {}
