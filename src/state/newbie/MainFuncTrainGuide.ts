/*
 * Keeps one shared record of which training guide runs and how far it has come, and points the
 * player at the button for the present step. Setting a type starts at step 0, other code moves the
 * step, and checkGuide then acts on it. The touch callbacks open views but leave the step alone.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { SysId } from '../../defs/SysId';
import type { Node } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { FuncBtnHelp } from '../FuncBtnHelp';
import { pointAt } from './pointAt';

export enum TrainGuideType {
  NONE = 0,
  /** From the campaign to the divine arms. */
  FB_GOD = 1,
}

const STEPS = 5;
const MENU = 'main/MainFuncTrain';

/** Leads a new player from the campaign through the training menu to the divine arms. */
export class MainFuncTrainGuide {
  private static inst: MainFuncTrainGuide | null = null;

  guideType = TrainGuideType.NONE;
  guideStep = 0;

  static gInst(): MainFuncTrainGuide {
    MainFuncTrainGuide.inst ??= new MainFuncTrainGuide();
    return MainFuncTrainGuide.inst;
  }

  /**
   * Resets the step too, so setStep has to come after it.
   */
  setGuideType(type: TrainGuideType): void {
    this.guideType = type;
    this.guideStep = 0;
  }

  setStep(step: number): void {
    this.guideStep = step;
  }

  nextStep(): void {
    if (this.guideType !== TrainGuideType.NONE) this.guideStep++;
  }

  finishGuide(): void {
    this.setGuideType(TrainGuideType.NONE);
  }

  /**
   * Steps 0, 3 and 4 point at nothing; from 5 on the guide ends, which sets type and step back to
   * 0.
   */
  checkGuide(): void {
    if (this.guideType === TrainGuideType.NONE) this.guideStep = 0;
    else if (this.guideStep >= STEPS) this.finishGuide();
    else if (this.guideStep === 1)
      this.pointAt(FuncBtnHelp.getBtnInfo(SysId.GOD_ARMS).uicomp, () => UIOpen.PeiyangViewShow?.());
    else if (this.guideStep === 2) this.pointAt(this.menuEntry(), () => this.openGodArms());
  }

  /**
   * Null while the menu isn't found or gives no button; then nothing is pointed at and the step
   * stays.
   */
  private menuEntry(): Node | null {
    const menu = UILayerMng.gInst().getLayerByName(MENU) as { btnImg?(sysId: SysId): Node | undefined } | null;
    return menu?.btnImg?.(SysId.GOD_ARMS) ?? null;
  }

  private openGodArms(): void {
    UILayerMng.gInst().removeByName(MENU);
    SysOpenMng.gInst().OpenSys(SysId.GOD_ARMS);
  }

  private pointAt(node: Node | null, touched: () => void): void {
    if (node) pointAt(FuncBtnHelp.getGlobalPos(node), touched);
  }
}
