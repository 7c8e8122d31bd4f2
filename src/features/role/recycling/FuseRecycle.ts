/*
 * Lets the player tick things on one page of the forge, previews what they would bring back, and
 * sends the reset or the melting down. Choosing a page clears the choice and leads to recount,
 * which reads the candidates anew and ends in chosenChanged. That step redraws the cells, asks the
 * server for a preview where one is needed, and renews the cost and the yield. The preview comes
 * back through PBfuse.lookBacks, which the drawing of the yield reads. The choice is kept as ids,
 * so it outlives the candidate objects that are built anew at every recount.
 */
import type { Drawing } from '../../../core/data/changes';
import { EventMng } from '../../../core/data/registry/EventMng';
import { ask, askOnce, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { Lang } from '../../../core/text/Lang';
import { AttrId, GoodsPrefab, Uncheck } from '../../../defs/GameEnum';
import type { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { LocalData } from '../../../login/LocalData';
import type { Item } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { BtnTextType, SecondBtnBar } from '../../../ui/widgets/SecondBtnBar';
import { FuseQualitySelectPop } from '../manuals/draw/FuseQualitySelectPop';
import { FuseHelp } from './FuseHelp';
import { FuseItemUI, FuseRecycleUI } from './FuseRecycle.ui';
import { type Candidate, FUSE_PAGES, type FusePage, isDear } from './fusePages';
import { type Chosen, PBfuse } from './PBfuse';

/** Hangs where nothing can be chosen. */
const PLACES = { books: 'res/room/library_640x420.jpg', others: 'res/room/yard_640x420.jpg' };
const TABS = { y: 298, width: 154, gap: 8 };
/**
 * Offered in the popup for choosing in bulk. With 3, everything of quality 3 and below gets
 * chosen; 0 also blanks the label, because recount shows no text for it.
 */
const QUALITIES = [0, 2, 3, 4, 5];
const COLUMNS = 5;
const BACK = { w: 120, h: 120, spaceX: 20 };

/**
 * What a cell needs to draw a candidate and to hand a click back to the window. isChosen is a
 * snapshot, so chosenChanged makes new choices after a toggle instead of altering the old ones.
 */
interface Choice {
  readonly candidate: Candidate;
  readonly isChosen: boolean;
  toggle(): void;
}

class FuseItem extends FuseItemUI {
  private choice: Choice | null = null;

  constructor() {
    super();
    // The choice is looked up at the moment of the click, so a cell that has been given other data
    // toggles what it shows now.
    UIHelp.AddClick(this, this, () => this.choice?.toggle());
  }

  refreshData(choice: Choice): void {
    this.choice = choice;
    const { quality, name, icon, level } = choice.candidate;
    XiakeHelp.setGenGoodBgSkin(this.img_bg, quality);
    this.img_icon.skin = icon;
    this.lb_name.text = name;
    this.lb_name.color = XiakeHelp.getShowPinzColor(quality);
    this.img_lv.visible = level !== '';
    this.lb_lv.text = level;
    this.img_select.visible = this.img_tick.visible = choice.isChosen;
  }
}

/** The forge: it gives back what was put into heroes and things, and melts down what nobody needs. */
export class FuseRecycle extends UILayer<FuseRecycleUI> {
  private candidates: Candidate[] = [];
  /**
   * Ids of candidates. It is a plain set, so whoever alters it has to call chosenChanged or
   * recount to bring the window up to date.
   */
  private chosen = new Set<string>();
  /** What comes back; the first look at an empty choice asks no store. */
  private back: Drawing | undefined;

  private constructor(
    private readonly pages: readonly FusePage[],
    private page: FusePage,
  ) {
    super(FuseRecycleUI);
  }

  /** Opens the page of a system, or the first one that is open. */
  static create(sysId = 0): void {
    // Tabs exist just for the systems that are open now. An id without an open page falls back to
    // the first tab, and without any open page no window appears.
    const pages = FUSE_PAGES.filter((page) => SysOpenMng.gInst().checkOpenSys(page.sysId, false));
    const first = pages.find((page) => page.sysId === sysId) ?? pages[0];
    if (!first) return;
    new FuseRecycle(pages, first).open();
    // A window that was open already shows another page.
    EventMng.instance.event(EventMng.FuseRecyclePageSelect, first.sysId);
  }

  override init(): void {
    super.init();
    const { ui } = this;
    // 3823, 3825 and 3830 are the numbers under which PBfuse sends a reset, a melting down and the
    // melting of manuals. What was used up by them has to leave the list and the choice.
    this.hear([1155, 1156, 1204, 3823, 3825, 3830, 4361], () => this.recount());
    UIHelp.AddClick(ui.btn_quality, this, this.askQuality, [], true);
    UIHelp.AddClick(ui.btn_ok, this, this.perform, [], true);
    ui.list_item.repeatX = COLUMNS;
    const bar = SecondBtnBar.create(ui.root)
      .setBtnWidth(TABS.width)
      .setBtnOffx(TABS.gap)
      .setCallFunc(this, this.choosePage)
      .setBtnNameType(
        BtnTextType.system,
        this.pages.map(({ sysId }) => sysId),
        this.page.sysId,
      )
      .setOffY(TABS.y);
    bar.build();
    bar.refreshRedTip(this.pages.map(({ sysId }) => RedTipMng.getRedStatus(sysId)));
    this.shows(() => this.showCost());
    this.back = this.shows(() => this.showBack());
    // An event for the page already shown is ignored, as choosePage would throw the choice away.
    EventMng.instance.on(EventMng.FuseRecyclePageSelect, this, (sysId: SysId) => {
      if (sysId === this.page.sysId) return;
      bar.setSelectIndex(this.pages.findIndex((page) => page.sysId === sysId));
      this.choosePage(sysId);
    });
  }

  private choosePage(sysId: number): void {
    this.page = this.pages.find((page) => page.sysId === sysId) ?? this.page;
    const { ui, page } = this;
    ui.btn_ok.label = Lang.v('fuse', page.isReset ? 'reset' : 'recycle');
    ui.lb_back.text = Lang.v('fuse', page.isReset ? 'back' : 'get');
    ui.img_empty.text = Lang.v('fuse', page.isReset ? 'empty_reset' : 'empty_recycle');
    ui.btn_quality.label = Lang.v('fuse', 'pick_title');
    ui.btn_quality.visible = ui.lb_quality.visible = page.filterKey !== '';
    // The choice must be emptied before recount, which keeps every id that is still listed. An
    // unworn manual of level 3 is on both manual pages and would otherwise stay ticked when the
    // tab changes.
    this.chosen.clear();
    ui.list_item.scrollTo(0);
    this.recount();
  }

  /** Whoever is gone can't stay chosen. */
  private recount(): void {
    this.candidates = this.page.candidates();
    // The new candidates have to be in place first, since picked filters them. With a, b and c
    // chosen and a, c and d listed now, a and c remain.
    this.chosen = new Set(this.picked().map(({ id }) => id));
    const isEmpty = this.candidates.length === 0;
    this.ui.img_empty.visible = isEmpty;
    const place = this.page.type === AttrId.GongFa ? PLACES.books : PLACES.others;
    this.ui.img_nothing.skin = isEmpty ? place : '';
    const { quality } = this;
    this.ui.lb_quality.text = quality ? Lang.v('fuse', `select_quality_${quality}` as 'select_quality_2') : '';
    this.chosenChanged();
  }

  private get quality(): number {
    // A missing or unreadable entry counts as 0, meaning that no quality has been picked.
    return Number(LocalData.getItem(this.page.filterKey)) || 0;
  }

  private picked(): Candidate[] {
    return this.candidates.filter(({ id }) => this.chosen.has(id));
  }

  private chosenChanged(): void {
    const toChoice = (candidate: Candidate): Choice => ({
      candidate,
      isChosen: this.chosen.has(candidate.id),
      toggle: () => {
        // delete answers whether the id was there, so one line both removes a chosen id and adds
        // one that wasn't.
        if (!this.chosen.delete(candidate.id)) this.chosen.add(candidate.id);
        this.chosenChanged();
      },
    });
    UIHelp.fillList(this.ui.list_item, FuseItem, this.candidates.map(toChoice));
    // Both looks set the former answer to null before they ask, and with nothing chosen no request
    // goes out. Recycling manuals needs no look, because backOf works out their yield from the
    // table.
    const { type, isReset } = this.page;
    if (isReset) PBfuse.reqResetLook(type, this.ids());
    else if (type !== AttrId.GongFa) PBfuse.reqRecycleLook(type, this.ids());
    this.showCost();
    this.back?.renew();
  }

  private ids(): Chosen {
    const ids = [...this.chosen];
    // The server takes heroes and units of the bag in separate fields, so one of the two lists
    // stays empty.
    return this.page.type === AttrId.General ? { heroes: ids, units: [] } : { heroes: [], units: ids };
  }

  private showCost(): void {
    const { sp_cost, lb_free } = this.ui;
    const isHeroes = this.page.type === AttrId.General;
    // With nothing chosen the price of one hero is shown; three chosen heroes show three times
    // that. On the heroes' page null means free, on the other pages it means that there is no
    // price to speak of.
    const cost = isHeroes ? FuseHelp.getResetXiakeCost(Math.max(1, this.chosen.size)) : null;
    sp_cost.destroyChildren();
    lb_free.text = isHeroes && !cost ? Lang.v('fuse', 'free') : '';
    if (cost) {
      ConsumeHelp.setConsumeLbShow(sp_cost, cost, { fontSize: 26, imgWidth: 38, color: '#2b3538', strokeSize: 0 });
    }
  }

  /** Nothing chosen brings nothing, whatever answer is still on its way. */
  private showBack(): void {
    const { btn_ok, list_back, lb_none } = this.ui;
    btn_ok.gray = this.chosen.size === 0;
    // Three cases are kept apart: an empty list when nothing is chosen or nothing comes back, null
    // while the server's answer is awaited, and the things themselves. The hint appears for the
    // empty list but not for null, so it doesn't flash up while waiting.
    const things = this.chosen.size > 0 ? this.backOf() : [];
    // Where nobody can be chosen, the list says why.
    lb_none.visible = this.candidates.length > 0 && things?.length === 0;
    lb_none.text = Lang.v('fuse', this.chosen.size > 0 ? 'back_none' : this.page.nothing);
    list_back.destroyChildren();
    if (!things?.length) return;
    GoodsItemMng.UpdateGoodsItems(
      GoodsItemMng.CreateGoodsNum(list_back, GoodsPrefab.noname, things.length, BACK),
      things,
    );
  }

  private backOf(): Item[] | null {
    const { type, isReset } = this.page;
    if (isReset || type !== AttrId.GongFa) {
      // The inner type is that of the returned item and hides the page's type.
      return PBfuse.lookBacks?.map(({ type, id, num }) => ItemCreateHelp.createItem(type, id, num)) ?? null;
    }
    const yields = this.picked().map(({ kind }) => TableMng.v_s('xkgongfa', kind, 'hswp'));
    return ItemCreateHelp.overlayItemNums([], ItemCreateHelp.createItemsByStrings(yields));
  }

  /** Chooses everything up to a quality. */
  private askQuality(): void {
    const words = { title: Lang.v('fuse', 'pick_title'), note: Lang.v('fuse', 'pick_note') };
    // The quality is stored before recount, which reads it back for the label. The new set
    // replaces the old choice, so things ticked by hand above that quality are dropped.
    const choose = (quality: number): void => {
      LocalData.setItem(this.page.filterKey, String(quality));
      this.chosen = new Set(this.candidates.filter((one) => one.quality <= quality).map(({ id }) => id));
      this.recount();
    };
    FuseQualitySelectPop.create(QUALITIES, this.quality, choose, words);
  }

  private perform(): void {
    const { page } = this;
    const picked = this.picked();
    if (picked.length === 0) {
      say(Lang.v('fuse', page.nothing));
      return;
    }
    // Worked out again from what is picked at the click, since the displayed cost is that of one
    // hero even when none is chosen.
    const cost = page.type === AttrId.General ? FuseHelp.getResetXiakeCost(picked.length) : null;
    if (cost && !ConsumeHelp.getConsumeTip(cost, '').status) return;
    const send = () => this.send(picked);
    // Only weapons can be dear, so the other pages send at once. One dear weapon among many is
    // enough to hold back the whole request until the player agrees.
    if (!picked.some((one) => isDear(page, one))) send();
    else if (page.isReset) askOnce(Uncheck.FuSe_SB_HuanYan_XL, this, Lang.v('fuse', 'shenbing_xl_fuse'), send);
    else ask(this, Lang.v('fuse', 'shenbing_hs_fuse'), send);
  }

  private send(picked: readonly Candidate[]): void {
    const { type, isReset } = this.page;
    if (isReset) PBfuse.reqReset(type, this.ids());
    else if (type === AttrId.GongFa) PBfuse.reqRecycleGongFa(picked.map(({ kind }) => ({ id: kind })));
    else PBfuse.reqRecycle(type, this.ids());
  }
}
