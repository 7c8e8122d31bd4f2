import { afterEach, expect, test } from 'vitest';
import { placesAt } from '../../sample/server/core/Player';
import { endGuides } from '../../sample/server/features/guide/guide';
import { companyOf } from '../../sample/server/state/heroes';
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { List, Node, TextInput } from '../../src/engine';
import { growUp } from './grownRole';
import { leadOn } from './newcomer';
import { Player } from './Player';
import { World } from './World';

const PLENTY = 10_000_000;
/** No command of a request. */
const NOTHING = 0;
/** Claims a task of the hero's road. */
const CLAIM = 4153;
/** Between two lines in the chat. */
const CHAT_PAUSE = 10_000;
/** At this level so many tasks of the first card on the hero's road are done. */
const GROWN = 30;
const DONE = 2;
/** An opening view, or a reward that flies into the bag. */
const SETTLES = 1000;

let player: Player;
afterEach(() => player.close());

async function touchCell(name: string, index = 0, child?: string): Promise<void> {
  const list = (await player.see(name)) as List;
  await player.touchNode(`row ${index} of "${name}"`, () => {
    const cell = list.getCell(index);
    return child ? (cell as unknown as Record<string, Node> | null)?.[child] : cell;
  });
}

async function useThing(): Promise<void> {
  const { array } = (await player.see('lst_items')) as List;
  const things = array as { readonly id: number }[];
  const plain = things.find(({ id }) => player.use('ItemHelp')!.getUseWay(id).kind === 'here');
  await player.touchRow('lst_items', plain?.id ?? 0);
  await player.touch('btn_use');
}

/** What a task wants, by the request that it counts; its own button has led there. */
const DEEDS: Readonly<Record<string, () => Promise<void>>> = {
  // Heroes rise no further than the player, who rises with each stage.
  1151: () => player.touch('btn_up').then(() => riseTo(player.role!.level + 1)),
  1153: () => player.touch('btn_go'),
  1170: () => player.touch('btnOneKey'),
  1203: useThing,
  1303: () => player.touch('btn_get'),
  1401: async () => {
    ((await player.see('inp_chat')) as TextInput).text = '有人吗';
    await player.touch('btn_send');
    await player.run(CHAT_PAUSE);
  },
  3303: async () => {
    await touchCell('list_rank');
    await player.touch('btn_award');
  },
  3732: async () => {
    await touchCell('list_items');
    await player.touch('btn_buy');
  },
};

const missions = () => player.use('PBtaskchapter')!.missions;
const isDone = (id: number) => missions().some((mission) => mission.id === id && mission.finish === 1);

/** Lets come what comes by itself: rewards, a new level, an opened system and its guide. */
async function settle(): Promise<void> {
  do await player.run(SETTLES);
  while (await leadOn(player));
  const isLed = () => player.use('PBnewbie')!.curId > 0;
  if (!isLed()) return;
  await player.play({ until: () => !isLed() });
  await settle();
}

/** Touches the button of a task: it leads on, or claims what is done. */
async function touchTask(id: number): Promise<void> {
  await settle();
  player.use('UILayerMng')!.gInst().removeAll();
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.TASK_CHAPTER);
  const rows = ((await player.see('list_items')) as List).array as { readonly id: number }[];
  await touchCell(
    'list_items',
    rows.findIndex((row) => row.id === id),
    'btn_func',
  );
  // News may come over the window to which it has led.
  await settle();
}

/** Plays on up to a level, in no time. */
function riseTo(level: number): void {
  const role = player.role!;
  const risen = Math.max(level, role.level);
  role.set(
    [AttrId.Lv, risen],
    [AttrId.ZhenMaxNum, placesAt(role, risen)],
    [AttrId.TongBi, PLENTY],
    [AttrId.GeneralExp, PLENTY],
  );
  player.server.noteDone(role, NOTHING);
}

/** Does what the task asks for, and claims it. */
async function doTask(id: number): Promise<void> {
  const { degree = '', counts = '' } = player.server.row('chaptertask', id)!;
  const deed = DEEDS[counts.split('_')[0]!];
  if (!deed) riseTo(Number(degree));
  for (let times = deed ? Number(degree) : 0; times > 0 && !isDone(id); times--) {
    await touchTask(id);
    await deed?.();
    await settle();
  }
  await settle();
  if (!isDone(id)) throw new Error(`Task ${id} can't be done at level ${player.role!.level}.`);
  await touchTask(id);
}

test('every task of a chapter can be done at the level at which the chapter comes', async () => {
  player = await Player.enter('neu');
  // The first chapter brings the companion whom its tasks are about.
  await player.play({ until: () => player.role && companyOf(player.role).heroes.length > 1 });
  endGuides(player.role!);
  await player.loginAgain();
  const { server } = player;
  for (const chapter of server.idsOf('chapterreward')) {
    riseTo(Number(server.row('chapterreward', chapter)?.lv));
    player.use('UILayerMng')!.gInst().removeAll();
    while (player.use('PBtaskchapter')!.mg !== chapter) await settle();
    const ids = server.idsOf('chaptertask').filter((id) => Number(server.row('chaptertask', id)?.chapter) === chapter);
    for (const id of ids) await doTask(id);
    player.use('PBtaskchapter')!.receiveBox();
    await player.run(SETTLES);
    player.use('UILayerMng')!.gInst().removeAll();
  }
  expect(player.errors).toEqual([]);
});

test("on the hero's road no card moves away under the finger", async () => {
  const world = new World();
  endGuides(growUp(world.sample.game, 'xuetu', GROWN).role);
  player = await Player.join(world, 'xuetu');
  player.client.UIOpen.XiakezlShow?.();
  const list = (await player.see('list_task')) as List;
  await player.run(SETTLES);
  const places = () => (list.array as { readonly slot: number }[]).map(({ slot }) => slot);
  const before = places();
  for (let task = 0; task < DONE; task++) {
    await touchCell('list_task', 0, 'btn_ok');
    await settle();
  }
  expect(player.sent.filter(({ command }) => command === CLAIM)).toHaveLength(DONE);
  expect(places()).toEqual(before);
  expect(player.errors).toEqual([]);
});
