import { image, label, layout, layoutClass, row, sprite } from '../../../engine';

const WIDTH = 100;
/** Beside the pips: on the own side they begin with it, on the other side they end with it. */
export const MORE_ANGER = { own: -56, other: 96 } as const;
/** Bars are narrow, so that the faces in the row behind stay free. */
export const HEALTH = { x: 9, y: 31, width: 82, height: 8 } as const;

/** Signs of what somebody carries stand between bar and name. */
export const NAME = { overBar: -4, overBuffs: -32 } as const;

const ui = layout('uilayer/battle/HpBar.scene', WIDTH, 60, {
  laName: label('', {
    x: -40,
    y: NAME.overBar,
    width: WIDTH + 80,
    align: 'center',
    fontSize: 26,
    bold: true,
    stroke: 4,
    strokeColor: '#1f323b',
    visible: false,
  }),
  imgBack: image('res/common/element/vq_progressbg.png', {
    x: HEALTH.x - 2,
    y: HEALTH.y - 2,
    width: HEALTH.width + 4,
    height: HEALTH.height + 4,
    sliceGrid: '5,8,5,8',
  }),
  imgHp: image('res/common/element/vq_progress_jade.png', { ...HEALTH, sliceGrid: '3,8,3,8' }),
  sprAngry: row(
    'imgAngry',
    4,
    21,
    () => image('res/common/element/vq_progress_yellow.png', { width: 18, height: 5, sliceGrid: '2,4,2,4' }),
    {
      x: HEALTH.x,
      y: 43,
    },
  ),
  fcAngryEx: label('', {
    x: MORE_ANGER.other,
    y: 30,
    width: 60,
    fontSize: 26,
    bold: true,
    color: '#f5c04a',
    stroke: 3,
    strokeColor: '#1f323b',
  }),
  sprBuff: sprite({ x: WIDTH / 2, y: 2 }),
});
export default ui;
export class HpBarUI extends layoutClass<typeof ui>('uilayer/battle/HpBar.scene') {}
