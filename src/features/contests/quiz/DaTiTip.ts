/*
 * Tells the result of an answer in a small window that closes by itself. Init fills in the title
 * and the rewards, and HalfUIShowEnd then starts the countdown. A click on the box and the end of
 * the countdown both lead to finish, which flies the rewards to the bag, closes the window and
 * calls done.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { GoodsFlyBag } from '../../../ui/prompts/GoodsFlyBag';
import type { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { DaTiTipUI } from './DaTi.ui';

/**
 * Every other result gets the title for a right answer.
 */
const WRONG = 1;
const CLOSES_IN = 3000;
const CELL = { w: 124, h: 124, spaceX: 30, center: true };

/** Whether the answer was right, and what it brings. */
export class DaTiTip extends UILayer<DaTiTipUI> {
  private cells: readonly GoodsItem[] = [];

  private constructor(
    private readonly result: number,
    private readonly rewards: string,
    private readonly done: () => void,
  ) {
    super(DaTiTipUI);
  }

  static create(result: number, rewards: string, done: () => void): void {
    new DaTiTip(result, rewards, done).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    ui.img_title.skin = `res/dati/rewardtitle_${this.result === WRONG ? 'hdcw' : 'hdzq'}.png`;
    // Without rewards the list stays empty, and finish passes it on as it is.
    if (this.rewards) this.cells = GoodsItemMng.CreateAndUpdate(ui.sp_good, this.rewards, CELL);
    ui.lb_close.visible = false;
    UIHelp.AddClick(ui.btn_box, this, this.finish);
  }

  override HalfUIShowEnd(): void {
    super.HalfUIShowEnd();
    const { lb_close } = this.ui;
    lb_close.visible = true;
    const words = (seconds: number) => GameUtil.format(Lang.v('dati', 'tip_close'), seconds);
    this.countDown(lb_close, ServerTime.GetServerTime() + CLOSES_IN, words, () => this.finish());
  }

  private finish(): void {
    // The flight gets its cells while the window that holds them is still open.
    GoodsFlyBag.addFly(this.cells);
    this.close();
    this.done();
  }
}
