import { image, layout, layoutClass } from '../../../../engine';
import { closeButton, hint, popupFrame } from '../../../../ui/widgets/look';

const WIDTH = 890;
const HEIGHT = 700;

const ui = layout('uilayer/jianghu/min/JiangHuMinMap.scene', WIDTH, HEIGHT, {
  root: popupFrame(
    '江湖',
    { width: WIDTH, height: HEIGHT },
    {
      img_thumb: image('', { x: 30, y: 96, width: 830, height: 520, mouseEnabled: true }),
      btn_close: closeButton({ x: WIDTH - 82, y: 2 }),
      _hint: hint('点到哪里，便看到哪里', { y: 634, width: WIDTH, align: 'center' }),
    },
  ),
});
export default ui;
export class JiangHuMinMapUI extends layoutClass<typeof ui>('uilayer/jianghu/min/JiangHuMinMap.scene') {}
