/*
 * Runs the page on which manuals are drawn, from choosing a tab and paying to laying out the cards
 * and sending them to the bag. `draw` asks the server, and message 1166 starts `reveal`, which
 * leads by timers through `showCards` and `revealed` to `flyToBag`. The drawn list is read from
 * `PBxiake`, while `cards` and `recycled` hold what lies on the table now. `flyToBag` empties both
 * and may be called at any point, so each new draw and each reveal begins with it.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import type { Drawing } from '../../../../core/data/changes';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask } from '../../../../core/data/registry/prompts';
import { UISound } from '../../../../core/host/UISound';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ResPos } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import type { HtmlLabel, Image } from '../../../../engine';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { Item } from '../../../../proto';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { GoodsFlyBag } from '../../../../ui/prompts/GoodsFlyBag';
import { GoodsFlyOrWord } from '../../../../ui/prompts/GoodsFlyOrWord';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { TopResShow } from '../../../../ui/widgets/TopResShow';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { CangJingGeUI } from './CangJingGe.ui';
import { ChouNum, ChouType, ResType } from './CangJingGeConst';
import { CangJingGeHelp } from './CangJingGeHelp';
import { CangJingGeItem } from './CangJingGeItem';
import { FuseQualitySelectPop } from './FuseQualitySelectPop';

const RULES = 40;
const PRIVILEGE_BAG = 1;
/** The side of the button on which the privilege tip opens. */
const LEFT = 3;
/** The row with the resources that draws cost. */
const RESOURCES = 970;
/**
 * The qualities offered in the popup, one row each, in this order.
 */
const RECYCLABLE = [0, 2, 3, 4, 5];

const AROUND = 4000781;
const OPENING = 4000780;

const COLUMNS = 5;
const CARD = { width: 168, height: 206 };
/** Milliseconds. */
const CARDS_AFTER = 1300;
const NEXT_CARD = 100;
const FLIES_AFTER = 2000;
const SUMMARY_AFTER = 600;

/** The draw of martial-art manuals: one or five at a time, for copper or for tokens and yuanbao. */
export class CangJingGe extends view(CangJingGeUI) {
  private tab = ChouType.TongBi;
  /** Only one of the tabs pays with tokens of the bag. */
  private buttons: Drawing | undefined;
  /**
   * True from the opening effect until the last card has had its turn; `draw` refuses to start
   * meanwhile.
   */
  private isRevealing = false;
  /** What lies on the table, until it goes to the bag. */
  private cards: CangJingGeItem[] = [];
  /**
   * Worked out when the reveal starts and shown after the cards have gone, so it has to outlive
   * them.
   */
  private recycled: readonly Item[] = [];

