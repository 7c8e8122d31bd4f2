/*
 * Shows the player's own bounties, either as a list of posters or as the one hunt in hand, and
 * handles taking, buying and refreshing them. Opening the view asks for the board; the store saves
 * the answer in ownXuanShang, and show() draws from there after each of the messages it listens
 * to. Clicks and expired clocks send requests, whose answers lead back to show(). A poster touched
 * when no bounty is left is remembered in autoLingquId across the purchase and taken once the
 * purchase is answered.
 */
import { askOnce, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { RENEWALS } from '../../../core/net/commands';
import { GameColor } from '../../../core/text/GameColor';
import { ServerTime } from '../../../core/time/ServerTime';
import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import type { TimeFormat, TimeLabel } from '../../../framework/Timed';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { OwnIdNpc, OwnXuanShang } from '../../../proto';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { JiangHuTables } from '../classic/JiangHuTables';
import { XuanshangItem1UI, XuanshangSysUI } from './bounties.ui';
import { BountyKind, PBxuanshang, Refresh } from './PBxuanshang';
import { buyAgain, canPayRefresh, descriptionOf, getFreshCost, goTo, text } from './XuanshangUtil';

const SECOND = 1000;
const POSTERS = 5;
const SMALL = { w: 66, h: 66, spaceX: 10, center: true };
const LARGE = { w: 100, h: 100, spaceX: 20, center: true };

export const headOf = (npcId: number): string =>
  HeadItemHelp.getHeadIcon(TableMng.v_n('battleout', npcId, 'tx'), false, true);

/**
 * Compares onlyId, which names a single offer, and not id, the table row. Before the board has
 * arrived nothing counts as done.
 */
const isDone = ({ onlyId }: OwnIdNpc): boolean => PBxuanshang.ownXuanShang?.finish.includes(onlyId) ?? false;

/** Somebody who is wanted; a touch takes the poster from the board. */
class XuanshangItem1 extends XuanshangItem1UI {
  private offer: OwnIdNpc | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this, this, this.take, [], true);
  }

  refreshData(offer: OwnIdNpc): void {
    this.offer = offer;
    const row = TableMng.getTB('myxs');
    const quality = row.v_n(offer.id, 'quality');
    // There are posters up to 5, so a quality of 7 would use poster_5.png, while the name keeps
    // the colour of the real quality.
    this.img_bg.skin = `res/xuanshang/poster_${Math.min(quality, POSTERS)}.png`;
    this.img_head.skin = headOf(offer.npcId);
    this.lb_name.text = row.v_s(offer.id, 'name');
    this.lb_name.color = GameColor.getColor(quality);
    GoodsItemMng.CreateAndUpdate(this.sp_goods, row.v_s(offer.id, 'reward'), SMALL);
    this.box_yet.visible = isDone(offer);
    this.lb_take.visible = !this.box_yet.visible;
    this.img_head.gray = this.box_yet.visible;
  }

  private take(): void {
    const { offer } = this;
    const { offerNum = 0, ownBuyNum = 0 } = PBxuanshang.ownXuanShang ?? {};
    if (!offer) return;
    if (isDone(offer)) say(text('Tip3'));
    else if (offerNum > 0) PBxuanshang.askLingquOwn(offer.onlyId);
    else if (ownBuyNum > 0) {
      // Set before the question, because a refusal in buyAgain clears it. With offerNum 0 and
      // ownBuyNum 2, a yes sends the purchase, and its answer 4179 makes takeRemembered take this
      // poster.
      PBxuanshang.autoLingquId = offer.onlyId;
      buyAgain();
    } else say(text('Tip15'));
  }
}

/** The board with those who are wanted, or the one whom the player is after. */
export class XuanshangSys extends view(XuanshangSysUI) {
  static override get create(): () => void {
    return () => {
      if (SysOpenMng.gInst().checkOpenSys(SysId.XUANSHANG_TASK)) new XuanshangSys().open();
    };
  }

  override init(): void {
    super.init();
    const { box_show, box_yet, btn_fresh, img_add, btn_go } = this.ui;
    // Both halves stay hidden until a message calls show(), which picks one of them.
    box_show.visible = box_yet.visible = false;
    UIHelp.AddClick(btn_fresh, this, this.refresh, [], true);
    UIHelp.AddClick(img_add, this, this.addOne, [], true);
    UIHelp.AddClick(btn_go, this, () => goTo({ kind: BountyKind.own, cityId: PBxuanshang.ownXuanShang?.cityId ?? 0 }));
    // 4179 is not in this list because takeRemembered draws the board itself.
    this.hear([4161, 4164, 4165], () => this.show());
    this.hear(4165, () => UISound.playUISound(UISound.bountyPosted_57));
    this.hear(4179, () => this.takeRemembered());
    this.hear(RENEWALS, () => PBxuanshang.askBoard());
    PBxuanshang.askBoard();
  }

