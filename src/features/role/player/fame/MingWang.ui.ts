import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, divider, hint, innerPanel, mainButton, name, title } from '../../../../ui/widgets/look';
import type { MingWangRow } from './MingWang';

const row = layout('uilayer/peiyang/MingWangRow.scene', 780, 72, {
  _ground: innerPanel({ width: 780, height: 72 }),
  lb_name: body('', { x: 36, height: 72, valign: 'middle', fontSize: 26 }),
  lb_now: body('', { x: 190, width: 180, height: 72, align: 'right', valign: 'middle', bold: true, fontSize: 28 }),
  img_arrow: image('res/common/element/jiantou_right.png', { x: 430, y: 16, width: 40, height: 40 }),
  lb_next: body('', {
    x: 520,
    width: 200,
    height: 72,
    valign: 'middle',
    bold: true,
    fontSize: 28,
    color: '#27693c',
  }),
});
export class MingWangRowUI extends layoutClass<typeof row>('uilayer/peiyang/MingWangRow.scene') {}

const ui = layout('uilayer/peiyang/MingWang.scene', 868, 1110, {
  _caption: hint('江湖上，他们叫你', { y: 52, width: 868, align: 'center', fontSize: 24 }),
  lb_name: title('', { y: 98, width: 868, align: 'center', fontSize: 60, letterSpacing: 8 }),
  _line: divider({ x: 154, y: 194 }),
  lb_nextName: name('', { y: 236, width: 868, align: 'center', color: '#964a14' }),
  list_attr: list<MingWangRow>({ x: 44, y: 306, width: 780, height: 330, spaceY: 12 }),
  spr_cost: sprite({ x: 434, y: 720 }),
  lb_need: body('', { y: 884, width: 868, align: 'center' }),
  btn_act: mainButton('扬名', { x: 294, y: 944 }),
});
export default ui;
export class MingWangUI extends layoutClass<typeof ui>('uilayer/peiyang/MingWang.scene') {}
