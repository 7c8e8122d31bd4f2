import '../../src/features';
import { EventMng } from '../../src/core/data/registry/EventMng';
import { clock, stage } from '../../src/engine';
import { BattleFlowMng } from '../../src/features/battle/BattleFlowMng';
import { ListWarMng } from '../../src/features/battle/listwar/ListWarMng';
import { PBjianghuwar } from '../../src/features/world/citywar/PBjianghuwar';
import type { Measure } from '../bench';
import { scriptTime } from '../measure';
import { enterReadyRole } from '../readyRole';

const FRAME = 1000 / 60;
const CITY = 12;
export default async function wars(): Promise<Measure[]> {
  await enterReadyRole();
  const flow = BattleFlowMng.gInst();
  const times: [number, number][] = [];
  const w = window as any;
  w.times = times;
  w.marks = [];
  stage.frameRate = 0.001;

  EventMng.instance.on(EventMng.ListWarStep, w, (s: number) => {
    w.marks.push([times.length, `step ${s}`]);
  });
  PBjianghuwar.reqWar(CITY);
  let joined = false;
  for (let i = 0; i < 60 * 560 && PBjianghuwar.queue.result === null; i++) {
    const isSeen = flow.battleView !== null;
    const time = scriptTime(() => clock.step(FRAME));
    if (isSeen) times.push([time, i]);
    if (!joined && isSeen && times.length > 30) {
      joined = true;
      ListWarMng.gInst().inBattle(true);
      for (let k = 0; k < 4; k++)
        setTimeout(
          () => {
            w.marks.push([times.length, 'aid']);
            ListWarMng.gInst().onAid();
          },
          6000 * k + 6000,
        );
    }
    await new Promise((resolve) => setTimeout(resolve, Math.max(0, FRAME - time)));
  }
  w.marks.push([times.length, 'result']);
  for (let i = 0; i < 60; i++) {
    times.push([scriptTime(() => clock.step(FRAME)), -1]);
    await new Promise((r) => setTimeout(r, FRAME));
  }
  return [{ name: 'x', value: Math.max(...times.map(([t]) => t)), unit: 'ms', limit: 2.67 }];
}
