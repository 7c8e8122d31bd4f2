/*
 * Checks what the client does while the server's answers are still on their way. For this the
 * tests replace `send` of the player's role on the server: requests arrive at once, answers come
 * `SLOW` milliseconds late. `slowly` does so around one action; the tests then look at the screen
 * or at `player.sent` before and after the answers land. One player serves all tests in turn, so
 * goods, clock and scenes carry over, and most tests begin with `clear` to put the windows away.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { citiesOfPower } from '../../sample/server/kits/cities/lands';
import { powerOf } from '../../sample/server/kits/cities/powers';
import { companyOf } from '../../sample/server/state/heroes';
import type { Openers } from '../../src/core/data/registry/openers';
import { AttrId, ChatChannel } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { List, TextInput } from '../../src/engine';
import { TipEnum } from '../../src/proto';
import { Player } from './Player';

const DAY = 24 * 3_600_000;
/** An answer is on its way for so long. */
const SLOW = 5000;
const FRAGMENT = 3001808;
/** What the reinforcement takes. */
const TOKENS = 3001512;
const FERRYMAN = 1000201;
/** Heroes above this number may leave the formation. */
const ROLE_AND_HERO = 1000101;

/** Words for an empty place, an empty list, and what is over. */
const NOTHING = /(?<!\d)0(?!\d)|虚位|未上榜|还没|空着|完了|已结束/;

let player: Player;
// Entered once for the whole file. The goods given here have to last for all the purchases below.
beforeAll(async () => {
  player = await Player.enter('achi');
  runCommand(player.server, player.role!, `item 111_${FRAGMENT}_60,111_${TOKENS}_60`);
  await clear();
});
afterAll(() => player.close());

/** Puts fights, rewards and views away. */
async function clear(): Promise<void> {
  await player.run(1000);
  // The fight goes first, for its end may bring the windows that the loop below touches away.
  if (player.use('SceneMng')!.gInst().isInBattle()) player.use('BattleFlowMng')!.gInst().end();
  await player.run(1000);
  for (; player.shows('btn_black'); await player.run(1000)) await player.touchAt(450, 1590);
  player.use('UILayerMng')!.gInst().removeAll();
}

async function open(opener: keyof Openers, ...path: string[]): Promise<void> {
  (player.client.UIOpen as Record<string, () => void>)[opener]!();
  await player.run(1000);
  // The names are touched one after another, each in the window that the touch before has opened.
  for (const name of path) await player.touch(name);
}

const compose = async () => {
  const { ToolsHelp, PBbag } = { ToolsHelp: player.use('ToolsHelp')!, PBbag: player.use('PBbag')! };
  ToolsHelp.BagUnitClick(PBbag.getItemById(FRAGMENT));
  await player.run(500);
};
const rename = async () => {
  await open('FactionOpen', 'btn_dating', 'btn_name_xg');
  ((await player.see('inp_name')) as TextInput).text = '半盏灯';
};

const openCity = async () => {
  // A power that holds no city leads to a request for city 0.
  const [city = 0] = citiesOfPower(player.server, powerOf(player.role!));
  player.use('PBsaijibuild')!.reqCity(city);
  await player.run(1000);
};

const openChangingShop = async () => {
  player.client.UIOpen.ShopShow!(SysId.SHOP_XINGSHANG);
  await player.run(1000);
};

const openProducts = () => {
  player.client.VexGlobal.SHOW_GM_BTN = true;
  return open('RechargeSysShow');
};

/** The first purchase that costs something asks, and can be told to ask no more. */
const openTree = async () => {
  await open('YBTreeShow', 'btn_click1', 'btn_check', 'btn_yes');
  await player.run(3000);
};

const write = async () => {
  player.client.UIOpen.ChatShow!(ChatChannel.world);
  ((await player.see('inp_chat')) as TextInput).text = '谁借我一把伞';
};

const enter = async (system: SysId, ...path: string[]) => {
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  await player.run(1500);
  for (const name of path) await player.touch(name);
};

const meetRival = async () => {
  await open('YDContestShow');
  const [rival] = (await player.see('sp_players')).children;
  await player.touchNode('a rival', () => rival);
};

const meetCart = async () => {
  runCommand(player.server, player.role!, 'season 1');
  // The client learns of the season by logging in, so this comes before the escort begins.
  await player.loginAgain();
  runCommand(player.server, player.role!, 'escort');
  await open('BangHuiYunBiaoAsk');
};

