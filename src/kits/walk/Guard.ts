/*
 * Draws the guards of a battlefield and turns a tap on one into an aim that ends in an attack. The
 * function guards returns two parts: a fixture, whose marker family makes a GuardMarker for a
 * guard, and aim, which looks for a guard under the tap. Both read the same list, so a guard that
 * has left it can't be tapped any more.
 */
import { TableMng } from '../../core/data/TableMng';
import { ActionName } from '../../gfx/model/ActionName';
import { getActionUnitNoShadow } from '../../gfx/model/actionUnits';
import type { Marker, MarkerFamily } from '../map/MarkerSet';
import { BLOOD_WIDTH, WalkerUI } from './Walker.ui';
import { type Aim, fixture, type WalkNumbers } from './WalkField';

/** Somebody of the game's own who stands on a battlefield to be fought. */
export interface Guard {
  /** Row of table `battleout`. */
  readonly npcId: number;
  readonly uId: number;
  readonly posX: number;
  readonly posY: number;
  /** Missing where guards have none. */
  readonly hp?: readonly [left: number, all: number];
}

const NAME = '#fa9a88';

class GuardMarker extends WalkerUI implements Marker<Guard> {
  constructor({ npcId }: Guard, { scale, above }: WalkNumbers) {
    super();
    this.img_ring.skin = 'res/war/ring_side_grain.png';
    this.img_name.skin = 'res/war/name_side_grain.png';
    this.lb_name.text = TableMng.v_s('battleout', npcId, 'name');
    this.lb_name.color = NAME;
    this.spr_info.y = -above;
    const body = TableMng.v_n('battleout', npcId, 'tx');
    getActionUnitNoShadow(null, this.spr_model, 0, 0, body, scale, 0, ActionName.stand, undefined, false);
    this.pn_pro.skin = 'res/common/element/vq_progress_red.png';
    // Hidden until update brings hit points above 0.
    this.img_blood.visible = this.pn_pro.visible = false;
  }

  /**
   * Missing hit points count as 0 of 0, which leaves the bar as it was and avoids a division by 0.
   */
  update({ hp: [left, all] = [0, 0] }: Guard): void {
    if (all <= 0) return;
    this.img_blood.visible = this.pn_pro.visible = left > 0;
    // 30 of 120 fills a quarter of the width; more than all is cut to the full width.
    if (left > 0) this.pn_pro.width = BLOOD_WIDTH * Math.min(1, left / all);
  }
}

interface GuardRules {
  list(): readonly Guard[];
  numbers(guard: Guard): WalkNumbers;
  readonly commands: readonly number[];
  attack(guard: Guard): void;
}

/** The guards of a battlefield, and what a tap on one means. */
export function guards({ list, numbers, commands, attack }: GuardRules) {
  const family: MarkerFamily<Guard> = {
    list,
    key: ({ uId }) => uId,
    at: ({ posX, posY }) => ({ x: posX, y: posY }),
    place: [0, 0],
    make: (guard) => new GuardMarker(guard, numbers(guard)),
    commands,
  };
  const aim = (x: number, y: number): Aim | null => {
    // Sorts a copy, since sort would reorder the caller's list. Where tap areas overlap, the
    // lowest uId wins, whatever the order of the list.
    const guard = [...list()]
      .sort((a, b) => a.uId - b.uId)
      .find((one) => {
        const { width, height } = numbers(one).tap;
        // The area stands on the feet. With 60 by 100 and a guard at 200, 300 it covers x from 170
        // to 230 and y from 200 to 300.
        return Math.abs(x - one.posX) <= width / 2 && y <= one.posY && y >= one.posY - height;
      });
    if (!guard) return null;
    return {
      point: { x: guard.posX, y: guard.posY },
      // Asks the list anew by uId, because the guard may vanish while the player is walking.
      isThere: () => list().some(({ uId }) => uId === guard.uId),
      reached: () => attack(guard),
    };
  };
  return { fixture: fixture(family), aim };
}
