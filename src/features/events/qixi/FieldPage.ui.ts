/*
 * Lays out the flower field: a single bed, and the page with its stage, a sprite for the beds and
 * a foot with hint, cost and buttons. FieldPage adds the beds to that sprite, so their offsets
 * count from its origin at 375, 820.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { hint, mainButton, plaque, redDot, secondButton } from '../../../ui/widgets/look';

const bed = layout('uilayer/act2308/act230822/Act230822FuLiUnit.scene', 260, 220, {
  img_bed: image('', { width: 260, height: 220 }),
});
/**
 * The size matches the 260x220 in the names of the pictures that FieldPage sets.
 */
export class FlowerBedUI extends layoutClass<typeof bed>('uilayer/act2308/act230822/Act230822FuLiUnit.scene') {}

/** Six beds under the stars, and what the player does in them. */
const ui = layout('uilayer/act2308/act230822/Act230822FuLi.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 416, width: 840, height: 832, ...spare({ grows: 1 }) }),
  sp_beds: sprite({ x: 375, y: 820, ...spare({ sinks: 0.5 }) }),
  sp_foot: box(
    { y: 1258, width: 900, height: 220, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      lb_hint: hint('', { y: 2, width: 900, align: 'center', fontSize: 26 }),
      img_cost: plaque({ x: 440, y: 44, width: 280, height: 56 }),
      lb_cost: htmlLabel('', { x: 440, y: 50, width: 280, align: 'center', fontSize: 30, color: '#fbf6ea' }),
      btn_tasks: secondButton('攒些露水', { x: 130, y: 116 }),
      red_tasks: redDot(410, { y: 110 }),
      btn_plant: mainButton('', { x: 440, y: 116 }),
      red_plant: redDot(720, { y: 110 }),
    },
  ),
});
export default ui;
/**
 * The cost spans x 440 to 720 right above the planting button, whose red dot sits at the same
 * right edge.
 */
export class FieldPageUI extends layoutClass<typeof ui>('uilayer/act2308/act230822/Act230822FuLi.scene') {}
