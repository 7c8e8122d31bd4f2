/*
 * Measures the script time of a bag with many entries: opening it, scrolling its list, and taking
 * a message that changes some of them; then it counts the cells redrawn for such a message. The
 * steps share one stage and depend on their order: the state is filled first, each measured
 * opening is closed again, and one more opening leaves the window there for the rest. Every
 * measured step goes through frame, which moves the clock on by one frame itself.
 */
import { prepareWidgets } from '../../e2e/gallery/widgets';
import { TableMng } from '../../src/core/data/TableMng';
import { ScreenInfo } from '../../src/core/host/ScreenInfo';
import { StageLayers } from '../../src/core/host/StageLayers';
import { AttrId, ShowBagType } from '../../src/defs/GameEnum';
import { clock, type List, type Node, stage, startEngine } from '../../src/engine';
import { Bag } from '../../src/features/market/bag/Bag';
import { BagUnit } from '../../src/features/market/bag/BagUnit';
import { UILayerMng } from '../../src/framework/UILayerMng';
import { create, type Item } from '../../src/proto';
import { PBbag } from '../../src/state/bag/PBbag';
import type { Measure } from '../bench';

const ENTRIES = 2000;
const CHANGED = 500;
const FRAME_TIME = 1000 / 60;
const LIMIT = 16;
/** Every frame is measured so often, and its shortest time counts: other programs run beside this one. */
const ROUNDS = 8;
const SCROLL_FRAMES = 200;
/** Points that the list moves in a frame after a hard flick. */
const SPEED = 80;

/**
 * The table's ids are used over and over until there are enough entries, so many share an id and
 * only unitId tells them apart. Amounts run from 1 to 99 and begin again.
 */
function tools(): Item[] {
  const table = TableMng.getTB('item');
  const ids = table.aIds.filter((id) => table.v_n(id, 'bagType') === ShowBagType.Tools);
  return Array.from({ length: ENTRIES }, (_, i) =>
    create('Item', { type: AttrId.Tool, id: Number(ids[i % ids.length]), unitId: String(i + 1), num: 1 + (i % 99) }),
  );
}

/** Milliseconds of script in the frame in which this happens. */
async function frame(happens: () => void): Promise<number> {
  // Lets waiting timers run before the time is taken, so that they don't count.
  await new Promise((resolve) => setTimeout(resolve, 8));
  const start = performance.now();
  happens();
  // Belongs to the measured time: work that was put off until the next frame counts too.
  clock.step(FRAME_TIME);
  return performance.now() - start;
}

/**
 * `after` runs outside the measured time and puts things back for the next round.
 */
async function shortest(happens: (round: number) => void, after = () => {}): Promise<number> {
  let least = Number.POSITIVE_INFINITY;
  for (let round = 0; round < ROUNDS; round++) {
    least = Math.min(least, await frame(() => happens(round)));
    after();
  }
  return least;
}

/**
 * Searches depth first, and gives undefined if no such list is below the node.
 */
function listIn(node: Node): List | undefined {
  if (node.name === 'lst_items') return node as List;
  return node.children.map(listIn).find(Boolean);
}

/**
 * The round is added to the original amounts, so each round after the first differs from the one
 * before: 5 becomes 5, 6, 7.
 */
function changes(items: readonly Item[], round: number) {
  return create('GC_1204', {
    updateList: items.slice(0, CHANGED).map(({ id, type, unitId, num }) => ({ id, type, unitId, num: num + round })),
  });
}

async function scrollTime(): Promise<number> {
  const list = listIn(stage)!;
  // Each position keeps its own shortest time over the rounds, and the longest of these is the
  // result. A single hiccup vanishes that way, but a position that is slow in every round stays.
  const frames = new Array<number>(SCROLL_FRAMES).fill(Number.POSITIVE_INFINITY);
  for (let round = 0; round < ROUNDS; round++) {
    for (const [i, least] of frames.entries()) {
      frames[i] = Math.min(least, await frame(() => list.scrollTo(0, i * SPEED)));
    }
  }
  return Math.max(...frames);
}

/** Cells that are drawn when this happens. */
async function cellsDrawn(happens: () => void): Promise<number> {
  let drawn = 0;
  // Replaced on the prototype, so cells that exist already are counted as well. The original must
  // come back afterwards.
  const { refreshData } = BagUnit.prototype;
  BagUnit.prototype.refreshData = function (item) {
    drawn++;
    refreshData.call(this, item);
  };
  await frame(happens);
  BagUnit.prototype.refreshData = refreshData;
  return drawn;
}

/** A bag of many entries: opened, scrolled, and changed by the server while it is open. */
export default async function bag(): Promise<Measure[]> {
  console.log = () => undefined;
  await startEngine({ width: 900, height: 1600 });
  await prepareWidgets();
  ScreenInfo.init();
  StageLayers.Init();
  // The engine's own beat stands still, this one runs. Drawing in software would take most of the time.
  stage.frameRate = 0.001;
  clock.phases.drawing = null;
  const items = tools();
  const views = UILayerMng.gInst();
  PBbag.updateBag({ itemList: items }, true);
  const opening = await shortest(Bag.create, () => views.removeTLy());
  // The last measured opening was closed again, and what follows needs the list on the stage.
  await frame(Bag.create);
  const scrolling = await scrollTime();
  const receive = (round: number) => {
    PBbag.NDGC_1204(changes(items, round));
    views.update(1204);
  };
  const changing = await shortest(receive);
  // Rounds 0 to 7 are used up, so this number changes the amounts once more.
  const drawn = await cellsDrawn(() => receive(ROUNDS));
  return [
    { name: `opening with ${ENTRIES} entries, sorted`, value: opening, unit: 'ms', limit: LIMIT },
    { name: 'scrolling, the longest frame', value: scrolling, unit: 'ms', limit: LIMIT },
    { name: `a message that changes ${CHANGED} entries`, value: changing, unit: 'ms', limit: LIMIT },
    {
      name: 'cells drawn for it, against those in view',
      value: drawn / listIn(stage)!.cells.length,
      unit: 'x',
      limit: 1,
    },
  ];
}
