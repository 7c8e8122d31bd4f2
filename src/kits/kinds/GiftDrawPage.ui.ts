/*
 * Describes the page of the gift draw and the small cell that it repeats for each gift. The page
 * leaves sp_gifts empty and GiftDrawPage fills it with cells; pictures and words left blank here
 * are set there too. What lies below the stage's top shares the spare height through spare(), so
 * the great gift, its plaque and the grid sink by the same part and keep their distances.
 */
import { box, button, image, label, layout, layoutClass, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { itemCell, mainButton, plaque, redDot } from '../../ui/widgets/look';

/**
 * The light and the stamp start hidden and take no touches, so the goods beneath them can still be
 * touched. Both are centred across the 180 of the cell: 8 + 164 + 8 and 15 + 150 + 15.
 */
const gift = layout('uilayer/kinds/GiftCell.scene', 180, 172, {
  img_ground: image('', { width: 180, height: 172 }),
  sp_goods: box({ x: 24, y: 10, width: 132, height: 132 }, { box_cell: itemCell() }),
  img_light: image('res/newbie/GG_2002.png', {
    x: 8,
    y: -6,
    width: 164,
    height: 164,
    sliceGrid: '60,60,60,60',
    mouseEnabled: false,
    visible: false,
  }),
  img_won: image('res/common/artword/vq_yz_ylq.png', {
    x: 15,
    y: 30,
    width: 150,
    height: 92,
    mouseEnabled: false,
    visible: false,
  }),
});
export class GiftCellUI extends layoutClass<typeof gift>('uilayer/kinds/GiftCell.scene') {}

/** The great gift over twelve small ones. */
const ui = layout('uilayer/kinds/GiftDrawPage.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 944, ...spare({ grows: 1 }) }),
  sp_best: box(
    { x: 340, y: 458, width: 220, height: 220, ...spare({ sinks: 0.5 }) },
    {
      _ring: image('res/room/light.png', { x: -90, y: 96, width: 400, height: 160 }),
      sp_big: box({ x: 26, y: 22, width: 168, height: 168 }, { box_best: itemCell({ scaleX: 1.27, scaleY: 1.27 }) }),
      btn_best: button('', { width: 220, height: 220 }),
      img_bestred: redDot(200, { y: 14 }),
    },
  ),
  sp_told: plaque(
    { x: 170, y: 686, width: 560, height: 46, ...spare({ sinks: 0.5 }) },
    {
      lb_best: label('', {
        x: 12,
        width: 536,
        height: 46,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        color: '#fbf6ea',
        overflow: 'shrink',
      }),
    },
  ),
  sp_gifts: sprite({ x: 60, y: 750, ...spare({ sinks: 0.5 }) }),
  lb_draws: label('', {
    x: 60,
    y: 1406,
    width: 340,
    fontSize: 28,
    bold: true,
    color: '#2b3538',
    ...spare({ sinks: 1 }),
  }),
  btn_draw: mainButton('', { x: 450, y: 1380, width: 400, ...spare({ sinks: 1 }) }),
  img_red: redDot(850, { y: 1376, ...spare({ sinks: 1 }) }),
});
export default ui;
/**
 * The grid starts at x 60; four cells at a pitch of 200 end at 60 + 600 + 180 = 840, which leaves
 * 60 on the right as well.
 */
export class GiftDrawPageUI extends layoutClass<typeof ui>('uilayer/kinds/GiftDrawPage.scene') {}
