/*
 * Lays out a round skill picture with a label for the empty state and a plaque for the closed one.
 * lb_empty starts hidden, but img_open does not: GeneralSkillItem hides it in its constructor. The
 * 92 wide icon is inset by (104 - 92) / 2 = 6.
 */
import { image, layout, layoutClass } from '../../../engine';
import { body, name, plaque } from '../../../ui/widgets/look';

const skill = layout('uilayer/general/GeneralSkillItem.scene', 104, 104, {
  img_bg: image('', { width: 104, height: 104 }),
  img_icon: image('', { x: 6, y: 6, width: 92, height: 92 }),
  lb_empty: name('空', {
    on: 'night',
    width: 104,
    height: 104,
    align: 'center',
    valign: 'middle',
    fontSize: 44,
    visible: false,
  }),
  img_open: plaque(
    { x: -8, y: 34, width: 120, height: 36 },
    {
      lbl_open: body('', { width: 120, height: 36, align: 'center', valign: 'middle', fontSize: 26, color: '#f0ddac' }),
    },
  ),
});
export class GeneralSkillItemUI extends layoutClass<typeof skill>('uilayer/general/GeneralSkillItem.scene') {}
