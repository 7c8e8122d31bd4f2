/*
 * Takes players through two wars by steering their scenes directly and running time in steps of a
 * second until something is so. In the first, two clients share one world, and what one does is
 * checked in the data that the other has received; in the second, a single player fights until he
 * has no health left. Commands sent as `gmStr` start and end the wars, and both tests also check
 * what a client knows after its line broke or it logged in again.
 */
import { afterEach, expect, test } from 'vitest';
import { guildOf, guildsOf } from '../../sample/server/state/people/guilds';
import { comeAlone } from './cities';
import { Player } from './Player';

const SECOND = 1000;
const GRAIN = 1;
const MIDDLE = { posX: 1600, posY: 1400 };
/** Seconds in which somebody walks across the whole field, and is attacked there. */
const PATIENCE = 180;
/** Who attacks has to rest between two fights. */
const REST = 16;
const MOST_FIGHTS = 20;
const ANYWHERE = [450, 1540] as const;

let player: Player;
afterEach(() => player.close());

const command = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });
const sceneOf = (one: Player) => one.use('SceneMng')!.gInst().activityScene;
const isFighting = (one: Player) => sceneOf(one)?.configureName === 'BattleScene';
/**
 * Somebody without an `own` figure counts as standing still, too.
 */
const standsStill = (one: Player) =>
  !(sceneOf(one) as unknown as { own: { isWalking: boolean } | null }).own?.isWalking;
const go = (one: Player, { posX, posY }: { posX: number; posY: number }) =>
  (sceneOf(one) as unknown as { go(x: number, y: number): void }).go(posX, posY);

/**
 * Looks before each step and once more at the end, for up to 180 s in all; if it still isn't so,
 * the test fails. `meanwhile` is called ahead of each step, which lets it repeat an order while
 * its target moves.
 */
async function until(isSo: () => unknown, meanwhile: () => unknown = () => {}): Promise<void> {
  for (let second = 0; second < PATIENCE && !isSo(); second++) {
    meanwhile();
    await player.run(SECOND);
  }
  expect(isSo()).toBeTruthy();
}

/** Two players on the field of the guilds' war; the second one has gone over to another guild. */
async function enterBoth(): Promise<Player> {
  player = await Player.enter('achi');
  const { server } = player;
  // The first player must be in before his record moves to another key, and it has to lie there
  // before `other` joins.
  server.players.set('1-other', server.players.get('achi')!);
  server.players.delete('achi');
  const other = await Player.join(player.world, 'other');
  const { rid } = other.role!;
  const old = guildOf(server, rid)!;
  const self = old.members.find((member) => member.rid === rid)!;
  old.members = old.members.filter((member) => member !== self);
  guildsOf(server)
    .find((guild) => guild !== old)!
    .members.push(self);
  // The guild was changed in the server's state alone; a new login brings it to the client.
  await other.loginAgain();
  command('war guild');
  await player.run(2 * SECOND);
  for (const one of [player, other]) {
    one.use('PBwendingjh')!.enterScene();
    await one.see('btn_zzlb');
  }
  return other;
}

test('two see each other walk on the battlefield; one fetches grain, the other robs it, and a broken line leads back', async () => {
  const robber = await enterBoth();
  const war = player.use('PBwendingjh')!;
  const seen = robber.use('PBwendingjh')!;
  // Searched anew on each call, in what the robber's client was told, since the message may have
  // been replaced meanwhile.
  const carrier = () => seen.msg_5051!.players.find(({ rid }) => rid === player.role!.rid)!;
  go(player, war.msg_5051!.resources.find(({ id }) => id === GRAIN)!);
  await until(() => carrier().moveRoute?.route);
  await until(() => carrier().resourceId === GRAIN);
  comeAlone(player);
  // The carrier may move, so the robber is sent to his latest place every second.
  await until(
    () => isFighting(robber),
    () => go(robber, carrier()),
  );
  expect([war.getMyPlayerInfo()?.resourceId, seen.getMyPlayerInfo()?.resourceId]).toEqual([0, GRAIN]);

  player.line.cut();
  await player.run(3 * SECOND);
  expect(sceneOf(player)?.configureName).toBe('WenDingJHScene');
  expect(war.msg_5051!.players.find(({ rid }) => rid === robber.role!.rid)?.resourceId).toBe(GRAIN);

  // He is back so soon that nobody has been told of the end yet.
  player.line.cut();
  robber.client.VexGlobal.sendMsg(1, { gmStr: 'war guild end' });
  await until(() => player.texts(player.client.stage).includes('你不在的时候，上一场打完了。'));
  expect(robber.use('PBwendingjh')!.msg_5063?.isUnpaid).toBe(false);
  expect([...player.errors, ...robber.errors]).toEqual([]);
});

test('in the war for the big city somebody attacks the player, who fights guards until he falls, stands up, and is told who holds the city', async () => {
  player = await Player.enter('achi');
  command('war big');
  await player.run(2 * SECOND);
  const war = player.use('PBjianghubigwar')!;
  war.reqGoBigWar();
  await player.see('btn_own');
  await player.run(SECOND);
  go(player, MIDDLE);
  await until(() => player.view === 'BattleReport');
  // A report that is still opening doesn't hear the touch.
  await until(
    () => player.view !== 'BattleReport',
    () => player.touchAt(...ANYWHERE),
  );

  // NaN while the player isn't known, which is neither above 0 nor equal to it.
  const hp = () => Number(war.getPlayerHp(player.role!.rid)?.curHp);
  // Gives a new order only once the last walk is over; without a commander it does nothing.
  const seekCommander = () => {
    const commander = war.npcList.find(({ ifBoss }) => ifBoss);
    if (commander && standsStill(player)) go(player, commander);
  };
  await player.touch('btn_go');
  // `end` is called as soon as a fight is seen, and 16 s of rest follow. After 20 rounds the loop
  // gives up, and the check for 0 below fails if he still stands.
  for (let fights = 0; fights < MOST_FIGHTS && hp() > 0; fights++) {
    // Whom he wants to fight may have fallen to others.
    await until(() => isFighting(player) || hp() === 0, seekCommander);
    player.use('BattleFlowMng')!.gInst().end();
    await player.run(REST * SECOND);
  }
  expect(hp()).toBe(0);
  await until(() => hp() > 0);

  command('war big end');
  await player.run(2 * SECOND);
  expect(player.view).toBe('WarEnd');
  expect(player.texts().join()).toContain(war.armyName);
  await player.touch('btn_ok');
  await player.run(SECOND);
  expect(player.view).not.toBe('JiangHuBigWarScene');
  await player.loginAgain();
  expect(war.armyName).not.toBe('');
  expect(player.errors).toEqual([]);
});
