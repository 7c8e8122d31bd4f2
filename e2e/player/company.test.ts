/*
 * Follows heroes through three windows: one is won at the inn, the role's own hero awakens, and
 * the forge is asked about one that has cost nothing. Each test enters with a player of its own,
 * then alternates touches with runs of time that let windows open and answers arrive. The results
 * are read from the role on the server, from the texts on the screen, or from both.
 */
import { afterEach, expect, test } from 'vitest';
import { give } from '../../sample/server/state/bag';
import { companyOf } from '../../sample/server/state/heroes';
import { passedStage } from '../../sample/server/state/story';
import { AttrId } from '../../src/defs/GameEnum';
import type { Image, List, Node } from '../../src/engine';
import { Player } from './Player';

let player: Player;
afterEach(() => player.close());

const command = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });

async function open(name: 'KeZhanLingShow' | 'KeZhanXiaKeShow' | 'GenStrongSysShow'): Promise<void> {
  player.client.UIOpen[name]?.('');
  await player.run(2000);
}

test('who comes to the inn after the first chapter wins somebody there, though he has nothing', async () => {
  player = await Player.enter('neu');
  // The role is tested first because there may be none yet when play begins to ask.
  await player.play({ until: () => player.role && passedStage(player.role) >= 1003 });
  for (const text of ['lv 4', 'reduce 105 100000', 'finishNew']) command(text);
  await player.run(500);
  await player.loginAgain();
  // The ids are mapped into a new array, so its length stays the old count when the company grows.
  const heroes = companyOf(player.role!).heroes.map(({ id }) => id);
  await open('KeZhanLingShow');
  const tokens = await player.see('sp_item');
  await player.touchNode('the simplest token', () => tokens.children[0]);
  await player.run(1500);
  await player.touch('btn_ok');
  await player.run(4000);
  await open('KeZhanXiaKeShow');
  const guest = player.first((node) => 'hero' in node && 'btn_ok' in node) as Node & { btn_ok: Node };
  await player.touchNode('the first guest', () => guest.btn_ok);
  await player.touch('btn_yes');
  expect(companyOf(player.role!).heroes).toHaveLength(heroes.length + 1);
  expect(player.errors).toEqual([]);
});

test('the role who awakens has the same numbers and the same face everywhere', async () => {
  player = await Player.enter('achi');
  const role = companyOf(player.role!).heroes.find(({ sysId }) => sysId === player.role!.heroId)!;
  // Takes the number after 202_ from the attributes: "202_5300" would give "5300". It reads them
  // anew on each call, which lets the value from before the awakening be compared with the later
  // one.
  const health = () => /202_(\d+)/.exec(role.attrs)?.[1] ?? '';
  give(player.role!, [{ type: AttrId.Tool, id: 3001403, num: 10 }], null);
  player.client.UIOpen.FuBenMaShow?.();
  await player.run(4000);
  player.use('GeneralJuexingNew')!.createRole();
  await player.run(2000);
  const before = health();
  expect(player.texts()).toContain(before);
  await player.touch('btn_jx');
  await player.run(2000);
  // Here the number is part of a longer text, so the texts are joined before the search; before
  // the awakening it had to be a text of its own.
  expect(player.texts().join()).toContain(`气血 ${health()}`);
  expect(health()).not.toBe(before);
  // The card, and then the window.
  await player.touchAt(450, 1500);
  await player.touch('btn_close');
  const head = (await player.see('img_head')) as Image;
  expect(head.skin).toContain(player.server.row('pifu', role.skinId)?.pifzsid);
  expect(player.errors).toEqual([]);
});

test('the forge tells at once that a hero has cost nothing', async () => {
  player = await Player.enter('achi');
  player.client.UIOpen.FuseRecycleShow?.();
  const heroes = (await player.see('list_item')) as List;
  await player.touchNode('the first hero', () => heroes.getCell(0));
  await player.run(1000);
  expect(player.texts()).toContain('没有花过什么');
});
