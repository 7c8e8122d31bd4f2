/*
 * Lays out the parts of one city on the seasons' map within 250 by 160 and turns them into the
 * base class of JiangHuPlusMapCity. The flags and the passage start hidden, until updateData knows
 * the state of the city.
 */
import { image, layout, layoutClass, sprite } from '../../../engine';
import { cityBoard, cityPicture } from '../../../kits/map/city.ui';

const city = layout('uilayer/jianghuplus/map/JiangHuPlusMapCity.scene', 250, 160, {
  img_city: cityPicture(),
  sp_def_icon: sprite({ x: 125, y: 60 }),
  _name: cityBoard(),
  img_power: image('', { x: -16, y: 70, width: 54, height: 78, visible: false }),
  img_midao: image('res/common/funcicon/qianwang.png', { x: 212, y: 72, width: 46, height: 46, visible: false }),
  img_flag: image('res/jianghu/btn/feilongqi_icon_01.png', { x: 212, y: 10, width: 50, height: 50, visible: false }),
  sp_hot: sprite({ x: 125, y: 75 }),
});
/**
 * The type of the layout gives the parts their typed fields, so a renamed part shows up wherever
 * it is used.
 */
export class JiangHuPlusMapCityUI extends layoutClass<typeof city>(
  'uilayer/jianghuplus/map/JiangHuPlusMapCity.scene',
) {}
