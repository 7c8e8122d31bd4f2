/*
 * Shows the hub window, a list of challenges under three tabs. Opening it settles the tab, either
 * as given or from the row of the wanted system, then fills the list and asks the server for the
 * counters of that tab. From then on `tab` decides what refill loads, and a timer renews the hours
 * of the rows in sight and refills the list when a challenge begins or ends.
 */
import { ResRelease } from '../../../../core/data/ResRelease';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UISound } from '../../../../core/host/UISound';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { TiaozhanTabType } from '../../../../defs/TiaozhanTabType';
import { clock } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { TiaozhanEntry } from '../../../../state/challenge/TiaozhanEntry';
import { TiaozhanHelp } from '../../../../state/challenge/TiaozhanHelp';
import { PBtiaozhan } from './PBtiaozhan';
import { TiaozhanItem } from './TiaozhanItem';
import { TiaozhanSysUI } from './TiaozhanSys.ui';

const TICK = 500;
/** A login, a new day, and the begin and end of a tournament. */
const BEGINNINGS = [1001, 1021, 3901] as const;

const TITLES: ReadonlyMap<TiaozhanTabType, string> = new Map([
  [TiaozhanTabType.Leitai, 'title_biwu'],
  [TiaozhanTabType.Tiaozhan, 'title_tiaozhan'],
  [TiaozhanTabType.XianShi, 'title_xianshi'],
]);

/** The contests, unless they are all closed while a challenge is open. */
function firstTab(): TiaozhanTabType {
  const { Leitai, Tiaozhan } = TiaozhanTabType;
  // The tab with limited hours is not tried here, even if it alone has something open.
  return [Leitai, Tiaozhan].find(TiaozhanHelp.hasOpen) ?? Leitai;
}

/** All arenas and challenges, in three tabs. */
export class TiaozhanSys extends UILayer<TiaozhanSysUI> {
  override keepForBattle = true;
  private rows: readonly TiaozhanEntry[] = [];

  private constructor(
    private readonly funcId: number,
    private tab?: TiaozhanTabType,
  ) {
    super(TiaozhanSysUI);
  }

  /** With a system the list begins at it. */
  static create(funcId = 0, tab?: TiaozhanTabType): void {
    // With a system, a missing tab stays undefined so that init can take it from the row found for
    // that system.
    new TiaozhanSys(funcId, funcId ? tab : (tab ?? firstTab())).open();
  }

  override init(): void {
    super.init();
    this.hear(BEGINNINGS, () => PBtiaozhan.reqChallenge(this.tab));
    const { list_entry } = this.ui;
    UIHelp.ListCommonInit(list_entry, TiaozhanItem, { onRender: (cell, index) => this.showEntry(cell, index) });
    for (const [tab, { button }] of this.tabs()) UIHelp.AddClick(button, this, this.chooseTab, [tab]);
    // This first load looks for the wanted system. It serves to find the tab and the place to
    // scroll to; refill then loads the tab as a whole.
    this.rows = TiaozhanHelp.getDataByType(this.funcId, this.tab);
    const chosen = this.rows.findIndex(({ ischoice }) => ischoice);
    // Without a chosen row the given tab stands. If that is missing too, refill does nothing.
    this.showTab(this.rows[chosen]?.btnType ?? this.tab);
    this.shows(() => this.refill());
    // findIndex gives -1 when no row is chosen, and the list then starts at the top.
    list_entry.scrollTo(Math.max(0, chosen));
    this.every(TICK, () => this.renewTimes());
    PBtiaozhan.reqChallenge(this.tab);
  }

  override onEnter(): void {
    if (this.onenterCallOnce) PBtiaozhan.reqChallenge(this.tab);
    super.onEnter();
  }

  override refreshRedTip(): void {
    this.ui.list_entry.refresh();
    for (const [tab, { dot }] of this.tabs()) dot.visible = TiaozhanHelp.getRedStatus(tab);
  }

  override dispose(): void {
    super.dispose();
    ResRelease.deleteUnUse();
  }

  /** The entry of a system, while it is in sight. */
  getTiaozhanItem(sysId: number): TiaozhanItem | undefined {
    return this.ui.list_entry.cells.find(({ funcId }) => funcId === sysId);
  }

  /**
   * The numbers of the buttons don't follow the order on screen: btn_type2 is the first tab and
   * btn_type1 the second.
   */
  private tabs() {
    const { btn_type1, btn_type2, btn_type3, img_red1, img_red2, img_red3 } = this.ui;
    return new Map([
      [TiaozhanTabType.Leitai, { button: btn_type2, dot: img_red2 }],
      [TiaozhanTabType.Tiaozhan, { button: btn_type1, dot: img_red1 }],
      [TiaozhanTabType.XianShi, { button: btn_type3, dot: img_red3 }],
    ]);
  }

  private chooseTab(tab: TiaozhanTabType): void {
    UISound.playUISound(UISound.qhan_7);
    // The tab has to be set before refill, which reads it. The list shows what is known already
    // and doesn't wait for the answer to the request.
    this.showTab(tab);
    PBtiaozhan.reqChallenge(tab);
    this.refill();
    this.ui.list_entry.scrollTo(0);
  }

  /**
   * Marks the button and sets the title only; the rows change with the next refill.
   */
  private showTab(tab: TiaozhanTabType | undefined): void {
    this.tab = tab;
    for (const [one, { button }] of this.tabs()) button.selected = one === tab;
    this.ui.img_title.skin = `res/tiaozhan/${TITLES.get(tab ?? TiaozhanTabType.Leitai)}.png`;
  }

  /** What the player looks at stays where it is. */
  private refill(): void {
    if (!this.tab) return;
    // Passes 0 rather than funcId, since the system the window was opened for matters only at the
    // start.
    this.rows = TiaozhanHelp.getDataByType(0, this.tab);
    this.ui.list_entry.array = this.rows;
  }

  private showEntry(cell: TiaozhanItem, index: number): void {
    cell.setData(this.rows[index]!);
    // Which entries are in sight depends on the chosen one, and they come in several frames.
    clock.afterFrames(1, this, this.entriesShown, [], true);
  }

  private entriesShown(): void {
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.TiaozhanSysList);
  }

  private renewTimes(): void {
    // filter and not some: limitTimeShow also renews the text, so it has to run for every cell and
    // not stop at the first change.
    const changed = this.ui.list_entry.cells.filter((cell) => cell.limitTimeShow());
    if (changed.length === 0) return;
    console.log('限时挑战状态变化===》', changed.map(({ funcId }) => funcId).join());
    // Loads the rows in their new order. setData then resets each phase, so the same change isn't
    // reported again at the next tick.
    this.refill();
  }
}
