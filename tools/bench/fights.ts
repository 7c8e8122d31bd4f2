import '../../src/features';
import { NetSocket } from '../../src/core/net/NetSocket';
import { ProtoReg } from '../../src/core/net/ProtoReg';
import { loader, usePlatform } from '../../src/engine';
import { BattleFlowMng } from '../../src/features/battle/BattleFlowMng';
import { PBbattle } from '../../src/features/battle/PBbattle';
import type { GC_1801 } from '../../src/proto';
import type { Measure } from '../bench';
import { median } from '../measure';
import { enterReadyRole, settled } from '../readyRole';
import { SLOWER, timesUntil } from '../timesUntil';

/** The goal is frames of 16 ms on a slower processor. */
const LIMIT = 16 / SLOWER;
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

/** Plays a fight from its entrance to its last step. */
async function play(fight: GC_1801): Promise<number[]> {
  const flow = BattleFlowMng.gInst();
  PBbattle.NDGC_1801(fight);
  let hasBegun = false;
  const isOver = () => {
    const isPlaying = flow.fightBeginTime >= 0;
    const wasPlaying = hasBegun;
    hasBegun ||= isPlaying;
    return wasPlaying && !isPlaying;
  };
  const times = await timesUntil(isOver, () => flow.battleView !== null);
  flow.end();
  await settled();
  // The last frame opened the window with the outcome.
  return times.slice(0, -1);
}

export default async function fights(): Promise<Measure[]> {
  console.log = () => undefined;
  // Phones have a Chinese font.
  usePlatform({ isReadable: () => true });
  await enterReadyRole();
  const fight = await receiveFight();
  const rounds: number[][] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // A player's first fight fetches them, too.
    for (const path of loader.loadedFiles()) if (/\.(?:png|jpg)$/.test(path)) loader.release(path);
    rounds.push(await play(fight));
  }
  const [first = []] = rounds;
  const times = first.map((_, frame) => median(rounds.map((round) => round[frame] ?? 0)));
  return [
    { name: `the longest of ${times.length} frames of a fight`, value: Math.max(...times), unit: 'ms', limit: LIMIT },
    { name: 'the longest when its code runs for the first time', value: Math.max(...first), unit: 'ms' },
  ];
}
