/*
 * Plays the war of the guilds on its field: gathering grain and carrying it home, following a
 * chosen rival, and being attacked while the field loads. A developer command opens the war, and
 * two seconds later its scene can be entered. Places and scores come from the model of the war,
 * while the walking is ordered from the scene directly.
 */
import { afterEach, expect, test } from 'vitest';
import { Player } from './Player';

const GRAIN = 1;
const GATHER = 5057;
/** Seconds in which the player walks across the whole field. */
const PATIENCE = 90;
const TRIES = 8;
/** Seconds in which he meets whom he has chosen. */
const WALK = 20;
const ANYWHERE = [450, 1540] as const;

let player: Player;
afterEach(() => player.close());

/** Lets seconds pass until something is so. */
async function until(isSo: () => unknown): Promise<void> {
  for (let second = 0; second < PATIENCE && !isSo(); second++) await player.run(1000);
  expect(isSo()).toBeTruthy();
}

test('in the war of the guilds grain is carried home, and who is chosen from the list is followed until it comes to blows', async () => {
  player = await Player.enter('achi');
  player.client.VexGlobal.sendMsg(1, { gmStr: 'war guild' });
  await player.run(2000);
  const war = player.use('PBwendingjh')!;
  war.enterScene();
  await player.see('btn_zzlb');
  // A function, because the active scene changes: the field gives way to BattleScene when it comes
  // to blows.
  const scene = () => player.use('SceneMng')!.gInst().activityScene;
  const field = scene() as unknown as { go(x: number, y: number): void };
  const { posX, posY } = war.msg_5051!.resources.find(({ id }) => id === GRAIN)!;
  field.go(posX, posY);
  await until(() => player.sent.some(({ command }) => command === GATHER));
  // Whoever lets it lie can take it up again.
  field.go(posX + 60, posY);
  await player.run(1000);
  field.go(posX, posY);
  await until(() => war.getMyPlayerInfo()?.resourceId === GRAIN);
  await player.touch('img_fuhuo');
  // The score is empty or 0 until the grain is home, so any score ends the wait.
  await until(() => war.getMyPlayerInfo()?.score);
  const isFighting = () => scene()?.configureName === 'BattleScene';
  for (let tries = 0; tries < TRIES && !isFighting(); tries++) {
    // Who is beaten on his way has to choose again.
    while (player.view === 'BattleReport') await player.touchAt(...ANYWHERE);
    await player.touch('btn_zzlb');
    await player.touch('btn_op');
    // A try lasts up to 20 seconds and ends early with a fight or a report of defeat. The next try
    // closes that report before it chooses again.
    for (let second = 0; second < WALK && !isFighting() && player.view !== 'BattleReport'; second++)
      await player.run(1000);
  }
  expect(isFighting()).toBe(true);
  expect(player.errors).toEqual([]);
});

test('who is attacked while his field still loads reads who it was', async () => {
  player = await Player.enter('achi');
  player.client.VexGlobal.sendMsg(1, { gmStr: 'war guild' });
  await player.run(2000);
  player.use('PBwendingjh')!.enterScene();
  const { role } = player;
  // Sent before any time has passed since enterScene, so the field cannot be ready. The attacker
  // is the player himself, which is why his own name is expected in the report.
  role!.send(5066, { atkWin: true, atkRid: role!.rid, resourceId: GRAIN, atkResults: [], defResults: [] });
  await until(() => player.view === 'BattleReport');
  expect(player.texts().join()).toContain(role!.name);
});
