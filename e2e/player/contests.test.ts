/*
 * Plays contests in the client while other roles act on the same server: carts, bets, seats, the
 * ladder, duels, masters' rooms, the stairs and the quiz. A rival is a LocalClient that sends bare
 * requests, so the player's screen can be checked while somebody else makes the move. Time passes
 * through player.run, and some tests delay the messages or cut the line to let a change fall at an
 * awkward moment. The helpers use the shared player, so each test enters before it calls them.
 */
import { afterEach, expect, test } from 'vitest';
import { LocalClient } from '../../sample/server/core/LocalClient';
import { addScore } from '../../sample/server/features/contests/ladder/standing';
import { countOf } from '../../sample/server/state/bag';
import { parseThings } from '../../sample/server/state/items';
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { HtmlLabel, Label, Node } from '../../src/engine';
import { ChallengeState } from '../../src/proto';
import { Player } from './Player';

const GUESSING_COINS = 129;
const STAKE = 1000;
const PASSED = 1;
/** Between two fights for a seat. */
const REST = 301_000;
const FIRST_GUIDE = 2001;
const ESCORT_GUIDE = 3015;
/** Requests. */
const LEARNT = 4249;
const SEND_CART = 4407;
const LEAVE_MASTER = 5611;
const ANYWHERE = [450, 1540] as const;

let player: Player;
afterEach(() => player.close());

async function enter(): Promise<void> {
  player = await Player.enter('achi');
  await player.run(1000);
}

const command = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });
const held = (kind: number) => player.role!.get(kind);

/** Whatever else the day offers is declined. */
async function open(system: SysId): Promise<void> {
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  // The wait comes before the check for btn_no, since an offer that opened later would be missed
  // and would lie over the window.
  await player.run(1500);
  if (player.shows('btn_no')) await player.touch('btn_no');
}

async function touch(...names: string[]): Promise<void> {
  for (const name of names) await player.touch(name);
}

/** Without watching it. */
async function endFight(): Promise<void> {
  await player.run(1500);
  // Makes sure that a fight is under way, or ending it would prove nothing about the steps before.
  expect(player.use('SceneMng')!.gInst().isInBattle()).toBe(true);
  player.use('BattleFlowMng')!.gInst().end();
  await player.run(1500);
}

test('the list of agencies leads to another one, and stays open there while its carts come and go', async () => {
  await enter();
  await open(SysId.BIAOJU);
  await touch('btn_qb', 'btn_go', 'btn_qb');
  const escort = player.use('PBbiaoju')!;
  // Kept to be compared by identity: a different object a minute later shows that the message has
  // been replaced, while the view must still be the same window.
  const first = escort.msg_GC_4402;
  await player.run(60_000);
  expect([escort.msg_GC_4402 === first, player.view]).toEqual([false, 'BiaoJuLoot']);
});

test('a cart is sent off, robbed, won back, and its load is in the bag', async () => {
  await enter();
  const robber = LocalClient.enter(player.server, 'achi');
  const escort = player.use('PBbiaoju')!;
  await open(SysId.BIAOJU);
  // The lane is kept for the whole test, as it is touched once to send the cart and again to win
  // it back.
  const [lane] = (await player.see('spr_carroot')).children;
  await player.touchNode('the first cart', () => lane);
  const time = (await player.see('lb_endtime')) as HtmlLabel;
  const told = time.html;
  await player.run(5000);
  // It hasn't left yet.
  expect([time.html, told]).toEqual([told, expect.stringContaining('分')]);
  await player.touch('btn_yb');
  await player.run(60_000);
  const cart = escort.getCarData(1)!;
  expect(cart).toMatchObject({ state: 1, ownNum: 1 });

  robber.send(4401, {});
  robber.send(4402, { otherId: cart.who });
  // The robber sets two against the cart's one, which turns its state from 1 to -1.
  robber.send(4407, { who: cart.who, id: cart.id, num: 2 });
  await player.run(1000);
  expect(escort.getCarData(1)).toMatchObject({ state: -1, otherNum: 2 });
  expect(player.texts()).toContain('桥头阿迟');

  await player.touchNode('the robbed cart', () => lane);
  // After two touches of btn_add1 the cart has three of its own against the robber's two, and its
  // state is 1 again.
  await touch('btn_add1', 'btn_add1', 'btn_yb');
  expect(escort.getCarData(1)).toMatchObject({ state: 1, ownNum: 3 });
  // The expected load comes from the table row of this very cart, and only its first thing is
  // followed. The count is taken before the cart arrives, so whatever the bag already held doesn't
  // matter.
  const [load] = parseThings(player.server.row('biaoche', cart.sysId)!.biaochejl!);
  const count = () => countOf(player.role!, load!.type, load!.id);
  const before = count();
  command('cart');
  await player.run(4000);
  expect(escort.getCarData(1)).toBeUndefined();
  expect(count()).toBe(before + load!.num);
  // The robber's guards are at home again.
  expect(robber.last(4409)).toMatchObject({ id: cart.id, outNpc: 0 });
  expect(player.errors).toEqual([]);
});

