import { SoundMng } from '../../../core/host/SoundMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { BlendModeHelp } from '../../../gfx/effect/BlendModeHelp';
import { EffPointType } from '../../../gfx/model/EffPointType';
import type { AttackData } from '../../../proto';
import { BattleLayerType, SideType } from '../../../state/battle/battleTypes';
import { FightType } from '../FightType';
import { BattlePos } from '../fight/BattlePos';
import { BattleSpeed } from '../fight/BattleSpeed';
import type { Fight } from '../fight/Fight';
import type { Run } from '../fight/Run';
import { RunUtil } from '../fight/RunUtil';
import { logFight } from '../logFight';
import type { BattleUnit } from '../unit/BattleUnit';
import type { HpSpliceHelp } from '../unit/HpSpliceHelp';
import { playBehavior } from './attackBehaviors';
import { BattleBgMagic } from './BattleBgMagic';
import { BattleMagic } from './BattleMagic';
import { bringsHits, EffectPlayer } from './EffectPlayer';
import { SkillMagicMng } from './SkillMagicMng';
import type { AttackerPart, SkillMagicVo } from './SkillMagicVo';
import { SkillVo } from './SkillVo';
import type { AttEffVo, BgEffVo, HurtInfoVo } from './skillItems';

const LOAD_PRIORITY = 3;
/** Attackers stand a little in front of what they attack. */
const IN_FRONT = 2;

/** Where an attacker stands to attack. */
enum StandPosType {
  FAR = 0,
  FRONT_OF_BU = 1,
  FRONT_OF_COL = 2,
  FRONT_OF_ROW = 3,
  CENTER_OF_ALL = 4,
  FRONT_OF_ZHENG = 5,
}

/** In which order the targets are hit. */
enum HurtOrder {
  normal = 0,
  leftToRight = 1,
  rightToLeft = 2,
  column = 3,
  fromCenter = 4,
}

/** A target of a step and the hits that it takes. */
export interface SkillTarget {
  readonly unit: BattleUnit;
  readonly hits: HpSpliceHelp;
}

/** Plays how a skill looks: runs, actions, effects and the moments of the hits. What a hit does is the subclass's. */
export abstract class FightSkillBase {
  readonly skillVo: SkillVo | null;
  readonly skill: SkillMagicVo | null;
  /** The attacker of the step and up to two who join him. */
  attackers: BattleUnit[] = [];
  targets: SkillTarget[] = [];
  private readonly done = new Set<'effects' | 'hurt' | 'mask'>();
  /** The parts of the step that are still running. */
  private readonly open = new Set(['attacker0', 'attacker1', 'attacker2', 'hurt']);

  /** The run that the skill belongs to; it goes no further than that. */
  readonly run: Run;

  constructor(
    readonly fight: Fight,
    protected readonly attackData: AttackData,
  ) {
    this.run = fight.run;
    const { skillid, targets } = attackData;
    this.skillVo = skillid > 0 ? new SkillVo(skillid, targets.length) : null;
    this.skill = this.skillVo ? SkillMagicMng.getVo(this.skillVo.skillmagic) : null;
    if (this.skillVo && !this.skill) console.error(`缺技能效果 >> ${skillid} , ${this.skillVo.skillmagic}`);
    logFight('技能 表现 攻击者', skillid, this.skill?.id ?? 0, attackData.attid);
  }

  get attUnit(): BattleUnit | null {
    return this.attackers[0] ?? null;
  }

  get attUnit2(): BattleUnit | null {
    return this.attackers[1] ?? null;
  }

  // ---- what a subclass does ----

  /** Camera and shake at the start of the skill. */
  protected abstract doAniBgAndShake(skill: SkillMagicVo): void;
  /** One hit lands. */
  protected abstract hurtActPlay(target: SkillTarget, hitIndex: number): void;
  /** The attack of one attacker is complete; he may still stand away from home. */
  protected abstract attackComplete(index: number): void;
  /** He is home again. */
  protected abstract attackerHome(index: number): void;
  /** Everybody is home, and all hits are taken. */
  protected abstract ended(): void;

  // ---- the skill ----

  /** Mistakes in the data stop no fight, but they have to be found. */
  protected checkCuts(): void {
    const { skill } = this;
    const [cuts, hits] = [skill?.hitCut?.length, skill?.hurtEffArr.length];
    if (!skill || !cuts || cuts === hits) return;
    console.error(`多段伤害切割段数不对 >> ${this.attackData.skillid} : ${skill.id}  表:${cuts}  美术效果:${hits}`);
  }

  beginSkill(): void {
    const { skill } = this;
    if (!skill) {
      for (const index of [0, 1, 2]) this.attackComplete(index);
      this.hurtComp();
      return;
    }
    for (const item of skill.bgArr) this.run.once(item.beginTime, () => this.addBackground(item));
    this.doAniBgAndShake(skill);
    for (const [index, part] of skill.attackers.entries()) {
      const unit = this.attackers[index];
      if (unit) this.startAttacker(skill, unit, index, part);
      else this.attackComplete(index);
    }
    // Without anybody who attacks, the targets still take what the step does to them.
    if (!this.attUnit) this.doHurt();
  }

