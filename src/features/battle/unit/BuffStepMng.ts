import { TableMng } from '../../../core/data/TableMng';
import { ActionMode } from '../../../defs/GameEnum';
import { ActionName } from '../../../gfx/model/ActionName';
import type { Buff, BuffData, DelBuff } from '../../../proto';
import { DieType } from '../../../state/battle/battleTypes';
import { BattleMng } from '../model/BattleMng';
import { BattleSpeed } from '../model/BattleSpeed';
import { BattleTimer } from '../model/BattleTimer';
import { BattleFlyWord } from './BattleFlyWord';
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

function unitsOf({ targetUnitId, unitid }: Buff): BattleUnit[] {
  const ids = targetUnitId.length > 0 ? targetUnitId : [unitid];
  return ids
    .map((id) => BattleMng.gInst().getUnit(id))
    .filter((unit) => unit !== undefined && !unit.isDisposed) as BattleUnit[];
}

/** Applies the buffs of a step. Values change at once; what is seen of them comes when their buff does. */
export class BuffStepMng {
  static addBufs(buffs: readonly Buff[], step: BuffStep): void {
    for (const [index, buff] of buffs.entries()) {
      const delay = step.stagger ? index * BattleMng.BuffDelay : 0;
      for (const unit of unitsOf(buff)) unit.buffmng.addBuf(buff.buffSysId, step.wait ?? false, delay, step);
      for (const data of buff.bufdata) changeValues(data, step.immediate ?? false);
      if (step.immediate) for (const data of buff.bufdata) barOf(data)?.update();
      else if (!step.wait) showLater(buff, delay, step.stagger ?? false);
    }
  }

  static addBufEffFromWait(buffs: readonly Buff[], { stagger = false, hideWord = false }: BuffStep = {}): void {
    for (const [index, buff] of buffs.entries()) {
      const delay = stagger && !hideWord ? index * BattleMng.BuffDelay : 0;
      for (const unit of unitsOf(buff)) unit.buffmng.addBufEffFromWait(buff.buffSysId, delay, hideWord);
      showLater(buff, delay, stagger);
    }
  }

  static removeBufs(buffs: readonly DelBuff[]): void {
    for (const { unitid, buffSysId } of buffs) BattleMng.gInst().getUnit(unitid)?.buffmng.removeBuf(buffSysId);
  }
}

const barOf = ({ tarUnitId }: BuffData) => BattleMng.gInst().getUnit(tarUnitId)?.hpBar;

function changeValues({ tarUnitId, hp, hpmax, anger }: BuffData, immediate: boolean): void {
  const unit = BattleMng.gInst().getUnit(tarUnitId)?.fightObjVo;
  if (!unit) return;
  if (Number(hp) !== UNCHANGED)
    unit.setHp(Number(hp), immediate ? DieType.remove_direct : DieType.play_death, immediate);
  if (Number(hpmax) !== UNCHANGED) unit.hpMax = Number(hpmax);
  if (anger !== UNCHANGED) unit.angry = anger;
}

function showLater({ buffSysId, bufdata }: Buff, delay: number, withHit: boolean): void {
  if (bufdata.length === 0) return;
  const isPoison = TableMng.v_n('bufferin', buffSysId, 'bufftag') === POISON;
  BattleTimer.once(delay, () => {
    for (const data of bufdata) showValues(data, isPoison, withHit);
  });
}

function showValues(data: BuffData, isPoison: boolean, withHit: boolean): void {
  const unit = BattleMng.gInst().getUnit(data.tarUnitId);
  if (!unit || unit.isDisposed) return;
  const [hp, anger, absorbed] = [Number(data.difHp), Number(data.difAngry), Number(data.xishou)];
  if (hp) BattleFlyWord.hurt(unit, isPoison ? 'zhongdu' : 'hurt', hp);
  if (hp < 0 && withHit && !unit.isDie) {
    unit.setAction(ActionName.hit1, BattleSpeed.getTime(HIT_TIME), ActionMode.EndToDefault);
  }
  if (anger) BattleFlyWord.hurt(unit, 'angry', anger);
  if (absorbed) BattleFlyWord.hurt(unit, 'xishang', absorbed);
  unit.hpBar?.update();
  unit.dealDie();
}
