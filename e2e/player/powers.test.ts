/*
 * Plays through powers, cities, mines and seasons by touching the client as a player does, while
 * server functions and `gmStr` commands set up what would take too long to play. Each test puts
 * its player into the shared `player` first, and `afterEach` closes that player along with its
 * whole world. Between calls the clock stands still, so a change made on the server is followed by
 * a `run` or a touch before its effect is checked. The checks compare the client's stores and
 * texts, and each test ends by requiring that the client reported no errors.
 */
import { afterEach, expect, test } from 'vitest';
import { growPower, powerOf } from '../../sample/server/kits/cities/powers';
import { warsOf } from '../../sample/server/kits/wars/listWars';
import { earnScore } from '../../sample/server/kits/wars/warScore';
import { guildOf, guildsOf } from '../../sample/server/state/people/guilds';
import { CityOnBtn } from '../../src/defs/JiangHuConst';
import type { Button, Label } from '../../src/engine';
import { touchCity } from './cities';
import { Player } from './Player';

const [SECOND, MINUTE] = [1000, 60_000];
const POWER = '不归市';
const POWER_ID = 3;
/** A gold mine behind a city of that power. */
const MINE = 30;
/**
 * In the stage's points; `as const` keeps it a pair, which the spread into `touchAt` needs.
 */
const ANYWHERE = [450, 1540] as const;

let player: Player;
afterEach(() => player.close());

/** A role without a guild, in the evening, when cities are fought for. */
async function enterFree(): Promise<void> {
  player = await Player.enter('achi');
  player.client.VexGlobal.sendMsg(1, { gmStr: 'hour 20' });
  await player.run(SECOND);
  const { rid } = player.role!;
  const own = guildOf(player.server, rid)!;
  // The server's list is changed directly, without a request from the client, so the client logs
  // in again afterwards to start out as a role without a guild.
  own.members = own.members.filter((member) => member.rid !== rid);
  await player.loginAgain();
}

test('somebody without a guild chooses a power, takes a neighbour city for it, and a site in its gold mine, then another one', async () => {
  await enterFree();
  await player.touchNode(POWER, () => {
    const card = player.first((node) => 'lb_creed' in node && (node as { lb_power?: Label }).lb_power?.text === POWER);
    return (card as { btn_box?: Button } | undefined)?.btn_box;
  });
  await player.touch('btn_ok');
  await player.run(SECOND);
  expect(player.view).toBe('JiangHuPlusPowerGo');
  await player.touch('btn_ok');
  await player.run(3 * SECOND);
  // The missions of the evening.
  if (player.shows('btn_no')) await player.touch('btn_no');

  const rules = player.use('JiangHuPlusHelp')!;
  const cities = player.use('PBjianghuplus')!;
  const isNear = (id: number) => !cities.isOnMySide(id) && rules.isMyPowerWarAtk(id, false);
  // The first city that is not on the player's side, may be attacked and has no `tipStr`; the `!`
  // counts on there being one.
  const city = rules.getCityIds().find((id) => isNear(id) && !rules.getCityStatusModel(id).tipStr)!;
  await touchCity(player, city, CityOnBtn.Atk);
  // Both sides would be about equal.
  for (const { queue } of warsOf(player.server)) queue.defenders.splice(2);
  await player.touch('btnInBattle');
  // Steps of a minute, at most 15, that stop as soon as the settlement is in front. If it never
  // comes, the loop ends quietly and a later step has to fail.
  for (let i = 0; i < 15 && player.view !== 'WarSettle'; i++) await player.run(MINUTE);
  await player.touchAt(...ANYWHERE);
  await player.run(2 * SECOND);

  const mines = player.use('PBchanye')!;
  player.client.UIOpen.JiangHuSysShow?.(MINE, true);
  await player.run(2 * SECOND);
  await player.touch('img_add');
  // No `run` is needed before this: `touch` itself lets 400 ms pass after the finger is lifted,
  // and the answer arrives within them.
  const first = mines.goldMySiteId;
  expect(first).toBeGreaterThan(0);
  // With one site already held, the same button leads to a question first, which `btn_yes`
  // answers.
  await player.touch('img_add');
  await player.touch('btn_yes');
  const second = mines.goldMySiteId;
  expect(second).not.toBe(first);

  // The owner and the site have to outlast a new login, not just the session in which they were
  // won.
  await player.loginAgain();
  player.client.UIOpen.JiangHuSysShow?.(MINE, true);
  await player.run(3 * SECOND);
  expect([cities.getOwner(city), mines.goldMySiteId]).toEqual([POWER_ID, second]);

  // New mines are found while he looks at his own.
  player.client.VexGlobal.sendMsg(1, { gmStr: 'gold' });
  await player.run(SECOND);
  // 0 means that he holds no site, which is why the first one had to be greater than 0.
  expect(mines.goldMySiteId).toBe(0);
  expect(player.errors).toEqual([]);
});