  private startAttacker(skill: SkillMagicVo, unit: BattleUnit, index: number, part: AttackerPart): void {
    const isFirst = index === 0;
    if (skill.isHideName) {
      unit.hideHPBar();
      unit.setEffLoopVisible(false);
    } else if (!isFirst) unit.addShuiHua(skill.shuihua);
    if (!isFirst) this.maskAndSound();
    const attack = () => this.doAttack(unit, index, part);
    if (part.standPos === StandPosType.FAR) {
      if (isFirst) unit.addShuiHua(skill.shuihua);
      this.run.once(part.begin, attack);
      return;
    }
    // The first attacker may begin where he stands and run while he attacks.
    const runsLater = isFirst && skill.moveDelayTime !== 0;
    const run = () =>
      this.doRun(unit, part, () => {
        unit.addShuiHua(skill.shuihua);
        if (!runsLater) attack();
      });
    this.run.once(part.begin + (runsLater ? skill.moveDelayTime : 0), run);
    if (runsLater) this.run.once(part.begin, attack);
  }

  private doRun(unit: BattleUnit, { standPos, distance }: AttackerPart, arrived: () => void): void {
    const target = this.targets[0]?.unit;
    if (!target || unit.isDisposed) {
      arrived();
      return;
    }
    unit.isOutSide = true;
    const at = standPoint(standPos, target);
    const isGroup = standPos === StandPosType.CENTER_OF_ALL || standPos === StandPosType.FRONT_OF_ZHENG;
    const forward = isGroup && target.direct === this.attUnit?.direct ? 1 : -1;
    const x = at.x + forward * distance * unit.direct;
    RunUtil.runTo(unit, x, at.y + IN_FRONT, this.skill?.entrance ?? 0, this.run.guard(arrived));
  }

  /** Sends an attacker home; he looks at the enemy again there. */
  protected runHome(unit: BattleUnit, index: number): void {
    const home = this.run.guard(() => {
      unit.isOutSide = false;
      unit.setAction(unit.defaultAction);
      unit.faceWay = unit.direct;
      this.attackerHome(index);
    });
    RunUtil.runBack(unit, this.skill?.entrance ?? 0, home);
  }

  /** Hides who has no part in the skill, and plays its sound; once for a step. */
  private maskAndSound(): void {
    const { skill } = this;
    if (!skill || !this.once('mask')) return;
    if (skill.isHide) {
      this.fight.units.setAllBlack();
      for (const unit of [...this.attackers, ...this.targets.map((target) => target.unit)]) unit.visible = true;
    }
    if (skill.attSound) this.run.once(skill.attSoundTime, () => SoundMng.playSound(skill.attSound));
  }

  private doAttack(unit: BattleUnit, index: number, part: AttackerPart): void {
    this.maskAndSound();
    for (const { action, beginTime, useTime, playMode, f } of part.actions) {
      const play = () => unit.setAction(action, BattleSpeed.getTime(useTime), playMode, f);
      this.run.once(beginTime, play);
    }
    for (const item of part.effects) {
      if (item.effId) this.run.once(item.beginTime, () => this.addAttEff(unit, item));
    }
    for (const item of part.behaviors) {
      this.run.once(item.beginTime, () => {
        logFight('技能行为', unit.buId, item);
        playBehavior(unit, item, this.targets);
      });
    }
    this.run.once(part.totalTime, () => this.attackComplete(index));
    if (this.targets.length > 0 && this.skill?.effDoingArr.length) this.doEffDoing();
    else this.doHurt();
  }

  private addAttEff(unit: BattleUnit, item: AttEffVo): void {
    if (unit.isDisposed) return;
    const { effId, layer, useTime, px, py, scaleY, rotate, blendMode, effF } = item;
    const scaleX = item.followRotate ? item.scaleX : item.scaleX * unit.faceWay;
    const look = {
      x: px,
      y: py,
      priority: LOAD_PRIORITY,
      replace: true,
      scaleX,
      scaleY,
      blend: BlendModeHelp.getBlendMode(blendMode),
      rotation: rotate,
      frames: effF,
    };
    if (layer === BattleLayerType.SORT) {
      unit.addEff(effId, { ...look, time: useTime });
      return;
    }
    const magic = new BattleMagic();
    magic.layer = layer;
    magic.setXY(unit.global_x, unit.global_y);
    magic.faceWay = unit.faceWay;
    this.fight.units.addMagic(magic);
    magic.addEff(effId, { ...look, time: BattleSpeed.getTime(useTime) });
    this.run.once(useTime, () => this.fight.units.removeMagic(magic));
  }

  private doEffDoing(): void {
    if (!this.once('effects')) return;
    for (const [index, item] of (this.skill?.effDoingArr ?? []).entries()) new EffectPlayer(item, index, this);
  }

  // ---- hits ----

