/*
 * Checks which nodes `Culling` hides as the view moves, as a string with 1 for each hidden node.
 * The setter of `culled` is replaced by a record in a set, so nothing needs to be drawn.
 */
import { expect, it, vi } from 'vitest';
import { Box } from '../display/Box';
import { VBox } from '../display/VBox';
import { Culling } from './Culling';

const row = (y: number) => new Box().size(100, 50).pos(0, y);

it('leaves out what is far from the view, also rows of a box and what moves without a word', () => {
  const rows = [row(0), row(1000), row(2000)];
  const box = new VBox();
  box.y = 3000;
  box.space = 950;
  const boxRows = [row(0), row(0)];
  box.addChildren(...boxRows);
  box.refresh();
  const all = [...rows, box, ...boxRows];
  const culled = new Set<Box>();
  for (const node of all) {
    vi.spyOn(node, 'culled', 'set').mockImplementation(
      (value) => void (value ? culled.add(node) : culled.delete(node)),
    );
  }
  const culling = new Culling();
  const hidden = () => all.map((node) => (culled.has(node) ? 1 : 0)).join('');

  culling.collect([...rows, box]);
  culling.apply(0, 0, 100, 500);
  expect(hidden()).toBe('011111');
  // The box spans 3000 to 4050 and stays in view; its first row reaches only to 3150 with the
  // margin, its second lies at 4000.
  culling.apply(0, 3900, 100, 4400);
  expect(hidden()).toBe('111010');
  rows[1]!.y = 4000;
  culling.apply(0, 3900, 100, 4400);
  expect(hidden()).toBe('101010');
  culling.clear();
  expect(hidden()).toBe('000000');
});
