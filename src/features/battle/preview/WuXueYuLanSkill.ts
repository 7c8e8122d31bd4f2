/*
 * Plays a skill for the preview with targets and damage made up on the spot. The constructor picks
 * the targets from the stage, and start, called later by the manager, sets the skill going. The
 * hits then come in through hurtActPlay, which counts the targets that are through, while the
 * attackers are sent home one by one. The last step reports back through the completed callback.
 */
import { SoundMng } from '../../../core/host/SoundMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { clock } from '../../../engine';
import { create } from '../../../proto';
import { SideType } from '../../../state/battle/battleTypes';
import { BattleSpeed } from '../fight/BattleSpeed';
import { BattleShake } from '../hud/BattleShake';
import { zoomToSide } from '../hud/BattleZoom';
import { FightSkillBase, type SkillTarget } from '../skill/FightSkillBase';
import { knockBack, resetHit } from '../skill/hitMoves';
import type { SkillMagicVo } from '../skill/SkillMagicVo';
import { HpSpliceHelp } from '../unit/HpSpliceHelp';
import { hurtRange, SELF, slotsFromLook, slotsFromTable } from './previewTargets';
import type { WuXueYuLanStage } from './WuXueYuLanStage';

const HIT_END = 50;
const HEALTH = '10';

/** The attack of a preview: no server tells what it does, so it makes up targets and hits. */
function attackOf(skillId: number) {
  // A skill without slots in the table still gets one target here; the units really hit are chosen
  // in chooseTargets.
  const count = slotsFromTable(skillId)?.length ?? 1;
  return create('AttackData', {
    skillid: skillId,
    targets: Array.from({ length: count }, () => create('WarTarget', {})),
  });
}

/** Plays one skill on the preview's stage as a fight would, and then runs `completed`. */
export class WuXueYuLanSkill extends FightSkillBase {
  private readonly begun = clock.now;
  /**
   * Equals no clock time, so the first hit is sure to sound.
   */
  private lastHurtMusicTime = Number.NEGATIVE_INFINITY;
  private finishCount = 0;

  constructor(
    skillId: number,
    private readonly stage: WuXueYuLanStage,
    private readonly completed: () => void,
  ) {
    super(stage.fight, attackOf(skillId));
    this.attackers = stage.attackers;
    // Without skill data there is nothing to choose by. The manager looks at the same field and
    // ends the preview instead of calling start.
    if (this.skill) this.targets = this.chooseTargets(skillId, this.skill);
    this.checkCuts();
  }

  start(): void {
    this.beginSkill();
    const attacker = this.attUnit;
    if (!this.skillVo?.skillNamePic || !attacker) return;
    if (this.skill?.nameSound) SoundMng.playXiaKeSound(this.skill.nameSound);
    if (attacker.direct === SideType.ATK) zoomToSide(this.run, attacker.direct, this.stage.scene.battlescene);
  }

  private chooseTargets(skillId: number, skill: SkillMagicVo): SkillTarget[] {
    const [low, high] = hurtRange(skillId);
    return (slotsFromTable(skillId) ?? slotsFromLook(skill)).flatMap((slot) => {
      const unit = slot === SELF ? this.attUnit : this.stage.target(slot);
      // A slot where nobody stands is left out, so there may be fewer targets than slots.
      if (!unit) return [];
      // Negative is damage, positive is a gain: a roll of 5 gives -5 for a target on the stage and
      // 5 for the attacker itself.
      const hurt = GameUtil.random(low, high) * (slot === SELF ? 1 : -1);
      const target = create('WarTarget', { hurt, hp: HEALTH, hpmax: HEALTH });
      return { unit, hits: new HpSpliceHelp(target, skill.hitCut ?? null, Number(HEALTH)) };
    });
  }

  protected override doAniBgAndShake({ aniBgArr, shakeArr }: SkillMagicVo): void {
    if (aniBgArr.length > 0) this.fight.camera.play(aniBgArr);
    if (shakeArr.length > 0)
      BattleShake.doShake(shakeArr, this.attUnit?.direct ?? 1, this.stage.scene.shaken, this.run);
  }

  // ---- hits ----

  protected override hurtActPlay({ unit, hits }: SkillTarget, hitIndex: number): void {
    const item = this.skill?.hurtEffArr[hitIndex];
    const isLast = hitIndex === hits.dataArr.length - 1;
    // Only a skill aimed at enemies makes its target stagger, and not on a hit that heals. A hit
    // without a value counts as 0 and does stagger.
    const staggers = item !== undefined && this.skillVo?.hitsEnemies && (hits.dataArr[hitIndex]?.hurtValue ?? 0) <= 0;
    this.playHitSound();
    if (staggers) {
      unit.setAction(item.action, BattleSpeed.getTime(item.useTimeAct), item.playMode, item.fAct);
      knockBack(unit, item);
    }
    this.doHurtEffItem(unit, item);
    if (!isLast) return;
    // The target is through only after its last hit has been acted out: a useTimeAct of 300 waits
    // 350, and a hit without an effect entry waits just 50.
    this.run.once((item?.useTimeAct ?? 0) + HIT_END, () => {
      if (staggers) resetHit(unit);
      this.finishCount++;
      // Targets may finish at different times. With three of them, the third to finish closes the
      // hurt part.
      if (this.finishCount >= this.targets.length) this.hurtComp();
    });
  }

  /** Hits of one frame share a sound. */
  private playHitSound(): void {
    // The clock's time stands for the frame, so a skill that hits five at once is heard once.
    if (!this.skill?.hitSound || this.lastHurtMusicTime === clock.now) return;
    this.lastHurtMusicTime = clock.now;
    SoundMng.playSound(this.skill.hitSound);
  }

  // ---- the end ----

  protected override attackComplete(index: number): void {
    const unit = this.attackers[index];
    // The first attacker alone brings the hidden units back, so this happens once however many
    // attack.
    if (index === 0 && this.skill?.isHide) this.fight.units.setAllBlack(false);
    if (unit) unit.setAction(unit.defaultAction);
    // An attacker away from its place has to run back first; one who never left is home at once.
    if (unit?.isOutSide) this.runHome(unit, index);
    else this.attackerHome(index);
  }

  protected override attackerHome(index: number): void {
    // The index keeps the attackers apart, so each closes its own part of the skill.
    this.close(`attacker${index}`);
  }

  protected override ended(): void {
    console.log(`技能完成 >>  用时:${clock.now - this.begun}`);
    this.completed();
  }
}
