/*
 * Checks that the views have room for texts twice as wide as the Chinese ones, and that another
 * region's texts reach the whole screen. The wide texts are written once into a temporary folder,
 * from which each test builds its own world and player. The faults of all windows are gathered
 * first and compared at the end, so one run names every window that fails.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { argumentsOf } from '../../sample/openerArguments';
import { wideText, writeWideTexts } from '../../tools/wideTexts';
import { Player } from './Player';
import { textFaults } from './textFaults';
import { World } from './World';

/** They end the session or lead out of the game; the last one opens when the server has answered, never before. */
const OUT = /^(LoginOut|LoginShow|ForceRef|ReConnect|QuitGame|appCallBack|BangHuiYunBiaoShow)/;

let own: string;
beforeAll(async () => {
  own = mkdtempSync(join(tmpdir(), 'wide-'));
  await writeWideTexts(own);
});
afterAll(() => rmSync(own, { recursive: true }));

/**
 * The given settings come last, so a test can override the language file too.
 */
async function withWideTexts(settings = {}): Promise<Player> {
  return Player.join(new World(own), 'achi', { LOAD_LANG_FILE: 'pack.json', ...settings });
}

/**
 * Measures the whole stage against its own size, so text that runs off the screen counts as well.
 */
function faultsOf({ client: { stage } }: Player): string[] {
  return textFaults(stage, { x: 0, y: 0, width: stage.width, height: stage.height });
}

it('the login view has room for texts twice as wide as the Chinese ones', async () => {
  const player = await withWideTexts({ REQUEST_SL_BY_BG: false, USERAGREE_NONEED: false });
  await player.touch('btn_ok');
  await player.see('btn_login');
  expect([player.view, faultsOf(player)]).toEqual(['Login', []]);
  await player.close();
});

it('every window has room for texts twice as wide as the Chinese ones', async () => {
  const player = await withWideTexts();
  const { UIOpen, stage } = player.client;
  const views = player.use('UILayerMng')!.gInst();
  const given: Readonly<Record<string, readonly unknown[]>> = argumentsOf();
  const seen = new Set<string>();
  const faults: string[] = [];
  await player.run(2000);
  faults.push(...faultsOf(player).map((fault) => `main view: ${fault}`));
  for (const [name, open] of Object.entries(UIOpen)) {
    if (OUT.test(name)) continue;
    views.removeAll();
    // An opener that throws is passed over; what it left open, if anything, is still checked
    // below.
    try {
      (open as (...given: readonly unknown[]) => void)(...(given[name] ?? []));
    } catch {
      // It has nothing to show.
    }
    await player.run(1000);
    const view = views.gCLayer();
    // Several openers can lead to the same view, which is checked only once, under the name of the
    // first.
    if (!view?.scene || seen.has(view.uiName)) continue;
    seen.add(view.uiName);
    faults.push(
      ...textFaults(view.scene, { x: 0, y: 0, width: stage.width, height: stage.height }).map(
        (fault) => `${name}: ${fault}`,
      ),
    );
  }
  // Without this, a run in which hardly any window opened would pass with no faults.
  expect(seen.size).toBeGreaterThan(200);
  expect(faults).toEqual([]);
  await player.close();
});

it('another region in the settings shows the whole screen in its own texts', async () => {
  const player = await withWideTexts({ PLAT_FANTI: true, PLAT_FANTI_LGG_SEL: true });
  const words = () => player.texts(player.client.stage);
  const heroes = wideText('侠客');
  await player.run(2000);
  expect(words()).toContain(heroes);
  player.client.VexGlobal.sendMsg(1007, { k: 3, v: 3 });
  await player.run(3000);
  // Both checks are needed: the Chinese word must be back, and no wide one may be left on the
  // screen.
  expect(words()).toContain('侠客');
  expect(words()).not.toContain(heroes);
  expect(player.errors).toEqual([]);
  await player.close();
});
