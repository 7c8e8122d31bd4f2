/*
 * Walks a player along the weapon guides step by step and collects what he did while a given guide
 * was current. Each test first prepares the role on the server through the sample game, and only
 * then lets the player join, so that he logs in to the state made for him. The loop then lets goOn
 * act until the guide gives way to another.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { growUp, knowAllBut } from './grownRole';
import { goOn } from './newcomer';
import { Player } from './Player';
import { World } from './World';

const STEPS = 220;
const ACCOUNT = 'xuetu';

/** Follows a guide from its beginning to its end; answers what the player did. */
async function follow(player: Player, guide: number): Promise<readonly string[]> {
  const present = () => player.use('PBnewbie')!.curId;
  const deeds: string[] = [];
  // Until the first deed is noted, other guides may be current and the walk goes on. After that it
  // ends as soon as the guide changes. If the guide never comes up, 220 steps pass and the answer
  // is empty, which is why both tests refuse an empty list.
  for (let step = 0; step < STEPS && (present() === guide || deeds.length === 0); step++) {
    // Read before the step, because goOn may itself end the guide, and its last deed still belongs
    // to it.
    const isGuided = present() === guide;
    const deed = String(await goOn(player));
    if (isGuided) deeds.push(deed);
  }
  return deeds;
}

test('the guide of the tower leads to its special reward and claims it', async () => {
  const world = new World();
  knowAllBut(growUp(world.sample.game, ACCOUNT, 18), 3001);
  const player = await Player.join(world, ACCOUNT);
  expect(await follow(player, 3001)).not.toEqual([]);
  expect(player.sent.filter(({ command }) => command === 3763).length).toBeGreaterThan(0);
  await player.close();
});

test('the guide of the summit sends nobody to the weapons again and again', async () => {
  const world = new World();
  const { game } = world.sample;
  const pupil = growUp(game, ACCOUNT, 25);
  for (const id of game.idsOf('qiandzy')) if (id !== 3024 && id !== 3021) pupil.client.send(4249, { id });
  // Sends back whichever guide the latest 4243 names, and reads that message anew after each send.
  // It ends once must is zero or missing.
  for (let must = pupil.client.last(4243)?.must; must; must = pupil.client.last(4243)?.must)
    pupil.client.send(4249, { id: must });
  runCommand(game, pupil.role, 'warguide 3');
  const player = await Player.join(world, ACCOUNT);
  expect(await follow(player, 3024)).not.toEqual([]);
  runCommand(game, pupil.role, 'lv 40');
  await player.loginAgain();
  const deeds = await follow(player, 3021);
  // The way from the city to the weapons, which he is sent once at most.
  expect(deeds.filter((deed) => deed.includes('新剑，总得有人提着')).length).toBeLessThan(2);
  await player.close();
});
