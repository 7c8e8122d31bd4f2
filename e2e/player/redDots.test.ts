/*
 * Counts the red dots that the main view shows to an account that has everything, and wants at
 * least one but no more than `MOST`.
 */
import { afterEach, expect, test } from 'vitest';
import type { Node } from '../../src/engine';
import { Player } from './Player';

const DOT = 'res/main/tips_01.png';
/** Where all is marked, nothing is. */
const MOST = 11;

let player: Player;
afterEach(() => player.close());

/** The parents of all dots on the screen, by their names. */
function marked(node: Node): string[] {
  if (!node.visible) return [];
  const { width } = player.client.stage;
  const { x } = node.localToGlobal({ x: 0, y: 0 });
  // Dots beyond the left or right edge don't count; the height isn't looked at.
  const isDot = 'skin' in node && node.skin === DOT && x > 0 && x < width;
  return [...(isDot ? [`${node.parent?.name}/${node.name}`] : []), ...node.children.flatMap(marked)];
}

test('the main view calls somebody who has long played to few things', async () => {
  player = await Player.enter('achi');
  await player.run(3000);
  // Views opened since the login would add their own dots.
  player.use('UILayerMng')!.gInst().removeAll();
  await player.run(1000);
  const calls = marked(player.client.stage);
  expect(calls.length, calls.join(' ')).toBeLessThanOrEqual(MOST);
  expect(calls.length).toBeGreaterThan(0);
});
