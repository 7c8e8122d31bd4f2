/*
 * Plays the season's map in one long run: a flag is bought to reach a far city, a call leads to
 * the player's own city under attack, and a broken line clears an event that is over. The steps
 * build on each other, for each one starts from the state of map, money and clock that the last
 * one left. The view in front tells whether an attack was let through.
 */
import { afterEach, expect, test } from 'vitest';
import { AttrId } from '../../src/defs/GameEnum';
import { CityOnBtn, CityType } from '../../src/defs/JiangHuConst';
import { SysId } from '../../src/defs/SysId';
import { touchCity } from './cities';
import { Player } from './Player';

const FLAG = 'feilongqi';
const [ASIDE, SECOND] = [[450, 700] as const, 1000];

let player: Player;
afterEach(() => player.close());

const command = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });

test('a flag opens the way to a city far away, and a call leads to one that is attacked', async () => {
  player = await Player.enter('achi');
  command('hour 20');
  await player.run(SECOND);
  await player.loginAgain();
  player.client.UIOpen.JiangHuSysShow?.();
  await player.run(4 * SECOND);
  // The missions of the evening.
  if (player.shows('btn_no')) await player.touch('btn_no');

  const rules = player.use('JiangHuPlusHelp')!;
  const cities = player.use('PBjianghuplus')!;
  // A city for which the rules allow a flag; without one the test can't go on.
  const far = rules.getCityIds().find((id) => rules.getDefFlagCityStatus(id))!;
  const attack = `0_${CityOnBtn.Atk}`;
  // Before the flag stands, the attack leaves the player on the map. The same touch leads to the
  // fight further down.
  await touchCity(player, far, attack);
  expect(player.view).toBe('JiangHuScene');
  const money = () => player.role!.get(AttrId.YuanBao);
  const before = money();
  await touchCity(player, far, FLAG);
  await player.touch('btn_yes');
  // Exactly one price is gone.
  expect(before - money()).toBe(rules.getFlagPrice());
  // The next one has to wait.
  await touchCity(player, far, FLAG);
  expect(player.shows('btn_yes')).toBe(false);
  await touchCity(player, far, attack);
  expect(player.view).toBe('BattleScene');
  await player.touch('btnClose');
  await player.run(2 * SECOND);

  const own = rules.getCityIds().find((id) => cities.isMyPowerCity(id) && rules.getCityType(id) === CityType.TangMen)!;
  command(`war city ${own}`);
  await player.run(2 * SECOND);
  expect(cities.orderIcon?.cityId).toBe(own);
  // A touch beside the icon puts the call away, so the city has to be reached through the order's
  // window.
  await player.touchAt(...ASIDE);
  expect(cities.orderIcon).toBeNull();
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.JIANGHU_ORDER);
  await player.run(SECOND);
  await player.touch('btn_ok');
  await player.run(2 * SECOND);
  expect(cities.mapPanelId).toBe(own);

  player.client.UIOpen.JiangHuPlusHotShow?.();
  await player.see('img_my');
  expect(player.texts().join()).toMatch(/正在被.+攻打/);

  // A contest that ends while the line is broken has gone from the map.
  const running = cities.getEventList().map(({ cityId }) => cityId);
  // Put into the client's list alone; the server knows nothing of it. After the line is back, the
  // list has to match the one noted before.
  cities.updateEvent({ cityId: own, type: 1, finish: 0, shootRew: 0 });
  player.line.cut();
  await player.run(10 * SECOND);
  expect(cities.getEventList().map(({ cityId }) => cityId)).toEqual(running);
  expect(player.errors).toEqual([]);
});
