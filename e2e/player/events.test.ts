/*
 * Plays events through their windows, then checks that a new login brings back what was done. Each
 * row of `KINDS` holds an event, a way to play it and the fields expected in the server's answer;
 * one test body runs them all. `told` keeps the latest message of each number, and both plays and
 * checks read it. The tests behind the table deal with friends, hubs, a typed answer and events
 * that end while they are open. All share one player, so bag, clock and windows carry over, and
 * `settle` and `open` clear the way.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { tomorrow } from '../../sample/server/core/days';
import { runCommand } from '../../sample/server/core/developer';
import { LocalClient } from '../../sample/server/core/LocalClient';
import type { Command } from '../../sample/server/core/wire';
import { countOf } from '../../sample/server/state/bag';
import { circleOf } from '../../sample/server/state/people/circle';
import { SysId } from '../../src/defs/SysId';
import type { List, Node } from '../../src/engine';
import { Player } from './Player';

/** A reward, a card or a report lies over the page for so long before it can be put away. */
const SHOW = 700;
/** The light runs round the prizes. */
const LIGHT = 12_000;
/** Words have flown away, and the window has looked at its time. */
const PATIENCE = 3_000;
/** Three, two, one, and all the time that a run has. */
const RUN = 65_000;

/**
 * One way to play an event, with all that must be set before it and must still be there after it.
 */
interface Kind {
  readonly kind: string;
  /** The event, its day, and which of its tabs. */
  readonly event: readonly [name: string, day: number, system: SysId, tab: number];
  /** What the player has with him. */
  readonly things?: string;
  /** The request that opens the event; its answer tells all that the server keeps. */
  readonly ask: Command;
  play(): Promise<void>;
  /**
   * Matched in part: further fields of the answer are ignored, but a plain array must have the
   * same length and order. An empty object only asks that the answer has come; such rows check
   * their result within `play`.
   */
  readonly kept: object;
  /** Texts of the page after a new login. */
  readonly shown?: readonly string[];
}

let player: Player;
/** What the server has told the player, by the numbers of the messages. */
const told = new Map<number, unknown>();
beforeAll(async () => {
  player = await Player.enter('achi');
  // The wrapper sits on this one role object, and `told` is read after new logins too, so the role
  // has to stay the same object through them. A later message with the same number replaces the
  // earlier one.
  const role = player.role!;
  const send = role.send.bind(role);
  role.send = (number, fields) => {
    told.set(number, fields);
    send(number, fields);
  };
});
afterAll(() => player.close());

const command = (line: string) => runCommand(player.server, player.role!, line);

/** Rewards are put away, questions answered with yes. */
async function settle(wait = SHOW): Promise<void> {
  // The wait comes before the first look, since a reward may appear only after an animation.
  // `settle(LIGHT)` therefore waits twelve seconds first and then only `SHOW` between two rewards.
  await player.run(wait);
  while (player.shows('btn_black')) {
    await player.touchAt(450, 1590);
    await player.run(SHOW);
  }
}

/**
 * Unlike `player.touch`, this clears rewards after each name. Plays use the plain one where they
 * need a wait of their own or must see what the touch has brought.
 */
async function touch(...names: string[]): Promise<void> {
  for (const name of names) {
    await player.touch(name);
    await settle();
  }
}

/**
 * Reads a child by the field that its page class gives it. A missing node gives undefined, as does
 * a node without such a field, so callers can search rows that have no button.
 */
const part = (node: Node | null | undefined, name: string) =>
  (node as unknown as Record<string, Node> | undefined)?.[name];

/** A button of one row. */
async function touchIn(list: string, index: number, button: string): Promise<void> {
  const rows = (await player.see(list)) as List;
  // The row is scrolled into view before its cell is taken, as a list may hold cells only for the
  // rows it shows. `index` counts from 0: row 3 of the tasks is the one with id 4.
  await player.touchNode(`${button} ${index} of ${list}`, () => {
    rows.scrollTo(index);
    return part(rows.getCell(index), button);
  });
  await settle();
}

/**
 * Only the system and the tab are used; setting the day is left to the caller. Rewards and an open
 * question go first, then all windows, so the event opens on an empty screen. Tab 0 is not
 * touched, as the window is taken to open on it.
 */
