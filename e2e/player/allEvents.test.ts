import { afterAll, beforeAll, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import type { Push } from '../../sample/server/core/wire';
import type { Node } from '../../src/engine';
import type { EventPage, EventRecord } from '../../src/kits/events/EventRecord';
import { Player } from './Player';

const MOMENT = 160;
const PATIENCE = 3_000;
/** Effects and flying words end, and what they leave is taken away. */
const REST = 20_000;
/** Below all rewards. */
const ASIDE = { x: 450, y: 1590 };

let player: Player;
beforeAll(async () => {
  player = await Player.enter('achi');
});
afterAll(() => player.close());

const views = () => player.use('UILayerMng')!.gInst();
const nodesIn = (node: Node): number => node.children.reduce((sum, child) => sum + nodesIn(child), 1);
const listenersOf = (lists: ReadonlyMap<string, readonly unknown[]> = new Map()) =>
  [...lists.values()].reduce((sum, list) => sum + list.length, 0);

/** All that a view can leave behind. */
function living() {
  const { stage, clock, tweens, EventMng } = player.client;
  const hub = EventMng.instance as unknown as { listeners: Map<string, unknown[]> };
  const { _listeners } = stage as unknown as { _listeners?: Map<string, unknown[]> };
  return {
    nodes: nodesIn(stage),
    timers: clock.timerCount,
    tweens: tweens.count,
    listeners: listenersOf(hub.listeners) + listenersOf(_listeners),
  };
}
type Living = ReturnType<typeof living>;

/** What there is as a rule while only the city lives. */
async function livingCity(): Promise<Living> {
  const seen: Living[] = [];
  for (let passed = 0; passed < REST; passed += MOMENT) {
    await player.run(MOMENT);
    seen.push(living());
  }
  const sorted = (what: keyof Living) => seen.map((one) => one[what]).sort((a, b) => a - b);
  const usual = (what: keyof Living) => sorted(what)[seen.length >> 1]!;
  // Its icons dance in turns.
  const tweens = sorted('tweens').at(-1)!;
  return { nodes: usual('nodes'), timers: usual('timers'), tweens, listeners: usual('listeners') };
}

/** Closes the views, and the rewards and invitations that have come with the commands. */
async function putAway(): Promise<void> {
  views().removeAll();
  if (player.shows('btn_no')) {
    const { x, y } = (await player.see('btn_no')).localToGlobal({ x: 20, y: 20 });
    await player.touchAt(x, y);
  }
  if (player.shows('btn_black')) await player.touchAt(ASIDE.x, ASIDE.y);
  await player.run(MOMENT);
}

/** What never gets as low as it was in the city. */
async function leftIn(city: Living): Promise<string[]> {
  const least = living();
  const kinds = Object.keys(city) as (keyof Living)[];
  const left = () => kinds.filter((what) => least[what] > city[what]);
  for (let passed = 0; passed < REST && left().length > 0; passed += MOMENT) {
    await putAway();
    const now = living();
    for (const what of kinds) least[what] = Math.min(least[what], now[what]);
  }
  const told = left().map((what) => `leaves ${least[what] - city[what]} ${what}`);
  // The next page isn't to blame for it.
  for (const what of left()) city[what] = least[what];
  return told;
}

/** Sends a command with nothing but the records that it can't do without. */
function tellLeast(command: Push, fields: Record<string, object> = {}): void {
  try {
    player.role!.send(command, fields);
  } catch (error) {
    const [, missing] = /GC_\d+\.(\w+) to binary: required/.exec(String(error)) ?? [];
    if (!missing || missing in fields) throw error;
    tellLeast(command, { ...fields, [missing]: {} });
  }
}

/** Opens a page, lets it hear its event's commands without any content, and closes it. */
async function faultsOf(record: EventRecord, page: EventPage): Promise<string[]> {
  const { client, errors } = player;
  const isShown = () => (views().currLayer as { curFun?: number } | null)?.curFun === page.id;
  const openers = client.UIOpen as Record<string, ((page: number) => void) | undefined>;
  openers[`${record.name}Ask`]?.(page.id);
  for (let passed = 0; passed < PATIENCE && !isShown(); passed += MOMENT) await player.run(MOMENT);
  await player.run(MOMENT);
  const faults = isShown() ? [] : [`shows ${player.view}: ${player.texts().join(' ').slice(0, 80)}`];
  const commands = [record.store, page.store].flatMap((store) => [...client.commandsOf(store)]);
  for (const command of commands) tellLeast(command as Push);
  await player.run(MOMENT);
  await putAway();
  return [...faults, ...errors.splice(0)];
}

test('every event opens on each of its pages, hears its commands, and leaves nothing behind', async () => {
  const { events } = player.client;
  for (const { name } of events.values()) runCommand(player.server, player.role!, `event ${name} day 1`);
  // What all lists share comes with the first.
  player.client.UIOpen.BagShow?.();
  await player.run(PATIENCE);
  await putAway();
  const city = await livingCity();
  const found: Record<string, string[]> = {};
  for (const record of events.values()) {
    for (const page of record.pages.filter(({ isListed }) => isListed?.() ?? true)) {
      const faults = [...(await faultsOf(record, page)), ...(await leftIn(city))];
      if (faults.length > 0) found[`${record.name} ${page.name}`] = faults;
    }
  }
  expect(found).toEqual({});
});
