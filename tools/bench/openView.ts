import { clock, layout, layoutClass, loader, row, stage, startEngine, tweens } from '../../src/engine';
import { body, itemCell, mainButton, name, windowFrame } from '../../src/ui/widgets/look';
import type { Measure } from '../bench';

const ROUNDS = 200;
const EDGE = 20;

const cells = (top: number) => row('item', 5, 165, () => itemCell(), { x: 54, y: top });
const ui = layout('bench/View.scene', 900, 1600, {
  root: windowFrame('行囊', {
    _1: cells(290),
    _2: cells(484),
    _3: cells(678),
    _4: row('lb_name', 20, 40, (i) => name(`名字${i}`)),
    _5: row('lb_text', 20, 40, (i) => body(`一行说明文字 ${i}`)),
    btn_ok: mainButton('研习', { x: 592, y: 1238 }),
  }),
});
class ViewUI extends layoutClass<typeof ui>('bench/View.scene') {}

/** What would be left behind by views that do not clean up. */
const leftovers = () => stage.numChildren + clock.timerCount + tweens.count;

function openAndClose(): number {
  const start = performance.now();
  const view = stage.addChild(new ViewUI());
  view.btn_ok.on('click', view, view.removeSelf);
  clock.step(16);
  const opened = performance.now() - start;
  view.destroy();
  clock.step(16);
  return opened;
}

function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[values.length >> 1] ?? 0;
}

/** A view of 150 nodes, opened and closed many times. */
export default async function openView(): Promise<Measure[]> {
  await startEngine({ width: 900, height: 1600 });
  openAndClose();
  await new Promise((resolve) => setTimeout(resolve, 3000));
  openAndClose();
  const before = leftovers();
  const textures = loader.textureCount;
  const times = Array.from({ length: ROUNDS }, openAndClose);
  const first = median(times.slice(0, EDGE));
  const last = median(times.slice(-EDGE));
  return [
    { name: 'opening, with the first drawing', value: first, unit: 'ms' },
    { name: `opening number ${ROUNDS} against the first`, value: last / first, unit: 'x', limit: 1.25 },
    { name: 'nodes, timers and tweens left behind', value: leftovers() - before, unit: '', limit: 0 },
    { name: 'textures left behind', value: loader.textureCount - textures, unit: '', limit: 0 },
  ];
}
