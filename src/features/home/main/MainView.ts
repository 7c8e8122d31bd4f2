/*
 * Builds and runs the screen over the city and the world map: it creates the parts, passes server
 * messages and events on to them, and decides what shows in which scene. Its nodes lie in two
 * trees, the view's own layout and the overlay sceneDyn, which hangs on the stage's UI layer and
 * so has to be shown, hidden and destroyed separately. While another scene is in front, much of
 * the refreshing is skipped, and onEnter makes up for it. The owning scene calls
 * setSceneDynVisible, which switches between city and map.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { provide, use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { PlugAnchor } from '../../../core/host/plugins/PlugAnchor';
import { StageLayers } from '../../../core/host/StageLayers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { NEW_DAY } from '../../../core/net/commands';
import { AttrId, ResPos, SceneType } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { TiaozhanTabType } from '../../../defs/TiaozhanTabType';
import { type Node, Sprite } from '../../../engine';
import { ClientRedMng } from '../../../framework/ClientRedMng';
import { isMarked } from '../../../framework/feature';
import type { MainBars } from '../../../framework/MainBars';
import { SceneMng } from '../../../framework/SceneMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { BottomShowType, TopShowType } from '../../../framework/UIType';
import { MainTopActivityBar } from '../../../kits/activity/MainTopActivityBar';
import type { GC_2585 } from '../../../proto';
import { TiaozhanHelp } from '../../../state/challenge/TiaozhanHelp';
import { PBchat } from '../../../state/chat/PBchat';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { TaskHelp } from '../../../state/task/TaskHelp';
import { MainRoleInfo } from '../../../ui/widgets/MainRoleInfo';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { MainAnimaHelp } from './MainAnimaHelp';
import { MainBtnClick } from './MainBtnClick';
import { MainEventIcons } from './MainEventIcons';
import { MainLBIcon } from './MainLBIcon';
import { MainTaskButtons } from './MainTaskButtons';
import { MainViewUI } from './MainView.ui';
import { MainViewDynUI } from './MainViewDyn.ui';

const OVERLAY_ORDER = 8;
const SIDE_PITCH = 138;
const TICK = 1000;

const CITY_RESOURCES = [AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao];
const JIANGHU_RESOURCES = [AttrId.JiangHuLing, AttrId.YuanJunLing, AttrId.YuanBao];
const CHALLENGES = [TiaozhanTabType.Tiaozhan, TiaozhanTabType.Leitai, TiaozhanTabType.XianShi];

/**
 * Each name is both a node of the layout and the key that isMarked is asked for, so the two must
 * be renamed together.
 */
const BOTTOM_DOTS = [
  'img_red_xiake',
  'img_red_cultivate',
  'img_red_cont',
  'img_red_fight',
  'img_red_bag',
  'img_bag_x',
] as const;
/** These shine only when they lead somewhere. */
const OPENED_LATER = [
  ['btn_cultivate', SysId.PEIYANG],
  ['btn_cont', SysId.FACTION],
  ['btn_fight', SysId.JIANGHU],
] as const;
const SIDE_DOTS = ['img_red_timeplay', 'img_red_more', 'img_red_task', 'img_red_biaoju'] as const;

/**
 * Four of these also stand in CHAPTER_COMMANDS: they redraw the plaque and may open a waiting
 * chapter too. 3803 and 3964 just redraw it.
 */
const TASK_COMMANDS = [3802, 3803, 3804, 3962, 3963, 3964] as const;
const CHAPTER_COMMANDS = [3802, 3804, 3962, 3963] as const;
const RED_DOT_COMMANDS = [1204, 1002, 3772, 3742] as const;

/** The screen over the main city and the world map: role, resources, main buttons, icons. Its scene owns it. */
export class MainView extends UILayer<MainViewUI> implements MainBars {
  /** Lies on the screen beside the view's own layout and is shown by rules of its own. */
  readonly sceneDyn = new MainViewDynUI();
  readonly mainBtnClick = new MainBtnClick();
  /**
   * The parts below take nodes of sceneDyn, so it must stay declared before them. Fields are set
   * up only after super() returns, hence init() must not be reached from the base constructor.
   */
  readonly leftBtmIcon = new MainLBIcon(this.sceneDyn.dynIcon);
  readonly activiIconShow = new MainTopActivityBar(this.sceneDyn.spr_topact);
  /** What the world map adds to the view. */
  readonly jiangHu = this.makeHud();
  private readonly tasks = new MainTaskButtons(this.sceneDyn);
  /**
   * Null until init() has run, which is why other methods reach it with `?.` or check it first.
   */
  private roleInfo: MainRoleInfo | null = null;
  private topRes: TopResShow | null = null;
  private eventIcons: MainEventIcons | null = null;

