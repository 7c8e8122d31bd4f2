/*
 * Lays out the encounter page on a canvas of 900 by 1600: a stage picture behind, and a box over
 * it with the guest, a band of text and the button. The picture and the time line start empty, and
 * QiYuFanBei.ts fills them by these names.
 */
import { box, image, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { mainButton, name, plaque } from '../../../ui/widgets/look';

const ui = layout('uilayer/activitykaifu/QiYuFanBei.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 426, width: 900, height: 1040, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      // Somebody whom one meets on the road.
      spr_guest: sprite({ x: 450, y: 660 }),
      _band: plaque({ x: 130, y: 690, width: 640, height: 140 }),
      _line: name('这几天的奇遇，每一份礼都装两份。', {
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
/**
 * The path must match the one given to layout above; the type gives the page its named nodes.
 */
export class QiYuFanBeiUI extends layoutClass<typeof ui>('uilayer/activitykaifu/QiYuFanBei.scene') {}
