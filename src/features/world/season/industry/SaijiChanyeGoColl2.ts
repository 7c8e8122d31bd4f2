/*
 * Runs the levy of one industry: choosing a hero, sending him, waiting for him, and collecting or
 * buying his return. The state isn't kept here: levy, left and hero are read from PBchanye,
 * PBxiake and the server's time whenever they are needed. show() redraws everything, while
 * showState() only switches the boxes and the countdown and runs each second. Before a levy
 * exists, the hero is the one in PBchanye.selChanyeGid, which the choosing view sets and dispose()
 * empties. An answer 5836 closes the view.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask, say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { HtmlText } from '../../../../core/text/HtmlText';
import { ServerTime } from '../../../../core/time/ServerTime';
import { AttrId, GoodsPrefab } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { XiaKeInfo } from '../../../../proto';
import { PBxiake } from '../../../../state/heroes/PBxiake';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { yieldText } from '../yields';
import { ChanyeLianGongXiaKe } from './ChanyeLianGongXiaKe';
import { industryOf, priceOfEnd, sayIndustry } from './industries';
import { SaijiChanyeGoColl2UI } from './industry.ui';
import { levyCount, wasLevied } from './levyCount';
import { LevyEnd, PBchanye } from './PBchanye';

const HOUR = 3600;
const HERO = 180;
/** What comes on top of the first thing. */
const EXTRA = '额外';
const INK = { enough: '#575047', lack: '#c8371f' };
const LIGHT = '#fbf6ea';
const CELLS = { center: true, w: 100, spaceX: 22 };

/** Sends a hero out on the levy of an industry, and takes in what he brings. */
export class SaijiChanyeGoColl2 extends UILayer<SaijiChanyeGoColl2UI> {
  private constructor(private readonly id: number) {
    super(SaijiChanyeGoColl2UI);
  }

  /** The tap that opens it also collects a levy that has ended; the answer may be quicker. */
  static create(id: number): void {
    if (!wasLevied(id)) new SaijiChanyeGoColl2(id).open();
  }

  override init(): void {
    super.init();
    const { ui, id } = this;
    const { name, picture, cityId } = industryOf(id);
    ui.img_icon.skin = picture;
    ui.lb_name.text = `${JiangHuPlusHelp.getCityName(cityId)}     ${name}`;
    // The price is written as an item, type_id_number, because yieldText takes it in that form.
    ui.lbl_cost0.html = yieldText(`${AttrId.YuanBao}_0_${priceOfEnd(this.duration)}`, '{0}');
    // The table holds seconds: 7200 is shown as 2.
    ui.lbl_cost1.text = sayIndustry('chanye_tip3', this.duration / HOUR);
    UIHelp.AddClick(ui.box_clickHead, this, () => {
      // Once there is a levy entry, its hero can't be exchanged.
      if (!this.levy) ChanyeLianGongXiaKe.create();
    });
    UIHelp.AddClick(ui.btn_ok, this, () => {
      if (this.canBegin()) PBchanye.askGuaji(id, PBchanye.selChanyeGid);
    });
    UIHelp.AddClick(ui.btn_quick, this, () => {
      // Sends and finishes in one go: no askGuaji comes first, as the buying request carries the
      // chosen hero itself. The conditions of a normal start hold here too.
      if (this.canBegin()) this.buyEnd();
    });
    UIHelp.AddClick(ui.btn_quick2, this, this.end);
    this.hear(5836, () => this.close());
    // A new levy shows up here as well: when its entry is in the store, the next second swaps the
    // boxes.
    this.every(1000, () => this.showState());
    this.shows(() => this.show());
  }

  /** The choice of a hero closes above this view. */
  override onEnter(): void {
    super.onEnter();
    // Goods are redrawn along with the hero, because his quality changes the bonus.
    if (PBchanye.selChanyeGid) this.show();
  }

  override dispose(): void {
    // Otherwise the hero would still be chosen when the levy of another industry is opened.
    PBchanye.selChanyeGid = '';
    super.dispose();
  }

  private get levy() {
    return PBchanye.getZhengShou(this.id);
  }

  private get duration(): number {
    return TableMng.v_n('s2chanye', this.id, 'zhenssc');
  }

  /** How long the levy still takes; 0 when it is over or none runs. */
  private get left(): number {
    // With endTime 1000 and the time at 940 this is 60; a missing levy counts as endTime 0 and so
    // ends at 0, never below.
    return Math.max(0, (this.levy?.endTime ?? 0) - ServerTime.GetServerTimeSec());
  }

  private get hero(): XiaKeInfo | undefined {
    // The hero of the levy goes before the chosen one; undefined when neither is found.
    return PBxiake.allGenDict.get(this.levy?.gid || PBchanye.selChanyeGid);
  }

  private get cost() {
    return ItemCreateHelp.createItemByString(TableMng.v_s('s2chanye', this.id, 'zhensxh'));
  }

