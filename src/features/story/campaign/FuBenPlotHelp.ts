import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { StoryConst } from '../../../defs/StoryConst';
import { SysId } from '../../../defs/SysId';
import { clock, type Node, type Point } from '../../../engine';
import { type ReachCallTime, ReachTarget } from '../../../framework/ReachTarget';
import type { UILayer } from '../../../framework/UILayer';
import { BottomShowType } from '../../../framework/UIType';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { FuBenMapHelp } from './map/FuBenMapHelp';
import { PBfuben } from './PBfuben';
import { ALL_PASSED, CHAPTER_PASSED, getAftBtlStoryData, getBattlePass, getStoryData } from './progress';
import type { FuBen } from './stage/FuBen';

/** From this stage on the main menu shows in the campaign. */
const MENU_STAGE = 445;
const JUMP_BELOW_TOP = 39;
const UNLOCK_TIME = 500;

/** When a stage's stories may be skipped; any other value means always. */
enum SkipRule {
  notBefore = 1,
  notAfter = 2,
  never = 3,
}

type StoryStep = (view: FuBen, ...args: readonly unknown[]) => void;

/** What the view of a chapter does when its story asks for it. */
const STORY_STEPS: Readonly<Record<string, StoryStep>> = {
  [StoryConst.lockrole]: (view, locked) => lockRole(view, Boolean(locked)),
  [StoryConst.fubenbattle]: (view) => view.onClickBattle(),
  [StoryConst.movecamera]: (view, from, to, time) => view.map?.moveCamera(from as Point, to as Point, Number(time)),
  [StoryConst.storyend]: (view) => endStory(view),
  [StoryConst.biaotistatus]: (view, shown) => view.animaTitle(Boolean(shown)),
  [StoryConst.playOtherMusi]: (view, music, used) => {
    view.bgMusicId = used ? String(music) : view.getMusicId();
    view.playBgMusic();
  },
  [StoryConst.fubenmapcg]: (view, mapId) => view.addMapElement(Number(mapId)),
};

/** Who taps his way through a story doesn't touch what then comes up under his finger; the guide's finger he may. */
function restAfterStory(): void {
  UIOpen.UnClickLayer?.(true, FuBenPlotHelp);
  clock.once(UNLOCK_TIME, FuBenPlotHelp, () => UIOpen.UnClickLayer?.(false, FuBenPlotHelp));
}

/** While the story holds the role, nothing of the screen's own can be used. */
function lockRole(view: FuBen, locked: boolean): void {
  if (!locked) restAfterStory();
  const hasMenu = FuBenPlotHelp.CanShowBmtMenu();
  view.setLockHide(!locked);
  view.closeStatus(!locked && !hasMenu);
  FuBenPlotHelp.setBottomUIVisible(view, !locked && hasMenu);
  view.topRes?.setVisible(!locked);
}

function endStory(view: FuBen): void {
  FuBenMapHelp.unclickBtn = false;
  view.setJumpStatus(true);
  // After the story before a fight comes the fight, unless the story has taken its place; asked again, the same story
  // would only play once more.
  const isStageOpen = view.viewBattlePass === getBattlePass();
  const isFightNext = isStageOpen && FuBenPlotHelp.plotFront && (use('StoryMng')?.gInst().noSlotData() ?? true);
  if ((!isFightNext && FuBenPlotHelp.checkPlaySlot()) || FuBenPlotHelp.callGuideBattleEnd(false)) return;
  view.dealPass();
}

/** Which stories of the campaign play now, and what the player may do meanwhile. */
export class FuBenPlotHelp {
  /** The story that plays, or played last, stands before its fight. */
  static plotFront = false;

  static haveStoryPlay() {
    const stage = getBattlePass();
    const isOver = stage === CHAPTER_PASSED || stage === ALL_PASSED;
    const slots = isOver ? getAftBtlStoryData(PBfuben.msg_GC_3741?.pass ?? 0) : getStoryData(stage);
    if (slots.length > 0) FuBenPlotHelp.plotFront = !isOver;
    return slots;
  }

  /** Looks for the next story; true when it plays somewhere else. */
  static checkPlaySlot(): boolean {
    const stories = use('StoryMng')?.gInst();
    if (!stories) return false;
    if (!stories.getWantPlaySlot()) {
      const slots = FuBenPlotHelp.haveStoryPlay();
      if (slots.length > 0) stories.saveStoryData(slots);
    }
    const wanted = stories.getWantPlaySlot();
    if (!wanted || wanted.funcId === SysId.FUBEN) return false;
    stories.playByOtherFunc(wanted.funcId);
    return true;
  }

  static CanShowBmtMenu(): boolean {
    return (PBfuben.msg_GC_3741?.pass ?? 0) >= ConstHelp.getConstNumber(MENU_STAGE);
  }

  static setBottomUIVisible(view: UILayer, shown: boolean): void {
    view.mainBottomShow = shown ? BottomShowType.Show : BottomShowType.Hide;
    EventMng.instance.event(EventMng.ShowBottomUI, view.mainBottomShow);
  }

  static StoryEventCall(view: FuBen, [kind, ...args]: readonly unknown[]): void {
    STORY_STEPS[String(kind)]?.(view, ...args);
  }

  /** After the last story of a stage the guide may take the player elsewhere; true when it does. */
  static callGuideBattleEnd(afterFight: boolean): boolean {
    const hasMore = TableMng.v_s('trunk_event', PBfuben.msg_GC_3741?.pass ?? 0, 'juqinghou') !== '';
    const isLast = afterFight ? !hasMore : !hasMore || !FuBenPlotHelp.plotFront;
    if (!isLast || !NewbieTask.isBattleToGuide()) return false;
    console.log('新手战斗后返回=====================');
    EventMng.instance.event(EventMng.NewbieBattleToFuben);
    return true;
  }

  // ---- skipping ----

  /** The first chapter is read to its end. */
  static canJumpPlot(): boolean {
    return PBfuben.passChap > 1;
  }

  static getJumpStautsByTB(): boolean {
    const next = getBattlePass();
    if (next === ALL_PASSED) return false;
    const stage = next === CHAPTER_PASSED ? (PBfuben.msg_GC_3741?.pass ?? 0) : next;
    const rule: SkipRule = TableMng.v_n('trunk_event', stage, 'tgjqpb');
    if (rule === SkipRule.never) return false;
    return rule !== (FuBenPlotHelp.plotFront ? SkipRule.notBefore : SkipRule.notAfter);
  }

  /** In a published build only roles that the server knows as old ones may skip. */
  static getNetJumpStatus(): boolean {
    if (!VexGlobal.CAN_JUMP_PLOT || !FuBenPlotHelp.getJumpStautsByTB()) return false;
    return VexGlobal.DEV === '' || (PBrole.rBInfo?.isOld ?? false);
  }

  static getTbJumpStatus(): boolean {
    return FuBenPlotHelp.getNetJumpStatus() && PBrole.isCreateRole;
  }

  /** In a mini-game container the button keeps clear of the container's own. */
  static setJumpPos(button: Node): void {
    const top = ScreenAdapt.getMiniResTop();
    if (VexGlobal.miniGameTopHei > 0 && top > 0) button.y = top + JUMP_BELOW_TOP;
  }

  /** At the end of a chapter, the pop-ups that have waited for it. */
  static showRecuit(moment: ReachCallTime): void {
    if (getBattlePass() < 0 && (use('StoryMng')?.gInst().noSlotData() ?? true)) ReachTarget.show(moment);
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    FuBenPlotHelp: typeof FuBenPlotHelp;
  }
}
provide('FuBenPlotHelp', FuBenPlotHelp);
