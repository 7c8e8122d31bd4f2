/*
 * Lays out one slot around a single point, the middle of its width at `FEET`. The platform and the
 * number have their anchor there and the figure has its origin there, so `setBindPintai` can scale
 * platform and figure without moving them off it. Of these parts `imgBox` alone sets
 * `mouseEnabled`, and `ZhengItem` listens to it.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../engine';

const WIDTH = 210;
const HEIGHT = 250;
/**
 * Effects start at 210 - 62 = 148, the speed plate at 210 + 14 = 224.
 */
const FEET = 210;

/** A slot of a formation: platform, figure, number and speed. */
const ui = layout('uilayer/zheng/ZhengItem.scene', WIDTH, HEIGHT, {
  imgpos: image('res/zheng/zr_grey.png', {
    x: WIDTH / 2,
    y: FEET,
    width: 170,
    height: 60,
    anchorX: 0.5,
    anchorY: 0.5,
    alpha: 0.75,
  }),
  // The rings of the effects lie below their middle.
  sprSel: sprite({ x: WIDTH / 2, y: FEET - 62 }),
  sprUnit: sprite({ x: WIDTH / 2, y: FEET }, { unit: sprite() }),
  imgZhengIndex: image('', {
    x: WIDTH / 2,
    y: FEET,
    width: 64,
    height: 64,
    anchorX: 0.5,
    anchorY: 0.5,
    visible: false,
  }),
  imgSpeedBack: image(
    'res/common/element/vq_respill.png',
    { x: WIDTH / 2 - 60, y: FEET + 14, width: 120, height: 34, sliceGrid: '15,20,15,20', visible: false },
    {
      laSpeed: label('', {
        width: 120,
        height: 34,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        color: '#f0ddac',
      }),
    },
  ),
  imgBox: box({ x: 15, width: WIDTH - 30, height: HEIGHT, mouseEnabled: true }),
});
export default ui;
export class ZhengItemUI extends layoutClass<typeof ui>('uilayer/zheng/ZhengItem.scene') {}
