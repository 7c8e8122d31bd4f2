/*
 * Lets the player browse the recipes by stage, look at one in detail and take it for the next
 * batch. The recipe and its option, `bhId` and `ycindex`, are the whole state; the rest is worked
 * out from them and the tables at each drawing. A new recipe is not drawn at once: it is requested
 * with 4495, and the reply draws the tabs, the rows and the details. Another option of the same
 * recipe needs no request and redraws the details alone. Confirming sends both values as
 * LIAN_DAN_SELECT and closes the window.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { HtmlColorHelp } from '../../../../core/text/HtmlColorHelp';
import { Lang } from '../../../../core/text/Lang';
import type { Image, Label } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { CommonHelp } from '../../../../state/CommonHelp';
import {
  canBuyMaxNum,
  getBHids,
  getDanYaoIsNew,
  getDanYaoJie,
  getHeChengIndex,
  getStageItemList,
  getTabList,
  isMore,
  type LianDanTabVo,
  materialsOf,
  type Recipe,
} from './LianDanHelp';
import { LianDanPop } from './LianDanPop';
import { LianDanProTip } from './LianDanProTip';
import { showMaterials } from './LianDanUnit';
import { LianDanAttUI, LianDanSelItemUI, LianDanSelTabUI, LianDanSelUI } from './LianDanWindows.ui';
import { PBliandan } from './PBliandan';
import { factsOf } from './pillFacts';

const FACT_PITCH = 52;

/**
 * Both a row of the list and the detail pane of the window fit this shape, so `showHead` serves
 * both. The three names have to stay the same in the two layouts.
 */
interface RecipeHead {
  readonly img_bg: Image;
  readonly img_icon: Image;
  readonly lb_name: Label;
}

function showHead({ img_bg, img_icon, lb_name }: RecipeHead, recipe: number): void {
  const quality = TableMng.v_n('drug', recipe, 'quality');
  img_bg.skin = CommonHelp.getQuaBgSkin2(quality);
  img_icon.skin = `res/icon/item/${TableMng.v_s('drug', recipe, 'icon')}.png`;
  lb_name.text = TableMng.v_s('drug', recipe, 'name');
  GameColor.setColor2(lb_name, quality);
}

/** A row with what a touch on it does. */
interface Choice {
  readonly isSelected: boolean;
  readonly choose: () => void;
}

class LianDanSelTab extends LianDanSelTabUI {
  refreshData({ jie, luck, red, isSelected, choose }: LianDanTabVo & Choice): void {
    this.font_num.value = String(jie);
    this.btnn_tab.selected = isSelected;
    this.img_luck.visible = luck;
    this.img_red.visible = red;
    UIHelp.AddClick(this.btnn_tab, this, choose);
  }
}

class LianDanSelItem extends LianDanSelItemUI {
  refreshData({ id, unluck, red, isSelected, choose }: Recipe & Choice): void {
    showHead(this, id);
    this.img_new.visible = getDanYaoIsNew(id);
    this.img_red.visible = red;
    this.img_luck.visible = unluck;
    this.img_select.visible = isSelected;
    UIHelp.AddClick(this.btn_click, this, choose);
  }
}

/** All recipes by stage, to choose the next batch. */
export class LianDanSel extends UILayer<LianDanSelUI> {
  private constructor(
    private bhId: number,
    private ycindex: number,
  ) {
    super(LianDanSelUI);
  }

  /** Without a recipe the most useful one shows, without an option the first that can be paid. */
  static create(recipe = 0, option?: number): void {
    // Recipe 0 counts as no recipe, but option 0 is a real option, which is why the next line uses
    // `??` and not `||`. With an empty recipe table no window opens.
    const shown = recipe || getStageItemList()[0]?.id;
    if (shown) new LianDanSel(shown, option ?? getHeChengIndex(shown)).open();
  }