async function open({ event: [, , system, tab] }: Pick<Kind, 'event'>): Promise<void> {
  await settle();
  if (player.shows('btn_no')) await player.touch('btn_no');
  player.use('UILayerMng')!.gInst().removeAll();
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  const tabs = (await player.see('list_tab')) as List;
  await settle();
  if (tab > 0) await player.touchNode(`tab ${tab}`, () => tabs.getCell(tab));
  await settle();
}

/**
 * Several rows share an event and its answer, so each names only the fields that its own play
 * changes.
 */
const KINDS: readonly Kind[] = [
  {
    kind: 'packs, free and paid',
    event: ['Act230907', 3, SysId.ACT_JINQIU, 4],
    ask: 5871,
    // The first pack is free and ends with `buyCnt` 0 and `getCnt` 1. The second is paid for by
    // the command and claimed afterwards, so both of its counts are 1.
    play: async () => {
      await touchIn('lst_offers', 0, 'btn_ok');
      command('cz 70381');
      await settle();
      await touchIn('lst_offers', 1, 'btn_ok');
    },
    kept: {
      giftList: [
        { id: 1, buyCnt: 0, getCnt: 1 },
        { id: 2, buyCnt: 1, getCnt: 1 },
      ],
    },
  },
  {
    kind: 'a task: there, done, back, and claimed',
    event: ['Act230907', 3, SysId.ACT_JINQIU, 3],
    ask: 5871,
    // The first touch leads away to the place where the task is done, and closing that leads back.
    // Only then does the same button claim the reward.
    play: async () => {
      await touchIn('lst_offers', 3, 'btn_ok');
      await touch('btn_get_give', 'btn_close');
      await touchIn('lst_offers', 3, 'btn_ok');
    },
    kept: { tasks: expect.arrayContaining([{ id: 4, progress: 5, status: 2 }]) },
  },
  {
    kind: 'a shop, up to the limit',
    event: ['Act230907', 3, SysId.ACT_JINQIU, 2],
    things: '111_3008746_48',
    ask: 5871,
    play: async () => {
      await touchIn('lst_goods', 5, 'btn_buy');
      // The greatest number is chosen first, so a single purchase gives `num` 3.
      await touch('btn_max', 'btn_buy');
    },
    kept: { shopItems: [{ id: 6, num: 3 }] },
  },
  {
    kind: 'a shop in layers: the second opens with a purchase in the first',
    event: ['Act230501', 3, SysId.ACT_WUYI, 4],
    things: '111_3008704_20',
    ask: 5551,
    play: async () => {
      const { children } = await player.see('sp_layers');
      // The buttons of all layers come into one flat row, and nodes without one drop out. Number 0
      // lies in the first layer and number 4 in the second.
      const buttons = children.flatMap((node) => part(node, 'btn_buy') ?? []);
      const [first, second] = [buttons[0], buttons[4]];
      await player.touchNode('goods of the second layer', () => second);
      expect(player.texts(player.client.stage)).toContain('购买1层1次道具解锁本层');
      // The order matters: the purchase in the first layer opens the second, which has just
      // refused a touch.
      for (const goods of [first, second]) {
        await player.touchNode('open goods', () => goods);
        await touch('btn_buy');
      }
    },
    kept: {
      shop: [
        { id: 1, num: 1 },
        { id: 4, num: 1 },
      ],
      nowLayor: 2,
    },
  },
  {
    kind: 'a wheel, ten draws',
    event: ['Act230907', 3, SysId.ACT_JINQIU, 1],
    things: '111_3008745_10',
    ask: 5871,
    play: async () => {
      // The plain touch leaves the waiting to `settle(LIGHT)`, which looks for the reward only
      // when the light has stopped. Ten draws give a `blessValue` of 10, shown as 10/200.
      await player.touch('btn_ten');
      await settle(LIGHT);
    },
    kept: { blessValue: 10 },
    shown: ['10/200'],
  },
  {
    kind: 'a run: left, gone on with, and reported once',
    event: ['Act230907', 3, SysId.ACT_JINQIU, 0],
    ask: 5871,
    play: async () => {
      await player.touch('btn_game');
      await player.run(6_000);
      // Closing in the middle asks a question, and 'btn_no' goes on with the run. `gameTimes` must
      // still be 1 at the end, so the interruption does not count as a run of its own.
      await touch('btn_close', 'btn_no');
      await player.run(RUN);
      await touch('btn_yes');
    },
    kept: { gameTimes: 1, gameHighScore: expect.toSatisfy((score: number) => score > 0) },
  },
  {
    kind: 'a picture, completed, and its last chest',
    event: ['Act230601', 3, SysId.ACT_CHILDRENS, 1],
    things: '111_3008707_120',
    ask: 5641,
    play: async () => {
      const { children } = await player.see('sp_pieces');
      // Every piece is chosen before the chest is touched, as the last chest needs the whole
      // picture of twelve.
      for (const piece of children) await player.touchNode('a piece', () => part(piece, 'btn_choose'));
      const steps = await player.see('sp_steps');
      await player.touchNode('the last chest', () => steps.children[0]?.children.at(-1));
      await settle();
    },
    kept: { activePintu: expect.toSatisfy((pieces: number[]) => pieces.length === 12), pintuRewardSet: [4] },
  },
  {
    kind: 'a missed day, made up',
    event: ['Act230610', 3, SysId.ACT_CHONGFENG_LOCAL, 0],
    ask: 5671,
    play: async () => {
      // On day 3, row 0 is the first day, which was missed; hence `signDays` is [1] and not [3].
      await touchIn('lst_days', 0, 'btn_ok');
      await touch('btn_yes');
    },
    kept: { signDays: [1] },
  },
  {
    kind: 'a tower with a jump',
    event: ['Act230901', 3, SysId.ACT_XUEHAI, 1],
    things: '111_3008801_50',
    ask: 4431,
    play: async () => {
      await player.touch('ck_skip');
      // The draw comes before the look at the answer, because no message 4434 need have come
      // before the first one. It goes on until the latest answer names a floor other than 1.
      do await touch('btn_one');
      while ((told.get(4434) as { floor: number }).floor === 1);
    },
    kept: { floor: expect.toSatisfy((floor: number) => floor > 1) },
  },
  {
    kind: 'twelve gifts and the great one',
    event: ['Act230618', 6, SysId.ACT_JUNESHOPPING, 0],
    ask: 5701,
    play: async () => {
      for (let i = 0; i < 12; i++) {
        await player.touch('btn_draw');
        // Each draw needs the whole time of the light, or the next touch would fall into a draw
        // that still runs.
        await settle(LIGHT);
      }
      await touch('btn_best');
    },
    kept: { drawCnt: 0, rewardSet: expect.toSatisfy((gifts: number[]) => gifts.length === 12) },
  },
  {
    kind: 'a cart with its discount',
    event: ['Act230618', 3, SysId.ACT_JUNESHOPPING, 3],
    ask: 5701,
    play: async () => {
      const coupons = () => countOf(player.role!, 111, 3008709);
      // Fills the coupons up to exactly 205, whatever earlier plays have left: with 5 in the bag,
      // 200 are added. The payment must then use up all of them.
      command(`item 111_3008709_${205 - coupons()}`);
      for (let i = 0; i < 5; i++) await touchIn('lst_goods', 3, 'btn_more');
      await touch('btn_pay', 'btn_yes');
      expect(coupons()).toBe(0);
    },
    kept: { sixShopInfo: [{ id: 4, cnt: 5 }], shopCarInfo: [] },
  },
  {
    kind: 'archery, a whole turn',
    event: ['Act230710', 3, SysId.ACT_QIANCHENG, 0],
    ask: 5721,
    play: async () => {
      await player.touch('btn_game');
      for (let i = 0; i < 10; i++) {
        await player.touchAt(450, 1300, 500);
        await player.run(2_500);
        // Each shot has to end in a report, and the second touch puts it away so that the next
        // shot can begin.
        expect(player.view).toBe('ShotReport');
        await player.touchAt(450, 1300);
      }
      await touch('btn_close', 'btn_yes');
    },
    kept: { turnShotTimes: 10, resetTimes: 0 },
  },
  {
    kind: 'eight sentences, each judged from the right side',
    event: ['Act230901', 3, SysId.ACT_XUEHAI, 0],
    ask: 4431,
    play: async () => {
      const books = () => countOf(player.role!, 111, 3008801);
      const before = books();
      await player.touch('btn_game');
      for (let no = 1; no <= 8; no++) {
        // Waits for the sentence with this number. Without that, the previous one, still in
        // `told`, would be answered a second time.
        while ((told.get(4432) as { question: { NO: number } } | undefined)?.question.NO !== no) await player.run(SHOW);
        const { question } = told.get(4432) as { question: { id: number } };
        // The right side is read from the server's own table: '1' means the left button, anything
        // else the right one.
        const isRight = player.server.row('xhanswer', question.id)?.panduan === '1';
        await player.touch(isRight ? 'btn_left' : 'btn_right');
        // The verdict on the sentence before is dropped, or the loop would end at once and check
        // the old one. `isEnd` may be true only for the eighth.
        told.delete(4433);
        while (!told.has(4433)) await player.run(SHOW);
        expect(told.get(4433)).toEqual({ right: true, isEnd: no === 8 });
      }
      await player.run(4_000);
      await settle();
      expect(books()).toBe(before + 1);
      expect(player.texts()).toContain('剩余：2');
    },
    kept: { todayCnt: 1 },
  },
  {
    kind: 'moles, hit as they look out',
    event: ['Act230601', 3, SysId.ACT_CHILDRENS, 0],
    ask: 5641,
    play: async () => {
      const event = player.view;
      await player.touch('btn_game');
      // The box lies two levels below the row of holes, so the parent of its parent has all the
      // holes as children.
      const holes = (await player.see('box_click')).parent!.parent!.children;
      // Who hits a doll loses points.
      const dolls = player.server.row('junedata', 3)?.model?.split('_');
      // The game runs within the view of the event; another view on top means that it is over.
      while (player.view === event) {
        for (const hole of holes) {
          const middle = part(hole, 'box_click')!.localToGlobal({ x: 60, y: 60 });
          // A hole where nothing looks out has no first child and is passed over. The table keeps
          // its dolls as text joined by '_', so the number is turned into text before it is
          // compared.
          const [shown] = part(hole, 'spr_eff')!.children as unknown as readonly { resID: number }[];
          if (shown && !dolls?.includes(String(shown.resID))) await player.touchAt(middle.x, middle.y);
        }
        await player.run(SHOW);
      }
      await player.touch('btn_yes');
      const report = player.sent.findLast(({ command }) => command === 5647);
      expect(report?.fields).toMatchObject({ score: expect.toSatisfy((score: number) => score > 10) });
    },
    kept: { gameTime: 2 },
  },
  {
    kind: 'flowers, planted today and picked tomorrow',
    event: ['Act230822', 3, SysId.ACT_QIXI, 0],
    things: '111_3008733_2',
    ask: 5771,
    play: async () => {
      const flowers = () => countOf(player.role!, 111, 3008809);
      const before = flowers();
      await touch('btn_plant', 'btn_plant');
      command('event Act230822 day 4');
      // The day was set by the command above, as `open` does not set it. The shared test later
      // opens the event with the row's day 3, but for the same reason the server stays at day 4.
      await open({ event: ['Act230822', 4, SysId.ACT_QIXI, 0] });
      // The button that planted now picks: one touch brings 10 flowers, and every bed must be back
      // in state 0.
      await touch('btn_plant');
      expect(flowers()).toBe(before + 10);
    },
    kept: { fieldInfos: expect.toSatisfy((beds: { state: number }[]) => beds.every(({ state }) => state === 0)) },
  },
  {
    kind: 'a card, swapped with a stranger',
    event: ['ShengDanAct', 3, SysId.ACTIVITY_SD_SYS, 1],
    ask: 5371,
    play: async () => {
      const { role } = player;
      await touch('btn_way');
      const [offer] = ((await player.see('lst_cards')) as List).array as { cardId: number; targetCardId: number }[];
      const { cardId, targetCardId } = offer!;
      const held = () => [cardId, targetCardId].map((id) => countOf(role!, 111, id));
      // The player is given the card that the stranger asks for, so that he can pay. The counts
      // are taken after this gift, and the swap must then move each by one.
      command(`item 111_${targetCardId}_1`);
      await settle();
      const [wanted, given] = held() as [number, number];
      await touchIn('lst_cards', 0, 'btn_ok');
      await touch('slot_wanted');
      await touchIn('lst_cards', 0, 'btn_ok');
      await touch('btn_ok');
      expect(held()).toEqual([wanted + 1, given - 1]);
    },
    kept: {},
  },
  {
    kind: 'a sack, haggled down and bought when the sale opens',
    event: ['Act231111', 1, SysId.ACT_SHUANG11, 0],
    ask: 3984,
    play: async () => {
      await touch('btn_way');
      command('cz 2');
      await settle();
      await touch('btn_go');
      command('event Act231111 day 3');
      await open({ event: ['Act231111', 3, SysId.ACT_SHUANG11, 0] });
      await touch('btn_way');
      // The cut made on day 1 must still hold on day 3: 198 less 70 leaves the 128 that is asked
      // for.
      expect(player.texts()).toEqual(expect.arrayContaining(['仓门标价 198元，已砍掉70元', '￥128']));
      command('cz 70584');
      await settle();
      await touch('btn_go');
      expect(told.get(3981)).toMatchObject({ cutCnt: 1, giftState: 2 });
      expect(player.texts()).toContain('已经扛回家了');
    },
    kept: {},
  },
];

