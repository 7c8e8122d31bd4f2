/*
 * Touches everything on the main view that can be touched, at several levels of a new player, and
 * notes what gives no answer. An answer is a change in the view on top, in the number of flying
 * messages or in the number of touch targets.
 */
import { afterEach, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { endGuides } from '../../sample/server/features/guide/guide';
import { passedStage } from '../../sample/server/state/story';
import { Player } from './Player';
import { targetsOf } from './restless/targets';

/** At these levels much opens. */
const LEVELS = [1, 10, 15, 20];
/** The city is where he stands. */
const HERE = /btn_main$/;
/** A touch there does no more than fold the icons again. */
const SKY = [330, 340] as const;
const SECOND = 1000;

let player: Player;
afterEach(() => player.close());

/**
 * Closes windows and scenes until the main view is on top, giving up after five rounds.
 */
async function goHome(): Promise<void> {
  const scenes = player.use('SceneMng')!.gInst();
  for (let times = 0; times < 5; times++) {
    player.use('UILayerMng')!.gInst().removeAll();
    if (player.view === 'FuncScene') break;
    scenes.CloseThis();
    await player.run(SECOND);
  }
  await player.touchAt(...SKY);
  // The bars come back.
  await player.run(SECOND);
}

test('every button of the main view answers a newcomer: it opens, or says when it will', async () => {
  player = await Player.enter('neu');
  await player.play({ until: () => player.role && passedStage(player.role) === 1003 });
  endGuides(player.role!);
  const { client, errors } = player;
  // The opener is taken out before it is replaced, so that the counting one can still call it.
  const { FlyWordShow } = client.UIOpen;
  let said = 0;
  client.UIOpen.FlyWordShow = (...words) => {
    said++;
    FlyWordShow?.(...words);
  };
  const state = () => [player.view, said, targetsOf(client).length].join();
  const silent: string[] = [];
  for (const level of LEVELS) {
    runCommand(player.server, player.role!, `lv ${level}`);
    await player.loginAgain();
    await player.run(3 * SECOND);
    await goHome();
    // The targets are listed once for each level, so their positions hold only because `goHome`
    // brings the same layout back after each touch.
    for (const { what, x, y } of targetsOf(client).filter((target) => !HERE.test(target.what))) {
      const before = state();
      await player.touchAt(x, y);
      await player.run(SECOND);
      if (state() === before) silent.push(`${what} at level ${level}`);
      await goHome();
    }
  }
  expect([silent, errors]).toEqual([[], []]);
});
