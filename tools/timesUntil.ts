import { clock, platform, stage, usePlatform } from '../src/engine';
import { GameMain } from '../src/login/session/GameMain';
import { scriptTime } from './measure';

/** How much slower the processor is that the limits are made for. */
export const SLOWER = 6;
/** A little more than at 60 in a second: no delay ends just between two frames, and each run has the same ones. */
const FRAME = 17;

/**
 * Runs the client at its own pace, so that files arrive as they do for a player, until `isOver`. Answers with the script time
 * of all frames that count, each with the messages that came before it.
 */
export async function timesUntil(isOver: () => boolean, counts: () => boolean): Promise<number[]> {
  const times: number[] = [];
  const { frameRate } = stage;
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  const game = GameMain.gInst();
  let messages = 0;
  game.onUpdate = () => {
    messages += scriptTime(() => GameMain.prototype.onUpdate.call(game));
  };
  while (!isOver()) {
    const isCounted = counts();
    const time = messages + scriptTime(stepSlowly);
    messages = 0;
    if (isCounted) times.push(time);
    await new Promise((resolve) => setTimeout(resolve, Math.max(0, FRAME - time)));
  }
  game.onUpdate = GameMain.prototype.onUpdate;
  stage.frameRate = frameRate;
  return times;
}

/** Work that is given so many milliseconds of a frame gets done there what the slower processor does in them. */
function stepSlowly(): void {
  const { now } = platform;
  const start = now();
  usePlatform({ now: () => start + SLOWER * (now() - start) });
  try {
    clock.step(FRAME);
  } finally {
    usePlatform({ now });
  }
}
