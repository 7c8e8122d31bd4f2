/*
 * Plays trades and purchases as one player whom all tests share: a wheel, the inn, sweeps of the
 * campaign, the caravan and a growth fund. Each test opens its window directly or through `open`,
 * changes the state by touch or by command, and reads the result off the screen. `settle` comes
 * after whatever may bring rewards, since they would lie over the next button.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { Label, List, Node } from '../../src/engine';
import type { Item } from '../../src/proto';
import { touchCity } from './cities';
import { Player } from './Player';

/** Rewards lie over a page for so long before they can be put away. */
const SHOW = 900;
/** The light has begun to run, and is far from its end. */
const MID_RUN = 500;
/** The caravan comes through it in each period. */
const TRADE_CITY = 1;
const FUND = { product: 40001, payouts: 7 };
/** The strength that a sweep of the campaign takes. */
const SWEEP = 6;
/** Three of them bring a guest of the inn along. */
const ORDER = { type: 111, id: 3001521, num: 3 };

let player: Player;
beforeAll(async () => {
  player = await Player.enter('achi');
});
afterAll(() => player.close());

/**
 * Gives rewards time to appear, then puts them away one by one. Where none come it only lets
 * `SHOW` pass, so it can follow any step.
 */
async function settle(): Promise<void> {
  await player.run(SHOW);
  while (player.shows('btn_black')) {
    await player.touchAt(450, 1590);
    await player.run(SHOW);
  }
}

async function open(system: SysId): Promise<void> {
  player.use('UILayerMng')!.gInst().removeAll();
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  await settle();
}

/**
 * Undefined while the list has no cell for the row.
 */
const buttonIn = (list: List, row: number): Node | undefined =>
  (list.getCell(row) as unknown as { readonly btn_ok: Node } | null)?.btn_ok;

// The window closes 500 ms into the run, so the prize has to show without the end of the run.
test('whoever leaves the golden wheel while it runs sees what he has won', async () => {
  await open(SysId.GOLD_ZP);
  await player.touch('btn_one');
  await player.run(MID_RUN);
  await player.touch('btn_close');
  await player.see('root_jl');
  expect(player.shows('img_wheel')).toBe(false);
});

test('what comes while a window is open counts there', async () => {
  const bring = async () => {
    runCommand(player.server, player.role!, `item ${ORDER.type}_${ORDER.id}_${ORDER.num}`);
    await settle();
  };
  player.client.UIOpen.KeZhanXiaKeShow!();
  const guests = await player.see('pl_item');
  // The first confirm button among the guests that isn't gray: none before the delivery, one after
  // it.
  const ready = () => player.first(({ name, gray }) => name === 'btn_ok' && !gray, guests);
  expect(ready()).toBeUndefined();
  await bring();
  expect(ready()).toBeDefined();
  player.client.UIOpen.ToolsGetLocalShow!(ORDER as Item);
  await settle();
  // The second delivery arrives while the item's own window is open, and 3 + 3 makes the 6
  // expected below.
  await bring();
  expect(player.texts()).toContain('拥有 6');
});

test('the button for five sweeps names as many as the strength lasts, and what they cost', async () => {
  player.client.UIOpen.FuBenSDShow!();
  const count = (await player.see('fc_count5')) as Node & { readonly value: string };
  const cost = (await player.see('lb_use5')) as Label;
  const promised: string[][] = [];
  // Strength for 7 sweeps is 42, yet the button stays at 5 sweeps for 30. With 12 it names 2 for
  // 12, and with 6 it names 1 for 6. The window stays open throughout, so it must follow each
  // change.
  for (const sweeps of [7, 2, 1]) {
    player.role!.set([AttrId.TiLi, sweeps * SWEEP]);
    await settle();
    promised.push([count.value, cost.text]);
  }
  expect(promised).toEqual([5, 2, 1].map((sweeps) => [String(sweeps), String(sweeps * SWEEP)]));
});

test('the icon of the ladder opens the ladder', async () => {
  await open(SysId.XIAKE_SHILIAN);
  await player.see('lst_stages');
});

test('the caravan trades in each city of its route, from the map and from its own', async () => {
  runCommand(player.server, player.role!, 'season 1');
  await player.loginAgain();
  await touchCity(player, TRADE_CITY, 'xingshang');
  expect(player.view).toBe('XingShang');
  const price = async () => {
    const goods = (await player.see('list_item')) as List;
    return (goods.getCell(0) as unknown as { readonly lab_num: { readonly text: string } }).lab_num.text;
  };
  // The price of the first good tells the cities apart: it must differ once another city's marker
  // is touched.
  const before = await price();
  const markers = (await player.see('spr_city')).children as readonly (Node & { readonly img_city: Node })[];
  await player.touchNode('the next city', () => markers[1]!.img_city);
  expect(await price()).not.toBe(before);
  expect(player.errors).toEqual([]);
});

test('a growth fund that is paid out makes way for the next', async () => {
  await open(SysId.ACTIVITY_KAOSHANGLING_ZXFB);
  const tabs = (await player.see('list_tab')) as List;
  // The fund's tab is the last one in the list.
  await player.touchNode('the fund', () => tabs.getCell(tabs.array.length - 1));
  runCommand(player.server, player.role!, `cz ${FUND.product}`);
  await settle();
  const rows = (await player.see('lst_offers')) as List;
  // Row 0 is claimed each time, so a payout that has been taken must leave the top to the next
  // one. The button is looked up anew for every touch, as the rows change in between.
  for (let payout = 0; payout < FUND.payouts; payout++) {
    await player.touchNode(`payout ${payout}`, () => buttonIn(rows, 0));
    await settle();
  }
  expect(player.texts()).toContain('等级达到55级');
  expect(player.shows('btn_way')).toBe(true);
  expect(player.errors).toEqual([]);
});