test.each(KINDS)('$kind: all of it is there after a new login', async (kind) => {
  const { event, things, ask, play, kept, shown = [] } = kind;
  command(`event ${event[0]} day ${event[1]}`);
  if (things) command(`item ${things}`);
  await open(kind);
  await play();

  await player.loginAgain();
  // All that the play and the login have told is forgotten, so only the answer to the new opening
  // can satisfy the check.
  told.clear();
  await open(kind);
  expect(told.get(ask)).toMatchObject(kept);
  expect(player.texts()).toEqual(expect.arrayContaining([...shown]));
  expect(player.errors).toEqual([]);
});

test('flowers raise the giver and the friend, who is another player and hears of it', async () => {
  command('event Act230214 day 3');
  command('item 111_3008627_5');
  const friend = LocalClient.enter(player.server, 'achi');
  const other = player.server.players.get('achi')!;
  const { friends } = circleOf(player.role!);
  // The list is emptied first, so that row 0 of the friends can only be the player who has just
  // entered.
  friends.clear();
  friends.add(other.rid);
  const flowers = { event: ['Act230214', 3, SysId.ACT_QINGREN23, 1] } as const;
  await open(flowers);
  await touch('btn_func');
  await touchIn('lst_friends', 0, 'btn_give');
  await touch('btn_ok');
  expect(friend.last(5471)).toMatchObject({ giftCnt: 1 });

  await player.loginAgain();
  await open(flowers);
  // The friend asks for himself, and his answer is compared with the giver's: both must stand at
  // 2.
  friend.send(5461, {});
  expect([told.get(5461), friend.last(5461)]).toMatchObject([{ charmCnt: 2 }, { charmCnt: 2 }]);
  expect(player.errors).toEqual([]);
});