  override init(): void {
    super.init();
    this.hear(4495, () => this.draw());
    // Who lacks something may have fetched it.
    this.hear(1204, () => {
      // Until the first 4495 reply the details are hidden, and that doubles as the sign that
      // nothing has been drawn yet. This message must not draw before that reply.
      if (this.ui.spr_info.visible) this.draw();
    });
    const { ui } = this;
    ui.spr_info.visible = false;
    UIHelp.AddClick(ui.btn_more, this, () => LianDanPop.create(this.bhId, this.ycindex), [], true);
    UIHelp.AddClick(ui.btn_click, this, this.confirm, [], true);
    // Sent by a row of `LianDanPop`. Only the option changes, so the lists can stay as they are.
    EventMng.instance.on(EventMng.LIAN_DAN_CL_SEL, this, (option: number) => {
      this.ycindex = option;
      this.showRecipe();
    });
    // Comes last, after the listeners that draw the reply are in place.
    PBliandan.reqNewLuckDanYao(this.bhId);
  }

  /**
   * Tabs and rows are made anew each time, since the reply may change the marks for new recipes
   * and the bag may change the order. The stage follows from the recipe, so the selected tab
   * cannot disagree with it.
   */
  private draw(): void {
    const stage = getDanYaoJie(this.bhId);
    const tabs = getTabList().map((tab) => ({
      ...tab,
      isSelected: tab.jie === stage,
      choose: () => this.selectTab(tab),
    }));
    const rows = getStageItemList(stage).map((recipe) => ({
      ...recipe,
      isSelected: recipe.id === this.bhId,
      choose: () => this.select(recipe.id),
    }));
    UIHelp.fillList(this.ui.list_tabs, LianDanSelTab, tabs);
    UIHelp.fillList(this.ui.list_item, LianDanSelItem, rows);
    this.showRecipe();
  }

  private showRecipe(): void {
    const { ui, bhId } = this;
    ui.spr_info.visible = true;
    showHead(ui, bhId);
    ui.btn_more.visible = isMore(bhId);
    ui.lb_mes.html = HtmlColorHelp.addStrokeCol(TableMng.v_s('drug', bhId, 'tag'));
    showMaterials(ui.list_unit, this.materials);
    this.showFacts();
  }

  /** What the first pill of the recipe does; the last line leads to how well it works. */
  private showFacts(): void {
    const { vbox_att } = this.ui;
    const pill = getBHids(this.bhId)[0];
    // This runs at every redraw, so the old lines have to go first or the new ones would lie on
    // top of them.
    vbox_att.destroyChildren();
    const facts = pill === undefined ? [] : factsOf(pill);
    for (const [index, { label, text }] of facts.entries()) {
      const line = vbox_att.addChild(new LianDanAttUI());
      // `vbox_att` is a plain sprite that arranges nothing, so each line gets its place here: the
      // third one stands at 2 * 52 = 104.
      line.y = index * FACT_PITCH;
      line.lb_n2.text = label;
      line.lb_attr2.text = text;
      line.btn_tip.visible = index === facts.length - 1;
      // Without a pill there are no facts and the loop does not run; the test is there to narrow
      // the type. Lines above the last get the handler too, but their button is hidden.
      if (pill !== undefined) UIHelp.AddClick(line.btn_tip, this, () => LianDanProTip.create(pill));
    }
  }

  /**
   * The index has a meaning only together with its recipe, so the two fields have to change
   * together, as in `select`.
   */
  private get materials() {
    return materialsOf(this.bhId)[this.ycindex] ?? [];
  }

  /**
   * A locked stage only says so. A touch on the stage already on show does nothing, so the chosen
   * recipe stays; another stage opens with its most useful recipe, and one without recipes is
   * passed over.
   */
  private selectTab({ jie, luck }: LianDanTabVo): void {
    const first = getStageItemList(jie)[0];
    if (luck) say(`${jie}${Lang.v('liandan', 'lvluck')}`);
    else if (jie !== getDanYaoJie(this.bhId) && first) this.select(first.id);
  }

  /**
   * Choosing the same recipe again sends nothing and keeps an option that the player has picked by
   * hand. For a new one the option starts over, at the first that can be paid.
   */
  private select(recipe: number): void {
    if (recipe === this.bhId) return;
    this.bhId = recipe;
    this.ycindex = getHeChengIndex(recipe);
    PBliandan.reqNewLuckDanYao(recipe);
  }

  private confirm(): void {
    // One pill must be payable; how many to make is not asked here.
    if (canBuyMaxNum(this.materials) === 0) {
      say(Lang.v('liandan', 'djbz'));
      return;
    }
    EventMng.instance.event(EventMng.LIAN_DAN_SELECT, { id: this.bhId, index: this.ycindex });
    this.close();
  }
}
