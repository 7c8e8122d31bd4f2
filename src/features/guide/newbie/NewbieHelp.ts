import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { findOpener, UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { SceneType, ShowBagType } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { List, type Node } from '../../../engine';
import { MainSceneHelp } from '../../../framework/MainSceneHelp';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { GenGongfaItem } from '../../../kits/formation/GenGongfaItem';
import { create, type Item, type XiaKeInfo } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { PBwanansi } from '../../../state/challenge/PBwanansi';
import { GongFaHelp } from '../../../state/manuals/GongFaHelp';
import { taskLogDict } from '../../../state/newbie/NewbieTaskId';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { isFinished } from '../../../state/task/missions';
import { TaskChapterHelp } from '../../../state/task/TaskChapterHelp';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { FuncScene } from '../../home/city/FuncScene';
import { front, ifIs } from './guidedViews';
import type { Locator } from './guideSteps';

// What guides point at, ask and do. Everything is looked up when a step is shown: views come and go meanwhile.

/** The last drawn node of that name which can be seen. */
function find(root: Node | null | undefined, name: string): Node | undefined {
  if (!root?.visible) return undefined;
  for (const child of [...root.children].reverse()) {
    const found = find(child, name);
    if (found) return found;
  }
  return root.name === name ? root : undefined;
}

/** In the inn's draw the guide uses the first token. */
const GUIDE_TOKEN = 3;
const DRAW = { flip: 0, goldenFinger: 1 };

export const mainView = () => ifIs('MainView', SceneMng.gInst().activityScene?.uiLayer);

/** A node of the view in front, or of the page that it shows. */
export const getCurLayerChild =
  (name: string): Locator =>
  () =>
    find(UILayerMng.gInst().gCLayer()?.scene, name);

/** A node in another one of the view in front. */
export const getCurrSpriteChild =
  (parent: string, child: string | number): Locator =>
  () => {
    const node = getCurLayerChild(parent)();
    return typeof child === 'number' ? node?.children[child] : find(node, child);
  };

function listOf(name: string): List | undefined {
  const node = getCurLayerChild(name)();
  return node instanceof List ? node : undefined;
}

/** A cell of a list, or a node in it. */
export const getCurrListItem =
  (list: string, index: number, child = ''): Locator =>
  () => {
    const cell = listOf(list)?.getCell(index);
    return child ? find(cell, child) : cell;
  };

/** What the bag uses at one touch. */
function isUsable({ id }: Item): boolean {
  const item = create('Item', { id });
  const isPlain = use('ToolsHelp')?.useEff1(item, use('ItemHelp')?.getTipsType(id) ?? 0);
  return id > 0 && isPlain === true && use('ItemHelp')?.getUseWay(id).kind === 'here';
}

/** The first thing in the open bag that can be used, which moves into sight. */
export const getUsableThing: Locator = () => {
  const things = listOf('lst_items');
  const index = things?.array.findIndex((thing) => isUsable(thing as Item)) ?? -1;
  if (index < 0) return undefined;
  things?.scrollTo(index);
  return find(things?.getCell(index), 'btn_click') ?? find(things?.getCell(index), 'root_item');
};

/** A hero's head below the hero screen, which moves into sight. */
export const getCurrListItemTeshna =
  (heroKind: number): Locator =>
  () => {
    const heads = listOf('list_gen');
    const index = heads?.array.findIndex((hero) => XiakeHelp.getInitialId(hero as XiaKeInfo) === heroKind) ?? -1;
    heads?.scrollTo(Math.max(0, index));
    return heads?.getCell(Math.max(0, index));
  };

/** The button that raises this hero, who comes to the front: the window may have been closed since he was chosen. */
export const getRaiseButton =
  (heroKind: number): Locator =>
  () => {
    const hero = XiakeHelp.getAllGens().find((one) => XiakeHelp.getInitialId(one) === heroKind);
    if (hero) front('GenStrongSys')?.turnTo(hero.id);
    return getCurLayerChild('btn_up')();
  };

/** A challenge in the hub's list, which begins at it. */
export const getTiaozhanItem =
  (sysId: SysId): Locator =>
  () =>
    find(front('TiaozhanSys')?.getTiaozhanItem(sysId), 'img_art');

/** The floor of the tower that is fought next. */
export const getTowerFloor: Locator = () => find(getCurLayerChild('img_select')()?.parent, 'box_battle');

/** Somebody who waits in the inn, who moves into sight. */
export const getInnHero =
  (heroKind: number): Locator =>
  () =>
    front('KeZhan')?.getWaitingHero(heroKind);

/** A button of the main menu. */
export const getHomeUiButton =
  (name: string): Locator =>
  () =>
    find(mainView()?.ui, name);

/** A button above the main menu. */
export const getHomeDynUiButton =
  (name: string): Locator =>
  () =>
    find(mainView()?.sceneDyn, name);

const entrances = () => {
  const city = SceneMng.gInst().activityScene;
  return city?.sceneType === SceneType.Manor ? (city as FuncScene).getFuncBtn() : undefined;
};

/** An icon in the block of activities. */
export const getHomeActUnit =
  (sysId: SysId): Locator =>
  () =>
    mainView()?.activiIconShow.getActUnit(sysId)?.prefabObj.img_bg;

/** The missions of the chapter stand above the main task, or in its place. */
export const getMissionButton: Locator = () =>
  getHomeDynUiButton('btn_chapter')() ?? getHomeDynUiButton('btn_maintask')();

/** An entrance in the main city, which moves into sight. */
export const getHomeSceneButton =
  (sysId: SysId): Locator =>
  () => {
    const buttons = entrances();
    if (buttons) MainSceneHelp.forceToPosXOpenID(sysId);
    return buttons?.getBtnComp(sysId);
  };

export const enterHomeScene =
  (sysId: SysId): (() => void) =>
  () =>
    entrances()?.onBtnClick(sysId);

/** Does what a button of the main view does, whatever the button looks like now. */
export const openChapterTasks = (): void => mainView()?.mainBtnClick.onBtnChapterTaskNewbie();

/** The first manual slot of the hero on the screen. */
export const getGenGongfaItem = getCurrSpriteChild('box_ring', 0);
export function openManualSlot(): void {
  const slot = getGenGongfaItem();
  if (slot instanceof GenGongfaItem) slot.newbieClick();
}

/** An entry of the small menu over the main view. */
export const getMoreFuncChild =
  (sysId: SysId): Locator =>
  () =>
    front('MainFuncTrain')?.btnImg(sysId);

export const getMinagwangBtn: Locator = () => front('PeiyangView')?.newbieMingwang;
export const newbieAskMw = (): void => front('PeiyangView')?.newbieAskMw();

export const getPeiyangBtn: Locator = () => front('PeiyangView')?.newbiePeiyang;
/** The next words may already lie over the view. */
export const newbieAskPeiyang = (): void =>
  ifIs('PeiyangView', UILayerMng.gInst().getLayerByName('PeiyangView'))?.newbieAskPeiyang();

/** The first card of the collection with a reward that waits. */
export const getTujianItem = () => front('TujianSys')?.getCanLingquItem();
export const claimCollected = (): void => getTujianItem()?.onBtnClick();

/** A box that the stars of the summit open; it shines when there are enough of them. A choice may lie over it. */
export const getStarBox: Locator = () =>
  find(UILayerMng.gInst().getLayerByName('toplight/TopLight')?.scene, 'spr_boxes')?.children[0];
export const isStarBoxReady = (): boolean => (find(getStarBox(), 'spr_eff')?.numChildren ?? 0) > 0;
export const openStarBox = (): void => {
  find(getStarBox(), 'box_click')?.event('click');
};

/** The way into the first region of the journeys. */
export const getFirstRegion: Locator = () =>
  find(find(listOf('list_pages')?.getCell(0), 'sp_items')?.children[0], 'box_click');

/** The place above the player's own in the ring arena. */
export const getLeitaiItem: Locator = () => front('ArenaFight')?.getNewbieItem();
export const newbieSend = (): void => front('ArenaFight')?.newbieSend();

// ---- conditions ----

export const checkNotInHome = (): boolean => !SceneMng.gInst().isIn(SceneType.Manor);

/** The tower stands at this floor. */
export const checkWanansiLv =
  (floor: number): (() => boolean) =>
  () =>
    PBwanansi.topId === floor;

export const hasNoGuild = (): boolean => !PBrole.getSect();

/** The first mission of the chapter leads to the bag, and something there can be used. */
export const hasToUseThing = (): boolean => {
  const [first] = TaskChapterHelp.getTaskChapterDatas();
  if (!first || isFinished(first) || TableMng.v_n('chaptertask', first.id, 'system') !== SysId.BAG) return false;
  return PBbag.getBagDataByType(ShowBagType.Tools).some(isUsable);
};

/** Somebody whom the guide wants to see recruited hasn't come yet, and his orders are there. */
export const wouldCome =
  (heroKind: number): (() => boolean) =>
  () =>
    use('PBkezhan')?.isReady(heroKind) ?? false;

/** The draw that the guide shows costs a token, never money. */
export const hasToken = (): boolean => use('PBkezhan')?.hasToken(GUIDE_TOKEN) ?? false;

/** The protagonist has opened no point of the meridians yet. */
export const checkJmLv1 = (): boolean => XiakeHelp.getTarvo()?.jingmai === 0;

/** The protagonist wears no manual yet. */
export const checkDressGf = (): boolean => {
  const hero = XiakeHelp.getTarvo();
  return hero !== undefined && GongFaHelp.getGenYetTypeList(hero).length === 0;
};

// ---- actions ----

export const closeCurLayer = (): void => UILayerMng.gInst().removeTLy();
export const dirCloseAllUI = (): void => UILayerMng.gInst().removeAll();

/** Back to the present stage, over the map of the chapters; the guide doesn't look at the way there. */
export const dirEnterFuben = (): void => {
  const guide = use('NewbieMng')?.gInst();
  dirCloseAllUI();
  guide?.close();
  UIOpen.FuBenMaShow?.();
  guide?.open();
  UIOpen.FuBenShow?.();
};

/** On the map of the chapters the finger goes on to the present one. */
export const pointAtChapter = (): void => use('NewbieMng')?.gInst().pointAtChapter();

export const duihuanXiake =
  (heroKind: number): (() => void) =>
  () =>
    use('PBkezhan')?.reqSelXiaKe(heroKind);

/** Flips the card that the finger points at. */
export const newbieChouka = (): void => use('PBkezhan')?.reqCard(1, DRAW.flip, GUIDE_TOKEN);
/** The golden finger is free only once. */
export const newbieJingshouzhi = (): void => {
  if (use('PBkezhan')?.getJinShouZhiMf()) use('PBkezhan')?.reqCard(0, DRAW.goldenFinger, GUIDE_TOKEN);
  else newbieChouka();
};

export const gotoSysUi =
  (opener: string, ...args: readonly unknown[]) =>
  (): boolean => {
    findOpener(opener)?.(...args);
    return true;
  };

/** Tells the server that the guide has been run. */
export const taskOverSend = (taskId: number) => (): boolean => {
  PBnewbie.sendNewbieLog(taskLogDict[taskId] ?? 0);
  PBnewbie.sendOpenTask(taskId);
  return true;
};

/** Looks for the next guide. */
export const eventNewbieMsg = (): void => EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