  override dispose(): void {
    if (!this.isdelete) {
      PBxuanshang.leaveBoard();
      // Without this, a purchase made on a later visit would take the poster that was touched on
      // this one.
      PBxuanshang.autoLingquId = '';
    }
    super.dispose();
  }

  private show(): void {
    const own = PBxuanshang.ownXuanShang;
    if (!own) return;
    const { ui } = this;
    // A hunt is on when nowDoId matches one of the listed offers; with no match the posters are
    // shown.
    const hunted = own.refreshIds.find(({ onlyId }) => onlyId === own.nowDoId);
    ui.box_show.visible = !hunted;
    ui.box_yet.visible = hunted !== undefined;
    ui.lbl_cnt.text = text('xuanshangCnt', own.offerNum);
    if (hunted) this.showHunt(own, hunted);
    else UIHelp.fillList(ui.list_my, XuanshangItem1, own.refreshIds);
    // The placeholder is passed as its own value, so the text still has a {0} for the countdown to
    // fill.
    const next = text('shuaxinTime', '{0}');
    // During a hunt this clock only counts and asks for nothing at its end, so the offers aren't
    // exchanged under the hunt; the hunt's own clock in showHunt does the asking.
    if (hunted) this.countDown(ui.lbl_time, own.refreshTime, next);
    else this.refreshAt(ui.lbl_time, own.refreshTime, next, Refresh.byTime);
    this.showRefresh(own);
  }

  private showHunt({ cityId, endTime }: OwnXuanShang, { id, npcId }: OwnIdNpc): void {
    const { img_selfHead, lb_selfName, lb_selfTime, lb_place, lb_desc, sp_selfGoods } = this.ui;
    const row = TableMng.getTB('myxs');
    img_selfHead.skin = headOf(npcId);
    lb_selfName.text = row.v_s(id, 'name');
    lb_selfName.color = GameColor.getColor(row.v_n(id, 'quality'));
    lb_place.text = JiangHuTables.getCityName(cityId);
    lb_desc.text = descriptionOf(BountyKind.own, id, cityId);
    GoodsItemMng.CreateAndUpdate(sp_selfGoods, row.v_s(id, 'reward'), LARGE);
    const left = (seconds: number) => text('shixiao', ServerTime.toClockHMS(seconds));
    this.refreshAt(lb_selfTime, endTime, left, Refresh.expired);
  }

  /** The server waits to be asked, also when the time was over before anybody looked. */
  private refreshAt(label: TimeLabel, end: number, format: TimeFormat, why: Refresh): void {
    const ask = () => PBxuanshang.askRefreshOwn(why);
    // An answer 4165 runs show() and so comes back here. If the new end is over as well, the pause
    // keeps the requests at least a second apart.
    if (!this.countDown(label, end, format, ask)) this.after(SECOND, ask);
  }

  private showRefresh({ freeNum }: OwnXuanShang): void {
    const { btn_fresh, lbl_cost } = this.ui;
    // canPayRefresh compares the number of paid refreshes with the limit, not the player's money;
    // that is checked in pay(). With freeNum 0 and the limit reached, the button is disabled and
    // Tip19 replaces the price.
    const canRefresh = freeNum > 0 || canPayRefresh();
    btn_fresh.label = text('shuaxin');
    btn_fresh.disabled = !canRefresh;
    if (!canRefresh) lbl_cost.html = text('Tip19');
    else lbl_cost.html = freeNum > 0 ? text('mianfei', freeNum) : ConsumeHelp.getConsumeStr(getFreshCost());
  }

  private addOne(): void {
    const own = PBxuanshang.ownXuanShang;
    if (!own) return;
    if (own.ownBuyNum > 0) buyAgain();
    else say(text('Tip18'));
  }

  /** The bounty for which one more was bought is taken by itself. */
  private takeRemembered(): void {
    this.show();
    const { autoLingquId } = PBxuanshang;
    // Cleared before the request, so another 4179 can't take the same poster twice. After a
    // purchase through addOne it is empty already and the board is just redrawn.
    PBxuanshang.autoLingquId = '';
    if (autoLingquId) PBxuanshang.askLingquOwn(autoLingquId);
  }

  private refresh(): void {
    const own = PBxuanshang.ownXuanShang;
    if (!own) return;
    // With every offer finished a refresh loses nothing, so no question is put. With 3 of 5
    // finished, two open offers would go, and the player is asked first.
    if (own.finish.length >= own.refreshIds.length) this.pay(own);
    else {
      askOnce(Uncheck.XuanshagnRefsh, PBxuanshang, text('Tip12'), () => this.pay(own));
    }
  }

  private pay({ freeNum }: OwnXuanShang): void {
    const canPay = freeNum > 0 || ConsumeHelp.getItemNow(getFreshCost()).status;
    if (!canPay) say(text('yuanbaobz'));
    else if (PBxuanshang.purchase.begin()) PBxuanshang.askRefreshOwn(Refresh.asked);
  }
}
