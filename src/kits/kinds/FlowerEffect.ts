import { StageLayers } from '../../core/host/StageLayers';
import { clock, Sprite, stage } from '../../engine';
import { SceneMng } from '../../framework/SceneMng';
import { EffectMng } from '../../gfx/effect/EffectMng';

const PETALS = 4_001_026;
const BLOSSOM = 4_001_027;
const FRAME = 1000 / 12;
const BLOSSOMS_AFTER = 4 * FRAME;
const LASTS = 40 * FRAME;
/** Flowers that come together fall one after the other. */
const APART = 300;

let next = 0;

function fall(): void {
  const place = new Sprite();
  place.mouseEnabled = false;
  StageLayers.getTipsCh()
    .addChild(place)
    .pos(stage.width / 2, stage.height / 2);
  EffectMng.addEffect(PETALS, place);
  clock.once(BLOSSOMS_AFTER, place, () => EffectMng.addEffect(BLOSSOM, place));
  clock.once(LASTS, place, () => place.destroy());
}

/** Somebody has given the player flowers: they fall over the screen, but not into a fight. */
export function showFlowers(): void {
  if (!SceneMng.AllowPopUI()) return;
  const now = clock.now;
  const start = Math.max(now, next);
  next = start + APART;
  if (start === now) fall();
  else clock.once(start - now, showFlowers, fall);
}
