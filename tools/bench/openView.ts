/*
 * Opens and closes the same window hundreds of times, to see whether opening gets slower and
 * whether anything stays behind. Two layouts share one set of nodes and differ only in the room
 * around them; a third variant adds a script that fits the window. Counts of nodes, timers,
 * tweens, listeners and textures are taken after a warm-up and compared at the end. The texture
 * counter has to be in place before the engine starts, or textures made at the start would be
 * missed.
 */
import { clock, layout, layoutClass, type Node, row, stage, startEngine, tweens } from '../../src/engine';
import { WindowFit } from '../../src/framework/fit/WindowFit';
import '../../src/framework/places/RoomPicture';
import { body, itemCell, mainButton, name, windowFrame } from '../../src/ui/widgets/look';
import type { Measure } from '../bench';
import { median, scriptTime } from '../measure';

const ROUNDS = 200;
const EDGE = 20;

const cells = (top: number) => row('item', 5, 165, () => itemCell(), { x: 54, y: top });
/**
 * Both layouts are made from these nodes, so a difference in time comes from the room, not from
 * the content.
 */
const nodes = {
  _1: cells(290),
  _2: cells(484),
  _3: cells(678),
  _4: row('lb_name', 20, 40, (i) => name(`名字${i}`)),
  _5: row('lb_text', 20, 40, (i) => body(`一行说明文字 ${i}`)),
  btn_ok: mainButton('研习', { x: 592, y: 1238 }),
};
const plain = layout('bench/View.scene', 900, 1600, { root: windowFrame('行囊', nodes) });
class ViewUI extends layoutClass<typeof plain>('bench/View.scene') {}
const inRoom = layout('bench/Room.scene', 900, 1600, { root: windowFrame('行囊', nodes, { place: 'guild' }) });
class RoomUI extends layoutClass<typeof inRoom>('bench/Room.scene') {}

/** Counts what the graphics card holds: pictures and painted texts. */
function countTextures(): () => number {
  let count = 0;
  const card = WebGL2RenderingContext.prototype;
  const { createTexture, deleteTexture } = card;
  // The prototype is patched, so every WebGL2 context is counted. The original needs the context
  // as its this, hence the call.
  card.createTexture = function () {
    count++;
    return createTexture.call(this);
  };
  card.deleteTexture = function (texture) {
    // WebGL ignores the deletion of null, so it must not lower the count.
    if (texture) count--;
    deleteTexture.call(this, texture);
  };
  return () => count;
}

/** What would be left behind by views that do not clean up. */
function leftovers(): number {
  // The listeners are in a field that the type of the stage doesn't show, hence the cast. Without
  // the field they count as none.
  const { _listeners = new Map() } = stage as unknown as { _listeners?: Map<string, readonly unknown[]> };
  const listeners = [..._listeners.values()].reduce((sum, list) => sum + list.length, 0);
  return stage.numChildren + clock.timerCount + tweens.count + listeners;
}

/**
 * Returns the script time of opening only: building, attaching, the optional follow and one step
 * of the clock. Closing is left out of it.
 */
function openAndClose(View: typeof ViewUI | typeof RoomUI = ViewUI, follow?: (view: Node) => void): number {
  let view: ViewUI | RoomUI | undefined;
  const opened = scriptTime(() => {
    view = stage.addChild(new View());
    view.btn_ok.on('click', view, view.removeSelf);
    follow?.(view);
    clock.step(16);
  });
  view?.destroy();
  // One more step after the destruction lets the clock run without the view before the next
  // opening or count.
  clock.step(16);
  return opened;
}

/** A view of 150 nodes, opened and closed many times. */
export default async function openView(): Promise<Measure[]> {
  const textures = countTextures();
  await startEngine({ width: 900, height: 1600 });
  openAndClose();
  // The first opening asks for pictures, which get three seconds to arrive. The second shows the
  // view with them, and only then are the counts taken that the end is compared with.
  await new Promise((resolve) => setTimeout(resolve, 3000));
  openAndClose();
  const before = leftovers();
  const texturesBefore = textures();
  const times = Array.from({ length: ROUNDS }, () => openAndClose());
  // The three variants take turns within each round, so a machine that slows down meanwhile
  // affects them alike and the ratios hold.
  const all = Array.from(
    { length: ROUNDS },
    () =>
      [openAndClose(), openAndClose(RoomUI), openAndClose(ViewUI, (view) => view.addScript(new WindowFit()))] as const,
  );
  const [plainTime, withRoom, following] = [0, 1, 2].map((kind) => median(all.map((times) => times[kind]!))) as [
    number,
    number,
    number,
  ];
  // Medians of openings 1 to 20 and 181 to 200: 4 ms at first and 5 ms at last would give 1.25.
  const first = median(times.slice(0, EDGE));
  const last = median(times.slice(-EDGE));
  return [
    { name: 'opening, with the first drawing', value: first, unit: 'ms' },
    { name: `opening number ${ROUNDS} against the first`, value: last / first, unit: 'x', limit: 1.25 },
    { name: 'opening with a room against without', value: withRoom / plainTime, unit: 'x', limit: 1.25 },
    {
      name: 'opening with a fitted paper against without',
      value: following / plainTime,
      unit: 'x',
      limit: 1.25,
    },
    { name: 'nodes, timers, listeners and tweens left behind', value: leftovers() - before, unit: '', limit: 0 },
    { name: 'textures left behind', value: textures() - texturesBefore, unit: '', limit: 0 },
  ];
}
