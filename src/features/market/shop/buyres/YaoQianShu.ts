/*
 * Offers a shake of the money tree, asks before yuanbao is spent, plays the effect and requests
 * the copper. A tap goes to `buy`, which refuses, shakes at once when it is free, or asks first;
 * both ways end in `shake`. There `purchase` is taken, and message 1018 gives it back, so a second
 * shake waits for the answer to the first. The same message is handed to `YaoQianTip`, which shows
 * what was won.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { askOnce } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { AttrId, Uncheck } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { OneAtATime } from '../../../../framework/OneAtATime';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { PBroleSys } from '../../../../login/PBroleSys';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { BuyResHelp } from '../../../../state/role/BuyResHelp';
import { CostHelp } from '../../../../ui/widgets/CostHelp';
import { TipHelp } from '../../../../ui/widgets/TipHelp';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { value } from './countLine';
import { freeText } from './freeText';
import { YaoQianShuUI } from './YaoQianShu.ui';
import { YaoQianTip } from './YaoQianTip';

const SHAKE = 4000080;
const RULES = 2;
const COPPER = AttrId.TongBi;

/** The money tree: each shake costs yuanbao and brings copper, sometimes a multiple of it. */
export class YaoQianShu extends UILayer<YaoQianShuUI> {
  /**
   * Kept so that the next shake can remove the effect of the last one.
   */
  private shaking: EffectSprite | null = null;
  private readonly purchase = new OneAtATime();

  static create(): void {
    // The view opens only if the system check passes; otherwise `create` does nothing more.
    if (SysOpenMng.gInst().checkOpenSys(SysId.YAOQIANSHU)) new YaoQianShu(YaoQianShuUI).open();
  }

  override init(): void {
    super.init();
    this.hear(1018, () => this.purchase.end());
    this.hear(1018, (message) => YaoQianTip.show(message));
    // Loaded ahead because `shake` hides the tree's picture as soon as the effect is added.
    EffectSprite.preloadRes(SHAKE);
    const { btn_tip, btn_click1 } = this.ui;
    tellRules(btn_tip, RULES);
    UIHelp.AddClick(btn_click1, this, this.buy, [], true);
    this.shows(() => this.showOffer());
  }

  private showOffer(): void {
    const { ui } = this;
    const { left } = BuyResHelp.getCanBuyCount(COPPER);
    const price = BuyResHelp.getPrice(COPPER);
    ui.lb_gain.text = String(ItemCreateHelp.createItemByString(BuyResHelp.getCurLvGet(COPPER)).num);
    ui.lb_count.html = GameUtil.format(Lang.v('buyres', 'chishu'), value(left));
    ui.img_gold.visible = ui.lb_price.visible = price > 0;
    ui.lb_free.visible = price === 0;
    ui.lb_price.text = String(price);
    CostHelp.ybIsEnough(ui.lb_price, price, 1);
    ui.lb_free.text = freeText(COPPER);
    // `buy` checks the count itself, so the refusal does not depend on the grey look.
    ui.btn_click1.gray = left <= 0;
    ui.img_red.visible = PBrole.resRed.get(COPPER) ?? false;
  }

  private buy(): void {
    // The limit is checked first, then the money, and only then whether to ask. With prices 0 and
    // 20, the first shake goes ahead without a question and the second asks about 20.
    const price = BuyResHelp.getPrice(COPPER);
    if (BuyResHelp.getCanBuyCount(COPPER).left <= 0) TipHelp.nummax();
    else if (price > PBrole.getYB()) TipHelp.money();
    else if (price === 0) this.shake();
    else {
      const question = GameUtil.format(Lang.v('buyres', 'usegold'), price);
      askOnce(Uncheck.TQbuy, this, question, () => this.shake());
    }
  }

  private shake(): void {
    // The question may be answered after the view has closed, hence `isdelete`. `begin` fails
    // while a purchase is under way, so quick taps neither restart the effect nor send a second
    // request.
    if (this.isdelete || !this.purchase.begin()) return;
    const { spt_eff, img_tree } = this.ui;
    EffectMng.removeEffect(this.shaking);
    // The effect takes the place of the still picture, which `complete` brings back.
    img_tree.visible = false;
    this.shaking = EffectMng.addEffect(SHAKE, spt_eff, {
      complete: () => {
        img_tree.visible = true;
      },
    });
    // Sent without waiting for the effect to end, so the tip can appear while the tree still
    // shakes.
    PBroleSys.reqBuyRes(COPPER);
  }
}
