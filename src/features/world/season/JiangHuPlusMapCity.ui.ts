import { image, label, layout, layoutClass, sprite } from '../../../engine';
import { plaque } from '../../../ui/widgets/look';

const NAME = { y: 116, height: 42 } as const;

/** The city itself stands at 125, 105. */
const city = layout('uilayer/jianghuplus/map/JiangHuPlusMapCity.scene', 250, 160, {
  img_city: image('', { x: 25, y: -8, width: 200, height: 150 }),
  sp_def_icon: sprite({ x: 125, y: 60 }),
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
  img_power: image('', { x: 6, y: 70, width: 54, height: 78, visible: false }),
  img_midao: image('res/common/funcicon/qianwang.png', { x: 194, y: 72, width: 46, height: 46, visible: false }),
  img_flag: image('res/jianghu/btn/feilongqi_icon_01.png', { x: 194, y: 18, width: 50, height: 50, visible: false }),
  sp_hot: sprite({ x: 125, y: 75 }),
});
export class JiangHuPlusMapCityUI extends layoutClass<typeof city>(
  'uilayer/jianghuplus/map/JiangHuPlusMapCity.scene',
) {}