// Each row names the purchase, the way to its window, the button and the command that pays.
// Commands of other kinds may go out as well; only this one is counted.
test.each<[what: string, show: () => Promise<void>, button: string, request: number]>([
  ['the money tree', openTree, 'btn_click1', 1018],
  ['stamina', () => open('PowerShow'), 'btn_buy', 1018],
  ['something made of fragments', compose, 'btn_use', 1205],
  ['other goods in a shop', openChangingShop, 'btn_update', 3733],
  ['the goods of a city', () => open('XingShangShow', 'btn_buy'), 'btn_buy', 5233],
  ['practice in the guild', () => open('ArmyXiuLianShow', 'box_click'), 'btn_up', 3932],
  ["the guild's new name", rename, 'btn_yes', 2556],
  ["the pet's fish", () => open('PetShow'), 'btn_peiyang', 4106],
  ['yuanbao', openProducts, 'box_click', 1],
  ['words in the chat', write, 'btn_send', 1401],
  ['a manual from the library', () => open('CangJingGeShow'), 'btn_yi', 1166],
  ['the reinforcement', () => open('YuanJunPlusShow'), 'btn_stron', 2717],
  ['a building', openCity, 'btn_ingots', 4902],
  ['the war banner', () => open('ZhanqiShow'), 'btn_up', 1362],
  ['fame', () => open('MingWangShow'), 'btn_act', 3772],
  ['a floor of the tower', () => open('WanansiSysShow'), 'img_select', 3762],
  ['hours in the tower', () => open('WanansiSysShow', 'btn_speed'), 'btn_yes', 3764],
  ['a fight in the ring', () => enter(SysId.ARENA_FIGHT), 'btn_battle', 3704],
  ['a fight on the ladder', meetRival, 'btn_challenge', 3849],
  ['a fight of the sword war', () => enter(SysId.DAO_JIAN_WAR, 'btn_role'), 'btn_ok', 5603],
  ['more fights of the sword war', () => enter(SysId.DAO_JIAN_WAR, 'btn_role', 'btn_add'), 'btn_ok', 5602],
  ["the guild's cart", meetCart, 'btn_ok', 4252],
])('who touches twice on a slow line pays once for %s', async (_, show, button, request) => {
  // Opens the window at full speed; only the answer to the purchase is late.
  await show();
  const role = player.role!;
  const { send } = role;
  role.send = (...message) => void setTimeout(() => send.apply(role, message), SLOW);
  // Counted from here, so that requests sent while the window opened are left out.
  const before = player.sent.length;
  await player.touch(button);
  // Words for everybody are no answer.
  send.call(role, 1005, { type: TipEnum.CHAT, content: '灯亮了' });
  // The message above went through the real `send` and came at once. A client that took it for the
  // answer would free the button and pay a second time here.
  await player.touch(button);
  // Messages already under way still come late; from here on new ones go out at once.
  role.send = send;
  // Taken before the wait, so nothing that the answer sets off is counted.
  const sent = player.sent.slice(before).filter(({ command }) => command === request);
  await player.run(SLOW);
  await clear();
  expect(sent).toHaveLength(1);
  expect(player.errors).toEqual([]);
});

test.each([
  ['holds the button', () => player.touch('btn_up', 1500)],
  [
    'touches often',
    async () => {
      // Seven touches, though the experience lasts for five levels: the last two must not pay.
      for (let touch = 0; touch < 7; touch++) await player.touch('btn_up');
    },
  ],
])(
  'who %s on a slow line raises a hero as far as the experience lasts, and pays once for each level',
  async (_, raise) => {
    await clear();
    const role = player.role!;
    const hero = companyOf(role).heroes.find(({ sysId }) => sysId === FERRYMAN)!;
    hero.lv = 20;
    // What the levels 21 to 25 cost, and a little less than the next one.
    role.set([AttrId.GeneralExp, 2279 + 2444 + 2615 + 2790 + 2969 + 3152]);
    // Level and experience were set on the server only; the login brings them to the client.
    await player.loginAgain();
    player.client.UIOpen.GenStrongSysShow!(hero.id);
    await player.run(1000);
    await slowly(raise);
    // Looked for before the wait for the late answers, so the screen has to count ahead by itself.
    expect(player.texts()).toContain('25');
    await player.run(2 * SLOW);
    const shown = player.use('PBxiake')!.getGenById(FERRYMAN)!.lv;
    // Five levels from 20 cost 13,097 together, which leaves 3,152. Server, client and purse must
    // agree on it.
    expect([hero.lv, shown, role.get(AttrId.GeneralExp)]).toEqual([25, 25, 3152]);
  },
);

