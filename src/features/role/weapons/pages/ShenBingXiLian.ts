/*
 * Shows a weapon's kept attributes beside the newly drawn ones, and sends the requests to draw,
 * keep and lock. updateData is the way in for each answer: it redraws both columns, unless kept
 * attributes have to fly across first. While `isFlying` is set, refreshes of the same weapon
 * object don't redraw, and drawing and keeping are blocked; the second timer ends the flight and
 * redraws. Requests that would lose something good go through a confirmation.
 */
import { say } from '../../../../core/data/registry/prompts';
import { GameUtil } from '../../../../core/text/GameUtil';
import { QualityType, Uncheck } from '../../../../defs/GameEnum';
import { clock } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import type { SbVo } from '../../../../proto';
import { PBshenbing } from '../PBshenbing';
import { getXiLianRedByInfo } from '../redDots';
import { REFINE_SLOTS } from '../ShenBingConst';
import { ShenBingXiLianTip } from '../ShenBingXiLianTip';
import {
  getLangStr,
  getXiLianAttrPz,
  getXiLianAttrPzNum,
  getXiLianPosIdList,
  getXiLianResInfo,
  getXiLianSkillBelong,
} from '../weapons';
import { confirmOnce } from './ShenBingTuPo';
import { ShenBingXiLianUI } from './ShenBingXiLian.ui';
import { ShenBingXiLianItem } from './ShenBingXiLianItem';
import { openSource, showCost, type WeaponPage } from './WeaponPage';

const ROW = 78;
const REFINED = 4368;
const KEPT = 4369;
const FLIGHT = 1000;

const rows = (): ShenBingXiLianItem[] =>
  Array.from({ length: REFINE_SLOTS }, (_, slot) => {
    const row = new ShenBingXiLianItem();
    row.y = slot * ROW;
    return row;
  });

/** Refining draws new attributes; the player keeps them, or draws again. */
export class ShenBingXiLian extends ShenBingXiLianUI implements WeaponPage {
  private _info: SbVo | undefined;
  private isFlying = false;
  /**
   * Each column needs rows of its own, since a node can have only one parent.
   */
  private readonly kept = rows();
  private readonly pending = rows();

  constructor() {
    super();
    for (const row of this.kept) this.sp_kept.addChild(row);
    for (const row of this.pending) this.sp_wait.addChild(row);
    UIHelp.AddClick(this.btn_ok, this, this.refine, [], true);
    UIHelp.AddClick(this.btn_up, this, this.keep, [], true);
    UIHelp.AddClick(this.btn_attr_xilian, this, () => ShenBingXiLianTip.create(), [], true);
  }

  updateData(weapon: SbVo | undefined, cmd: number): void {
    // Compares objects, not ids: a different object counts as a change even with the same id, and
    // ends a running flight.
    const isSame = weapon !== undefined && weapon === this._info;
    this._info = weapon;
    if (!weapon) return;
    // Must run before the rows are redrawn, because it finds the changes by comparing the new list
    // with what the rows still show.
    if (cmd === KEPT && isSame) this.flyOver(weapon);
    // A redraw now would overwrite the rows in the middle of the flight; the last timer makes up
    // for it.
    if (this.isFlying && isSame) return;
    this.isFlying = false;
    this.showRows(weapon, cmd === REFINED);
    this.showButtons(weapon);
  }

  /** What the weapon has on the left, and on the right what it could have instead. */
  private showRows({ attrList, wait, breakLv, lock }: SbVo, isNew: boolean): void {
    const [now, next] = [getXiLianPosIdList(attrList), getXiLianPosIdList(wait)];
    for (const [index, row] of this.kept.entries()) {
      // Locks hold slot numbers from 1, while the rows count from 0.
      const isLocked = lock.includes(index + 1);
      row.setData(now[index] ?? 0, index + 1, breakLv, isLocked);
      UIHelp.AddClick(row.btn_lock, this, this.toggleLock, [index + 1, isLocked]);
    }
    for (const [index, row] of this.pending.entries()) {
      const attribute = next[index] ?? 0;
      row.setData(attribute, index + 1, breakLv);
      // With 5 and 7 kept and 5 and 9 drawn, only the second row plays the effect.
      if (isNew && attribute > 0 && attribute !== now[index]) row.showNew();
    }
  }

  private showButtons(weapon: SbVo): void {
    const { wait, breakLv, lock } = weapon;
    const hasResult = wait.length > 0;
    const isRed = getXiLianRedByInfo(weapon);
    // The cost depends on how many slots are locked, so it is looked up again at each refresh.
    showCost(this.sp_good, getXiLianResInfo(lock.length).res);
    this.lb_title.text = getLangStr(`xl_title_${Number(hasResult)}`);
    this.btn_ok.label = getLangStr(`btn_xl_${Number(hasResult)}`);
    this.btn_ok.visible = this.sp_good.visible = breakLv > 0;
    this.img_red_ok.visible = isRed;
    this.img_red_up.visible = isRed && hasResult;
  }