  constructor(private readonly justFuncScene = false) {
    super(MainViewUI);
  }

  override init(): void {
    super.init();
    this.hear(TASK_COMMANDS, () => this.updateTasks());
    // The command goes along because 3804 treats the first chapter differently.
    for (const cmd of CHAPTER_COMMANDS) this.hear(cmd, () => this.openWaitingChapter(cmd));
    this.hear(5397, ({ state }) => {
      if (state === 0) use('JieYiHelp')?.OpenJieYiProg();
    });
    // checkMingwang comes before the dots are read, so that they show its result.
    this.hear(RED_DOT_COMMANDS, () => {
      use('ItemHelp')?.checkMingwang();
      this.refreshRedTip();
    });
    this.hear(NEW_DAY, () => this.showOpened());
    this.hear(2585, (message) => this.receiveRedPacket(message));
    if (VexGlobal.shangshiCgUI()) this.useReviewSkins();
    this.roleInfo = new MainRoleInfo();
    this.ui.top_left.addChild(this.roleInfo.node).pos(12, 14);
    this.mainBtnClick.bindBottom(this.ui);
    // A child of the stage's layer and not of this view: neither hiding nor destroying the view's
    // own layout takes it along.
    StageLayers.uiLayer.addChild(this.sceneDyn).zOrder = OVERLAY_ORDER;
    this.mainBtnClick.bindDyn(this.sceneDyn);
    this.sceneDyn.btn_gm.visible = VexGlobal.SHOW_GM_BTN;
    this.jiangHu?.Init();
    // Needs both trees: the order's holder is placed in the view at a point read from the overlay.
    this.eventIcons = new MainEventIcons(this.sceneDyn, this.makeOrderHolder(), this.justFuncScene);
    this.topRes = TopResShow.create(this, CITY_RESOURCES, ResPos.MainInfo);
    use('ItemHelp')?.checkMingwang();
    this.shows(() => this.updateButtons());
    this.shows(() => this.updateInfo(), this.sceneDyn);
    this.shows(() => this.chatRedTip(), this.sceneDyn);
    this.listen();
    this.every(TICK, () => this.tick());
    ClientRedMng.updateReds();
    use('NewbieFinger')?.gInst().init();
  }

  override onEnter(): void {
    super.onEnter();
    this.updateInfo();
    this.refreshRedTip();
    this.LocationRightBtns();
    // With a view open the bars stay as they are; showing them here would undo what a half-screen
    // view has hidden.
    if (UILayerMng.gInst().getLayerCount() === 0 && !SceneMng.unCheckLayerC) this.showTopAndBot();
    this.updateTasks();
    console.log('Main onEnter');
  }

  override refreshRedTip(): void {
    // The first look comes when all parts are there.
    if (!this.scene || !this.roleInfo || this.isBehind) return;
    for (const name of BOTTOM_DOTS) this.ui[name].visible = isMarked(name);
    for (const name of SIDE_DOTS) this.sceneDyn[name].visible = isMarked(name);
    this.roleInfo.refreshRedTip();
    this.activiIconShow.refreshRedTip();
    this.jiangHu?.refreshRedTip();
  }