test('a guild takes its new member along to its power, and guards grow with the powers', async () => {
  await enterFree();
  // Joined into one string, a part of a text is enough; on the array, `toContain` would want a
  // whole text.
  expect(player.texts().join()).toContain('后系统自动分配');
  await player.touch('btn_ok');
  await player.touch('btn_close');
  // The missions of the evening.
  await player.touch('btn_no');
  const guild = guildsOf(player.server)[1]!;
  // The spread makes a new entry, so the member it is taken from keeps his own `rid`.
  guild.members.push({ ...guild.members[0]!, rid: player.role!.rid });
  player.use('PBjianghuplus')!.reqHonour();
  await player.touch('btn_add');
  await player.run(SECOND);
  expect(player.texts()).toContain('镇关府');
  await player.touch('btn_close');
  growPower(player.server, powerOf(player.role!)!, 10_000);
  await player.run(SECOND);
  expect(player.view).toBe('JiangHuPlusBuff');
  expect(player.errors).toEqual([]);
});

test('what the war score has brought stays claimed, and a new day begins at nothing', async () => {
  player = await Player.enter('achi');
  player.client.UIOpen.JiangHuSysShow?.();
  await player.run(4 * SECOND);
  earnScore(player.role!, 160);
  await player.run(SECOND);
  await player.touch('btn_score');
  await player.run(SECOND);
  // A function, because the score has to be read anew after each change.
  const next = () => player.use('JiangHuWarHelp')!.getWarScoreInfo();
  expect(next()).toMatchObject({ nowScore: 160, status: false });
  // 24 * 60 * 60,000 ms is one whole day for the server, while the players' clock only runs the 7
  // s that follow.
  player.server.turnClock(24 * 60 * MINUTE);
  await player.run(7 * SECOND);
  expect(next()).toMatchObject({ nowScore: 0, nowMaxScore: 50, status: false });
  expect(player.errors).toEqual([]);
});

test('whoever is on the map when a season ends comes back into the next one, where nobody has taken anything', async () => {
  player = await Player.enter('achi');
  const command = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });
  // Close enough to the season's end that the one day added below leads into the next season.
  command('season 2 day 75');
  await player.run(6 * SECOND);
  const openMap = async () => {
    player.client.UIOpen.JiangHuSysShow?.();
    await player.run(4 * SECOND);
  };
  await openMap();
  command('city 19');
  await player.run(SECOND);
  const cities = player.use('PBjianghuplus')!;
  const own = powerOf(player.role!)!.id;
  expect([cities.getOwner(19), player.use('PBrole')!.getMyPowerLv()]).toEqual([own, 7]);
  player.server.turnClock(24 * 60 * MINUTE);
  await player.run(12 * SECOND);
  await openMap();
  // Owner 0 is nobody: the city taken before is free again, and the power is back from level 7 to
  // 1.
  expect([cities.getOwner(19), player.use('PBrole')!.getMyPowerLv()]).toEqual([0, 1]);
  expect(player.errors).toEqual([]);
});
