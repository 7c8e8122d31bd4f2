/*
 * Puts a running local game into six moments of a season, for two season ids, and checks the
 * phase, the tabs of the rank window and that the season's screens open without errors. Each
 * moment writes a season record straight into the store, with times relative to the server's
 * clock, before any screen opens. Both cases share one game, so its errors are emptied at each
 * moment.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import '../src/gfx';
import '../src/framework/openers';
import '../src/ui/widgets';
import '../src/ui/prompts';
import '../src/login';
import '../src/features';
import { findOpener } from '../src/core/data/registry/openers';
import { ServerTime } from '../src/core/time/ServerTime';
import { SysId } from '../src/defs/SysId';
import { UILayerMng } from '../src/framework/UILayerMng';
import { EventWindow } from '../src/kits/events/EventWindow';
import { create } from '../src/proto';
import { PBsaiji } from '../src/state/season/PBsaiji';
import { SaijiHelp } from '../src/state/season/SaijiHelp';
import { LocalGame } from './LocalGame';

const SCREENS = {
  1: ['SaijiSysShow', 'SaiJiShopShow', 'SaiJiLiChengShow', 'WuLinWarRankShow', 'WuLinWarBoxShow', 'ZhiZunLingShow'],
  2: ['SaijiSys2Show', 'SaiJiShop2Show', 'WuLinBossRankShow', 'BazhuShow', 'WuLinZShow'],
} as const;
const RANKS = 'SaijiRankShow';
const ALL = [SysId.SAIJI_RANK, SysId.SAIJI_TOKEN, SysId.SAIJI_TEQUAN];
/**
 * Compared by identity below, so a moment has to name this very array; an equal copy would count
 * as not extended.
 */
const CARDS = [SysId.SAIJI_TEQUAN];
const DAY = 86_400;
/** Windows that are opened for the first time may take a while. */
const SOON = 600;

/** Seconds from now at which the season starts, ends, and ends for good. */
const MOMENTS = [
  ['before the start', [SOON, DAY, 2 * DAY], 'coming', ALL],
  ['after the start', [-1, DAY, 2 * DAY], 'main', ALL],
  ['before the end', [-DAY, SOON, DAY], 'main', ALL],
  ['after the end', [-DAY, -1, DAY], 'extension', CARDS],
  ['before the end of the extension', [-2 * DAY, -DAY, SOON], 'extension', CARDS],
  ['after the extension', [-2 * DAY, -DAY, -1], 'over', CARDS],
] as const;

let game: LocalGame;

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => undefined);
  game = await LocalGame.enter();
});

afterAll(() => game.close());

/** Opens a screen, whose code may be on its way, and gives the tabs that it shows. */
async function open(name: string): Promise<number[]> {
  const layers = UILayerMng.gInst();
  // With the layers emptied first, a count of 1 can only come from what opens next.
  layers.removeAll();
  findOpener(name)?.();
  await vi.waitFor(
    async () => {
      await game.settle(100);
      // The name stands on both sides so that a failure tells which screen didn't open.
      expect([name, layers.getLayerCount()]).toEqual([name, 1]);
    },
    { timeout: 20_000 },
  );
  const window = layers.getAllLayer().find((layer) => layer instanceof EventWindow);
  // A screen without an event window gives no tabs.
  return window?.funList.map(({ funId }) => funId) ?? [];
}

it.each([1, 2] as const)('season %i shows its screens in every phase', async (seasonId) => {
  for (const [moment, [start, end, last], phase, tabs] of MOMENTS) {
    // Read anew for each moment, since opening the screens takes time. "before the end" gives a
    // start one day ago, an end in 600 seconds and a last end in one day, hence "main".
    const now = ServerTime.GetServerTimeSec();
    const record = create('SeasonInfo', {
      seasonId,
      startTime: now + start,
      endTime: now + end,
      extEndTime: now + last,
    });
    PBsaiji.seasonInfo = record;
    game.errors.length = 0;
    expect([moment, PBsaiji.season.phase, SaijiHelp.isTuozhan()]).toEqual([moment, phase, tabs === CARDS]);
    expect([moment, await open(RANKS)]).toEqual([moment, tabs]);
    for (const name of SCREENS[seasonId]) await open(name);
    expect([moment, game.errors]).toEqual([moment, []]);
  }
});
