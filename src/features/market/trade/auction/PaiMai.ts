import { PBrole } from '../../../../core/data/PBrole';
import { say } from '../../../../core/data/registry/prompts';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { LOGIN } from '../../../../core/net/commands';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import type { RoomKind } from '../../../../framework/places/rooms';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { BottomShowType } from '../../../../framework/UIType';
import { AuctionTab, PBpaimai } from '../../../../state/trade/PBpaimai';
import { CommonBtnHelp } from '../../../../ui/widgets/CommonBtnHelp';
import { leadOn } from '../../../../ui/widgets/leadOn';
import { TopAdapLayer } from '../../../../ui/widgets/TopAdapLayer';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { NextAuction } from './NextAuction';
import { PaiMaiUI } from './PaiMai.ui';
import { PaiMaiLog } from './PaiMaiLog';
import { PaiMaiSaiXuan } from './PaiMaiSaiXuan';
import { PaiMaiSaiXuanHelp } from './PaiMaiSaiXuanHelp';
import { PaiMaiUnit, type ShownListing } from './PaiMaiUnit';

const RULES = 13;
const DESIGN_WIDTH = 900;
const LOG_X = 618;
const DIVIDEND_X = 180;
const LISTINGS_CAME = 3211;

/** The auction: what the guild sells, and what everybody sells. */
export class PaiMai extends TopAdapLayer<PaiMaiUI> {
  protected override readonly place: RoomKind = 'counting';
  override mainBottomShow = BottomShowType.Hide;
  private choiceType = PBpaimai.lastChoiceType;
  /** The first listings have come and chosen the hall. */
  private hasBegun = false;
  /** Nobody has told yet what there is in the chosen hall. */
  private isAsking = false;

  constructor() {
    super(PaiMaiUI);
  }

  static create(): void {
    RedTipMng.deleteRedStatus(SysId.PAI_MAI);
    new PaiMai().open();
  }

  override init(): void {
    super.init();
    // An auction may begin or end while the window is open.
    this.hear([LOGIN, 3217], () => this.comeBack());
    this.hear(LISTINGS_CAME, () => {
      this.isAsking = false;
      // Others lie on the table after each sale, too.
      const listings = PBpaimai.getListings(this.choiceType);
      if (!listings.some(({ reward }) => PaiMaiSaiXuanHelp.isChoice(reward))) PaiMaiSaiXuanHelp.clearSel();
      this.showInfo(true);
    });
    this.hear([3212, 3214], () => this.showInfo(false));
    PaiMaiSaiXuanHelp.createSortData();
    this.changeTileImg('res/paimai/title_paimai.png');
    const { ui } = this;
    if (this.scene) CommonBtnHelp.close(this.scene);
    UIHelp.AddClick(ui.btn_log, this, () => PaiMaiLog.create(this.choiceType), [], true);
    tellRules(ui.btn_wfsm, RULES);
    UIHelp.AddClick(ui.btn_sx, this, this.openFilter, [], true);
    UIHelp.AddClick(ui.btn_bhpm, this, this.changeTab, [AuctionTab.guild]);
    UIHelp.AddClick(ui.btn_qfpm, this, this.changeTab, [AuctionTab.all]);
    leadOn(ui.img_mywp, { label: '去集市', system: SysId.SHOP });
    this.every(1000, () => this.showTimes());
    this.shows(() => this.showTabState());
    this.showInfo(true);
    PBpaimai.firstAsk();
  }

  override netResponse(cmd: number): void {
    if (!this.hasBegun && PBpaimai.msg_GC_3215) this.begin();
    super.netResponse(cmd);
  }

  override dispose(): void {
    if (!this.isdelete) PBpaimai.leave();
    super.dispose();
  }

  /** Shows the hall's listings; with `rebuild` in a new order. */
  showInfo(rebuild: boolean): void {
    const { ui, choiceType: tab } = this;
    const listings = PaiMaiSaiXuanHelp.getShowData(PBpaimai.getListings(tab), rebuild);
    UIHelp.fillList(
      ui.lst_cnt,
      PaiMaiUnit,
      listings.map((listing): ShownListing => ({ listing, tab })),
    );
    // Whoever comes back from the other hall sees it before the answer.
    const dividend = PBpaimai.getList(AuctionTab.guild)?.red ?? 0;
    ui.lb_fhnum.text = String(dividend);
    ui.spr_cyhd.visible = dividend > 0;
    ui.spr_hmcy.visible = dividend === 0;
  }

  protected override adapterUI(): void {
    super.adapterUI();
    const { btn_log, h_fh } = this.ui;
    const beside = Math.max(0, ScreenInfo.width - DESIGN_WIDTH) / 2;
    btn_log.x = LOG_X + beside;
    h_fh.x = DIVIDEND_X + beside;
  }

  private begin(): void {
    this.hasBegun = true;
    const first = PBpaimai.msg_GC_3215;
    const hasOpenSale = first?.tab === AuctionTab.all && first.auctionList.length > 0;
    this.choiceType = !hasGuild() || hasOpenSale ? AuctionTab.all : AuctionTab.guild;
    PBpaimai.lastChoiceType = this.choiceType;
    this.showTabState();
    PaiMaiSaiXuanHelp.clearSel();
    this.showInfo(true);
  }

  /** What was bid while the line was broken is missing. */
  private comeBack(): void {
    PBpaimai.firstAsk();
    if (this.hasBegun) PBpaimai.askData(this.choiceType);
  }

  private changeTab(tab: AuctionTab): void {
    if (!this.hasBegun) return;
    if (tab === AuctionTab.guild && !hasGuild()) {
      say(Lang.v('paimai', 'ndqmyjrbh'));
      return;
    }
    this.choiceType = PBpaimai.lastChoiceType = tab;
    PaiMaiSaiXuanHelp.clearSel();
    this.isAsking = PBpaimai.getList(tab) === null;
    this.showTabs();
    this.ui.lst_cnt.array = [];
    PBpaimai.askData(tab);
  }

  private openFilter(): void {
    PaiMaiSaiXuan.create(PBpaimai.getListings(this.choiceType), () => this.showInfo(true));
  }

  private showTabs(): void {
    this.ui.btn_bhpm.selected = this.choiceType === AuctionTab.guild;
    this.ui.btn_qfpm.selected = this.choiceType === AuctionTab.all;
  }

  private showTabState(): void {
    const { ui } = this;
    const isGuild = this.choiceType === AuctionTab.guild;
    const jtHaveData = PBpaimai.getListings(this.choiceType).length > 0;
    const isGuildEmpty = this.hasBegun && isGuild && !jtHaveData;
    this.showTabs();
    ui.btn_sx.visible = ui.spr_title.visible = jtHaveData;
    ui.none.visible = isGuildEmpty;
    ui.lst_cnt.visible = !isGuildEmpty;
    ui.img_mywp.visible = this.hasBegun && !jtHaveData && !isGuildEmpty && !this.isAsking;
    ui.h_fh.visible = this.hasBegun && isGuild && PBpaimai.funcId !== SysId.WENDINGJH;
    if (isGuildEmpty) NextAuction.show(ui);
  }

  private showTimes(): void {
    for (const cell of this.ui.lst_cnt.cells) cell.showTime();
  }
}

function hasGuild(): boolean {
  return PBrole.getSect() !== '';
}
