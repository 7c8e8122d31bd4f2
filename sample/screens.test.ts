import { readdirSync } from 'node:fs';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import '../src/gfx';
import '../src/ui/framework/openers';
import '../src/ui/widgets';
import '../src/ui/prompts';
import '../src/login';
import '../src/features';
import { PBrole } from '../src/core/data/PBrole';
import { EventMng } from '../src/core/data/registry/EventMng';
import { findOpener, type Openers, UIOpen } from '../src/core/data/registry/openers';
import { Store } from '../src/core/data/Store';
import { TableMng } from '../src/core/data/TableMng';
import { StageLayers } from '../src/core/host/StageLayers';
import { ProtoReg } from '../src/core/net/ProtoReg';
import { ChatChannel, Uncheck } from '../src/defs/GameEnum';
import { Box, clock, type Node, pointer } from '../src/engine';
import { create } from '../src/proto';
import { PBxiake } from '../src/state/heroes/PBxiake';
import { ReachTarget } from '../src/ui/framework/ReachTarget';
import { SceneMng } from '../src/ui/framework/SceneMng';
import { SysOpenMng } from '../src/ui/framework/SysOpenMng';
import { UIHelp } from '../src/ui/framework/UIHelp';
import { UILayerMng } from '../src/ui/framework/UILayerMng';
import { LocalGame } from './LocalGame';

const nothing = (): void => undefined;
const item = create('Item', { type: 111, id: 3000020, num: 1 });
const HERO = 1000101;

/** What openers are given that can't do without. */
const argumentsOf = (): { readonly [Name in keyof Openers]?: Parameters<Openers[Name]> } => ({
  AddClick: [new Box(), {}, nothing],
  BaoKuSysShow: [100],
  BattleQiangDi: [nothing],
  BuildManorShow: [4],
  ChatKuaFuShow: [ChatChannel.kuafu],
  ChatShow: [ChatChannel.world],
  CommonTitle1Show: [new Box(), '灯'],
  CommonTitle2Show: [new Box(), '灯'],
  ConfirmCheckShow: [Uncheck.aid, '去吗？', {}, nothing],
  ConfirmShow: ['去吗？'],
  ConfirmYes: ['到了。'],
  CreateRoleShow: ['guest'],
  CrtRole3Show: ['guest'],
  FactionRPRecShow: [create('ArmyRedbag', { id: 1 }), false],
  FlyWordImgeShow: [['res/icon/item/3000020.png', 1]],
  FlyWordSecondShow: [['+1']],
  FlyWordShow: ['灯亮了'],
  GeneralGetTipShow: [{ kind: HERO, isFirst: true }],
  GeneralTipShow: [HERO],
  GoodsFlyMoreShow: [[item]],
  GoodsFlyOneShowAll: [[item]],
  GoodsFlyOneWordShowAll: [[item]],
  GumuEnterRoomShow: ['1'],
  JianWenLuTaskGoodShow: ['111_3000020_1'],
  JianWenLuTaskTipShow: [1],
  JianWenLuTypeShow: [1, 1],
  JiangHuGuanXiGiftLvTipShow: [create('IntimacyInfo', { generalId: String(HERO), level: 2 })],
  JiangHuGuanXiLvTipShow: [2],
  JiangHuGuanXiSkillLvTipShow: [1, 2],
  JiangHuPlusGoldShow: [27],
  JiangHuPlusPowerAddTip: [create('PowerFollow', { powerId: 1 })],
  JiangHuWarRankShow: [create('GC_1524')],
  JiangHuWarScoreTipShow: ['111_3000020_1'],
  JiangHuWatchPoint: [100, 100, false],
  LvUpShow: [67],
  NoticeShow: ['雨停了。'],
  OpenSpeCond: ['1_1'],
  OpenSpeGetWord: ['1_1'],
  OpenSys: [52],
  PlayVideoShow: ['opening'],
  PowerChangeShow: [1],
  PrivacyShow: [1],
  PrivilegeTipShow: [1, 1, { x: 0, y: 0 }],
  QiYuTalkShow: [1, 1],
  QiYuTeamShow: [1],
  QiYuTipShow: [[1, false]],
  ReConnectShow: [{}, nothing],
  ReachTargetShow: ['BagShow'],
  SaijiChanyeInfoShow: [102],
  SaijiChanyeLevyShow: [102],
  ShenBingTipShow: [1],
  ShopBuyPopShow: [{ protos: [3325], goodsStr: '111_3000020_1', priceStr: '101_0_1', limitNum: 0, buyNum: 0 }, nothing],
  ShowCountDown: ['走吗？', 1000, '{0}', {}, nothing],
  ShowLogo: [false],
  SysOpenTipShow: [[52]],
  SysOpenTipShowNewbie: [[52]],
  TalkShow: [[{ talkName: '掌灯人', content: '夜里路滑。' }]],
  TaskChapterOpenShow: [1],
  ToolsBoxByStrings: ['111_3000020_1'],
  ToolsBoxShow: [[item]],
  ToolsGetLocalShow: [item],
  TravelGameMainShow: [1],
  UnClickLayer: [false],
  WanFaShouMShow: [1],
  XuanSTalkShow: [{ tbid: 1, npcid: 152001, ttype: 0, battleAfter: 0, playerNum: 1 }, nothing],
  XuanshangAnswerShow: [{ kind: 0, onlyId: '1', row: 1, npcId: 152001, cityId: 2, endTime: 0, hasTalked: true }, true],
  XuanshangHelpShow: ['1', '1', '1'],
  WxErweiShow: ['weixin'],
  XianShiLiBaoShow: [1],
  ZYCanJuanSelect: [1],
  ZhanYiPkTipShow: [nothing],
  ZhanYiPlotSelShow: [[1, 2], nothing],
  ZhengChuanGShow: [PBxiake.allGenDict.values().next().value!],
});

