import { image, label, layout, layoutClass, row } from '../../../engine';

/** Hangs over a divine weapon: the weapon, and the rounds until it strikes. */
const ui = layout('uilayer/battle/BattleShenb.scene', 100, 150, {
  imgShenb: image('', { x: 6, y: 44, width: 88, height: 88 }),
  _charges: row('imgIcon', 3, 26, () => image('res/common/element/vq_pinzhistar_01.png', { width: 24, height: 24 }), {
    x: 12,
  }),
  laRound: label('', {
    y: 24,
    width: 100,
    align: 'center',
    fontSize: 26,
    color: '#f0ddac',
    stroke: 3,
    strokeColor: '#1f323b',
  }),
});
export default ui;
export class BattleShenbUI extends layoutClass<typeof ui>('uilayer/battle/BattleShenb.scene') {}
