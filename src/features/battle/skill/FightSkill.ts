/*
 * Turns one AttackData record into changed unit state and a timed playback on the fight's Run. The
 * constructor writes the state and queues the opening; from there doHeadMove, flySkillName and the
 * inherited beginSkill follow one another, and the base class calls back when hits land and
 * attacks finish. Hits and attackers run side by side, and ended comes only when the base has seen
 * all four of its parts closed. Buffs and deaths known from the start are held back until the
 * matching hit or return: buffs wait in BuffStepMng, deaths behind pairs of addHurtCount and
 * minusHurtCount.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { SoundMng } from '../../../core/host/SoundMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { VexHttp } from '../../../core/net/VexHttp';
import { ActionMode } from '../../../defs/GameEnum';
import { clock } from '../../../engine';
import type { AttackData, WarTarget } from '../../../proto';
import { DieType, EntranceType, HurtStyle, SideType, UnitType } from '../../../state/battle/battleTypes';
import { BattleSpeed } from '../fight/BattleSpeed';
import type { Fight } from '../fight/Fight';
import { glide } from '../fight/glide';
import { BattleShake } from '../hud/BattleShake';
import { BattleShenbName } from '../hud/BattleShenbName';
import { BattleSkillName } from '../hud/BattleSkillName';
import { zoomToSide } from '../hud/BattleZoom';
import { logFight } from '../logFight';
import { BattleEntranceMng } from '../unit/BattleEntranceMng';
import type { BattleUnit } from '../unit/BattleUnit';
import { BUFF_DELAY, BuffStepMng } from '../unit/BuffStepMng';
import { HpSpliceHelp } from '../unit/HpSpliceHelp';
import type { HurtKind } from '../unit/HurtNumSprite';
import { FightSkillBase, type SkillTarget } from './FightSkillBase';
import { knockBack, resetHit } from './hitMoves';
import type { SkillMagicVo } from './SkillMagicVo';

const BUFFS_TIME = 500;
const NAME_AFTER = 250;
const HIT_SOUND_GAP = 200;
const HIT_END = 50;
const STEP_END = 200;
const APPEARS = 400;
const MISSING_ATTACKER = 2;
const MISSING_TARGET = 3;

/** Numbers for hits that take something, words for those that don't. */
const NUMBERS: Readonly<Record<number, HurtKind>> = { [HurtStyle.hit]: 'hurt', [HurtStyle.critical]: 'baoji' };
const WORDS: Readonly<Record<number, HurtKind>> = {
  [HurtStyle.dodge]: 'dodge',
  [HurtStyle.invincible]: 'wudi',
  [HurtStyle.immune]: 'mianyi',
};

/**
 * Time to leave for buffs to appear: three staggered ones take 500 plus two BUFF_DELAYs, three
 * unstaggered ones 500, and none costs no time.
 */
const buffsTime = (count: number, staggered = true) =>
  count === 0 ? 0 : BUFFS_TIME + (staggered ? (count - 1) * BUFF_DELAY : 0);

/**
 * One step of a fight: the new state of every unit is taken over at once, then it is played, and `completed` runs. A step
 * that lies in the past (`isImmediately`) is only taken over.
 */
export class FightSkill extends FightSkillBase {
  private readonly buffs: BuffStepMng;
  /**
   * Running sum over all targets, less xishouValue: a hit of 50 with 10 taken off and then one of
   * 30 show 40, then 70.
   */
  private curHurtValue = 0;
  private lastHurtMusicTime = Number.NEGATIVE_INFINITY;
  /** Targets that have taken their first hit, and those that are home again after the last. */
  private readonly hitTargets = new Set<BattleUnit>();
  private readonly settled = new Set<BattleUnit>();
  /** How many have taken their last hit, and how many are finished. */
  private hurtCount = 0;
  private finishCount = 0;

  constructor(
    fight: Fight,
    attackData: AttackData,
    private readonly completed: () => void,
    private readonly isImmediately = false,
    private readonly isHideBufWord = false,
  ) {
    super(fight, attackData);
    this.buffs = new BuffStepMng(fight);
    const attacker = fight.units.get(attackData.attid);
    // Without a first attacker the list stays empty, helpers included; beginSkill then starts the
    // hits itself.
    if (attacker) this.attackers = [attacker, ...this.helpers()];
    this.checkCuts();
    if (this.skill && attackData.targets.length === 0) console.error(`没有受击目标  ${attackData.skillid}`);
    fight.curRound = attackData.round;
    EventMng.instance.event(EventMng.WarRound);
    this.doData();
  }

