/*
 * Plays the chapter tasks through the client, chapter by chapter, and expects that none is left
 * undone and that no error was recorded. For a chapter the role is set to its level, and then its
 * tasks are taken in turn. A task with an entry in the table of deeds is opened by its own button
 * and acted out; any other task only gets a level. The helpers work on the one shared player, so
 * the test has to enter before it calls them.
 */
import { afterEach, expect, test } from 'vitest';
import { endGuides } from '../../sample/server/guide';
import { placesAt } from '../../sample/server/Player';
import { AttrId, SysId } from '../../src/defs/GameEnum';
import type { List, Node, TextInput } from '../../src/engine';
import { Player } from './Player';

/** How long a button is held to raise a hero. */
const HOLD = 1500;
const PLENTY = 10_000_000;
/** Nearly at the foot of the screen, where a touch leads on. */
const ANYWHERE = [450, 1540] as const;
/** An opening view, or a reward that flies into the bag. */
const SETTLES = 1000;

let player: Player;
afterEach(() => player.close());

async function touchCell(name: string, index = 0, child?: string): Promise<void> {
  const list = (await player.see(name)) as List;
  // The cell is looked up inside the callback, so it is the one the list holds when the touch asks
  // for it. With a child name, the cell's property of that name is touched instead.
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
  1151: async () => {
    const { x, y } = (await player.see('btn_up')).localToGlobal({ x: 20, y: 20 });
    await player.touchAt(x, y, HOLD);
  },
  1153: async () => {
    await player.touch('btn_func1');
    await player.touch('btn_go');
  },
  1170: async () => {
    await player.touch('img_buzhen');
    await player.touch('btnOneKey');
  },
  1203: useThing,
  1303: () => player.touch('btn_get'),
  1401: async () => {
    ((await player.see('inp_chat')) as TextInput).text = '有人吗';
    await player.touch('btn_send');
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

/** Touches the button of a task: it leads on, or claims what is done. */
async function touchTask(id: number): Promise<void> {
  await player.run(SETTLES);
  while (player.shows('btn_black')) await player.touchAt(...ANYWHERE);
  player.use('UILayerMng')!.gInst().removeAll();
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.TASK_CHAPTER);
  const rows = ((await player.see('list_items')) as List).array as { readonly id: number }[];
  await touchCell(
    'list_items',
    rows.findIndex((row) => row.id === id),
    'btn_func',
  );
}

/**
 * Sets the level and doesn't add to it, so a smaller number would pull the role down; doTask
 * therefore passes the greater of the degree and the present level. The places go with the level
 * because they are worked out from it.
 */
function riseTo(level: number): void {
  const role = player.role!;
  role.set([AttrId.Lv, level], [AttrId.ZhenMaxNum, placesAt(role, level)], [AttrId.TongBi, PLENTY]);
}

/** Answers whether the task is done, and claims it then. */
async function doTask(id: number): Promise<boolean> {
  const { degree = '', counts = '' } = player.server.row('chaptertask', id)!;
  // Only the part before the first underscore is the key: "1153_2" would find the deed 1153.
  const deed = DEEDS[counts.split('_')[0]!];
  if (!deed) riseTo(Math.max(Number(degree), player.role!.level));
  // The degree is an upper limit: with 3 the deed is done three times at most, and fewer if the
  // task is finished earlier. An empty degree counts as 0 and gives no round.
  for (let times = Number(degree); times > 0 && deed && !isDone(id); times--) {
    await touchTask(id);
    await deed();
    await player.run(SETTLES);
  }
  if (isDone(id)) await touchTask(id);
  // Read again after the claim, so a claimed task has to stay in the list with finish 1 to count.
  return isDone(id);
}

test('every task of a chapter can be done at the level at which the chapter comes', async () => {
  player = await Player.enter('neu');
  await player.play({ until: () => player.role?.level === 2 });
  endGuides(player.role!);
  await player.loginAgain();
  const left: string[] = [];
  const chapters = player.server.idsOf('chapterreward');
  for (const chapter of chapters) {
    riseTo(Math.max(Number(player.server.row('chapterreward', chapter)!.lv), 2));
    await player.run(SETTLES);
    const ids = missions().map(({ id }) => id).sort();
    for (const id of ids) {
      // A task that throws is noted with the start of its error, and the others still get their
      // turn.
      try { if (!(await doTask(id))) left.push(`${id}`); } catch (error) { left.push(`${id}: ${String(error).slice(0, 300)}`); }
    }
    console.log(chapter, player.role!.level, ids.join(), left.join('\n'));
    player.use('PBtaskchapter')!.receiveBox();
    await player.run(SETTLES);
  }
  expect(left).toEqual([]);
  expect(player.errors).toEqual([]);
});
