/*
 * Keeps the buffs of a unit and turns them into what is seen: effects, flying words, icons on the
 * health bar, the dazed pose and hidden shields. A new buff is either shown after a delay or
 * parked in waitBufids until addBufEffFromWait fetches it; both ways end in showBuf. Stun and
 * shields are worked out anew from bufs after a change, so bufs has to be up to date before
 * endStun or dealWudi runs.
 */
import { ActionName } from '../../../gfx/model/ActionName';
import { EffPointType } from '../../../gfx/model/EffPointType';
import { SideType } from '../../../state/battle/battleTypes';
import { BattleSpeed } from '../fight/BattleSpeed';
import { logFight } from '../logFight';
import { BattleMagic } from '../skill/BattleMagic';
import type { BattleUnit } from './BattleUnit';
import { BuffVo } from './BuffVo';

const REVIVE_SHOWN = 350;

/** What else comes with a buff that is shown. */
export interface BuffShow {
  /** The step is applied without being played. */
  readonly immediate?: boolean;
  readonly hideWord?: boolean;
}

/** The buffs of one unit: those that stay, and those that wait for a hit to be seen. */
export class UnitBuffMng {
  /**
   * Filled by showBuf alone, with at most one buff per id and only those that are isHeld.
   */
  private bufs: BuffVo[] = [];
  private waitBufids: BuffVo[] = [];

  constructor(private readonly unit: BattleUnit) {}

  addBuf(buffId: number, wait: boolean, delay: number, show: BuffShow): void {
    const buff = new BuffVo(buffId);
    logFight('添加buff', this.unit.buId, buffId);
    // An immediate step overrides both the waiting and the delay, as no hit will be played that
    // could fetch the buff.
    if (wait && !show.immediate) this.waitBufids.push(buff);
    else this.unit.fight.run.once(show.immediate ? 0 : delay, () => this.showBuf(buff, show));
  }

  /** Shows a buff that was held back. */
  addBufEffFromWait(buffId: number, delay: number, hideWord: boolean): void {
    const index = this.waitBufids.findLastIndex(({ id }) => id === buffId);
    if (index < 0) return;
    // The buff leaves the queue before its delay starts, so a second call with the same id gets an
    // older copy instead of showing this one twice.
    const [buff] = this.waitBufids.splice(index, 1);
    if (!buff) return;
    this.unit.fight.run.once(delay, () => {
      this.showBuf(buff, { hideWord });
      // It may have held back the unit's death.
      this.unit.dealDie();
    });
  }

  /** A new one that waits for its hit is still to come. */
  removeBuf(buffId: number): void {
    logFight('删除buff', this.unit.buId, buffId);
    const held = this.bufs.find(({ id }) => id === buffId);
    if (held) {
      this.bufs = this.bufs.filter((buff) => buff !== held);
      // The buff has to be out of bufs by now, or hide would take it for another user of its own
      // effect and leave that effect on the unit.
      this.hide(held);
    }
    this.endStun();
    this.dealWudi();
  }

  clearBuf(): void {
    const { bufs } = this;
    // Emptied first so that hide finds no sharers and each effect goes.
    this.bufs = [];
    for (const buff of bufs) this.hide(buff);
    this.waitBufids = [];
    this.endStun();
  }

  hasWait(): boolean {
    return this.waitBufids.length > 0;
  }

  isStopAttack(): boolean {
    return this.bufs.some((buff) => buff.isStopAttack);
  }

  /** An invincible unit needs no shields. */
  dealWudi(): void {
    if (this.unit.isDisposed) return;
    const isInvincible = this.bufs.some((buff) => buff.isInvincible);
    for (const buff of this.bufs) {
      const effect = buff.isShield ? this.unit.getEff(buff.effId) : undefined;
      if (!effect) continue;
      logFight('护盾显示', this.unit.buId, buff.id, !isInvincible);
      effect.visible = !isInvincible;
    }
  }

  private showBuf(buff: BuffVo, { immediate = false, hideWord = false }: BuffShow): void {
    const { unit } = this;
    // This often runs after a delay, and the unit may be gone by then.
    if (unit.isDisposed) return;
    logFight('显示buff', unit.buId, buff.id);
    if (buff.isHeld && !this.bufs.some(({ id }) => id === buff.id)) this.bufs.push(buff);
    if (buff.effId > 0) this.showEffect(buff, immediate);
    // Comes after showEffect, since a shield that arrives on an invincible unit has to be hidden
    // too.
    this.dealWudi();
    if (!immediate && !hideWord && buff.word.length > 2) unit.fight.words.flyBufWord(unit, buff.word);
    unit.hpBar?.addBuff(buff.id, buff.uiIcon);
    if (!buff.isStopAttack) return;
    unit.defaultAction = ActionName.xuanyun;
    // Only a standing unit changes its pose now. One in the middle of another action finishes it,
    // with the dazed pose as its new default.
    if (unit.getAction() === ActionName.stand) unit.setAction(ActionName.xuanyun);
  }

  private showEffect(buff: BuffVo, immediate: boolean): void {
    const { unit } = this;
    if (buff.pos === EffPointType.UI_HEAD) unit.fight.heads.addEff(unit.buId, buff.effId, buff.effTime);
    if (!buff.isOnUnit) return;
    if (buff.isRevive) {
      if (!immediate) this.revive(buff);
      return;
    }
    const isMirrored = unit.direct === SideType.DEF && buff.texjx && buff.pos !== EffPointType.BOTTOM_UNDER_BODY;
    unit.addEff(buff.effId, { time: buff.effTime, loop: buff.isLoop, point: buff.pos, scaleX: isMirrored ? -1 : 1 });
  }

  /** The unit is away while the effect brings it back. */
  private revive({ effId, effTime }: BuffVo): void {
    const { unit } = this;
    const magic = new BattleMagic();
    // A temporary coordinate of 0 counts as not set and falls back to the initial one.
    magic.setXY(unit.initTempX || unit.initX, unit.initTempY || unit.initY);
    unit.fight.units.addMagic(magic);
    magic.addEff(effId, { time: BattleSpeed.getTime(effTime) });
    unit.visible = false;
    unit.isFuhuoing = true;
    this.unit.fight.run.once(REVIVE_SHOWN, () => {
      unit.visible = true;
      unit.isFuhuoing = false;
    });
    this.unit.fight.run.once(effTime, () => unit.fight.units.removeMagic(magic));
  }

  /** Buffs of one kind look alike: what another one needs stays. */
  private hide(buff: BuffVo): void {
    const isShared = this.bufs.some(({ effId, isOnUnit }) => isOnUnit && effId === buff.effId);
    if (buff.isOnUnit && !isShared) this.unit.removeEff(buff.effId);
    this.unit.hpBar?.removeBuff(buff.id);
  }

  private endStun(): void {
    const { unit } = this;
    // Another stun may still be held, and then the dazed pose stays.
    if (unit.isDisposed || this.isStopAttack()) return;
    unit.defaultAction = ActionName.stand;
    if (unit.getAction() === ActionName.xuanyun) unit.setAction(ActionName.stand);
  }
}
