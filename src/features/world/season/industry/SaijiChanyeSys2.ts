/*
 * Lists the industries beside the cities of the player's power, split into those he holds and
 * those he does not, with the hourly yields of his own above. Opening the window asks for the map
 * and the occupations; each draw then takes its rows, yields and filter label from one call of
 * industrySums. The filter object is shared with SaijiChanyeSel2, which changes it in place and
 * calls back for a redraw. Between draws a timer touches only the countdowns of the cells.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { RENEWALS } from '../../../../core/net/commands';
import { HtmlText } from '../../../../core/text/HtmlText';
import { ServerTime } from '../../../../core/time/ServerTime';
import { HtmlLabel } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { view } from '../../../../framework/view';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { type Lead, leadOn } from '../../../../ui/widgets/leadOn';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { PBjianghuplus } from '../PBjianghuplus';
import { yieldText } from '../yields';
import { SaijiChanyeItem2UI, SaijiChanyeSys2UI } from './hub.ui';
import { type Industry, mostIndustries, sayIndustry } from './industries';
import { hasPower, type IndustryFilter, industrySums } from './industrySums';
import { levyCount, wasLevied } from './levyCount';
import { PBchanye } from './PBchanye';
import { powerNeeded } from './powerNeeded';
import { SaijiChanyeSel2 } from './SaijiChanyeSel2';

const RULES = 134;
const ALL = 0;
const SUM_PITCH = 196;
const INK = { sum: '#575047', count: '#45516b' };
const CELLS = { w: 84, spaceX: 10 };

/**
 * One row of the list. The list fills it with an industry through refreshData, and the window's
 * timer then calls tick, which needs nothing but the remembered id.
 */
class SaijiChanyeItem2 extends SaijiChanyeItem2UI {
  private id = 0;

  refreshData(one: Industry): void {
    const { id, name, level, picture, output, levy } = one;
    this.id = id;
    this.img_icon.skin = picture;
    this.lb_name.text = name;
    this.lb_lv.text = sayIndustry('lb_lv', level);
    this.lb_output.html = yieldText(output, sayIndustry('chanye_tip11', '{0}'));
    this.lb_power.html = powerNeeded(id);
    GoodsItemMng.CreateAndUpdate(this.sp_good, levy, CELLS);
    const isOwn = PBchanye.getZhanLing(id) !== null;
    this.box_yet.visible = isOwn;
    this.box_no.visible = !isOwn;
    // Reads 1/1 until today's levy has been collected, then 0/1; a levy still under way counts as
    // 1/1.
    this.lbl_coll.text = sayIndustry('chanye_levy', levyCount(id));
    this.box_over.visible = wasLevied(id);
    this.tick();
    // The list window is removed before the map opens at this industry.
    UIHelp.AddClick(this.btn_row, this, () => {
      UILayerMng.gInst().removeByName(SaijiChanyeSys2UI.path);
      UIOpen.JiangHuSysShow?.(id);
    });
  }

  /**
   * An endTime above 0 means a levy is out or waiting to be collected, so the countdown stays
   * visible after it has run down. With endTime 1000, a server time of 940 leaves 60 seconds; at
   * 1010 the rest is held at 0 and the text says that the hero is back. No levy, or a collected
   * one, gives 0 or less and hides both parts.
   */
  tick(): void {
    const end = PBchanye.getZhengShou(this.id)?.endTime ?? 0;
    this.box_going.visible = this.lbl_collTime.visible = end > 0;
    const left = Math.max(0, end - ServerTime.GetServerTimeSec());
    this.lb_going.text = left > 0 ? '侠客在外' : '侠客回来了';
    this.lbl_collTime.text = ServerTime.toClockHMS(left);
  }
}

/** All industries that the player's power can work, and what his own bring. */
export class SaijiChanyeSys2 extends view(SaijiChanyeSys2UI) {
  override keepForBattle = true;
  /**
   * Must be changed in place and never replaced, because the selection window holds this same
   * object.
   */
  private readonly filter: IndustryFilter = { type: 0, level: 0 };
  private showsOwn = true;

