/*
 * Shows one challenge as a row of the hub and opens its system on a click. setData fills the whole
 * row from an entry; afterwards the owner calls limitTimeShow again and again to renew the hours.
 * Its result tells the owner that the challenge has begun or ended, which is when the list needs a
 * new order. Counters come from PBtiaozhan, and describe puts them into the text of the table.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { OpenTimeSlot, SlotState } from '../../../../core/time/OpenTimeSlot';
import { ServerTime } from '../../../../core/time/ServerTime';
import { SysId } from '../../../../defs/SysId';
import { TiaozhanTabType } from '../../../../defs/TiaozhanTabType';
import { RedTipMng } from '../../../../framework/RedTipMng';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { PBroleSys } from '../../../../login/PBroleSys';
import { slotOf, type TiaozhanEntry } from '../../../../state/challenge/TiaozhanEntry';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PBtiaozhan } from './PBtiaozhan';
import { TiaozhanItemUI } from './TiaozhanItem.ui';

const PICTURES = 'res/tiaozhan/';
const REWARDS = { w: 105, h: 105, spaceX: 20, center: true };
/** A shorter text holds no item. */
const SHORTEST_REWARD = 2;
/**
 * The dots run through 0, 1, 2, 3 and start again, one step with each look at the hours.
 */
const MOST_DOTS = 3;
/** Rows with the limits that counters are shown against. */
const TRAVEL_LIMIT = 92;
const PEAK_LIMIT = 9;

/** Counters that are shown as something else than their number. */
const COUNTERS: Readonly<Record<number, (count: number) => string>> = {
  // The server tells the used tries and the row shows those left: 2 used of 5 gives "3/5".
  [SysId.WU_DAO_DIAN_FENG]: (used) => {
    const limit = TableMng.v_n('peak_cont', PEAK_LIMIT, 'args');
    return `${limit - used}/${limit}`;
  },
  [SysId.TRAVEL]: (count) => `${count}/${ConstHelp.getConstNumber(TRAVEL_LIMIT)}`,
  // The count is a fraction here and is rounded down: 0.256 gives "25%".
  [SysId.JIANG_HU_QI_YU]: (share) => `${Math.floor(share * 100)}%`,
};

function describe(sysId: number, text: string): string {
  // The tournament's text depends on its state and replaces the one from the table, which still
  // has to be non-empty for setData to call this.
  if (sysId === SysId.THEONE) return PBtiaozhan.showTiaoZhanText();
  if (sysId === SysId.DAO_JIAN_WAR) {
    return GameUtil.format(text, PBtiaozhan.msg?.swordMaster ?? 0, PBtiaozhan.msg?.swordSingle ?? 0);
  }
  const count = PBtiaozhan.countOf(sysId);
  // A system without an entry in COUNTERS shows the bare number.
  return GameUtil.format(text, COUNTERS[sysId]?.(count) ?? count);
}

/** One challenge: its picture, when it is open, what it brings, and the way in. */
export class TiaozhanItem extends TiaozhanItemUI {
  private entry: TiaozhanEntry | null = null;
  private isOpen = false;
  /** What the last look at the hours found; a change of it changes the order of the list. */
  private phase: number | undefined;
  private dots = 0;
  /**
   * The rewards now on display, kept so that filling the row again doesn't rebuild the same icons.
   */
  private shownRewards = '';

  constructor() {
    super();
    UIHelp.AddClick(this.img_art, this, this.onBtnClick);
  }

  get funcId(): number {
    return this.entry?.funcId ?? 0;
  }

