/*
 * Lays out the ladder page and one stage of its list. The list stands on the left, and beside it a
 * box with the hero, the name plate and the prize, with rewards and the fight button in a box
 * below. XiakeShilian.ts fills these nodes by name and hands the whole layout to StageHero as
 * well, so a renamed node can matter in both places. The prize button has no label; it lies over
 * the prize picture and takes the press for it.
 */
import { box, button, image, layout, layoutClass, list, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { mainButton, name, plaque, redDot } from '../../../ui/widgets/look';

/**
 * Shared by the texts on the plates and spread first, so that a label can add its own place and
 * size. The const keeps values such as center as literal types instead of plain strings.
 */
const CENTRED = { on: 'night', align: 'center', valign: 'middle', overflow: 'shrink' } as const;
const OUTLINED = { stroke: 5, strokeColor: '#1f323b' } as const;
/**
 * Used for the cell and for the width of the list, so both change together. The list begins at x
 * 56 and ends at 252, just before the hero's box at 270; a wider stage would run into it.
 */
const STAGE = { width: 196, height: 84 } as const;

/**
 * The button is 8 lower than its cell, which makes the gap between stages, as the list sets no
 * spacing of its own. Lock and tick share the right corner.
 */
const stage = layout('uilayer/activityshilian/shilian/ShilianPassItem.scene', STAGE.width, STAGE.height, {
  btn_stage: button('', {
    width: STAGE.width,
    height: STAGE.height - 8,
    sliceGrid: '24,24,24,24',
    labelSize: 28,
    labelFont: 'serif',
    labelBold: true,
    labelColors: '#f6eedb',
    labelPadding: '0,0,5,0',
  }),
  img_lock: image('res/common/element/vq_lock.png', { x: 162, y: 8, width: 28, height: 28 }),
  img_done: image('res/common/element/vq_dui_01.png', { x: 158, y: 8, width: 30, height: 30 }),
});
/**
 * ShilianPassItem extends this and sets the label, the skin and both marks for each stage.
 */
export class ShilianPassItemUI extends layoutClass<typeof stage>(
  'uilayer/activityshilian/shilian/ShilianPassItem.scene',
) {}

/** The stages on the left, who waits on the chosen one on the right. */
const ui = layout('uilayer/activityshilian/shilian/XiakeShilian.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  lst_stages: list({
    x: 56,
    y: 456,
    width: STAGE.width,
    height: 744,
    cell: stage,
    elastic: true,
    ...spare({ grows: 1 }),
  }),
  sp_who: box(
    { x: 270, y: 470, width: 580, height: 740, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      img_light: image('res/room/light.png', { x: 90, y: 520, width: 400, height: 110 }),
      sp_model: sprite({ x: 290, y: 574 }),
      _shelf: plaque({ x: 416, y: 4, width: 174, height: 172 }),
      sp_prize: sprite({ x: 507, y: 75 }),
      img_prize: image('', { x: 452, y: 20, width: 110, height: 110 }),
      lb_prize: name('', { ...CENTRED, x: 412, y: 132, width: 180, height: 34, fontSize: 26, ...OUTLINED }),
      btn_prize: button('', { x: 430, y: 10, width: 150, height: 160 }),
      _plate: plaque({ x: 90, y: 610, width: 400, height: 108 }),
      img_plate: image('', { x: 104, y: 622, width: 44, height: 44 }),
      img_job: image('', { x: 106, y: 624, width: 40, height: 40 }),
      lb_name: name('', { ...CENTRED, x: 150, y: 616, width: 280, height: 48, fontSize: 32 }),
      lb_power: name('', { ...CENTRED, x: 90, y: 662, width: 400, height: 42, fontSize: 26, color: '#f0ddac' }),
    },
  ),
  sp_low: box(
    { y: 1216, width: 900, height: 250, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      _rewards: plaque({ x: 60, y: 10, width: 780, height: 126 }),
      sp_goods: sprite({ x: 450, y: 73 }),
      btn_fight: mainButton('挑战', { x: 310, y: 150 }),
      img_red: redDot(590, { y: 146 }),
      img_over: image('res/common/artword/vq_bg_sl.png', { x: 400, y: 142, width: 100, height: 100, visible: false }),
    },
  ),
});
export default ui;
/**
 * The page class is typed with the whole tree, so nodes inside the boxes, such as btn_fight, are
 * reached directly on ui.
 */
export class XiakeShilianUI extends layoutClass<typeof ui>('uilayer/activityshilian/shilian/XiakeShilian.scene') {}
