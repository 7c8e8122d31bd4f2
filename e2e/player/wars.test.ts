import { afterEach, expect, test } from 'vitest';
import { citiesOf } from '../../sample/server/kits/cities/jianghu';
import { guildOf } from '../../sample/server/state/people/guilds';
import { AttrId } from '../../src/defs/GameEnum';
import { CityOnBtn } from '../../src/defs/JiangHuConst';
import type { List, Node } from '../../src/engine';
import { touchCity, waitForFight } from './cities';
import { Player } from './Player';
import { World } from './World';

/** A sect's city, and its neighbour, which the player's guild holds. */
const CITY = 16;
const NEXT_TO_IT = 15;
/** Wars are fought then. */
const EVENING = 20;
const LEADER = 1;
const [SECOND, MINUTE] = [1000, 60_000];
const ANYWHERE = [450, 1540] as const;
/** Comes before the neighbour in the list of the guild's cities. */
const FIRST = 14;
const MANAGED = 2;
/** The page with what the cities yield. */
const YIELD = 3;

let player: Player;
afterEach(() => player.close());

const command = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });

async function touch(...names: string[]): Promise<void> {
  for (const name of names) await player.touch(name);
}

/** A role of the first season, at the head of his guild. */
async function enter(): Promise<void> {
  const world = new World();
  const { players } = world.sample.game;
  players.set('1-leader', players.get('achi')!);
  players.delete('achi');
  player = await Player.join(world, 'leader');
  const { rid } = player.role!;
  const self = guildOf(player.server, rid)!.members.find((member) => member.rid === rid)!;
  self.position = LEADER;
  command(`city ${NEXT_TO_IT}`);
  command(`hour ${EVENING}`);
  await player.run(2 * SECOND);
  await player.loginAgain();
  await player.run(SECOND);
}

test('war is declared on a city, somebody challenged, the city won, and its yield is in the purse', async () => {
  await enter();
  const own = guildOf(player.server, player.role!.rid)!;
  const city = () => citiesOf(player.server).get(CITY)!;
  await touchCity(player, CITY, CityOnBtn.War);
  await touch('btn_ok');
  expect(city().declaredBy?.id).toBe(own.id);
  // He comes along later.
  await touch('btn_no');

  await touchCity(player, CITY, CityOnBtn.Atk);
  await touch('btnInBattle');
  await player.see('btnOutBattle');
  // With so much help nearly every war is won; there are tokens for the first one, the second is paid in ingots.
  player.role!.set([AttrId.YuanJunLing, 12]);
  await touch('btnAid', 'btnAid', 'btn_yes');
  await waitForFight(player);
  await touch('btnSolo', 'btn_yes', 'btnJump');
  expect(player.view).toMatch(/^BattleResult/);
  for (let i = 0; i < 15 && player.view !== 'WarSettle'; i++) await player.run(MINUTE);
  expect(city()).toMatchObject({ holder: { id: own.id }, inFight: false });
  await player.touchAt(...ANYWHERE);
  await player.run(2 * SECOND);
  expect(player.view).toBe('JiangHuScene');

  await player.loginAgain();
  const money = () => player.role!.get(AttrId.TongBi);
  const before = money();
  player.client.UIOpen.JiangHuManorShow?.(YIELD);
  await touch('btn_ok');
  expect(money()).toBeGreaterThan(before);
  expect(player.errors).toEqual([]);
});

test('who gives a city up gives up the one that he was asked about', async () => {
  await enter();
  player.client.UIOpen.JiangHuManorShow?.(MANAGED);
  const list = (await player.see('list_city')) as List<Node & { readonly btn_no: Node }, { readonly cityId: number }>;
  const row = list.array.findIndex(({ cityId }) => cityId === NEXT_TO_IT);
  await player.touchNode('the button of the city', () => list.getCell(row)?.btn_no);
  command(`city ${FIRST}`);
  await player.run(SECOND);
  await touch('btn_yes');
  expect(player.sent.findLast(({ command }) => command === 1525)?.fields).toMatchObject({ cityId: NEXT_TO_IT });
});