  /** Up to two who attack together with the first. */
  private helpers(): BattleUnit[] {
    // The cap of two matches attacker1 and attacker2, the parts that the base class waits for. An
    // id without a unit is dropped and the next one moves up, so a second helper without the first
    // becomes attackers[1].
    const ids = this.skill ? this.attackData.hejiAttid.slice(0, 2) : [];
    return ids.map((id) => this.fight.units.get(id)).filter((unit) => unit !== undefined);
  }

  // ---- state ----

  private doData(): void {
    const { attackData, isImmediately: immediate, isHideBufWord: hideWord } = this;
    // Who falls in the past may be brought back by the same step.
    const held = immediate ? this.fight.units.all : [];
    for (const unit of held) unit.addHurtCount();
    this.buffs.removeBufs(attackData.delBufs);
    this.buffs.addBufs(attackData.buffBefore, { stagger: true, immediate, hideWord });
    this.summon();
    let total = 0;
    for (const target of attackData.targets) total += this.takeTarget(target);
    // A totalHurt of zero falls back to the sum that takeTarget answered.
    if (!immediate) this.fight.total.initHurt(Number(attackData.totalHurt) || total);
    // Nobody falls before his own attack is complete.
    if (!immediate) for (const unit of this.attackers) unit.addHurtCount();
    const attacker = this.attUnit?.fightObjVo;
    if (attacker) {
      attacker.angry = attackData.anger;
      attacker.setHp(Number(attackData.hp));
    }
    this.buffs.addBufs(attackData.bufAfter, { wait: true, stagger: true, immediate, hideWord });
    if (immediate) {
      // All three attacker parts have to close even when there are fewer attackers, or ended would
      // never run; hurtComp below does the same for the hits, which are not played here.
      for (const index of [0, 1, 2]) this.attackComplete(index);
      // Gives back the holds taken at the top, after every change of the step, so that health
      // restored in between still counts.
      for (const unit of held) unit.minusHurtCount(DieType.remove_direct);
      this.hurtComp();
      return;
    }
    this.run.once(buffsTime(attackData.buffBefore.length), () => this.doHeadMove());
  }

  /**
   * Without an attacker there is no side to summon for, but a new fighting order is still passed
   * on. Played steps ask for a hidden entrance, and showSummoned fades in whoever is still
   * transparent at the end.
   */
  private summon(): void {
    const { zhaoHuanData, fightOrder, attid } = this.attackData;
    const side = this.attUnit?.direct;
    const entrance = this.isImmediately ? EntranceType.NO_EFF : EntranceType.HIDE;
    if (zhaoHuanData.length > 0 && side) BattleEntranceMng.addBus(this.fight, zhaoHuanData, side, entrance);
    if (fightOrder.length > 0) this.fight.heads.changeWave(fightOrder, attid);
  }

  /** Answers the change of health that the hits will show. */
  private takeTarget(target: WarTarget): number {
    const { isImmediately: immediate } = this;
    const unit = this.fight.units.get(target.tarUnitId);
    const state = unit?.fightObjVo;
    const isThere = (state?.hp ?? 0) > 0;
    // Buffs for a target that is there wait for its hits: firstHit brings out bufBefare and
    // lastHit bufAfter. For an absent one no hit will come, so nothing may be left waiting.
    const waiting = { wait: isThere, immediate };
    this.buffs.addBufs(target.bufBefare, waiting);
    // An absent or already dead target never joins targets, so neither the hits nor the finish
    // count reckon with it.
    if (!unit || !state || !isThere) {
      this.report(MISSING_TARGET, 'fight受击者不存在', target.tarUnitId);
      return 0;
    }
    if (!immediate) unit.addHurtCount();
    state.angry = target.anger;
    state.hpMax = Number(target.hpmax);
    // Takes the health from before the step, so it has to be built ahead of setHp below.
    const hits = new HpSpliceHelp(target, this.skill?.hitCut ?? null, state.hp);
    state.setHp(Number(target.hp));
    this.targets.push({ unit, hits });
    logFight('受击者 伤害 剩余血量', target.tarUnitId, target.hurt, target.hp);
    // A past step plays no hits, so the bar and the buff removals that belong to firstHit and
    // lastHit are dealt with here.
    if (immediate) {
      unit.hpBar?.update();
      this.buffs.removeBufs([...target.befDelBufs, ...target.aftDelBufs]);
    }
    this.buffs.addBufs(target.bufAfter, waiting);
    // The net change: a hurt of 120 with a xishou of 20 answers 100.
    return target.hurt - target.xishou;
  }

