/*
 * Shows the ring arena as eight cells in a scrolling panel and runs its two countdowns. The static
 * create opens the screen; init makes the cells, sets up the answers to hear and ends the loading
 * bar. What the server sends lands in PBarenafight, and the drawing methods read the ladder from
 * there, so no second copy is held here. The seconds until the next refresh are the exception:
 * they are counted down in this class.
 */
import { LoadingBig } from '../../../../core/boot/loading/LoadingBig';
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ServerTime } from '../../../../core/time/ServerTime';
import { AttrId, ResPos } from '../../../../defs/GameEnum';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { SysId } from '../../../../defs/SysId';

import { RedTipMng } from '../../../../framework/RedTipMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { glowWhenReady } from '../../../../kits/people/glowWhenReady';
import { TopResShow } from '../../../../ui/widgets/TopResShow';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { ArenaFightUI } from './ArenaFight.ui';
import { ArenaFightHelp, type Opponent } from './ArenaFightHelp';
import { ArenaFightItem } from './ArenaFightItem';
import { ArenaFightPHB } from './ArenaFightPHB';
import { ArenaFightReport } from './ArenaFightReport';
import { ArenaFightTZJL } from './ArenaFightTZJL';
import { text } from './ladder';
import { PBarenafight } from './PBarenafight';

const SECOND = 1000;
const LOADING_GOES = 800;
const RULES = 43;
/**
 * An id for the table of constants, not an amount: redraw puts the string found there behind the
 * slash.
 */
const FREE_CHALLENGES = 3;
const STATE_COMMANDS = [3701, 3704, 3710, 3711] as const;

/** Middle and upper edge of the places, the best first. */
const PLACES = [
  [450, 900],
  [180, 1100],
  [720, 1100],
  [690, 1650],
  [210, 1980],
  [690, 2280],
  [210, 2610],
  [690, 2890],
] as const;
/**
 * Half of the cell's width of 300. PLACES holds middles while pos takes the left edge, so a middle
 * of 450 gives x 300.
 */
const HALF_CELL = 150;
/** So far above the lower edge of the screen the player's own place stands. */
const OWN_ABOVE = 660;
/**
 * The height of the scene in the layout; watchOwnPlace takes what the panel has beyond it as the
 * extra height of a tall screen.
 */
const DESIGN_HEIGHT = 1600;

/** The ring arena: who stands above the player, and whom he can challenge. */
export class ArenaFight extends UILayer<ArenaFightUI> {
  override keepForBattle = true;
  private cells: readonly ArenaFightItem[] = [];
  private recoveryClock = 0;
  private refreshClock = 0;
  private refreshLeft = 0;

  private constructor() {
    super(ArenaFightUI);
  }

  /** Two touches bring two answers; an open arena has nothing to load. */
  static create(): void {
    if (!UILayerMng.gInst().checkExist('ArenaFight')) {
      LoadingBig.show();
      LoadingBig.setPro(30);
    }
    new ArenaFight().open();
  }

