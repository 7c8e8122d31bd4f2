import { ConstHelp } from '../core/ConstHelp';
import { provide, use } from '../core/registry/helpers';
import { ScreenAdapt } from '../core/ScreenAdapt';
import { TableMng } from '../core/TableMng';
import { VexGlobal } from '../core/VexGlobal';
import { SysId } from '../defs/GameEnum';
import type { Node } from '../engine';
import { type ReachCallTime, ReachTarget } from '../ui/framework/ReachTarget';
import { PBfuben } from './PBfuben';
import { ALL_PASSED, CHAPTER_PASSED, getAftBtlStoryData, getBattlePass, getStoryData } from './progress';

/** From this stage on the main menu shows in the campaign. */
const MENU_STAGE = 445;
const JUMP_BELOW_TOP = 39;

/** When a stage's stories may be skipped; any other value means always. */
enum SkipRule {
  notBefore = 1,
  notAfter = 2,
  never = 3,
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
    return VexGlobal.DEV === '' || (use('PBrole')?.rBInfo?.isOld ?? false);
  }

  static getTbJumpStatus(): boolean {
    return FuBenPlotHelp.getNetJumpStatus() && (use('PBrole')?.isCreateRole ?? false);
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

declare module '../core/registry/helpers' {
  interface Helpers {
    FuBenPlotHelp: typeof FuBenPlotHelp;
  }
}
provide('FuBenPlotHelp', FuBenPlotHelp);
