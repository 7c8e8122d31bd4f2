/*
 * Shows a hero beside his next form and sends the request to awaken him. Three entry points supply
 * the hero, two of them with a placeholder when he is not owned; such a hero can be viewed but not
 * awakened. showHero draws everything from the hero and his next table row, awaken checks the
 * condition and then the cost, and message 1154 leads through awakened to a new drawing and the
 * announcement. The helpers at the end turn attribute values into rows of name, present value and
 * gain.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { provide, use } from '../../../../core/data/registry/helpers';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import type { Node } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { XiaKeInfo } from '../../../../proto';
import { placeholder } from '../../../../state/heroes/heroKinds';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { NewbieTaskId } from '../../../../state/newbie/NewbieTaskId';
import { PBnewbie } from '../../../../state/newbie/PBnewbie';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { AttrStep, type Step } from '../AttrStep';
import { GeneralJuexingNewUI } from './GeneralJuexingNew.ui';
import { GeneralJuexSucc } from './GeneralJuexSucc';

const FIGURE_SCALE = 0.8;
/**
 * Centres in x: the window's middle, and the place of the present form in the layout. Their
 * difference of 210 moves a lone figure to the middle.
 */
const CENTRE = { alone: 450, now: 240 };
const COST = { w: 104, h: 104, spaceX: 60, center: true };
const MET = '#27693c';
const UNMET = '#a62e24';
/** What counts more with each level. */
const GROWING: readonly number[] = [AttrId.Hp, AttrId.Atk, AttrId.Def];

/** Where a hero takes a higher form. */
export class GeneralJuexingNew extends UILayer<GeneralJuexingNewUI> {
  private constructor(private readonly hero: XiaKeInfo) {
    super(GeneralJuexingNewUI);
  }

  static create(heroId: string): void {
    // An unknown id opens nothing.
    const hero = XiakeHelp.getGenByid(heroId);
    if (hero) new GeneralJuexingNew(hero).open();
  }

  static createRole(): void {
    // The role can be shown without a record of his own; the placeholder then takes the kind from
    // PBrole.
    new GeneralJuexingNew(XiakeHelp.getRole() ?? placeholder(PBrole.getXiaKe())).open();
  }

  /** The protagonist can be looked at before he has joined. */
  static createTarvo(): void {
    new GeneralJuexingNew(XiakeHelp.getTarvo() ?? placeholder(Number(XiakeHelp.tarvoId()))).open();
  }

  override init(): void {
    super.init();
    this.hear(1154, ({ id }) => this.awakened(id));
    UIHelp.AddClick(this.ui.btn_jx, this, this.awaken, [], true);
    this.shows(() => this.showHero());
  }

  private get isOwned(): boolean {
    // Tells a real hero from a placeholder: what is not in the dictionary gets no button, cost,
    // condition or red dot.
    return PBxiake.allGenDict.has(this.hero.id);
  }

  private showHero(): void {
    const { ui, hero } = this;
    const hasNext = XiakeHelp.hasJuexFunc(hero);
    // The row of the step after juexingLv. It is read before hasNext is tested but used only past
    // the early return.
    const row = XiakeHelp.getJuexReadId(hero.sysId, hero.juexingLv, true);
    XiakeHelp.setGenName(ui.lb_name, hero);
    ui.box_next.visible = ui.img_to.visible = hasNext;
    // With a next form the box stays at 0; alone it moves to 450 - 240 = 210.
    ui.box_now.x = hasNext ? 0 : CENTRE.alone - CENTRE.now;
    ui.btn_jx.visible = ui.sp_cost.visible = ui.lb_cond.visible = hasNext && this.isOwned;
    ui.lb_max.text = hasNext ? '' : Lang.v('xiake', 'juexMax');
    ui.img_red.visible = hasNext && this.isOwned && XiakeHelp.canJuexingOne(hero);
    UIHelp.fillList(ui.list_attr, AttrStep, stepsOf(hero, hasNext));
    // An owned hero is drawn with the model of his present look, any other with the model of his
    // kind in the table.
    const own = this.isOwned ? XiakeHelp.getXiakePifuMox(hero.id) : TableMng.v_n('xiake', hero.sysId, 'moxingid');
    showFigure(ui.spr_now, own);
    ui.lb_nowTitle.text = XiakeHelp.juexFormOf(hero).title;
    XiakeHelp.setGenZizhiSkin(ui.img_nowZizhi, hero.quality);
    // At the last form there is no next row to read; the nodes below are already hidden, so old
    // contents do no harm.
    if (!hasNext) return;
    const form = TableMng.v_n('xikejuex', row, 'juexhid');
    showFigure(ui.spr_next, TableMng.v_n('xiake', form, 'moxingid'));
    ui.lb_nextTitle.text = TableMng.v_s('xiake', form, 'chenghao');
    XiakeHelp.setGenZizhiSkin(ui.img_nextZizhi, TableMng.v_n('xikejuex', row, 'juexpz'));
    ui.lb_cond.text = XiakeHelp.juexConditionText(row);
    ui.lb_cond.color = XiakeHelp.isJuexConditionMet(row) ? MET : UNMET;
    GoodsItemMng.createXiaohaoItems(ui.sp_cost, TableMng.v_s('xikejuex', row, 'juexxiaoh'), COST, {
      fontSize: 26,
      color: '#2b3538',
      stroke: 0,
      posY: 8,
    });
  }