  override init(): void {
    super.init();
    this.hear(STATE_COMMANDS, () => {
      if (PBarenafight.recovery === -1) this.stopClocks();
      else this.startRecovery();
      // A fight can change mySort, and with it the cell that is the player's own.
      this.watchOwnPlace();
    });
    this.hear(3701, () => EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.ArenaFightChallgeList));
    // A fight may have counted while its answer was lost.
    this.hear(1001, () => PBarenafight.lookAgain());
    this.hear(3707, () => this.refreshRedTip());
    this.hear(3705, () => {
      // Apart from the countdown itself, refreshLeft is set here alone. Without data it becomes 0
      // and the button is free at once.
      this.refreshLeft = PBarenafight.data?.refreshCd ?? 0;
      this.startRefresh();
      this.watchOwnPlace();
    });
    const { ui } = this;
    TopResShow.create(this, [AttrId.YuanBao], ResPos.Right_down);
    // The cells follow the order of PLACES, best first, because redraw pairs them by index with
    // the sorted opponents. They are made before shows is set up, since redraw walks this array.
    this.cells = PLACES.map(([middle, top]) => {
      const cell = ui.pn_ladder.addChild(new ArenaFightItem());
      cell.pos(middle - HALF_CELL, top);
      return cell;
    });
    UIHelp.AddClick(ui.btn_bz, this, () => UIOpen.zhengShow?.(), [], true);
    UIHelp.AddClick(ui.btn_zb, this, this.openReports, [], true);
    UIHelp.AddClick(ui.btn_rank, this, () => ArenaFightPHB.create(), [], true);
    UIHelp.AddClick(ui.btn_reward, this, () => ArenaFightTZJL.create(), [], true);
    UIHelp.AddClick(ui.btn_refresh, PBarenafight, PBarenafight.reqRefresh, [], true);
    tellRules(ui.btn_sm, RULES);
    this.shows(() => this.redraw());
    this.watchOwnPlace();
    this.startRecovery();
    LoadingBig.setPro(80);
    LoadingBig.hide(LOADING_GOES);
  }

  override resize(): void {
    super.resize();
    this.watchOwnPlace();
  }

  override onEnter(): void {
    super.onEnter();
    this.startRefresh();
  }

  override refreshRedTip(): void {
    this.ui.img_red_zb.visible = RedTipMng.getRedStatus(SysId.ARENA1_FIGHT);
  }

  /** The guide points at the place above the player's own, and challenges it. */
  getNewbieItem(): ArenaFightItem | undefined {
    // The last but one of the sorted list: index 6 of eight. That is the place above the player's
    // own as long as his own is sorted last. With a single entry the index is -1 and the result is
    // undefined.
    return this.cells[sortedOpponents().length - 2];
  }

  /**
   * Picks the same opponent as getNewbieItem and asks for the fight directly, not through spend as
   * the cell's button does. With fewer than two entries nothing is sent.
   */
  newbieSend(): void {
    const next = sortedOpponents().at(-2);
    if (next) PBarenafight.reqBattle(next.record.sort);
  }

  // ---- the ladder ----

  private redraw(): void {
    const { ui } = this;
    const most = ConstHelp.getConstString(FREE_CHALLENGES);
    ui.lb_num.text = `${text('tzcs')}:${PBarenafight.remainTime}/${most}`;
    glowWhenReady(ui.spr_eff, ArenaFightHelp.ISTiaozhanJl());
    const opponents = sortedOpponents();
    // Cells without an opponent get undefined and hide themselves; entries after the eighth have
    // no cell and aren't drawn.
    for (const [index, cell] of this.cells.entries()) cell.setData(opponents[index]);
  }

  private watchOwnPlace(): void {
    const own = sortedOpponents().findIndex(({ isOwn }) => isOwn);
    // The player's own entry is added when the server's list lacks it, so an index is found; one
    // past the last cell counts as the last.
    const [, top] = PLACES[Math.min(own, PLACES.length - 1)] ?? PLACES[0];
    const { pn_ladder } = this.ui;
    // On tall screens it stands lower: whoever is the highest there has room for his head.
    const above = OWN_ABOVE - Math.max(0, pn_ladder.height - DESIGN_HEIGHT) / 4;
    // At height 1600, index 6 gives 2610 + 660 - 1600 = 1670, which puts the cell's top at 940. At
    // height 2000 the distance shrinks to 560 and the result is 1170. Index 0 would give -40, so
    // it is held at 0.
    pn_ladder.scrollTo(0, Math.max(0, top + above - pn_ladder.height));
  }

  private openReports(): void {
    ArenaFightReport.create();
    this.refreshRedTip();
  }

  // ---- clocks ----

  private startRecovery(): void {
    // Several answers lead here; without this check each would add another clock. The field must
    // be 0 again before a new one can start.
    if (this.recoveryClock) return;
    this.recoveryClock = this.every(SECOND, () => this.showRecovery());
  }

  private showRecovery(): void {
    const { recovery } = PBarenafight;
    const { lb_time } = this.ui;
    lb_time.text = '';
    if (recovery <= 0) return;
    if (ServerTime.changeTime(recovery) > ServerTime.GetServerTime()) {
      lb_time.text = text('huifu', ServerTime.distServerTimeStr(recovery));
      return;
    }
    // The clock ends before the request goes out, so that later ticks don't ask again while the
    // answer is under way. Answer 3711 then starts it anew, unless recovery is -1.
    this.stopClocks();
    PBarenafight.reqResetTime();
  }

  /** The list can be renewed again when the time is over. */
  private startRefresh(): void {
    // The old clock goes first, or two of them would take two seconds off refreshLeft at every
    // beat.
    this.deleteBaseTimer(this.refreshClock);
    if (this.showRefresh()) return;
    this.refreshClock = this.AddBaseTimer(SECOND, this.refreshLeft, this, () => {
      this.refreshLeft--;
      this.showRefresh();
    });
  }

  /**
   * Tells startRefresh whether a clock is needed at all. With 3 seconds left the label ends in (3)
   * and the button is disabled; at 0 the number goes and the button works.
   */
  private showRefresh(): boolean {
    const { btn_refresh } = this.ui;
    const isReady = this.refreshLeft <= 0;
    btn_refresh.disabled = !isReady;
    btn_refresh.label = isReady ? text('refresh') : `${text('refresh')}(${this.refreshLeft})`;
    return isReady;
  }

  /**
   * Ends the recovery clock and clears its label; the refresh countdown runs on.
   */
  private stopClocks(): void {
    this.deleteBaseTimer(this.recoveryClock);
    this.recoveryClock = 0;
    this.ui.lb_time.text = '';
  }
}

/**
 * Sorting in place is harmless to the store, because the helper builds a new array. Each entry
 * keeps the position it had in the server's list, which can differ from its index here.
 */
function sortedOpponents(): Opponent[] {
  return ArenaFightHelp.ContestRankEntityVoDatas().sort((a, b) => a.record.sort - b.record.sort);
}
