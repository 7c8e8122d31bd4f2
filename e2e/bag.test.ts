/*
 * Uses, sells and composes items by touch and follows the effect in the client's own counts.
 * Expectations build on the amounts read at the start, so the sample role may hold other numbers
 * as long as there is enough to use. The reload at the end makes the client fetch its bag anew for
 * comparison.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const TOOL = 111;
const COPPER = 106;
const REMEDY = 3001005;
const BROTH = { id: 3001120, price: 60 };
const BROKEN_JADE = { id: 3001808, makes: 3004019, needed: 10 };
/** On the stage. */
const MATERIALS_TAB = 560;
const BESIDE_REWARDS = [450, 1500] as const;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

/** How much the client believes the role has. */
function held(kind: number, id: number): Promise<number> {
  return game.page.evaluate(([kind, id]) => window.client!.use('PBbag')!.getResouceNum(kind!, id!), [kind, id]);
}

function wholeBag(): Promise<string[]> {
  return game.page.evaluate(() => {
    const units = [...window.client!.use('PBbag')!.getAllItem().values()];
    // Sorted, so that another order of the units after the reload makes no difference.
    return units.map(({ unitId, id, num }) => `${unitId}: ${id} x ${num}`).sort();
  });
}

test('items are used, sold and composed by touch, and the server has the same bag', async () => {
  const remedies = await held(TOOL, REMEDY);
  const broth = await held(TOOL, BROTH.id);
  const pieces = await held(TOOL, BROKEN_JADE.id);
  const jades = await held(TOOL, BROKEN_JADE.makes);
  const copper = await held(COPPER, 0);
  await game.touch('btn_bag');

  await game.touchRow('lst_items', REMEDY);
  // One touch on `btn_add1` before the use makes it two remedies at once, which the next check
  // counts.
  await game.touch('btn_add1', 'btn_use');
  // Polled, since a touch returns without waiting for the count to change.
  await expect.poll(() => held(TOOL, REMEDY)).toBe(remedies - 2);
  await game.touchAway('btn_black', ...BESIDE_REWARDS);

  await game.touchRow('lst_items', BROTH.id);
  await game.touch('btn_sell', 'btn_yes');
  await expect.poll(() => held(TOOL, BROTH.id)).toBe(0);
  await expect.poll(() => held(COPPER, 0)).toBe(copper + broth * BROTH.price);

  // Just the height comes from the tab bar's middle; the x picks the tab.
  await game.touchAt(MATERIALS_TAB, (await game.waitFor('spr_tabs')).y);
  await game.touchRow('lst_items', BROKEN_JADE.id);
  await game.touch('btn_max', 'btn_use');
  // With 25 pieces, floor(25 / 10) = 2 are made, 20 pieces go and 5 stay.
  const made = Math.floor(pieces / BROKEN_JADE.needed);
  await expect.poll(() => held(TOOL, BROKEN_JADE.id)).toBe(pieces - made * BROKEN_JADE.needed);
  await expect.poll(() => held(TOOL, BROKEN_JADE.makes)).toBe(jades + made);

  const before = await wholeBag();
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
  expect(await wholeBag()).toEqual(before);
  expect(game.errors).toEqual([]);
});
