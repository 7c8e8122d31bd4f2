import { image, layout, layoutClass, list } from '../../../../engine';
import { body, hint, itemCell, listRow, name, popupFrame, secondButton } from '../../../../ui/widgets/look';

const row = layout('uilayer/toplight/TopLightShopUnit.scene', 640, 190, {
  _row: listRow({ width: 640, height: 180 }),
  item: itemCell({ x: 22, y: 22 }),
  lb_name: name('', { x: 176, y: 30, width: 260, overflow: 'shrink' }),
  img_price: image('', { x: 176, y: 82, width: 40, height: 40 }),
  lb_price: body('', { x: 224, y: 86 }),
  lb_discount: hint('', { x: 176, y: 132, color: '#b33b2b' }),
  lb_condition: hint('', { x: 440, y: 32, width: 176, align: 'center' }),
  btn_buy: secondButton('购买', { x: 446, y: 80, small: true }),
});
export class TopLightShopUnitUI extends layoutClass<typeof row>('uilayer/toplight/TopLightShopUnit.scene') {}

const ui = layout('uilayer/toplight/TopLightShop.scene', 720, 960, {
  root: popupFrame(
    '山顶小铺',
    { height: 960 },
    { list_ware: list({ x: 40, y: 124, width: 640, height: 800, cell: row }) },
  ),
});
export default ui;
export class TopLightShopUI extends layoutClass<typeof ui>('uilayer/toplight/TopLightShop.scene') {}
