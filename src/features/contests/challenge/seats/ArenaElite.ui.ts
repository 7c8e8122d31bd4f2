import { box, image, inner, layout, layoutClass, sprite } from '../../../../engine';
import { body, helpButton, name } from '../../../../ui/widgets/look';
import type { ArenaEliteItem } from './ArenaEliteItem';

const seat = layout('uilayer/arenaelite/ArenaEliteItem.scene', 280, 350, {
  _shadow: image('res/common/element/touying.png', { x: 65, y: 158, width: 150, height: 34 }),
  spr_model: sprite({ x: 140, y: 176 }),
  img_title: image('', { x: 30, y: 190, width: 220, height: 58 }),
  lb_name: name('', { y: 254, width: 280, align: 'center', fontSize: 27, overflow: 'shrink' }),
  lb_attrs: body('', { y: 294, width: 280, align: 'center', fontSize: 22, color: '#27693c' }),
  box_model: box({ width: 280, height: 250, mouseEnabled: true }),
});
export class ArenaEliteItemUI extends layoutClass<typeof seat>('uilayer/arenaelite/ArenaEliteItem.scene') {}

const at = (x: number, y: number) => inner<ArenaEliteItem>(seat, { x, y });

/** Stands on the paper of a half-screen view, which begins at y 420. */
const ui = layout('uilayer/arenaelite/ArenaElite.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      btn_tip: helpButton({ x: 40, y: 476 }),
      seat1: at(310, 480),
      seat2: at(140, 840),
      seat3: at(480, 840),
      seat4: at(20, 1200),
      seat5: at(310, 1200),
      seat6: at(600, 1200),
    },
  ),
});
export default ui;
export class ArenaEliteUI extends layoutClass<typeof ui>('uilayer/arenaelite/ArenaElite.scene') {}
