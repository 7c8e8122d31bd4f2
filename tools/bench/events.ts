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
const ROUNDS = 25;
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
  const records = [...events.values()].filter(({ pages }) => pages.some(({ isListed }) => isListed?.() ?? true));
  const [any] = records;
  const windows: Readonly<Record<string, () => void>> = {
    ...Object.fromEntries(records.map((record) => [record.name, () => EventWindow.show(record)])),
    welfare: () => UIOpen.ActivityFuLiShow?.(),
    few: show(any!, packsOf(10)),
    many: show(any!, packsOf(100)),
  };
  const times = new Map<string, number>();
  // In turns, because the machine is slower for a while now and then.
  for (let round = 0; round < ROUNDS; round++) {
    for (const [name, open] of Object.entries(windows)) {
      times.set(name, Math.min(times.get(name) ?? Number.POSITIVE_INFINITY, await opening(open)));
    }
  }
  const timeOf = (name: string) => times.get(name)!;
  const welfare = timeOf('welfare');
  const slowest = records.map(({ name }) => name).sort((one, other) => timeOf(other) - timeOf(one));
  return [
    { name: 'opening the welfare window', value: welfare, unit: 'ms' },
    ...slowest.slice(0, 5).map((name) => ({
      name: `opening ${name} against it`,
      value: timeOf(name) / welfare,
      unit: 'x',
      limit: LIMIT,
    })),
    { name: 'a hundred packs against ten', value: timeOf('many') / timeOf('few'), unit: 'x', limit: LIMIT },
  ];
}