/**
 * Only the two members of the hub that the test needs, for a cast from the layer on top.
 */
interface Hub {
  ways(): { readonly daysEarly: number }[];
  refByNetData(): void;
}

test('a hub says that a house is closed, and opens the others', async () => {
  command('event Act231123 day 7');
  await settle();
  player.use('UILayerMng')!.gInst().removeAll();
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.ACT_ZHOU_NIAN);
  const doors = (await player.see('sp_ways')).children;
  // Tables may close a house some days before the event; here the last one.
  const hub = player.use('UILayerMng')!.gInst().gCLayer() as unknown as Hub;
  // The ways are fetched before the method is replaced; a call from within the replacement would
  // lead back into itself.
  const ways = hub.ways();
  // The last way is copied with the new value and the others are passed on, so the hub's own
  // entries stay unchanged.
  hub.ways = () => [...ways.slice(0, -1), { ...ways.at(-1)!, daysEarly: 1 }];
  hub.refByNetData();
  const enter = async (door: number) => {
    await player.touchNode(`door ${door}`, () => part(doors[door], 'btn_go'));
    await settle();
  };
  // Door 6 has to be the last of the ways, the one just closed. The view stays the hub's there,
  // while door 0 leads into its house.
  await enter(6);
  expect(player.view).toBe('Act231123');
  await enter(0);
  expect(player.view).toBe('Act231123FanPai');
});

