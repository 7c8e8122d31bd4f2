/*
 * Lays out the rescue field and the box of one element. The order of the boxes in box_elements
 * matters: elements choose theirs by index, and later ones are drawn above.
 */
import { image, layout, layoutClass, sprite } from '../../../../engine';
import { body, paper } from '../../../../ui/widgets/look';
import { conditions } from '../hall.ui';

/**
 * Shared by elements and effects, so a star can start flying at the coordinates of its element.
 */
const FIELD = { x: 30, y: 70 } as const;

/**
 * The size is a default; each element sets its own.
 */
const item = layout('uilayer/travelgame/TravelRescueItem.scene', 120, 120, {
  sp_content: sprite(),
  box_click: sprite({ width: 120, height: 120 }),
});
export class TravelRescueItemUI extends layoutClass<typeof item>('uilayer/travelgame/TravelRescueItem.scene') {}

/** Floors with pins, and who stands on them. Each of the boxes is a layer. */
const ui = layout('uilayer/travelgame/TravelRescue.scene', 900, 1340, {
  _frame: paper({ x: 2, y: 42, width: 896, height: 1016 }),
  img_bg: image('', { x: 24, y: 64, width: 852, height: 972 }),
  ...conditions(-66),
  box_elements: sprite(FIELD, { _blocks: sprite(), _things: sprite(), _people: sprite(), _pins: sprite() }),
  sp_effects: sprite({ ...FIELD, mouseEnabled: false }),
  _how: body('点一根插销，把它拔出来。', { on: 'night', y: 1072, width: 900, align: 'center' }),
});
export default ui;
export class TravelRescueUI extends layoutClass<typeof ui>('uilayer/travelgame/TravelRescue.scene') {}
