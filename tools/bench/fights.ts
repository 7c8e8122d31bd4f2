import '../../src/features';
import { NetSocket } from '../../src/core/net/NetSocket';
import { ProtoReg } from '../../src/core/net/ProtoReg';
import { clock } from '../../src/engine';
import { BattleFlowMng } from '../../src/features/battle/BattleFlowMng';
import { PBbattle } from '../../src/features/battle/PBbattle';
import type { GC_1801 } from '../../src/proto';
import type { Measure } from '../bench';
import { scriptTime } from '../measure';
import { enterReadyRole, settled } from '../readyRole';

const FRAME = 1000 / 60;
/** The goal is a processor six times slower than this one, and frames of 16 ms. */
const LIMIT = 16 / 6;
const CHALLENGE_TOWER = 3762;
const FIGHT = 1801;
const FRAMES = 1800;
/** The same fight again: what is slow each time isn't the machine's. */
const ROUNDS = 3;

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

async function play(fight: GC_1801): Promise<number[]> {
  PBbattle.NDGC_1801(fight);
  await settled();
  const times: number[] = [];
  while (times.length < FRAMES) {
    times.push(scriptTime(() => clock.step(FRAME)));
    await new Promise((resolve) => setTimeout(resolve));
  }
  BattleFlowMng.gInst().end();
  await settled();
  return times;
}

export default async function fights(): Promise<Measure[]> {
  await enterReadyRole();
  const fight = await receiveFight();
  const rounds: number[][] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await play(fight));
  const worst = Math.min(...rounds.map((times) => Math.max(...times)));
  return [{ name: `the longest of ${rounds[0]!.length} frames of a fight`, value: worst, unit: 'ms', limit: LIMIT }];
}
