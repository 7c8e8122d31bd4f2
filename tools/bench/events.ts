import { prepareWidgets } from '../../e2e/gallery/widgets';
import { ScreenInfo } from '../../src/core/host/ScreenInfo';
import { StageLayers } from '../../src/core/host/StageLayers';
import { clock, stage, startEngine } from '../../src/engine';
import '../../src/features/events';
import { UIOpen } from '../../src/core/data/registry/openers';
import { ActivityChildBase } from '../../src/ui/activity/ActivityChildBase';
import type { EventPage, EventRecord } from '../../src/ui/events/EventRecord';
import { EventWindow } from '../../src/ui/events/EventWindow';
import { events } from '../../src/ui/events/event';
import { UILayerMng } from '../../src/ui/framework/UILayerMng';
import { packs } from '../../src/ui/kinds/packs';
import type { Measure } from '../bench';

const FRAME_TIME = 1000 / 60;
const LIMIT = 1.25;
/** The shortest time counts: other programs run beside this one. */
const ROUNDS = 6;
const PASSES = 3;
/** Rows of the table. */
const PACKS = 4;

/** Milliseconds of script until a window stands and its first frame is over. */
async function opening(open: () => void): Promise<number> {
  const views = UILayerMng.gInst();
  await new Promise((resolve) => setTimeout(resolve, 8));
  const start = performance.now();
  open();
  // What draws its pages is there already, but arrives as if it were fetched.
  for (let i = 0; i < 500 && !views.currLayer; i++) await Promise.resolve();
  clock.step(FRAME_TIME);
  const time = performance.now() - start;
  if (!views.currLayer) throw new Error('no window has opened');
  views.removeAll();
  clock.step(FRAME_TIME);
  return time;
}

async function shortest(open: () => void): Promise<number> {
  await opening(open);
  let least = Number.POSITIVE_INFINITY;
  for (let round = 0; round < ROUNDS; round++) least = Math.min(least, await opening(open));
  return least;
}

const show = (record: EventRecord, page: EventPage) => () => EventWindow.show({ ...record, pages: [page] }, page.id);

function packsOf(count: number): EventPage {
  const ids = Array.from({ length: count }, (_, index) => (index % PACKS) + 1);
  const record = () => ({ bought: 0, taken: 0 });
  return packs({ name: 'Packs', id: 1 }, { table: 'jqgift', ids: () => ids, record, claim: () => undefined });
}

/** The windows of all events against the welfare's, and a long list of packs against a short one. */
export default async function openEvents(): Promise<Measure[]> {
  console.log = () => undefined;
  // Without a server's answer some rows are looked for in vain, and the console takes longer than the window.
  console.warn = () => undefined;
  await startEngine({ width: 900, height: 1600 });
  await prepareWidgets();
  ScreenInfo.init();
  StageLayers.Init();
  // The engine's own beat stands still, this one runs. Drawing in software would take most of the time.
  stage.frameRate = 0.001;
  clock.phases.drawing = null;
  // All systems are open.
  ActivityChildBase.prototype.checkValid = () => true;
  let welfare = Number.POSITIVE_INFINITY;
  const records = [...events.values()].filter(({ pages }) => pages.some(({ isListed }) => isListed?.() ?? true));
  const times = records.map(({ name }) => ({ name, time: Number.POSITIVE_INFINITY }));
  for (let pass = 0; pass < PASSES; pass++) {
    welfare = Math.min(welfare, await shortest(() => UIOpen.ActivityFuLiShow?.()));
    for (const [index, record] of records.entries()) {
      times[index]!.time = Math.min(times[index]!.time, await shortest(() => EventWindow.show(record)));
    }
  }
  times.sort((a, b) => b.time - a.time);
  const [any] = events.values();
  const few = await shortest(show(any!, packsOf(10)));
  const many = await shortest(show(any!, packsOf(100)));
  return [
    { name: 'opening the welfare window', value: welfare, unit: 'ms' },
    ...times.slice(0, 5).map(({ name, time }) => ({
      name: `opening ${name} against it`,
      value: time / welfare,
      unit: 'x',
      limit: LIMIT,
    })),
    { name: 'opening ten packs', value: few, unit: 'ms' },
    { name: 'a hundred packs against ten', value: many / few, unit: 'x', limit: LIMIT },
  ];
}
