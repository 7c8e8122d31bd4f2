/*
 * Lays out a unit's head with its name and the marker of the round, and makes a typed base class
 * from each layout. The pictures are centred on the origin, so a position or scale set from code
 * applies to their middle.
 */
import { image, label, layout, layoutClass, sprite } from '../../../engine';

const SIZE = 76;

/**
 * imgType spans -42 to 42 and imgHead -38 to 38, which leaves a border of 4 on each side. The name
 * is wider than both and starts hidden.
 */
const ui = layout('uilayer/battle/BattleHead.scene', SIZE, SIZE, {
  sprHead: sprite(
    {},
    {
      imgType: image('', { x: -SIZE / 2 - 4, y: -SIZE / 2 - 4, width: SIZE + 8, height: SIZE + 8 }),
      imgHead: image('', { x: -SIZE / 2, y: -SIZE / 2, width: SIZE, height: SIZE }),
      imgLock: image('res/common/element/vq_lock.png', { x: -18, y: -18, width: 36, height: 36, visible: false }),
    },
  ),
  laName: label('', {
    x: -75,
    y: 61,
    width: 150,
    align: 'center',
    fontSize: 26,
    bold: true,
    color: '#f6eedb',
    stroke: 4,
    strokeColor: '#1b2326',
    overflow: 'shrink',
    visible: false,
  }),
});
export default ui;
export class BattleHeadUI extends layoutClass<typeof ui>('uilayer/battle/BattleHead.scene') {}

const round = layout('uilayer/battle/BattleRound.scene', SIZE, SIZE, {
  _ground: image('res/common/element/vq_skillbg_orange.png', { x: -30, y: -30, width: 60, height: 60 }),
  fontRound: label('1', {
    x: -30,
    y: -30,
    width: 60,
    height: 60,
    align: 'center',
    valign: 'middle',
    font: 'serif',
    bold: true,
    fontSize: 32,
    color: '#1b2326',
  }),
});
export class BattleRoundUI extends layoutClass<typeof round>('uilayer/battle/BattleRound.scene') {}
