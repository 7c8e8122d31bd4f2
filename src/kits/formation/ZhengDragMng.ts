import { TableMng } from '../../core/data/TableMng';
import { ZhenType } from '../../defs/GameEnum';
import { clock, stage } from '../../engine';
import type { XiaKeInfo } from '../../proto';
import { PBxiake } from '../../state/heroes/PBxiake';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import type { ZhengItem } from './ZhengItem';

const SHORT_TAP = 500;

/** A window whose slots show their numbers during a drag. */
export interface FormationWindow {
  getSlots(): readonly ZhengItem[];
}

/** What the formation of another feature does with a hero. */
export interface FormationStore {
  place(hero: XiaKeInfo, slot: number): void;
  remove(hero: XiaKeInfo): void;
}

/** Runs the one drag of a hero between the slots of any formation. */
export class ZhengDragMng {
  static readonly instance = new ZhengDragMng();
  /** The main formation sends its changes itself; the features with one of their own enter their stores here. */
  static readonly stores = new Map<ZhenType, FormationStore>();

  dragTarget: ZhengItem | null = null;
  isDragSuc = false;
  beginTime = 0;
  private zhengView: FormationWindow | null = null;
  /** Opens what can be done with a hero of the main formation. */
  openMenu: ((hero: XiaKeInfo) => void) | null = null;

  bindUI(view: FormationWindow): void {
    this.zhengView = view;
  }

  dispose(): void {
    this.zhengView = null;
    this.dragTarget = null;
    stage.offAllCaller(this);
  }

  setImgIndexVis(visible: boolean): void {
    for (const slot of this.zhengView?.getSlots() ?? []) slot.setImgIndexVis(visible);
  }

  selectedZhen(slot: ZhengItem): void {
    if (this.dragTarget) return;
    this.isDragSuc = false;
    this.dragTarget = slot;
    this.beginTime = clock.now;
    slot.setGenVis(false);
    this.setImgIndexVis(true);
    stage.on('mouseup', this, this.onStageUp);
    stage.on('mouseout', this, this.onStageUp);
  }

  /** The pointer was released over a slot; this comes before the stage hears of it. */
  onZhenUp(target: ZhengItem): void {
    const { dragTarget } = this;
    if (!dragTarget?.genVo) return;
    if (target !== dragTarget) this.zhihunZhen(dragTarget.genVo, target.zhengIndex);
    else if (this.isShortTap() && mayLeave(dragTarget.genVo)) this.quickZhen(dragTarget, dragTarget.genVo);
    else dragTarget.putBack();
    this.isDragSuc = true;
  }

  onStageUp(): void {
    stage.offAllCaller(this);
    this.setImgIndexVis(false);
    if (!this.isDragSuc) this.dragTarget?.putBack();
    this.dragTarget = null;
    this.isDragSuc = false;
  }

  private isShortTap(): boolean {
    return clock.now - this.beginTime < SHORT_TAP;
  }

  private zhihunZhen(hero: XiaKeInfo, slot: number): void {
    const kind = this.dragTarget?.zhenType ?? ZhenType.Sys;
    if (kind === ZhenType.Sys) PBxiake.reqShangZhen(hero.id, slot);
    else ZhengDragMng.stores.get(kind)?.place(hero, slot);
  }

  private quickZhen(slot: ZhengItem, hero: XiaKeInfo): void {
    if (slot.zhenType !== ZhenType.Sys) {
      ZhengDragMng.stores.get(slot.zhenType)?.remove(hero);
      return;
    }
    slot.putBack();
    this.openMenu?.(hero);
  }
}

/** The role always stays; the protagonist stays until the story lets him go. Heroes who are only lent come and go. */
function mayLeave(hero: XiaKeInfo): boolean {
  const isLent = !TableMng.getTB('xiake').has(hero.sysId);
  if (isLent) return true;
  return !XiakeHelp.isRole(hero) && (!XiakeHelp.isTarvo(hero) || XiakeHelp.canTarvoXiazhen());
}
