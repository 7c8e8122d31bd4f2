import { findOpener } from '../../src/core/data/registry/openers';
import { clock, liveTextures, loader } from '../../src/engine';
import '../../src/features';
import { SceneMng } from '../../src/framework/SceneMng';
import { UILayerMng } from '../../src/framework/UILayerMng';
import type { Measure } from '../bench';
import { enterReadyRole, settled } from '../readyRole';

const MEGABYTE = 1024 * 1024;
/** What a phone with 3 GB still gives a page beside the game's own memory. */
const LIMIT = 300;
/** Five rounds of twelve stops, of a minute each. */
const ROUNDS = 5;
const SECONDS = 60;
/** So many pictures are shown on the way at least. */
const FEWEST = 200;

const show = (name: string) => () => findOpener(name)?.();
const STOPS: readonly (() => void)[] = [
  show('GeneralSysShow'),
  show('FuBenShow'),
  () => SceneMng.OpenJiangHuScene(),
  show('ShenBingSysShow'),
  show('TujianShow'),
  () => SceneMng.OpenFuncScene(),
  show('CangJingGeShow'),
  show('ActivityFuLiShow'),
  show('ShopShow'),
  show('TravelShow'),
  show('XiuLianShow'),
  show('RechargeShow'),
];

const held = () => (loader.textureBytes + loader.undrawnBytes) / MEGABYTE;

/** An hour of changing scenes and windows: what the pictures take in all. */
export default async function changeScenes(): Promise<Measure[]> {
  console.log = console.warn = () => undefined;
  await enterReadyRole();
  const { drawing } = clock.phases;
  const seen = new Set<string>();
  let most = 0;
  for (let round = 0; round < ROUNDS; round++) {
    for (const go of STOPS) {
      UILayerMng.gInst().removeAll();
      go();
      await settled();
      most = Math.max(most, held());
      for (const { url } of liveTextures()) seen.add(url);
      // The rest of the minute passes at once and undrawn, so that what is freed after a while is freed.
      clock.phases.drawing = null;
      for (let second = 0; second < SECONDS; second++) clock.step(1000);
      clock.phases.drawing = drawing;
    }
  }
  if (seen.size < FEWEST) throw new Error('the scenes did not change');
  return [
    { name: 'most pictures and textures within the hour', value: most, unit: 'MB', limit: LIMIT },
    { name: 'pictures and textures after the hour', value: held(), unit: 'MB', limit: LIMIT },
  ];
}