  // ---- the beginning ----

  private get isOwnRole(): boolean {
    const unit = this.attUnit?.fightObjVo;
    return unit?.type === UnitType.zhujue && unit.direct === SideType.ATK;
  }

  /** The attacker moves to the middle of the queue before he acts; weapons and pets have no head there. */
  private doHeadMove(): void {
    for (const { hpBar } of this.attackers) hpBar?.showName(true);
    const { skillid, attid } = this.attackData;
    const type = this.attUnit?.fightObjVo?.type;
    const hasHead = skillid > 0 && type !== undefined && type !== UnitType.shenb && type !== UnitType.shensou;
    if (skillid > 0 && this.isOwnRole) EventMng.instance.event(EventMng.FightUseSkill, skillid);
    if (hasHead) EventMng.instance.event(EventMng.FightAttack, attid);
    this.run.once(hasHead ? NAME_AFTER : 0, () => this.flySkillName());
  }

  private flySkillName(): void {
    const picture = this.skillVo?.skillNamePic ?? 0;
    // Comes ahead of the picture check, since the skill has to run whether or not it has a name to
    // show.
    this.beginSkill();
    if (!picture) return;
    const unit = this.attUnit;
    const { view, scene } = this.fight;
    if (!unit) {
      this.report(MISSING_ATTACKER, 'fight攻击者不存在');
      return;
    }
    if (this.skill?.nameSound && !VexGlobal.PLAT_YUENAN) SoundMng.playXiaKeSound(this.skill.nameSound);
    const isWeapon = unit.fightObjVo?.type === UnitType.shenb;
    if (isWeapon) unit.setShenbVis(false);
    else if (scene) zoomToSide(this.run, unit.direct, scene.battlescene);
    // Leaves before the interface is hidden, because only the end of the name display brings it
    // back.
    if (!view || VexGlobal.shangshiCgUI()) return;
    view.setUIVis(false);
    const parent = unit.direct === SideType.ATK ? view.ui.boRight : view.ui.boLeft;
    const ended = () => view.setUIVis(true);
    if (isWeapon) BattleShenbName.show(this.run, parent, picture, unit.direct, ended);
    else BattleSkillName.show(this.run, parent, Number(unit.getBody()), picture, unit.direct, ended);
  }

  protected override doAniBgAndShake({ aniBgArr, shakeArr }: SkillMagicVo): void {
    if (aniBgArr.length > 0) this.fight.camera.play(aniBgArr);
    const ground = this.fight.scene?.shaken;
    if (ground && shakeArr.length > 0) BattleShake.doShake(shakeArr, this.attUnit?.direct ?? 1, ground, this.run);
  }

  // ---- hits ----

  protected override hurtActPlay(target: SkillTarget, hitIndex: number): void {
    const { unit, hits } = target;
    const hit = hits.dataArr[hitIndex];
    if (!hit) return;
    const isLast = hitIndex === hits.dataArr.length - 1;
    // A unit already gone shows nothing, but its last hit still counts as finished; otherwise the
    // hurt part would stay open and the step would not end.
    if (unit.isDisposed || unit.isDie) {
      if (isLast) this.hurtSingleComp();
      return;
    }
    logFight('受击 段数 伤害', unit.buId, hitIndex + 1, hit.hurtValue);
    this.playHitSound();
    if (!this.hitTargets.has(unit)) this.firstHit(target);
    this.react(target, hit.hurtValue, hitIndex, isLast);
    this.doHurtEffItem(unit, this.skill?.hurtEffArr[hitIndex]);
    // A hit with a value gets a number, one without gets a word; a critical hit of value 0 is in
    // neither table's reach and shows nothing.
    const kind = hit.hurtValue ? NUMBERS[hits.target.status] : WORDS[hits.target.status];
    if (kind) this.fight.words.hurt(unit, kind, hit.hurtValue);
    if (hit.xishouValue > 0) this.fight.words.hurt(unit, 'xishang', hit.xishouValue);
    this.curHurtValue += hit.hurtValue - hit.xishouValue;
    this.fight.total.setHurt(this.curHurtValue);
    unit.hpBar?.updateHp(hit.hpNow, Number(hits.target.hpmax));
    if (isLast) this.lastHit(target);
  }

