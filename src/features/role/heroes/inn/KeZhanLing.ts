/*
 * Runs the draw table as a cycle. Choosing a token deals six cards; a flip or the golden finger
 * sends a request; message 4351 leads to showDraw, which turns the drawn card, flies the prize to
 * its counter, turns the others and deals a new hand of the same quality. The chosen quality, the
 * current cards and the flag PBkezhan.cardTween carry the state between these steps. The steps are
 * chained by timers, so the delays have to fit one another and the tweens they wait for.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UIOpen } from '../../../../core/data/registry/openers';
import { askOnce, say } from '../../../../core/data/registry/prompts';
import { UISound } from '../../../../core/host/UISound';
import { isRefusal, LOGIN, WORDS } from '../../../../core/net/commands';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { SysId } from '../../../../defs/SysId';
import { ease, Image, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import type { Item } from '../../../../proto';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { askGoldenFinger } from './goldenFinger';
import { KeZhanCard } from './KeZhanCard';
import { KeZhanHelp } from './KeZhanHelp';
import { KeZhanLingUI } from './KeZhanLing.ui';
import { KeZhanLingAllTip } from './KeZhanLingAllTip';
import { KeZhanLingItem } from './KeZhanLingItem';
import { KeZhanRes } from './KeZhanRes';
import { DrawType, PBkezhan } from './PBkezhan';
import type { KeZhanLingBtnVo } from './tokens';

const RULES = 39;
const RESOURCE_PITCH = 168;
const TOKEN_PITCH = 212;

/** Milliseconds. */
const FLY_IN = 300;
const NEXT_CARD = 100;
/**
 * The sixth card sets out at 5 × 100 + 1 = 501 ms and flies for 300, so the hand lies at about
 * this moment. A longer FLY_IN or NEXT_CARD needs a longer wait here.
 */
const DEALT_AFTER = 800;
/**
 * Longer than the 600 ms a KeZhanCard takes to turn, so the prize appears over a finished face.
 */
const PRIZE_AFTER = 800;
/**
 * Counted from showPrize. The other cards need 600 ms of it for their turn, and the icons fly
 * within it too; the next deal destroys whatever is left in sp_card.
 */
const NEXT_HAND_AFTER = 1750;
const NEXT_ICON = 50;
const FADE = 200;

/**
 * The start is a size and the end a scale: an icon leaves at 124, as large as the picture on the
 * card, and arrives at 124 × 0.2 = 24.8.
 */
const FLYING = { start: 124, end: 0.2 };
const ON_TOP = 9;

/**
 * The separator keeps pairs apart: type 2 with id 15 gives 2_15, type 21 with id 5 gives 21_5.
 */
const keyOf = ({ type, id }: Item) => `${type}_${id}`;

/** The draw of recruit orders: six cards are dealt, one is flipped, and then the others show what they held. */
export class KeZhanLing extends view(KeZhanLingUI) {
  /**
   * Keyed by keyOf, so that a prize can find the counter it belongs to.
   */
  private readonly _resDict = new Map<string, KeZhanRes>();
  /**
   * Keyed by the token's id, which is the same number as the quality passed to onSel and deal.
   */
  private readonly _btnDict = new Map<number, KeZhanLingItem>();
  /**
   * Positions match card.index, and showDraw looks up the drawn card by its order here, so the
   * array must not be sorted or filtered.
   */
  private _cardDict: KeZhanCard[] = [];
  /**
   * Zero means that nothing has been chosen: a new login then deals no hand.
   */
  private _selPz = 0;

  override init(): void {
    super.init();
    // The server has refused something: the cards can be touched again.
    this.hear(WORDS, (words) => {
      if (isRefusal(words)) PBkezhan.cardTween = false;
    });
    this.hear(4351, () => this.showDraw());
    // A draw that was asked for before a break may never be answered.
    this.hear(LOGIN, () => this._selPz && this.deal(this._selPz));
    const { ui } = this;
    ui.sp_btn.visible = ui.btn_all.visible = false;
    UIHelp.AddClick(ui.btn_ok, this, this.useGoldenFinger, [], true);
    UIHelp.AddClick(ui.btn_all, this, this.openBatch, [], true);
    tellRules(ui.btn_sm, RULES);
    for (const [index, item] of KeZhanHelp.getKeZhanRes(true).entries()) {
      const cell = ui.sp_res.addChild(new KeZhanRes());
      cell.setData(item);
      cell.x = index * RESOURCE_PITCH;
      this._resDict.set(keyOf(item), cell);
    }
    for (const [index, { id }] of KeZhanHelp.getKeZhanLingBtns().entries()) {
      const button = ui.sp_item.addChild(new KeZhanLingItem(id, (quality) => this.onSel(quality)));
      button.x = index * TOKEN_PITCH;
      this._btnDict.set(id, button);
    }
    // Placed after both loops, since refresh writes to the counters and tokens they have put into
    // the maps.
    this.shows(() => this.refresh());
    // Not everybody comes through the inn's front room.
    if (PBkezhan.s_first === null) PBkezhan.reqData();
    PBkezhan.delRedStatusToFunId(SysId.KEZHAN_DUI);
  }