test('the guide to the escort waits while the first reward is read, and shows the rest after a new login', async () => {
  player = await Player.enter('a new hand');
  await player.play({ until: () => player.role });
  command('lv 25');
  // Of all guides only this one is left.
  for (const id of [FIRST_GUIDE, ...player.server.idsOf('qiandzy')]) {
    if (id !== ESCORT_GUIDE) player.client.VexGlobal.sendMsg(LEARNT, { id });
  }
  await player.run(500);
  await player.loginAgain();
  // Counts the requests that were really sent, so the guide is followed by what it does and not by
  // what it shows.
  const carts = () => player.sent.filter((request) => request.command === SEND_CART).length;
  await player.play({ until: () => carts() === 1 });
  // The reward stays untouched for twenty seconds, and the talk has to be in front after the touch
  // that follows.
  await player.run(20_000);
  await player.touchAt(...ANYWHERE);
  await player.run(1000);
  expect(player.view).toBe('Talk');

  await player.loginAgain();
  await player.play({ until: () => carts() === 3 });
  expect(player.use('PBbiaoju')!.msg_GC_4401).toMatchObject({ buyNpc: 2, passNew: 1 });
  expect(player.errors).toEqual([]);
});

test('a bet on a match of the tournament is placed, and paid when it is won', async () => {
  await enter();
  command('tournament 23');
  await open(SysId.THEONE);
  await player.touch('btn_cai');
  await player.run(1500);
  // The first coins are a present.
  await player.touchAt(...ANYWHERE);
  // Taken after the present has been touched away, so that the present doesn't blur the sums that
  // follow.
  const full = held(GUESSING_COINS);
  await player.touchNode('the favourite', () => player.first(({ name }) => name === 'btn_bet'));
  await player.touch('btn_yes');
  expect(held(GUESSING_COINS)).toBe(full - STAKE);
  expect(player.texts().join()).toContain('已押');

  // This node is found by the text that it shows, not by a name.
  await player.touchNode('the own bets', () => player.first((node) => (node as Label).text === '我的竞猜'));
  await player.run(4 * 60_000);
  expect(player.texts().join()).toContain('获得');
  await player.run(60_000);
  // Compared with the coins from before the bet, not after it: a stake of 1000 that merely came
  // back would give just the old sum and fail here.
  expect(held(GUESSING_COINS)).toBeGreaterThan(full);
  expect(player.use('PBtheone')!.jingcaiInfo?.myBets).toMatchObject([{ state: PASSED, num: STAKE }]);
  expect(player.errors).toEqual([]);
});

test('the hall of honour shows who has taken a seat, also after the line was broken', async () => {
  await enter();
  const rival = LocalClient.enter(player.server, 'achi');
  /** Until somebody has won the seat. */
  const sitDown = (seatId: number) => {
    const isThere = () => {
      // The seat is asked for before each look, because last gives the latest answer received,
      // which would otherwise still tell of the time before the fight.
      rival.send(3782, { seatId });
      return rival.last(3782)?.seatState === ChallengeState.SELF;
    };
    while (!isThere()) {
      // The challenge repeats the count and the holder from the latest answer, which change from
      // one try to the next; the defaults serve only when no answer is there.
      const { lostCnt = 0, playerId = '' } = rival.last(3782) ?? {};
      rival.send(3783, { seatId, lostCnt, playerId });
      // Moves the server's clock past the rest instead of waiting for it. This follows each try,
      // whether it was won or not.
      player.server.turnClock(REST);
    }
  };
  // The hall is the first node that has a seat6. The names are read anew on each call, seat 5
  // first.
  const holders = () => {
    const hall = player.first((node) => 'seat6' in node) as unknown as Record<'seat5' | 'seat6', { lb_name: Label }>;
    return [hall.seat5.lb_name.text, hall.seat6.lb_name.text];
  };
  player.client.UIOpen.ArenaEliteShow?.();
  await player.run(1500);
  // The player takes seat 6 himself first, so that there is something for the rival to win from
  // him.
  player.client.VexGlobal.sendMsg(3783, { seatId: 6, lostCnt: 3, playerId: '0' });
  await endFight();
  await player.touchNode('the last seat', () => {
    const hall = player.first((node) => 'seat6' in node) as unknown as { seat6: { box_model: Node } };
    return hall.seat6.box_model;
  });
  await player.run(500);
  expect(player.texts()).toContain('此席正由你坐着');
  sitDown(6);
  await player.run(1000);
  expect(player.texts()).not.toContain('此席正由你坐着');
  expect(holders()).toEqual(['霜桥双影', '桥头阿迟']);
  // Who closes the window just as somebody takes another seat doesn't see it again.
  player.world.delay = 1000;
  sitDown(5);
  // A little longer than the delay of 1000, so the window is closed right after the news has come
  // in.
  await player.run(1100);
  await player.touch('btn_close');
  await player.run(2000);
  expect(player.view).toBe('ArenaElite');
  player.world.delay = 0;

  player.line.cut();
  // The rival moves from seat 5 back to seat 6 while the line is down. The names expected are
  // therefore those from before he took seat 5, and a hall that kept its last state would not show
  // them.
  sitDown(6);
  await player.run(5000);
  expect(holders()).toEqual(['霜桥双影', '桥头阿迟']);
  expect(player.errors).toEqual([]);
});

