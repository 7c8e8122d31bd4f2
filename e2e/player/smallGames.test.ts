import { afterEach, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { readFrames } from '../../sample/server/core/wire';
import { AttrId } from '../../src/defs/GameEnum';
import type { List, Node } from '../../src/engine';
import type { RunnerRules } from '../../src/kits/games/runner/rules/RunnerRules';
import { HERO_ROW, ROW_DEPTH } from '../../src/kits/games/runner/rules/road';
import { fightFromElsewhere } from './fightFromElsewhere';
import { Player } from './Player';

/** The hub of the small games, and their places in it. */
const HUB = 170;
const Game = { survival: 0, runner: 2 } as const;
/** Ingots for the first level and for the runner's first chest. */
const REWARD = 20;
/** The report of a victory. */
const WON = 5492;
/** A move in a puzzle, and the region whose puzzle has differences. */
const MOVE = 3948;
const SEA = 1;
/** The request for a chest of the runner. */
const CLAIM = 5496;
const SECOND = 1000;
/** What hurts a runner, and how many rows ahead he sees. */
const STONE = 3;
const SEEN = 12;
/** Rows that pass during a jump to the next lane. */
const JUMP = 3;

let player: Player;
afterEach(() => player.close());

const money = () => player.role!.get(AttrId.YuanBao);

async function enter(): Promise<void> {
  player = await Player.enter('achi');
  await player.run(SECOND);
}

/** A part of a list's row. */
async function touchIn(list: string, index: number, name: string): Promise<void> {
  const rows = (await player.see(list)) as List;
  await player.touchNode(`${name} ${index} of ${list}`, () => {
    return (rows.getCell(index) as unknown as Record<string, Node> | null)?.[name];
  });
  await player.run(SECOND);
}

async function play(game: number): Promise<void> {
  player.use('SysOpenMng')!.gInst().OpenSys(HUB);
  await player.run(1500);
  // Whatever else the day offers is declined.
  if (player.shows('btn_no')) await player.touch('btn_no');
  await touchIn('lst_items', game, 'box_click');
}

/** A finger that goes from one place to another, and stays there for a while. */
async function drag([x, y]: readonly [number, number], [dx, dy]: readonly [number, number], held = 50): Promise<void> {
  const { pointer } = player.client;
  pointer.down(x, y);
  pointer.move(x + dx, y + dy);
  await player.run(held);
  pointer.up(x + dx, y + dy);
}

/** The line breaks with the first request of a command, which is lost with it. */
function breakLineWith(command: number): void {
  const { line } = player;
  const { send } = line;
  Object.assign(line, {
    send: (bytes: Uint8Array) => {
      if (readFrames(Buffer.from(bytes))[0]?.command === command) line.cut();
      else send(bytes);
    },
  });
}

/** The server hears what is said now, and its answers are still on their way when the line breaks. */
function loseAnswers(): void {
  const { line, world } = player;
  world.delay = SECOND;
  setTimeout(() => {
    line.cut();
    world.delay = 0;
  }, SECOND / 2);
}

test('the hall of puzzles names the stage that opens the next one', async () => {
  await enter();
  runCommand(player.server, player.role!, 'stage 3001');
  player.client.UIOpen.TravelGameShow?.();
  await player.run(2 * SECOND);
  const locked = player.texts().filter((text) => text.includes('才能玩'));
  expect(locked[0]).toContain(player.server.row('trunk_event', 4001)!.name);
});

test('a level of the night road is won as the line breaks; reward and next level are there after a new login', async () => {
  await enter();
  breakLineWith(WON);
  const before = money();
  await play(Game.survival);
  await touchIn('lst_items', 0, 'btn_ok');
  // He strikes where he stands, and goes on a little for the pearls.
  for (let turn = 0; turn < 100 && player.view !== 'YDGameVictory'; turn++) {
    if (player.shows('btn_choice')) await player.touch('btn_choice');
    await drag([450, 1250], [80 * Math.cos(turn / 5), 80 * Math.sin(turn / 5)], 250);
    await player.run(1250);
  }
  // The way out is still there after a fight that comes late.
  await fightFromElsewhere(player);
  await player.touch('btn_leave');
  expect(money()).toBe(before + REWARD);

  await player.loginAgain();
  await play(Game.survival);
  await touchIn('lst_items', 1, 'btn_ok');
  expect(player.view).toBe('YDGameBoss');
  expect(player.errors).toEqual([]);
});

test.each([
  ['a difference that is found', () => breakLineWith(MOVE), () => {}],
  ['the last difference, whose answer gets lost', () => {}, loseAnswers],
] as const)('%s as the line breaks counts, too', async (_, before, afterLast) => {
  await enter();
  before();
  await player.client.UIOpen.TravelGameMainShow?.(SEA);
  await player.touch('btn_start');
  const picture = await player.see('img_click');
  await player.run(5 * SECOND);
  const changes = player.server.row('travel_game', SEA)!.xy!.split(',');
  for (const change of changes) {
    const [x = 0, y = 0] = change.split('_').map(Number);
    const place = picture.localToGlobal({ x, y });
    if (change === changes.at(-1)) afterLast();
    await player.touchAt(place.x, place.y);
    await player.run(SECOND);
  }
  await player.run(10 * SECOND);
  expect([player.view, player.shows('sp_win')]).toEqual(['TravelGameResult', true]);
  expect(player.errors).toEqual([]);
});

/** Where somebody goes who sees the next rows of the road: a lane to the left, straight on, or to the right. */
function bestWay(): number {
  const view = player.use('UILayerMng')!.gInst().gCLayer() as unknown as { run: { game: { rules: RunnerRules } } };
  const { rules } = view.run.game;
  const from = Math.floor(rules.distance / ROW_DEPTH) + HERO_ROW;
  const value = (row: number, lane: number) => {
    const item = rules.itemsOn(from + row)[lane] ?? 0;
    return item === STONE ? -5 : Math.sign(item);
  };
  const worth = (row: number, lane: number): number => {
    if (lane < 0 || lane > 2) return Number.NEGATIVE_INFINITY;
    if (row > SEEN) return 0;
    const stay = worth(row + 1, lane);
    const next = row % JUMP === 0 ? Math.max(stay, worth(row + 1, lane - 1), worth(row + 1, lane + 1)) : stay;
    return value(row, lane) + next;
  };
  const lane = Math.round(rules.place);
  return [0, -1, 1].reduce((best, way) => (worth(1, lane + way) > worth(1, lane + best) ? way : best));
}

test('a run through the wheat rests while the player is asked; its chests are paid at its end, once, also on a breaking line', async () => {
  await enter();
  await play(Game.runner);
  await player.run(10 * SECOND);
  const left = () => player.texts().find((text) => text.startsWith('倒计时'));
  await player.touch('btn_back');
  const rests = left();
  await player.run(5 * SECOND);
  expect([rests, left()]).toEqual([expect.stringContaining('倒计时'), rests]);
  await player.touch('btn_no');
  const before = money();
  breakLineWith(CLAIM);
  while (!player.shows('spr_end')) {
    const way = bestWay();
    if (way) await drag([450, 900], [100 * way, 0]);
    await player.run(200);
  }
  await player.run(8 * SECOND);
  const all = money();
  expect(all).toBeGreaterThanOrEqual(before + REWARD);

  await player.loginAgain();
  player.client.VexGlobal.sendMsg(CLAIM, { id: [1] });
  await player.run(SECOND);
  expect(money()).toBe(all);
  expect(player.errors).toEqual([]);
});

test('on a slow line the runner waits until he can see what lies on the road', async () => {
  await enter();
  const { client, world } = player;
  client.usePlatform({ http: (request, done) => void setTimeout(() => world.http(request, done), 3 * SECOND) });
  await play(Game.runner);
  const left = () => player.texts().find((text) => text.startsWith('倒计时'));
  await player.run(SECOND);
  for (const before = left(); left() === before; ) await player.run(100);
  const things = player.server.idsOf('maypkgrid').map((id) => player.server.row('maypkgrid', id)!.model);
  expect(things.filter((model) => !client.loader.get(`resself/model/role/stand/${model}.png`))).toEqual([]);
});

test('three arrows fly at the target, each with its report; the others wait until after a new login', async () => {
  await enter();
  const open = async () => {
    player.client.UIOpen.ArcheryShow?.();
    await player.run(1500);
  };
  await open();
  for (let count = 1; count <= 3; count++) {
    await player.touchAt(450, 1300, 500);
    await player.run(2500);
    expect(player.view).toBe('ShotReport');
    await player.touchAt(450, 1300);
  }
  const counts = () => player.texts().slice(0, 3);
  const before = counts();
  expect(before).toContain('剩余箭支: 7');
  await player.loginAgain();
  await open();
  expect(counts()).toEqual(before);
  expect(player.errors).toEqual([]);
});
