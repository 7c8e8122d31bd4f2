/*
 * Lets two or three pages play on one server and checks that what one does reaches the others.
 * enter() renames the second ready role, so that it can join the leader's world as a page of its
 * own. The helpers then take the acting player as their first argument: open() starts from a clear
 * screen, touchIn() finds a button by the data of its row. The tests alternate between the pages,
 * and the order is part of what they check: often one is already looking when the other acts.
 */
import { afterEach, expect, test } from 'vitest';
import { Player as Role } from '../../sample/server/core/Player';
import { joinGuild } from '../../sample/server/features/guild/guildWorld';
import { earnScore } from '../../sample/server/kits/wars/warScore';
import { guildOf } from '../../sample/server/state/people/guilds';
import { SysId } from '../../src/defs/SysId';
import type { List, Node, TextInput } from '../../src/engine';
import type { MailInfo } from '../../src/proto/gen/types';
import { Player } from './Player';

/** A ceremony lasts five minutes. */
const CEREMONY = 310_000;
/**
 * The name of the ready roles' guild, by which its row and its cities are recognised.
 */
const GUILD = '听雨楼';

let leader: Player;
let friend: Player;
afterEach(() => leader.close());

const ridOf = ({ role }: Player) => role!.rid;
/**
 * Makes a test for rows from a player, to be handed to touchIn or some(). A row without a rid
 * doesn't match.
 */
const is = (player: Player) => (row: { readonly rid?: string }) => row.rid === ridOf(player);

/** The two ready roles, on one server. The first one leads their guild. */
async function enter(): Promise<void> {
  leader = await Player.enter('achi');
  const { players } = leader.server;
  // Stored under the new key first, as the role could no longer be looked up after the delete.
  players.set('1-friend', players.get('achi')!);
  players.delete('achi');
  friend = await Player.join(leader.world, 'friend');
  // Whatever else the day offers is declined.
  await leader.run(1000);
  for (const player of [leader, friend]) if (player.shows('btn_no')) await player.touch('btn_no');
}

async function open(player: Player, system: SysId, child?: SysId): Promise<void> {
  // Windows left open could hold buttons of the same name, so they are removed first.
  player.use('UILayerMng')!.gInst().removeAll();
  player.use('SysOpenMng')!.gInst().OpenSys(system, child);
  await player.run(1000);
}

async function touch(player: Player, ...names: string[]): Promise<void> {
  for (const name of names) await player.touch(name);
}

async function write(player: Player, field: string, text: string): Promise<void> {
  // Sets the text directly once the field is there, without typing.
  ((await player.see(field)) as TextInput).text = text;
}

/** A button in the first row that fits. */
async function touchIn<Row>(player: Player, list: string, fits: (row: Row) => boolean, button: string): Promise<void> {
  const rows = (await player.see(list)) as List;
  // The search is handed over as a function and reads the array when called, so rows that have
  // come in since are found, too. Undefined means that no row fits.
  await player.touchNode(`${button} of ${list}`, () => {
    const index = (rows.array as readonly Row[]).findIndex(fits);
    if (index < 0) return undefined;
    // Scrolled to first, because a list has cells only for the rows in sight.
    rows.scrollTo(index);
    return (rows.getCell(index) as unknown as Record<string, Node>)[button];
  });
}

test('two befriend each other, fight, and swear brotherhood', async () => {
  await enter();
  // Who looks at the list already sees who comes.
  await open(leader, SysId.FRIEND, SysId.FRIEND_APPLY);
  await open(friend, SysId.FRIEND, SysId.FRIEND_ADD);
  await touchIn(friend, 'list_items', is(leader), 'btn_apply');
  await leader.run(1000);
  await touchIn(leader, 'list_items', is(friend), 'btn_agree');
  await open(leader, SysId.FRIEND);
  await touchIn(leader, 'list_items', is(friend), 'btn_head');
  const deeds = (await leader.see('list_btn')) as List;
  // The array of this list holds the names of its buttons, so the position of the name is that of
  // the cell.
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
  // The ceremony needs the consent of both.
  for (const player of [leader, friend]) await player.touch('btn_yes');
  await leader.run(CEREMONY);
  for (const player of [leader, friend]) {
    await open(player, SysId.JIE_YI);
    // Other texts and their order don't matter, as long as the name of the brotherhood and both
    // members are shown.
    expect(player.texts()).toEqual(expect.arrayContaining(['半碗汤', leader.role!.name, friend.role!.name]));
  }
  expect([...leader.errors, ...friend.errors]).toEqual([]);
});

