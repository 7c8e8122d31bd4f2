import { box, image, layout, layoutClass, panel } from '../../../engine';
import { spare } from '../../../ui/places/spare.ui';
import { mainButton, name, plaque } from '../../../ui/widgets/look';

const ui = layout('uilayer/activitykaifu/QiYuFanBei.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 426, width: 900, height: 1040, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      _border: plaque({ x: 48, y: 28, width: 804, height: 644 }),
      _frame: panel(
        { x: 60, y: 40, width: 780, height: 620 },
        { img_painting: image('', { x: -180, y: -300, width: 960, height: 948 }) },
      ),
      _band: plaque({ x: 130, y: 690, width: 640, height: 140 }),
      _line: name('这几天的路遇，每一份礼都装两份。', {
        x: 130,
        y: 712,
        width: 640,
        align: 'center',
        on: 'night',
        fontSize: 30,
      }),
      lb_time: name('', { x: 130, y: 768, width: 640, align: 'center', on: 'night', fontSize: 26, color: '#f0ddac' }),
      btn_go: mainButton('去路上看看', { x: 290, y: 880, width: 320 }),
    },
  ),
});
export default ui;
export class QiYuFanBeiUI extends layoutClass<typeof ui>('uilayer/activitykaifu/QiYuFanBei.scene') {}
