import { PBrole } from '../../core/data/PBrole';
import { ResRelease } from '../../core/data/ResRelease';
import { EventMng } from '../../core/data/registry/EventMng';
import { provide, use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { TableMng } from '../../core/data/TableMng';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { VexGlobal } from '../../core/host/VexGlobal';
import { VexHttp } from '../../core/net/VexHttp';
import { clock, sound } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { EffectResMng } from '../../gfx/effect/EffectResMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { frameLoop } from '../../gfx/FrameLoop';
import type { GC_1801, Juqing } from '../../proto';
import { SceneMng } from '../../ui/framework/SceneMng';
import { UILayerMng } from '../../ui/framework/UILayerMng';
import { BattleMultMng } from './BattleMultMng';
import { BattleResLoader } from './BattleResLoader';
import type { BattleScene } from './BattleScene';
import { FightType } from './FightType';
import { BattleCamera } from './hud/BattleCamera';
import { BattleHeadMng } from './hud/BattleHeadMng';
import { BattleTotalHurt } from './hud/BattleTotalHurt';
import type { BattleView } from './hud/BattleView';
import { RoleSkillBar } from './hud/RoleSkillBar';
import { BattleMng } from './model/BattleMng';
import { BattlePos } from './model/BattlePos';
import { BattleSpeed } from './model/BattleSpeed';
import { BattleTimer } from './model/BattleTimer';
import { BattleResultVictory } from './result/BattleResultVictory';
import { RecorderManager } from './result/RecorderManager';
import { FightSkill } from './skill/FightSkill';
import { BattleEntranceMng } from './unit/BattleEntranceMng';
import { BattleFlyWord } from './unit/BattleFlyWord';

const LARGEST_SCALE = 1.2;
const BEGIN_EFFECT_TIME = 850;
const FIRST_STEP_AFTER = 150;
/** Kind of an error report. */
const MISSING_VIEW = 4;

/** Plays the fight that `BattleMng` holds: entrance, beginning, step by step, and what follows the last one. */
export class BattleFlowMng {
  private static inst: BattleFlowMng | null = null;

  battleScene: BattleScene | null = null;
  battleView: BattleView | null = null;
  /** When the begin effect started; -1 before. */
  fightBeginTime = -1;
  private isShowResult = false;
  private curStep = 0;
  private hadSkill = false;
  private curJuqingIndex = 0;
  private isFiniJqAft = false;
  private lastAttId = '';
  private mapEffects: EffectSprite[] = [];
  /** Waits begun in an earlier run find another number here and stop. */
  private runNumber = 0;
  private frames = { active: false, move: (now: number) => this.run(now) };

  static gInst(): BattleFlowMng {
    BattleFlowMng.inst ??= new BattleFlowMng();
    return BattleFlowMng.inst;
  }

  /** Nothing more happens by itself: the outcome is shown, or there is no fight. */
  isOut(): boolean {
    const fight = BattleMng.gInst();
    return this.isShowResult || !fight.isFighting || fight.isExiting || !this.battleView;
  }

  // ---- begin ----

  /** The scene and its files are ready. */
  begin(scene: BattleScene, view: BattleView): void {
    this.leaveScene();
    this.battleScene = scene;
    this.battleView = view;
    this.layOutScene(scene);
    BattleSpeed.setSoundRate();
    // A story may have left it quiet.
    sound.musicVolume = 1;
    this.frames = { ...this.frames, active: true };
    frameLoop.add(this.frames);
    this.playLoaded();
  }

  /** Plays the fight that the model holds now in the open scene. */
  replay(): void {
    this.reset();
    if (this.battleView) this.playLoaded();
  }

  /** The next floor of a tower, in the same scene. */
  toNextWar(record: GC_1801): void {
    const top = UILayerMng.gInst().gCLayer();
    if (top instanceof BattleResultVictory) UILayerMng.gInst().removeLy(top);
    this.reset();
    BattleMng.gInst().reset();
    BattleResLoader.gInst().clearFight();
    BattleMng.gInst().initData(record);
    EffectResMng.notCheckRes = false;
    if (this.battleView) this.playLoaded();
    else this.reportMissingView();
  }

  private reportMissingView(): void {
    const scene = SceneMng.gInst().activityScene?.configureName;
    const text = `当前scene:${scene}, 战斗类型${BattleMng.gInst().fightType}`;
    VexHttp.Inst().errorReport(MISSING_VIEW, VexGlobal.getLoginId(), 'fight爬塔', text);
  }

  private playLoaded(): void {
    const fight = BattleMng.gInst();
    this.battleView?.buildUI();
    if (fight.isDuolun) {
      BattleMultMng.gInst().start();
      return;
    }
    console.log('战斗开始', fight.fightType);
    if (RecorderManager.canShare()) RecorderManager.start();
    this.initBu(fight.entrance, fight.entrance);
  }

  private layOutScene(scene: BattleScene): void {
    const fight = BattleMng.gInst();
    const { zhongJ, unitLayer, bubbleSp, battlescene } = scene.ui;
    fight.setBindParent(unitLayer);
    zhongJ.skin = fight.mapPicture;
    BattleFlyWord.parent = bubbleSp;
    BattleCamera.bindScene = battlescene;
    const terrain = TableMng.getLine('terrain', fight.mapId);
    fight.bottomeff = terrain?.v_n('bottomeff') ?? 0;
    for (const entry of (terrain?.v_s('eff') ?? '').split(',').filter(Boolean)) {
      const [id = 0, x = 0, y = 0] = entry.split('_').map(Number);
      this.mapEffects.push(EffectMng.addEffect(id, zhongJ, x, y, 0, true));
    }
    this.resize();
  }

  /** The battlefield keeps to the lower edge and grows with the width. */
  resize(): void {
    const scene = this.battleScene;
    if (!scene) return;
    const { width, height } = ScreenInfo;
    const scale = Math.min(LARGEST_SCALE, width / BattlePos.WID);
    BattlePos.scaleRate = scale;
    scene.ui.zhongJ.pos(width / 2, height).scale(scale, scale);
    scene.ui.sprLayers.pos((width - BattlePos.WID * scale) / 2, height - BattlePos.HEI * scale).scale(scale, scale);
  }

  // ---- from the entrance to the first step ----

  initBu(attackEntrance: number, defenseEntrance: number, withBeginning = true): void {
    const fight = BattleMng.gInst();
    const init = fight.fightData?.initdata;
    if (!init) return;
    const next = this.guarded(() => this.introduce(withBeginning));
    BattleEntranceMng.deal(init.attack, init.defense, next, attackEntrance, defenseEntrance, withBeginning);
    const ui = this.battleView?.ui;
    if (!ui || FightType.isListWarType(fight.fightType)) return;
    BattleHeadMng.gInst().init(ui.sprHeadList);
    RoleSkillBar.gInst().init(ui.sprRoleSkills);
  }

  private introduce(withBeginning: boolean): void {
    console.log('入场完成');
    const next = this.guarded(() => this.showButtons(withBeginning));
    const introduction = UIOpen.BattleQiangDi;
    if (BattleMng.gInst().qiangDLX && introduction) introduction(next);
    else next();
  }

  /** New buttons are shown to the player before the fight begins. */
  private showButtons(withBeginning: boolean): void {
    const begin = this.guarded(() => this.playBeginning(withBeginning));
    const view = this.battleView;
    if (withBeginning && view) view.guideSpeed(this.guarded(() => view.guideJump(begin)));
    else begin();
  }

  private playBeginning(withBeginning: boolean): void {
    const fight = BattleMng.gInst();
    this.fightBeginTime = clock.now;
    fight.changeToHpBar();
    const isFromStart = withBeginning && fight.pastStep < 0;
    if (isFromStart) this.battleView?.playBeginEff();
    const first = this.guarded(() => {
      BattleResLoader.gInst().loadFighting();
      clock.once(
        FIRST_STEP_AFTER,
        this,
        this.guarded(() => this.nextStep()),
      );
    });
    if (isFromStart) clock.once(BEGIN_EFFECT_TIME, this, first);
    else first();
  }

  // ---- steps ----

  private nextStep(): void {
    const fight = BattleMng.gInst();
    const step = fight.fightData?.attackdata[this.curStep];
    if (!step) {
      this.afterLastStep();
      return;
    }
    const plot = this.nextPlot();
    if (plot) {
      this.doJuqing(plot);
      return;
    }
    if (fight.curRound !== step.round) fight.addShenbCd();
    const isPast = this.curStep <= fight.pastStep;
    this.hadSkill ||= step.skillid > 0;
    this.curStep++;
    this.lastAttId = step.attid;
    new FightSkill(
      step,
      this.guarded(() => this.nextStep()),
      isPast,
      !this.hadSkill,
    );
  }

  /** The plot that belongs before the present step. */
  private nextPlot(): Juqing | undefined {
    const plots = BattleMng.gInst().fightData?.juqingdata ?? [];
    while ((plots[this.curJuqingIndex]?.round ?? this.curStep) < this.curStep) this.curJuqingIndex++;
    const plot = plots[this.curJuqingIndex];
    if (plot?.round !== this.curStep) return undefined;
    this.curJuqingIndex++;
    return plot;
  }

  /** New units join, and a story may play. */
  private doJuqing({ attack, defense, fightOrder, juqingId }: Juqing): void {
    const { entrance } = BattleMng.gInst();
    const goOn = this.guarded(() => this.nextStep());
    const entered = this.guarded(() => {
      const stories = juqingId ? use('StoryMng')?.gInst() : undefined;
      if (stories && this.battleScene) stories.battleStory(juqingId, this.battleScene.ui, goOn);
      else goOn();
    });
    BattleEntranceMng.deal(attack, defense, entered, entrance, entrance, false);
    if (fightOrder.length > 0) BattleHeadMng.gInst().changeWave(fightOrder, this.lastAttId);
  }

  private afterLastStep(): void {
    const fight = BattleMng.gInst();
    const last = fight.fightData?.juqingdataAft;
    if (last && !this.isFiniJqAft) {
      this.isFiniJqAft = true;
      this.doJuqing(last);
      return;
    }
    console.log('战斗总用时 >>> ', clock.now - this.fightBeginTime);
    if (FightType.isListWarRunning() && !FightType.isSolo(fight.fightType)) fight.playWin();
    else if (fight.isDuolun) BattleMultMng.gInst().dealFightData();
    else this.finish();
  }

  private finish(): void {
    if (FightType.is(BattleMng.gInst().fightType, 'isResult')) this.doResult();
    else this.end();
  }

  /** A solo challenge is seen from the side of the player, who may defend. */
  doResult(): void {
    console.log('战斗结算');
    this.isShowResult = true;
    const { result, fightType, defRid } = BattleMng.gInst();
    if (!result) return;
    const isSolo = FightType.isSolo(fightType);
    // After a solo the list war goes on under its own view.
    if (!isSolo) this.battleView?.setUIVis(false);
    const isDefender = isSolo && defRid === PBrole.getRid();
    if ((result.win !== 0) !== isDefender) UIOpen.BattleResultVictoryShow?.();
    else UIOpen.BattleResultFailShow?.();
  }

  jumpBattle(): void {
    const end = BattleMng.gInst().tongjiInfo?.gInfo;
    this.resetRound();
    if (end) BattleMng.gInst().jumpEnd(end);
    this.finish();
  }

  // ---- end ----

  /** Closes the battle. */
  end(): void {
    if (!this.battleScene) return;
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
    for (const effect of this.mapEffects) effect.dispose();
    this.mapEffects = [];
    this.reset();
    BattleMultMng.gInst().removeView();
    this.battleScene = null;
    this.battleView = null;
    BattleCamera.bindScene = null;
    BattleFlyWord.parent = null;
    this.frames.active = false;
  }

  /** Stops the present run and clears the field. */
  reset(): void {
    this.resetRound();
    BattleHeadMng.gInst().reset();
    RoleSkillBar.gInst().reset();
    BattleCamera.reset();
    BattleMng.gInst().clearList();
    BattleMng.gInst().isExiting = false;
    BattleFlyWord.clearHurtWord();
    this.curStep = 0;
    this.hadSkill = false;
    this.curJuqingIndex = 0;
    this.isFiniJqAft = false;
    this.lastAttId = '';
    this.isShowResult = false;
    this.fightBeginTime = -1;
  }

  /** What was begun goes no further. */
  resetRound(): void {
    this.runNumber++;
    clock.clearAll(this);
    BattleTimer.Reset();
    BattleTotalHurt.hideHurt();
    this.battleView?.ui.sprCitywarUI.destroyChildren();
  }

  /** A continuation that does nothing once its run has ended. */
  private guarded(go: () => void): () => void {
    const run = this.runNumber;
    return () => {
      if (run === this.runNumber && !this.isOut()) go();
    };
  }

  private run(now: number): void {
    BattleMng.gInst().run(now);
    BattleCamera.update(now);
    BattleTimer.Update(now);
  }
}

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    BattleFlowMng: typeof BattleFlowMng;
  }
}
provide('BattleFlowMng', BattleFlowMng);
