/*
 * Puts a rider on the map's city sprite: an eight-way figure that walks at a raised speed, with a
 * name label that moves with its sprite. The member's data is read once, in the constructor;
 * afterwards QunxiaMap moves the rider and changes its offset.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { GameColor } from '../../../core/text/GameColor';
import { HexWalker } from '../../../gfx/map/HexWalker';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { getActionUnitInMap8way } from '../../../gfx/model/actionUnits';
import type { QxhcFuBenPlayer } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { QunxiaHorseHeadUI } from './dungeon.ui';
import { mapScale } from './QunxiaHelp';
import type { QunxiaMap } from './QunxiaMap';

const SPEED = 892;
/** Friends ride faster than one alone. */
const FASTER = 150;

/** One of the three who ride through a dungeon. */
export class QunxiaHorse extends HexWalker {
  override readonly _horsePart: ActionUnit;

  constructor(map: QunxiaMap, member: QxhcFuBenPlayer | undefined, x = 0, y = 0) {
    super(map);
    this._move_speed = ConstHelp.getConstNumber(SPEED) + FASTER;
    this.modelWay = 8;
    this.offsetPos.x = x;
    this.offsetPos.y = y;
    // Without a member the rider takes the model of the player's own role, an empty name and no
    // captain's mark.
    const body = member?.modelId ?? Number(XiakeHelp.getRoleModelID());
    this._horsePart = getActionUnitInMap8way(null, map.citySprite, 0, 0, body, mapScale(), 1);
    map.citySprite.addChild(this._sprite);
    const head = this._sprite.addChild(new QunxiaHorseHeadUI());
    head.img_captain.visible = member?.isLeader ?? false;
    head.lb_name.text = member?.name ?? '';
    head.lb_name.color = GameColor.getColorScene(member?.quality ?? 0);
    // The name is centred on the origin, so the mark ends 4 left of its text: a text 100 wide and
    // a mark 44 wide give -50 - 44 - 4 = -98. The text must be set before it is measured.
    head.img_captain.x = -head.lb_name.textWidth / 2 - head.img_captain.width - 4;
  }
}