  override init(): void {
    super.init();
    this.hear([1630, 1631], () => PBxiake.reqChouNum());
    this.hear(1166, () => this.reveal());
    const { ui } = this;
    const system = (sysId: number, child?: number) => SysOpenMng.gInst().OpenSys(sysId, child);
    UIHelp.AddClick(ui.btn_tb, this, this.chooseTab, [ChouType.TongBi]);
    UIHelp.AddClick(ui.btn_yb, this, this.chooseTab, [ChouType.YuanBao]);
    UIHelp.AddClick(ui.btn_yi, this, this.draw, [ChouNum.Yi], true);
    UIHelp.AddClick(ui.btn_wu, this, this.draw, [ChouNum.Wu], true);
    UIHelp.AddClick(ui.btn_bag, this, this.flyToBag, [], true);
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_huishou, this, this.chooseRecycling, [], true);
    UIHelp.AddClick(ui.btn_xiake, this, () => UIOpen.GeneralSysShow?.(), [], true);
    UIHelp.AddClick(ui.btn_shop, this, system, [SysId.SHOP, SysId.SHOP_GONG_FA], true);
    UIHelp.AddClick(
      ui.btn_tequan,
      this,
      () => UIOpen.PrivilegeTipShow?.(PRIVILEGE_BAG, LEFT, UIHelp.localToGlobal(ui.btn_tequan)),
      [],
      true,
    );
    ui.btn_tequan.visible = !VexGlobal.iosNoChongzhi;
    this.showResources();
    // `tab` belongs to this page, so `chooseTab` renews this drawing by hand after changing it.
    this.buttons = this.shows(() => this.showButtons());
    EffectMng.addEffect(AROUND, ui.sp_loop, { loop: true });
    PBxiake.reqChouNum();
    CangJingGeHelp.delRedStatus();
  }

  private showResources(): void {
    // An entry is a type and an id: `1_7,2_9` gives the types [1, 2] and the ids [7, 9], matched
    // by position.
    const resources = ConstHelp.getConstString(RESOURCES)
      .split(',')
      .map((entry) => entry.split('_').map(Number));
    const types = resources.map(([type = 0]) => type);
    TopResShow.create(this, types, ResPos.Right_down).changeResIcon(
      types,
      resources.map(([, id = 0]) => id),
    );
  }

  // ---- what can be drawn ----

  private chooseTab(tab: ChouType): void {
    UISound.playUISound(UISound.qhan_7);
    this.tab = tab;
    this.buttons?.renew();
  }

  /**
   * Free draws exist on the yuanbao tab alone, while `chouVipNum` is above 0.
   */
  private get isFree(): boolean {
    return this.tab === ChouType.YuanBao && PBxiake.chouVipNum > 0;
  }

  private showButtons(): void {
    const { ui, tab } = this;
    const isYuanbao = tab === ChouType.YuanBao;
    ui.btn_tb.selected = !isYuanbao;
    ui.btn_yb.selected = isYuanbao;
    ui.img_ybRed.visible = CangJingGeHelp.getGoodRed();
    ui.lb_must.text = GameUtil.format(Lang.v('cangjingge', 'must'), isYuanbao ? PBxiake.maxYuanBao : PBxiake.maxTongBi);
    ui.lb_huishou.html = CangJingGeHelp.getSelPinZhiStr(PBxiake.s_huiShouPinZhi);
    // `showCost` has to stand on the left of `||`, because it also draws the icon and the price;
    // on the right it would be skipped during a free draw.
    ui.img_yiRed.visible = this.showCost(ChouNum.Yi, ui.img_yi, ui.lb_yi) || this.isFree;
    ui.img_wuRed.visible = this.showCost(ChouNum.Wu, ui.img_wu, ui.lb_wu);
    // Has to follow `showCost`, which has just written a price into the same label.
    if (this.isFree) ui.lb_yi.html = Lang.v('cangjingge', 'free');
  }

  /** Whether tokens pay for it. */
  private showCost(count: ChouNum, icon: Image, label: HtmlLabel): boolean {
    const { resItem, resType, str } = CangJingGeHelp.getResItemInfo(this.tab, count);
    icon.skin = ConsumeHelp.getItemInfo(resItem).iconskin;
    label.html = str;
    return resType === ResType.Tool;
  }

  private chooseRecycling(): void {
    FuseQualitySelectPop.create(RECYCLABLE, PBxiake.s_huiShouPinZhi, (quality) => {
      PBxiake.reqSetHuiShouPinZhi(quality);
      this.showButtons();
    });
  }

  // ---- drawing ----

  private draw(count: ChouNum): void {
    if (this.isRevealing) return;
    // Cards of the last draw go to the bag before the cost is looked at, even if the new draw then
    // fails for want of money.
    this.flyToBag();
    const { tab } = this;
    const cost = CangJingGeHelp.getResItemInfo(tab, count);
    // A free draw covers a single manual, so five still need `cost.status`. When the player can't
    // pay, a possible top-up is offered first; otherwise copper leads to its sources and yuanbao
    // to the recharge prompt.
    if ((this.isFree && count === ChouNum.Yi) || cost.status) PBxiake.reqChou(tab, count);
    else if (cost.topUp) this.askTopUp(cost.tipStr, cost.topUp);
    else if (tab === ChouType.TongBi) UIOpen.ToolsGetLocalShow?.(cost.resItem);
    else ConsumeHelp.openChongZhiTip(this);
  }

  private askTopUp(question: string, price: Item): void {
    ask(this, question, () => {
      // Tested again on the answer, because the balance may have changed while the question stood
      // open.
      if (ConsumeHelp.getItemNow(price).status) PBxiake.reqChou(ChouType.YuanBao, ChouNum.Wu);
      else ConsumeHelp.openChongZhiTip(this);
    });
  }

  private reveal(): void {
    const { chouList, s_huiShouPinZhi } = PBxiake;
    // Has to come before `recycled` is set and `img_idle` hidden, since it clears the one and
    // shows the other.
    this.flyToBag();
    if (chouList.length === 0) return;
    this.isRevealing = true;
    this.recycled = CangJingGeHelp.getHuiShouList(chouList, s_huiShouPinZhi);
    this.ui.img_idle.visible = false;
    UISound.playUISound(UISound.cqgf_22);
    EffectMng.addEffect(OPENING, this.ui.sp_eff);
    this.after(CARDS_AFTER, () => this.showCards());
  }

  private showCards(): void {
    const { chouList } = PBxiake;
    const rows = Math.ceil(chouList.length / COLUMNS);
    UISound.playUISound(UISound.hdgf_23);
    this.cards = chouList.map((drawn, index) => {
      const card = this.ui.sp_card.addChild(new CangJingGeItem());
      const row = Math.floor(index / COLUMNS);
      // A short last row is centred by its own length. With seven cards the second row holds
      // min(5, 7 - 5) = 2, at x -168 and 0, and the rows start at y -206 and 0.
      const inRow = Math.min(COLUMNS, chouList.length - row * COLUMNS);
      card.pos(((index % COLUMNS) - inRow / 2) * CARD.width, (row - rows / 2) * CARD.height);
      card.setData(drawn);
      // Cards turn one after another, at 1, 101, 201 ms and so on.
      this.after(NEXT_CARD * index + 1, () => card.showGo());
      return card;
    });
    // With five cards this comes at 501 ms, after the last `showGo` at 401.
    this.after(NEXT_CARD * chouList.length + 1, () => this.revealed(this.cards));
  }

  /** What isn't taken goes to the bag by itself. */
  private revealed(cards: readonly CangJingGeItem[]): void {
    this.isRevealing = false;
    this.ui.btn_bag.visible = true;
    this.after(FLIES_AFTER, () => {
      // `flyToBag` puts a new array in place, so a timer left from an earlier draw finds other
      // cards and leaves them alone.
      if (this.cards === cards) this.flyToBag();
    });
  }

  private flyToBag(): void {
    // Both lists are taken out before the fields are emptied, so a second call finds no cards and
    // stops at the length test, and the summary below still has its items.
    const { cards, recycled } = this;
    this.cards = [];
    this.recycled = [];
    this.ui.btn_bag.visible = false;
    this.ui.img_idle.visible = true;
    if (cards.length === 0) return;
    // Handed over before the loop destroys the cards that hold these goods.
    GoodsFlyBag.addFly(cards.map(({ goods }) => goods));
    for (const card of cards) card.destroy();
    if (recycled.length > 0) this.after(SUMMARY_AFTER, () => this.showRecycled(recycled));
  }

  private showRecycled(items: readonly Item[]): void {
    const str = CangJingGeHelp.getSelPinZhiStr(PBxiake.s_huiShouPinZhi);
    // One line of text with the chosen quality goes first, then an entry for each recycled item.
    GoodsFlyOrWord.show([{ type: 0, str }, ...items.map((item) => ({ type: 1, item }) as const)]);
  }
}
