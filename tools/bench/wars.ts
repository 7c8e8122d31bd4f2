import '../../src/features';
import { LoadingBig } from '../../src/core/boot/loading/LoadingBig';
import { BattleFlowMng } from '../../src/features/battle/BattleFlowMng';
import { ListWarMng } from '../../src/features/battle/listwar/ListWarMng';
import { PLOT_CITY } from '../../src/features/world/citywar/firstWar';
import { PBjianghuwar } from '../../src/features/world/citywar/PBjianghuwar';
import type { Measure } from '../bench';
import { longest } from '../measure';
import { enterReadyRole, settled } from '../readyRole';
import { SLOWER, timesUntil } from '../timesUntil';

/** The goal is frames of 16 ms on a slower processor. */
const LIMIT = 16 / SLOWER;
/** Frames until the player joins. */
const LOOKS_ON = 60;
/** The same war again: what is slow each time isn't the machine's. */
const ROUNDS = 5;

/** A war from its peace to its result. */
async function fightOut(): Promise<number[]> {
  const war = ListWarMng.gInst();
  const isSeen = () => BattleFlowMng.gInst().battleView !== null && !LoadingBig.status;
  let frames = 0;
  PBjianghuwar.reqWar(PLOT_CITY);
  const isOver = () => {
    if (isSeen()) frames += 1;
    if (frames === LOOKS_ON) {
      war.inBattle(true);
      // Help stands in the queue behind him.
      war.onAid();
    }
    return PBjianghuwar.queue.result !== null;
  };
  const times = await timesUntil(isOver, isSeen);
  war.onClose();
  await settled();
  // The last frame opened the window with the outcome.
  return times.slice(0, -1);
}

/** A war of queues over a city. */
export default async function wars(): Promise<Measure[]> {
  console.log = () => undefined;
  await enterReadyRole();
  const rounds: number[][] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await fightOut());
  const value = Math.min(...rounds.map(longest));
  return [{ name: `the longest of ${rounds[0]!.length} frames of a war`, value, unit: 'ms', limit: LIMIT }];
}
