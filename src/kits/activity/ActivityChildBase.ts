import { EventMng } from '../../core/data/registry/EventMng';
import { ScreenScript } from '../../core/host/plugins/ScreenScript';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import type { LayoutView, Node } from '../../engine';
import { RedTipMng } from '../../framework/RedTipMng';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { Timed } from '../../framework/Timed';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';

const SHORTEST_ITEM = 3;

/**
 * A page of an activity window. Its layout is made when the page is first shown:
 *
 *     export class SignIn extends ActivityChildBase<SignInUI> {
 *       override funId = SysId.SIGN_IN;
 *       override tabSkin = 'res/activityfuli/tab_mrqd.png';
 *       constructor() { super(SignInUI); }
 *       override updateInfo(): void { this.ui.lb_days.text = String(PBsignin.days); }
 *     }
 */
export abstract class ActivityChildBase<UI extends LayoutView = LayoutView> extends Timed {
  /** The page's system, or a number of the window's own. */
  funId = 0;
  /** Whether the page belongs to an activity, and goes with it, or to an ordinary system. */
  isActSys = true;
  titleSkin = '';
  tabSkin = '';
  /** The row of the rules text in table `shuoming`; 0 for none. */
  smId = 0;
  /** Types and ids of the resources in the window's top bar. */
  resList: number[] = [];
  resIds: number[] = [];

  /** The layout's nodes, from `createNode` on. */
  ui!: UI;
  /** The layout while the page is live. */
  scene: UI | null = null;
  offY = 0;
  /** Pages set these two when they have filled themselves and when their first answer has come. */
  isVisited = false;
  isNet = false;
  isdelete = false;

  private parentNode: Node | null = null;
  private initEnd = false;

  constructor(private readonly layout: new () => UI) {
    super();
  }

  protected override get canvas(): Node | null {
    return this.scene;
  }

  // ---- what a page may add ----

  /** Makes the layout; pages call the base first and then bind their buttons. */
  createNode(): void {
    this.ui = new this.layout();
    this.scene = this.ui;
    this.parentNode?.addChild(this.scene);
    ScreenScript.settle(this.scene);
  }

  /** The page is shown, for the first time or again. */
  updateInfo(): void {}

  /** Runs every second while the page is the current one. */
  updateTime(): void {}

  onEnter(): void {}

  /** The page's own red dots; its tab's dot is `isRed`. */
  refreshRedTip(): void {}

  isRed(): boolean {
    return RedTipMng.getRedStatus(this.funId);
  }

  /** Another page of the window is shown. */
  hide(): void {}

  /** Whether the window shows the page at all. */
  checkValid(): boolean {
    if (!this.isActSys) return SysOpenMng.gInst().checkOpenSys(this.funId, false);
    return ActivityHelp.checkSysValid(this.funId);
  }

  dispose(): void {
    EventMng.instance.offAllCaller(this);
    this.deleteBaseTimer(0, true);
    this.parentNode = null;
    this.scene?.destroy();
    this.scene = null;
    this.isdelete = true;
    this.isVisited = false;
    this.isNet = false;
  }

  // ---- services ----

  /** Whether the page is ready for messages of the server. */
  checkStatus(): boolean {
    return this.scene !== null && this.isVisited && this.isNet;
  }

  /** Takes the resources of the top bar from a text like "300:105_0,111_5|301:106_0", where 300 is the key. */
  changResIcon(text: string, key: number): void {
    const group = text.split('|').find((part) => Number(part.split(':')[0]) === key) ?? '';
    const items = (group.split(':')[1] ?? '').split(',').filter((item) => item.length >= SHORTEST_ITEM);
    this.resList = items.map((item) => Number(item.split('_')[0]));
    this.resIds = items.map((item) => Number(item.split('_')[1]));
  }

  // ---- called by the window ----

  init(parentNode: Node, offY: number): void {
    this.parentNode = parentNode;
    this.offY = offY;
  }

  show(): void {
    this.load();
  }

  /** The page reaches the lower edge of the screen. */
  resize(): void {
    this.scene?.size(ScreenInfo.width, ScreenInfo.height);
  }

  private load(): void {
    if (!this.parentNode || this.parentNode.destroyed) return;
    if (!this.initEnd) {
      this.initEnd = true;
      this.createNode();
      this.resize();
    }
    if (this.scene) this.updateInfo();
  }
}
