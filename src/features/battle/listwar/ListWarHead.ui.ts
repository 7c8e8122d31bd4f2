/*
 * Lays out the top of the war screen and the small pieces that belong to it: the card of a queue,
 * the sign of a buff and the tip with its text. The main scene hangs its parts on the left corner,
 * the right corner and the middle of the top edge, so x on the right side is negative and counts
 * from that edge. Heads, cards and buffs are added while the game runs, so their holders are empty
 * here. Code finds the nodes by their keys.
 */
import { htmlLabel, image, inner, layout, layoutClass, sprite } from '../../../engine';
import { body, name, plaque } from '../../../ui/widgets/look';
import type { BattleMulHead } from '../hud/BattleMulHead';
import { head } from '../hud/BattleMultView.ui';
import { on } from '../hud/sides.ui';

/**
 * The measure of a head. The text beside it starts from this value too, so both move together when
 * it changes.
 */
const HEAD = 108;
const TEXT = 186;
/** The next card covers the foot of this one, but not its name. */
const PITCH = 112;

/** Who waits in a queue; the next one's card glows, the player's own is golden. */
export const card = layout('uilayer/battle/listWar/WarQueueCard.scene', 104, 104, {
  img_card: image('', { x: -6, y: -6, width: 116, height: 128, sliceGrid: '20,20,20,20' }),
  img_head: image('', { x: 20, y: 6, width: 64, height: 64 }),
  lb_name: name('', { x: 7, y: 73, width: 90, align: 'center', on: 'night', fontSize: 26, overflow: 'shrink' }),
});

export class WarQueueCardUI extends layoutClass<typeof card>('uilayer/battle/listWar/WarQueueCard.scene') {}

/**
 * Mirrors the head and its lines of text for one side. On the left the head starts at 12 and the
 * text runs from 130 to 316; on the right the head starts at -120 and the text runs from -316 to
 * -130. Both stay within the ground plaque, which spans 4 to 330 on its side. Long names shrink to
 * the 186 of the line.
 */
const side = (isLeft: boolean) => {
  const x = isLeft ? 12 : -12 - HEAD;
  const text = isLeft ? HEAD + 22 : -HEAD - 22 - TEXT;
  const line = { x: text, width: TEXT, align: isLeft ? 'left' : 'right', on: 'night', overflow: 'shrink' } as const;
  return { x, line };
};
const [left, right] = [side(true), side(false)];

/**
 * Puts the shared head layout below the plaques, which end at 128. The x of a left head and its
 * partner on the right add up to 816, as in 226 + 590 and 22 + 794, so moving one head means
 * moving the other to keep the symmetry.
 */
const headAt = (x: number) => inner<BattleMulHead>(head, { x, y: 138 });
/** The first of each side stands nearest to the middle. */
const waveHeads = {
  waveLeft1: headAt(226),
  waveLeft2: headAt(124),
  waveLeft3: headAt(22),
  waveRight1: headAt(590),
  waveRight2: headAt(692),
  waveRight3: headAt(794),
};

/**
 * The waves, the round and the end time start hidden, and `ListWarHead` shows them when the war
 * has them. On the plate the round stands at 56 and the end time at 88, and the name moves up or
 * down to suit what is seen.
 */
