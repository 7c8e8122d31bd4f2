/*
 * Draws chests along a bar that fills with progress, lying or upright. StepBar.update is the one
 * entry for changes: it rebuilds the chests if their list, points or rewards differ, then sets the
 * fill and passes each chest its state. A chest keeps that state for the next tap, which claims,
 * offers an early way or shows the contents. Nothing here watches the data, so the owner has to
 * call update after a change, a claim included.
 */
import { GoodsPrefab } from '../../defs/GameEnum';
import { UIHelp } from '../../framework/UIHelp';
import { type Chests, placeOf, pointsOf, readyChests, shareOf } from './Chests';
import type { GoodsItem } from './GoodsItem';
import { GoodsItemMng } from './GoodsItemMng';
import { LoopLight } from './LoopLight';
import { RewardTip } from './RewardTip';
import { idsOf, textOf } from './rows';
import { StepBarUI, StepChestUI } from './StepBar.ui';

/**
 * Side of a reward's cell; half of it finds the middle of a chest.
 */
const CELL = 90;
/** The bar runs behind the middle of the chests. */
const UPRIGHT_X = 41;
const CLOSED = 'res/toplight/baoxiang_01.png';
const OPEN = 'res/toplight/baoxiang_02.png';

/** Effect: a chest that waits. */
const READY = 4_001_301;

/**
 * Makes the number readable where it lies over the bar.
 */
const OUTLINED = { color: '#fbf6ea', stroke: 5, strokeColor: '#1b2326' };

/**
 * Chests over a bar, 150 points high. A chest with one reward shows the reward itself.
 *
 *     this.bar = ui.sp_bar.addChild(new StepBar(620, chests));
 *     this.hear(5556, () => this.bar.update());
 *
 * An upright one, 100 points wide, fills from below.
 */
export class StepBar extends StepBarUI {
  private cells: readonly StepChest[] = [];
  /** What the chests were built from; another day may bring others. */
  private built = '';

  constructor(
    private readonly length: number,
    private readonly chests: Chests,
    private readonly isUpright = false,
  ) {
    super();
    this.size(isUpright ? this.height : length, isUpright ? length : this.height);
    // Track and fill picture get their full length once; progress later changes only the width of
    // pn_fill.
    this.img_track.width = this.img_fill.width = length;
    if (isUpright) this.standUp();
    this.update();
  }

  private standUp(): void {
    // Kept before the loop, because the track itself is moved in its first round and the fill is
    // placed relative to the old value.
    const { y } = this.img_track;
    for (const node of [this.img_track, this.pn_fill]) {
      node.rotation = -90;
      // Turned by -90 degrees, a width grows upwards, so both start at the bottom. What was a
      // difference in y between the two becomes one in x: the track lands at 41, a fill 2 points
      // lower at 43.
      node.pos(node.y - y + UPRIGHT_X, this.length);
    }
  }

  private build(): void {
    const { chests, length, isUpright } = this;
    const points = pointsOf(chests);
    // A bar that computes its own share says nothing about places, so its chests stand at equal
    // distances.
    const fill = typeof chests.bar === 'string' ? chests.bar : 'equal';
    for (const cell of this.cells) cell.destroy();
    this.cells = idsOf(chests).map((id, index) => {
      const cell = this.addChild(new StepChest(chests, id));
      const place = placeOf(points, index, fill) * length;
      // Counted from below, while y grows downwards: at half of 480 the cell starts at 480 - 240 -
      // 45 = 195, with its middle at 240.
      if (isUpright) cell.y = length - place - CELL / 2;
      else cell.x = place - cell.width / 2;
      // There it stands on the bar itself.
      if (isUpright) Object.assign(cell.lb_need, { y: CELL, bold: true, ...OUTLINED });
      // Points and ids share their index, so both lists have to be in the same order.
      cell.lb_need.text = String(points[index]);
      return cell;
    });
  }

  private followChests(): void {
    const { chests } = this;
    // Progress and taken chests are left out on purpose of the comparison: they change often and
    // need no new nodes. Rewards are in it because a chest chooses between box and item only when
    // it is built.
    const now = JSON.stringify([pointsOf(chests), idsOf(chests).map((id) => [id, textOf(chests, id, 'reward')])]);
    if (now === this.built) return;
    this.built = now;
    this.build();
  }

  update(): void {
    // Comes first, so that the states below go to the chests of today.
    this.followChests();
    const { bar = 'equal', value } = this.chests;
    // A named way of filling derives the share from the points and the value; a function gives the
    // share itself, from 0 for empty to 1 for full.
    const share = typeof bar === 'string' ? shareOf(pointsOf(this.chests), value(), bar) : bar();
    this.pn_fill.width = share * this.length;
    this.pn_fill.visible = share > 0;
    const ready = readyChests(this.chests);
    const taken = this.chests.taken();
    for (const cell of this.cells) cell.update(ready.includes(cell.id), taken.includes(cell.id));
  }
}

/**
 * State comes in through update and is never worked out here, so a chest shows and does what the
 * bar last told it.
 */
class StepChest extends StepChestUI {
  /**
   * Null when the box is shown for several rewards.
   */
  private readonly item: GoodsItem | null;
  private isReady = false;
  private isTaken = false;
  private readonly light = new LoopLight(READY, this, { x: this.width / 2, y: CELL / 2 });

  constructor(
    private readonly chests: Chests,
    readonly id: number,
  ) {
    super();
    // Rewards are separated by commas, so a comma means more than one: "111_5_1,111_5_2" shows the
    // box, "111_5_1" the item itself.
    this.img_box.visible = this.rewards.includes(',');
    this.item = this.img_box.visible ? null : this.showReward();
    this.mouseEnabled = true;
    UIHelp.AddClick(this, this, this.tap);
  }

  /**
   * Both flags are stored for tap as well as drawn.
   */
  update(isReady: boolean, isTaken: boolean): void {
    this.isReady = isReady;
    this.isTaken = isTaken;
    this.img_box.skin = isTaken ? OPEN : CLOSED;
    this.img_red.visible = isReady;
    // A single reward glows by itself.
    this.light.show(isReady && this.item === null);
    this.item?.showEff_Ylq(isTaken);
    this.item?.showEff_Klq(isReady);
  }

  private showReward(): GoodsItem {
    const item = GoodsItemMng.CreateGoods(this.sp_item, GoodsPrefab.noname, false);
    item.SetSize(CELL);
    item.UpdateByStr(this.rewards);
    return item;
  }

  /**
   * Read from the chests at each use; the bar replaces this chest when the text changes.
   */
  private get rewards(): string {
    return textOf(this.chests, this.id, 'reward');
  }

  /**
   * The order matters: a ready chest is claimed even if an early way exists, and a taken one skips
   * that way and shows its contents. Claiming changes nothing here until the next update.
   */
  private tap(): void {
    const { chests, id } = this;
    if (this.isReady) chests.claim(id);
    else if (chests.early && !this.isTaken) chests.early();
    else RewardTip.create(this.rewards);
  }
}
