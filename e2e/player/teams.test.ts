/*
 * Plays three kinds of team activity on one server: a ride, a tomb and a guild's bounty. Each test
 * starts with enter(), which fills the shared player that afterEach closes. The second role is a
 * full page in the ride, where both screens matter, and a bare LocalClient elsewhere, which sends
 * numbered messages and reads the last answer. Fights are ended through BattleFlowMng instead of
 * being watched, and loops with a limit allow for lost ones.
 */
import { afterEach, expect, test } from 'vitest';
import { LocalClient } from '../../sample/server/core/LocalClient';
import { SysId } from '../../src/defs/SysId';
import { Player } from './Player';

const MINUTE = 60_000;
/** By then the guild has handed out its bounty. */
const HANDED_OUT = 35_000;
/** Whoever loses may try again. */
const TRIES = 20;
const RIDE_LASTS = 10 * MINUTE;
const SLOW_FRAME = 250;
/**
 * A point on the stage, as the station is touched by its place and not by a name.
 */
const FIRST_STATION = [230, 1300] as const;

let player: Player;
afterEach(() => player.close());

async function enter(): Promise<void> {
  player = await Player.enter('achi');
  await player.run(1000);
}

/** The other ready role, who belongs to the same guild. */
const friendOf = ({ server }: Player) => LocalClient.enter(server, 'achi');

/**
 * Each touch is awaited before the next, since a button may only appear through the one before it.
 */
async function touch(...names: string[]): Promise<void> {
  for (const name of names) await player.touch(name);
}

const isInBattle = () => player.use('SceneMng')!.gInst().isInBattle();

test('two friends and a hired companion ride to the reward, though one loses his line on the way', async () => {
  await enter();
  // The other ready role comes under a name that a page on the same server can have.
  const { players } = player.server;
  // The role must be stored under its new key before the old one is deleted, and both before the
  // friend joins.
  players.set('1-friend', players.get('achi')!);
  players.delete('achi');
  const friend = await Player.join(player.world, 'friend');
  await player.run(1000);
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.QUN_XIA_HUI_CUI);
  await player.run(1500);
  // Whatever else the day offers is declined.
  if (player.shows('btn_no')) await player.touch('btn_no');
  await player.see('pn_path');
  await player.touchAt(...FIRST_STATION);
  // Who asks for a room chooses its limit in a window with a button of the same name.
  await player.touch('btn_create');
  // Waiting for the window makes sure that the next btn_create is the one inside it.
  await player.see('lst_limits');
  await touch('btn_create', 'btn_ask', 'btn_type_3');
  const ride = player.use('PBqunxiahuicui')!;
  // The flag tells the two invitations apart: true for the hired companion, false for the friend.
  ride.askInvite(ride.invitePlayers![0]!.rid, true);
  ride.askInvite(friend.role!.rid, false);
  await touch('btn_close');
  friend.use('PBqunxiahuicui')!.askApplyList();
  for (const button of ['btn_right', 'btn_ready']) await friend.touch(button);
  await touch('btn_enterMap');

  const beaten = () => ride.finishEventIds_fb.length;
  // A lost fight leaves the count as it was and is simply tried again, up to 20 times for the 4
  // events.
  for (let i = 0; i < TRIES && beaten() < 4; i++) {
    await touch('btn_fight');
    await player.run(1500);
    expect([isInBattle(), friend.use('SceneMng')!.gInst().isInBattle()]).toEqual([true, true]);
    // Each page runs its own battle, so it has to be ended on both.
    for (const one of [player, friend]) one.use('BattleFlowMng')!.gInst().end();
    // The line is cut only at a count of exactly 2. Should the next fight be lost, the count is
    // still 2 and it is cut once more.
    if (beaten() !== 2) continue;
    friend.line.cut();
    await player.run(1500);
    // After the cut the friend's page must again know both finished events.
    expect(friend.use('PBqunxiahuicui')!.finishEventIds_fb).toHaveLength(2);
  }
  await touch('btn_exit');
  await player.see('btn_jiesan');
  expect(ride.hasPass).toBe(true);
  await friend.touch('btn_exit');

  // The next ride runs out of time during a fight, which both watch to its end.
  await friend.touch('btn_ready');
  await touch('btn_enterMap', 'btn_fight');
  await player.world.run(RIDE_LASTS, SLOW_FRAME);
  // While the fight is on, running out of time must not throw either of them back to the team
  // view.
  expect([player.view, friend.view]).not.toContain('QunxiaTeamView');
  for (const one of [player, friend]) one.use('BattleFlowMng')!.gInst().end();
  await player.see('btn_jiesan');
  expect([...player.errors, ...friend.errors]).toEqual([]);
});

