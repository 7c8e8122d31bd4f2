/*
 * Raises one hero to his next form by touch, then reloads the page and expects the same form and
 * power again. The cost is granted by a message and the hero's view is opened directly, so touches
 * begin at the awakening itself.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const FERRYMAN = '7002';
/** What the first step of his costs. */
const STONES = '111_3001403_10';

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

/** What the client knows of the hero. */
function hero(): Promise<{ form: number; power: number }> {
  return game.page.evaluate((id) => {
    const { sysId, zhanli } = window.client!.use('PBxiake')!.allGenDict.get(id)!;
    return { form: sysId, power: Number(zhanli) };
  }, FERRYMAN);
}

test('a hero takes a higher form for star stones, and keeps it', async () => {
  const before = await hero();
  await game.page.evaluate(`VexGlobal.sendMsg(1, { gmStr: 'item ${STONES}' })`);

  await game.page.evaluate((id) => window.client!.UIOpen.GenStrongSysShow!(id), FERRYMAN);
  await game.touch('img_juex', 'btn_jx');
  await game.waitFor('lb_continue');
  await game.touch('btn_black');
  await game.gone('lb_continue');
  const awakened = await hero();
  // The hero keeps his id, 7002, as the key; what changes is the `sysId` stored under it.
  expect([before.form, awakened.form]).toEqual([1000101, 1000102]);
  expect(awakened.power).toBeGreaterThan(before.power);

  // `entered` looks for a line among those gathered, and the one from the first login would
  // satisfy it before the reload is through.
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
  expect(await hero()).toEqual(awakened);
  expect(game.errors).toEqual([]);
});
