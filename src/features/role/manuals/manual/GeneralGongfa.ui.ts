/*
 * Lays out the manuals page of the hero screen: a paper of 868 by 454 with the list on the left
 * and the buttons on the right. The ring and its effect have negative y and so stand above the
 * paper. Their centres must agree: the box's is at 119 + 315 = 434 and -759 + 315 = -444, which is
 * where `sp_eff` stands, so move both together. `GeneralGongfa` gives the list its cells and
 * columns.
 */
import { box, button, image, layout, layoutClass, list, sprite } from '../../../../engine';
import type { GenGongfaItem } from '../../../../kits/formation/GenGongfaItem';
import type { GongFaItem } from '../../../../proto';
import { body, helpButton, hint, name, secondButton } from '../../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';

/**
 * Shared by the two upper buttons. Their height of 68 with a gap of 20 gives the steps 84, 172 and
 * 260 down the column.
 */
const action = { width: 186, height: 68, small: true } as const;

/** The ring stands around the hero, above the page's paper. */
const ui = layout('uilayer/general/GeneralGongfa.scene', 868, 454, {
  sp_eff: sprite({ x: 434, y: -444 }),
  box_ring: box({ x: 119, y: -759, width: 630, height: 630, mouseThrough: true }),
  lb_name: name('', { x: 30, y: 22, fontSize: 28 }),
  _talent: hint('天赋', { x: 240, y: 28 }),
  fc_tianfu: name('', { x: 296, y: 20, fontSize: 32 }),
  // The ring's effect reaches down to it, and takes no room from it.
  _hint: hint('轻点看书，双击即练', { x: 380, y: 30, width: 340 }),
  list_item: list<GenGongfaItem, GongFaItem>({ x: 26, y: 72, width: 610, height: 360, spaceX: 7, spaceY: 6 }),
  img_empty: body('', { x: 26, y: 230, width: 610, align: 'center', visible: false }),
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