test('two hold out in the tomb; one stops watching, comes back, loses his line, and both get the same result', async () => {
  await enter();
  const friend = friendOf(player);
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.GUMU_TANSUO);
  await player.run(1500);
  // Whatever else the day offers is declined.
  if (player.shows('btn_no')) await player.touch('btn_no');
  await touch('btn_create');
  await player.see('lst_limits');
  await touch('btn_create');
  await player.see('btn_jiesan');
  friend.send(4621, {});
  // The list may hold other rooms, so the player's own is found by his name.
  const room = friend.last(4621)!.actTeam.find(({ name }) => name === player.role!.name);
  friend.send(4631, { teamId: room!.teamId, key: '' });
  expect(friend.last(4631)?.myTeam?.manList).toHaveLength(2);
  await player.run(500);

  // Entering starts the watching and btnClose stops it; doing so twice shows that one can come
  // back.
  for (let look = 0; look < 2; look++) await touch('btn_enterMap', 'btnClose');
  expect(isInBattle()).toBe(false);
  await touch('btn_enterMap');
  await player.see('btnClose');
  player.line.cut();
  // Waits minute by minute, ten at most, for the result to appear after the lost line.
  for (let i = 0; i < 10 && player.view !== 'GumuOverView'; i++) await player.run(MINUTE);
  // A missing wave becomes 0, which fails the check below. The friend's number then has to be on
  // the player's screen: 7 would read 第7波.
  const { now = 0, inFight } = friend.last(4640)!;
  expect([inFight, now > 0]).toEqual([false, true]);
  expect(player.texts()).toContain(`第${now}波`);
  expect(player.errors).toEqual([]);
});

test("a guild's bounty: its leader sends a helper away, catches the man with another one, and both are paid", async () => {
  await enter();
  await player.run(HANDED_OUT);
  const friend = friendOf(player);
  const said = friend.last(1403)!.msgData.map(({ msg }) => msg);
  // Takes the ids out of the link in the chat. From joinXuanshang_5_12_34_ab the 5 is skipped, and
  // armyId is 12, id 34 and cid ab. Without a match all three are empty, and the next check fails.
  const [, armyId = '', id = '', cid = ''] = /joinXuanshang_\d+_(\d+)_(\d+)_(\w+)/.exec(said.join()) ?? [];
  expect(cid).toBe(player.role!.rid);
  player.client.VexGlobal.sendMsg(4176, { id, armyId, cid });
  await touch('img_add');
  await player.see('btn_out');
  await touch('btn_out', 'btn_yes');
  // The free place must be back before the friend can take it.
  await player.see('img_add');
  friend.send(4173, { id, armyId });
  await player.see('btn_out');

  // Every round asks for a fight and ends it, until the window with the reward opens or the tries
  // are used up.
  for (let i = 0; i < TRIES && player.view !== 'XuanshangDraw'; i++) {
    player.client.VexGlobal.sendMsg(4171, {});
    await player.run(1500);
    player.use('BattleFlowMng')!.gInst().end();
    await player.run(2500);
  }
  expect(friend.last(4177)?.rewNum).toBe(2);
  await touch('btn_get');
  // What it has brought waits for a touch anywhere.
  await player.see('img_hdbg');
  expect(player.errors).toEqual([]);
});