test('who is beaten on the ladder while he chooses an opponent hears it, and goes on choosing', async () => {
  await enter();
  const { server, role, client } = player;
  const rival = LocalClient.enter(server, 'achi');
  addScore(server, role!.rid, 100);
  client.UIOpen.YDContestShow?.();
  await player.run(1500);
  await player.touchNode('somebody', () =>
    player.first((node) => Boolean((node as { info?: { rid?: string } }).info?.rid)),
  );
  rival.send(3841, {});
  // A fight may be lost, so the rival tries until the last result is a win.
  while (!rival.last(1801)?.result?.win) {
    rival.send(3849, { targetRid: role!.rid, targetNpcId: 0, targetScore: 0, isBuy: false });
  }
  await player.run(500);
  expect(player.texts(client.stage).join()).toContain('有人在会武场上赢了你');
  // The notice alone isn't enough: the window for choosing must still be open under it.
  expect([player.use('UILayerMng')!.gInst().checkExist('YDContestChallengePop'), player.errors]).toEqual([true, []]);
});

test('who leaves the hall of the peak duel just as he is matched reads there later how it went', async () => {
  await enter();
  const rival = LocalClient.enter(player.server, 'rival');
  const hero = { pos: 1, xiaKe: 31_013 };
  rival.send(4552, hero);
  // Both sides put the same hero in the same place before they look for a match.
  player.client.VexGlobal.sendMsg(4552, hero);
  await open(SysId.WU_DAO_DIAN_FENG);
  // The first touch only warns of the places that are free.
  await touch('btn_pipei', 'btn_pipei');
  await player.run(3200);
  player.world.delay = 300;
  // The rival's request makes the match. Its news takes 300 to arrive, and by then removeAll has
  // closed the hall, so the result has to wait for the next opening.
  rival.send(4557, {});
  player.use('UILayerMng')!.gInst().removeAll();
  await player.run(1000);
  player.world.delay = 0;
  await open(SysId.WU_DAO_DIAN_FENG);
  expect(player.view).toMatch(/^DuijueBattleResult/);
  await player.touchAt(...ANYWHERE);
  expect(player.view).toBe('DuijueEnter');
  expect(player.errors).toEqual([]);
});

test("in a master's room somebody is beaten, then the master beats the player, who leaves with a reward", async () => {
  await enter();
  command('master 60');
  await open(SysId.DAO_JIAN_WAR);
  const war = player.use('PBdaojianwar')!;
  await player.touchNode('the master of level 60', () => {
    // The id alone could belong to some other node, so the row must have a btn_pk as well.
    const row = player.first((node) => (node as { id?: number }).id === 60 && 'btn_pk' in node) as
      | { btn_pk?: Node }
      | undefined;
    return row?.btn_pk;
  });
  await player.run(3000);
  expect(player.view).toBe('DaoJianWarBossScene');
  // Only the number is kept, since the list is read again after the fight to see that it has
  // become shorter.
  const people = war.playerList.length;

  // Nobody has a good or a bad day.
  player.server.random = () => 0.5;
  await player.touchNode('somebody else', () => {
    // Takes the first figure whose button still accepts touches; one with mouseEnabled set to
    // false is passed over.
    const figure = player.first(
      (node) => 'spr_arrow' in node && (node as unknown as { btn_ok: Node }).btn_ok.mouseEnabled !== false,
    );
    return (figure as { btn_ok?: Node } | undefined)?.btn_ok;
  });
  await endFight();
  expect(player.view).toBe('BattleReport');
  await player.touch('btn_close');
  expect(war.playerList.length).toBeLessThan(people);

  const before = held(AttrId.YuanBao);
  await player.touch('btn_ok');
  await endFight();
  expect(player.view).toBe('SwordEnd');
  expect(held(AttrId.YuanBao)).toBeGreaterThan(before);
  await player.touch('btn_ok');
  await player.run(1500);
  expect(player.view).toBe('DaoJianWar');
  // The time is compared with the server's clock in seconds: after the defeat the way to this
  // master is closed for a while.
  expect(war.getBossInfo(60)?.canEnterTime).toBeGreaterThan(player.server.seconds());
  expect(player.errors).toEqual([]);
});

