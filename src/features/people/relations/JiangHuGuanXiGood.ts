/*
 * Shows one gift with the number the player holds and turns presses into gift requests. A press
 * gives one piece at once and then one per timer tick, until the mouse is released or leaves, the
 * stock runs out, or a long hold gives the rest of the level together. The page sets heroId and
 * calls stopHold when the hero changes or gains a level.
 */
import { use } from '../../../core/data/registry/helpers';
import { ServerTime } from '../../../core/time/ServerTime';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { GoodsPrefab } from '../../../defs/GameEnum';
import { type Point, stage, tweens } from '../../../engine';
import type { Item } from '../../../proto';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { PBjianghuguanxi } from './PBjianghuguanxi';
import { JiangHuGuanXiGoodUI } from './pages.ui';

/** Between two presses, and between two gifts of a held one. */
const STEP = 300;
/** After so many seconds the rest of the level is given at once. */
const HELD_LONG = 2;
const BLINK_REST = 800;
const BLINK = 700;
const NAME_SIZE = 25;

/** One kind of gift. A held press gives again and again. */
export class JiangHuGuanXiGood extends JiangHuGuanXiGoodUI {
  heroId = '';
  readonly item: Item;
  private readonly cell;
  private timer = 0;
  private pressedAt = 0;
  private lastPress = 0;

  constructor(
    itemText: string,
    /** What one piece is worth. */
    private readonly worth: number,
    private readonly index: number,
  ) {
    super();
    this.item = ItemCreateHelp.createItemByString(itemText);
    this.cell = GoodsItemMng.CreateGoods(this, GoodsPrefab.name_bot, false);
    this.cell.SetPos(this.img_icon.x, this.img_icon.y);
    this.cell.SetNameFontSize(NAME_SIZE);
    this.img_icon.visible = false;
    // Both are added again to come after the new cell among the children; the button has to lie on
    // top to receive the press.
    this.addChild(this.lb_up);
    this.addChild(this.btn_ok);
    this.btn_ok.on('mousedown', this, this.press);
    this.updateData();
    this.blink();
  }

  updateData(): void {
    const { held } = this;
    // A copy with the held number; `item` itself stays as it was parsed.
    this.cell.UpdateByItem({ ...this.item, num: held });
    this.cell.SetNumShowZero(held);
    this.cell.showEffAdd(held === 0);
    this.lb_up.visible = held > 0;
  }

  stopHold(): void {
    // Also called when no hold is running; the timer is 0 then.
    TimerMgr.RemoveTimer(this.timer);
    this.timer = 0;
    stage.off('mouseup', this, this.stopHold);
    stage.off('mouseout', this, this.stopHold);
  }

  /** The middle of the cell on the stage. */
  get middle(): Point {
    return this.btn_ok.localToGlobal({ x: this.btn_ok.width / 2, y: this.img_icon.height / 2 });
  }

  override destroy(): void {
    this.stopHold();
    super.destroy();
  }

  private get held(): number {
    return CommonHelp.getItemOrPropNum(this.item.type, this.item.id);
  }

  private press(): void {
    const now = ServerTime.GetServerTime();
    if (now - this.lastPress < STEP) return;
    this.lastPress = now;
    // Ends an earlier hold whose release was missed, so that two timers never run side by side.
    this.stopHold();
    if (this.held === 0) {
      use('ToolsHelp')?.GetLocal(this.item.type, this.item.id);
      return;
    }
    // In seconds, unlike lastPress, which is compared with STEP in milliseconds.
    this.pressedAt = ServerTime.GetServerTimeSec();
    stage.on('mouseup', this, this.stopHold);
    stage.on('mouseout', this, this.stopHold);
    this.timer = TimerMgr.AddTimer(STEP, -1, this, this.step);
    // The first piece goes out at once instead of after the first interval.
    this.step();
  }

  private step(): void {
    if (this.held === 0) this.stopHold();
    else if (ServerTime.GetServerTimeSec() - this.pressedAt > HELD_LONG) {
      this.stopHold();
      this.give(this.restOfLevel());
    } else this.give(1);
  }

  /** How many pieces the hero's next level still needs, as far as they are there. */
  private restOfLevel(): number {
    const info = PBjianghuguanxi.getInfo(this.heroId);
    if (!info) return 0;
    const end = JiangHuGuanXiHelp.getXiaKeExpInfo(this.heroId, info.level)?.expMax ?? 0;
    // Rounded up so that the level is really reached: from 45 to 100 with a worth of 10 takes 6
    // pieces, or 4 if only 4 are held. On a top level `end` is 0, the result isn't positive, and
    // give drops it.
    return Math.min(Math.ceil((end - info.value) / this.worth), this.held);
  }

  private give(count: number): void {
    if (count <= 0) return;
    // Written before the request, because the page looks here for the gift to fly when the answer
    // comes.
    PBjianghuguanxi.xhRes = { ...this.item, num: count };
    PBjianghuguanxi.reqGift(this.heroId, this.index, count);
  }

  private blink(): void {
    // One round rests 800 ms, fades out for 700 and in for 700, then starts the next.
    const { lb_up } = this;
    const appear = () => void tweens.to(lb_up, { alpha: 1 }, BLINK, null, () => this.blink());
    tweens.to(lb_up, { alpha: 0 }, BLINK, null, appear, BLINK_REST);
  }
}