test('a question on the roof is answered, and its packet opened', async () => {
  command('event Act230912 day 3');
  await settle();
  player.use('UILayerMng')!.gInst().removeAll();
  player.client.UIOpen.Act2309DaTiShow?.();
  await player.see('txt_input');
  const question = () => told.get(5897) as { id: number; state: number } | undefined;
  // The answer is sent only when the latest message about the question has state 2. Until then the
  // loop lets time pass in steps of `SHOW`.
  while (question()?.state !== 2) await player.run(SHOW);
  const input = (await player.see('txt_input')) as unknown as { text: string };
  // The right answer comes from the server's table by the id of the question, so the test holds
  // for whichever question is asked.
  input.text = player.server.row('gq_question', question()!.id)!.answer!;
  await player.touch('btn_send');
  await touch('btn_open');
  await player.run(2_000);
  await touch('btn_close');
  expect(player.view).toBe('Act230912DaTi');
  expect(told.get(5895)).toMatchObject({ result: 0 });
  expect(player.errors).toEqual([]);
});

test('an event that ends while its window is open sells nothing more', async () => {
  /** Nobody pays here, and the host says so. */
  const asksForMoney = async () => {
    // Works as a probe: before the end of the event the words must appear, and after it the same
    // touch must bring none.
    await player.touch('btn_chongzhi');
    return player.texts(player.client.stage).includes('支付暂未开通');
  };
  command('event Act230725 day 3');
  await open({ event: ['Act230725', 3, SysId.ACT_JIA_NIAN_HUA, 0] });
  expect(await asksForMoney()).toBe(true);
  command('event Act230725 off');
  // The words of the first probe must be gone from the stage by now, or the second would find them
  // and take them for its own.
  await player.run(PATIENCE);
  // The stage changes its size after the end, so the page has to stay closed to buyers even when
  // it is fitted again.
  player.client.stage.fit(900, 1900);
  await player.run(SHOW);
  expect(await asksForMoney()).toBe(false);
  expect(player.shows('img_over'), 'the stamp over the page').toBe(true);
  await touch('btn_close');
  expect(player.view).not.toBe('Act230725');
});

