import { prepareWidgets } from '../../e2e/gallery/widgets';
import { ScreenInfo } from '../../src/core/host/ScreenInfo';
import { StageLayers } from '../../src/core/host/StageLayers';
import { Box, clock, stage, startEngine } from '../../src/engine';
import { Runner } from '../../src/kits/games/runner/Runner';
import { eventRunner } from '../../src/kits/games/runner/runners';
import type { Measure } from '../bench';
import { median, typical } from '../measure';
import { SLOWER } from '../timesUntil';

const FRAME_TIME = 1000 / 60;
const SECOND = 60;
/** Runs end by themselves before this. */
const LONGEST = 120 * SECOND;
/** The same run again, frame by frame: what is slow only once isn't the game's. */
const ROUNDS = 4;
/** Frames of 16 ms on a slower processor. */
const LIMIT = 16 / SLOWER;

/** Milliseconds of script in each frame of a whole run. */
async function run(): Promise<number[]> {
  // Every run has the same road.
  let chance = 7;
  Math.random = () => {
    chance = (chance * 48_271) % 2_147_483_647;
    return chance / 2_147_483_647;
  };
  const place = stage.addChild(new Box());
  const times: number[] = [];
  let isOver = false;
  const runner = new Runner(place, eventRunner('jq', 'res/act2309/act230907', [1000005, 1000006]), () => {
    isOver = true;
  });
  runner.begin();
  while (!isOver && times.length < LONGEST) {
    const start = performance.now();
    clock.step(FRAME_TIME);
    times.push(performance.now() - start);
    // Files arrive between frames.
    await new Promise((resolve) => setTimeout(resolve, 1));
  }
  runner.end();
  place.destroy();
  return times;
}

/** The run of an event, with things and houses on all rows of the road, from its first seconds to its last. */
export default async function runner(): Promise<Measure[]> {
  console.log = () => undefined;
  // Software would draw for much longer than the script takes, which alone counts.
  WebGL2RenderingContext.prototype.drawElements = () => undefined;
  await startEngine({ width: 900, height: 1600 });
  await prepareWidgets();
  ScreenInfo.init();
  StageLayers.Init();
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  // Pictures arrive in a first run.
  await run();
  const rounds: number[][] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await run());
  const times = rounds[0]!.map((_, frame) => median(rounds.map((round) => round[frame] ?? 0)));
  // The first second shows it anew.
  const begins = times.slice(SECOND, 6 * SECOND);
  const ends = times.slice(-5 * SECOND);
  return [
    { name: 'a frame of the run', value: typical(times), unit: 'ms' },
    { name: `the longest of ${times.length}`, value: Math.max(...times.slice(SECOND)), unit: 'ms', limit: LIMIT },
    {
      name: `its end, after ${Math.round(times.length / SECOND)} seconds, against its beginning`,
      value: typical(ends) / typical(begins),
      unit: 'x',
      limit: 1.25,
    },
  ];
}