  /** Starts the hits of all targets in the order of the skill; once for a step. */
  doHurt(): void {
    if (!this.once('hurt')) return;
    if (this.targets.length === 0) {
      this.hurtComp();
      return;
    }
    const order = this.skill?.hurtOrder ?? HurtOrder.normal;
    for (const [index, target] of this.targets.entries())
      this.startHurt(target, index, delayIndex(order, target, index));
  }

  doHurtNormal(): void {
    for (const [index, target] of this.targets.entries()) this.startHurt(target, index, index - 1);
  }

  /** The next hit of a target, brought by a projectile. The last projectile brings all that are left. */
  doHurtSingleItem(target: SkillTarget): void {
    const { hits } = target;
    const projectiles = this.skill?.effDoingArr.filter(({ type }) => bringsHits(type)).length ?? 0;
    const isLast = hits.curIndex + 1 >= projectiles;
    const end = isLast ? hits.dataArr.length : Math.min(hits.curIndex + 1, hits.dataArr.length);
    while (hits.curIndex < end) {
      hits.curIndex++;
      this.hurtActPlay(target, hits.curIndex - 1);
    }
  }

  protected doHurtEffItem(unit: BattleUnit, item: HurtInfoVo | undefined): void {
    if (!item?.effId || !VexGlobal.isHighQuality) return;
    this.run.once(item.beginTimeEff, () => {
      if (unit.isDisposed) return;
      const scaleX = item.followRotate ? item.scaleX : item.scaleX * unit.faceWay;
      const angle = item.scaleX < 0 ? item.effAngle - 180 : item.effAngle;
      const blend = BlendModeHelp.getBlendMode(item.blendMode);
      const { effId, useTimeEff, px, py, scaleY } = item;
      unit.addEff(effId, {
        time: useTimeEff,
        point: EffPointType.HIT_POINT,
        x: px,
        y: py,
        priority: LOAD_PRIORITY,
        replace: true,
        scaleX,
        scaleY,
        blend,
        rotation: angle,
      });
    });
  }

  private startHurt(target: SkillTarget, index: number, delay: number): void {
    this.run.once(this.skill?.delayArr[delay] ?? 0, () => this.doHurtSingle(target, index));
  }

  /** No hit overtakes another: the last one shows what is left of the target. */
  private doHurtSingle(target: SkillTarget, index: number): void {
    let delay = 0;
    for (const hit of target.hits.dataArr.keys()) {
      const extra = this.skill?.delayAdjustDic.get(hit + 1)?.[index] ?? 0;
      delay = Math.max(delay, (this.skill?.hurtEffArr[hit]?.beginTimeAct ?? 0) + extra);
      this.run.once(delay, () => this.hurtActPlay(target, hit));
    }
  }

  private addBackground(item: BgEffVo): void {
    if (!FightType.isShowAllEff(this.fight.record.fightType)) return;
    const side = item.jinxiang ? (this.attUnit?.direct ?? SideType.ATK) : 1;
    const magic = new BattleBgMagic(item.layer - 1);
    magic.setXY(BattlePos.getFightCenterX() + item.offsetX * side, BattlePos.getFightCenterY() + item.offsetY);
    this.fight.units.addMagic(magic);
    const blend = BlendModeHelp.getBlendMode(item.blendMode);
    const { effId, useTime, scaleX, scaleY } = item;
    magic.addEff(effId, {
      time: useTime,
      loop: true,
      priority: LOAD_PRIORITY,
      replace: true,
      scaleX: scaleX * side,
      scaleY,
      blend,
    });
    magic.initEnvironment(item.environment);
    const remove = () => this.fight.units.removeMagic(magic);
    this.run.once(item.liftTime, () => (item.isRemoveDirect ? remove() : magic.fadeOut(remove)));
  }

  /** All targets have taken all hits. */
  protected hurtComp(): void {
    this.close('hurt');
  }

  protected close(part: string): void {
    if (this.open.delete(part) && this.open.size === 0) this.ended();
  }

  private once(part: 'effects' | 'hurt' | 'mask'): boolean {
    if (this.done.has(part)) return false;
    this.done.add(part);
    return true;
  }
}

function standPoint(standPos: number, target: BattleUnit) {
  const { direct } = target;
  switch (standPos) {
    case StandPosType.FRONT_OF_COL:
      return BattlePos.getCol(target.col, direct);
    case StandPosType.FRONT_OF_ROW:
      return BattlePos.getRow(target.row, direct);
    case StandPosType.CENTER_OF_ALL:
      return BattlePos.getCenter(direct);
    case StandPosType.FRONT_OF_ZHENG:
      return BattlePos.getZhengFront(direct);
    default:
      return { x: target.initX, y: target.initY };
  }
}

/** Which entry of the skill's delays a target waits for; none for the first ones. */
function delayIndex(order: number, { unit, hits }: SkillTarget, index: number): number {
  switch (order) {
    case HurtOrder.leftToRight:
      return 2 - unit.col;
    case HurtOrder.rightToLeft:
      return unit.col - 2;
    case HurtOrder.column:
      return unit.row - 2;
    case HurtOrder.fromCenter:
      return hits.isJianjie ? 0 : -1;
    default:
      return index - 1;
  }
}
