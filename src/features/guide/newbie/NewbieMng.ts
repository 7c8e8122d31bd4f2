import { EventMng } from '../../../core/data/registry/EventMng';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { LOGIN } from '../../../core/net/commands';
import { SceneType } from '../../../defs/GameEnum';
import { Button, clock, type Node, type Point } from '../../../engine';
import { MainSceneHelp } from '../../../framework/MainSceneHelp';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SceneMng } from '../../../framework/SceneMng';
import type { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { CampaignGuide } from './CampaignGuide';
import { GuideWatch } from './GuideWatch';
import { guideScripts } from './guideScripts';
import {
  type NewbieEndStep,
  type NewbieFingerStep,
  type NewbiePressLvStep,
  type NewbieStep,
  NewbieStepType,
} from './guideSteps';
import { isInSight, NewbieMask } from './NewbieMask';
import { NewbieTalkHelp } from './NewbieTalkHelp';

/** A finger looks for its target when the view in front has come to rest. */
const FINGER_WAITS = 220;
/** A target that has moved further than this has left its finger. */
const MOVED = 20;
const HOLE = 150;
/** How far the frame around a button lies outside it. */
const FRAME_WIDTH = 40;
/** A target that isn't there is looked for again, so often. */
const LOOKS_AGAIN = 1000;
const MOST_MISSES = 5;
/** What comes late is there after so many looks. Otherwise the player has been led away, and is led back, so often. */
const LATE = 3;
const MOST_RETURNS = 3;
/** A window that was asked for is there by then, and a map, whose cities are asked for first. */
const OPENS_WITHIN = 2000;
const MAP_COMES_WITHIN = 4000;
/** Where a finger without a target points: the screen is held all the same. */
const NOWHERE = { x: -300, y: -300 };

/** Views that the player may use while a guide runs. */
const canClickUINameList: readonly string[] = [
  'BattleResultVictory',
  'BattleTongji',
  'BattleView',
  'Talk',
  'StoryLetter',
  'StoryChaHua',
  'ShengJi',
  'FuBenReward',
  'FuBen',
  'FuBenTZ',
  'SysOpenTip',
  'GeneralTip',
  'GeneralGetTip',
  'ToolsTips1',
  'WarSettle',
  'RecruitXiakeShow',
  'GmPlot',
  'GmNew',
  'KeZhanXiaKeUnlock',
  'ShouChong',
  'Recharge',
  'TravelMerchantPop',
  'TopLightSelect',
  'PetUnlock',
];
/** What the main menu brings back when it changes the scene. */
const AWARD_VIEWS = ['Travel', 'WanansiSys', 'BiaoJuSys', 'JiangHuWarScore', 'TopLight'];
const LEVEL_UP = 'ShengJi';

/** Steps that act by themselves; the others wait for an event. */
const ACTIVE: readonly NewbieStepType[] = [
  NewbieStepType.Finger,
  NewbieStepType.Func,
  NewbieStepType.PressUpLvType,
  NewbieStepType.Plot,
  NewbieStepType.End,
];

const fits = (view: UILayer | null, name: string): boolean => name === 'any' || Boolean(view?.uiName.includes(name));

/** Whether a finger may point there: "any" view shows the main menu, but a fight doesn't. */
const isThere = (view: UILayer | null, name: string): boolean =>
  fits(view, name) && (name !== 'any' || !SceneMng.gInst().isInBattle());

/** Holds back the touches on all views; the guide's own layer lies above. */
const block = (blocked: boolean): void => UIOpen.UnClickLayer?.(blocked);

/** The view that the player looks at. */
export function getActiveLayer(): UILayer | null {
  const scene = SceneMng.gInst().activityScene;
  if (scene?.sceneType === SceneType.Battle) return scene.uiLayer;
  return UILayerMng.gInst().gCLayer() ?? scene?.uiLayer ?? null;
}

/** A button shines while the finger points at it. */
function frameOf(target: Node): { width: number; height: number } | undefined {
  if (!(target instanceof Button) || !target.skin.includes('btn_')) return undefined;
  return { width: target.width + 2 * FRAME_WIDTH, height: target.height + 2 * FRAME_WIDTH };
}

/** A finger at its target, and how it is shown anew. */
interface Pointing {
  readonly step: NewbieFingerStep | NewbiePressLvStep;
  readonly mask: object | null;
  readonly target: Node;
  readonly place: Point;
  again(): void;
}

/** Runs the guides for new players, one after another and step by step. */
export class NewbieMng {
  private static inst: NewbieMng | null = null;

  private _curTaskData: readonly NewbieStep[] | null = null;
  private newbieStep = 0;
  private readonly watch = new GuideWatch(() => this.giveUp());
  private readonly campaign = new CampaignGuide(this);
  private pointing: Pointing | undefined;
  /** How often the player has been led back in this guide. */
  private returns = 0;

  static gInst(): NewbieMng {
    NewbieMng.inst ??= new NewbieMng();
    return NewbieMng.inst;
  }

  // ---- beginning and ending ----

  newbieLogin(): void {
    if (VexGlobal.USE_NEW_CRTROLE) return;
    this.resetData();
    NewbieTask.fillClientTasks();
    this.close();
    this.open();
    if (!NewbieTask.isHasTask()) return;
    block(true);
    this.installData();
  }

  netBreak(): void {
    Object.assign(PBnewbie, { must: 0, many: [], weak: [] });
    this.newbieLogin();
  }

  open(): void {
    const events = EventMng.instance;
    events.on(EventMng.NewbieOnEnter, this, this.newbieEnter);
    events.on(EventMng.NewbieOnExit, this, this.newbieOnExit);
    events.on(EventMng.NewbieNet, this, this.newbieNet);
    events.on(EventMng.NewbieWaitLoaded, this, this.newbieWaitLoaded);
    events.on(EventMng.NewbieLayerCntChange, this, this.newbieLayerCntChange);
    events.on(EventMng.NewbieAwardClose, this, this.NewbieAwardClose);
    this.campaign.listen();
    this.watch.begin();
  }

  close(): void {
    this.watch.end();
    EventMng.instance.offAllCaller(this);
    EventMng.instance.offAllCaller(this.campaign);
  }

  /** Begins the next guide, if none runs. The campaign's own have no script. */
  installData(): void {
    if (this.campaign.leads() || this._curTaskData) return;
    const id = NewbieTask.getCurrTaskId();
    if (id > 0) this.install(id);
  }

  install(id: number, step = 0): void {
    const steps = guideScripts[id]?.();
    if (!steps) return;
    this._curTaskData = steps;
    this.newbieStep = step;
    this.returns = 0;
    PBnewbie.curId = id;
    NewbieTask.leadBegins();
    console.log(`新手任务加载完成    开始当前任务：${id}`);
  }

  resetData(): void {
    clock.clearAll(this);
    if (PBnewbie.curId > 0) NewbieTask.leadEnds();
    PBnewbie.curId = 0;
    this._curTaskData = null;
    this.newbieStep = 0;
    NewbieMask.gInst().removeMask();
    block(false);
  }

  newbieUnClick(tag: number): void {
    if (VexGlobal.IS_APP) return;
    const { curId, must } = PBnewbie;
    console.log(
      `${tag} 新手屏蔽点击===》新手当前的任务状态: ${curId}，后端任务数据：${must}, 当前步数:${this.newbieStep}`,
    );
  }

  // ---- steps ----

  private get step(): NewbieStep | undefined {
    return this._curTaskData?.[this.newbieStep];
  }

  run(): void {
    const view = getActiveLayer();
    if (view && this.step) this.runCore(view, this.step);
  }

  private isCanAuto(): boolean {
    return this.step !== undefined && ACTIVE.includes(this.step.guigdeType);
  }

  private passed(step: NewbieStep, count = 1): void {
    if ('isIgnoreSetp' in step && step.isIgnoreSetp) return;
    this.newbieStep += count;
    // Who closed the window now would leave the guide waiting for it.
    if (this.step?.guigdeType === NewbieStepType.WaitOnNetEvent) block(true);
    // What the touch should have opened may not come: then the screen is the player's.
    clock.once(OPENS_WITHIN, this, this.holdOrFree, [], true);
    if (step.isGoon && this.isCanAuto()) this.run();
  }

  runCore(view: UILayer, step: NewbieStep): void {
    switch (step.guigdeType) {
      case NewbieStepType.Finger:
        this.point(view, step);
        return;
      case NewbieStepType.Plot:
        if (fits(view, step.uiName)) NewbieTalkHelp.createByTB(step.plotId, () => this.passed(step));
        return;
      case NewbieStepType.Func:
        if (step.func()) this.passed(step);
        return;
      case NewbieStepType.PressUpLvType:
        if (fits(view, step.uiName)) clock.once(FINGER_WAITS, this, this.showHold, [step], true);
        return;
      case NewbieStepType.End:
        this.end(step);
        return;
      default:
        if (fits(view, step.uiName)) this.passed(step);
    }
  }

  private end({ ended }: NewbieEndStep): void {
    const { curId } = PBnewbie;
    console.log(`结束本次指引--------------------------${curId}`);
    this.resetData();
    PBnewbie.end(curId);
    MainSceneHelp.refWeekGuide();
    ended?.();
  }

  private point(view: UILayer, step: NewbieFingerStep): void {
    if (step.factor && !step.factor()) {
      this.newbieStep += 1 + (step.factorFailNum ?? 0);
      if (this.isCanAuto()) this.run();
    } else if (isThere(view, step.uiName)) clock.once(FINGER_WAITS, this, this.showFinger, [step], true);
  }

  /** A view that has come to the front meanwhile is used first; afterwards the step runs again. */
  private showFinger(step: NewbieFingerStep, misses = 0): void {
    if (!isThere(getActiveLayer(), step.uiName)) return;
    const mask = NewbieMask.gInst();
    const { talkId = '', isHideFingerEff = false, isForce = true } = step;
    const target = step.target();
    if (!target || target.destroyed || !isInSight(target)) {
      if (misses >= LATE && this.leadBack()) return;
      console.log('新手指引找不到目标===');
      mask.showMaskDir(NOWHERE, this, () => {}, 60, talkId, isHideFingerEff, isForce);
      clock.once(LOOKS_AGAIN, this, this.lookAgain, [step, misses + 1], true);
      return;
    }
    const middle = GeomHelp.middleOf(target);
    const point = { x: middle.x + (step.disX ?? 0), y: middle.y + (step.disY ?? 0) };
    const touched = () => {
      // The answer to an earlier touch may have come while the finger was shown.
      if (step.factor && !step.factor()) {
        this.run();
        return;
      }
      this.passed(step);
      PBnewbie.sendNewbieLog(step.sendId ?? 0);
      if (step.act) step.act();
      else target.event('click');
    };
    const frame = isHideFingerEff ? undefined : frameOf(target);
    mask.showMaskDir(point, this, touched, HOLE, talkId, isHideFingerEff, isForce, true, { ...step, frame });
    this.keepPointing(step, target, () => this.showFinger(step));
  }

  /** A hero who can rise no further has no button for it. */
  private showHold(step: NewbiePressLvStep): void {
    const { pressLvSysId, pressLvLimit } = step;
    const target = step.target();
    if (target) {
      NewbieMask.gInst().showMaskPressLv(target, pressLvSysId, pressLvLimit, () => this.passed(step));
      this.keepPointing(step, target, () => this.showHold(step));
    } else this.passed(step);
  }

  private keepPointing(step: Pointing['step'], target: Node, again: () => void): void {
    this.pointing = { step, mask: NewbieMask.gInst().shown, target, place: GeomHelp.middleOf(target), again };
    clock.loop(LOOKS_AGAIN, this, this.follow, [], true);
  }

  /** Under another view or a fight the touch would do what nobody sees. When its own view is back, so is the finger. */
  private stopPointing(view: UILayer | null): void {
    const { pointing } = this;
    const isShown = pointing?.step === this.step && pointing?.mask === NewbieMask.gInst().shown;
    if (pointing && isShown && !isThere(view, pointing.step.uiName)) NewbieMask.gInst().removeMask();
  }

  /** Views move with the window's size, and lists with what arrives: the finger goes with its target. */
  private follow(): void {
    const { pointing } = this;
    if (!pointing || pointing.target.destroyed || pointing.mask !== NewbieMask.gInst().shown) {
      clock.clear(this, this.follow);
      return;
    }
    const { x, y } = GeomHelp.middleOf(pointing.target);
    const { place } = pointing;
    if (Math.hypot(x - place.x, y - place.y) > MOVED) pointing.again();
  }

  /** What a finger points at may come late. When it doesn't come at all, the guide is over and frees the screen. */
  private lookAgain(step: NewbieFingerStep, misses: number): void {
    if (misses < MOST_MISSES) {
      this.showFinger(step, misses);
      return;
    }
    this.giveUp();
  }

  /**
   * A fight or a late answer may have led the player away from where the guide was. It goes on from the last step whose
   * target he can see, unless that could cost twice.
   */
  private leadBack(): boolean {
    const view = getActiveLayer();
    const done = this._curTaskData?.slice(0, this.newbieStep) ?? [];
    const canPoint = (step: NewbieFingerStep) =>
      isThere(view, step.uiName) && step.factor?.() !== false && Boolean(step.target());
    const last = done.findLastIndex(
      (step) => step.guigdeType === NewbieStepType.Finger && (step.isPaid || canPoint(step)),
    );
    const step = done[last];
    const isFree = step?.guigdeType === NewbieStepType.Finger && !step.isPaid;
    if (!isFree || this.returns >= MOST_RETURNS) return false;
    this.returns++;
    this.newbieStep = last;
    this.run();
    return true;
  }

  /** No window is open, and the guide waits in one: nothing else would lead there, and no other guide begin. */
  private returnToWindow(): void {
    const { step } = this;
    if (!step || UILayerMng.gInst().getLayerCount() > 0 || SceneMng.gInst().isInBattle()) return;
    if (!fits(getActiveLayer(), step.uiName) && !this.leadBack()) this.leave();
  }

  /** What the guide waits for doesn't come: it is over, the screen is free, and the next one may begin. */
  private giveUp(): void {
    const { curId } = PBnewbie;
    if (curId > 0) console.log(`新手指引等不到下一步，结束：${curId}`);
    this.leave();
  }

  private leave(): void {
    const { curId, must } = PBnewbie;
    this.resetData();
    if (curId === 0) return;
    if (curId === must) PBnewbie.end(must);
    clock.once(LOOKS_AGAIN, this, this.newbieLayerCntChange);
  }

  /** What the last touch had asked may have got lost with the line: the finger comes back, unless that could cost twice. */
  private pointAgain(): void {
    const view = getActiveLayer();
    if (!view || !this.step || this.isCanAuto()) return;
    const steps = this._curTaskData?.slice(0, this.newbieStep) ?? [];
    const last = steps.findLastIndex(({ guigdeType }) => ACTIVE.includes(guigdeType));
    const touched = steps[last];
    if (touched?.guigdeType !== NewbieStepType.Finger || !fits(view, touched.uiName)) return;
    this.newbieStep = touched.isPaid ? this.newbieStep + 1 : last;
    this.run();
  }

  /** A finger of the campaign, which belongs to no script. */
  show(step: NewbieFingerStep): void {
    const view = getActiveLayer();
    if (view) this.runCore(view, { ...step, isIgnoreSetp: true });
  }

  // ---- events ----

  private newbieEnter(): void {
    const view = getActiveLayer();
    this.stopPointing(view);
    if (!NewbieTask.isHasTask()) block(false);
    if (!NewbieTask.isHasTask() || !view) return;
    const hasOwnTask = PBnewbie.curId > 0;
    if (!hasOwnTask && this.campaign.enter(view)) return;
    this.holdOrFree();
    console.log(`新手界面名称===  ${view.uiName}`);
    const { WaitOnEnterEvent, Finger, Plot, PressUpLvType } = NewbieStepType;
    this.runIf(WaitOnEnterEvent, Finger, Plot, PressUpLvType);
  }

  /** The screen is held where the guide is at work. */
  private holdOrFree(): void {
    const view = getActiveLayer();
    block(view !== null && PBnewbie.curId > 0 && !this.isElsewhere(view) && !this.mayUse(view));
  }

  /** The guide waits for another view: the player may use this one, and close it. */
  private isElsewhere(view: UILayer): boolean {
    return this.step !== undefined && !fits(view, this.step.uiName);
  }

  /** During a guide of the server the campaign's views stay closed. */
  private mayUse(view: UILayer): boolean {
    if (ReachTarget.haveTarget()) return true;
    return !fits(view, 'FuBenReward') && canClickUINameList.some((name) => fits(view, name));
  }

  private newbieOnExit(path: string): void {
    if (!NewbieTask.isHasTask()) return;
    console.log(`新手界面退出===  ${path}`);
    // In a fight no view enters afterwards that would free the screen.
    const isHeld = this.campaign.points() || (PBnewbie.curId > 0 && this.newbieStep > 0);
    if (isHeld) block(!SceneMng.gInst().isInBattle() && !path.includes('BattleTongji'));
    const { step } = this;
    if (step?.guigdeType === NewbieStepType.WaitOnExitEvent && path.includes(step.uiName)) this.passed(step);
  }

  private newbieNet(cmd: number): void {
    if (cmd === LOGIN) this.pointAgain();
    const { step } = this;
    if (step?.guigdeType !== NewbieStepType.WaitOnNetEvent) return;
    this.watch.hear(cmd);
    if (step.cmds.includes(cmd)) this.run();
  }

  private newbieWaitLoaded(flag: number): void {
    console.log(`新手数据加载========flag:${flag}`);
    NewbieTask.willChangeScene = false;
    if (!NewbieTask.isHasTask()) {
      block(false);
      return;
    }
    if (flag === 0) {
      this.installData();
      clock.once(OPENS_WITHIN, this, this.returnToWindow, [], true);
    }
    const { step } = this;
    const view = getActiveLayer();
    if (!this._curTaskData || !view) return;
    this.holdOrFree();
    if (step?.guigdeType !== NewbieStepType.WaitLoadFinish || step.wiatLoadFlag !== flag) return;
    // The pop-up that shows comes first; its end is an event too.
    if (this.newbieStep === 0 && ReachTarget.needsRoom()) console.log('新手状态中，先弹其他UI');
    else this.run();
  }

  /** A window or a notice has gone. Where none is left, a guide may begin. */
  private newbieLayerCntChange(): void {
    if (UILayerMng.gInst().getLayerCount() > 0) return;
    if (NewbieTask.willChangeScene) {
      clock.once(MAP_COMES_WITHIN, this, this.stayHere, [], true);
      return;
    }
    const view = getActiveLayer();
    if (view && PBnewbie.curId === 0) this.campaign.enter(view);
    this.newbieWaitLoaded(0);
  }

  /** Whoever has gone elsewhere before the map has come isn't taken there any more. */
  private stayHere(): void {
    if (!NewbieTask.willChangeScene) return;
    NewbieTask.willChangeScene = UILayerMng.sceneLoading;
    this.newbieLayerCntChange();
  }

  private NewbieAwardClose(): void {
    const { step } = this;
    const views = UILayerMng.gInst();
    if (step?.guigdeType !== NewbieStepType.CloseAwardLayerEvent) return;
    views.removeByName(LEVEL_UP);
    const view = getActiveLayer();
    if (AWARD_VIEWS.some((name) => fits(view, name))) this.passed(step);
  }

  private runIf(...kinds: readonly NewbieStepType[]): void {
    if (this.step && kinds.includes(this.step.guigdeType)) this.run();
  }

  /** The map of the chapters is about to walk on. */
  NewbieFubenMapWalkBegin(): void {
    this.campaign.walkBegins();
  }

  pointAtChapter(): void {
    this.campaign.guideFubenMapUnit();
  }

  /** For testers: does what the guide waits for. */
  gmRun(): void {
    NewbieMask.gInst().gmNext();
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    NewbieMng: typeof NewbieMng;
  }
}
provide('NewbieMng', NewbieMng);
