/*
 * Turns the reward texts of message 3743 into item lists and shows them. A single sweep goes to
 * the shared reward display, while several open this window, where `addNext` slides in a row per
 * sweep and then the sum. `showIndex` and `contentH` carry the state from one row to the next.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import { tweens } from '../../../../engine';
import { ReachTarget } from '../../../../framework/ReachTarget';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { GC_3743, Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { FuBenSDResultUI, FuBenSDResultUnitUI } from './FuBenSDResult.ui';

/** Milliseconds between two rows, and until a row stands in its place. */
const jgtime = 300;
/**
 * A further line adds 142, a cell's 122 and the space of 20.
 */
const ROW = { gap: 19, from: -762, height: 229, line: 142, perLine: 5 };
const CELL = { w: 122, h: 122, spaceX: 20, spaceY: 20, center: false };

/**
 * Keeps one list per text, even an empty one, so the rows still match the sweeps.
 */
function listReward(texts: readonly string[]): Item[][] {
  return texts.map((text) => ItemCreateHelp.itemsIn(text).filter(({ num }) => num > 0));
}

/** What several sweeps have brought, one after another, and in all. */
export class FuBenSDResult extends UILayer<FuBenSDResultUI> {
  /**
   * Index of the next row; once it equals the length of `listData`, the sum is due.
   */
  private showIndex = 0;
  private contentH = 0;

  constructor(private readonly listData: readonly (readonly Item[])[]) {
    super(FuBenSDResultUI);
  }

  /**
   * Without rewards nothing opens. The single sweep clears `onfuben` in its callback, as it has no
   * window whose `dispose` would.
   */
  static create({ rew }: GC_3743): void {
    const rewards = listReward(rew);
    const [only] = rewards;
    if (only && rewards.length === 1) {
      UIOpen.GoodsFlyMoreShow?.(only, () => {
        ReachTarget.onfuben = false;
        ReachTarget.show();
      });
    } else if (only) new FuBenSDResult(rewards).open();
  }

  override init(): void {
    super.init();
    this.clickBlankUnClose = true;
    UIHelp.AddClick(this.ui.btn_yes, this, this.close);
    this.addNext();
    // For 3 sweeps `addNext` has to run 4 times: once above and 3 times by the timer, the last for
    // the sum.
    this.AddBaseTimer(jgtime, this.listData.length, this, this.addNext);
  }

  override dispose(): void {
    ReachTarget.onfuben = false;
    super.dispose();
  }

  /** After the sweeps comes a row with all that they brought. */
  private addNext(): void {
    const items = this.listData[this.showIndex];
    this.showIndex++;
    if (items) {
      this.addRow(GameUtil.format(Lang.v('fuben', 'djc'), this.showIndex), items);
      return;
    }
    const sum: Item[] = [];
    for (const one of this.listData) ItemCreateHelp.overlayItemNums(sum, one);
    this.addRow(Lang.v('fuben', 'zjl'), sum);
    this.clickBlankUnClose = false;
  }

  private addRow(title: string, items: readonly Item[]): void {
    const { pn_cnt } = this.ui;
    const row = pn_cnt.addChild(new FuBenSDResultUnitUI());
    row.lb_name.text = title;
    const cells = GoodsItemMng.CreateGoodsNum(row.sp_goods, GoodsPrefab.noname, items.length, CELL, ROW.perLine);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    // Seven items take 2 lines, so the row is 229 + 142 = 371 high and the next starts 390 further
    // down. An empty row keeps the height of one line.
    const lines = Math.max(1, Math.ceil(items.length / ROW.perLine));
    row.img_bg.height = row.height = ROW.height + (lines - 1) * ROW.line;
    row.pos(ROW.from, this.contentH);
    tweens.to(row, { x: 0 }, jgtime);
    this.contentH += row.height + ROW.gap;
    // The height is set before scrolling, so that the new row lies within reach.
    pn_cnt.contentHeight = this.contentH;
    pn_cnt.scrollTo(0, pn_cnt.maxScrollY);
  }
}