test("who leaves a master's room by himself stays in the next one", async () => {
  await enter();
  const war = player.use('PBdaojianwar')!;
  // The second round is the point: three seconds after he has entered the room of 50, nothing left
  // over from leaving the room of 60 may have taken him out.
  for (const master of [60, 50]) {
    command(`master ${master}`);
    await player.run(500);
    war.reqBossWar(master);
    await player.run(3000);
    expect(player.view).toBe('DaoJianWarBossScene');
    await touch('btn_close', 'btn_yes');
  }
});

test("who is beaten in a master's room while the line is broken comes out of it", async () => {
  await enter();
  await open(SysId.DAO_JIAN_WAR);
  command('master 60');
  player.use('PBdaojianwar')!.reqBossWar(60);
  await player.run(3000);
  const role = player.role!;
  const { send } = role;
  // Swallows what the server sends to this role, so the client never hears the answer to its
  // leaving and still believes itself in the room.
  role.send = () => undefined;
  player.client.VexGlobal.sendMsg(LEAVE_MASTER, { masterId: 60 });
  await player.run(300);
  // Put back before the line is cut, so that messages sent through this role afterwards go out
  // again.
  role.send = send;
  player.line.cut();
  await player.run(5000);
  expect(player.view).toBe('DaoJianWar');
});

test('a guard on the stairs is as strong where he stands as in his window and in the fight', async () => {
  await enter();
  await open(SysId.YONGCNG);
  const power = Number(player.use('PByongchuang')!.msg_5561?.score);
  // Finds texts that end in exactly six digits and have no digit before them: "战力:123456" gives
  // 123456, while five or seven digits give nothing. Comparing with a list of one number also
  // shows that no second strength is on the screen.
  const shown = () => player.texts().flatMap((text) => (/^\D*(\d{6})$/.exec(text) ?? []).slice(1).map(Number));
  expect(shown()).toEqual([power]);
  await touch('btn_info');
  expect(shown()).toEqual([power]);
  player.use('PByongchuang')!.gotoBattle();
  await player.run(1500);
  expect(player.texts(player.client.stage).join()).toContain(`战力:${power}`);
  expect(player.errors).toEqual([]);
});

test('the relics of a won floor are offered after the fight, and not in it when the line breaks', async () => {
  await enter();
  await open(SysId.YONGCNG);
  player.use('PByongchuang')!.gotoBattle();
  await player.run(1000);
  player.line.cut();
  await player.run(4000);
  // The line is back and the view is still that of the stairs, not the choice of relics. The
  // endFight that follows also checks that the fight has survived the break.
  expect(player.view).toBe('YongChuang');
  await endFight();
  expect(player.view).toBe('YongChgSelCp');
});

test('every challenge in the hub leads somewhere', async () => {
  await enter();
  const { server } = player;
  // A row without a jumpSys becomes NaN here. Like 0, it fails the test for a positive id below
  // and is left out.
  const systems = (['challenge', 'arena', 'timelimit'] as const).flatMap((table) =>
    server.idsOf(table).map((id) => Number(server.row(table, id)?.jumpSys)),
  );
  const opens = player.use('SysOpenMng')!.gInst();
  // Nearly empty tables would let the next check pass without having tested much.
  expect(systems.length).toBeGreaterThan(10);
  expect(systems.filter((id) => id > 0 && !opens.hasOpener(id))).toEqual([]);
});

test('a level-up waits until the quiz has been left', async () => {
  await enter();
  command('lv 24');
  player.client.UIOpen.DaTiShow?.();
  // The answer of the first question lies over the hall.
  await player.run(15_000);
  await player.see('lb_close');
  expect(player.view).toBe('DaTiTip');
  command('lv 25');
  // Long enough for the answer to go away by itself. The quiz must be in front again then, and the
  // level-up may appear only once the layers are removed.
  await player.run(20_000);
  expect(player.view).toBe('DaTi');
  player.use('UILayerMng')!.gInst().removeAll();
  await player.run(1000);
  expect(player.view).toBe('ShengJi');
});
