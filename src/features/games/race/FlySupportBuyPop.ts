/*
 * Lets the player choose a number of bets on one runner and hands it to a callback. The
 * constructor fixes the upper limit, the buttons change the number through choose, and buy closes
 * the window before it reports the result. The window sends nothing by itself: what happens with
 * the number is up to whoever called create.
 */
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { BetInfo } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { FlySupportBuyPopUI } from './bets.ui';
import { FlyRaceHelp, runnerText } from './FlyRaceHelp';

/** Asks how many bets to place on somebody. */
export class FlySupportBuyPop extends UILayer<FlySupportBuyPopUI> {
  /**
   * Fixed when the window is made; a stock that changes while it is open isn't noticed.
   */
  private readonly limitNum: number;
  private curNum: number;

  constructor(
    private readonly info: BetInfo,
    stock: number,
    private readonly callback: (count: number) => void,
  ) {
    super(FlySupportBuyPopUI);
    // The smaller of what can be paid and what this runner can still take. With mostOnOne 100, 90
    // bets placed and a stock of 30, the limit is 10. The inner max keeps it from going below 0.
    this.limitNum = Math.min(stock, Math.max(0, FlyRaceHelp.mostOnOne - info.betCnt));
    this.curNum = Math.min(FlyRaceHelp.step, this.limitNum);
  }

  static create(info: BetInfo, stock: number, callback: (count: number) => void): void {
    new FlySupportBuyPop(info, stock, callback).open();
  }

  override init(): void {
    super.init();
    const { ui, info, limitNum } = this;
    const item = ItemCreateHelp.createItemByString(FlyRaceHelp.price);
    GoodsItem.of(ui.sp_item).UpdateByItem(item);
    GoodsInfoHelp.setNameIconQuaByItem(item, { label: ui.lb_name });
    ui.lb_runner.text = `${runnerText(info.npcId, 'epithet')}　${runnerText(info.npcId, 'name')}`;
    ui.lb_limit.text = Lang.v('flyrace', 'tip5');
    ui.lb_limit_num.text = `${info.betCnt}/${FlyRaceHelp.mostOnOne}`;
    ui.btn_buy.label = Lang.v('flyrace', 'queding');
    UIHelp.AddClick(ui.btn_min, this, () => this.choose(1), [], true);
    // The arrow reads curNum at each call, so repeated steps add up.
    UIHelp.AddClick(ui.btn_reduce, this, () => this.choose(this.curNum - FlyRaceHelp.step), [], 'repeats');
    UIHelp.AddClick(ui.btn_add, this, () => this.choose(this.curNum + FlyRaceHelp.step), [], 'repeats');
    UIHelp.AddClick(ui.btn_max, this, () => this.choose(limitNum), [], true);
    UIHelp.AddClick(ui.btn_buy, this, this.buy, [], true);
    // Nothing has been written to the number field yet; this shows the starting value.
    this.choose(this.curNum);
  }

  private choose(count: number): void {
    // The limit is applied last and so wins over the lower bound of 1. With a step of 10 and a
    // limit of 25, going down from 10 gives 1, up from there 11, then 21, then 25.
    this.curNum = Math.min(this.limitNum, Math.max(1, count));
    this.ui.ip_num.text = String(this.curNum);
  }

  private buy(): void {
    this.close();
    this.callback(this.curNum);
  }
}
