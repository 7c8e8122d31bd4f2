import { box, image, layout, layoutClass, sprite } from '../../../../engine';
import { body, innerPanel, mainButton, paper, title } from '../../../../ui/widgets/look';

const unit = layout('uilayer/toplight/TopLightSelectUnit.scene', 268, 420, {
  _ground: innerPanel({ width: 268, height: 330 }),
  img_chosen: image('res/newbie/GG_2002.png', {
    x: -6,
    y: -6,
    width: 280,
    height: 342,
    sliceGrid: '60,60,60,60',
  }),
  img_type: image('', { x: 84, y: 30, width: 100, height: 100 }),
  lb_text: body('', { x: 22, y: 158, width: 224, align: 'center', fontSize: 26, wordWrap: true, leading: 8 }),
  box_click: box({ width: 268, height: 330, mouseEnabled: true }),
  btn_choose: mainButton('选它', { x: 50, y: 346, small: true }),
});
export class TopLightSelectUnitUI extends layoutClass<typeof unit>('uilayer/toplight/TopLightSelectUnit.scene') {}

const ui = layout('uilayer/toplight/TopLightSelect.scene', 900, 620, {
  root: box(
    { width: 900, height: 620 },
    {
      _paper: paper({ width: 900, height: 620, fitAs: 'paper' }),
      _title: title('带一样上路', { y: 44, width: 900, align: 'center' }),
      spr_units: sprite({ x: 316, y: 130 }),
    },
  ),
});
export default ui;
export class TopLightSelectUI extends layoutClass<typeof ui>('uilayer/toplight/TopLightSelect.scene') {}