  override dispose(): void {
    // The flag belongs to PBkezhan and outlives this view. Closed in the middle of a deal, it
    // would otherwise stay up and block the choice of a token next time.
    PBkezhan.cardTween = false;
    super.dispose();
  }

  /** Chooses the quality to draw. */
  onSel(quality: number): void {
    const token = this.tokenOf(quality);
    if (PBkezhan.cardTween || !token) return;
    // A closed token explains itself, one whose orders would find nobody asks first, and the rest
    // deal at once. _selPz changes in deal alone, so declining the question keeps the hand on the
    // table.
    if (!token.openStatus) say(token.openTip);
    else if (KeZhanHelp.getResUncheckStatus(quality)) this.askSenseless(token);
    else this.deal(quality);
  }

  // ---- what can be drawn ----

  private tokenOf(quality: number): KeZhanLingBtnVo | undefined {
    return KeZhanHelp.getKeZhanLingBtns().find(({ id }) => id === quality);
  }

  /** The orders of this quality would find nobody to recruit. */
  private askSenseless({ id, res }: KeZhanLingBtnVo): void {
    const { name } = ConsumeHelp.getItemInfo(res);
    const question = GameUtil.format(Lang.v('kezhan', 'tip_none'), KeZhanHelp.getResUncheckPzName(id), name);
    askOnce(KeZhanHelp.getResUncheck(id), this, question, () => this.deal(id));
  }

  private refresh(): void {
    for (const token of KeZhanHelp.getKeZhanLingBtns()) {
      this._btnDict.get(token.id)?.setData(token, token.id === this._selPz);
    }
    // What is won counts when it flies in.
    if (!PBkezhan.cardTween) for (const cell of this._resDict.values()) cell.refreshNum();
    this.showGoldenPrice();
  }

  private showGoldenPrice(): void {
    const { sp_xh, lb_free, img_xh, lb_xh } = this.ui;
    const price = KeZhanHelp.getJinShouZhiYb(this._selPz);
    const isFree = PBkezhan.getJinShouZhiMf();
    lb_free.visible = isFree;
    // Visibility is settled before the early return below, so a missing price hides the row
    // instead of leaving an old one in view.
    sp_xh.visible = !isFree && price !== null;
    if (!price) return;
    img_xh.skin = ConsumeHelp.getItemInfo(price).iconskin;
    lb_xh.text = GameUtil.numberShow(price.num);
    lb_xh.color = ConsumeHelp.getItemNow(price).status ? '#c7e3fd' : '#ce5344';
  }

  // ---- dealing ----

  private deal(quality: number): void {
    // Set before the two calls below, as both read the quality from this field.
    this._selPz = quality;
    this.ui.img_sel_no.visible = false;
    this.refresh();
    this.setCardDict();
  }

  private setCardDict(): void {
    const token = this.tokenOf(this._selPz);
    const button = this._btnDict.get(this._selPz);
    if (!token || !button) return;
    const { ui } = this;
    UISound.playUISound(UISound.zmlfp_20);
    // Raised before the old cards are destroyed and lowered by dealt, so no token can be chosen
    // while the new hand is on its way.
    PBkezhan.cardTween = true;
    ui.sp_btn.visible = ui.btn_all.visible = false;
    ui.sp_card.destroyChildren();
    const places = [ui.sp_card_1, ui.sp_card_2, ui.sp_card_3, ui.sp_card_4, ui.sp_card_5, ui.sp_card_6];
    this._cardDict = places.map(({ x, y }, index) => {
      const card = ui.sp_card.addChild(new KeZhanCard(index, this._selPz, token.item));
      card.anchorX = card.anchorY = 0.5;
      // Each card sets out from the middle of its token at a fifth of its size. The token's x
      // counts from sp_item, so that offset is added: for the second token 34 + 212 + 196 / 2 =
      // 344.
      card.pos(ui.sp_item.x + button.x + button.width / 2, ui.sp_item.y + button.height / 2).scale(0.2, 0.2);
      card.visible = false;
      this.after(index * NEXT_CARD + 1, () => {
        card.visible = true;
        tweens.to(card, { x, y, scaleX: 1, scaleY: 1 }, FLY_IN, ease.expoOut);
      });
      return card;
    });
    this.after(DEALT_AFTER, () => this.dealt());
  }

