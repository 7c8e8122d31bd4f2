/*
 * Lays out the small paper tip with a name and an HTML text; the text is 348 wide, which leaves 36
 * points on both sides of the 420 point paper.
 */
import { htmlLabel, layout, layoutClass } from '../../../../engine';
import { name, paper } from '../../../../ui/widgets/look';

const tip = layout('uilayer/general/GenSkillTip.scene', 420, 220, {
  _paper: paper({ width: 420, height: 220 }),
  lb_name: name('', { x: 36, y: 30 }),
  lb_attr: htmlLabel('', {
    x: 36,
    y: 80,
    width: 348,
    height: 110,
    fontSize: 26,
    color: '#2b3538',
    wordWrap: true,
    overflow: 'shrink',
  }),
});
export class GenSkillTipUI extends layoutClass<typeof tip>('uilayer/general/GenSkillTip.scene') {}