const ui = layout('uilayer/battle/listWar/ListWarHead.scene', 900, 1600, {
  _left: sprite(on('TopLeft'), {
    sprHeadLeft: sprite(
      { mouseThrough: true },
      {
        _ground: plaque({ x: 4, y: 4, width: 326, height: 124 }),
        headLeft: sprite({ x: left.x, y: 12 }),
        laRoleNameLeft: name('', { ...left.line, y: 10, fontSize: 28 }),
        laLevelLeft: body('', { ...left.line, y: 45, fontSize: 26 }),
        fontZhanlLeft: body('', { ...left.line, y: 76, fontSize: 26, color: '#f0ddac' }),
        sprBuffLeft: sprite({ mouseThrough: true }),
      },
    ),
    boxAttackers: plaque(
      { x: 8, y: 136, width: 104, height: 46 },
      {
        _sign: name('攻', { x: 18, y: 6, color: '#a5cfbc', fontSize: 26 }),
        laAttNum: name('0', { x: 46, y: 5, width: 46, align: 'center', on: 'night', fontSize: 26 }),
      },
    ),
    spr_left: sprite({ x: 8, y: 190 }),
  }),
  _right: sprite(on('TopRight'), {
    sprHeadRight: sprite(
      { mouseThrough: true },
      {
        _ground: plaque({ x: -330, y: 4, width: 326, height: 124 }),
        headRight: sprite({ x: right.x, y: 12 }),
        laRoleNameRight: name('', { ...right.line, y: 10, fontSize: 28 }),
        laLevelRight: body('', { ...right.line, y: 45, fontSize: 26 }),
        fontZhanlRight: body('', { ...right.line, y: 76, fontSize: 26, color: '#f0ddac' }),
        sprBuffRight: sprite({ mouseThrough: true }),
      },
    ),
    boxDefenders: plaque(
      { x: -112, y: 136, width: 104, height: 46 },
      {
        _sign: name('守', { x: 18, y: 6, color: '#fa9a88', fontSize: 26 }),
        laDefNum: name('0', { x: 46, y: 5, width: 46, align: 'center', on: 'night', fontSize: 26 }),
      },
    ),
    spr_right: sprite({ x: -112, y: 190 }),
  }),
  box_waves: sprite({ visible: false }, waveHeads),
  _middle: sprite(on('Top'), {
    _city: plaque(
      { x: -110, y: 10, width: 220, height: 122 },
      {
        laCityName: name('', { y: 10, width: 220, align: 'center', fontSize: 34, overflow: 'shrink' }),
        sprRound: sprite(
          { visible: false },
          { laRound: body('', { y: 56, width: 220, align: 'center', on: 'night', fontSize: 26 }) },
        ),
        imgEndTime: sprite(
          { visible: false },
          { laEndTime: body('', { y: 88, width: 220, align: 'center', fontSize: 23, color: '#fa9a88' }) },
        ),
      },
    ),
  }),
});
export default ui;
export class ListWarHeadUI extends layoutClass<typeof ui>('uilayer/battle/listWar/ListWarHead.scene') {}

/** Something that works on a line-up; a touch explains it. */
export const buff = layout('uilayer/battle/listWar/HeadBuff.scene', 50, 50, {
  bufIcon: image('', { width: 42, height: 42 }),
  laLevel: body('', { x: 18, y: 24, on: 'night', fontSize: 26, bold: true, stroke: 4, strokeColor: '#1b2326' }),
});

export class HeadBuffUI extends layoutClass<typeof buff>('uilayer/battle/listWar/HeadBuff.scene') {}

/**
 * The text wraps at 380, which leaves a margin of 20 on both sides of the 420 wide plate.
 */
export const tip = layout('uilayer/battle/listWar/ListWarAoqiTip.scene', 420, 100, {
  imgBack: plaque(
    { width: 420, height: 100 },
    { laDes: htmlLabel('', { x: 20, y: 18, width: 380, wordWrap: true, color: '#e9e7dd', fontSize: 26, leading: 6 }) },
  ),
});

export class ListWarAoqiTipUI extends layoutClass<typeof tip>('uilayer/battle/listWar/ListWarAoqiTip.scene') {}

/**
 * Lets code that stacks cards use the measure of the layout. A card's image runs from -6 to 122
 * and the next begins at 112 - 6 = 106, so they overlap by 16, well below the top of the name at
 * 73.
 */
export const CARD_PITCH = PITCH;
/**
 * For `ListWarHead`, which creates the two heads in this size to fit the space left beside the
 * text.
 */
export const HEAD_SIZE = HEAD;
