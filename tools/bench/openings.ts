import '../../src/features';
import { use } from '../../src/core/data/registry/helpers';
import { UIOpen } from '../../src/core/data/registry/openers';
import { VexGlobal } from '../../src/core/host/VexGlobal';
import { clock } from '../../src/engine';
import { SceneMng } from '../../src/framework/SceneMng';
import { UILayerMng } from '../../src/framework/UILayerMng';
import type { Measure } from '../bench';
import { median } from '../measure';
import { enterReadyRole, settled } from '../readyRole';
import { SLOWER, timesUntil } from '../timesUntil';

/** Nothing moves under the finger yet: three pictures of the screen may pass. */
const LIMIT = 50 / SLOWER;
/** In milliseconds of the game. */
const WINDOW_OPENS = 800;
const SCENE_OPENS = 2500;
const ROUNDS = 4;

const WINDOWS: Readonly<Record<string, () => void>> = {
  'the bag': () => UIOpen.BagShow?.(),
  'the shop': () => UIOpen.ShopShow?.(),
  'the mail': () => UIOpen.MailShow?.(),
};
const SCENES: Readonly<Record<string, () => void>> = {
  "the season's map": () => use('PBjianghuplus')?.goWatchCity(),
  'the battlefield': () => use('PBwendingjh')?.enterScene(),
};

/** The longest frame while it opens; a touch opens it before the first. */
async function longest(open: () => void, ms: number): Promise<number> {
  const end = clock.now + ms;
  return Math.max(...(await timesUntil(() => clock.now >= end, undefined, open)));
}

async function opening(open: () => void, ms: number, close: () => void): Promise<readonly [number, number]> {
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    times.push(await longest(open, ms));
    close();
    await settled();
  }
  return [times[0]!, median(times.slice(1))];
}

/** The next opening builds the scene anew. */
function backToTown(): void {
  SceneMng.gInst().Clear();
  SceneMng.OpenFuncScene();
}

/** What a player opens, for the first time and again. */
export default async function openings(): Promise<Measure[]> {
  console.log = () => undefined;
  // Software would draw for much longer than the script takes, which alone counts.
  WebGL2RenderingContext.prototype.drawElements = () => undefined;
  // Music is copied before it is played: new memory for it takes some machines a hundred times as long as a phone.
  VexGlobal.UN_PLAY_MUSI = true;
  await enterReadyRole();
  const measures: Measure[] = [];
  const add = (name: string, [first, again]: readonly [number, number]) =>
    measures.push(
      { name: `${name} for the first time, the longest frame`, value: first, unit: 'ms' },
      { name: `${name} again`, value: again, unit: 'ms', limit: LIMIT },
    );
  for (const [name, open] of Object.entries(WINDOWS))
    add(name, await opening(open, WINDOW_OPENS, () => UILayerMng.gInst().removeAll()));
  for (const [name, open] of Object.entries(SCENES)) add(name, await opening(open, SCENE_OPENS, backToTown));
  return measures;
}
