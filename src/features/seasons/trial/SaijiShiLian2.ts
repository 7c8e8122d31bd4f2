/*
 * Shows the season's orders for one chosen day, with the points, their reward bar and a row of day
 * buttons. `init` draws from what the store already holds and then asks the server; the answer
 * 5851 puts the choice back to the current day and draws again. `choose` changes the day and goes
 * through the same `show`.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { OfferRow } from '../../../ui/widgets/OfferRow';
import { StepBar } from '../../../ui/widgets/StepBar';
import { dayNow, hasReadyOrder, orderChests, orderDays, ordersOf } from './orders';
import { SaijiShiLian2UI, SaijiShiLianDayItem2UI } from './orders.ui';
import { PBsaiji2shilian } from './PBsaiji2shilian';

const BAR = 640;
const PITCH = 112;
/** The hero whom the points lead to; a world without him shows nobody. */
const PREVIEW = 1100103;
const MILING = ItemCreateHelp.createItem(AttrId.Miling, 0, 0);

const nameOf = (day: number): string => GameUtil.format(Lang.v('saiji', 'shilian_tip1'), day);

/** The orders of the season, one day after the other. */
export class SaijiShiLian2 extends view(SaijiShiLian2UI) {
  override keepForBattle = true;
  private day = 0;
  private bar!: StepBar;

  override init(): void {
    super.init();
    this.bar = this.ui.sp_bar.addChild(new StepBar(BAR, orderChests));
    this.ui.img_yulan.visible = TableMng.getTB('xiake').has(PREVIEW);
    UIHelp.AddClick(this.ui.img_yulan, this, () => UIOpen.GeneralTipShow?.(PREVIEW), [], true);
    // Set up before `askEnter` is sent. The day is worked out a second time because the store
    // learns `openDays` only with this answer.
    this.hear(5851, () => {
      this.day = dayNow();
      this.show();
    });
    this.day = dayNow();
    this.shows(() => this.show());
    PBsaiji2shilian.askEnter();
  }

  private show(): void {
    const { ui } = this;
    const icon = HtmlText.img(ConsumeHelp.getItemInfo(MILING).iconskin, 44, 44);
    ui.lb_points.html = `${icon} ${PBrole.getMilingValue()}`;
    this.bar.update();
    this.showDays();
    UIHelp.fillList(ui.lst_offers, OfferRow, ordersOf(this.day));
  }

  private showDays(): void {
    const { box_days, lb_next } = this.ui;
    const { openDays } = PBsaiji2shilian;
    const days = orderDays();
    // Relies on `orderDays` giving the days in rising order. With 3 days open and orders for days
    // 1, 3 and 5, this is 5 and the wait is 2.
    const next = days.find((day) => day > openDays);
    const waits = (day: number) => GameUtil.format(Lang.v('saiji', 'shilian_tip2'), Math.max(1, day - openDays));
    lb_next.text = next ? `${nameOf(next)}　${waits(next)}` : '';
    // The cells are built anew on each draw, so a click handler works with the `isOpen` that its
    // cell shows.
    box_days.destroyChildren();
    for (const [index, day] of days.entries()) {
      const cell = box_days.addChild(new SaijiShiLianDayItem2UI());
      const isOpen = day <= openDays;
      cell.x = index * PITCH;
      cell.btn_day.label = nameOf(day);
      cell.btn_day.selected = day === this.day;
      cell.img_lock.visible = !isOpen;
      cell.img_red.visible = isOpen && hasReadyOrder(day);
      UIHelp.AddClick(cell.btn_day, this, () => this.choose(day, isOpen));
    }
  }

  private choose(day: number, isOpen: boolean): void {
    if (!isOpen) {
      say(Lang.v('shilian', 'wdzdts'));
      return;
    }
    this.day = day;
    // Without this the list could show the new day from the place to which the last one was
    // scrolled.
    this.ui.lst_offers.scrollTo(0);
    this.show();
  }
}
