/*
 * Keeps the state of one skill button and redraws it after each change. The constructor reads the
 * cost and the picture from the skill table, the setters take in anger, use and the passing of
 * rounds, and show turns these into the number and the grey tint. A missing skill gives id 0, no
 * cost and a visible lock.
 */
import { TableMng } from '../../../core/data/TableMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { RoleSkills } from '../../../proto';
import { BattleSkillIconUI } from './BattleSkillIcon.ui';

const GLOW = 1;

/** A skill of the role: whether it is learnt, what anger it needs, and how long it rests. */
export class BattleSkillIcon extends BattleSkillIconUI {
  private readonly skillId: number;
  private readonly anger: number;
  private cooldown = 0;
  private roleAnger = 0;

  constructor(skill: RoleSkills | undefined) {
    super();
    this.skillId = skill?.id ?? 0;
    this.anger = skill ? TableMng.v_n('skillsys', skill.id, 'anger') : 0;
    if (skill) this.imgIcon.skin = `res/icon/skill/${TableMng.v_s('skillsys', skill.id, 'ioc')}.png`;
    this.laAnger.text = this.anger > 0 ? String(this.anger) : '';
    this.imgLock.visible = !skill?.state;
    this.show();
  }

  setAnger(anger: number): void {
    this.roleAnger = anger;
    this.show();
  }

  setUsed(skillId: number): void {
    if (skillId === this.skillId) EffectMng.addEffect(GLOW, this.sprContainer, { loop: true });
  }

  setUseEnd(skillId: number): void {
    if (skillId !== this.skillId) return;
    // The glow loops, so it has to be removed here by hand.
    this.sprContainer.destroyChildren();
    this.cooldown = TableMng.v_n('skillsys', skillId, 'cd');
    this.show();
  }

  /**
   * A rest of 2 shows 2, then 1, then nothing; further rounds leave it at 0.
   */
  newRound(): void {
    this.cooldown = Math.max(0, this.cooldown - 1);
    this.show();
  }

  private show(): void {
    this.laRound.text = this.cooldown > 0 ? String(this.cooldown) : '';
    this.imgIcon.gray = this.cooldown > 0 || this.roleAnger < this.anger;
  }
}
