/*
 * Checks how HBox and VBox place their children, with plain sized nodes as content. A layout comes
 * about here through a step of the clock, through refresh() or through reading a size. Where a
 * size and places are expected together without a step or a refresh, the size is read first and
 * settles the places.
 */
import { describe, expect, it } from 'vitest';
import { clock } from '../time/Clock';
import { Box } from './Box';
import { HBox } from './HBox';
import { Node } from './Node';
import { VBox } from './VBox';

const sized = (width: number, height: number) => new Node().size(width, height);
const places = (box: Node) => box.children.map(({ x, y }) => [x, y]);

describe('boxes', () => {
  it('place the visible children one after the other before the next drawing', () => {
    const box = new HBox();
    const [a, b, c] = [sized(10, 10), sized(20, 20), sized(30, 30)];
    box.addChildren(a, b, c);
    box.space = 5;
    clock.step(16);
    expect(places(box)).toEqual([
      [0, 0],
      [15, 0],
      [40, 0],
    ]);
    // The hidden child gives up its gap too: 50 + 5 puts c at 55, and 55 + 30 makes the width 85.
    b.visible = false;
    a.width = 50;
    clock.step(16);
    expect([c.x, box.width, box.height]).toEqual([55, 85, 30]);
  });

  it('are laid out when their size is read, also from a box around them', () => {
    const outer = new VBox();
    const inner = outer.addChild(new VBox());
    const below = outer.addChild(sized(1, 1));
    inner.addChildren(sized(10, 10), sized(20, 20));
    expect([inner.height, outer.height]).toEqual([30, 31]);
    // No clock step follows: reading outer.height must also lay out the inner box, 10 + 20 + 5 =
    // 35, plus 1 for the node below.
    inner.addChild(sized(5, 5));
    expect([outer.height, below.y]).toEqual([36, 35]);
  });

  it.each([
    ['none', [7, 7]],
    ['left', [0, 0]],
    ['center', [20, 0]],
    ['right', [40, 0]],
  ] as const)('align %s', (align, expected) => {
    const box = new VBox();
    box.addChildren(sized(10, 10).pos(7, 0), sized(50, 10).pos(7, 0));
    box.align = align;
    box.refresh();
    expect(box.children.map((child) => child.x)).toEqual(expected);
    // Until now the room was the widest child, so center gave (50 - 10) * 0.5 = 20. With a width
    // of its own, right gives 100 - 10 = 90.
    box.width = 100;
    if (align === 'right') expect([box.height, box.children[0]!.x]).toEqual([20, 90]);
  });

  it('respect anchors, scales and mirrors', () => {
    const box = new HBox();
    const centred = sized(20, 20).scale(2, 2);
    centred.anchorX = 0.5;
    box.addChildren(centred, sized(10, 10).scale(-1, 1), sized(5, 5));
    box.refresh();
    // The first is 40 wide when scaled, and its middle anchor puts x at 20. The mirrored one
    // reaches left from its x, so it fills 40 to 50 with x at 50, where the next begins.
    expect(box.children.map((child) => child.x)).toEqual([20, 50, 50]);
    expect(box.width).toBe(55);
  });

  it('can follow the present places, or a function of their own', () => {
    const box = new HBox();
    const [a, b] = [sized(10, 10).pos(100, 0), sized(20, 10)];
    box.addChildren(a, b);
    box.isSortItem = true;
    box.refresh();
    expect([a.x, b.x]).toEqual([20, 0]);
    box.layoutFunction = ({ children }) => {
      for (const child of children) child.x = 3;
    };
    expect([box.width, a.x, b.x]).toEqual([23, 3, 3]);
  });

  it('get smaller as a whole when a row is wider than its own width', () => {
    const box = new HBox().size(60, 20);
    const [a, b] = [sized(60, 20), sized(60, 20)];
    box.addChildren(a, b);
    box.refresh();
    // Within the row b stays at 60; its far edge, at 120 there, is seen at 60.
    expect([b.x, b.localToGlobal({ x: 60, y: 10 })]).toEqual([60, { x: 60, y: 10 }]);
  });

  it('tell the boxes above that their size changed', () => {
    const outer = new HBox();
    const plain = outer.addChild(new Box());
    const last = outer.addChild(sized(1, 1));
    clock.step(16);
    // The new row hangs in a plain Box, so the change has to pass through a box that stacks
    // nothing.
    plain.addChild(new HBox()).addChild(sized(30, 1));
    clock.step(16);
    expect(last.x).toBe(30);
  });
});