test('a guild takes somebody in, writes to him, and shares its red packets and the stage of the boss', async () => {
  await enter();
  await open(friend, SysId.FACTION);
  // Both ready roles are in the same guild, so the friend has to leave before he can be taken in.
  await touch(friend, 'btn_hmc', 'btn_exit', 'btn_yes');
  await friend.run(1000);
  await open(friend, SysId.FACTION);
  await touchIn<{ armyName: string }>(friend, 'lst_mem', ({ armyName }) => armyName === GUILD, 'btn_op');
  await friend.run(4000);
  // Asking isn't enough: four seconds later he is still at the list of guilds, until the leader
  // agrees.
  expect(friend.view).toBe('FactionAdd');
  await open(leader, SysId.FACTION);
  await touch(leader, 'btn_hmc', 'btn_beask');
  await touchIn(leader, 'lst_people', is(friend), 'btn_right');
  // Appears on the friend's page without his opening anything, so the news of his admission has
  // reached him.
  await friend.see('btn_dating');

  await open(leader, SysId.FACTION);
  await touch(leader, 'btn_dating', 'btn_mail');
  await write(leader, 'inp_name', '今晚有面');
  await leader.touch('btn_yes');
  await open(friend, SysId.MAIL);
  // Any row fits, which makes it the first letter.
  await touchIn(friend, 'list_mail', () => true, 'img_bg');
  await friend.run(1000);
  expect(friend.texts().join()).toContain('今晚有面');

  type Packet = { readonly packet: { readonly infos: readonly { readonly rid: string }[]; unavailable: boolean } };
  await open(friend, SysId.FACTION);
  await friend.touch('btn_hongbao');
  // The friend takes from the first packet that still has something for him.
  await touchIn<Packet>(friend, 'lst_rp', ({ packet }) => !packet.unavailable, 'btn_ok');
  await friend.touch('btn_rec');
  await open(leader, SysId.FACTION);
  await leader.touch('btn_hongbao');
  // The leader looks for the packet with the friend among its takers, so both open the same one.
  // That is why the friend has to go first.
  await touchIn<Packet>(leader, 'lst_rp', ({ packet }) => packet.infos.some(is(friend)), 'btn_ok');
  await leader.touch('btn_rec');
  await leader.run(2000);
  expect(leader.texts()).toContain(friend.role!.name);

  // Both open the window before the challenge, so the leader has to see the blow without loading
  // the stage anew.
  for (const player of [leader, friend]) await open(player, SysId.FACTION_BOSS);
  await friend.touch('btn_challenge');
  await leader.run(1000);
  // One of many wordings tells how much the friend has taken.
  const blow = new RegExp(`^${friend.role!.name}\\D+\\d+`);
  // The text has to begin with the friend's name, followed by some wording without digits and then
  // a number.
  expect(leader.texts().some((text) => blow.test(text))).toBe(true);
  expect([...leader.errors, ...friend.errors]).toEqual([]);
});

/** A city of the guild, and the letters of a guild, of a day's places in its wars, and of its escort. */
const CITY = 15;
const [FROM_GUILD, SCORE, ESCORT] = [21, 190, 195];
const DAY = 86_400_000;

