/*
 * Lays out the hall with its six seats and the single seat that is repeated in it. Seats are
 * placed by where the feet of their figure stand, not by their corner: the horizontal place is set
 * here, the vertical one by the view when the screen is resized. The class behind a seat is
 * imported as a type only, because its module needs this one at run time.
 */
import { box, image, inner, layout, layoutClass, sprite } from '../../../../engine';
import { room } from '../../../../framework/places/room.ui';
import { body, name, plaque } from '../../../../ui/widgets/look';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';
import type { ArenaEliteItem } from './ArenaEliteItem';

/** Its feet stand at (140, 330). */
const seat = layout('uilayer/arenaelite/ArenaEliteItem.scene', 280, 480, {
  _light: image('res/room/light.png', { x: 30, y: 302, width: 220, height: 56 }),
  spr_model: sprite({ x: 140, y: 330 }),
  img_title: image('', { x: 40, y: 344, width: 200, height: 56 }),
  _name: plaque({ x: 30, y: 398, width: 220, height: 80 }),
  lb_name: name('', { x: 36, y: 400, width: 208, align: 'center', fontSize: 26, overflow: 'shrink', on: 'night' }),
  lb_attrs: body('', { x: 36, y: 433, width: 208, align: 'center', fontSize: 26, color: '#8fd29b', bold: true }),
  box_model: box({ width: 280, height: 480, mouseEnabled: true }),
});
export class ArenaEliteItemUI extends layoutClass<typeof seat>('uilayer/arenaelite/ArenaEliteItem.scene') {}

/** Where somebody's feet stand in a seat's layout. */
export const FEET = 330;
/** The view sets the heights: the terraces of the hall rise with the screen. */
const at = (x: number) => inner<ArenaEliteItem>(seat, { x: x - 140 });

/**
 * The order from seat1 to seat6 has to match the view's list of terraces: one seat on top, two in
 * the middle, three below. The numbers are places of feet, so seat2 at 238 starts at x = 98.
 */
const ui = layout('uilayer/arenaelite/ArenaElite.scene', 900, 1600, {
  root: sceneFrame(
    '论剑六席',
    '',
    {
      seat1: at(450),
      seat2: at(238),
      seat3: at(662),
      seat4: at(152),
      seat5: at(450),
      seat6: at(748),
    },
    { under: { img_hall: room('seats') } },
  ),
});
export default ui;
export class ArenaEliteUI extends layoutClass<typeof ui>('uilayer/arenaelite/ArenaElite.scene') {}