  private playHitSound(): void {
    const { skill } = this;
    const gap = BattleSpeed.getTime(HIT_SOUND_GAP);
    // One gap is shared by all targets, and a muted hit does not restart it: with a gap of 200,
    // hits at 0, 150 and 250 sound at 0 and 250.
    if (!skill?.hitSound || clock.now - this.lastHurtMusicTime <= gap) return;
    this.lastHurtMusicTime = clock.now;
    SoundMng.playSound(skill.hitSound);
  }

  private firstHit({ unit, hits }: SkillTarget): void {
    this.hitTargets.add(unit);
    if (this.skill?.isHideTargetShadow) unit.setBottomEffVis(false);
    this.buffs.addBufEffFromWait(hits.target.bufBefare);
    this.buffs.removeBufs(hits.target.befDelBufs);
  }

  /** Enemies stagger; who is helped stands still. The target is finished when it is home after its last hit. */
  private react({ unit, hits }: SkillTarget, value: number, hitIndex: number, isLast: boolean): void {
    const item = this.skill?.hurtEffArr[hitIndex];
    // Say the first hit acts for 600 and the last starts at 200 and acts for 100: the last ends at
    // 300 and settles the unit, and the first one's end at 600 then leaves it alone.
    const end = () => {
      // An earlier hit may take longer than the last one; by then the unit may act itself.
      if (!this.settled.has(unit)) {
        logFight('受击复位', unit.buId);
        resetHit(unit);
      }
      if (!isLast) return;
      this.settled.add(unit);
      this.hurtSingleComp();
    };
    // Without a reaction there is no way home to wait for, so the target is finished HIT_END after
    // the action time: 300 gives 350, a hit without an entry 50.
    if (!item || value > 0 || !this.skillVo?.hitsEnemies) {
      if (isLast) this.run.once((item?.useTimeAct ?? 0) + HIT_END, () => this.hurtSingleComp());
      return;
    }
    // Dodged, invincible and immune hits play no hit action, yet they still go through knockBack.
    if (hits.target.status in NUMBERS) {
      unit.setAction(item.action, BattleSpeed.getTime(item.useTimeAct), item.playMode, item.fAct);
    }
    knockBack(unit, item);
    if (isLast || item.playMode === ActionMode.EndToDefault) this.run.once(item.useTimeAct, end);
  }

  private lastHit({ unit, hits }: SkillTarget): void {
    const { rebound, aftDelBufs, bufAfter } = hits.target;
    if (rebound && this.attUnit) this.fight.words.hurt(this.attUnit, 'hurt', rebound);
    this.hurtCount++;
    // Once every target has taken its last hit, the record's own total replaces the running sum.
    if (this.hurtCount === this.targets.length) this.fight.total.setHurt(Number(this.attackData.totalHurt));
    unit.hpBar?.update();
    this.buffs.removeBufs(aftDelBufs);
    this.buffs.addBufEffFromWait(bufAfter);
    if (this.skill?.isHideTargetShadow) unit.setBottomEffVis(true);
    // Gives back the hold from takeTarget, last of all, so that bar and buffs are up to date if
    // the unit now falls.
    unit.minusHurtCount(this.skill?.dieType ?? DieType.play_death);
  }

  private hurtSingleComp(): void {
    this.finishCount++;
    if (this.finishCount >= this.targets.length) this.hurtComp();
  }

  // ---- the end ----

  protected override attackComplete(index: number): void {
    const unit = this.attackers[index];
    // A lone attacker lifts the mask as soon as his attack is over, before he runs back; with
    // helpers it waits for ended.
    if (index === 0 && this.attackers.length <= 1) this.liftMask();
    // A missing or disposed attacker is passed straight on as home, so that his part still closes.
    if (!unit || unit.isDisposed) {
      this.attackerHome(index);
      return;
    }
    unit.setAction(unit.defaultAction);
    if (unit.isOutSide) this.runHome(unit, index);
    else this.attackerHome(index);
  }

