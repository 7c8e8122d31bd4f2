import { Game } from '../e2e/Game';
import type { Measure } from './bench';

const FRAMES = 400;
const LIMIT = 3;
/** Milliseconds until everybody there has his pictures. */
const SETTLE = 12_000;
/** A map with fewer things and people isn't what a player sees. */
const FEWEST = 20;

/** The maps at their fullest, as a player sees them in the running game. The season's is crowded around that city. */
const MAPS = [
  { name: "the season's map", enter: 'use("PBjianghuplus").goWatchCity(19)', layer: 'map.citySprite' },
  { name: 'the battlefield', enter: 'use("PBwendingjh").enterScene()', layer: 'map.roleSprite' },
] as const;

/** Runs in the page: the middle one of many frames, so that what else the machine does isn't measured along. */
function frameTime(frames: number): number {
  const { clock, stage } = window.client!;
  const gl = stage.canvas!.getContext('webgl2')!;
  const pixel = new Uint8Array(4);
  const times = Array.from({ length: frames }, () => {
    const start = performance.now();
    clock.step(1000 / 60);
    const time = performance.now() - start;
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
    return time;
  });
  return times.sort((a, b) => a - b)[frames >> 1]!;
}

/** Milliseconds of script that a frame of the whole game takes on each map, drawing included. */
export async function measureMaps(): Promise<Measure[]> {
  const game = await Game.enter();
  const measures: Measure[] = [];
  try {
    // The bundler marks functions with a helper that the page lacks.
    await game.page.evaluate('globalThis.__name = (marked) => marked');
    for (const { name, enter, layer } of MAPS) {
      await game.page.evaluate(`window.client.${enter}`);
      const count = `window.client.use('SceneMng').gInst().activityScene?.${layer.replace('.', '?.')}.numChildren`;
      await game.page.waitForFunction(`${count} >= ${FEWEST}`);
      await game.page.waitForTimeout(SETTLE);
      const there = await game.page.evaluate(count);
      const value = await game.page.evaluate(frameTime, FRAMES);
      measures.push({ name: `${name} with ${there} things and people`, value, unit: 'ms', limit: LIMIT });
    }
  } finally {
    await game.close();
  }
  return measures;
}
