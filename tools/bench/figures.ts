import { clock, loader, Sprite, stage, startEngine } from '../../src/engine';
import { EffectMng } from '../../src/gfx/effect/EffectMng';
import { getActionUnitNoShadow } from '../../src/gfx/model/actionUnits';
import type { Measure } from '../bench';
import { scriptTime } from '../measure';

const FRAMES = 1000;
const FRAME_TIME = 1000 / 60;
const EFFECTS = 200;
const FIGURES = 60;
const EFFECT_KINDS = 12;
const ACTIONS = ['stand', 'run', 'walk', 'att1', 'relax'];

/** Milliseconds of script in a frame, drawing included. */
function frameTime(): number {
  let total = 0;
  for (let i = 0; i < FRAMES; i++) total += scriptTime(() => clock.step(FRAME_TIME));
  return total / FRAMES;
}

function place(i: number): [x: number, y: number] {
  return [40 + (i % 20) * 43, 200 + Math.floor(i / 20) * 100];
}

/** Effects and figures that all play at once. */
export default async function figures(): Promise<Measure[]> {
  await startEngine({ width: 900, height: 1600 });
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  // The first run also waits for the compiler.
  frameTime();
  const empty = frameTime();
  // Small, since drawing in software takes its time by the pixel and would be measured along.
  const scene = stage.addChild(new Sprite()).scale(0.1, 0.1);
  for (let i = 0; i < EFFECTS; i++) {
    const [x, y] = place(i);
    EffectMng.addEffect(4001001 + (i % EFFECT_KINDS), scene, { x, y, loop: true });
  }
  for (let i = 0; i < FIGURES; i++) {
    getActionUnitNoShadow(null, scene, ...place(i * 3), 1000101 + (i % 20), 0.6, 0, ACTIONS[i % ACTIONS.length]);
  }
  const pictures = EFFECT_KINDS + 20 + 1;
  while (loader.textureCount < pictures) {
    await new Promise((resolve) => setTimeout(resolve, 10));
    clock.step(FRAME_TIME);
  }
  frameTime();
  const playing = frameTime();
  return [
    { name: 'frame of an empty stage', value: empty, unit: 'ms' },
    { name: `${EFFECTS} effects and ${FIGURES} figures`, value: playing - empty, unit: 'ms', limit: 0.5 },
  ];
}
