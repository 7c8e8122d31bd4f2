/*
 * Shows one face-down card, asks before it is flipped and turns it over. A touch leads to askFlip,
 * which chooses the question by whether the player holds enough of the token or has to pay for the
 * shortfall; agreeing sends a request through PBkezhan. The touch itself turns nothing: the owner
 * calls setItem and then flip once the result is known. PBkezhan.cardTween is the shared lock that
 * keeps touches out meanwhile.
 */
import { askOnce } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { Uncheck } from '../../../../defs/GameEnum';
import { tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { create, type Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { KeZhanHelp } from './KeZhanHelp';
import { KeZhanCardUI } from './KeZhanLing.ui';
import { DrawType, PBkezhan } from './PBkezhan';
import { tellTooPoor } from './tellTooPoor';

/** Half a flip. */
const HALF = 300;
const GUIDE_QUALITY = 3;
const ICON = 60;

/** One of the six cards on the table. */
export class KeZhanCard extends KeZhanCardUI {
  /**
   * Starts as a blank item, so that reading it before setItem, or after an empty text, still finds
   * an object.
   */
  item = create('Item', {});

  constructor(
    readonly index: number,
    readonly pz: number,
    private readonly xwItem: Item,
  ) {
    super();
    this.img_back.skin = KeZhanHelp.getResIconSkin(pz);
    this.img_yes.skin = `res/common/element/${XiakeHelp.tujianImgDict[pz]}`;
    EffectMng.addEffect(KeZhanHelp.getResKuangEfft(pz), this.sp_kuang, { loop: true });
    UIHelp.AddClick(this.btn_ok, this, this.askFlip, [], true);
    tweens.from(this.btn_box, { alpha: 0.1 }, 200);
  }

  /** What lay under the card; an empty text leaves it as it is. */
  setItem(text: string): void {
    if (!text) return;
    this.item = ItemCreateHelp.createItemByString(text);
    this.img_item.skin = ConsumeHelp.getItemInfo(this.item).iconskin;
    this.lb_num.text = `X${GameUtil.numberShow(this.item.num)}`;
  }

  flip(): void {
    // The turn is feigned by squeezing the back to no width and then widening the face from none,
    // 2 × 300 = 600 ms in all. The face shows whatever setItem put there, so that has to come
    // first.
    tweens.to(this.img_no, { scaleX: 0 }, HALF, null, () => {
      this.img_no.visible = false;
      this.img_yes.visible = true;
      this.img_yes.scaleX = 0;
      tweens.to(this.img_yes, { scaleX: 1 }, HALF);
    });
  }

  /** The guide flips a card without a question. */
  newbieChouka(order: number): void {
    PBkezhan.reqCard(order, DrawType.flip, GUIDE_QUALITY);
  }

  private askFlip(): void {
    if (PBkezhan.cardTween) return;
    const { nowNum, maxNum } = ConsumeHelp.getItemNow(this.xwItem);
    if (nowNum >= maxNum) {
      this.ask(Uncheck.KeZhanXw, GameUtil.format(Lang.v('kezhan', 'tip_1'), ConsumeHelp.getConsumeStr(this.xwItem)));
      return;
    }
    // Just the shortfall is priced: with 3 needed and 1 in hand, missing holds 2, and the price is
    // worked out for those 2.
    const missing = ItemCreateHelp.createItem(this.xwItem.type, this.xwItem.id, maxNum - nowNum);
    const price = KeZhanHelp.getItemToResItem(missing.num);
    if (!ConsumeHelp.getItemNow(price).status) {
      tellTooPoor(this, price, this.xwItem);
      return;
    }
    const icon = HtmlText.img(ConsumeHelp.getItemInfo(missing).iconskin, ICON, ICON);
    // Price before shortfall: the text tip_2 receives the icon and then these two in this order.
    const costs = [price, missing].map(ConsumeHelp.getConsumeStr);
    this.ask(Uncheck.KeZhanXwYb, GameUtil.format(Lang.v('kezhan', 'tip_2'), icon, ...costs));
  }

  private ask(key: Uncheck, question: string): void {
    askOnce(key, this, question, () => {
      // Looked at again because cards may have begun to move while the question stood open.
      if (!PBkezhan.cardTween) PBkezhan.reqCard(this.index, DrawType.flip, this.pz);
    });
  }
}
