/*
 * Lays out the scrolling board of a region and the item for a single block. Inside the panel the
 * ground, the block items, the puzzle box and the hero have a layer each, listed from the ground
 * up.
 */
import { image, layout, layoutClass, panel, sprite } from '../../../engine';

/** The board of a region, which scrolls to all sides; the hero walks over it. */
const ui = layout('uilayer/travel/TravelMap.scene', 900, 1600, {
  pl_content: panel(
    { width: 900, height: 1600, vertical: true, horizontal: true },
    {
      box_map: sprite(),
      sp_items: sprite(),
      box_game: sprite(
        {},
        { img_box_game: image('', { x: 150, y: 66, width: 124, height: 124, anchorX: 0.5, anchorY: 1 }) },
      ),
      box_model: sprite({}, { sp_model: sprite({ x: 150, y: 82 }) }),
    },
  ),
});
export default ui;
export class TravelMapUI extends layoutClass<typeof ui>('uilayer/travel/TravelMap.scene') {}

/**
 * Measured from the corner of the block: x 150 is the middle of its 300, and img_light is centred
 * there too, since 85 + 130 / 2 = 150.
 */
const item = layout('uilayer/travel/TravelBlockItem.scene', 300, 155, {
  img_light: image('', { x: 85, y: -86, width: 130, height: 190 }),
  sp_event: sprite({ x: 150, y: 70 }),
  sp_item: sprite({ x: 150, y: 12 }),
});
export class TravelBlockItemUI extends layoutClass<typeof item>('uilayer/travel/TravelBlockItem.scene') {}
