/*
 * Keeps one entry for each basic skill, with the skill that it has become. Waking adds an entry,
 * and 3864 replaces entries through `take`.
 */
import { Store } from '../../../core/data/Store';
import { request, requestLast } from '../../../core/net/request';
import type { GC_3861, GC_3863, GC_3864, ZCSkill } from '../../../proto';

/** Skills that can be woken, and changed for better ones. */
export const PBzcskill = new (class PBzcskill extends Store {
  activeDatas: readonly ZCSkill[] = [];
  /** The one that was woken last. */
  curActiveId = 0;

  readonly lookActiveDatas = request(3861);
  readonly changeSkill = requestLast(3862, 'targetId');
  readonly activeSkill = request(3863, 'targetId');

  protected override keep(): readonly (keyof this)[] {
    return ['curActiveId'];
  }

  NDGC_3861({ skills }: GC_3861): void {
    this.activeDatas = skills;
  }

  /** Those who show skills hear it themselves. */
  NDGC_3862(): void {}

  NDGC_3863({ targetId }: GC_3863): void {
    this.curActiveId = targetId;
    // A known skill is left alone: if 5 has become 8, hearing of 5 again must not turn it back
    // into 5.
    if (this.activeDatas.some(({ basicSkillId }) => basicSkillId === targetId)) return;
    this.take({ basicSkillId: targetId, currentSkillId: targetId });
  }

  NDGC_3864({ skill }: GC_3864): void {
    for (const one of skill) this.take(one);
  }

  private take(skill: ZCSkill): void {
    // Dropping the old entry first keeps `basicSkillId` unique; the list is built anew, with the
    // changed skill last.
    const others = this.activeDatas.filter(({ basicSkillId }) => basicSkillId !== skill.basicSkillId);
    this.activeDatas = [...others, skill];
  }
})();
