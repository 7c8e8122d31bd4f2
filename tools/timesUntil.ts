import { clock, platform, stage, usePlatform } from '../src/engine';
import { GameMain } from '../src/login/session/GameMain';
import { MARK } from './processorTimes';

/** How much slower the processor is that the limits are made for. */
export const SLOWER = 6;
/** A little more than at 60 in a second: no delay ends just between two frames, and each run has the same ones. */
const FRAME = 17;

/** What `offerProcessorTimes` gives the page. */
const { beginMarks, endMarks } = globalThis as unknown as {
  beginMarks(): Promise<void>;
  endMarks(): Promise<number[]>;
};

/**
 * Runs the client at its own pace, so that files arrive as they do for a player, until `isOver`. Answers with the processor
 * time that the script needs for each frame that counts, with the messages that came before it; `begin` comes before the first.
 */
export async function timesUntil(isOver: () => boolean, counts = () => true, begin?: () => void): Promise<number[]> {
  const { frameRate } = stage;
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  await beginMarks();
  /** To which frame each measured piece of work belongs. */
  const frames: number[] = [];
  let frame = 0;
  const measure = (run: () => void) => {
    frames.push(frame);
    performance.mark(MARK);
    slowly(run);
    performance.mark(MARK);
  };
  const game = GameMain.gInst();
  game.onUpdate = () => measure(() => GameMain.prototype.onUpdate.call(game));
  if (begin) measure(begin);
  const counted: number[] = [];
  while (!isOver()) {
    if (counts()) counted.push(frame);
    const start = performance.now();
    measure(() => clock.step(FRAME));
    frame += 1;
    await new Promise((resolve) => setTimeout(resolve, Math.max(0, FRAME - (performance.now() - start))));
  }
  game.onUpdate = GameMain.prototype.onUpdate;
  stage.frameRate = frameRate;
  performance.clearMarks();
  const marks = await endMarks();
  const times = new Array<number>(frame + 1).fill(0);
  for (const [index, owner] of frames.entries()) times[owner]! += marks[2 * index + 1]! - marks[2 * index]!;
  return counted.map((index) => times[index]!);
}

/** Work that is given so many milliseconds of a frame gets done there what the slower processor does in them. */
function slowly(run: () => void): void {
  const { now } = platform;
  const start = now();
  usePlatform({ now: () => start + SLOWER * (now() - start) });
  try {
    run();
  } finally {
    usePlatform({ now });
  }
}
