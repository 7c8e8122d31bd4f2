/*
 * Draws one campaign as a page and handles its buttons. refreshData stores the id and redraws
 * everything, and the click handlers use the stored id. A campaign is either the present one,
 * offering reset and entry, or another, offering a single button to choose it. Starting another
 * goes through a reset request, with the entry to the map following in ZhanYiList when the answer
 * arrives.
 */
import { ask, say } from '../../../../../core/data/registry/prompts';
import { TableMng } from '../../../../../core/data/TableMng';
import { GameUtil } from '../../../../../core/text/GameUtil';
import { Lang } from '../../../../../core/text/Lang';
import type { Texts } from '../../../../../defs/Texts';
import { UIHelp } from '../../../../../framework/UIHelp';
import { CommonHelp } from '../../../../../state/CommonHelp';
import { PBzhanyi } from '../PBzhanyi';
import { EventType } from '../ZhanYiConst';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { ZhanYiAwardTip } from './ZhanYiAwardTip';
import { ZhanYiListItemUI } from './ZhanYiListItem.ui';
import { isLocked } from './ZhanYiLockInfo';
import { ZhanYiLockTip } from './ZhanYiLockTip';

/**
 * Width of the full progress bar.
 */
const EXP = 727;
const GREY = 1;
const RED = 4;

const nameOf = (campaignId: number) => TableMng.v_s('fubenzhangjie', campaignId, 'name');

/** A campaign of the list: how far it is explored, what waits in its chests, and the way in. */
export class ZhanYiListItem extends ZhanYiListItemUI {
  /**
   * Until refreshData has run, the page stands for no campaign and counts as locked.
   */
  private zyId = 0;
  private islock = true;

  constructor() {
    super();
    // Bound once for each page; the handlers read zyId at the click, so they stay right when
    // refreshData brings another campaign.
    UIHelp.AddClick(this.btn_ok, this, this.choose, [], true);
    UIHelp.AddClick(this.btn_up, this, this.askReset, [], true);
    UIHelp.AddClick(this.btn_yes, this, this.enter, [], true);
    UIHelp.AddClick(this.btn_box1004, this, this.showChests, [EventType.Type1004], true);
    UIHelp.AddClick(this.btn_box1005, this, this.showChests, [EventType.Type1005], true);
  }

  refreshData(campaignId: number): void {
    this.zyId = campaignId;
    this.islock = isLocked(campaignId);
    const read = (field: 'icon' | 'zjmz' | 'bjjs') => TableMng.v_s('fubenzhangjie', campaignId, field);
    this.img_bg.skin = `res/zhanyi/icon/${read('icon')}.png`;
    this.img_title.skin = `res/zhanyi/icon/${read('zjmz')}.png`;
    this.lb_desc.text = read('bjjs');
    this.showProgress();
    // Both are needed: the campaign is the present one and getZhanYiPkStatus holds for it.
    const isPresent = ZhanYiHelp.getZhanYiPkStatus(campaignId) && PBzhanyi.isNowWarId(campaignId);
    CommonHelp.setBtnSkinColor(this.btn_ok, this.islock ? GREY : RED);
    this.btn_ok.visible = !isPresent;
    this.btn_up.visible = this.btn_yes.visible = isPresent;
    this.img_bg.gray = this.sp_lock.visible = this.islock;
    this.sp_open.visible = !this.islock;
    // Comes last, because the red dots depend on which buttons were made visible above.
    this.showRed();
  }

  private showProgress(): void {
    const { exp, expStr, ptNow, ptMax, xyNow, xyMax } = ZhanYiHelp.getWarExpInfo(this.zyId);
    // An exp of 50 gives 363 pixels; values above 100 stop at the full width.
    this.pl_exp.width = Math.min(EXP, Math.floor((exp / 100) * EXP));
    this.lb_exp.text = expStr;
    this.lb_box1004.text = `${ptNow}/${ptMax}`;
    this.lb_box1005.text = `${xyNow}/${xyMax}`;
  }

  private showRed(): void {
    const isNew = ZhanYiHelp.getZyRed(this.zyId);
    this.img_red_1.visible = isNew && this.btn_ok.visible;
    this.img_red_2.visible = isNew && this.btn_yes.visible;
  }

  private choose(): void {
    const now = PBzhanyi.nowZyId;
    // The lock is tested first. The present campaign is then entered without a reset, another one
    // in progress has to be given up by consent, and with none in progress the change happens at
    // once.
    if (this.islock) ZhanYiLockTip.create(this.zyId);
    else if (now === this.zyId) this.enter();
    else if (now) this.ask('tip_2', () => this.change());
    else this.change();
  }

  private change(): void {
    // Set before the request, since ZhanYiList looks at this flag when 5009 arrives to decide
    // whether to go on to the map.
    PBzhanyi.isGotoMap = true;
    PBzhanyi.reqFuBenChonZhi(this.zyId);
  }

  private askReset(): void {
    // Leaves isGotoMap alone, unlike change, as a reset by itself does not ask for the map.
    this.ask('tip_1', () => PBzhanyi.reqFuBenChonZhi(this.zyId));
  }

  /** The question names the campaign that will be lost. */
  private ask(key: Texts['zhanyi'], action: () => void): void {
    // The name is that of the present campaign, not of the one on this page, which may differ when
    // switching.
    const text = GameUtil.format(Lang.v('zhanyi', key), nameOf(PBzhanyi.nowZyId));
    ask(this, text, action);
  }

  private enter(): void {
    PBzhanyi.reqGoZhanYiMap();
    PBzhanyi.delZyRed(this.zyId);
    // The dots are not bound to the data, so they are redrawn after the mark has been deleted.
    this.showRed();
  }

  private showChests(type: EventType.Type1004 | EventType.Type1005): void {
    // When nothing is left in chests of this type, a message naming the type takes the place of
    // the popup.
    const things = ZhanYiHelp.getWarAwardNoStr(this.zyId, type);
    if (things) ZhanYiAwardTip.create(things);
    else say(GameUtil.format(Lang.v('zhanyi', 'tip_4'), Lang.v('zhanyi', `event_msg_${type}`)));
  }
}
