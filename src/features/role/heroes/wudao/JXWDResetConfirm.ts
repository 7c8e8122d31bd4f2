/*
 * Lets the player pay to reset the wudao skills of one hero, in one of two ways. `create` opens
 * the popup for a hero id, and both buttons lead to `reset`, which tests the stored server answer,
 * then the waiting time, then the price, and sends a request if all three pass. The popup changes
 * no skills itself: it closes when message 5861 brings an empty list.
 */
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { PBjuexingwudao } from './PBjuexingwudao';
import { JXWDResetConfirmUI } from './WudaoPage.ui';

/** The two ways to pay: the message's type, and the row that holds the price. */
const YUANBAO = { type: 1, row: 1 };
const INCENSE = { type: 2, row: 4 };
const PRICE_STYLE = { fontSize: 26, imgWidth: 36, color: '#2b3538', strokeSize: 0 };

/**
 * `type` goes to the server and `row` stays here, to find the price in `jxwd_conts`; the two
 * numbers differ for incense (2 and 4).
 */
const priceOf = ({ row }: typeof YUANBAO): Item =>
  ItemCreateHelp.createItemByString(TableMng.v_s('jxwd_conts', row, 'args'));

/** Gives a hero's insights back, for a price. */
export class JXWDResetConfirm extends UILayer<JXWDResetConfirmUI> {
  private constructor(private readonly heroId: string) {
    super(JXWDResetConfirmUI);
  }

  static create(heroId: string): void {
    new JXWDResetConfirm(heroId).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    // The page below may still be asking what the hero has learnt.
    this.hear(5861, ({ ids }) => {
      // A list that still holds skills is an ordinary answer to that question, so it must leave
      // the popup open.
      if (ids.length === 0) this.close();
    });
    ui.lb_text.text = Lang.v('juexingwudao', 'resetText');
    this.shows(() => this.showPrices());
    UIHelp.AddClick(ui.btn_yb, this, this.reset, [YUANBAO], true);
    UIHelp.AddClick(ui.btn_item, this, this.reset, [INCENSE], true);
  }

  private showPrices(): void {
    ConsumeHelp.setConsumeLbShow(this.ui.lb_yb, priceOf(YUANBAO), PRICE_STYLE);
    ConsumeHelp.setConsumeLbShow(this.ui.lb_item, priceOf(INCENSE), PRICE_STYLE);
  }

  private reset(way: typeof YUANBAO): void {
    const data = PBjuexingwudao.getWudaoData();
    // Seconds until `time`: 1000 against a clock of 940 leaves 60. Without data the result is
    // negative, and the next test catches that case.
    const wait = (data?.time ?? 0) - ServerTime.GetServerTimeSec();
    // The store keeps the answer for one hero at a time, so it has to be matched with the hero of
    // this popup before its skills and time mean anything.
    if (!data || data.gid !== this.heroId || data.ids.length === 0) {
      say(Lang.v('juexingwudao', 'resetTips'));
    } else if (wait > 0) {
      say(GameUtil.format(Lang.v('juexingwudao', 'resetTime'), ServerTime.toClockHMS(wait)));
    } else if (ConsumeHelp.getConsumeTip(priceOf(way), '').status) PBjuexingwudao.reqReset(this.heroId, way.type);
  }
}
