import { image, label, layout, layoutClass } from '../../../../engine';
import { plaque } from '../../../../ui/widgets/look';

const WIDTH = 250;
const NAME = { y: 116, height: 42 } as const;

/** The city itself stands at 125, 105. */
const city = layout('uilayer/jianghu/JiangHuCity.scene', WIDTH, 160, {
  img_city: image('', { x: 25, y: -8, width: 200, height: 150 }),
  _name: plaque(
    { ...NAME, x: 55, width: 140 },
    {
      lb_name: label('', {
        width: 140,
        height: NAME.height,
        align: 'center',
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 27,
        overflow: 'shrink',
      }),
    },
  ),
  img_army: image(
    'res/faction/bp_flag01.png',
    { x: 6, y: 70, width: 54, height: 78, visible: false },
    {
      lb_army: label('', {
        width: 54,
        height: 60,
        align: 'center',
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 28,
        color: '#fbf6ea',
        stroke: 4,
        strokeColor: '#1f323b',
      }),
    },
  ),
  /** The player's guild has declared war on the city. */
  img_flag: image('res/jianghu/btn/xuanzhan_icon_01.png', { x: 192, y: 70, width: 52, height: 52, visible: false }),
});
export class JiangHuCityUI extends layoutClass<typeof city>('uilayer/jianghu/JiangHuCity.scene') {}
