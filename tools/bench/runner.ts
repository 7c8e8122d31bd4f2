import { prepareWidgets } from '../../e2e/gallery/widgets';
import { ScreenInfo } from '../../src/core/host/ScreenInfo';
import { StageLayers } from '../../src/core/host/StageLayers';
import { Box, clock, stage, startEngine } from '../../src/engine';
import { Runner } from '../../src/ui/games/runner/Runner';
import { eventRunner } from '../../src/ui/games/runner/runners';
import type { Measure } from '../bench';
import { scriptTime, typical } from '../measure';

const FRAME_TIME = 1000 / 60;
const SECOND = 60;
/** Runs end by themselves before this. */
const LONGEST = 120 * SECOND;
const LIMIT = 4;

/** Whole runs, frame by frame. The `drawn` frames are drawn and measured; software takes too long for all of them. */
async function run(drawn: (frame: number) => boolean): Promise<{ frames: number; times: Map<number, number> }> {
  // Every run has the same road.
  let chance = 7;
  Math.random = () => {
    chance = (chance * 48_271) % 2_147_483_647;
    return chance / 2_147_483_647;
  };
  // Small, since software takes its time by the pixel.
  const place = stage.addChild(new Box()).scale(0.1, 0.1);
  const { drawing } = clock.phases;
  const times = new Map<number, number>();
  let isOver = false;
  const runner = new Runner(place, eventRunner('jq', 'res/act2309/act230907', [1000005, 1000006]), () => {
    isOver = true;
  });
  runner.begin();
  let frames = 0;
  for (; !isOver && frames < LONGEST; frames++) {
    const counts = drawn(frames);
    clock.phases.drawing = counts ? drawing : null;
    if (counts || frames % SECOND === 0) await new Promise((resolve) => setTimeout(resolve, 12));
    const time = scriptTime(() => clock.step(FRAME_TIME));
    if (counts) times.set(frames, time);
  }
  clock.phases.drawing = drawing;
  runner.end();
  place.destroy();
  return { frames, times };
}

/** The run of an event, with things and houses on all rows of the road, from its first seconds to its last. */
export default async function runner(): Promise<Measure[]> {
  console.log = () => undefined;
  await startEngine({ width: 900, height: 1600 });
  await prepareWidgets();
  ScreenInfo.init();
  StageLayers.Init();
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  const { frames } = await run(() => false);
  const begins = (frame: number) => frame >= SECOND && frame < 3 * SECOND;
  const ends = (frame: number) => frame >= frames - 2 * SECOND;
  // Pictures arrive in a first run.
  await run((frame) => frame % SECOND === 0);
  const { times } = await run((frame) => begins(frame) || ends(frame));
  const part = (belongs: (frame: number) => boolean) =>
    typical([...times].filter(([frame]) => belongs(frame)).map(([, time]) => time));
  return [
    { name: 'a frame of the run', value: part(() => true), unit: 'ms', limit: LIMIT },
    {
      name: `its end, after ${Math.round(frames / SECOND)} seconds, against its beginning`,
      value: part(ends) / part(begins),
      unit: 'x',
      limit: 1.25,
    },
  ];
}