  /** What is kept leaves its place on the right and appears on the left. */
  private flyOver(weapon: SbVo): void {
    const { attrList, breakLv } = weapon;
    const changed = this.kept.flatMap((row, index) => {
      const [next, from] = [attrList[index] ?? 0, this.pending[index]];
      // Only slots opened by stars take part: with breakLv 2 these are the indexes 0 and 1. The
      // new value is stored here, so the timers don't have to read the list again.
      return from && breakLv > index && next !== row.attribute ? [{ row, from, next, slot: index + 1 }] : [];
    });
    // Without a change `isFlying` stays false, and updateData goes on to redraw at once.
    if (changed.length === 0) return;
    this.isFlying = true;
    for (const { from } of changed) from.leave();
    // The page may have been closed or given another weapon before a timer fires; the timer must
    // then leave the rows alone.
    const isOn = () => this.isFlying && !this.destroyed && this._info === weapon;
    clock.once(FLIGHT, this, () => {
      if (isOn()) for (const { row, next, slot } of changed) row.arrive(next, slot, breakLv);
    });
    // Runs one flight time after the arrival. The flag has to be cleared first, or updateData
    // would return early; the command 0 starts neither a new flight nor the effect for new
    // attributes.
    clock.once(2 * FLIGHT, this, () => {
      if (!isOn()) return;
      this.isFlying = false;
      this.updateData(weapon, 0);
    });
  }

  private refine(): void {
    const { _info } = this;
    if (!_info || this.isFlying) return;
    const { res, resStatus } = getXiLianResInfo(_info.lock.length);
    if (!resStatus) openSource(res);
    else if (PBshenbing.getXiLianUpCdStatus()) return;
    else if (losesRed(_info))
      confirmOnce(Uncheck.ShenBing_XiLian_Up_Red, 'tip_10', () => PBshenbing.reqXiLian(_info.id));
    else PBshenbing.reqXiLian(_info.id);
  }

  private keep(): void {
    const { _info } = this;
    if (!_info || this.isFlying) return;
    const go = () => PBshenbing.reqXiLianAttrUp(_info.id);
    if (_info.wait.length === 0) say(getLangStr('tip_12'));
    else if (losesOwn(_info)) confirmOnce(Uncheck.ShenBing_XiLian_One, 'tip_8', go);
    else if (isWorse(_info)) confirmOnce(Uncheck.ShenBing_XiLian_Pz, 'tip_5', go);
    else go();
  }

  /** One attribute always stays open. */
  private toggleLock(slot: number, isLocked: boolean): void {
    const { _info } = this;
    if (!_info) return;
    // With 3 attributes 2 can be locked; an empty list gives 0 instead of -1.
    const most = Math.max(0, _info.attrList.length - 1);
    const go = () => PBshenbing.reqXiLianLock(_info.id, slot);
    // Unlocking loses nothing and is neither limited nor confirmed.
    if (isLocked) go();
    else if (_info.lock.length >= most) say(GameUtil.format(getLangStr('tip_3'), most));
    else confirmOnce(Uncheck.ShenBing_XiLian_Lock, 'tip_7', go);
  }
}

/** The open slots with what they have and what they would get. */
function changes({ attrList, wait, lock }: SbVo): { now: number; next: number }[] {
  const next = getXiLianPosIdList(wait);
  const all = getXiLianPosIdList(attrList).map((now, index) => ({ now, next: next[index] ?? 0 }));
  // Filtered after pairing, so the index still names the slot: with slot 2 locked, slots 1 and 3
  // of three remain.
  return all.filter((_, index) => !lock.includes(index + 1));
}

/** Drawing again throws away a red attribute that would have been a gain. */
const losesRed = (weapon: SbVo): boolean =>
  changes(weapon).some(
    ({ now, next }) => getXiLianAttrPz(next) === QualityType.RED && (!now || getXiLianAttrPz(now) <= QualityType.RED),
  );

/** Keeping replaces a good attribute of this position by a common one. */
const losesOwn = (weapon: SbVo): boolean =>
  changes(weapon).some(
    ({ now, next }) =>
      next > 0 &&
      getXiLianAttrPz(now) >= QualityType.ORANGE &&
      getXiLianSkillBelong(now) > 0 &&
      getXiLianSkillBelong(next) === 0,
  );

function isWorse({ attrList, wait }: SbVo): boolean {
  // Positive when the drawn list has fewer of that quality than the kept one.
  const lost = (quality: QualityType) => getXiLianAttrPzNum(attrList, quality) - getXiLianAttrPzNum(wait, quality);
  const red = lost(QualityType.RED);
  // Orange decides only when red is equal. One red and two orange against one red and one orange
  // is worse; against two red and no orange it isn't.
  return red > 0 || (red === 0 && lost(QualityType.ORANGE) > 0);
}
