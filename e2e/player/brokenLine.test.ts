/*
 * Breaks the line to the server at awkward moments and checks that the client finds its way back
 * to what it showed, or is told what it missed. `losing` wraps a whole world so that a line dies
 * at the first request of each kind; other tests cut the line by hand, or name to `loseAnswer` the
 * answer that is to be lost. Order matters there: the loss is prepared just before the deed whose
 * answer goes missing, and a run of several seconds then leaves time to come back.
 */
import { afterEach, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { readFrames } from '../../sample/server/core/wire';
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { Node } from '../../src/engine';
import { loseAnswer } from './loseAnswer';
import { Player } from './Player';
import { World } from './World';

/** Without these nobody gets in again, or the line itself is asked. */
const LINE = new Set([1001, 1004, 1015]);
/** The first stage of the second chapter. */
const ONWARD = 2001;

let player: Player;
afterEach(() => player.close());

/** The line breaks with the first request of each command, which is lost with it, or its answer. */
function losing(what: 'requests' | 'answers', lost: Set<number>): World {
  // `lost` belongs to the caller and outlives the connections, while `isDead` begins anew with
  // each one. So a command breaks one line and gets through when it is sent again: the first 3742
  // kills its line, the second passes on the next.
  const world = new World();
  // Kept before `connect` is replaced, or the new function would call itself.
  const connect = world.connect.bind(world);
  world.connect = (events, sent) => {
    let isDead = false;
    // Once the line is dead its messages are dropped, which is how an answer gets lost even if the
    // server has sent it.
    const line = connect({ ...events, message: (data) => isDead || events.message(data) }, sent);
    const send = (bytes: Uint8Array) => {
      if (isDead) return;
      // Judged by the first frame of the bytes; without any frame the command is 0.
      const [{ command } = { command: 0 }] = readFrames(Buffer.from(bytes));
      isDead = !LINE.has(command) && !lost.has(command);
      // For `answers` the server still gets the request, so the client must cope with a deed that
      // may be done already; for `requests` the server doesn't hear of this one.
      if (!isDead || what === 'answers') line.send(bytes);
      if (!isDead) return;
      lost.add(command);
      // The cut waits until the running code, and with it the caller of `send`, has finished.
      queueMicrotask(line.cut);
    };
    return { ...line, send };
  };
  return world;
}

test.each(['requests', 'answers'] as const)(
  'a newcomer whose line breaks with each kind of %s comes into the second chapter',
  async (what) => {
    const lost = new Set<number>();
    player = await Player.join(losing(what, lost), 'neu');
    await player.play({ until: () => player.use('PBfuben')!.msg_GC_3741?.pass === ONWARD, stall: 600_000 });
    expect([...lost]).toEqual(expect.arrayContaining([3742, 3746, 4292, 4249]));
    expect(player.errors).toEqual([]);
  },
);

const SECOND = 1000;
/** The last line of the seventh chapter. */
const CLOSING_STORY = 7005510;
const CHAPTER_OVER = 4292;
const [SECT, WULIN_CITY] = [16, 11];

test.each([
  ['a war over a city', 'btnInBattle', [1521, 1823], () => player.use('PBjianghuwar')!.reqWar(SECT)],
  ['the map of the wulin', 'img_mydef', [1670], () => player.use('PBwulinfenzheng')!.askEnterMap()],
  ['a war of the wulin', 'btnInBattle', [1677, 1823], () => player.use('PBwulinfenzheng')!.askEnterCity(WULIN_CITY)],
  ['the tournament', 'btn_saic', [3881], () => player.use('PBtheone')!.reqInfo()],
  ['the palace exam', 'sp_player', [5101], () => player.client.VexGlobal.sendMsg(1, { gmStr: 'exam' })],
  ['the road of his carts', 'btn_qb', [4401], () => player.client.UIOpen.BiaoJuShow?.()],
])('who looks at %s when the line breaks asks to look on', async (_, shows, asks, enter) => {
  player = await Player.enter('achi');
  player.client.VexGlobal.sendMsg(1, { gmStr: 'tournament 10' });
  player.use('PBwulinfenzheng')!.askEnterMap();
  await player.run(2 * SECOND);
  enter();
  await player.see(shows);
  // Emptied before the cut, so that requests made on entering can't pass for those made after the
  // break.
  player.sent.length = 0;
  player.line.cut();
  await player.run(8 * SECOND);
  expect(player.sent.map(({ command }) => command)).toEqual(expect.arrayContaining([1001, ...asks]));
  await player.see(shows);
  expect(player.errors).toEqual([]);
});

test('who has seen the end of a chapter as the line breaks walks on to the next one, and no farther', async () => {
  player = await Player.enter('achi');
  runCommand(player.server, player.role!, 'stage 7005');
  player.use('PBfuben')!.sendPlotId(CLOSING_STORY);
  await player.run(SECOND);
  await player.loginAgain();
  loseAnswer(player, CHAPTER_OVER);
  player.client.UIOpen.FuBenMaShow?.();
  await player.run(8 * SECOND);
  const head = await player.see('spr_head');
  const place = player.use('FuBenMapHelp')!.currentNode();
  // Chapter 7 is counted as over once and not twice: `passChap` is 8, and the head stands on the
  // node that the map holds for the current one.
  expect([player.use('PBfuben')!.passChap, head.x, head.y]).toEqual([8, place?.x, place?.y]);
});

test('whose palace exam ends as the line breaks is led into no other quiz', async () => {
  player = await Player.enter('achi');
  player.client.VexGlobal.sendMsg(1, { gmStr: 'exam' });
  await player.see('sp_player');
  loseAnswer(player, 5113);
  await player.run(70 * SECOND);
  expect(player.view).toBe('FuncScene');
});

test('who misses the end of the war over the big city as the line breaks is told, and leaves its field', async () => {
  player = await Player.enter('achi');
  runCommand(player.server, player.role!, 'war big');
  await player.run(SECOND);
  player.use('PBjianghubigwar')!.reqGoBigWar();
  await player.see('btn_own');
  // Set before the war ends, as the message of its end is the one to be lost.
  loseAnswer(player, 5510);
  runCommand(player.server, player.role!, 'war big end');
  const isTold = () => player.texts(player.client.stage).includes('你不在的时候，仗打完了。');
  for (let second = 0; second < 8 && !isTold(); second++) await player.run(SECOND);
  expect([isTold(), player.view]).toEqual([true, 'FuncScene']);
});

test('who listens to somebody of his realm as the line breaks listens on', async () => {
  player = await Player.enter('achi');
  player.client.UIOpen.RoleStrongSysShow?.(2);
  for (const name of ['btn_enter', 'btn_task']) await player.touch(name);
  await player.see('btn_content');
  player.line.cut();
  await player.run(5000);
  expect(player.view).toBe('TalkJJ');
});

const SKIN_PRICE = 3001417;
/**
 * The first node of that name, below another one if given. The table wraps its calls in functions,
 * so the search happens when the touch is due and not when the table is built, where `player`
 * isn't set yet.
 */
const named = (name: string, below?: Node) => player.first((node) => node.name === name, below);

// In each row `open` prepares the scene on a whole line, `act` does the deed whose answer is lost,
// and `sees` is a text that must be shown once the line is back.
test.each<[deed: string, answer: number, open: () => Promise<void>, act: () => Promise<void>, sees: string]>([
  [
    'has bet',
    3888,
    async () => {
      runCommand(player.server, player.role!, 'tournament 23');
      player.use('PBtheone')!.reqInfo();
      await player.touch('btn_cai');
      await player.run(2 * SECOND);
      // The first coins are a present.
      await player.touchAt(450, 1590);
      await player.touchNode('the favourite', () => named('btn_bet'));
    },
    () => player.touch('btn_yes'),
    '已押',
  ],
  [
    'has given a hero some cake',
    5532,
    async () => {
      player.client.UIOpen.JiangHuGuanXiAsk?.();
      await player.touch('btn_gift');
    },
    () => player.touchNode('the cake', () => named('btn_ok', named('sp_good'))),
    '110/1200',
  ],
  [
    'has bought a fight',
    5602,
    async () => {
      player.use('SysOpenMng')!.gInst().OpenSys(SysId.DAO_JIAN_WAR);
      await player.touch('btn_role');
      await player.touch('btn_add');
    },
    () => player.touch('btn_ok'),
    '还可购买次数:4',
  ],
  [
    'has paid',
    1002,
    async () => player.client.UIOpen.RechargeSysShow?.(),
    async () => player.role!.set([AttrId.YuanBao, 123_456]),
    '123456',
  ],
  [
    'has shaken the money tree',
    1018,
    async () => {
      player.client.UIOpen.YBTreeShow?.();
      await player.touch('btn_click1');
    },
    () => player.touch('btn_yes'),
    '次数:9',
  ],
  [
    'has given his pet a skin',
    4109,
    async () => {
      // The skin is paid for with this item, so the player gets one first.
      runCommand(player.server, player.role!, `item 111_${SKIN_PRICE}_1`);
      player.client.UIOpen.PetShow?.();
      await player.touch('btn_skin');
      await player.touch('btn_you');
    },
    () => player.touch('btn_use'),
    '穿戴',
  ],
  [
    'asks for a dated event',
    5741,
    async () => {
      runCommand(player.server, player.role!, 'event Act230725 day 1');
      await player.run(SECOND);
    },
    async () => player.use('SysOpenMng')!.gInst().OpenSys(SysId.ACT_JIA_NIAN_HUA),
    '运签',
  ],
  [
    'looks who is in his guild',
    2567,
    async () => player.client.UIOpen.FactionOpen?.(),
    () => player.touch('btn_hmc'),
    '钟离若水',
  ],
  [
    'looks at the industries of his power',
    4801,
    async () => {
      runCommand(player.server, player.role!, 'season 2');
      // The season is told with the login (1001), so the client logs in again to learn of the new
      // one.
      await player.loginAgain();
    },
    async () => player.client.UIOpen.SaijiChanyeShow?.(),
    '农庄',
  ],
])('who %s as the line breaks sees it', async (_, answer, open, act, sees) => {
  player = await Player.enter('achi');
  await open();
  // Comes after `open`, so that the loss can't hit a request made there.
  loseAnswer(player, answer);
  await act();
  await player.run(8 * SECOND);
  expect(player.texts().join()).toContain(sees);
});

test.each([
  ['the line has swallowed what he buys', true, () => player.touch('btn_buy')],
  [
    'he opens a window that asks again',
    false,
    async () => {
      player.client.UIOpen.MailShow?.();
      await player.run(SECOND);
    },
  ],
])('who hears nothing because %s is told so: %s', async (_, isTold, act) => {
  player = await Player.enter('achi');
  player.client.UIOpen.ShopShow?.(SysId.SHOP_XINGSHANG);
  await player.touch('lb_price');
  // The line stays open but takes nothing, so what `act` asks for is still unanswered when the
  // line is cut.
  player.line.send = () => undefined;
  await act();
  player.line.cut();
  const isSaid = () => player.texts(player.client.stage).join().includes('没有回音');
  for (let second = 0; second < 8 && !isSaid(); second++) await player.run(SECOND);
  // A lost purchase has to be told; for a window that asks again by itself the words must stay
  // away.
  expect(isSaid()).toBe(isTold);
});

test('who leaves a war after the line broke asks what has become of the map below', async () => {
  player = await Player.enter('achi');
  player.client.UIOpen.JiangHuSysShow?.();
  await player.run(6 * SECOND);
  player.use('PBjianghuwar')!.reqWar(SECT);
  await player.see('btnInBattle');
  player.line.cut();
  await player.run(8 * SECOND);
  // The return of the line may itself ask for the map. Emptied after it, the list holds what
  // leaving the war asks for.
  player.sent.length = 0;
  await player.touch('btnClose');
  await player.run(2 * SECOND);
  expect(player.sent.map(({ command }) => command)).toContain(4801);
});
