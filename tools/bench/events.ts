import { UIOpen } from '../../src/core/data/registry/openers';
import { SysId } from '../../src/defs/SysId';
import { clock, stage } from '../../src/engine';
import { rows } from '../../src/ui/widgets/rows';
import '../../src/features';
import { PBlvaward } from '../../src/features/events/welfare/PBlvaward';
import { SceneMng } from '../../src/framework/SceneMng';
import { UILayerMng } from '../../src/framework/UILayerMng';
import type { EventPage, EventRecord } from '../../src/kits/events/EventRecord';
import { EventWindow } from '../../src/kits/events/EventWindow';
import { events } from '../../src/kits/events/event';
import { showEvent } from '../../src/kits/events/openEvent';
import { packs } from '../../src/kits/kinds/packs';
import type { Measure } from '../bench';
import { command, enterReadyRole, settled } from '../readyRole';
import { SLOWER } from '../timesUntil';

const FRAME_TIME = 1000 / 60;
/** So many frames bring a window with all its rows. */
const FRAMES = 10;
/** No frame is noticed in which a slower processor works for 16 ms. */
const LIMIT = 16 / SLOWER;
const RATIO = 1.25;
/** The shortest time counts: other programs run beside this one, and code that has seldom run is slow. */
const ROUNDS = 100;
/** Rows of the table. */
const PACKS = 4;
/** The answer with the presents for levels. */
const PRESENTS = 5161;

/** Milliseconds of script in the longest frame until a window stands. */
async function opening(open: () => void): Promise<number> {
  const views = UILayerMng.gInst();
  await new Promise((resolve) => setTimeout(resolve, 8));
  let start = performance.now();
  open();
  // What draws its pages is there already, but arrives as if it were fetched.
  for (let i = 0; i < 500 && !views.currLayer; i++) await Promise.resolve();
  let time = 0;
  for (let frame = 0; frame < FRAMES; frame++) {
    clock.step(FRAME_TIME);
    time = Math.max(time, performance.now() - start);
    start = performance.now();
  }
  // News of the game may have been opening just then; a window that never opens exceeds every limit.
  const hasOpened = views.currLayer !== null;
  views.removeAll();
  clock.step(FRAME_TIME);
  return hasOpened ? time : Number.POSITIVE_INFINITY;
}

const show = (record: EventRecord, page: EventPage) => () => EventWindow.show({ ...record, pages: [page] }, page.id);

function packsOf(count: number): EventPage {
  const ids = Array.from({ length: count }, (_, index) => (index % PACKS) + 1);
  const record = () => ({ bought: 0, taken: 0 });
  return packs({ name: 'Packs', id: 1 }, { ...rows('jqgift'), ids: () => ids, record, claim: () => undefined });
}

/** Its list of presents for levels draws with the server's answer, which is known by now. */
function welfare(): void {
  UIOpen.ActivityFuLiShow?.(SysId.LV_REWARD);
  UILayerMng.gInst().currLayer?.netResponse(PRESENTS);
}

/** All events run, and the client knows what the server says of them. */
async function beginEvents(records: readonly EventRecord[]): Promise<void> {
  for (const { name } of records) command(`event ${name} day 1`);
  for (const { store, pages } of records)
    for (const asked of new Set([store, ...pages.map((p) => p.store)])) asked?.ask();
  PBlvaward.reqInfo();
  await settled();
}

/** The windows of all events, and a long list of packs against a short one. */
export default async function openEvents(): Promise<Measure[]> {
  // It would take longer than the windows.
  console.log = console.warn = () => undefined;
  await enterReadyRole();
  const records = [...events.values()].filter(({ pages }) => pages.some(({ isListed }) => isListed?.() ?? true));
  await beginEvents(records);
  // The engine's own beat stands still, this one runs. Drawing in software would take most of the time.
  stage.frameRate = 0.001;
  clock.phases.drawing = null;
  // The city's own life isn't the windows'.
  UILayerMng.gInst().removeAll();
  SceneMng.gInst().Clear();
  const [any] = records;
  const windows: Readonly<Record<string, () => void>> = {
    ...Object.fromEntries(records.map((record) => [record.name, () => showEvent(record)])),
    welfare,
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
  const slowest = records.map(({ name }) => name).sort((one, other) => timeOf(other) - timeOf(one));
  return [
    { name: 'opening the welfare window, the longest frame', value: timeOf('welfare'), unit: 'ms', limit: LIMIT },
    ...slowest.slice(0, 5).map((name) => ({
      name: `opening ${name}, the longest frame`,
      value: timeOf(name),
      unit: 'ms',
      limit: LIMIT,
    })),
    { name: 'a hundred packs against ten', value: timeOf('many') / timeOf('few'), unit: 'x', limit: RATIO },
  ];
}
