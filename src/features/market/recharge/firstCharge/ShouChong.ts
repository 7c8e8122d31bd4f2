/*
 * Shows one tier of the first charge at a time: its rewards, a figure or effect, the price and the
 * button to pay or claim. PBshouchong holds the state, and getRechargeID picks the tier.
 * updateView sets price, button and badges on every run, but rebuilds the rest through showTier
 * only when the tier has changed. The click handler works on the tier that was stored there, so it
 * acts on what is on screen.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { LOGIN } from '../../../../core/net/commands';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { textsOf } from '../../../../core/text/textsOf';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import { CommonHelp } from '../../../../state/CommonHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PBshouchong } from './PBshouchong';
import { ShouChongUI } from './ShouChong.ui';

/** What a tier shows of its rewards; anything else is a hero. */
const ITEM = 2;
const SKIN = 3;

const CELL = { w: 130, h: 130, spaceX: 35, center: true };
const FIGURE_SCALE = 0.58;
/** Badges of the two highest ranks shine. */
const SHINING: Readonly<Record<number, number>> = { 5: 4000238, 6: 4000239 };
const FINE = 5;
/** The tier that the overseas builds point to. */
const PRAISED = 6;
const PAY = 'res/common/button/vq_mainbtn_07.png';
const CLAIMED = 'res/common/button/vq_mainbtn_10.png';

const text = textsOf('shouchong');

/** A chain of presents, each for the first purchase of one product. */
export class ShouChong extends view(ShouChongUI) {
  override uihideIgnore = true;
  private tier = 0;
  /**
   * The layout's own text with its places {0} and {1}, kept because showTier overwrites the label.
   */
  private hint = '';

  override init(): void {
    super.init();
    // Message 5143 is only the receipt of a payment; the tier enters infomap with the answer to
    // askInfo.
    this.hear([LOGIN, 5143], () => PBshouchong.askInfo());
    this.hint = this.ui.lb_hint.html;
    UIHelp.AddClick(this.ui.btn_ok, this, this.onClick, [], true);
    PBshouchong.askInfo();
    this.shows(() => this.updateView());
  }

  private onClick(): void {
    // An entry in infomap means that the tier is paid, so the press claims; without one it starts
    // the payment.
    const info = PBshouchong.infomap.get(this.tier);
    if (info) PBshouchong.getReward(this.tier);
    else VexGlobal.Pay(TableMng.v_n('shouchong', this.tier, 'jine'));
  }

  private updateView(): void {
    const { ui } = this;
    const tier = PBshouchong.getRechargeID();
    // The field starts at 0, so the first run with a real tier builds the whole picture.
    if (tier !== this.tier) this.showTier(tier);
    const info = PBshouchong.infomap.get(tier);
    const price = CommonHelp.PayMoneyWithSym(TableMng.v_n('shouchong', tier, 'jine'));
    ui.lb_price.text = price + text('sctx');
    ui.btn_ok.skin = info?.received ? CLAIMED : PAY;
    ui.btn_ok.label = info ? text(info.received ? 'yilingqu' : 'lingqu') : price;
    // Hidden until the server has answered, as a tier that is already paid would otherwise be
    // offered for sale. It is also hidden at the end of the chain, where the last tier stays with
    // its reward claimed.
    ui.btn_ok.visible = PBshouchong.isKnown && !info?.received;
    // Compared with false, because an unpaid tier has no info and must show neither the dot nor
    // the stamp.
    ui.img_red.visible = info?.received === false;
    ui.img_ylq.visible = info?.received === true;
  }

  private showTier(tier: number): void {
    this.tier = tier;
    const { ui } = this;
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, TableMng.v_s('shouchong', tier, 'ljfh'), CELL);
    ui.lb_hint.html = this.hintOf(tier);

    const kind = TableMng.v_n('shouchong', tier, 'zslx');
    // The kind decides what this id points to: an effect for an item, a row of `pifu` for a skin,
    // a row of `xiake` for a hero.
    const shown = TableMng.v_n('shouchong', tier, 'zstx');
    const isItem = kind === ITEM;
    const isHero = !isItem && kind !== SKIN;
    ui.img_lotus.visible = ui.spr_model.visible = !isItem;
    ui.img_frame.visible = isItem;
    ui.box_hero.visible = ui.box_zizhi.visible = isHero;
    ui.box_item.visible = !isHero;
    this.showNames(tier, isHero, isItem);
    // Both holders are emptied whatever the new kind is, or the former tier's figure would stay
    // beside the new one.
    ui.spr_effect.destroyChildren();
    ui.spr_model.destroyChildren();
    if (isItem) EffectMng.addEffect(shown, ui.spr_effect, { loop: true });
    else this.showModel(isHero ? TableMng.v_n('xiake', shown, 'moxingid') : TableMng.v_n('pifu', shown, 'pifzsid'));
    if (isHero) this.showHero(shown);
  }

  private showNames(tier: number, isHero: boolean, isItem: boolean): void {
    const { img_name, img_itembg, lb_item } = this.ui;
    const picture = TableMng.v_s('shouchong', tier, 'djmztp');
    img_name.visible = picture !== '';
    // An empty name stays an empty skin instead of becoming a path to a file without a name.
    img_name.skin = picture && `res/${isHero ? 'icon/xiakename' : 'shouchong'}/${picture}.png`;
    if (isItem) img_name.pos(-248, -206);
    else img_name.pos(-306, -250);
    const isFine = TableMng.v_n('shouchong', tier, 'itempz') === FINE;
    img_itembg.skin = `res/shouchong/sc_pinzhi_0${isFine ? 1 : 2}.png`;
    lb_item.text = TableMng.v_s('shouchong', tier, 'itemname');
  }

  private showModel(model: number): void {
    // Without a model the stage stays empty, as showTier has already cleared it.
    if (model <= 0) return;
    const y = TableMng.v_n('modelheight', model, 'pic_offsety');
    SkeletonMng.addXiaKeZS(model, this.ui.spr_model, 0, y, FIGURE_SCALE);
  }

  private showHero(hero: number): void {
    const { img_zhiye, img_zhiyebg, img_zizhi, spr_zizhi } = this.ui;
    const quality = TableMng.v_n('xiake', hero, 'pinzhi');
    const shining = SHINING[quality];
    XiakeHelp.setGenZhiyeSkin(img_zhiye, hero);
    XiakeHelp.setGenZhiyeBgSkin(img_zhiyebg, hero, quality);
    XiakeHelp.setGenZizhiSkin(img_zizhi, quality);
    // Either the still badge or the effect is seen: quality 5 hides the picture and plays its
    // effect, quality 4 has no entry and keeps the picture.
    img_zizhi.visible = shining === undefined;
    spr_zizhi.destroyChildren();
    if (shining) EffectMng.addEffect(shining, spr_zizhi, { loop: true });
  }

  /** Overseas, a line tells how far the praised tier is. */
  private hintOf(tier: number): string {
    if (!VexGlobal.PLAT_FANTI && !VexGlobal.PLAT_YUENAN) return '';
    if (tier >= PRAISED) return '';
    // At tier 4 the line says 6 - 4 = 2.
    const away = HtmlText.font(GameUtil.format(text('duoshaod'), PRAISED - tier), '#37b293');
    const quality = TableMng.v_n('shouchong', PRAISED, 'itempz');
    return GameUtil.format(this.hint, away, HtmlText.font(text('wenqpf'), GameColor.getColor(quality)));
  }
}
