/*
 * Keeps the items on the three lanes as nodes, one per row, for the stretch of road around the
 * camera. Each `update` lays the rows that have come into reach, takes away those that have
 * passed, and places the rest by perspective. Nodes and units come from two pools and return
 * there. `thingAt` lets a caller find the unit on a lane while its row still exists.
 */
import { ActionMode } from '../../../../defs/GameEnum';
import { Sprite } from '../../../../engine';
import { ActionName } from '../../../../gfx/model/ActionName';
import { ActionUnit } from '../../../../gfx/model/ActionUnit';
import { Pool } from '../../play/Pool';
import { LANE_WIDTH } from '../rules/RunnerRules';
import { ROW_DEPTH, ROWS_AHEAD } from '../rules/road';
import { placeRow } from './perspective';

const BEHIND = 2;
const SCALE = 1.6;

/**
 * Lane 1 is the middle at 0; lanes 0 and 2 lie one lane width to the left and right.
 */
export const laneX = (lane: number): number => LANE_WIDTH * (lane - 1);

interface Row {
  readonly node: Sprite;
  readonly things: readonly (ActionUnit | null)[];
}

/** What lies on the lanes. Only the rows in sight exist. */
export class LaneThings extends Sprite {
  private readonly rows = new Map<number, Row>();
  private readonly nodes = new Pool(() => new Sprite());
  private readonly units = new Pool(() => {
    const unit = new ActionUnit();
    unit.scale(SCALE, SCALE);
    return unit;
  });
  /**
   * The first row not yet laid. It only grows, so no row is laid twice and the distance is
   * expected not to jump back.
   */
  private next = 0;

  constructor(
    private readonly itemsOn: (row: number) => readonly number[],
    private readonly modelOf: (item: number, row: number) => string,
  ) {
    super();
  }

  update(distance: number): void {
    const camera = distance / ROW_DEPTH;
    // At a distance of 250 the camera is at 2.5, and rows up to 2 + 37 = 39 are laid.
    for (; this.next <= Math.floor(camera) + ROWS_AHEAD; this.next++) this.lay(this.next);
    for (const [index, row] of this.rows) {
      // With the camera at 5.5, rows below 5 - 2 = 3 go. A Map allows its current entry to be
      // deleted during the loop.
      if (index < Math.floor(camera) - BEHIND) this.clear(index, row);
      else placeRow(row.node, index - camera);
    }
  }

  thingAt(row: number, lane: number): ActionUnit | null {
    return this.rows.get(row)?.things[lane] ?? null;
  }

  override destroy(): void {
    this.units.destroy();
    this.nodes.destroy();
    super.destroy();
  }

  private lay(index: number): void {
    const items = this.itemsOn(index);
    // A row without things takes no node and gets no entry; `thingAt` answers null for it.
    if (!items.some((item) => item > 0)) return;
    const node = this.nodes.take(this, 0);
    // Empty lanes stay in the list as null, so that the index of a thing is its lane.
    const things = items.map((item, lane) => {
      if (!item) return null;
      const unit = this.units.take(node);
      unit.pos(laneX(lane), 0);
      unit.setBody(this.modelOf(item, index));
      unit.setAction(ActionName.stand, 0, ActionMode.Loop);
      return unit;
    });
    this.rows.set(index, { node, things });
  }

  private clear(index: number, { node, things }: Row): void {
    for (const thing of things) if (thing) this.units.give(thing);
    this.nodes.give(node);
    this.rows.delete(index);
  }
}
