/*
 * Draws the idle-hunt privilege and turns clicks into requests, while the state itself lives in
 * PBjianghu. Init asks for that state, and redraw shows it in the option list, two counters, the
 * gift, the time left and the main button. A click doesn't change PBjianghu here; it asks, and the
 * window follows when the state does. The exception is the end of the term, where showTime calls
 * endGuaji() itself and draws again.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { LOGIN } from '../../../core/net/commands';
import { request } from '../../../core/net/request';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { Image } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { tellRules } from '../../../ui/widgets/tellRules';
import { JiangHuHelp } from '../classic/JiangHuHelp';
import { PBjianghu } from '../classic/PBjianghu';
import { guajiNews } from './guajiNews';
import { type GuajiCounterUI, GuajiItemUI, JianghuGuajiUI } from './JianghuGuaji.ui';

const PRODUCT = 52003;
const RULES = 78;
const RED_DOT = 'res/common/element/tips_01.png';
const INK = '#45516b';
/** Rows of table `jianghuconst`. */
const Row = { yuanbao: 4, gift: 40, days: 41 };

/** State of the privilege. */
const Gift = { notBought: 0, waits: 1 } as const;

/**
 * Options can be changed only after the purchase and while the hunt stands still. Both the tick
 * rows and the step buttons go by this.
 */
const canChange = () => PBjianghu.guaji_rewardStatus > Gift.notBought && !PBjianghu.guaji_status;
/**
 * An option that isn't in the list counts as 0, so the counters have a number to show before the
 * first answer.
 */
const amountOf = (id: number) => PBjianghu.guaji_selectOptions.find((option) => option.id === id)?.value ?? 0;

/** One thing that the hunt does or leaves. */
class GuajiItem extends GuajiItemUI {
  private option = 0;

  constructor() {
    super();
    UIHelp.AddClick(this, this, this.toggle);
  }

  refreshData(option: number): void {
    this.option = option;
    this.lb_name.text = TableMng.v_s('jianghgj', option, 'mubiao');
    this.btn_sel.selected = this.isChosen;
  }

  private get isChosen(): boolean {
    return PBjianghu.guaji_selectOptions.find(({ id }) => id === this.option)?.select ?? false;
  }

  /**
   * A refused click explains itself: a running hunt must be stopped first, otherwise the privilege
   * must be bought. The request carries the opposite of the present tick.
   */
  private toggle(): void {
    if (!canChange()) say(PBjianghu.guaji_status ? '他们正在城头，先叫停再改。' : '先买下历练特权，他们才听吩咐。');
    else if (JiangHuHelp.getWarOpenTimeStatus(true)) PBjianghu.askGuajiSel(this.option, !this.isChosen);
  }
}

/** The privilege that lets the player's heroes fight for cities while he is away. */
export class JianghuGuaji extends view(JianghuGuajiUI) {
  private hasAnswer = false;

  override init(): void {
    super.init();
    const { img_sm, btn_guaji, row_token, row_yb } = this.ui;
    tellRules(img_sm, RULES);
    UIHelp.AddClick(btn_guaji, this, this.press, [], true);
    this.addCounter(row_token, PBjianghu.saveLingId, (value) => {
      // Lowering goes through even when the new number is above what he owns, while raising is
      // capped by his tokens. With 12 tokens, +10 from 5 asks for 12, not 15; -10 from 30 asks for
      // 20.
      const isLess = value < amountOf(PBjianghu.saveLingId);
      PBjianghu.askGuajiSave(isLess ? value : Math.min(value, PBrole.getJiangHuLing()));
    });
    this.addCounter(row_yb, PBjianghu.ybNumId, (value) => {
      // The price is that of the whole new number, not of the step. Unlike the tokens, a raise he
      // can't pay isn't cut down but asks for the present number again: at 100 apiece and 450 in
      // hand, going from 4 to 5 would cost 500, so 4 is asked for.
      const price = value * TableMng.v_n('jianghuconst', Row.yuanbao, 'args');
      const isCheaper = value < amountOf(PBjianghu.ybNumId);
      PBjianghu.askGuajiYb(isCheaper || price <= PBrole.getYB() ? value : amountOf(PBjianghu.ybNumId));
    });
    this.hear(LOGIN, () => PBjianghu.reqGuaji());
    // Until this answer the steps and the main button ignore clicks, because the state on show may
    // not be the server's yet. The flag then stays set for as long as the window lives.
    this.hear(1120, () => {
      this.hasAnswer = true;
    });
    this.hear(1122, ({ status }) => {
      if (status) say(Lang.v('jianghu', 'guaji_succ'));
    });
    // Why it doesn't go on stands on the map, below this window.
    this.hear(1124, () => {
      // Reading the news clears the lack flag in PBjianghu, so it is read once and both fields are
      // taken from that one result.
      const { isLack, str } = guajiNews();
      if (isLack) say(str);
    });
    this.shows(() => this.redraw());
    PBjianghu.reqGuaji();
  }

