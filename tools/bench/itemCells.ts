/*
 * Measures what item cells cost a list: building and destroying them, filling them with other
 * items, and filling them with the ones they already show. The cells on the stage are built once
 * and shared by both filling measures, which run one after the other.
 */
import { prepareWidgets } from '../../e2e/gallery/widgets';
import { TableMng } from '../../src/core/data/TableMng';
import { AttrId } from '../../src/defs/GameEnum';
import { clock, stage, startEngine } from '../../src/engine';
import { ItemCreateHelp } from '../../src/state/ItemCreateHelp';
import { GoodsItem } from '../../src/ui/widgets/GoodsItem';
import { GoodsItem2UI } from '../../src/ui/widgets/GoodsItem.ui';
import type { Measure } from '../bench';

const CELLS = 30;
const ROUNDS = 50;

/** The middle of many rounds, for one cell, in microseconds. */
function timeOf(run: (round: number) => void): number {
  // A round handles 30 cells, so 3 ms for a round become 100 µs for a cell.
  const times = Array.from({ length: ROUNDS }, (_, round) => {
    const start = performance.now();
    run(round);
    return ((performance.now() - start) * 1000) / CELLS;
  });
  return times.sort((a, b) => a - b)[ROUNDS >> 1]!;
}

/** Item cells as a list uses them: built once, filled anew at every scroll. */
export default async function itemCells(): Promise<Measure[]> {
  await startEngine({ width: 900, height: 1600 });
  await prepareWidgets();
  const items = TableMng.getTB('item').aIds.map((id, count) => ItemCreateHelp.createItem(AttrId.Tool, id, count * 37));
  const build = timeOf(() => {
    for (let i = 0; i < CELLS; i++) new GoodsItem2UI().destroy();
  });
  const cells = Array.from({ length: CELLS }, () => GoodsItem.of(stage.addChild(new GoodsItem2UI())));
  const fill = (round: number) => {
    // Round 0 shows items 0 to 29, round 1 items 30 to 59, and so on, starting over at the end of
    // the table.
    for (const [index, cell] of cells.entries()) cell.UpdateByItem(items[(round * CELLS + index) % items.length]);
  };
  const other = timeOf((round) => {
    fill(round);
    clock.step(16);
  });
  // The first call still replaces the items of the last round; the median keeps that one out of
  // the result.
  const same = timeOf(() => fill(0));
  return [
    { name: 'building and destroying a cell', value: build, unit: 'µs', limit: 500 },
    { name: 'filling a cell with another item, drawn', value: other, unit: 'µs' },
    { name: 'filling a cell with the same item', value: same, unit: 'µs', limit: 30 },
  ];
}
