/*
 * Builds the layout of the card pop-up, 840 by 930, and exports it together with a typed class
 * made from it. The nodes of personNodes fill the upper part; below them come a panel of two by
 * two facts, a list of heroes, a list of buttons and a centred hint.
 */
import { image, layout, layoutClass, list } from '../../../../engine';
import { body, hint, innerPanel, name, popupFrame } from '../../../../ui/widgets/look';
import { personNodes } from '../person.ui';
import type { PlayerHeroItem } from './PlayerHeroItem';
import type { PlayerInfoBtnItem } from './PlayerInfoBtnItem';

const WIDTH = 840;
const HEIGHT = 930;
const LINE = 58;

/* @__NO_SIDE_EFFECTS__ */
function caption(text: string, column: number, line: number) {
  return hint(text, { x: 28 + column * 366, y: 12 + line * LINE, height: LINE, valign: 'middle' });
}

/* @__NO_SIDE_EFFECTS__ */
function value(column: number, line: number) {
  // A value starts 80 right of its caption and is 270 wide: column 0 ends at 378, short of the
  // next caption at 394.
  const place = { x: 108 + column * 366, y: 12 + line * LINE, width: 270, height: LINE };
  return body('', { ...place, valign: 'middle', fontSize: 26, overflow: 'shrink' });
}

/**
 * The facts panel is 2 * 58 + 24 = 140 high and ends at y 438; a third line of facts would run
 * into the heading at 458.
 */
const ui = layout('uilayer/playerinfo/PlayerInfoPop.scene', WIDTH, HEIGHT, {
  root: popupFrame(
    '名帖',
    { width: WIDTH, height: HEIGHT },
    {
      ...personNodes(WIDTH),
      img_touxian: image('', { x: 448, y: 158, width: 200, height: 56, visible: false }),
      _facts: innerPanel(
        { x: 48, y: 298, width: 744, height: 2 * LINE + 24 },
        {
          _guild: caption('帮会', 0, 0),
          lb_guild: value(0, 0),
          _fame: caption('名望', 1, 0),
          lb_fame: value(1, 0),
          _pet: caption('同伴', 0, 1),
          lb_pet: value(0, 1),
          lb_vipName: caption('贵宾', 1, 1),
          lb_vip: value(1, 1),
        },
      ),
      _heroes: name('同行侠客', { x: 48, y: 458, fontSize: 28 }),
      list_hero: list<PlayerHeroItem>({ x: 48, y: 508, width: 744, height: 160, spaceX: 4 }),
      list_btn: list<PlayerInfoBtnItem>({ x: WIDTH / 2, y: 690, anchorX: 0.5 }),
      lb_self: hint('', { y: 760, width: WIDTH, align: 'center' }),
    },
  ),
});
export default ui;
export class PlayerInfoPopUI extends layoutClass<typeof ui>('uilayer/playerinfo/PlayerInfoPop.scene') {}
