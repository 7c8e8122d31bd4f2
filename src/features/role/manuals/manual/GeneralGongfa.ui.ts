import { box, button, image, inner, layout, layoutClass, list, sprite } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import { body, helpButton, hint, name, plaque, redDot, secondButton } from '../../../../ui/widgets/look';
import type { GenGongfaItem } from './GenGongfaItem';

const ELEMENT = 'res/common/element/';

/** A slot of a hero, or an unworn manual. */
const cell = layout('uilayer/general/GenGongfaItem.scene', 116, 116, {
  img_bg: image(`${ELEMENT}vq_itembg.png`, { width: 116, height: 116, alpha: 0.85 }),
  img_add: image(`${ELEMENT}vq_add_01.png`, { x: 38, y: 38, width: 40, height: 40 }),
  item: inner(goodsItem1, { scaleX: 0.88, scaleY: 0.88, mouseEnabled: false }),
  box_name: plaque(
    { x: -14, y: 94, width: 144, height: 34 },
    {
      lb_name: hint('', {
        on: 'night',
        width: 144,
        height: 34,
        align: 'center',
        valign: 'middle',
        fontSize: 20,
        overflow: 'shrink',
      }),
    },
  ),
  box_lock: box(
    {},
    {
      img_lockbg: image(`${ELEMENT}vq_mask_02.png`, { x: 5, y: 5, width: 106, height: 106, alpha: 0.55 }),
      _lock: image(`${ELEMENT}vq_lock.png`, { x: 38, y: 24, width: 40, height: 40 }),
      lb_lock: hint('', { on: 'night', y: 70, width: 116, align: 'center', fontSize: 20 }),
    },
  ),
  img_red: redDot(116),
  btn_tap: box({ width: 116, height: 116 }),
});
export class GenGongfaItemUI extends layoutClass<typeof cell>('uilayer/general/GenGongfaItem.scene') {}

const action = { width: 186, height: 68, small: true } as const;

/** The ring stands around the hero, above the page's paper. */
const ui = layout('uilayer/general/GeneralGongfa.scene', 868, 454, {
  sp_eff: sprite({ x: 434, y: -444 }),
  box_ring: box({ x: 119, y: -759, width: 630, height: 630, mouseThrough: true }),
  lb_name: name('', { x: 30, y: 22, fontSize: 28 }),
  _talent: hint('天赋', { x: 240, y: 28, fontSize: 24 }),
  fc_tianfu: name('', { x: 296, y: 20, fontSize: 32 }),
  _hint: hint('轻点看书，双击即练', { x: 380, y: 30 }),
  list_item: list<GenGongfaItem>({ x: 26, y: 72, width: 610, height: 360, spaceX: 7, spaceY: 6 }),
  img_empty: body('架上空空，去藏经阁看看', { x: 26, y: 230, width: 610, align: 'center', visible: false }),
  btn_wfsm: helpButton({ x: 786, y: 14, width: 52, height: 52 }),
  btn_hc: secondButton('一键精进', { x: 654, y: 84, ...action }),
  btn_ronghe: secondButton('功法融合', { x: 654, y: 172, ...action }),
  btn_go: button(
    `${ELEMENT}vq_plaque.png`,
    { x: 654, y: 260, width: 186, height: 150, sliceGrid: '16,16,16,16' },
    {
      _icon: image('res/common/funcicon/cangjingge.png', { x: 49, y: 12, width: 88, height: 88 }),
      _name: name('藏经阁', { on: 'night', y: 102, width: 186, align: 'center', fontSize: 27, color: '#f0ddac' }),
    },
  ),
});
export default ui;
export class GeneralGongfaUI extends layoutClass<typeof ui>('uilayer/general/GeneralGongfa.scene') {}