test('three at once see the same ranking, posts, cities and rooms, and who was away finds what has come', async () => {
  await enter();
  const { server, world } = leader;
  // He is a season ahead of the others, who live on another map.
  leader.client.VexGlobal.sendMsg(1, { gmStr: 'season 1 day 20' });
  await leader.loginAgain();
  const role = new Role(server, '1-third', '100099', 1_000_002, '门口阿晚', server.seconds(), true);
  // With the leader's attributes the new role has whatever these systems may ask for.
  for (const [attribute, value] of leader.role!.attributes) role.attributes.set(attribute, value);
  server.players.set(role.account, role);
  // The role has to be among the server's players before he is put into the leader's guild.
  joinGuild(server, guildOf(server, ridOf(leader))!, role.rid);
  const third = await Player.join(world, 'third');
  await third.run(1000);
  // The order counts: 0 is the leader, 1 the friend and 2 the third, and same() refers to them by
  // these numbers.
  const all = [leader, friend, third];
  for (const player of all) if (player.shows('btn_no')) await player.touch('btn_no');
  const names = all.map((player) => player.role!.name);
  const send = ({ client }: Player, command: number, fields: object) => client.VexGlobal.sendMsg(command, fields);
  /** The order in which a list shows the three to each of them. */
  const seenIn = async (list: string) => {
    await leader.run(1000);
    const lists = await Promise.all(all.map((player) => player.see(list)));
    // Keeps only the three names, in the order shown, and gives one such list for each viewer.
    return all.map((player, index) => player.texts(lists[index]).filter((text) => names.includes(text)));
  };
  // What seenIn() gives if all agree: same(2, 0) is the third's name before the leader's, three
  // times over.
  const same = (...who: readonly number[]) => all.map(() => who.map((one) => names[one]));

  // Gives 5000, 4900 and 4800 points, so the ranking has no ties.
  for (const [index, player] of all.entries()) earnScore(player.role!, 5000 - index * 100);
  for (const player of all) {
    player.client.UIOpen.JiangHuWarScoreShow?.();
    await player.touch('btn_rank');
  }
  expect(await seenIn('list_item')).toEqual(same(0, 1, 2));

  send(leader, 1, { gmStr: 'escort guards' });
  // All three have the posts open before anybody asks for one.
  for (const player of all) {
    player.use('UILayerMng')!.gInst().removeAll();
    player.client.UIOpen.BangHuiYunBiaoDefShow?.();
  }
  // Two want the same post.
  send(third, 4254, { pos: 11 });
  send(leader, 4254, { pos: 12 });
  send(friend, 4254, { pos: 11 });
  // The third was first to ask for post 11, the leader holds 12, and the friend, who came too late
  // for 11, isn't listed.
  expect(await seenIn('list_item')).toEqual(same(2, 0));

  send(leader, 1, { gmStr: `city ${CITY}` });
  for (const player of all) player.client.UIOpen.JiangHuSysShow?.(CITY, true);
  await leader.run(3000);
  // A city or an owner that hasn't arrived gives undefined and fails the comparison.
  const holders = all.map((player) => player.use('PBjianghu')!.getVoCity(CITY)?.server?.ownerName);
  expect(holders).toEqual([GUILD, GUILD, GUILD]);

  // The others look at the list while he opens a room.
  for (const player of all) await open(player, SysId.GUMU_TANSUO);
  await leader.touch('btn_create');
  await leader.see('lst_limits');
  await leader.touch('btn_create');
  await leader.see('btn_jiesan');
  // Only texts inside the list of rooms count, as a name may stand elsewhere on the screen, too.
  const rooms = [friend, third].map((player) => player.texts(player.first(({ name }) => name === 'lst_rooms')));
  expect(rooms[0]).toContain(names[0]);
  expect(rooms[1]).toEqual(rooms[0]);

  // He has to be away before the letter is written and the day turns; otherwise it would only show
  // that letters reach those present.
  third.client.VexGlobal.LoginOutClearData();
  send(leader, 2565, { context: '今晚有面' });
  server.turnClock(DAY);
  await third.loginAgain();
  await open(third, SysId.MAIL);
  const mails = ((await third.see('list_mail')) as List).array as readonly MailInfo[];
  // Puts each letter into one string, such as "190 第3名", so that its kind and its contents are
  // compared together.
  const letters = mails.map(({ mailSysId, params }) => `${mailSysId} ${params.join()}`);
  // The third place comes from the 4800 points above, and the escort letter names the guild.
  const waits = [`${FROM_GUILD} ${names[0]},今晚有面`, `${SCORE} 第3名`, `${ESCORT} ${GUILD}`];
  expect(letters).toEqual(expect.arrayContaining(waits));
  expect(all.flatMap(({ errors }) => errors)).toEqual([]);
});
