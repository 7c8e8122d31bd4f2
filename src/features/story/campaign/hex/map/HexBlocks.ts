/*
 * Lets the player push a block into a neighbouring cell. checkDiKuaiWay works out from the
 * player's side where the block would go and refuses if that cell is closed or taken.
 * runDiKuaiStatus then plays the blow, slides the block, moves its mark in the path search and
 * reports the new cell. Taps are held back from the start of the blow until the action ends.
 */
import { clock, type Point, tweens } from '../../../../../engine';
import { EffectMng } from '../../../../../gfx/effect/EffectMng';
import { ActionName } from '../../../../../gfx/model/ActionName';
import { fly } from '../fly';
import { PBzhanyi } from '../PBzhanyi';
import { EventType } from '../ZhanYiConst';
import { getAstarToWay, getAstarWayList, type ZhanYiWayCell } from './wayCells';
import type { ZhanYiHexMap } from './ZhanYiHexMap';

const BLOW = 4001084;
/**
 * The blow lands at 400 and the slide takes 100, so the block rests at 500, before ACTION_TIME
 * gives control back at 600. Longer values would let the player walk while the old cell is still
 * marked.
 */
const BLOW_AT = 400;
const BLOW_SHIFT = 100;
const ACTION_TIME = 600;
const SLIDE = 100;
const FACES = { left: 7, right: 1 };
/** Ways 1 to 3 lead to the left. */
const LAST_LEFT = 3;

/** Blocks that the player pushes from cell to cell. */
export class HexBlocks {
  constructor(private readonly map: ZhanYiHexMap) {}

  /** The player stands beside a block and strikes it. */
  checkDiKuaiWay(block: Point): void {
    const { map } = this;
    const here = map.horseCell;
    const round = getAstarWayList(block);
    const from = round.find(({ x, y }) => x === here.x && y === here.y);
    // No match means that the player isn't beside the block; a walk under way also rules out the
    // blow.
    if (map.isMoveing || !from) return;
    const target = round.find(({ way }) => way > 0 && way === getAstarToWay(from.way));
    if (!target || !map.isWalkable(target)) {
      fly('tip_10');
      return;
    }
    // The player turns even if the next check finds the target cell taken, but not if it isn't
    // walkable.
    map._horse?.updateWay(target.way <= LAST_LEFT ? FACES.left : FACES.right);
    if (map.getEventByPos(target)) fly('tip_10');
    else this.runDiKuaiStatus(block, target);
  }

  private runDiKuaiStatus(block: Point, target: ZhanYiWayCell): void {
    const { map } = this;
    const unit = map.events.find(
      ({ eventType, cell }) => eventType === EventType.Type1037 && cell.x === block.x && cell.y === block.y,
    );
    const horse = map._horse;
    // Checked before setPloting, because a return after it would leave the player locked.
    if (!unit || !horse) return;
    map.setPloting(true);
    horse.setHorseAction(ActionName.att14, ACTION_TIME);
    clock.once(BLOW_AT, map, () => {
      const shift = target.way <= LAST_LEFT ? -BLOW_SHIFT : BLOW_SHIFT;
      EffectMng.addEffect(BLOW, map.roleSprite, { x: horse.getPosX() + shift, y: horse.getPosY() - BLOW_SHIFT });
      const place = map.getPoint(target.x, target.y);
      unit.node.zOrder = target.y;
      tweens.to(unit.node, { x: place.x, y: place.y }, SLIDE, null, () => {
        // Position, path marks and report follow only once the slide is over; until then they
        // still name the old cell.
        unit.posX = place.x;
        unit.posY = place.y;
        map.paths.clearBuffByIndex([block]);
        map.paths.setBuffByIndex([target]);
        PBzhanyi.reqPointUp(unit.eventId, target.x, target.y);
      });
    });
    clock.once(ACTION_TIME, map, () => {
      horse.stand();
      map.setPloting(false);
    });
  }
}