  private addCounter(row: GuajiCounterUI, option: number, ask: (value: number) => void): void {
    row.lb_caption.text = TableMng.v_s('jianghgj', option, 'mubiao');
    const steps = [
      [row.btn_less10, -10],
      [row.btn_less, -1],
      [row.btn_more, 1],
      [row.btn_more10, 10],
    ] as const;
    for (const [button, step] of steps) {
      UIHelp.AddClick(button, this, () => {
        // The amount is read at the click, not when the button was wired, so each step starts from
        // the latest state. The floor is 0: from 4, the -10 button asks for 0.
        if (this.hasAnswer && JiangHuHelp.getWarOpenTimeStatus(true)) ask(Math.max(0, amountOf(option) + step));
      });
    }
  }

  private redraw(): void {
    const { list_item, row_token, row_yb, btn_guaji } = this.ui;
    const fixed: readonly number[] = [PBjianghu.saveLingId, PBjianghu.ybNumId];
    // The table's ids are turned into numbers because `includes` compares strictly and the two
    // counter ids are numbers. Those two have rows of their own and must not appear in the list as
    // well.
    const options = TableMng.getTB('jianghgj').aIds.map(Number);
    UIHelp.fillList(
      list_item,
      GuajiItem,
      options.filter((id) => !fixed.includes(id)),
    );
    this.showCounter(row_token, PBjianghu.saveLingId);
    this.showCounter(row_yb, PBjianghu.ybNumId);
    const isBought = PBjianghu.guaji_rewardStatus > Gift.notBought;
    const action = PBjianghu.guaji_status ? 'guaji_stop' : 'guaji_start';
    btn_guaji.label = isBought ? Lang.v('jianghu', action) : ConstHelp.getPayNumSymbol(PRODUCT);
    // Picture 2 is only for a hunt that is paid for and ready to start. Buying and stopping share
    // picture 4.
    btn_guaji.skin = `res/common/button/vq_mainbtn_0${isBought && !PBjianghu.guaji_status ? 2 : 4}.png`;
    this.showGift();
    this.showTime();
  }

  private showCounter(row: GuajiCounterUI, option: number): void {
    row.lb_value.text = String(amountOf(option));
    for (const button of [row.btn_less10, row.btn_less, row.btn_more, row.btn_more10]) button.disabled = !canChange();
  }

  private showGift(): void {
    const gift = TableMng.v_s('jianghuconst', Row.gift, 'args');
    const isWaiting = PBjianghu.guaji_rewardStatus === Gift.waits;
    const layout = { center: true, w: 110, spaceX: 20 };
    const cells = GoodsItemMng.CreateAndUpdate(this.ui.sp_good, gift, layout, undefined, !isWaiting);
    for (const cell of cells) {
      // Status 0 shows the plain gift, status 1 adds the red dot and a click that requests it, and
      // anything higher turns it grey.
      cell.setGray(PBjianghu.guaji_rewardStatus > Gift.waits);
      if (!isWaiting) continue;
      cell.addClick(this, () => request(1123, {}));
      cell.body.addChild(new Image(RED_DOT)).pos(cell.GetW() - 20, -6);
    }
  }

  /** When it runs out, the window is as before the purchase. */
  private showTime(): void {
    const { lbl_time } = this.ui;
    const valid = (time: string) => GameUtil.format(Lang.v('jianghu', 'guaji_youxiaoqi'), HtmlText.font(time, INK));
    if (PBjianghu.guaji_rewardStatus > Gift.notBought) {
      const left = (seconds: number) => valid(ServerTime.toClockDH(seconds));
      const end = () => {
        PBjianghu.endGuaji();
        this.redraw();
      };
      // A false result means that no time is left, so the end is handled at once. As end() redraws
      // and comes back here, endGuaji() must take the status back to notBought, or this would call
      // itself again and again.
      if (!this.countDown(lbl_time, PBjianghu.guaji_expireTime, left, end)) end();
      return;
    }
    const days = TableMng.v_n('jianghuconst', Row.days, 'args');
    // Before the purchase there is nothing to count. The formatter ignores the seconds and gives
    // the number of days from the table.
    this.countDown(lbl_time, 0, () =>
      GameUtil.format(Lang.v('jianghu', 'guaji_youxiaoqiDay'), HtmlText.font(days, INK)),
    );
  }

  private press(): void {
    if (!this.hasAnswer) return;
    // Buying is possible at any hour; starting and stopping must also pass the war-time check.
    if (PBjianghu.guaji_rewardStatus === Gift.notBought) VexGlobal.Pay(PRODUCT);
    else if (JiangHuHelp.getWarOpenTimeStatus(true)) request(1122, { status: !PBjianghu.guaji_status });
  }
}