  private show(): void {
    const { ui, cost, id } = this;
    const isEnough = ConsumeHelp.getItemNow(cost).status;
    // The colour is wrapped around the placeholder, so it reaches the amount that is filled in
    // later.
    const text = HtmlText.font('{0}', isEnough ? INK.enough : INK.lack);
    ui.lb_cost.html = yieldText(ItemCreateHelp.transItemToString(cost), text);
    ui.lbl_collNum.text = sayIndustry('chanye_levy', levyCount(id));
    this.showHero();
    this.showGoods();
    this.showState();
  }

  private showHero(): void {
    const { sp_hero, lb_hero } = this.ui;
    const { hero } = this;
    // show() runs more than once, and without this the cells would pile up on each other.
    sp_hero.destroyChildren();
    // The invitation to choose stays if no hero is found; otherwise his name replaces it.
    lb_hero.text = '点此选人';
    lb_hero.color = LIGHT;
    if (!hero) return;
    XiakeHelp.setGenName(lb_hero, hero, true);
    const cell = GoodsItemMng.CreateGoods(sp_hero, GoodsPrefab.noname, false);
    cell.hideQuaEff = true;
    cell.SetSize(HERO);
    cell.UpdateByItem(ItemCreateHelp.createItem(AttrId.General, hero.sysId, 1));
    cell.hideZhiye();
    cell.SetNumByStr(String(hero.lv));
  }

  /** What the levy brings; better heroes bring some more of the first thing. */
  private showGoods(): void {
    const { levy } = industryOf(this.id);
    const bonus = this.bonus();
    const { type, id } = ItemCreateHelp.createItemByString(levy.split(',')[0] ?? '');
    // The bonus becomes an item of its own at the end: '3_0_100,5_12_2' with a bonus of 20 turns
    // into '3_0_100,5_12_2,3_0_20'.
    const goods = bonus > 0 ? `${levy},${type}_${id}_${bonus}` : levy;
    const cells = GoodsItemMng.CreateAndUpdate(this.ui.sp_good, goods, CELLS);
    // The first cell keeps its number; those after it, the bonus among them, show the word
    // instead.
    for (const cell of cells.slice(1)) cell.SetNumByStr(EXTRA);
  }

  /**
   * Looks up the hero's quality in pairs of quality and amount: '4_10,5_20' gives 20 for quality
   * 5. A quality that isn't listed, or no hero, gives 0.
   */
  private bonus(): number {
    const entries = TableMng.v_s('s2chanye', this.id, 'xiakepinzjc').split(',');
    const pairs = entries.map((entry) => entry.split('_').map(Number));
    return pairs.find(([quality]) => quality === this.hero?.quality)?.[1] ?? 0;
  }

  private showState(): void {
    const { box_nostart, box_process, lbl_time, btn_quick2 } = this.ui;
    // There are three cases: no entry shows the start, an endTime above 0 shows the progress, and
    // an entry with endTime 0 shows neither box.
    const isOut = (this.levy?.endTime ?? 0) > 0;
    box_nostart.visible = this.levy === null;
    box_process.visible = isOut;
    if (!isOut) return;
    const { left } = this;
    lbl_time.text = left > 0 ? ServerTime.toClockHMS(left) : sayIndustry('chanye_tip4');
    // The same button buys the end while time is left and collects afterwards; end() makes the
    // same distinction.
    btn_quick2.label = sayIndustry(left > 0 ? 'chanye_tip5' : 'btn_1');
  }

  private canBegin(): boolean {
    const { cost } = this;
    // The order decides which obstacle is told: limit, hero, then cost. A missing cost opens a
    // view where the others give a message, and each of them ends in false.
    if (PBchanye.isZsFullLimit()) say(sayIndustry('chanye_tip6'));
    else if (!PBchanye.selChanyeGid) say(sayIndustry('chanye_tip7'));
    else if (!ConsumeHelp.getItemNow(cost).status) UIOpen.ToolsGetLocalShow?.(cost);
    else return true;
    return false;
  }

  private end(): void {
    // The time is checked at the tap, so a label up to a second old can't lead to the wrong
    // request.
    if (this.left > 0) this.buyEnd();
    else PBchanye.askGetZhengshou(this.id, this.levy?.gid ?? '', LevyEnd.collect);
  }

  /** For yuanbao the hero is back at once. */
  private buyEnd(): void {
    // Without a running levy left is 0, and the whole duration is charged. With 1800 of 7200
    // seconds left, the price is that of 1800.
    const price = priceOfEnd(this.left || this.duration);
    ask(this, sayIndustry('chanye_tip8', price), () => {
      // Read after the player's consent, as is the time left, while the price stays the one he was
      // asked about. If the levy has ended by then, end() finds nothing left and collects without
      // payment, so the two methods can't call each other in a circle.
      const hero = this.levy?.gid ?? PBchanye.selChanyeGid;
      // He may have come back while the player thought about it.
      if (this.levy && this.left === 0) this.end();
      else if (PBrole.getYB() < price) UIOpen.OpenSys?.(SysId.CHARGE);
      else if (!hero) say(sayIndustry('chanye_tip7'));
      else PBchanye.askGetZhengshou(this.id, hero, LevyEnd.buy);
    });
  }
}