  private awaken(): void {
    const { hero } = this;
    const row = XiakeHelp.getJuexReadId(hero.sysId, hero.juexingLv, true);
    // The condition goes first, so a hero who is not ready gives that reason and no message about
    // items.
    if (!XiakeHelp.isJuexConditionMet(row)) {
      say(XiakeHelp.juexConditionText(row));
      return;
    }
    const cost = ItemCreateHelp.itemsIn(TableMng.v_s('xikejuex', row, 'juexxiaoh'));
    // every stops at the first item whose status is false, so later items are not checked and
    // nothing is sent. An empty cost passes.
    if (cost.every((item) => ConsumeHelp.getConsumeTip(item, '').status)) PBxiake.askJuexing(hero.id);
  }

  /** Who has seen what has become of the hero is led back to the campaign by the guide. */
  private awakened(id: string): void {
    const hero = XiakeHelp.getGenByid(id);
    // The message may concern another hero than the one shown here.
    if (!hero || id !== this.hero.id) return;
    this.showHero();
    const isLed = PBnewbie.curId === NewbieTaskId.nebieJuexTaskId;
    // leadBack is passed as the closing callback, so the guide moves on only after the
    // announcement. Otherwise undefined selects the default that does nothing.
    GeneralJuexSucc.create(hero, isLed ? leadBack : undefined);
  }
}

function leadBack(): void {
  // Without a registered helper the step into the campaign is skipped, but the event below is
  // still sent.
  use('NewbieHelp')?.dirEnterFuben();
  EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TarvoJuex);
}

function showFigure(place: Node, model: number): void {
  // The node's name remembers which model stands there. Drawing again with the same model keeps
  // the running figure; a new one first clears the place, so that two never overlap.
  if (place.name === String(model)) return;
  place.destroyChildren();
  place.name = String(model);
  SkeletonMng.addXiaKeZS(model, place, 0, 0, FIGURE_SCALE);
}

/** What the hero has now, as on his own page, and what the next form adds. */
function stepsOf(hero: XiaKeInfo, hasNext: boolean): Step[] {
  // Keyed by attribute, so the order of the next form's values need not match. Without a next form
  // it is empty and every gain becomes blank.
  const next = new Map(hasNext ? XiakeHelp.parseValues(XiakeHelp.getJuexShuxDesc(hero, true)) : []);
  return XiakeHelp.parseValues(XiakeHelp.getJuexShuxDesc(hero)).map(([attribute, own]) => {
    // The shown value is the hero's full attribute, while own is only the part listed for his form
    // and serves for the gain alone.
    const value = `${attribute}_${XiakeHelp.getGenAttr(hero, attribute)}`;
    // The first part of the described row is the name, the rest is joined as the value. No row
    // gives two empty texts.
    const [name = '', ...now] = XiakeHelp.getCommonDesList1(value, { separator: '', nameColor: '' })[0] ?? [];
    return { name, now: now.join(''), next: gainOf(attribute, own, next.get(attribute)) };
  });
}

/** Of what grows with the hero only the share can be told beforehand. */
function gainOf(attribute: number, own: number, next = own): string {
  // An attribute missing in the next form takes own as its default, so it ends here too and shows
  // no gain.
  if (next === own) return '';
  // A fixed attribute shows the difference: 5 now and 8 next give +3.
  if (!GROWING.includes(attribute)) return `+${next - own}`;
  // A growing one shows a percentage: 120 now and 150 next give (150 / 120 - 1) * 100 = 25.
  return GameUtil.format(Lang.v('xiake', 'juexGrowth'), Math.round((next / own - 1) * 100));
}

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    /** The window in which the role, or the protagonist, takes a higher form. */
    GeneralJuexingNew: typeof GeneralJuexingNew;
  }
}
// Registered by name, so other code can open the window through use without importing this module.
provide('GeneralJuexingNew', GeneralJuexingNew);
