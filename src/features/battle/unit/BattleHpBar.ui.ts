import { image, label, layout, layoutClass, panel, row, sprite } from '../../../engine';

const WIDTH = 100;

const ui = layout('uilayer/battle/HpBar.scene', WIDTH, 60, {
  laName: label('', {
    x: -40,
    y: -4,
    width: WIDTH + 80,
    align: 'center',
    fontSize: 20,
    bold: true,
    stroke: 4,
    strokeColor: '#1f323b',
  }),
  imgBack: image('res/common/element/vq_progressbg.png', { y: 26, width: WIDTH, height: 14, sliceGrid: '6,8,6,8' }),
  imgHpMask: panel(
    { x: 2, y: 28, width: WIDTH - 4, height: 10 },
    {
      imgHp: image('res/common/element/vq_progress_jade.png', { width: WIDTH - 4, height: 10, sliceGrid: '4,8,4,8' }),
    },
  ),
  sprAngry: row(
    'imgAngry',
    4,
    24,
    () => image('res/common/element/vq_progress_yellow.png', { width: 20, height: 6, sliceGrid: '2,4,2,4' }),
    {
      x: 3,
      y: 42,
    },
  ),
  fcAngryEx: label('', {
    x: 104,
    y: 34,
    fontSize: 18,
    bold: true,
    color: '#f5c04a',
    stroke: 3,
    strokeColor: '#1f323b',
  }),
  sprBuff: sprite({ x: WIDTH / 2, y: -42 }),
});
export default ui;
export class HpBarUI extends layoutClass<typeof ui>('uilayer/battle/HpBar.scene') {}
