import { image, layout, layoutClass, row } from '../../../engine';

/** A divine weapon on its place, and below it the rounds until it strikes. */
const ui = layout('uilayer/battle/BattleShenb.scene', 100, 88, {
  imgShenb: image('', { x: 6, width: 88, height: 88 }),
  _charges: row('imgIcon', 3, 26, () => image('res/common/element/vq_pinzhistar_01.png', { width: 24, height: 24 }), {
    x: 12,
    y: 92,
  }),
});
export default ui;
export class BattleShenbUI extends layoutClass<typeof ui>('uilayer/battle/BattleShenb.scene') {}
