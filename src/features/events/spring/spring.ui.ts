/*
 * Describes the scenes for the wishes and the siege as trees of named nodes. Each `layout` call
 * takes a scene path, a width and height, and the nodes; the class after it is built from the same
 * path and takes its node names from the type of that layout. A path or node name changed in one
 * place therefore has to change in the other and in the code that uses the view. Nodes inside a
 * box are placed from the corner of that box, not of the page.
 */
import { box, button, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import {
  body,
  mainButton,
  name,
  paper,
  plaque,
  popupFrame,
  progressBar,
  quietButton,
  redDot,
  secondButton,
} from '../../../ui/widgets/look';

/**
 * One card, 380 square. Everything is centred by hand: the goods stand at x 190, the bar leaves 40
 * on both sides (40 + 300 + 40) and the button 100 (100 + 180 + 100), so a new width means new
 * numbers for all of them.
 */
const wish = layout('uilayer/newyear/NewYearLuckItem.scene', 380, 380, {
  img_ground: image('', { width: 380, height: 380, sliceGrid: '80,24,24,24' }),
  lb_name: name('', { y: 18, width: 380, align: 'center', on: 'night', fontSize: 32 }),
  sp_goods: sprite({ x: 190, y: 154 }),
  box_full: progressBar({ x: 40, y: 248, width: 300, height: 28 }, 'red'),
  btn_pick: secondButton('挑一样', { x: 100, y: 290, width: 180, small: true }),
  img_red: redDot(280, { y: 284 }),
});
export class WishUI extends layoutClass<typeof wish>('uilayer/newyear/NewYearLuckItem.scene') {}

/** Four wishes that grow with every firecracker. */
const wishes = layout('uilayer/newyear/NewYearLuck.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 840, ...spare({ grows: 1 }) }),
  sp_wishes: sprite({ x: 62, y: 446, ...spare({ sinks: 0.5 }) }),
  sp_draws: sprite({ y: 1290, ...spare({ sinks: 1 }) }),
});
/**
 * The cards go into `sp_wishes` at x 62. With the same margin on the right 776 are left, which is
 * room for two cards of 380 and a gap of 16.
 */
export class WishPageUI extends layoutClass<typeof wishes>('uilayer/newyear/NewYearLuck.scene') {}

/**
 * A row of the list below. The minus, the number and the plus touch without gaps from x 410 to
 * 600, and `img_taken` covers the same place from 440 to 590, so a row is readable only when one
 * of the two is shown.
 */
const pick = layout('uilayer/newyear/NewYearLuckPopItem.scene', 630, 160, {
  _ground: image('res/common/element/vq_panel_08.png', { width: 630, height: 152, sliceGrid: '36,36,36,36' }),
  sp_goods: sprite({ x: 20, y: 16 }),
  lb_name: name('', { x: 160, y: 36, width: 240, fontSize: 27, overflow: 'shrink' }),
  lb_left: body('', { x: 160, y: 82, width: 240, fontSize: 26 }),
  btn_less: quietButton('－', { x: 410, y: 44, width: 60, small: true }),
  lb_chosen: label('', { x: 470, y: 60, width: 70, align: 'center', fontSize: 30, bold: true, color: '#2b3538' }),
  btn_more: quietButton('＋', { x: 540, y: 44, width: 60, small: true }),
  img_taken: image('res/common/artword/vq_yz_ylq.png', { x: 440, y: 22, width: 150, height: 106 }),
});
export class WishPickUI extends layoutClass<typeof pick>('uilayer/newyear/NewYearLuckPopItem.scene') {}

/**
 * Has to come after `pick`, because the list takes that layout as its cell while this constant is
 * being built. The height of 670 holds four rows: 4 × 160 and three gaps of 8 make 664.
 */
const picks = layout('uilayer/newyear/NewYearLuckPop.scene', 720, 1000, {
  root: popupFrame(
    '挑一样带走',
    { height: 1000 },
    {
      lb_picks: name('', { y: 118, width: 720, align: 'center', fontSize: 28 }),
      lst_items: list({ x: 45, y: 176, width: 630, height: 670, cell: pick, elastic: true, spaceY: 8 }),
      btn_ok: mainButton('带走', { x: 220, y: 872 }),
      img_red: redDot(500, { y: 866 }),
    },
  ),
});
export class WishPicksUI extends layoutClass<typeof picks>('uilayer/newyear/NewYearLuckPop.scene') {}

/** The bear before the village, and those who talk it into going home. */
const siege = layout('uilayer/newyear/NewYearTuWei.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_top: box(
    { y: 446, width: 900, height: 210, mouseThrough: true },
    {
      _card: paper({ x: 50, width: 800, height: 212 }),
      lb_points: name('', { y: 10, width: 900, align: 'center', fontSize: 28 }),
      sp_steps: sprite({ x: 100, y: 52 }),
    },
  ),
  sp_people: sprite({ y: 0, ...spare({ sinks: 0.5 }) }),
  sp_foot: box(
    { y: 1310, width: 900, height: 150, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      _left: plaque({ x: 300, y: -12, width: 300, height: 56 }),
      lb_left: name('', { width: 900, align: 'center', on: 'night', fontSize: 28 }),
      btn_fight: mainButton('劝它回去', { x: 310, y: 52 }),
      img_red: redDot(590, { y: 46 }),
    },
  ),
});
/**
 * `sp_top` and `sp_foot` are as wide as the page and let touches through, so that their empty
 * parts don't keep them from the people drawn between them.
 */
export class SiegePageUI extends layoutClass<typeof siege>('uilayer/newyear/NewYearTuWei.scene') {}

/**
 * The model stands on its foot point at the bottom centre. The title is anchored at its lower
 * edge, so a taller picture grows upwards from y 36 and doesn't run into the name at y 38.
 */
const figure = layout('uilayer/newyear/NewYearPlayerItem.scene', 200, 240, {
  sp_model: sprite({ x: 100, y: 236 }),
  img_title: image('', { x: 100, y: 36, anchorX: 0.5, anchorY: 1, scaleX: 0.82, scaleY: 0.82 }),
  lb_name: label('', {
    y: 38,
    width: 200,
    align: 'center',
    fontSize: 26,
    bold: true,
    stroke: 5,
    strokeColor: '#1b2326',
  }),
  _press: button('', { mouseEnabled: false }),
});
export class FigureUI extends layoutClass<typeof figure>('uilayer/newyear/NewYearPlayerItem.scene') {}