test('two heroes who are tapped on a slow line take two places', async () => {
  await clear();
  const company = player.use('PBxiake')!;
  // The ferryman is left out, as the tests above have changed him.
  const [first, second] = company.getZhenHeroes().filter(({ sysId }) => sysId !== FERRYMAN && sysId > ROLE_AND_HERO);
  // Both are taken out of the formation first, so that there are two places to fill.
  for (const { id } of [first!, second!]) company.reqXiaZhen(id);
  await open('zhengShow');
  const list = (await player.see('listGen')) as List;
  await slowly(async () => {
    // The cell is looked up by the hero's place in the list at that moment, as the list may have
    // changed after the first tap.
    for (const hero of [first, second]) await player.touchNode('a hero', () => list.getCell(list.array.indexOf(hero)));
  });
  await player.run(2 * SLOW);
  expect([first, second].map((hero) => company.isInZhenByInfo(hero!))).toEqual([true, true]);
});

test('so do two heroes of the duels', async () => {
  await clear();
  await open('DuijueShow', 'btn_zhen');
  const list = (await player.see('listGen')) as List;
  await slowly(async () => {
    for (const index of [0, 1]) await player.touchNode('a hero', () => list.getCell(index));
  });
  await player.run(2 * SLOW);
  // Both taps have to count; if the second had taken the place of the first, it would be one.
  expect(player.texts()).toContain('2/6');
});

test('a cart that sets off before the answer comes takes its guard along', async () => {
  await clear();
  await enter(SysId.BIAOJU);
  const [lane] = (await player.see('spr_carroot')).children;
  const role = player.role!;
  const { send } = role;
  role.send = (...message) => void setTimeout(() => send.apply(role, message), SLOW);
  await player.touchNode('the first cart', () => lane);
  // The guard is bought here and its answer held back, so the cart leaves before the client has
  // heard of it.
  await player.touch('btn_yb');
  role.send = send;
  await player.run(SLOW);
  // The last one is taken, for the command may have been sent before. It must already count the
  // guard.
  expect(player.sent.findLast(({ command }) => command === 4407)?.fields).toMatchObject({ num: 1 });
});

test('at midnight an open guild takes gifts again', async () => {
  await open('FactionOpen', 'btn_juanxian', 'btn_don');
  // The gift may bring rewards and other windows; they are put away before the guild is opened
  // again.
  await clear();
  await open('FactionOpen', 'btn_juanxian');
  expect((await player.see('btn_don')).disabled).toBe(true);
  // The button is touched although it is disabled: it has to say why. The words are looked for on
  // the whole stage, not only in the view.
  await player.touch('btn_don');
  expect(player.texts(player.client.stage)).toContain('次数已到上限，明日再来');
  player.server.turnClock(DAY);
  await player.run(7000);
  // The window has stayed open over midnight; nothing but the new day can have freed the button.
  expect((await player.see('btn_don')).disabled).toBe(false);
});

test('at midnight the library gives a book away again', async () => {
  await clear();
  await open('CangJingGeShow', 'btn_yb');
  expect(player.texts()).toContain('免费');
  // Uses up the free book, so the word for it has to go and come back with the day.
  await player.touch('btn_yi');
  await player.run(5000);
  expect(player.texts()).not.toContain('免费');
  player.server.turnClock(DAY);
  await player.run(7000);
  expect(player.texts()).toContain('免费');
});

test('the hall of duels opens again on the next day', async () => {
  await clear();
  await open('DuijueShow');
  player.server.turnClock(DAY);
  await player.run(7000);
  expect(player.shows('lbl_open')).toBe(false);
});

test('a card is for sale when the server has told that the player has none', async () => {
  await player.loginAgain();
  await clear();
  const price = () => player.texts().some((text) => text.startsWith('￥'));
  await slowly(() => enter(SysId.ACTIVITY_YONGJIUFULU));
  // The window is there but names no price yet, since the client can't know whether the player has
  // the card.
  expect([player.view, price()]).toEqual(['PrivilegeAct', false]);
  await player.run(2 * SLOW);
  expect(price()).toBe(true);
});

test('no window says that there is nothing before the server has answered', async () => {
  const windows = {
    climb: () => open('YongChuangShow'),
    tomb: () => open('GumuTeamShow'),
    duels: () => open('DuijueShow'),
    'places of the duels': () => open('DuijueShow', 'btn_rank'),
    'places of the ladder': () => open('YDContestShow', 'btn_rank'),
    leaderboard: () => open('RankShow'),
    passes: () => enter(SysId.ACTIVITY_KAOSHANGLING),
    'packs for manuals': () => enter(SysId.GONGFA_TUPOLIBAO),
  };
  const untrue: string[] = [];
  for (const [name, show] of Object.entries(windows)) {
    // A new login makes the client forget what earlier windows have learnt, or they would have
    // their answers already.
    await player.loginAgain();
    await clear();
    await slowly(show);
    const early = player.texts().filter((text) => NOTHING.test(text));
    await player.run(2 * SLOW);
    const late = player.texts();
    // A text that is still there after the answer was true. Only one that vanished had been said
    // too early.
    untrue.push(...early.filter((text) => !late.includes(text)).map((text) => `${name}: ${text}`));
  }
  expect(untrue).toEqual([]);
});

