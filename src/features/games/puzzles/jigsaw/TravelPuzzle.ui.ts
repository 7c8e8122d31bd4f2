/*
 * Lays out the cut-picture puzzle and the cell of one piece. img_block_bg, box_blocks and box_drag
 * share the corner 50, 160, so a point in one has the same coordinates in the others; moving one
 * alone would shift drops against the picture.
 */
import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, innerPanel, paper } from '../../../../ui/widgets/look';

/**
 * The side must equal CELL. The image is anchored in the middle, at 90, 90, so a piece of whatever
 * size or scale stays centred.
 */
const item = layout('uilayer/travelgame/TravelPuzzleItem.scene', 180, 180, {
  img_block: image('', { x: 90, y: 90, anchorX: 0.5, anchorY: 0.5 }),
});
export class TravelPuzzleItemUI extends layoutClass<typeof item>('uilayer/travelgame/TravelPuzzleItem.scene') {}

/** The picture's places, and below them the pieces. */
const ui = layout('uilayer/travelgame/TravelPuzzle.scene', 900, 1340, {
  _paper: paper({ x: 20, y: 120, width: 860, height: 680, fitAs: 'paper' }),
  img_block_bg: image('', { x: 50, y: 160, width: 800, height: 600 }),
  box_blocks: sprite({ x: 50, y: 160, width: 800, height: 600, mouseEnabled: true }),
  _tray: innerPanel({ x: 20, y: 840, width: 860, height: 230 }),
  list_selects: list({
    x: 34,
    y: 864,
    width: 832,
    height: 184,
    cell: item,
    horizontal: true,
    elastic: true,
    spaceX: 14,
  }),
  _how: body('把碎片往上拖，放回画里。', { on: 'night', x: 20, y: 1096, width: 860, align: 'center' }),
  box_drag: sprite({ x: 50, y: 160, mouseEnabled: false }),
});
export default ui;
export class TravelPuzzleUI extends layoutClass<typeof ui>('uilayer/travelgame/TravelPuzzle.scene') {}
