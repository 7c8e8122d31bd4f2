/*
 * A plate for one number: the ground is 72 wide from x 14 and the label spans all 100, so both are
 * centred on 50.
 */
import { image, label, layout, layoutClass } from '../../../engine';

const ui = layout('uilayer/battle/BattleObjSpeed.scene', 100, 32, {
  imgSpeedBack: image('res/common/element/vq_progressbg.png', {
    x: 14,
    width: 72,
    height: 32,
    sliceGrid: '5,8,5,8',
  }),
  laSpeed: label('', {
    width: 100,
    height: 32,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    bold: true,
    color: '#f0ddac',
    stroke: 4,
    strokeColor: '#1f323b',
  }),
});
export default ui;
export class BattleObjSpeedUI extends layoutClass<typeof ui>('uilayer/battle/BattleObjSpeed.scene') {}
