/*
 * Lays out the popup for choosing a manual and the row that its list repeats. The classes made
 * from the two layouts carry the node names as typed fields, so a name changed here must change in
 * the code that fills them.
 */
import { htmlLabel, inner, layout, layoutClass, list } from '../../engine';
import { goodsItem1 } from '../../ui/widgets/GoodsItem.ui';
import { hint, listRow, name, popupFrame, secondButton } from '../../ui/widgets/look';
import type { GenGfDressItem } from './GenGfDressItem';

/**
 * The ground is 8 shorter than the row, which parts one row from the next. Button and note share
 * the place from 476 to 626, as only one of them is visible at a time.
 */
const row = layout('uilayer/general/GenGfDressItem.scene', 648, 164, {
  _ground: listRow({ width: 648, height: 156 }),
  item: inner(goodsItem1, { x: 18, y: 12 }),
  lb_name: name('', { x: 170, y: 18 }),
  lb_des: htmlLabel('', { x: 170, y: 62, width: 290, fontSize: 26, color: '#5e6462', leading: 4 }),
  btn_dress: secondButton('修习', { small: true, x: 476, y: 44, width: 150 }),
  lb_type: hint('已练同类', { x: 476, y: 64, width: 150, align: 'center' }),
});
export class GenGfDressItemUI extends layoutClass<typeof row>('uilayer/general/GenGfDressItem.scene') {}

/**
 * At 930 high the list shows five rows of 164 and 110 of a sixth.
 */
const ui = layout('uilayer/general/GenGongfaDress.scene', 720, 1100, {
  root: popupFrame(
    '选一本功法',
    { height: 1100 },
    {
      list_item: list<GenGfDressItem>({
        x: 36,
        y: 130,
        width: 648,
        height: 930,
        cell: row,
        elastic: true,
      }),
      img_empty: hint('没有能练的，书还在别人手里', {
        y: 560,
        width: 720,
        align: 'center',
        fontSize: 26,
        visible: false,
      }),
    },
  ),
});
export default ui;
export class GenGongfaDressUI extends layoutClass<typeof ui>('uilayer/general/GenGongfaDress.scene') {}
