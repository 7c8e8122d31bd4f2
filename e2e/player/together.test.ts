import { afterEach, expect, test } from 'vitest';
import { SysId } from '../../src/defs/GameEnum';
import type { List, Node, TextInput } from '../../src/engine';
import { Player } from './Player';

/** A ceremony lasts five minutes. */
const CEREMONY = 310_000;
const GUILD = '听雨楼';

let leader: Player;
let friend: Player;
afterEach(() => leader.close());

const ridOf = ({ role }: Player) => role!.rid;
const is = (player: Player) => (row: { readonly rid?: string }) => row.rid === ridOf(player);

/** The two ready roles, on one server. The first one leads their guild. */
async function enter(): Promise<void> {
  leader = await Player.enter('achi');
  const { players } = leader.server;
  players.set('1-friend', players.get('achi')!);
  players.delete('achi');
  friend = await Player.join(leader.world, 'friend');
  // Whatever else the day offers is declined.
  await leader.run(1000);
  for (const player of [leader, friend]) if (player.shows('btn_no')) await player.touch('btn_no');
}

async function open(player: Player, system: SysId, child?: SysId): Promise<void> {
  player.use('UILayerMng')!.gInst().removeAll();
  player.use('SysOpenMng')!.gInst().OpenSys(system, child);
  await player.run(1000);
}

async function touch(player: Player, ...names: string[]): Promise<void> {
  for (const name of names) await player.touch(name);
}

async function write(player: Player, field: string, text: string): Promise<void> {
  ((await player.see(field)) as TextInput).text = text;
}

/** A button in the first row that fits. */
async function touchIn<Row>(player: Player, list: string, fits: (row: Row) => boolean, button: string): Promise<void> {
  const rows = (await player.see(list)) as List;
  await player.touchNode(`${button} of ${list}`, () => {
    const index = (rows.array as readonly Row[]).findIndex(fits);
    if (index < 0) return undefined;
    rows.scrollTo(index);
    return (rows.getCell(index) as unknown as Record<string, Node>)[button];
  });
}

test('two befriend each other, fight, and swear brotherhood', async () => {
  await enter();
  await open(friend, SysId.FRIEND, SysId.FRIEND_ADD);
  await touchIn(friend, 'list_items', is(leader), 'btn_apply');
  await open(leader, SysId.FRIEND, SysId.FRIEND_APPLY);
  await touchIn(leader, 'list_items', is(friend), 'btn_agree');
  await open(leader, SysId.FRIEND);
  await touchIn(leader, 'list_items', is(friend), 'btn_head');
  const deeds = (await leader.see('list_btn')) as List;
  await leader.touchNode('the friendly fight', () => deeds.getCell(deeds.array.indexOf('btn_fight')));
  await leader.run(2000);
  expect(leader.use('SceneMng')!.gInst().isInBattle()).toBe(true);
  leader.use('BattleFlowMng')!.gInst().end();
  await leader.run(2000);

  await open(friend, SysId.JIE_YI);
  await friend.touch('btn_create');
  await write(friend, 'inp_name', '半碗汤');
  await touch(friend, 'btn_yes', 'img_add');
  await touchIn(friend, 'lst_cnt', is(leader), 'btn_agree');
  await open(leader, SysId.JIEYI_YAOQ);
  await touchIn(leader, 'lst_cnt', is(friend), 'btn_agree');
  await touch(friend, 'btn_invit', 'btn_ch0', 'btn_yes');
  await leader.run(3000);
  for (const player of [leader, friend]) await player.touch('btn_yes');
  await leader.run(CEREMONY);
  for (const player of [leader, friend]) {
    await open(player, SysId.JIE_YI);
    expect(player.texts()).toEqual(expect.arrayContaining(['半碗汤', leader.role!.name, friend.role!.name]));
  }
  expect([...leader.errors, ...friend.errors]).toEqual([]);
});

test('a guild takes somebody in, writes to him, and shares its red packets and the stage of the boss', async () => {
  await enter();
  await open(friend, SysId.FACTION);
  await touch(friend, 'btn_hmc', 'btn_exit', 'btn_yes');
  await friend.run(1000);
  await open(friend, SysId.FACTION);
  await touchIn<{ armyName: string }>(friend, 'lst_mem', ({ armyName }) => armyName === GUILD, 'btn_op');
  await friend.run(4000);
  expect(friend.view).toBe('FactionAdd');
  await open(leader, SysId.FACTION);
  await touch(leader, 'btn_hmc', 'btn_beask');
  await touchIn(leader, 'lst_people', is(friend), 'btn_right');
  await friend.see('btn_dating');

  await open(leader, SysId.FACTION);
  await touch(leader, 'btn_dating', 'btn_mail');
  await write(leader, 'inp_name', '今晚有面');
  await leader.touch('btn_yes');
  await open(friend, SysId.MAIL);
  await touchIn(friend, 'list_mail', () => true, 'img_bg');
  await friend.run(1000);
  expect(friend.texts().join()).toContain('今晚有面');

  type Packet = { readonly packet: { readonly infos: readonly { readonly rid: string }[]; unavailable: boolean } };
  await open(friend, SysId.FACTION);
  await friend.touch('btn_hongbao');
  await touchIn<Packet>(friend, 'lst_rp', ({ packet }) => !packet.unavailable, 'btn_ok');
  await friend.touch('btn_rec');
  await open(leader, SysId.FACTION);
  await leader.touch('btn_hongbao');
  await touchIn<Packet>(leader, 'lst_rp', ({ packet }) => packet.infos.some(is(friend)), 'btn_ok');
  await leader.touch('btn_rec');
  await leader.run(2000);
  expect(leader.texts()).toContain(friend.role!.name);

  for (const player of [leader, friend]) await open(player, SysId.FACTION_BOSS);
  await friend.touch('btn_challenge');
  await leader.run(1000);
  // One of many wordings tells how much the friend has taken.
  const blow = new RegExp(`^${friend.role!.name}\\D+\\d+`);
  expect(leader.texts().some((text) => blow.test(text))).toBe(true);
  expect([...leader.errors, ...friend.errors]).toEqual([]);
});
