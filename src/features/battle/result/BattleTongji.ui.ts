import { box, column, image, inner, label, layout, layoutClass, panel, sprite } from '../../../engine';
import { hint, innerPanel, name, popupFrame } from '../../../ui/widgets/look';
import type { BattleTjItem1 } from './BattleTjItem1';

/** The numbers stand beside the longest bar. */
const BAR = 116;
const COUNT = { fontSize: 26, bold: true, color: '#fbf6ea', stroke: 5, strokeColor: '#1b2326' } as const;
const SIDE = { width: 372, height: 96 };

const item = layout('uilayer/battle/BattleTjItem1.scene', 372, 130, {
  _ground: innerPanel({ width: 372, height: 124 }),
  img_bg: image('', { x: 10, y: 14, width: 96, height: 96 }),
  img_head: image('', { x: 16, y: 20, width: 84, height: 84 }),
  img_lxBg: image('', { x: 6, y: 10, width: 36, height: 36 }),
  img_lx: image('', { x: 6, y: 10, width: 36, height: 36 }),
  imgBest: image('res/common/element/vq_pinzhistar_01.png', { x: 74, y: 6, width: 36, height: 36 }),
  laLevel: label('', { ...COUNT, x: 10, y: 84, width: 92, align: 'right' }),
  _hurt: hint('伤', { x: 118, y: 12 }),
  _rec: hint('承', { x: 118, y: 48 }),
  _heal: hint('疗', { x: 118, y: 84 }),
  paHurt: panel(
    { x: 146, y: 18, width: BAR, height: 16 },
    { _1: image('res/common/element/vq_progress_red.png', { width: BAR, height: 16, sliceGrid: '6,8,6,8' }) },
  ),
  paRec: panel(
    { x: 146, y: 54, width: BAR, height: 16 },
    { _2: image('res/common/element/vq_progress_yellow.png', { width: BAR, height: 16, sliceGrid: '6,8,6,8' }) },
  ),
  paAddhp: panel(
    { x: 146, y: 90, width: BAR, height: 16 },
    { _3: image('res/common/element/vq_progress_jade.png', { width: BAR, height: 16, sliceGrid: '6,8,6,8' }) },
  ),
  laHurt: label('', {
    x: 264,
    y: 13,
    width: 100,
    align: 'right',
    fontSize: 26,
    color: '#2b3538',
    bold: true,
    overflow: 'shrink',
  }),
  laRec: label('', {
    x: 264,
    y: 49,
    width: 100,
    align: 'right',
    fontSize: 26,
    color: '#2b3538',
    bold: true,
    overflow: 'shrink',
  }),
  laAddhp: label('', {
    x: 264,
    y: 85,
    width: 100,
    align: 'right',
    fontSize: 26,
    color: '#2b3538',
    bold: true,
    overflow: 'shrink',
  }),
});
export class BattleTjItem1UI extends layoutClass<typeof item>('uilayer/battle/BattleTjItem1.scene') {}

const VICTORY = 'res/fightresult/bg_sl.png';
const ui = layout('uilayer/battle/BattleTongji.scene', 840, 1060, {
  root: popupFrame(
    '战况',
    { width: 840, height: 1060 },
    {
      _sideLeft: box(
        { ...SIDE, x: 40, y: 92 },
        {
          imgHeadLeft: sprite(),
          laNameLeft: name('', { x: 104, y: 14, width: 180, overflow: 'shrink' }),
          laLevelLeft: hint('', { x: 104, y: 54 }),
          imgVicLeft: image(VICTORY, { x: 282, y: 12, width: 90, height: 72 }),
        },
      ),
      _sideRight: box(
        { ...SIDE, x: 428, y: 92 },
        {
          imgHeadRight: sprite({ x: 276 }),
          laNameRight: name('', { x: 88, y: 14, width: 180, align: 'right', overflow: 'shrink' }),
          laLevelRight: hint('', { x: 88, y: 54, width: 180, align: 'right' }),
          imgVicRight: image(VICTORY, { y: 12, width: 90, height: 72 }),
        },
      ),
      _left: column('itemLeft', 6, 136, () => inner<BattleTjItem1>(item), { x: 40, y: 204 }),
      _right: column('itemRight', 6, 136, () => inner<BattleTjItem1>(item), { x: 428, y: 204 }),
    },
  ),
});
export default ui;
export class BattleTongjiUI extends layoutClass<typeof ui>('uilayer/battle/BattleTongji.scene') {}
