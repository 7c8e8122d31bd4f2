import type { Node } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { SideType } from '../../../state/battle/battleTypes';
import type { BattleSceneUI } from '../BattleScene.ui';
import { BattleCamera } from '../hud/BattleCamera';
import { BattleHeadMng } from '../hud/BattleHeadMng';
import { BattleTotalHurt } from '../hud/BattleTotalHurt';
import type { BattleViewUI } from '../hud/BattleView.ui';
import { RoleSkillBar } from '../hud/RoleSkillBar';
import { BattleFlyWord } from '../unit/BattleFlyWord';
import { FightRecord } from './FightRecord';
import { FightUnits } from './FightUnits';
import { Run } from './Run';
import { RunUtil } from './RunUtil';

/** What stands over the field. */
interface Hud {
  readonly ui: BattleViewUI;
  playBeginEff(): void;
  setUIVis(visible: boolean): void;
  guideSpeed(done: () => void): void;
  guideJump(done: () => void): void;
}

/** One fight: its record, who stands on the field, the steps under way, and all that is seen of it. */
export class Fight {
  run = new Run();
  /** The round of the step on the screen. */
  curRound = 1;
  readonly units = new FightUnits();
  readonly camera = new BattleCamera();
  readonly words = new BattleFlyWord();
  readonly total = new BattleTotalHurt();
  readonly heads = new BattleHeadMng(this);
  readonly roleSkills = new RoleSkillBar(this);
  scene: BattleSceneUI | null = null;
  /** A preview has none. */
  view: Hud | null = null;
  private mapEffects: EffectSprite[] = [];

  constructor(readonly record = new FightRecord()) {}

  /** Where the units are drawn. */
  get field(): Node | null {
    return this.units.parent;
  }

  /** The layer over them. */
  get over(): Node | null {
    return this.words.parent;
  }

  /** Takes its place in a scene. */
  enter(scene: BattleSceneUI, view: Hud | null): void {
    this.scene = scene;
    this.view = view;
    this.units.parent = scene.unitLayer;
    this.words.parent = scene.bubbleSp;
    this.camera.scene = scene.battlescene;
    this.total.hud = view?.ui ?? null;
  }

  /** Whoever has lined up stays on the field. */
  follow(lineUp: Fight): void {
    lineUp.cut();
    this.units.takeLineUp(lineUp.units);
  }

  /** The picture behind the field, and what moves in it. */
  showMap(): void {
    const { record, scene } = this;
    if (!scene) return;
    scene.zhongJ.skin = record.mapPicture;
    for (const entry of record.terrain().eff.split(',').filter(Boolean)) {
      const [id = 0, x = 0, y = 0] = entry.split('_').map(Number);
      this.mapEffects.push(EffectMng.addEffect(id, scene.zhongJ, { x, y, loop: true }));
    }
  }

  /** Ends the steps under way. Whoever stands on the field stays there. */
  cut(): void {
    this.run.end();
    this.run = new Run();
    this.total.hide();
  }

  /** An empty field for the next wave. */
  clearField(): void {
    this.cut();
    this.heads.reset();
    this.roleSkills.reset();
    this.camera.reset();
    this.units.clear();
    this.curRound = 1;
    this.words.clear();
  }

  /** Nothing of it is left on the screen. */
  end(): void {
    this.clearField();
    for (const effect of this.mapEffects) effect.dispose();
    this.mapEffects = [];
  }

  /** Ends the steps, and shows how the fight ends. */
  jumpEnd(): void {
    this.cut();
    this.units.jumpEnd(this.record.tongjiInfo?.gInfo);
  }

  /** The end of a fight that has no result view: the losers fall. */
  playWin(): void {
    this.jumpEnd();
    for (const unit of this.units.all) {
      if (unit.direct === this.record.winner) continue;
      unit.fightObjVo?.setHp(0);
      unit.dealDie();
    }
  }

  /** The named sides leave the field. */
  buExit(attackersLeave: boolean, defendersLeave: boolean): void {
    this.jumpEnd();
    for (const unit of this.units.all) {
      const leaves = unit.direct === SideType.ATK ? attackersLeave : defendersLeave;
      if (leaves) RunUtil.runExit(unit, () => this.units.removeUnit(unit));
    }
  }

  /** One frame. */
  update(now: number): void {
    this.units.update(now);
    this.camera.update(now);
    this.run.update(now);
  }
}
