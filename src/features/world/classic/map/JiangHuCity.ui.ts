/*
 * Lays out a city on the map: its picture, its name board and two marks that stay hidden until
 * `JiangHuCity` shows them. The owner's label is a child of the flag image, so it appears and
 * disappears with it.
 */
import { image, label, layout, layoutClass } from '../../../../engine';
import { cityBoard, cityPicture } from '../../../../kits/map/city.ui';

const WIDTH = 250;
/**
 * Both marks overhang: the flag by 16 on the left, the other by 212 + 52 - 250 = 14 on the right.
 */
const city = layout('uilayer/jianghu/JiangHuCity.scene', WIDTH, 160, {
  img_city: cityPicture(),
  _name: cityBoard(),
  img_army: image(
    'res/faction/bp_flag01.png',
    { x: -16, y: 70, width: 54, height: 78, visible: false },
    {
      // In the ring of the flag.
      lb_army: label('', {
        x: -1,
        width: 54,
        height: 50,
        align: 'center',
        valign: 'middle',
        font: 'serif',
        bold: true,
        fontSize: 22,
        color: '#fbf6ea',
        stroke: 2,
        strokeColor: '#1f323b',
      }),
    },
  ),
  /** The player's guild has declared war on the city. */
  img_flag: image('res/jianghu/btn/xuanzhan_icon_01.png', { x: 212, y: 70, width: 52, height: 52, visible: false }),
});
export class JiangHuCityUI extends layoutClass<typeof city>('uilayer/jianghu/JiangHuCity.scene') {}
