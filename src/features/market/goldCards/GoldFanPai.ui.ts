/*
 * Lays out three things: a single card, the table page and the view in which a card turns. The
 * page holds only empty places for the cards, the step bar and the shuffle effect, which
 * GoldFanPai fills at run time. Taps are caught by buttons as large as the area they serve,
 * btn_turn for a card and btn_mask for the turning view, so the pictures need no handlers.
 */
import { box, button, htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { innerPanel, mainButton, name, quietButton } from '../../../ui/widgets/look';

/**
 * Holds no font size, so each label gives its own.
 */
const COUNT = { align: 'center', bold: true, color: '#fbf6ea', stroke: 6, strokeColor: '#1b2326' } as const;

/**
 * The picture is anchored in its middle, at 104 and 132 of 208 by 264, so mirroring it by scaleX
 * leaves it in place. Icon and count share sp_grp, which Card hides while the card is face down.
 */
const card = layout('uilayer/goldfp/GoldFanPaiCard.scene', 208, 264, {
  img_bg: image('', { x: 104, y: 132, width: 208, height: 264, anchorX: 0.5, anchorY: 0.5 }),
  sp_eff: sprite({ x: 104, y: 132 }),
  sp_grp: box(
    { width: 208, height: 264, mouseThrough: true },
    {
      img_icon: image('', { x: 56, y: 76, width: 96, height: 96 }),
      lb_num: label('', { ...COUNT, y: 176, width: 208, fontSize: 27 }),
    },
  ),
  btn_turn: button('', { width: 208, height: 264 }),
});
export class GoldFanPaiCardUI extends layoutClass<typeof card>('uilayer/goldfp/GoldFanPaiCard.scene') {}

/** Presents above, six cards on the table, and what the next ones cost below. */
const ui = layout('uilayer/goldfp/GoldFanPai.scene', 900, 1600, {
  _steps: innerPanel({ x: 50, y: 422, width: 800, height: 168 }),
  sp_steps: box({ x: 86, y: 432, width: 686, height: 150, mouseThrough: true }),
  img_stage: image('', { x: 30, y: 598, width: 840, height: 740, ...spare({ grows: 1 }) }),
  sp_table: box(
    { y: 598, width: 900, height: 740, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      lb_free: name('', { x: 40, y: 22, width: 820, on: 'night', fontSize: 30, ...COUNT }),
      sp_cards: sprite({ x: 122, y: 96, scaleX: 0.96, scaleY: 0.96 }),
      sp_shuffle: sprite({ x: 450, y: 380 }),
    },
  ),
  sp_foot: box(
    { y: 1350, width: 900, height: 120, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      btn_chances: quietButton('看看有什么', { x: 60, y: 14, width: 260, height: 80, labelSize: 30 }),
      btn_refresh: mainButton('换一桌', { x: 350, y: 14, width: 260, height: 80, labelSize: 32 }),
      lb_cost: htmlLabel('', { x: 622, y: 36, width: 230, fontSize: 27, color: '#2b3538', overflow: 'shrink' }),
    },
  ),
});
export default ui;
export class GoldFanPaiUI extends layoutClass<typeof ui>('uilayer/goldfp/GoldFanPai.scene') {}

/**
 * The mask and the button reach from -120 to 1020, 120 beyond the width of 900 on either side.
 * Effect, face and icon share the middle at 450, 760, so the item appears on the face of the
 * turned card.
 */
const reveal = layout('uilayer/goldfp/GoldFPEff.scene', 900, 1600, {
  img_mask: image('res/common/element/vq_mask_02.png', { x: -120, width: 1140, height: 2027, alpha: 0.75 }),
  sp_eff: sprite({ x: 450, y: 760 }),
  img_face: image('', { x: 450, y: 760, width: 258, height: 328, anchorX: 0.5, anchorY: 0.5 }),
  img_icon: image('', { x: 450, y: 760, width: 130, height: 130, anchorX: 0.5, anchorY: 0.5 }),
  lb_name: name('', { y: 990, width: 900, on: 'night', fontSize: 40, ...COUNT }),
  btn_mask: button('', { x: -120, width: 1140, height: 2027 }),
});
export class GoldFPEffUI extends layoutClass<typeof reveal>('uilayer/goldfp/GoldFPEff.scene') {}
