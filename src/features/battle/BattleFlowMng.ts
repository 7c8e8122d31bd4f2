import { ResRelease } from '../../core/data/ResRelease';
import { EventMng } from '../../core/data/registry/EventMng';
import { provide, use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { VexGlobal } from '../../core/host/VexGlobal';
import { VexHttp } from '../../core/net/VexHttp';
import { clock, sound } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { EffectResMng } from '../../gfx/effect/EffectResMng';
import { frameLoop } from '../../gfx/FrameLoop';
import type { GC_1801 } from '../../proto';
import { BattleMultMng } from './BattleMultMng';
import { BattleResLoader } from './BattleResLoader';
import type { BattleScene } from './BattleScene';
import { FightType } from './FightType';
import { BattleMng } from './fight/BattleMng';
import { BattlePos } from './fight/BattlePos';
import { BattleSpeed } from './fight/BattleSpeed';
import type { BattleView } from './hud/BattleView';
import { Replay } from './Replay';
import { RecorderManager } from './result/RecorderManager';

/** How much larger than the screen the field's picture is, and how far it reaches below. */
const SPARE = 1.03;
const SHAKEN = 12;
const LARGEST_SCALE = 1.2;
/** Kind of an error report. */
const MISSING_VIEW = 4;

/** Leads the fight that `BattleMng` holds through the battle scene, from its beginning to what follows its end. */
export class BattleFlowMng {
  private static inst: BattleFlowMng | null = null;

  battleScene: BattleScene | null = null;
  battleView: BattleView | null = null;
  /** What plays; nothing once its outcome is shown. */
  private playing: Replay | null = null;
  private frames = { active: false, move: (now: number) => BattleMng.gInst().fight.update(now) };

  static gInst(): BattleFlowMng {
    BattleFlowMng.inst ??= new BattleFlowMng();
    return BattleFlowMng.inst;
  }

  /** When the begin effect started; -1 before. */
  get fightBeginTime(): number {
    return this.playing?.beginTime ?? -1;
  }

  // ---- begin ----

  /** The scene and its files are ready. */
  begin(scene: BattleScene, view: BattleView): void {
    this.leaveScene();
    this.battleScene = scene;
    this.battleView = view;
    this.resize();
    BattleSpeed.setSoundRate();
    // A story may have left it quiet.
    sound.musicVolume = 1;
    this.frames = { ...this.frames, active: true };
    frameLoop.add(this.frames);
    this.playLoaded();
  }

  /** Plays the fight that the model holds now in the open scene. */
  replay(): void {
    if (this.battleView) this.playLoaded();
  }

  /** The next floor of a tower, in the same scene. */
  toNextWar(record: GC_1801): void {
    UILayerMng.gInst().removeByName('BattleResultVictory');
    BattleResLoader.gInst().clearFight();
    BattleMng.gInst().initData(record);
    EffectResMng.notCheckRes = false;
    if (this.battleView) this.playLoaded();
    else this.reportMissingView();
  }

  private reportMissingView(): void {
    const scene = SceneMng.gInst().activityScene?.configureName;
    const { fightType } = BattleMng.gInst().record;
    VexHttp.Inst().errorReport(
      MISSING_VIEW,
      VexGlobal.getLoginId(),
      'fight爬塔',
      `当前scene:${scene}, 战斗类型${fightType}`,
    );
  }

  private playLoaded(): void {
    if (FightType.isListWarRunning()) {
      listWar()?.begin();
      return;
    }
    const { isDuolun, fightType, entrance, fightData } = BattleMng.gInst().record;
    // A war that was over before its scene had loaded leaves nothing to play.
    if (!isDuolun && !fightData) {
      this.end();
      return;
    }
    this.enter();
    this.battleView?.buildUI();
    if (isDuolun) {
      BattleMultMng.gInst().start(this);
      return;
    }
    console.log('战斗开始', fightType);
    if (RecorderManager.canShare()) RecorderManager.start();
    this.initBu(entrance, entrance);
  }

  /** Gives the fight that the model holds its place in the scene. */
  enter(): void {
    const { fight } = BattleMng.gInst();
    if (!this.battleScene) return;
    fight.enter(this.battleScene.ui, this.battleView);
    fight.showMap();
  }

  /** The battlefield keeps to the lower edge and grows with the width. */
  resize(): void {
    const scene = this.battleScene;
    if (!scene) return;
    const { width, height } = ScreenInfo;
    const scale = Math.min(LARGEST_SCALE, width / BattlePos.WID);
    BattlePos.scaleRate = scale;
    // A little larger than the screen: heavy blows shake it.
    const cover = scale * SPARE;
    scene.ui.zhongJ.pos(width / 2, height + SHAKEN * scale).scale(cover, cover);
    scene.ui.sprLayers.pos((width - BattlePos.WID * scale) / 2, height - BattlePos.HEI * scale).scale(scale, scale);
  }

  /** Lets both sides of the fight, or of its next wave, come onto the field and fight. */
  initBu(attackEntrance: number, defenseEntrance: number, withBeginning = true): void {
    const { fight } = BattleMng.gInst();
    this.playing = new Replay(fight, () => this.afterLastStep());
    this.playing.start(attackEntrance, defenseEntrance, withBeginning);
    const ui = this.battleView?.ui;
    if (!ui || FightType.isListWarType(fight.record.fightType)) return;
    fight.heads.init(ui.sprHeadList);
    fight.roleSkills.init(ui.sprRoleSkills);
  }

  // ---- end ----

  private afterLastStep(): void {
    const { fight } = BattleMng.gInst();
    if (isQueued()) listWar()?.fightEnded();
    else if (fight.record.isDuolun) BattleMultMng.gInst().dealFightData();
    else this.finish();
  }

  private finish(): void {
    if (FightType.is(BattleMng.gInst().record.fightType, 'isResult')) this.doResult();
    else this.end();
  }

  doResult(): void {
    console.log('战斗结算');
    this.playing = null;
    const { result, fightType, isWon } = BattleMng.gInst().record;
    // Without an outcome there is nothing more to see here, and nothing to touch.
    if (!result) {
      this.end();
      return;
    }
    // After a solo the list war goes on under its own view.
    if (!FightType.isSolo(fightType)) this.battleView?.setUIVis(false);
    if (isWon) UIOpen.BattleResultVictoryShow?.();
    else UIOpen.BattleResultFailShow?.();
  }

  /**
   * The outcome is no longer shown. Usually the player has left it; where a window has taken the screen from it, nothing else
   * leads out of the fight.
   */
  outcomeGone(): void {
    const scene = this.battleScene;
    clock.afterFrames(1, this, () => {
      const isStillHere = scene !== null && scene === SceneMng.gInst().activityScene;
      if (isStillHere && !this.playing && !FightType.isListWarRunning()) this.end();
    });
  }

  jumpBattle(): void {
    if (!this.playing) return;
    BattleMng.gInst().fight.jumpEnd();
    if (isQueued()) listWar()?.fightEnded();
    else this.finish();
  }

  /** Closes the battle, also one that is still loading. */
  end(): void {
    if (!this.battleScene && !BattleMng.gInst().isFighting) return;
    this.leaveScene();
    BattleMng.gInst().reset();
    BattleResLoader.gInst().clearFight();
    BattleSpeed.resetSoundRate();
    ResRelease.releaseByFight();
    const scene = SceneMng.gInst().activityScene;
    if (scene?.configureName === 'BattleScene') SceneMng.gInst().CloseThis();
    EventMng.instance.event(EventMng.BattleEnd);
  }

  private leaveScene(): void {
    BattleMng.gInst().fight.end();
    BattleMultMng.gInst().removeView();
    listWar()?.removeView();
    this.playing = null;
    this.battleScene = null;
    this.battleView = null;
    this.frames.active = false;
  }
}

/** It leads this flow from one fight of a war to the next. */
const listWar = () => use('ListWarMng')?.gInst();

/** One of the fights over a place; the scene stays for the next. */
function isQueued(): boolean {
  return FightType.isListWarRunning() && !FightType.isSolo(BattleMng.gInst().record.fightType);
}

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    BattleFlowMng: typeof BattleFlowMng;
  }
}
provide('BattleFlowMng', BattleFlowMng);