  /**
   * The icons at the left and the activities may miss messages behind another scene, since
   * updateInfo draws them anew on return. The map's part and the event icons get each message
   * wherever the player is.
   */
  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    if (!this.isBehind) {
      this.leftBtmIcon.netResponse(cmd);
      if (!this.isJiangHuHide()) this.activiIconShow.netResponse(cmd);
    }
    this.jiangHu?.netResponse(cmd);
    this.eventIcons?.netResponse(cmd);
  }

  /**
   * Hiding touches just the overlay and the map's part; the base class hears only of the showing.
   * The map's part comes back only if the map is the present scene.
   */
  override visibleByUIChange(visible: boolean): void {
    this.sceneDyn.visible = visible;
    if (this.jiangHu) this.jiangHu.sceneJiangHu.visible = visible && this.isJiangHuHide();
    if (visible) super.visibleByUIChange(true);
  }

  override dispose(): void {
    // A second call must stop here, before it reaches parts that are already disposed of.
    if (this.isdelete) return;
    this.jiangHu?.dispose();
    this.leftBtmIcon.dispose();
    this.activiIconShow.dispose();
    this.tasks.dispose();
    this.eventIcons?.dispose();
    // Goes after the parts that were built on its nodes, and by hand because the view doesn't
    // contain it.
    this.sceneDyn.destroy();
    super.dispose();
  }

  showTopAndBot(): void {
    this.onOpenHalfUI(TopShowType.ShowAll);
    this.onShowBottomUI(BottomShowType.Show);
    SceneMng.gInst().activityScene?.ShowByUIChange();
  }

  onOpenHalfUI(kind: TopShowType): void {
    // The event can arrive before the layout exists. Afterwards ShowLeft hides just the right
    // side, Hide both; the resources follow the left side.
    if (!this.scene) return;
    this.ui.top_right.visible = kind === TopShowType.ShowRight || kind === TopShowType.ShowAll;
    this.ui.top_left.visible = kind !== TopShowType.Hide;
    this.topRes?.setVisible(kind !== TopShowType.Hide);
  }

  onShowBottomUI(kind: BottomShowType): void {
    if (this.scene) this.ui.bottom_c.visible = kind !== BottomShowType.Hide;
  }

  /** Called by the scene when it comes and goes. */
  setSceneDynVisible(visible: boolean): void {
    console.log('setSceneDynVisible==>', visible);
    this.sceneDyn.visible = visible;
    this.showJiangHu(visible);
  }

  updateInfo(): void {
    // Nothing is lost by returning here: onEnter calls this again when the scene comes back.
    if (this.isBehind) return;
    this.topRes?.updateShow();
    this.leftBtmIcon.updateInfo();
    this.roleInfo?.updateInfo();
    this.updateActivities();
    this.updateButtons();
  }

  /**
   * Unlike updateInfo it doesn't ask isBehind, so a mission's message changes the plaque even
   * while another scene is in front.
   */
  updateTasks(): void {
    this.tasks.update();
  }

  chatRedTip(): void {
    this.sceneDyn.red_chat.visible = PBchat.armyUnreadMsg || PBchat.getMainPrivateTip();
    this.showNewestWords();
    this.leftBtmIcon.updateInfo();
  }

  animateToMainBtn(sysId: number): void {
    MainAnimaHelp.animateToMainBtn(sysId, this.getBtnComp(sysId));
  }

  /** The button that stands for a system. */
  getBtnComp(sysId: number): Node | undefined {
    // An icon in the activity bar takes precedence over the fixed buttons. The result is undefined
    // when neither has one for the system.
    const icon = this.activiIconShow.getActUnit(sysId);
    return icon?.prefabObj.img_bg ?? MainAnimaHelp.getBtn(sysId, this.ui, this.sceneDyn);
  }

  /**
   * True over the world map, that is, when the map's part shows and the activities don't; callers
   * negate it for the latter.
   */
  isJiangHuHide(): boolean {
    return SceneMng.gInst().isIn(SceneType.JiangHu);
  }

  /** The side buttons stand one above the other, without gaps for those that aren't open. */
  LocationRightBtns(): void {
    const { btn_more, btn_task, btn_timeplay, btn_biaoju, box_right } = this.sceneDyn;
    btn_task.visible = TaskHelp.isShowMainTask();
    btn_timeplay.visible = CHALLENGES.some(TiaozhanHelp.hasOpen);
    btn_biaoju.visible = SysOpenMng.gInst().checkOpenSys(SysId.BIAOJU, false);
    // With the missions hidden and the rest open: btn_more at 0, btn_timeplay at -138, btn_biaoju
    // at -276. Visibility must be settled before this line, as the filter reads it.
    const shown = [btn_more, btn_task, btn_timeplay, btn_biaoju].filter((button) => button.visible);
    for (const [index, button] of shown.entries()) {
      box_right.setChildIndex(button, index);
      button.y = -index * SIDE_PITCH;
    }
  }

  /** Behind a fight or another scene nobody sees it: it shows everything anew when its own scene comes back. */
  private get isBehind(): boolean {
    const scene = SceneMng.gInst().activityScene;
    // Without an active scene the view doesn't count as behind, so it can be filled before one is
    // set.
    return scene !== null && scene.uiLayer !== this;
  }

  private updateButtons(): void {
    // A closed system's button turns gray but stays in its place.
    for (const [name, sysId] of OPENED_LATER) this.ui[name].gray = !SysOpenMng.gInst().checkOpenSys(sysId, false);
  }

  /** Over the world map other icons stand in their place. */
  private updateActivities(): void {
    if (!this.isJiangHuHide()) this.activiIconShow.updateInfo();
  }

  private makeHud() {
    // Asked once, while the view is being constructed: a helper provided later isn't picked up,
    // and the view then goes without the map's part.
    const Hud = use('MainViewJiangHu');
    return Hud ? new Hud() : null;
  }

  /** The order's icon lies below the overlay, at a place that the overlay marks. */
  private makeOrderHolder(): Node {
    const corner = this.ui.addChild(new Sprite());
    // The overlay's marker hangs in a BottomLeft group as well, so its x and y can be taken over
    // unchanged.
    corner.addScript(new PlugAnchor(), { anchorSide: 'BottomLeft' });
    const { x, y } = this.sceneDyn.sp_order_icon;
    return corner.addChild(new Sprite()).pos(x, y);
  }

  private useReviewSkins(): void {
    const { btn_main, btn_gen, btn_cultivate, btn_cont, btn_bag, btn_fight } = this.ui;
    for (const button of [btn_main, btn_gen, btn_cultivate, btn_cont, btn_bag, btn_fight]) {
      // Changes the folder and keeps the file name: 'res/main/icon_home.png' becomes
      // 'res/main_ss1/icon_home.png'. Running it twice does no harm, as the new path no longer
      // contains 'res/main/'.
      button.skin = button.skin.replace('res/main/', 'res/main_ss1/');
    }
  }

  private listen(): void {
    EventMng.instance.on(EventMng.OpenHalfUI, this, this.onOpenHalfUI);
    EventMng.instance.on(EventMng.ShowBottomUI, this, this.onShowBottomUI);
    EventMng.instance.on(EventMng.LEVELUP, this, this.showOpened);
    EventMng.instance.on(EventMng.ShowChapter, this, this.updateTasks);
  }

  private showNewestWords(): void {
    const line = PBchat.getNewestLine();
    if (!line) return;
    const { lb_chatter, lb_chat } = this.sceneDyn;
    // A line without a name gets no colon either.
    lb_chatter.text = line.name && `${line.name}：`;
    // Read after the name is set, because the words begin where it ends: at x = 58 with a name 90
    // wide they start at 148.
    lb_chat.x = lb_chatter.x + lb_chatter.textWidth;
    lb_chat.text = line.text;
  }

  private tick(): void {
    if (!SceneMng.gInst().activityScene) return;
    this.eventIcons?.updateTimer();
  }

  /** What a new level or a new day opens shows at once. */
  private showOpened(): void {
    this.updateTasks();
    this.updateActivities();
    this.LocationRightBtns();
    SceneMng.gInst().refreshRedTip();
  }

  /** Over the world map other things show than over the city. */
  private showJiangHu(shown: boolean): void {
    if (!SceneMng.gInst().activityScene) return;
    const onMap = this.isJiangHuHide();
    if (this.jiangHu) {
      this.jiangHu.sceneJiangHu.visible = shown && onMap;
      this.jiangHu.updateShow(shown && onMap);
    }
    // On leaving, hiding the map's part is enough; what follows is set anew at the next showing.
    if (!shown) return;
    this.sceneDyn.bottom_right.visible = !onMap;
    this.sceneDyn.spr_topact.visible = !onMap;
    this.updateTasks();
    // The same row of resources is kept and given other kinds, so its place and its owner don't
    // change.
    this.topRes?.changeResIcon(onMap ? JIANGHU_RESOURCES : CITY_RESOURCES);
  }

  /** A new chapter shows at once beside its missions, else when nothing is in the way. */
  private openWaitingChapter(cmd: number): void {
    const waiting = PBtaskchapter.getWaitChapterId();
    if (!waiting) return;
    if (cmd === 3804 && waiting === 1) {
      // The chapter has to be read before it is cleared. Chapter 1 under 3804 ends here, with no
      // opener called.
      PBtaskchapter.NDGC_3961(PBtaskchapter.getWaitChapter());
      PBtaskchapter.clearWaitChapter();
    } else if (UILayerMng.gInst().checkExist('task/Task')) UIOpen.TaskChapterOpenShow?.(waiting);
    else UIOpen.ReachTargetShow?.('TaskChapterOpenShow', waiting, false);
  }

  private receiveRedPacket({ newRedbag }: GC_2585): void {
    // With a view open the packet isn't put off as a chapter is: nothing here remembers it.
    if (newRedbag && UILayerMng.gInst().getLayerCount() === 0) UIOpen.FactionRPRecShow?.(newRedbag, true);
  }
}

/**
 * Gives `use('MainView')` its type; the call below supplies the class itself when the module is
 * loaded.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    MainView: typeof MainView;
  }
}
provide('MainView', MainView);
