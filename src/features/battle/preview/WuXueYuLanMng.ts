import { provide } from '../../../core/data/registry/helpers';
import { clock, type Method } from '../../../engine';
import { BattleResLoader } from '../BattleResLoader';
import { SkillMagicMng } from '../skill/SkillMagicMng';
import { WuXueYuLanSkill } from './WuXueYuLanSkill';
import { WuXueYuLanStage } from './WuXueYuLanStage';

/** Shows a skill without a fight. One preview runs at a time, and none during a fight. */
export class WuXueYuLanMng {
  private static inst: WuXueYuLanMng | null = null;
  private stage: WuXueYuLanStage | null = null;
  private ended: (() => void) | null = null;

  static gInst(): WuXueYuLanMng {
    WuXueYuLanMng.inst ??= new WuXueYuLanMng();
    return WuXueYuLanMng.inst;
  }

  /** `compFun` runs once, when the preview ends or its view closes. */
  setData(
    atkBody: number,
    atkNum: number,
    skillId: number,
    caller: object | null = null,
    compFun: Method | null = null,
    uiLayerName = '',
    isAtkLeft = true,
  ): void {
    this.ended = () => compFun?.call(caller);
    const begin = () => {
      this.stage = new WuXueYuLanStage(uiLayerName, atkBody, atkNum, isAtkLeft, () => this.end());
      clock.everyFrames(1, this, this.run);
      clock.afterFrames(1, this, () => this.play(skillId));
    };
    SkillMagicMng.loadData(() => {
      BattleResLoader.gInst().loadPre(skillId);
      clock.afterFrames(1, this, begin);
    });
  }

  /** Reading the skill, building the stage and choosing who is hit each take a good part of a frame. */
  private play(skillId: number): void {
    if (!this.stage) return;
    const skill = new WuXueYuLanSkill(skillId, this.stage, () => this.end());
    // Nobody would ever hear of a skill that can't be shown.
    if (skill.skill) clock.afterFrames(1, this, () => skill.start());
    else this.end();
  }

  private run(): void {
    this.stage?.fight.update(clock.now);
  }

  private end(): void {
    const { stage, ended } = this;
    if (!stage) return;
    this.stage = null;
    this.ended = null;
    clock.clearAll(this);
    stage.fight.end();
    stage.scene.destroy();
    ended?.();
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    WuXueYuLanMng: typeof WuXueYuLanMng;
  }
}
provide('WuXueYuLanMng', WuXueYuLanMng);