test('nothing begins anew on a page whose event ends while it is open', async () => {
  const { server } = player;
  command('event Act231123 day 7');
  await settle();
  player.use('UILayerMng')!.gInst().removeAll();
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.ACT_ZHOU_NIAN);
  const doors = (await player.see('sp_ways')).children;
  await player.touchNode('the first door', () => part(doors[0], 'btn_go'));
  await settle();
  expect(player.view).toBe('Act231123FanPai');
  // Puts the clock one second before the next day: with an hour left it goes on by 3599 seconds.
  // The following run of six seconds crosses midnight while the page is open.
  server.turnClock((tomorrow(server) - server.seconds() - 1) * 1000);
  const asked = () => player.sent.filter(({ command }) => command === 5981).length;
  // Counted before midnight, so that a single further request 5981 at the change of the day would
  // show.
  const before = asked();
  await player.run(2 * PATIENCE);
  expect(player.shows('img_over'), 'the stamp over the page').toBe(true);
  expect(asked()).toBe(before);
  await touch('btn_close');
});

test('who opens a window with a page of an event that is over is not told that all is over', async () => {
  command('event JiZiAct off');
  await settle();
  player.use('UILayerMng')!.gInst().removeAll();
  const said: string[] = [];
  player.client.UIOpen.XiakeShilianAsk?.();
  // Words fly away after a while, so the texts are gathered at each of five looks, from 700 to
  // 3500. One look at the end could miss them.
  for (let passed = 0; passed < PATIENCE; passed += SHOW) {
    await player.run(SHOW);
    said.push(...player.texts(player.client.stage));
  }
  expect(player.view).toBe('JingCaiAct');
  expect(said).not.toContain('活动已结束');
});
