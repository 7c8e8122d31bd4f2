/*
 * Takes buff messages of a fight step and splits them into two parts: the numbers go into each
 * FightObjVo at once, while icons, flying words, hit reactions and death follow on the fight's
 * run. A step marked wait goes through addBufs first, and its visible part comes later through
 * addBufEffFromWait. Units are looked up by id each time, so those that have left the fight are
 * skipped.
 */
import { TableMng } from '../../../core/data/TableMng';
import { ActionMode } from '../../../defs/GameEnum';
import { ActionName } from '../../../gfx/model/ActionName';
import type { Buff, BuffData, DelBuff } from '../../../proto';
import { BattleSpeed } from '../fight/BattleSpeed';
import type { Fight } from '../fight/Fight';
import type { Run } from '../fight/Run';
import { logFight } from '../logFight';
import type { BattleUnit } from './BattleUnit';
import { POISON } from './BuffVo';
import type { BuffShow } from './UnitBuffMng';

const UNCHANGED = -1;
const HIT_TIME = 300;

export interface BuffStep extends BuffShow {
  /** Held back until a hit shows them. */
  readonly wait?: boolean;
  /** One after another. */
  readonly stagger?: boolean;
}

/** Between the words of several buffs that come with one step. */
export const BUFF_DELAY = 200;

/** Applies the buffs of a step. Values change at once; what is seen of them comes when their buff does. */
export class BuffStepMng {
  private readonly run: Run;

  constructor(private readonly fight: Fight) {
    this.run = fight.run;
  }

  addBufs(buffs: readonly Buff[], step: BuffStep): void {
    for (const [index, buff] of buffs.entries()) {
      // Staggered buffs start 200 apart, so the third one waits 400.
      const delay = step.stagger ? index * BUFF_DELAY : 0;
      for (const unit of this.unitsOf(buff)) unit.buffmng.addBuf(buff.buffSysId, step.wait ?? false, delay, step);
      for (const data of buff.bufdata) this.changeValues(data);
      // An immediate step refreshes the bar without flying numbers; a waiting one leaves the bar
      // on its old values until the hit.
      if (step.immediate) for (const data of buff.bufdata) this.unitOf(data)?.hpBar?.update();
      else if (!step.wait) this.showLater(buff, delay, step.stagger ?? false);
    }
  }

  addBufEffFromWait(buffs: readonly Buff[], { stagger = false, hideWord = false }: BuffStep = {}): void {
    for (const [index, buff] of buffs.entries()) {
      // With the words hidden there is nothing to space out, so all start together; stagger still
      // decides below whether damage plays the hit action.
      const delay = stagger && !hideWord ? index * BUFF_DELAY : 0;
      for (const unit of this.unitsOf(buff)) unit.buffmng.addBufEffFromWait(buff.buffSysId, delay, hideWord);
      this.showLater(buff, delay, stagger);
    }
  }

  removeBufs(buffs: readonly DelBuff[]): void {
    for (const { unitid, buffSysId } of buffs) this.fight.units.get(unitid)?.buffmng.removeBuf(buffSysId);
  }

  private unitOf({ tarUnitId }: BuffData): BattleUnit | undefined {
    return this.fight.units.get(tarUnitId);
  }

  private unitsOf({ targetUnitId, unitid }: Buff): BattleUnit[] {
    // An empty target list means the buff falls on the unit named in unitid.
    const ids = targetUnitId.length > 0 ? targetUnitId : [unitid];
    return ids
      .map((id) => this.fight.units.get(id))
      .filter((unit) => unit !== undefined && !unit.isDisposed) as BattleUnit[];
  }

  private changeValues(data: BuffData): void {
    const { hp, hpmax, anger } = data;
    const unit = this.unitOf(data)?.fightObjVo;
    if (!unit) return;
    logFight('buff数值 血量 血上限 怒气', data.tarUnitId, hp, hpmax, anger);
    // -1 marks a value the message leaves as it is, whereas 0 is a real value and brings the unit
    // to zero health.
    if (Number(hp) !== UNCHANGED) unit.setHp(Number(hp));
    if (Number(hpmax) !== UNCHANGED) unit.hpMax = Number(hpmax);
    if (anger !== UNCHANGED) unit.angry = anger;
  }

  private showLater({ buffSysId, bufdata }: Buff, delay: number, withHit: boolean): void {
    if (bufdata.length === 0) return;
    const isPoison = TableMng.v_n('bufferin', buffSysId, 'bufftag') === POISON;
    // The units are looked up when the delay ends, not now, because one may have been removed in
    // the meantime.
    this.run.once(delay, () => {
      for (const data of bufdata) this.showValues(data, isPoison, withHit);
    });
  }

  private showValues(data: BuffData, isPoison: boolean, withHit: boolean): void {
    const unit = this.unitOf(data);
    if (!unit || unit.isDisposed) return;
    const { words } = this.fight;
    const [hp, anger, absorbed] = [Number(data.difHp), Number(data.difAngry), Number(data.xishou)];
    if (hp) words.hurt(unit, isPoison ? 'zhongdu' : 'hurt', hp);
    // Only a loss of health makes the unit flinch, and a unit already dying keeps its own action.
    if (hp < 0 && withHit && !unit.isDie) {
      unit.setAction(ActionName.hit1, BattleSpeed.getTime(HIT_TIME), ActionMode.EndToDefault);
    }
    if (anger) words.hurt(unit, 'angry', anger);
    if (absorbed) words.hurt(unit, 'xishang', absorbed);
    unit.hpBar?.update();
    // Health may have reached 0 when the step was applied; the death is tried only now, after the
    // number and the bar have shown it. dealDie itself does nothing while health is left or
    // something still holds the unit.
    unit.dealDie();
  }
}