test('one draw of books lies on the table at a time', async () => {
  await clear();
  await open('CangJingGeShow');
  const table = await player.see('sp_card');
  await slowly(async () => {
    await player.touch('btn_yi');
    // Touched while the answer to the first draw is still under way.
    await player.touch('btn_wu');
  });
  await player.run(3 * SLOW);
  expect(table.numChildren).toBe(0);
  await player.touch('btn_wu');
  await player.run(3000);
  // Exactly the five books of this draw: nothing of the earlier ones may be left between them.
  expect(table.numChildren).toBe(5);
});

test('who touches two categories of the journal reads the second one', async () => {
  await clear();
  await open('KnowLedgeShow');
  const types = (await player.see('list_type')) as List;
  await slowly(async () => {
    for (const index of [0, 1]) await player.touchNode('a category', () => types.getCell(index));
  });
  await player.run(2 * SLOW);
  // These words would still stand there if the late answer for the first category had filled the
  // page of the second.
  expect(player.texts()).not.toContain('未开启');
});

test('cards whose answer was lost with the line are dealt anew', async () => {
  await clear();
  await open('KeZhanLingShow');
  const tokens = await player.see('sp_item');
  await player.touchNode('the first token', () => tokens.children[0]);
  if (player.shows('btn_yes')) await player.touch('btn_yes');
  await player.run(1000);
  const role = player.role!;
  const { send } = role;
  // The answer is dropped, not delayed, so the cards would wait for it without end.
  role.send = () => undefined;
  await player.touch('btn_ok');
  role.send = send;
  player.line.cut();
  await player.run(8000);
  // The window is still in front after the line has come back, and the cards no longer count as
  // moving.
  expect([player.view, player.use('PBkezhan')!.cardTween]).toEqual(['KeZhanLing', false]);
});

/** What the server says to this comes late. */
async function slowly(ask: () => unknown): Promise<void> {
  const role = player.role!;
  const { send } = role;
  role.send = (...message) => void setTimeout(() => send.apply(role, message), SLOW);
  // Everything the server says while `ask` runs, and in the half second after it, is held back for
  // `SLOW`.
  await ask();
  await player.run(500);
  // Put back before the late messages land. What the server sends from now on may overtake them,
  // so callers wait for `2 * SLOW` to have both.
  role.send = send;
}

// The last two rows let the server speak first: their message goes through the replaced `send` and
// is late as well.
test.each([
  ['the guild', 'FactionOpen', () => player.touch('btn_dating')],
  ['the quiz', 'DaTiShow', () => player.touch('btn_rank')],
  ['the quiz as the next round begins', 'DaTiShow', () => player.role!.send(5101, {})],
  ['the race as the next one begins', 'FlyRaceShow', () => player.role!.send(5221, {})],
] as const)('who has left %s on a slow line is not called back', async (_, opener, act) => {
  await clear();
  await open(opener);
  await slowly(act);
  // The windows are gone before the answer comes; when it does, it must not open any of them.
  player.use('UILayerMng')!.gInst().removeAll();
  await player.run(2 * SLOW);
  expect(player.view).toBe('FuncScene');
});

test.each([
  ['the auction', 'PaiMaiShow', 3215],
  ['the leader of the jianghu', 'FactionBossShow', 3911],
] as const)('who leaves %s and comes back on a slow line is let in again', async (_, opener, enter) => {
  await clear();
  // Empties the list in place, so the count below starts at nothing.
  player.sent.length = 0;
  await slowly(async () => {
    await open(opener);
    player.use('UILayerMng')!.gInst().removeAll();
    await open(opener);
  });
  // The second visit has to ask again, though the answer to the first is still on its way.
  expect(player.sent.filter(({ command }) => command === enter)).toHaveLength(2);
});

