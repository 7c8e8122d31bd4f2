/*
 * Shows the buildings of one city and lets the player raise the chosen one with things or with
 * ingots. The window keeps little itself: the choice of building and the gain of the last request.
 * Levels, costs and locks are worked out afresh by `buildingOf` from the store `PBsaijibuild` at
 * each `show`. A press checks what the player holds and sends a request through the store; the
 * answer changes the store, and the listeners set up in `init` then scroll the effects and
 * announce progress.
 */
import { PBrole } from '../../../core/data/PBrole';
import { use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { textsOf } from '../../../core/text/textsOf';
import { AttrId, GoodsPrefab } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { showSeasonBonus } from '../../../ui/widgets/seasonBonus';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import {
  buildingOf,
  buildingTypes,
  type Effect,
  effectsOf,
  firstToBuild,
  pictureOf,
  typeName,
  type Work,
} from './buildings';
import { BuildManorAuUI, BuildManorItemUI, BuildManorUI, BuildWorkUI } from './manors.ui';
import { PBsaijibuild } from './PBsaijibuild';

const INK = { plain: '#575047', rest: '#787878', enough: '#0b8940', lacks: '#a62e24', gain: '#86abd9' };
const BAR = 550;
const DONE = 4000012;
const CELL = { w: 86, spaceX: 4, spaceY: 6, center: true, ignoreCenterY: true } as const;
const PER_LINE = 4;
/**
 * These numbers go out with the request as its `type`, so they can't be renumbered here alone.
 */
const Way = { ingots: 0, things: 1 } as const;

const text = textsOf('saiji');

interface Tab {
  readonly type: number;
  readonly isSelected: boolean;
  choose(): void;
}

class BuildManorAu extends BuildManorAuUI {
  private tab: Tab | null = null;

  constructor() {
    super();
    // Bound once for the cell's lifetime. The tab is looked up at the press, so a cell that has
    // been refilled chooses the building it shows now.
    UIHelp.AddClick(this.btn_ok, this, () => this.tab?.choose(), [], true);
  }

  refreshData(tab: Tab): void {
    this.tab = tab;
    this.img_icon.skin = pictureOf(tab.type);
    this.lb_name.text = typeName(tab.type);
    this.lb_lv.text = text('lb_lv', buildingOf(tab.type).level);
    this.img_select.visible = tab.isSelected;
  }

  showEff(): void {
    EffectMng.addEffect(DONE, this.sp_effect, { scaleX: 0.5 });
  }
}

class BuildManorItem extends BuildManorItemUI {
  refreshData({ level, text: effect, isReached }: Effect): void {
    this.lb_lv.text = text('lb_lv', level);
    this.lb_lv.color = isReached ? INK.plain : INK.rest;
    // An effect not yet reached is wrapped in grey; a reached one keeps the text as it came.
    this.lb_text.html = isReached ? effect : HtmlText.font(effect, INK.rest);
  }
}

/** The buildings of a city that the player's side holds. */
export class BuildManor extends UILayer<BuildManorUI> {
  private readonly types = buildingTypes();
  /**
   * Worked out while the window is constructed, so the store must already hold this city's houses.
   * `NDGC_4531` keeps that order: it stores the list and then opens the window.
   */
  private type = firstToBuild();
  private things!: BuildWorkUI;
  private ingots!: BuildWorkUI;
  /**
   * Kept from the request until its answer, which brings the new level and experience but not what
   * was added.
   */
  private gain = 0;

  private constructor(private readonly cityId: number) {
    super(BuildManorUI);
  }

  static create(cityId: number): void {
    new BuildManor(cityId).open();
  }

  override init(): void {
    super.init();
    // From here on the store takes answers about this city as updates; without it, an answer would
    // open the window once more.
    PBsaijibuild.openCityId = this.cityId;
    TopResShow.create(this, [AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao]);
    const { sp_xh, sp_yb, lb_city } = this.ui;
    // The season's map has a city table of its own, so the same id has to be looked up in the
    // right one.
    const isSeasonMap = use('JiangHuPlusHelp')?.isJiangHuPlus() ?? false;
    lb_city.text = TableMng.v_s(isSeasonMap ? 's2lingdi' : 'lingdi', this.cityId, 'name');
    this.things = sp_xh.addChild(new BuildWorkUI());
    this.ingots = sp_yb.addChild(new BuildWorkUI());
    UIHelp.AddClick(this.things.btn_things, this, this.buildByThings, [], true);
    UIHelp.AddClick(this.ingots.btn_ingots, this, this.buildByIngots, [], true);
    this.hear([4531, 4901], () => this.aim());
    this.hear([4532, 4902], () => this.showProgress());
    // After a new login the city is asked for again, since what is on display may have changed
    // meanwhile.
    this.hear(LOGIN, () => PBsaijibuild.reqCity(this.cityId));
    this.shows(() => this.show());
    this.aim();
    // With no buildings at all the type is 0 and `indexOf` gives -1, which is raised to the first
    // place.
    this.ui.lst_tabs.scrollTo(Math.max(0, this.types.indexOf(this.type)));
  }

  override dispose(): void {
    // Another window may have entered its own city by now, and that entry must stay.
    if (PBsaijibuild.openCityId === this.cityId) PBsaijibuild.openCityId = 0;
    super.dispose();
  }

  private show(): void {
    const { ui, type } = this;
    const tabs = this.types.map((one) => ({ type: one, isSelected: one === type, choose: () => this.choose(one) }));
    UIHelp.fillList(ui.lst_tabs, BuildManorAu, tabs);
    const { exp, needed, isFull, lock, words, byThings, byIngots } = buildingOf(type);
    // A full building, or one whose next level takes nothing, shows a full bar; this also avoids a
    // division by zero.
    const share = isFull || needed <= 0 ? 1 : exp / needed;
    ui.lb_name.text = typeName(type);
    // Kept between 1 and 550 in whole steps: 30 of 120 gives 0.25 * 550 = 137.5, so 137.
    // Experience beyond what is needed doesn't lengthen the bar.
    ui.pn_bar.width = Math.min(BAR, Math.max(1, Math.floor(share * BAR)));
    ui.lb_bar.text = isFull ? Lang.v('saiji', 'tip4') : `${exp}/${needed}`;
    UIHelp.fillList(ui.lst_effects, BuildManorItem, effectsOf(type));
    const isOpen = !isFull && lock === '';
    ui.sp_xh.visible = ui.sp_yb.visible = isOpen;
    ui.lb_words.text = words;
    ui.lb_words.visible = isOpen;
    ui.lb_tip.text = isFull ? Lang.v('saiji', 'tip4') : lock;
    // Both works are hidden when the building is full or locked, so they are left unfilled.
    if (!isOpen) return;
    showWork(this.things, byThings, text('btn_cl', byThings.times));
    showWork(this.ingots, byIngots);
  }

  private choose(type: number): void {
    this.type = type;
    // The effects of the new building have to be in the list before `aim` scrolls it.
    this.show();
    this.aim();
  }

  /** To the last effect that is reached. */
  private aim(): void {
    // With level 4 and effects at 1, 3 and 5 this gives index 1. When none is reached it gives -1,
    // and the list goes to its start.
    const reached = effectsOf(this.type).findLastIndex(({ isReached }) => isReached);
    this.ui.lst_effects.scrollTo(Math.max(0, reached));
  }

  private buildByThings(): void {
    const { cost, gain, times } = buildingOf(this.type).byThings;
    const { type, id, num } = ItemCreateHelp.createItemByString(cost);
    // The price of a single time is enough to check: `times` is fitted to what the player can pay
    // but never falls below 1, even when that is too much. Whoever lacks it is shown where to get
    // the thing.
    if (CommonHelp.getItemOrPropNum(type, id) < num) use('ToolsHelp')?.GetLocal(type, id);
    else this.build(Way.things, gain, times);
  }

  private buildByIngots(): void {
    const { cost, gain } = buildingOf(this.type).byIngots;
    if (PBrole.getYB() < ItemCreateHelp.createItemByString(cost).num) ConsumeHelp.openChongZhiTip(this);
    else this.build(Way.ingots, gain, 1);
  }

  private build(way: number, gain: number, times: number): void {
    // For things this is already multiplied by `times`, so it is the whole gain of the request.
    this.gain = gain;
    PBsaijibuild.reqUp(this.cityId, this.type, way, times);
  }

  private showProgress(): void {
    this.aim();
    if (!PBsaijibuild.isUpExp) return;
    // Taken down at once, so that the same progress isn't announced twice.
    PBsaijibuild.isUpExp = false;
    say(text('tip5', HtmlText.font(`+${GameUtil.numberShowM(this.gain, true)}`, INK.gain)));
    const tab = this.ui.lst_tabs.getCell(this.types.indexOf(this.type));
    // The check also covers a place for which the list has no cell; the effect is then left out.
    if (tab instanceof BuildManorAu) tab.showEff();
  }
}

/** What a way to build costs and brings; without words it is paid in ingots. */
function showWork(ui: BuildWorkUI, { cost, rewards, gain, times }: Work, words = ''): void {
  const { type, id, num } = ItemCreateHelp.createItemByString(cost);
  const held = CommonHelp.getItemOrPropNum(type, id);
  // The cost is for one time: a price of 10 built 3 times needs 30.
  const needed = num * times;
  // Both buttons are in the same layout, and `words` decides which of them is seen.
  ui.btn_things.visible = words !== '';
  ui.btn_ingots.visible = words === '';
  ui.btn_things.label = words;
  ui.lb_gain.html = text('lb_exp', HtmlText.font(`+${gain}`, INK.enough));
  ui.img_cost.skin = GoodsInfoHelp.getNIQInfo(id, type).iconskin;
  const count = HtmlText.font(GameUtil.numberShow(held), held >= needed ? INK.enough : INK.lacks);
  ui.lb_cost.html = `${count}/${needed}`;
  // This runs again at each `show`, so the cells of the last time must go before new ones are
  // made.
  ui.sp_items.destroyChildren();
  const items = ItemCreateHelp.itemsIn(rewards);
  const cells = GoodsItemMng.CreateGoodsNum(ui.sp_items, GoodsPrefab.noname, items.length, CELL, PER_LINE);
  GoodsItemMng.UpdateGoodsItems(cells, items);
  showSeasonBonus(cells);
}
