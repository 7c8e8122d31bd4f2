/*
 * Drives a window with two tabs: chapters of heroes who can still be recruited, and a list of
 * those who have been. The fillers are handed to `shows` in init, so the tab buttons just swap
 * visibility and load nothing. The chapters are rebuilt when their make-up changes; otherwise
 * their cards are refreshed in place, which leaves the scroll position alone. Red marks are kept
 * in PBkezhan, outside the view, and opening the window clears one of them.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { SysId } from '../../../../defs/SysId';
import { type Button, clock } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { showHeroCard } from './heroCard';
import type { KeZhanAuVo } from './innHeroes';
import { KeZhanItemUI, KeZhanUI } from './KeZhan.ui';
import { KeZhanHelp } from './KeZhanHelp';
import { KeZhanRes } from './KeZhanRes';
import { KeZhanTab } from './KeZhanTab';
import { PBkezhan } from './PBkezhan';

const RULES = 39;
const RESOURCE_PITCH = 166;

/** A hero who travels with the player already. */
class KeZhanItem extends KeZhanItemUI {
  refreshData({ id }: KeZhanAuVo): void {
    showHeroCard(this, id);
  }
}

/** The dearest first. */
function byCost(a: KeZhanAuVo, b: KeZhanAuVo): number {
  // Ties fall through: higher tabPz first, then lower keyNum, then lower id. For (tabPz, keyNum,
  // id) of (4, 2, 7) against (4, 1, 9) the first difference is 0 and the second 1, so id 9 goes
  // ahead.
  return b.tabPz - a.tabPz || a.keyNum - b.keyNum || a.id - b.id;
}

/** Recruiting: who waits in the inn, chapter by chapter, and who has come along. */
export class KeZhan extends view(KeZhanUI) {
  /** Whom the list shows. */
  private waiting = '';

  override init(): void {
    super.init();
    const { ui } = this;
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_ok, this, this.openDraw, [], true);
    UIHelp.AddClick(ui.btn_no, this, this.showTab, [false]);
    UIHelp.AddClick(ui.btn_yes, this, this.showTab, [true]);
    this.shows(() => this.showResources());
    this.shows(() => this.showChapters());
    this.shows(() => this.showRecruited());
    // Comes after showChapters has been handed over, because the target is looked up among the
    // children of pl_item; with none there it returns without scrolling.
    this.aim();
    this.showTab(false);
    PBkezhan.delRedStatusToFunId(SysId.KEZHAN_ZHAO);
  }

  override refreshRedTip(): void {
    this.ui.img_red.visible = PBkezhan.getRedStatusToFunId(SysId.KEZHAN_DUI);
  }

  override dispose(): void {
    PBkezhan.delNewXiaKeList();
    super.dispose();
  }

  /** The guide points at the button of a hero who can come. */
  getWaitingHero(heroKind: number): Button | undefined {
    const { pl_item } = this.ui;
    for (const chapter of pl_item.children as readonly KeZhanTab[]) {
      const cell = chapter.cells.find(({ hero }) => hero.id === heroKind);
      if (!cell) continue;
      // The cell's y counts from its chapter, so both offsets are added: a chapter at 500 with a
      // cell at 430 scrolls to 930.
      pl_item.scrollTo(0, chapter.y + cell.y);
      return cell.btn_ok;
    }
    return undefined;
  }

  private openDraw(): void {
    this.refreshRedTip();
    UIOpen.KeZhanLingShow?.();
  }

  private showTab(recruited: boolean): void {
    const { btn_no, btn_yes, sp_pl, sp_list } = this.ui;
    btn_no.selected = sp_pl.visible = !recruited;
    btn_yes.selected = sp_list.visible = recruited;
  }

  private showResources(): void {
    const { list_res } = this.ui;
    // The row is built anew on each run, so the old cells have to go first or the new ones would
    // lie on top of them.
    list_res.destroyChildren();
    for (const [index, item] of KeZhanHelp.getKeZhanRes().entries()) {
      const cell = list_res.addChild(new KeZhanRes());
      cell.setData(item);
      cell.x = index * RESOURCE_PITCH;
    }
  }

  /** What the player has decides who can come; nobody changes his place meanwhile. */
  private showChapters(): void {
    const { pl_item, sp_pl_no } = this.ui;
    const tabs = KeZhanHelp.getkeZhanTabMu();
    // The key holds each chapter's muStatus and its hero ids in order. A hero who leaves, joins or
    // moves changes it; a change in what the player owns does not by itself, and then the existing
    // cards are refreshed.
    const waiting = JSON.stringify(tabs.map(({ muStatus, list }) => [muStatus, list.map(({ id }) => id)]));
    if (waiting === this.waiting) {
      for (const { cells } of pl_item.children as readonly KeZhanTab[]) for (const cell of cells) cell.refresh();
      return;
    }
    this.waiting = waiting;
    pl_item.destroyChildren();
    let y = 0;
    for (const tab of tabs) {
      const chapter = pl_item.addChild(new KeZhanTab(tab));
      chapter.y = y;
      // Heights differ with the number of heroes, so y is summed up: heights of 500 and 900 put
      // the chapters at 0 and 500 and leave y at 1400.
      y += chapter.height;
    }
    sp_pl_no.visible = y === 0;
    // Measured only now, so that it scrolls on from where it was.
    pl_item.refresh();
  }

  /** Shows the first chapter with somebody who can come now, or the last one that was passed. */
  private aim(): void {
    const { pl_item } = this.ui;
    const chapters = pl_item.children as readonly KeZhanTab[];
    const target = chapters.find(({ hasReady }) => hasReady) ?? chapters.findLast(({ tab }) => tab.muStatus);
    // A chapter that begins in the upper half is in sight already. With the laid-out height of
    // 1150 the bound is 575: one at 500 stays put, one at 600 is scrolled to.
    if (!target || target.y < pl_item.height / 2) return;
    // Hidden until the scroll a frame later, so that the jump from the top is not seen.
    pl_item.visible = false;
    clock.afterFrames(1, pl_item, () => {
      pl_item.scrollTo(0, target.y);
      pl_item.visible = true;
    });
  }

  private showRecruited(): void {
    const { list_item, sp_list_no } = this.ui;
    // flatMap gives a new array, so the sort in place leaves the helper's own lists in their
    // order.
    const heroes = KeZhanHelp.getkeZhanTab(true)
      .flatMap(({ list }) => list)
      .sort(byCost);
    UIHelp.fillList(list_item, KeZhanItem, heroes);
    list_item.visible = heroes.length > 0;
    sp_list_no.visible = heroes.length === 0;
  }
}