  override init(): void {
    super.init();
    const { btn_yet, btn_no, btn_sel, btn_sm, img_onekey } = this.ui;
    UIHelp.AddClick(btn_yet, this, () => this.choose(true), [], true);
    UIHelp.AddClick(btn_no, this, () => this.choose(false), [], true);
    UIHelp.AddClick(btn_sel, this, () => SaijiChanyeSel2.create(this.filter, () => this.show()), [], true);
    tellRules(btn_sm, RULES);
    UIHelp.AddClick(img_onekey, this, () => PBchanye.askGetZhanling(ALL), [], true);
    this.hear(RENEWALS, () => this.ask());
    this.every(1000, () => {
      for (const cell of this.ui.list_item.cells) (cell as SaijiChanyeItem2).tick();
    });
    this.shows(() => this.show());
    this.ask();
  }

  /** Why the list is empty, and what helps. Without a power there is no land on either side. */
  private whyEmpty(isNarrow: boolean, hasNone: boolean): readonly [words: string, lead: Lead] {
    // The order counts. Without a power both lists are empty, so the later cases would fit as
    // well. A narrow filter must be ruled out before hasNone, since the lists are already filtered
    // and may be empty for that reason alone.
    if (!hasPower()) return ['先入一家势力，才有田可种', { label: '去择势力', press: () => this.choosePower() }];
    if (isNarrow) return ['这样的农庄，这边一处也没有', { label: '不挑了', press: () => this.forgetFilter() }];
    if (hasNone) return ['本势力城外还没有农庄，先去打一座城', { label: '去江湖', press: () => this.lookAtMap() }];
    const words = this.showsOwn ? '还没有占下农庄，去“未占领”里挑一处' : '本势力城外的农庄都在你手里了';
    return [words, { label: '看看别处', press: () => this.choose(!this.showsOwn) }];
  }

  private lookAtMap(): void {
    this.close();
    UIOpen.JiangHuSysShow?.();
  }

  private choosePower(): void {
    this.close();
    UIOpen.JiangHuPlusPowerSelShow?.();
  }

  private forgetFilter(): void {
    Object.assign(this.filter, { type: 0, level: 0 });
    this.show();
  }

  private ask(): void {
    PBjianghuplus.learnCities();
    PBchanye.askEnter();
  }

  private choose(showsOwn: boolean): void {
    this.showsOwn = showsOwn;
    this.ui.list_item.scrollTo(0);
    this.show();
  }

  /**
   * Runs on each draw, even when the list has rows and the hint is hidden. The words serve as the
   * key for the button below them: every case has words of its own, so equal words mean the button
   * can stay.
   */
  private showEmpty(isEmpty: boolean, isNarrow: boolean, hasNone: boolean): void {
    const { img_list_no } = this.ui;
    const [words, lead] = this.whyEmpty(isNarrow, hasNone);
    img_list_no.visible = isEmpty;
    // News come while the button is touched.
    if (words === img_list_no.text) return;
    img_list_no.text = words;
    img_list_no.destroyChildren();
    leadOn(img_list_no, lead);
  }

  private show(): void {
    const { ui, showsOwn } = this;
    const { own, others, yields, fitting } = industrySums(this.filter);
    const rows = showsOwn ? own : others;
    // An empty list means something only after both the occupations and the map have arrived.
    // Without a power there is nothing to wait for.
    const isKnown = !hasPower() || (PBchanye.isKnown && PBjianghuplus.knowsMap);
    ui.btn_yet.selected = showsOwn;
    ui.btn_no.selected = !showsOwn;
    UIHelp.fillList(ui.list_item, SaijiChanyeItem2, rows);
    // A fitting industry exists only when type and level are both set, so it tells here whether
    // the list is narrowed.
    this.showEmpty(isKnown && rows.length === 0, fitting !== undefined, own.length + others.length === 0);
    ui.img_onekey.visible = PBchanye.normalOccupy.length > 0;
    const count = HtmlText.font(`${own.length}/${mostIndustries()}`, INK.count);
    ui.lbl_produ.html = isKnown ? sayIndustry('chanye_tip10', count) : '';
    ui.lbl_fit.text = fitting ? `${fitting.name} ${sayIndustry('chanye_tip9', fitting.level)}` : '';
    ui.hbox_pu.destroyChildren();
    // The parent is a plain sprite, so each label gets its own x: 0, 196, 392. A type without own
    // industries still has its label, with the amount 0.
    for (const [index, item] of yields.entries()) {
      const label = ui.hbox_pu.addChild(new HtmlLabel());
      Object.assign(label, { fontSize: 26, color: INK.sum, wordWrap: false, x: index * SUM_PITCH });
      label.html = yieldText(ItemCreateHelp.transItemToString(item), sayIndustry('chanye_tip11', '{0}'));
    }
  }
}
