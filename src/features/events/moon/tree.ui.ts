/*
 * Describes the tree page, the gift that hangs on the tree, and the two popups for axes and the
 * card. Each layout is paired with a class whose fields follow the names given here, and the texts
 * left empty are for the code behind to fill. The positions depend on one another, above all those
 * of the tree and its gifts.
 */
import { box, htmlLabel, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { mainButton, name, plaque, popupFrame, quietButton, redDot, secondButton } from '../../../ui/widgets/look';
import offerRow from '../../../ui/widgets/OfferRow.ui';

/**
 * The string ends at y 34, a little below the top of the goods at 30, so it reaches them without a
 * gap. The goods are drawn 90 wide from x 3, which leaves 3 points on either side of the 96.
 */
const gift = layout('uilayer/act2309/act230912/Act230912FMAward.scene', 96, 130, {
  _string: image('res/common/element/vq_plaque.png', { x: 47, y: -4, width: 3, height: 38 }),
  sp_good: sprite({ x: 3, y: 30 }),
});
export class TreeGiftUI extends layoutClass<typeof gift>('uilayer/act2309/act230912/Act230912FMAward.scene') {}

/** The old tree, what hangs on its withered half, and somebody with an axe. */
const ui = layout('uilayer/act2309/act230912/Act230912FaMu.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 416, width: 840, height: 832, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 424, width: 900, height: 830, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      img_tree: image('', { x: 450, y: 822, width: 800, height: 800, anchorX: 0.5, anchorY: 1 }),
      sp_gifts: sprite({ x: 50, y: 22 }),
      sp_role: sprite({ x: 560, y: 800 }),
      lb_round: name('', {
        x: 60,
        y: 590,
        width: 300,
        align: 'center',
        on: 'night',
        fontSize: 40,
        stroke: 6,
        strokeColor: '#1b2326',
      }),
      btn_preview: quietButton('预览', { x: 126, y: 660, small: true }),
    },
  ),
  sp_foot: box(
    { y: 1264, width: 900, height: 210, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      btn_ways: secondButton('去领小斧', { x: 60, y: 108, width: 230 }),
      red_ways: redDot(290, { y: 102 }),
      btn_cut: mainButton('劈一下', { x: 310, y: 108 }),
      btn_card: secondButton('斧匠牌', { x: 610, y: 108, width: 230 }),
      red_card: redDot(840, { y: 102 }),
      img_cost: plaque({ x: 330, y: 40, width: 240, height: 56 }),
      lb_cost: htmlLabel('', { x: 330, y: 46, width: 240, align: 'center', fontSize: 30, color: '#fbf6ea' }),
      lb_done: label('枯枝都劈完了，活的那半边留给明年', {
        y: 54,
        width: 900,
        align: 'center',
        fontSize: 28,
        color: '#5e6462',
      }),
    },
  ),
});
export default ui;
/**
 * The tree is 800 wide and anchored at the middle of its foot, at 450, 822, so its top left corner
 * lies at 50, 22. That is where sp_gifts sits, which lets the hooks be given in points of the
 * picture; move one and the other must follow. The anchor also makes the tree sway about its foot.
 */
export class TreePageUI extends layoutClass<typeof ui>('uilayer/act2309/act230912/Act230912FaMu.scene') {}

/**
 * The list ends at y 1104, 18 above the button for all, so a taller list would run into it.
 */
const ways = layout('uilayer/act2309/act230912/Act230912MoreTip.scene', 840, 1240, {
  root: popupFrame(
    '哪里领小斧',
    { width: 840, height: 1240 },
    {
      lst_ways: list({
        x: 39,
        y: 134,
        width: 762,
        height: 970,
        cell: offerRow,
        elastic: true,
        spaceY: 8,
      }),
      btn_all: mainButton('全部补领', { x: 280, y: 1122 }),
    },
  ),
});
export class AxeWaysUI extends layoutClass<typeof ways>('uilayer/act2309/act230912/Act230912MoreTip.scene') {}

/**
 * The light and the goods share the point 360, 256 in the middle of the width. The stamp img_yet
 * takes the button's place, which is why it starts hidden.
 */
const card = layout('uilayer/act2309/act230912/Act230912TQTip.scene', 720, 520, {
  root: popupFrame(
    '斧匠牌',
    { height: 520 },
    {
      _text: name('斧匠手熟，一次给你备齐', { y: 116, width: 720, align: 'center', fontSize: 28 }),
      sp_light: sprite({ x: 360, y: 256 }),
      sp_goods: sprite({ x: 360, y: 256 }),
      btn_ok: mainButton('', { x: 220, y: 380 }),
      img_red: redDot(500, { y: 374 }),
      img_yet: image('res/common/artword/vq_yz_ylq.png', { x: 290, y: 370, width: 140, height: 100, visible: false }),
    },
  ),
});
export class AxeCardUI extends layoutClass<typeof card>('uilayer/act2309/act230912/Act230912TQTip.scene') {}
