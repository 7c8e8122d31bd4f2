import { prepareWidgets } from '../../e2e/gallery/widgets';
import { EventMng } from '../../src/core/data/registry/EventMng';
import { TableMng } from '../../src/core/data/TableMng';
import { StageLayers } from '../../src/core/host/StageLayers';
import { clock, loader, type Node, stage, startEngine, tweens } from '../../src/engine';
import { SceneMng } from '../../src/framework/SceneMng';
import { PBroleSys } from '../../src/login/PBroleSys';
import { create } from '../../src/proto';
import '../../src/features/home/main';
import '../../src/features/home/city';
import type { Measure } from '../bench';

const WALKERS = 60;
const FRAME_TIME = 1000 / 60;
const FRAMES = 400;
const MINUTE = 60_000;
/** Nothing more is on its way when nothing has come in so many frames. */
const QUIET = 60;
const PAUSE = 50;

function fillCity(): void {
  const heroes = TableMng.getTB('xiake').aIds;
  for (let i = 0; i < WALKERS; i++) {
    const rid = String(i + 1);
    const modelId = Number(heroes[i % heroes.length]);
    const title = i % 3 === 0 ? 1 + (i % 10) : 0;
    const walker = create('ShowRole', { rid, name: `行人${i}`, modelId, zizhi: 2 + (i % 5), title });
    PBroleSys.dictShowRole.set(rid, walker);
  }
}

/** Milliseconds of script that a frame takes, drawing included: the mean of many with a pause between them. */
async function frameTime(): Promise<number> {
  let total = 0;
  for (let i = 0; i < FRAMES; i++) {
    await new Promise((resolve) => setTimeout(resolve, 12));
    const start = performance.now();
    clock.step(FRAME_TIME);
    total += performance.now() - start;
  }
  return total / FRAMES;
}

async function allLoaded(): Promise<void> {
  let count = 0;
  for (let quiet = 0; quiet < QUIET; quiet++) {
    clock.step(1);
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    if (count !== loader.textureCount) quiet = 0;
    count = loader.textureCount;
  }
}

/** Lets time pass without drawing it, and then waits for the pictures that it has asked for. */
async function pass(ms: number): Promise<void> {
  const { drawing } = clock.phases;
  clock.phases.drawing = null;
  for (let time = 0; time < ms; time += FRAME_TIME) clock.step(FRAME_TIME);
  clock.phases.drawing = drawing;
  await allLoaded();
}

const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1);
const leftovers = () => countNodes(stage) + clock.timerCount;

/** The main city with all its layers and many people, after one minute and after ten. */
export default async function mainCity(): Promise<Measure[]> {
  console.log = () => undefined;
  await startEngine({ width: 900, height: 1600 });
  await prepareWidgets();
  StageLayers.Init();
  fillCity();
  const shown = new Promise<void>((resolve) => EventMng.instance.once(EventMng.NewbieWaitLoaded, {}, () => resolve()));
  SceneMng.OpenFuncScene();
  await shown;
  // The engine's own beat stands still, this one runs.
  stage.frameRate = 0.001;
  // Small, since drawing in software takes its time by the pixel and would be measured along.
  StageLayers.rootNode.scale(0.1, 0.1);
  await pass(MINUTE);
  const early = await frameTime();
  const before = leftovers();
  await pass(9 * MINUTE);
  const late = await frameTime();
  return [
    { name: `frame with ${WALKERS} walkers after a minute`, value: early, unit: 'ms', limit: 6 },
    { name: 'after ten minutes, against that', value: late / early, unit: 'x', limit: 1.25 },
    { name: 'nodes and timers more than then', value: leftovers() - before, unit: '', limit: 5 },
    { name: 'tweens that run', value: tweens.count, unit: '', limit: WALKERS + 10 },
  ];
}