  private dealt(): void {
    const { sp_btn, btn_all } = this.ui;
    sp_btn.visible = KeZhanHelp.getJinShouZhiShowStatus();
    btn_all.visible = PBkezhan.shouNum >= KeZhanHelp.getAllMaxNum();
    tweens.from(sp_btn, { alpha: 0.1 }, FADE);
    PBkezhan.cardTween = false;
    // Sent last, when the cards are in place and the flag is down, so a listener can act on the
    // table straight away.
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.KeZhanLingTween);
  }

  // ---- drawing ----

  private openBatch(): void {
    const token = this.tokenOf(this._selPz);
    const price = KeZhanHelp.getJinShouZhiYb(this._selPz);
    // Without a price for this quality the popup does not open.
    if (token && price) KeZhanLingAllTip.create(token.id, price, token.item, token.res);
  }

  private useGoldenFinger(): void {
    const token = this.tokenOf(this._selPz);
    const drawBest = () => PBkezhan.reqCard(0, DrawType.goldenFinger, this._selPz);
    if (PBkezhan.cardTween || !token) return;
    if (PBkezhan.getJinShouZhiMf()) drawBest();
    else {
      askGoldenFinger(token, this, () => {
        if (!PBkezhan.cardTween) drawBest();
      });
    }
  }

  // ---- the result ----

  private showDraw(): void {
    const draw = PBkezhan.cardData;
    if (!draw) return;
    UISound.playUISound(UISound.fp_21);
    // Such a draw turns no card on the table; the numbers are brought up to date and the hand
    // stays.
    if (draw.many === 1) {
      this.refresh();
      return;
    }
    this.ui.sp_btn.visible = this.ui.btn_all.visible = false;
    // The whole hand gets its contents before the first card turns, because showPrize later turns
    // the other cards without filling them.
    for (const card of this._cardDict) card.setItem(PBkezhan.getCardInfoStr(card.index));
    // The last counter is brought up to date at once; a prize's counter waits for the flying
    // icons. On an empty list slice gives nothing, so the loop is skipped.
    for (const item of KeZhanHelp.getKeZhanRes(true).slice(-1)) this._resDict.get(keyOf(item))?.refreshNum();
    const flipped = this._cardDict[draw.order];
    if (flipped) this.showTweenFei(flipped);
  }

  private showTweenFei(card: KeZhanCard): void {
    card.zOrder = ON_TOP;
    card.flip();
    this.after(PRIZE_AFTER, () => this.showPrize(card));
  }

  private showPrize(card: KeZhanCard): void {
    this.flyIcons(card);
    UISound.playUISound(UISound.hdzc_10);
    UIOpen.GoodsFlyOneShowAll?.([card.item]);
    for (const other of this._cardDict) if (other !== card) other.flip();
    // Tokens alone are renewed here. The counters are left to the icons, which call updateResNum
    // as they arrive.
    for (const token of KeZhanHelp.getKeZhanLingBtns()) {
      this._btnDict.get(token.id)?.setData(token, token.id === this._selPz);
    }
    this.after(NEXT_HAND_AFTER, () => this.nextHand());
  }

  /** As many icons as were won fly to the place where their number stands. */
  private flyIcons(card: KeZhanCard): void {
    const cell = this._resDict.get(keyOf(card.item));
    // A prize without a counter in the top row is still shown, but no icons fly.
    if (!cell) return;
    const { sp_card, sp_res } = this.ui;
    const [x, y] = [sp_res.x + cell.x + cell.img_icon.width / 2, sp_res.y + cell.height / 2];
    const time = KeZhanHelp.getFeiTweenTime(card.x, card.y, x, y);
    // With 3 won, copies 0, 1 and 2 leave after 0, 50 and 100 ms, and copy 2 alone passes true to
    // updateResNum, marking the end of the row.
    for (let copy = 0; copy < card.item.num; copy++) {
      const icon = sp_card.addChild(new Image(card.img_item.skin));
      Object.assign(icon, { anchorX: 0.5, anchorY: 0.5, zOrder: 99 });
      icon.size(FLYING.start, FLYING.start).pos(card.x, card.y);
      const arrive = () => {
        icon.destroy();
        cell.updateResNum(copy === card.item.num - 1);
      };
      tweens.to(icon, { x, y, scaleX: FLYING.end, scaleY: FLYING.end }, time, null, arrive, copy * NEXT_ICON);
    }
  }

  private nextHand(): void {
    // Lowered before refresh, which skips the counters while the flag is up; setCardDict then
    // raises it again for the new deal.
    PBkezhan.cardTween = false;
    this.refresh();
    this.setCardDict();
  }
}