/** How a player leaves a prompt, the first that it has. */
const WAYS_OUT = ['btn_no', 'btn_close', 'btn_center', 'btn_ok', 'btn_black'];

let game: LocalGame;
let role: string | undefined;
/** What lies in the layers of the stage when the city alone is open. */
let atHome: ReadonlySet<Node>;

const inLayers = (): Node[] => StageLayers.rootNode.children.flatMap((layer) => layer.children);
const systems = (): number[] =>
  (['open', 'openchild'] as const).flatMap((table) => TableMng.getTB(table).aIds.map(Number));

function open(name: string): void {
  findOpener(name)?.(...(argumentsOf()[name as keyof Openers] ?? []));
}

/** All that takes clicks, the last drawn first. */
function buttonsIn(node: Node): Node[] {
  if (!node.visible || node.mouseEnabled === false) return [];
  return [...[...node.drawOrder].reverse().flatMap(buttonsIn), ...(node.hasListener('click') ? [node] : [])];
}

/** One of each kind: the rows of a list have the same. */
function different(buttons: readonly Node[]): Node[] {
  const kinds = new Map(buttons.map((button) => [`${button.parent?.constructor.name} ${button.name}`, button]));
  return [...kinds.values()];
}

function touch(button: Node): void {
  const { x, y } = button.localToGlobal({ x: button.width / 2, y: button.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

/** The prompt that lies over the views, if there is one. */
function prompt(): Node | undefined {
  const { breakTips, tipLayer, comfireLayer } = StageLayers;
  return [breakTips, tipLayer, comfireLayer].flatMap((layer) => [...layer.children].reverse()).find(wayOut);
}

function wayOut(prompt: Node): Node | undefined {
  const buttons = buttonsIn(prompt);
  return WAYS_OUT.map((name) => buttons.find((button) => button.name === name)).find(Boolean);
}

/** Closes whatever is open until the city alone is left. */
async function goHome(): Promise<void> {
  const scenes = SceneMng.gInst();
  do {
    for (let shown = prompt(); shown; shown = prompt()) {
      touch(wayOut(shown)!);
      await game.settle(350);
    }
    UILayerMng.gInst().removeAll();
    ReachTarget.clear();
    // Some lead out of the game, or to another role.
    if (PBrole.rBInfo?.rid !== role) await game.login();
    if (!scenes.activityScene) SceneMng.OpenFuncScene();
    else if (scenes.activityScene.configureName !== 'FuncScene') scenes.RemoveActive();
    await game.settle(100);
  } while (prompt() || scenes.activityScene?.configureName !== 'FuncScene' || UILayerMng.gInst().getLayerCount() > 0);
}

/** Does something, goes home, and gives the errors on the way. */
async function errorsOf(name: string, act: () => unknown): Promise<string[]> {
  game.errors.length = 0;
  try {
    await act();
    await game.settle(300);
  } catch (error) {
    game.errors.push(error);
  }
  await goHome();
  return game.errors.map(
    (error) => `${name}: ${error instanceof Error ? error.stack?.split('\n', 3).join('') : error}`,
  );
}

const privateMap = <Key, Value>(holder: object, name: string): Map<Key, Value> => Reflect.get(holder, name);

/** Whose timers and listeners there are without any scene, by class. */
async function footprint(): Promise<string[]> {
  // The last screens may have waited for an answer, and come late.
  await game.settle(1000);
  await goHome();
  SceneMng.gInst().Clear();
  await game.settle(5000);
  const owners = [
    ...privateMap<object, unknown>(Reflect.get(clock, 'owners'), 'heads').keys(),
    ...[...privateMap<string, { owner: object }[]>(EventMng.instance, 'listeners').values()]
      .flat()
      .map(({ owner }) => owner),
  ];
  return owners.map((owner) => (typeof owner === 'function' ? owner.name : owner.constructor.name)).sort();
}

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(nothing);
  game = await LocalGame.enter();
  role = PBrole.rBInfo?.rid;
  await goHome();
  atHome = new Set(inLayers());
});

afterAll(() => game.close());

it('opens every system without an error', async () => {
  const errors: string[] = [];
  for (const id of systems()) errors.push(...(await errorsOf(`system ${id}`, () => SysOpenMng.gInst().OpenSys(id))));
  expect(errors).toEqual([]);
});

it('opens every screen without an error', async () => {
  const errors: string[] = [];
  for (const name of Object.keys(UIOpen)) errors.push(...(await errorsOf(name, () => open(name))));
  expect(errors).toEqual([]);
});

it('keeps nothing of a screen that has closed', async () => {
  const before = await footprint();
  const left = new Map<Node, string>();
  for (const name of Object.keys(UIOpen)) {
    await errorsOf(name, () => open(name));
    for (const node of inLayers()) if (!atHome.has(node) && !left.has(node)) left.set(node, name);
  }
  const after = await footprint();
  expect([...left].filter(([node]) => node.parent && node.numChildren > 0).map(([, name]) => name)).toEqual([]);
  // A timer of the first minute may have ended meanwhile.
  for (const owner of before) if (after.includes(owner)) after.splice(after.indexOf(owner), 1);
  expect(after).toEqual([]);
});

it('touches every button without an error', async () => {
  const errors: string[] = [];
  const seen = new Set<string>();
  let touched = 0;
  let reached = 0;
  /** Opens a screen and touches one of its buttons; gives how many there are. */
  const touchOne = async (name: string, index: number): Promise<number> => {
    // Without the touch that opens it, a view would take the player for somebody who still reads the last dialogue.
    UIHelp.lastClick = clock.now;
    open(name);
    await game.settle(320);
    const shown = prompt() ?? UILayerMng.gInst().gCLayer()?.scene;
    const kind = shown?.constructor.name ?? '';
    if (!shown || (index === 0 && seen.has(kind))) return 0;
    seen.add(kind);
    const buttons = different(buttonsIn(shown));
    const button = buttons[index];
    if (!button) return 0;
    touched++;
    button.once('mousedown', button, () => reached++);
    touch(button);
    return buttons.length;
  };
  for (const name of Object.keys(UIOpen)) {
    let count = 1;
    for (let index = 0; index < count; index++) {
      const act = async () => {
        count = await touchOne(name, index);
      };
      errors.push(...(await errorsOf(`button ${index} of ${name}`, act)));
    }
  }
  // The others lie below something, or scroll.
  expect(reached).toBeGreaterThan(0.75 * touched);
  expect(errors).toEqual([]);
});

it('knows the opener of every system', () => {
  const names = (['open', 'openchild'] as const).flatMap((table) =>
    TableMng.getTB(table).aIds.map((id) => TableMng.v_s(table, id, 'func')),
  );
  expect(names.filter((name) => name && !findOpener(name))).toEqual([]);
});

// The role's store is emptied by that of the role's messages.
it('registers every store', async () => {
  const folder = `${import.meta.dirname}/../src/`;
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((file) => /\bPB\w+\.ts$/.test(file));
  const modules: object[] = await Promise.all(files.map((file) => import(folder + file)));
  const stores = modules
    .flatMap((module) => Object.values(module))
    .filter((store) => store instanceof Store && store !== PBrole);
  const registered: ReadonlySet<object> = Reflect.get(ProtoReg, 'stores');
  expect(stores.length).toBeGreaterThan(50);
  expect(stores.filter((store) => !registered.has(store)).map((store) => store.constructor.name)).toEqual([]);
});
