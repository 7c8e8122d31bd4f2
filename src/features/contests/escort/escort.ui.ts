/*
 * Lays out the windows of the escort: the road, the carts on it, the dialogs and the rows of their
 * lists. Each layout is a constant tree of parts, and the class exported after it takes its type
 * from that tree, so a view reads a named part directly however deep it lies. Row layouts are also
 * handed to a list as its cell, which is why they stand before the window that uses them.
 * Positions are fixed numbers that depend on each other, so a change to one size usually asks for
 * changes to its neighbours.
 */
import { box, htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../engine';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  namedSign,
  paper,
  plaque,
  popupFrame,
  redDot,
  secondButton,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Common folder of the pictures on the signs below the road.
 */
const SIGN = 'res/common/funcicon/';
/**
 * For lines centred over the full width of the road, which is 900.
 */
const WIDE = { width: 900, align: 'center' } as const;
/**
 * Shared by both names so that they mirror each other: the left one spans -212 to -32 and the
 * right one 32 to 212. A longer name shrinks to fit 180.
 */
const RIDER = {
  y: -4,
  width: 180,
  align: 'center',
  fontSize: 26,
  stroke: 3,
  strokeColor: '#f6efdd',
  overflow: 'shrink',
} as const;
/**
 * The arrows flank the plate, which spans -84 to 84: the left one ends at -86 and the right one
 * begins at 86.
 */
const ARROW = { width: 34, height: 34 } as const;

/** A cart with its two sides; its wheels stand on the origin. */
const cart = layout('uilayer/biaoju/CartView.scene', 0, 0, {
  sp_robbers: sprite(),
  sp_cart: sprite(),
  sp_guards: sprite(),
  lb_left: name('', { ...RIDER, x: -212 }),
  lb_right: name('', { ...RIDER, x: 32 }),
  img_left: image('res/common/element/vq_arrow_left.png', { x: -120, y: -106, ...ARROW }),
  img_right: image('res/common/element/vq_arrow_right.png', { x: 86, y: -106, ...ARROW }),
  _plate: plaque(
    { x: -84, y: -124, width: 168, height: 40 },
    {
      lb_time: body('', {
        on: 'night',
        x: 6,
        width: 156,
        height: 40,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        overflow: 'shrink',
      }),
    },
  ),
});
/**
 * The parts lie around x 0 and mostly at negative y, so whoever places this view gives it the
 * point on the ground under the cart, as a lane does with its lower edge.
 */
export class CartViewUI extends layoutClass<typeof cart>('uilayer/biaoju/CartView.scene') {}

/**
 * The lanes are added to spr_carroot, which has no offset, so their positions count from the
 * frame's content. The last lane ends at 1355, above the signs at 1440; more lanes or a larger
 * step would run into them. The sky panel takes no touches, since it serves just for the birds.
 * The signs stand 140 apart, and the last place is shared by two of them, between which the view
 * chooses by whose agency is shown.
 */
const road = layout('uilayer/biaoju/BiaoJuSys.scene', 900, 1600, {
  root: sceneFrame('镖局', 'res/contest/place_road_1140x2300.jpg', {
    pn_sky: panel({ y: 110, width: 900, height: 330, mouseEnabled: false }),
    _state: plaque({ x: 210, y: 130, width: 480, height: 84 }),
    lb_owner: name('', { ...WIDE, on: 'night', y: 134, fontSize: 30 }),
    lb_bsnum: body('', { ...WIDE, on: 'night', y: 174, fontSize: 26 }),
    spr_carroot: sprite(),
    _low: low({
      btn_bs: namedSign(`${SIGN}mingdan.png`, '镖师', 100, { x: 120, y: 1440 }, { red_biaos: redDot(100) }),
      btn_qb: namedSign(`${SIGN}yunbiao.png`, '抢镖', 100, { x: 260, y: 1440 }),
      btn_jl: namedSign(`${SIGN}renwu.png`, '记录', 100, { x: 400, y: 1440 }),
      btn_lb: namedSign(`${SIGN}gift.png`, '礼包', 100, { x: 540, y: 1440 }),
      // Only one of them shows.
      btn_ref: namedSign(`${SIGN}refresh.png`, '换货', 100, { x: 680, y: 1440 }),
      btn_wdbj: namedSign(`${SIGN}jianghu.png`, '回镖局', 100, { x: 680, y: 1440 }),
    }),
  }),
});
export class BiaoJuSysUI extends layoutClass<typeof road>('uilayer/biaoju/BiaoJuSys.scene') {}

/**
 * lb_status at y 680 lies within the height of spr_subadd, 638 to 710, so the two can't be shown
 * together without overlapping. The box is centred, (760 - 340) / 2 = 210, and inside it the
 * number from 90 to 250 leaves 10 to the button on either side.
 */
const dialog = layout('uilayer/biaoju/BiaoJuCar.scene', 760, 860, {
  root: popupFrame(
    '镖车',
    { width: 760, height: 860 },
    {
      _field: innerPanel({ x: 36, y: 120, width: 688, height: 270 }),
      sp_cart: sprite({ x: 380, y: 320 }),
      lb_kind: name('', { y: 408, width: 760, align: 'center', fontSize: 32 }),
      _reward: hint('送到可得', { x: 60, y: 482, fontSize: 26 }),
      sp_reward: sprite({ x: 190, y: 454 }),
      lb_bcsx: body('', { x: 430, y: 482, fontSize: 26 }),
      lb_endtime: htmlLabel('', { x: 40, y: 590, width: 680, align: 'center', fontSize: 28, color: '#964a14' }),
      lb_status: name('', { y: 680, width: 760, align: 'center', fontSize: 30 }),
      spr_subadd: box(
        { x: 210, y: 638, width: 340, height: 72 },
        {
          btn_sub1: secondButton('−', { width: 80, small: true }),
          lb_selnum: name('', { x: 90, width: 160, height: 66, align: 'center', valign: 'middle', fontSize: 34 }),
          btn_add1: secondButton('＋', { x: 260, width: 80, small: true }),
        },
      ),
      btn_yb: mainButton('出发', { x: 240, y: 736 }),
    },
  ),
});
export class BiaoJuCarUI extends layoutClass<typeof dialog>('uilayer/biaoju/BiaoJuCar.scene') {}

/**
 * The full-width lines must match the 720 of the window to stay centred. lb_yb keeps 60 free on
 * both sides and is an html label, so its text may carry markup.
 */
const fresh = layout('uilayer/biaoju/BiaoJuFresh.scene', 720, 440, {
  root: popupFrame(
    '换一批货',
    { height: 440 },
    {
      _words: body('停着的镖车都换新货，路上的不动。', { y: 130, width: 720, align: 'center', fontSize: 28 }),
      lb_count: body('', { y: 190, width: 720, align: 'center', fontSize: 28 }),
      lb_yb: htmlLabel('', { x: 60, y: 244, width: 600, align: 'center', fontSize: 30, color: '#2b3538' }),
      btn_ok: mainButton('换货', { x: 220, y: 310 }),
    },
  ),
});
export class BiaoJuFreshUI extends layoutClass<typeof fresh>('uilayer/biaoju/BiaoJuFresh.scene') {}

// ---- guards ----

const guarded = layout('uilayer/biaoju/BiaoJuEscortUnit.scene', 760, 290, {
  _row: listRow({ width: 760, height: 280 }),
  lb_title: name('', { x: 28, y: 16, width: 420, overflow: 'shrink' }),
  lb_lv: body('', { x: 480, y: 18, width: 250, align: 'right' }),
  sp_cart: sprite({ x: 290, y: 220 }),
  btn_back: secondButton('召回', { x: 584, y: 96, width: 156, small: true }),
  btn_go: secondButton('前往', { x: 584, y: 180, width: 156, small: true }),
});
/**
 * The row is drawn 280 high in a cell of 290; the remaining 10 form the gap between two entries of
 * the list.
 */
export class BiaoJuEscortUnitUI extends layoutClass<typeof guarded>('uilayer/biaoju/BiaoJuEscortUnit.scene') {}

/** The length of the bar of tiredness. */
export const TIRED_BAR = 706;

/**
 * Point and name share the middle x 50: the point spans 36 to 64, the name -10 to 110. The name is
 * wider than the node, so close neighbours can touch.
 */
const node = layout('uilayer/biaoju/BiaoJuEscortNode.scene', 100, 70, {
  img_point: image('res/biaoju/point_01.png', { x: 36, width: 28, height: 28 }),
  lb_name: body('', { x: -10, y: 34, width: 120, align: 'center', fontSize: 26 }),
});
export class BiaoJuEscortNodeUI extends layoutClass<typeof node>('uilayer/biaoju/BiaoJuEscortNode.scene') {}

/**
 * The nodes are lined up with the bar: sp_nodes at 12 plus the middle of a node at 50 gives 62,
 * the bar's left end, so a node at x 0 marks its start and one at x TIRED_BAR its end. Both are
 * centred on y 300. The pale yellow bar is the track, and img_bar lies over it at the same size,
 * so shortening its width uncovers the track. Moving the bar means moving sp_nodes as well.
 */
const guards = layout('uilayer/biaoju/BiaoJuEscort.scene', 830, 1040, {
  root: popupFrame(
    '镖师',
    { width: 830, height: 1040 },
    {
      lb_bsnum: name('', { x: 48, y: 116, fontSize: 36 }),
      lb_free: body('', { x: 190, y: 122, fontSize: 28 }),
      lb_price: htmlLabel('', { x: 400, y: 122, width: 190, align: 'right', fontSize: 28, color: '#2b3538' }),
      btn_zm: mainButton('招募', { x: 606, y: 104, width: 180 }),
      red_zm: redDot(786, { y: 100 }),
      lb_state: body('', { x: 48, y: 204, width: 740, fontSize: 26, overflow: 'shrink' }),
      lb_double: hint('', { x: 48, y: 242, width: 740 }),
      _bar: image('res/common/element/vq_progress_yellow.png', {
        x: 62,
        y: 294,
        width: TIRED_BAR,
        height: 12,
        alpha: 0.25,
      }),
      img_bar: image('res/common/element/vq_progress_red.png', { x: 62, y: 294, width: TIRED_BAR, height: 12 }),
      sp_nodes: sprite({ x: 12, y: 286 }),
      lst_bs: list({ x: 35, y: 380, width: 760, height: 610, cell: guarded, elastic: true }),
      lb_empty: hint('', { y: 640, width: 830, align: 'center', fontSize: 26 }),
    },
  ),
});
export class BiaoJuEscortUI extends layoutClass<typeof guards>('uilayer/biaoju/BiaoJuEscort.scene') {}

/**
 * A small card without a popup frame. The description wraps at 440, which leaves 28 on both sides
 * of the 496.
 */
const tip = layout('uilayer/biaoju/BiaoJuEscortTip.scene', 496, 190, {
  box_tip: box(
    { width: 496, height: 190 },
    {
      _paper: paper({ width: 496, height: 190 }),
      lb_name: name('', { x: 28, y: 24, fontSize: 30 }),
      lb_desc: htmlLabel('', { x: 28, y: 74, width: 440, fontSize: 26, color: '#2b3538', leading: 6 }),
    },
  ),
});
export class BiaoJuEscortTipUI extends layoutClass<typeof tip>('uilayer/biaoju/BiaoJuEscortTip.scene') {}

// ---- other agencies ----

const house = layout('uilayer/biaoju/BiaoJuLootUnit.scene', 772, 250, {
  _row: listRow({ width: 772, height: 240 }),
  img_group: image('', { x: 598, y: 14, width: 150, height: 50 }),
  sp_head: sprite({ x: 22, y: 16 }),
  lb_title: name('', { x: 140, y: 38, width: 400, overflow: 'shrink' }),
  sp_carts: sprite({ x: 24, y: 124 }),
  btn_go: secondButton('前往', { x: 598, y: 130, width: 156, small: true }),
});
/**
 * The title ends at 540, short of the group picture at 598. The heads and carts are empty sprites,
 * to be filled for each row.
 */
export class BiaoJuLootUnitUI extends layoutClass<typeof house>('uilayer/biaoju/BiaoJuLootUnit.scene') {}

/**
 * The list is 860 high and a cell 250, so three rows fit and part of a fourth shows that there is
 * more. img_empty is a line of text in spite of its name, and it starts visible, so the window has
 * to hide it when there are houses to list.
 */
const loot = layout('uilayer/biaoju/BiaoJuLoot.scene', 840, 1100, {
  root: popupFrame(
    '抢镖',
    { width: 840, height: 1100 },
    {
      lb_time: body('', { x: 48, y: 130, width: 460, fontSize: 26 }),
      btn_ref: secondButton('换一批', { x: 606, y: 112, width: 180, small: true }),
      pl_item: list({ x: 34, y: 196, width: 772, height: 860, cell: house, elastic: true }),
      img_empty: hint('附近没有别的镖局，风很大', { y: 580, width: 840, align: 'center', fontSize: 26 }),
    },
  ),
});
export class BiaoJuLootUI extends layoutClass<typeof loot>('uilayer/biaoju/BiaoJuLoot.scene') {}

/**
 * sp_goods sits at 360, half the width, so goods placed around its origin are centred. The button
 * has no caption here, and the window must set one.
 */
const gift = layout('uilayer/biaoju/BiaoJuGift.scene', 720, 620, {
  root: popupFrame(
    '镖局礼包',
    { height: 620 },
    {
      lb_rebate: name('', { y: 128, width: 720, align: 'center', fontSize: 44, color: '#b33b2b' }),
      lbl_goumai: body('', { y: 196, width: 720, align: 'center', fontSize: 26 }),
      sp_goods: sprite({ x: 360, y: 330 }),
      btn_func: mainButton('', { x: 220, y: 480 }),
    },
  ),
});
export class BiaoJuGiftUI extends layoutClass<typeof gift>('uilayer/biaoju/BiaoJuGift.scene') {}

/**
 * The title ends at 430, just before the time at 440, and the text ends at 580, before the button
 * at 598. Widening either one needs room from its neighbour.
 */
const record = layout('uilayer/biaoju/BiaoJuLogUnit.scene', 772, 170, {
  _row: listRow({ width: 772, height: 162 }),
  sp_head: sprite({ x: 20, y: 22 }),
  lb_title: name('', { x: 150, y: 22, width: 280, overflow: 'shrink' }),
  lb_time: hint('', { x: 440, y: 26 }),
  lb_text: htmlLabel('', { x: 150, y: 72, width: 430, fontSize: 26, color: '#2b3538' }),
  btn_go: secondButton('前往', { x: 598, y: 52, width: 156, small: true }),
});
export class BiaoJuLogUnitUI extends layoutClass<typeof record>('uilayer/biaoju/BiaoJuLogUnit.scene') {}

/**
 * Here the line for an empty log starts hidden, unlike the one in the list of other agencies, so
 * the window has to show it when there is nothing to list.
 */
const log = layout('uilayer/biaoju/BiaoJuLog.scene', 840, 1060, {
  root: popupFrame(
    '镖局记录',
    { width: 840, height: 1060 },
    {
      lst_bj: list({ x: 34, y: 120, width: 772, height: 890, cell: record, elastic: true }),
      img_empty: hint('一路平安，没什么可记', { y: 540, width: 840, align: 'center', fontSize: 26, visible: false }),
    },
  ),
});
export class BiaoJuLogUI extends layoutClass<typeof log>('uilayer/biaoju/BiaoJuLog.scene') {}

/**
 * A plate with a single line, inset by 20 on both sides: 20 + 380 + 20 = 420.
 */
const notice = layout('uilayer/biaoju/BiaoJuFinishTip.scene', 420, 80, {
  _plate: plaque({ width: 420, height: 76 }),
  lb_text: htmlLabel('', { x: 20, y: 20, width: 380, align: 'center', fontSize: 28, color: '#f4efe0' }),
});
export class BiaoJuFinishTipUI extends layoutClass<typeof notice>('uilayer/biaoju/BiaoJuFinishTip.scene') {}
