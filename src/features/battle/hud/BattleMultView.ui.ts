/*
 * Places three heads on either side of a row 900 wide, with a line of text centred between them.
 * The slots share the one exported head layout, so a change to its children shows in each of them.
 */
import { image, inner, label, layout, layoutClass, sprite } from '../../../engine';
import { name } from '../../../ui/widgets/look';
import type { BattleMulHead } from './BattleMulHead';

export const head = layout('uilayer/battle/BattleMulHead.scene', 84, 112, {
  imgHead: sprite(),
  laStatus: label('', { x: -18, y: 86, width: 120, align: 'center', fontSize: 26, stroke: 4, strokeColor: '#1f323b' }),
  laStatusDie: image('res/common/element/vq_btn_close.png', { x: 26, y: 26, width: 32, height: 32, visible: false }),
});
export class BattleMulHeadUI extends layoutClass<typeof head>('uilayer/battle/BattleMulHead.scene') {}
/**
 * Both sides mirror about x 450, with number 1 nearest the middle. A head is 84 wide, so the one
 * at 226 ends at 310, which is 140 before the middle, and its opposite begins at 590, 140 past it.
 */
const headAt = (x: number) => inner<BattleMulHead>(head, { x, y: 138 });

/** The members of both sides, and which fight is on. */
const ui = layout('uilayer/battle/BattleMultView.scene', 900, 260, {
  headLeft1: headAt(226),
  headLeft2: headAt(124),
  headLeft3: headAt(22),
  headRight1: headAt(590),
  headRight2: headAt(692),
  headRight3: headAt(794),
  laRound: name('', {
    y: 150,
    width: 900,
    align: 'center',
    on: 'night',
    fontSize: 34,
    stroke: 6,
    strokeColor: '#1f323b',
  }),
});
export default ui;
export class BattleMultViewUI extends layoutClass<typeof ui>('uilayer/battle/BattleMultView.scene') {}