  protected override attackerHome(index: number): void {
    const unit = this.attackers[index];
    unit?.hpBar?.showName(false);
    // Brings back the bar and the looping effects that startAttacker hid for such a skill.
    if (unit && !unit.isDisposed && this.skill?.isHideName) {
      unit.showHpBar();
      unit.setEffLoopVisible(true);
      unit.buffmng.dealWudi();
    }
    if (index === 0) {
      this.endAttack(unit);
      return;
    }
    this.letFall(unit);
    this.close(`attacker${index}`);
  }

  /** What the step leaves on the attacker and on others. */
  private endAttack(unit: BattleUnit | undefined): void {
    const { aftDelBufs, bufAfter } = this.attackData;
    const { isImmediately, isHideBufWord: hideWord } = this;
    this.buffs.removeBufs(aftDelBufs);
    if (!isImmediately) this.buffs.addBufEffFromWait(bufAfter, { stagger: true, hideWord });
    if (unit?.fightObjVo && !unit.isDisposed) {
      if (unit.fightObjVo.type === UnitType.shenb) unit.fightObjVo.curCdRound = 0;
      unit.setShenbVis(true);
      unit.updateShenb();
      unit.hpBar?.update();
    }
    this.letFall(unit);
    const wait = isImmediately ? 0 : buffsTime(bufAfter.length, !hideWord);
    // Keeps the step open while the buffs of bufAfter appear; with their words hidden no stagger
    // is counted, so three of them take 500.
    this.run.once(wait, () => this.close('attacker0'));
  }

  /** An attacker whom the step has killed. */
  private letFall(unit: BattleUnit | undefined): void {
    // A past step takes no separate hold on its attackers; doData itself releases the one on all
    // units.
    if (!this.isImmediately) unit?.minusHurtCount(DieType.play_death);
  }

  /** Those whom the skill has hidden are seen again; several attackers all finish first. */
  private liftMask(): void {
    if (this.skill?.isHide && !this.isImmediately) this.fight.units.setAllBlack(false);
  }

  protected override ended(): void {
    if (this.attackers.length > 1) this.liftMask();
    if (!this.isImmediately) {
      this.fight.total.hide();
      this.bringHome();
      this.showSummoned();
    }
    const { skillid } = this.attackData;
    logFight('技能完成', skillid);
    if (skillid > 0 && this.isOwnRole) EventMng.instance.event(EventMng.FightUseSkillEnd, skillid);
    this.run.once(skillid > 0 && !this.isImmediately ? STEP_END : 0, this.completed);
  }

  /** Friends take no hit that would send them back, nor do attackers; a skill may have moved or faded them all the same. */
  private bringHome(): void {
    // The Set keeps a unit that is both attacker and target from being put back twice.
    for (const unit of new Set([...this.attackers, ...this.targets.map((target) => target.unit)])) {
      if (unit.isDie || unit.isDisposed) continue;
      const isAway = unit.initTempX !== 0 || unit.initTempY !== 0 || unit.x !== unit.initX || unit.y !== unit.initY;
      if (isAway || unit.alpha < 1) resetHit(unit);
      unit.faceWay = unit.direct;
      // A hit may end in a pose of its own.
      if (unit.getAction() !== unit.defaultAction) unit.setAction(unit.defaultAction);
    }
  }

  /** Whoever was called and no effect of the skill has shown yet comes into sight. */
  private showSummoned(): void {
    for (const { unitid } of this.attackData.zhaoHuanData) {
      const unit = this.fight.units.get(unitid);
      // Starts from the present alpha, so a unit already half visible goes from 0.5 to 1 instead
      // of vanishing first.
      if (unit && unit.alpha < 1) glide(unit, BattleSpeed.getTime(APPEARS), { alpha: [unit.alpha, 1] });
    }
  }

  private report(kind: number, title: string, targetId = ''): void {
    const { skillid, attid } = this.attackData;
    const { atkRid, defRid } = this.fight.record;
    VexHttp.Inst().errorReport(
      kind,
      VexGlobal.getLoginId(),
      title,
      `技能${skillid}, 攻击者${attid}${targetId && `, 受击者${targetId}`}, 攻方${atkRid}, 守方${defRid}`,
    );
  }
}
