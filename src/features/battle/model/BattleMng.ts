import { PBrole } from '../../../core/data/PBrole';
import { provide, use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import type { Node } from '../../../engine';
import { EffectResMng } from '../../../gfx/effect/EffectResMng';
import type {
  AttackData,
  BattleQueueScene,
  GC_1801,
  GC_1806,
  GC_1807,
  generalTongJi,
  TongjiInfo,
  WarResult,
} from '../../../proto';
import { BattleLayerType, DieType, SideType, UnitType } from '../../../state/battle/battleTypes';
import { FightType } from '../FightType';
import type { BattleMagic } from '../skill/BattleMagic';
import { SkillVo } from '../skill/SkillVo';
import type { BattleUnit } from '../unit/BattleUnit';
import { BattleSpeed } from './BattleSpeed';
import { BattleTimer } from './BattleTimer';
import { FightData } from './FightData';
import { RunUtil } from './RunUtil';

const SORT_EVERY = 100;
const USUAL_MAP = 2000011;
const SECONDS_BELOW = 99_999_999_999;
const NOBODY = '-1';

// A fight of a list war that has run for so long is taken up in the middle.
const CATCH_UP_FROM = 4000;
const BEGIN_EFFECT = 1350;
const BUFFS_TIME = 500;
const SKILL_END = 400;
const LIST_WAR_FACTOR = 0.6;

type Member = BattleUnit | BattleMagic;

/** The fight on the screen: its record, and everything that stands on the field. */
export class BattleMng {
  /** Between the words of several buffs that come with one step. */
  static readonly BuffDelay = 200;
  private static inst: BattleMng | null = null;

  isDuolun = false;
  fightData: FightData | null = null;
  warData1807: GC_1807 | null = null;
  fightType = 0;
  entrance = 0;
  roundTotal = 0;
  curRound = 1;
  sysguanQia = 0;
  roleLevel = 0;
  /** A strong enemy who is introduced before the fight. */
  qiangDLX = 0;
  atkRid = NOBODY;
  defRid = NOBODY;
  result: WarResult | null = null;
  tongjiInfo: TongjiInfo | null = null;
  mapId = 0;
  /** Effect under every unit on this map. */
  bottomeff = 0;
  /** The last step that is applied without being played; -1 for none. */
  pastStep = -1;
  isExiting = false;
  /** How many wait on each side of a list war. */
  battleSceneInfo: BattleQueueScene | null = null;
  readonly buDic = new Map<string, BattleUnit>();
  private list: Member[] = [];
  private fighting = false;
  private parent: Node | null = null;
  private lastUpdateTime = 0;
  private mustSort = false;

  static gInst(): BattleMng {
    BattleMng.inst ??= new BattleMng();
    return BattleMng.inst;
  }

  get isFighting(): boolean {
    return this.fighting;
  }

  /** During an ordinary fight no texture ages. */
  set isFighting(value: boolean) {
    this.fighting = value;
    if (!this.isDuolun && !FightType.isListWarRunning()) EffectResMng.notCheckRes = value;
  }

  get mapPicture(): string {
    return `resself/map/${this.mapId}.jpg`;
  }

  // ---- records ----

  initData(record: GC_1801): void {
    this.isDuolun = false;
    this.isFighting = true;
    this.fightData = new FightData(record.initdata, record.attackdata, record.juqingdata, record.juqingdataAft ?? null);
    this.takeCommon(record);
    this.sysguanQia = record.sysguanQia;
    this.tongjiInfo = record.tongjiInfo ?? null;
    this.qiangDLX = record.qdlx;
    this.atkRid = record.atkRid;
    this.defRid = record.defRid;
    if (FightType.isListWarType(this.fightType) && !FightType.isSolo(this.fightType)) this.calNowStep(record.beginTime);
    const isOwnDefence = this.defRid !== '' && this.defRid === PBrole.getRid();
    if (isOwnDefence && FightType.is(this.fightType, 'isSelfLeft')) {
      this.fightData.changeDirect();
      [this.atkRid, this.defRid] = [this.defRid, this.atkRid];
    }
  }

  /** Several fights in a row; their driver puts in the data of each. */
  initDataMult(record: GC_1807): void {
    this.isDuolun = true;
    this.isFighting = true;
    this.fightData = null;
    this.warData1807 = record;
    this.takeCommon(record);
    this.qiangDLX = 0;
    this.atkRid = this.defRid = NOBODY;
    console.log('initDataMult', this.fightType);
  }

  /** A result without a replay. */
  initDataJustResult({ initdata, result }: GC_1806): void {
    this.fightData = new FightData(initdata);
    this.fightType = 0;
    this.result = result ?? null;
    this.atkRid = this.defRid = NOBODY;
    this.pastStep = -1;
  }

  reset(): void {
    this.clearList();
    this.mapId = 0;
    this.fightData = null;
    this.isFighting = false;
    this.isExiting = false;
    this.mustSort = false;
    this.tongjiInfo = null;
    this.curRound = 1;
    this.qiangDLX = 0;
    this.atkRid = this.defRid = '';
    this.fightType = 0;
    this.isDuolun = false;
  }

  private takeCommon({ roleLevel, result, mapid, warType }: GC_1801 | GC_1807): void {
    this.roleLevel = roleLevel;
    this.result = result ?? null;
    this.mapId = mapid || USUAL_MAP;
    this.fightType = warType;
    this.pastStep = -1;
    BattleSpeed.isFastest = this.isDuolun || FightType.isListWarRunning();
    if (warType === 0) return;
    this.roundTotal = TableMng.v_n('fight', warType, 'huihexianshi');
    this.entrance = TableMng.v_n('fight', warType, 'appearType');
  }

  /** The steps that the server has played already, by their estimated lengths. */
  private calNowStep(beginTime: number): void {
    const begin = beginTime < SECONDS_BELOW ? beginTime * 1000 : beginTime;
    let left = ServerTime.GetServerTime() - begin;
    if (left < CATCH_UP_FROM) return;
    left -= BEGIN_EFFECT;
    let hadSkill = false;
    for (const [index, step] of (this.fightData?.attackdata ?? []).entries()) {
      hadSkill ||= step.skillid > 0;
      left -= stepTime(step, !hadSkill);
      if (left < 0) return;
      this.pastStep = index;
    }
  }

  // ---- the field ----

  /** Everything that joins the fight is drawn here. */
  setBindParent(parent: Node): void {
    this.parent = parent;
  }

  addUnit(unit: BattleUnit): void {
    const { fightObjVo } = unit;
    if (unit.parent || !fightObjVo) {
      console.error(`加重复了 ${unit.buId} 名字:${fightObjVo?.name} 类型：${fightObjVo?.type}`);
      return;
    }
    this.buDic.set(fightObjVo.id, unit);
    this.add(unit);
  }

  getUnit(id: string): BattleUnit | undefined {
    return this.buDic.get(id);
  }

  getUnits(): BattleUnit[] {
    return [...this.buDic.values()];
  }

  getUnitBySysId(sid: number, side: SideType = SideType.ATK, anySide = false): BattleUnit | undefined {
    return this.getUnits().find(({ fightObjVo: unit }) => unit?.sid === sid && (anySide || unit.direct === side));
  }

  removeUnitById(id: string): void {
    const unit = this.getUnit(id);
    if (unit) this.removeUnit(unit);
  }

  removeUnit(unit: BattleUnit): void {
    if (!this.list.includes(unit)) return;
    this.buDic.delete(unit.buId);
    this.remove(unit);
  }

  addMagic(magic: BattleMagic): void {
    this.add(magic);
  }

  removeMagic(magic: BattleMagic): void {
    this.remove(magic);
  }

  clearMagic(): void {
    for (const member of [...this.list]) if (!this.isUnit(member)) this.remove(member);
  }

  clearList(): void {
    for (const member of this.list) member.dispose();
    this.list = [];
    this.buDic.clear();
  }

  /** Hides all but the background; a skill shows again whom it needs. */
  setAllBlack(black = true): void {
    this.mustSort = true;
    if (!black) {
      for (const unit of this.buDic.values()) if (!unit.isFuhuoing) unit.visible = true;
      return;
    }
    for (const member of this.list) {
      if (member.layer < BattleLayerType.BG_2 || member.layer > BattleLayerType.Environment) member.visible = false;
    }
  }

  changeToHpBar(): void {
    for (const unit of this.buDic.values()) {
      unit.hideObjSpeed();
      unit.showHpBar();
    }
  }

  addShenbCd(): void {
    for (const unit of this.buDic.values()) {
      if (unit.fightObjVo?.type !== UnitType.shenb) continue;
      unit.fightObjVo.addRound();
      unit.updateShenb();
    }
  }

  /** Puts every unit into the state in which the fight ends. */
  jumpEnd({ att, def }: generalTongJi): void {
    this.clearMagic();
    for (const { unitid, hp, maxHp, anger } of [...att, ...def]) {
      const unit = this.getUnit(unitid);
      if (Number(hp) <= 0) this.removeUnitById(unitid);
      else unit?.showState(Number(hp), Number(maxHp), anger);
    }
  }

  /** Ends the run of steps; the named sides leave the field. */
  buExit(attackersLeave: boolean, defendersLeave: boolean): void {
    this.isExiting = true;
    use('BattleFlowMng')?.gInst().resetRound();
    if (this.tongjiInfo?.gInfo) this.jumpEnd(this.tongjiInfo.gInfo);
    for (const unit of this.getUnits()) {
      const leaves = unit.direct === SideType.ATK ? attackersLeave : defendersLeave;
      if (leaves) RunUtil.runExit(unit, () => this.removeUnit(unit));
    }
  }

  /** The end of a fight that has no result view: the losers fall. */
  playWin(): void {
    if (this.isExiting || !this.fightData) return;
    BattleTimer.Reset();
    if (this.tongjiInfo?.gInfo) this.jumpEnd(this.tongjiInfo.gInfo);
    const winner = this.result?.win ? SideType.ATK : SideType.DEF;
    for (const unit of this.getUnits()) if (unit.direct !== winner) unit.fightObjVo?.setHp(0, DieType.play_death);
  }

  /** How many units of each job a side has. */
  getZhenShili(side: SideType): Map<number, number> | null {
    if (!this.fightData) return null;
    const { attack, defense } = this.fightData.initdata;
    const jobs = new Map<number, number>();
    for (const { type, sid } of side === SideType.ATK ? attack : defense) {
      let job = 0;
      if (type === UnitType.general) job = TableMng.v_n('xiake', sid, 'shiligs');
      else if (type === UnitType.npc) job = TableMng.v_n('battleinside', sid, 'forcetype');
      if (job > 0) jobs.set(job, (jobs.get(job) ?? 0) + 1);
    }
    return jobs;
  }

  /** One frame: the depth order now and then, and everybody's own update. */
  run(now: number): void {
    if (this.mustSort || now - this.lastUpdateTime > SORT_EVERY) this.sort(now);
    for (const member of [...this.list]) member.update(now);
  }

  private sort(now: number): void {
    this.mustSort = false;
    this.lastUpdateTime = now;
    this.list.sort((a, b) => a.layer - b.layer || a.y - b.y);
    for (const [index, member] of this.list.entries()) {
      if (this.parent && this.parent.getChildIndex(member) !== index) this.parent.setChildIndex(member, index);
    }
  }

  private isUnit(member: Member): boolean {
    return this.buDic.get((member as BattleUnit).buId) === member;
  }

  private add(member: Member): void {
    this.list.push(member);
    this.parent?.addChild(member);
    this.mustSort = true;
  }

  private remove(member: Member): void {
    this.list = this.list.filter((other) => other !== member);
    member.dispose();
  }
}

/** About how long the replay of a step takes in a list war. */
function stepTime(step: AttackData, isQuiet: boolean): number {
  let time = 0;
  for (const buffs of [step.buffBefore, step.bufAfter]) {
    if (buffs.length > 0) time += BUFFS_TIME + (isQuiet ? 0 : (buffs.length - 1) * BattleMng.BuffDelay);
  }
  const magic = step.skillid > 0 ? new SkillVo(step.skillid, step.targets.length).skillmagic : 0;
  if (magic > 0) time += TableMng.v_n('skillmagic', magic, 'playTime') + SKILL_END;
  return time * LIST_WAR_FACTOR;
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    BattleMng: typeof BattleMng;
  }
}
provide('BattleMng', BattleMng);
