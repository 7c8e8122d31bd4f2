import { afterEach, expect, test } from 'vitest';
import { LocalClient } from '../../sample/server/LocalClient';
import { SysId } from '../../src/defs/SysId';
import { Player } from './Player';

const MINUTE = 60_000;
/** By then the guild has handed out its bounty. */
const HANDED_OUT = 35_000;
/** Whoever loses may try again. */
const TRIES = 20;

let player: Player;
afterEach(() => player.close());

async function enter(): Promise<void> {
  player = await Player.enter('achi');
  await player.run(1000);
}

/** The other ready role, who belongs to the same guild. */
const friendOf = ({ server }: Player) => LocalClient.enter(server, 'achi');

async function touch(...names: string[]): Promise<void> {
  for (const name of names) await player.touch(name);
}

const isInBattle = () => player.use('SceneMng')!.gInst().isInBattle();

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
  const room = friend.last(4621)!.actTeam.find(({ name }) => name === player.role!.name);
  friend.send(4631, { teamId: room!.teamId, key: '' });
  expect(friend.last(4631)?.myTeam?.manList).toHaveLength(2);
  await player.run(500);

  await touch('btn_enterMap', 'btnClose');
  expect(isInBattle()).toBe(false);
  await touch('btn_enterMap');
  await player.see('btnClose');
  player.line.cut();
  for (let i = 0; i < 10 && player.view !== 'GumuOverView'; i++) await player.run(MINUTE);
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
  const [, armyId = '', id = '', cid = ''] = /joinXuanshang_\d+_(\d+)_(\d+)_(\w+)/.exec(said.join()) ?? [];
  expect(cid).toBe(player.role!.rid);
  player.client.VexGlobal.sendMsg(4176, { id, armyId, cid });
  await touch('img_add');
  await player.see('btn_out');
  await touch('btn_out', 'btn_yes');
  await player.see('img_add');
  friend.send(4173, { id, armyId });
  await player.see('btn_out');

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
