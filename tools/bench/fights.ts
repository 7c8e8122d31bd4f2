import '../../src/features';
import { LoadingBig } from '../../src/core/boot/loading/LoadingBig';
import { NetSocket } from '../../src/core/net/NetSocket';
import { ProtoReg } from '../../src/core/net/ProtoReg';
import { loader } from '../../src/engine';
import { BattleFlowMng } from '../../src/features/battle/BattleFlowMng';
import { PBbattle } from '../../src/features/battle/PBbattle';
import type { GC_1801 } from '../../src/proto';
import type { Measure } from '../bench';
import { median } from '../measure';
import { enterReadyRole, settled } from '../readyRole';
import { SLOWER, timesUntil } from '../timesUntil';

/** The goal is frames of 16 ms on a slower processor; before the fight shows, three pictures of the screen may pass. */
const LIMIT = 16 / SLOWER;
const LIMIT_OF_OPENING = 50 / SLOWER;
const CHALLENGE_TOWER = 3762;
const FIGHT = 1801;
/** The same fight again, frame by frame: what is slow only once isn't the fight's. */
const ROUNDS = 5;

/** A fight arrives and is remembered, to be played again. */
async function receiveFight(): Promise<GC_1801> {
  let fight: GC_1801 | null = null;
  const take = ProtoReg.funcpb.get(FIGHT)!;
  ProtoReg.funcpb.set(FIGHT, (record) => {
    fight = record as GC_1801;
  });
  NetSocket.sendMsg(CHALLENGE_TOWER, {});
  for (let waited = 0; !fight && waited < 100; waited++) await new Promise((resolve) => setTimeout(resolve, 100));
  ProtoReg.funcpb.set(FIGHT, take);
  if (!fight) throw new Error('no fight came');
  return fight;
}

interface Played {
  /** Behind the loading view. */
  readonly hidden: readonly number[];
  /** From the moment it is seen to the last step. */
  readonly frames: readonly number[];
}

async function play(fight: GC_1801): Promise<Played> {
  const flow = BattleFlowMng.gInst();
  PBbattle.NDGC_1801(fight);
  let hasBegun = false;
  const isOver = () => {
    const isPlaying = flow.fightBeginTime >= 0;
    const wasPlaying = hasBegun;
    hasBegun ||= isPlaying;
    return wasPlaying && !isPlaying;
  };
  let hidden = 0;
  const times = await timesUntil(isOver, () => {
    if (!flow.battleView || LoadingBig.status) hidden++;
    return true;
  });
  flow.end();
  await settled();
  // The last frame opened the window with the outcome.
  return { hidden: times.slice(0, hidden), frames: times.slice(hidden, -1) };
}

export default async function fights(): Promise<Measure[]> {
  console.log = () => undefined;
  await enterReadyRole();
  const fight = await receiveFight();
  const rounds: Played[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // A player's first fight fetches them, too.
    for (const path of loader.loadedFiles()) if (/\.(?:png|jpg)$/.test(path)) loader.release(path);
    rounds.push(await play(fight));
  }
  const cold = rounds[0]?.frames ?? [];
  const times = cold.map((_, frame) => median(rounds.map(({ frames }) => frames[frame] ?? 0)));
  return [
    { name: `the longest of ${times.length} frames of a fight`, value: Math.max(...times), unit: 'ms', limit: LIMIT },
    { name: 'the longest when its code runs for the first time', value: Math.max(...cold), unit: 'ms' },
    {
      name: 'the longest behind the loading view',
      value: median(rounds.map(({ hidden }) => Math.max(...hidden))),
      unit: 'ms',
      limit: LIMIT_OF_OPENING,
    },
  ];
}