  setData(entry: TiaozhanEntry): void {
    const { tbname, tbid, funcId, btnType } = entry;
    this.entry = entry;
    // A row is filled again with other entries. Without this reset, the phase of the previous
    // entry could pass for a change and cause a needless refill of the list.
    this.phase = undefined;
    this.img_art.skin = `${PICTURES}${TableMng.v_s(tbname, tbid, 'fontTitle')}.png`;
    this.img_name.skin = `${PICTURES}${TableMng.v_s(tbname, tbid, 'mingczs')}.png`;
    this.isOpen = funcId > 0 && SysOpenMng.gInst().checkOpenSys(funcId, false);
    // An entry without a system, funcId 0, is neither open nor locked: it shows just its pictures.
    const isLocked = funcId > 0 && !this.isOpen;
    this.img_lock.visible = isLocked;
    this.lb_lock.text = isLocked ? SysOpenMng.gInst().getOpenDes(funcId) : '';
    const text = this.isOpen ? TableMng.v_s(tbname, tbid, 'describe') : '';
    // A number that nobody has told isn't 0.
    const waits = text.includes('{0}') && !PBtiaozhan.knows(btnType);
    this.lb_desc.text = text && !waits ? describe(funcId, text) : '';
    // limitTimeShow may return without touching the label, and the hours of the previous entry
    // would stay.
    this.lb_time.text = '';
    this.limitTimeShow();
    this.showRewards(this.isOpen ? TableMng.v_s(tbname, tbid, 'exhibition') : '');
    this.updateRed();
    // Comes last, because it shares out the room by which of the three labels have a text.
    this.placeTexts();
  }

  /** Renews the text of the hours; true when the list has to be sorted again. */
  limitTimeShow(): boolean {
    const { entry } = this;
    if (!entry || !this.isOpen) return false;
    if (entry.btnType !== TiaozhanTabType.XianShi) return this.speLimitShow();
    const slot = entry.opentime ? slotOf(entry.opentime) : undefined;
    if (!slot) return false;
    // This system can end before its slot does, once it is no longer among the running activities.
    const isOver = entry.funcId === SysId.DM_QLFGAME && !PBroleSys.sysInActView(entry.funcId);
    const isRunning = slot.tsArrive === SlotState.inprog && !isOver;
    this.dots = isRunning ? (this.dots + 1) % (MOST_DOTS + 1) : 0;
    this.lb_time.text = isRunning ? Lang.v('common', 'jingxingz') + '.'.repeat(this.dots) : slot.getBeginShow(1);
    // The phase is 1 while running and 0 otherwise, so a new dot alone doesn't count as a change.
    return this.enter(Number(isRunning));
  }

  /** The same for the weekly climb. */
  speLimitShow(): boolean {
    if (!this.isOpen || this.funcId !== SysId.YONGCNG) return false;
    const [state, time] = OpenTimeSlot.yongChg();
    // State 0 announces the opening, any other state the end; `time` is the moment it refers to.
    const text = Lang.v('common', state === 0 ? 'huodongkq' : 'huodongjs');
    this.lb_time.text = GameUtil.format(text, ServerTime.distServerTimeStr(time));
    return this.enter(state);
  }

  updateRed(): void {
    this.img_red.visible = this.funcId > 0 && RedTipMng.getRedStatusAndChild(this.funcId);
  }

  onBtnClick(): void {
    const { funcId } = this;
    if (funcId <= 0 || !SysOpenMng.gInst().checkOpenSys(funcId)) return;
    if (funcId === SysId.THEONE) PBtiaozhan.showTheOne();
    else SysOpenMng.gInst().OpenSys(funcId);
  }

  /** A single text stands in the middle of the ground. */
  private placeTexts(): void {
    const shown = [this.lb_lock, this.lb_time, this.lb_desc].filter(({ text }) => text !== '');
    const { y, height } = this.img_textbg;
    this.img_textbg.visible = shown.length > 0;
    // The ground is 92 high at y 222. Two texts get 46 each, at 222 and 268; a single one gets all
    // 92.
    for (const [index, label] of shown.entries()) {
      label.height = height / shown.length;
      label.y = y + index * label.height;
    }
  }

  private enter(phase: number): boolean {
    // The first look after setData has nothing to compare with and reports no change.
    const isNew = this.phase !== undefined && this.phase !== phase;
    this.phase = phase;
    return isNew;
  }

  private showRewards(rewards: string): void {
    if (rewards === this.shownRewards) return;
    this.shownRewards = rewards;
    this.spr_items.destroyChildren();
    if (rewards.length > SHORTEST_REWARD) GoodsItemMng.CreateAndUpdate(this.spr_items, rewards, REWARDS);
  }
}