test('who reads letters until the answer comes goes on reading; who waits for it finds the window', async () => {
  const { UIOpen } = player.client;
  for (const [show, name] of [
    [() => UIOpen.FactionOpen!(), 'FactionMain'],
    [() => UIOpen.JiangHuManorShow!(), 'JiangHuManor'],
    [() => UIOpen.FlyRaceShow!(), 'FlyRacingMainView'],
    [() => player.use('SysOpenMng')!.gInst().OpenSys(SysId.GOLD_FP), 'GoldFanPai'],
    [() => player.use('PBroleSys')!.openPlayerInfo(player.role!.rid), 'PlayerInfoPop'],
  ] as const) {
    // Each window is tried both ways, for a client that never opened it late would pass the first
    // round alone.
    for (const reads of [true, false]) {
      await clear();
      await slowly(show);
      // The letters are opened after the request and before its answer.
      if (reads) UIOpen.MailShow!();
      await player.run(2 * SLOW);
      // While bets on the race are taken, their window lies over it.
      const isThere = player.use('UILayerMng')!.gInst().checkExist(name);
      // Either the letters are in front and the window doesn't exist, or the other way round.
      expect([player.view === 'Mail', isThere]).toEqual([reads, !reads]);
    }
  }
});

test.each([
  ['the water', 3328, () => player.client.UIOpen.FishShow!()],
  ['the quiz', 5106, () => player.client.UIOpen.DaTiShow!()],
  ['the race', 5225, () => player.client.UIOpen.FlyRaceShow!()],
  [
    'the tournament',
    3894,
    () => {
      runCommand(player.server, player.role!, 'tournament 10');
      player.use('PBtheone')!.reqInfo();
    },
  ],
])('who reads letters when he is let in to %s says that he has not come', async (_, leaves, enter) => {
  await clear();
  await slowly(enter);
  player.client.UIOpen.MailShow!();
  // Emptied after the letters have opened, so the leaving has to be sent when the late answer lets
  // him in.
  player.sent.length = 0;
  await player.run(2 * SLOW);
  expect(player.sent.map(({ command }) => command)).toContain(leaves);
});

test.each<[map: string, begins: string, enter: () => void]>([
  ['JiangHuScene', 'hour 9', () => player.client.UIOpen.JiangHuSysShow!()],
  ['WulinfzScene', 'war wulin', () => player.use('PBwulinfenzheng')!.askEnterMap()],
  ['WenDingJHScene', 'war guild', () => player.use('PBwendingjh')!.enterScene()],
])('nor is he taken away to %s', async (map, begins, enter) => {
  runCommand(player.server, player.role!, begins);
  const scenes = player.use('SceneMng')!.gInst();
  for (const reads of [true, false]) {
    await clear();
    await slowly(enter);
    if (reads) player.client.UIOpen.MailShow!();
    await player.run(2 * SLOW);
    // The scene is checked beside the view, for the map could have been changed behind the
    // letters.
    expect([player.view === 'Mail', scenes.activityScene?.configureName]).toEqual([reads, reads ? 'FuncScene' : map]);
  }
  // The last round has entered the map; the tests that follow share the player and need him back
  // from it.
  scenes.RemoveActive();
});

test.each([
  ['wars', 'JiangHuPlusHotShow', '四方无事'],
  ['friends', 'FriendShow', '好友数量'],
  ["the powers' places", 'WuLinBossRankShow', '虚位以待'],
  ['the treasury', 'BaoKuSysShow', '0级'],
] as const)('nothing is said of %s before the server has told it', async (_, opener, guess) => {
  await player.loginAgain();
  await clear();
  await slowly(() => open(opener));
  // Makes sure that the window has opened, since on an empty screen the guess would be missing
  // anyway.
  expect(player.view).not.toBe('FuncScene');
  expect(player.texts().join()).not.toContain(guess);
  // Lets the late answers land here and not in the next test.
  await player.run(2 * SLOW);
});

test.each([
  ['a chapter opens', () => open('FuBenShow')],
  ['the map of the chapters opens', () => open('FuBenMaShow')],
  ['a fight begins', () => open('WanansiSysShow', 'img_select')],
])('%s before the pictures of closed windows have come', async (_, enter) => {
  await player.loginAgain();
  await clear();
  const { client, world } = player;
  // Each request for a file now takes a second longer, so the many pictures below keep the loader
  // busy.
  client.usePlatform({ http: (request, done) => void setTimeout(() => world.http(request, done), 1000) });
  const pictures = player.server.idsOf('item').map((id) => `res/icon/item/${id}.png`);
  // Released first, so that pictures loaded by earlier tests are asked for again.
  for (const picture of pictures) client.loader.release(picture);
  client.loader.load(pictures);
  await enter();
  await player.run(15_000);
  // Proves that the queue was still long at this moment; had it run empty, the next check would
  // show nothing.
  expect(client.loader.pending).toBeGreaterThan(100);
  expect(player.texts(client.stage).join()).not.toContain('载入中');
  // Gives the shared client its quick loading back.
  client.usePlatform({ http: world.http });
});
