/*
 * Pins down what nodes promise about place, size, order of children, masks and their end. Most
 * tests build small trees off the stage and read the results through the public members; those
 * about hooks, masks and destroying hang their nodes on the shared stage. Sizes and pivots are up
 * to date right after a change, so few tests step the clock. It is stepped where something must
 * not happen later.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Script } from '../layout/Script';
import { clock } from '../time/Clock';
import { tweens } from '../time/Tweens';
import { Box } from './Box';
import type { Point } from './geometry';
import { Node } from './Node';
import { stage } from './Stage';

/**
 * A node with its own size counts in its parent's measuring although nothing is drawn in it.
 */
const sized = (width: number, height: number) => new Node().size(width, height);
const at = (x: number, y: number) => new Node().pos(x, y);

/**
 * Rotation and skew go through sine and cosine, so places are compared to six decimals.
 */
function near(point: Point, x: number, y: number): void {
  expect(point.x).toBeCloseTo(x, 6);
  expect(point.y).toBeCloseTo(y, 6);
}

// The stage outlives a test; destroying its children also ends their timers, tweens and listeners.
beforeEach(() => stage.destroyChildren());

describe('place', () => {
  // Each row has the properties, a point in the node and the same point in the parent. For the
  // scale, 10 + 1 * 2 = 12 and 20 + 2 * -3 = 14. In the last row the anchor gives a pivot of 0.5 *
  // 80 = 40 in place of pivotX 10, so x is 100 - 40 = 60, while y still uses pivotY and gives 80.
  it.each([
    ['a place', { x: 10, y: 20 }, [1, 2], [11, 22]],
    ['a scale', { x: 10, y: 20, scaleX: 2, scaleY: -3 }, [1, 2], [12, 14]],
    ['a clockwise rotation', { rotation: 90 }, [10, 0], [0, 10]],
    ['skewY 180 as a mirror', { skewY: 180 }, [10, 5], [-10, 5]],
    ['a pivot', { x: 100, y: 100, pivotX: 10, pivotY: 20 }, [0, 0], [90, 80]],
    ['an anchor before a pivot', { x: 100, y: 100, pivotX: 10, pivotY: 20, anchorX: 0.5 }, [0, 0], [60, 80]],
  ] as const)('follows %s', (_name, props, [x, y], [globalX, globalY]) => {
    // addChild returns the child, so node is the inner one. Its parent at 1000 shows that the way
    // up passes through all levels.
    const node = at(1000, 0).addChild(sized(80, 40));
    Object.assign(node, props);
    near(node.localToGlobal({ x, y }), globalX + 1000, globalY);
    near(node.globalToLocal({ x: globalX + 1000, y: globalY }), x, y);
  });

  it('applies the anchor again when the size changes', () => {
    const node = new Node();
    node.anchorX = 0.5;
    node.anchorY = 1;
    // The child makes the measured size 100 by 50, so the pivot becomes 50, 50. The own size of 10
    // by 20 later moves it to 5, 20.
    node.addChild(sized(100, 50));
    near(node.localToGlobal({ x: 0, y: 0 }), -50, -50);
    node.size(10, 20);
    near(node.localToGlobal({ x: 0, y: 0 }), -5, -20);
  });

  it('never gives NaN for scale 0', () => {
    const parent = new Node().scale(0, 0);
    const node = parent.addChild(at(5, 5));
    // A scale of 0 cannot be turned back, so the result is a plain 0, 0.
    expect(node.globalToLocal({ x: 3, y: 3 })).toEqual({ x: 0, y: 0 });
    node.reparent(new Node());
    expect([node.x, node.y, node.scaleX]).toEqual([0, 0, 0]);
  });

  it('keeps place and scale on the screen when it changes the parent', () => {
    const from = at(100, 50).scale(2, 2);
    const to = at(-10, 0).scale(0.5, 0.5);
    const node = from.addChild(at(5, 5));
    node.reparent(to);
    // The place on the screen is 100 + 5 * 2 = 110 and 50 + 5 * 2 = 60. The scale becomes 1 * 2 /
    // 0.5 = 4, which makes up for the smaller parent.
    near(to.localToGlobal(node), 110, 60);
    expect([node.parent, node.scaleX, node.scaleY]).toEqual([to, 4, 4]);
  });
});

describe('size', () => {
  it('is the extent of the visible children until it is set, each side alone', () => {
    const node = new Box();
    // The right edges are 10 + 50 = 60 and 20 + 30 * 2 = 80, the lower ones 25 and 30, so the
    // extent is 80 by 30.
    node.addChildren(sized(50, 20).pos(10, 5), sized(30, 30).scale(2, 1).pos(20, 0));
    const hidden = node.addChild(sized(500, 500));
    hidden.visible = false;
    expect([node.width, node.height, node.ownWidth]).toEqual([80, 30, undefined]);
    node.width = 7;
    expect([node.width, node.height, node.ownWidth, node.ownHeight]).toEqual([7, 30, 7, undefined]);
    // Setting the width of a PixiJS container would change its scale; a node keeps the two apart.
    expect(node.scaleX).toBe(1);
  });
});

describe('children', () => {
  it('are drawn by zOrder and keep their index', () => {
    const parent = new Node();
    const [a, b, c] = [new Node(), new Node(), new Node()];
    parent.addChildren(a, b, c);
    a.zOrder = 1;
    expect(parent.drawOrder).toEqual([b, c, a]);
    expect(parent.children).toEqual([a, b, c]);
    // The indices are now c, a, b, but a still lies on top because of its zOrder.
    parent.setChildIndex(c, 0);
    expect(parent.drawOrder).toEqual([c, b, a]);
    const below = new Node();
    below.zOrder = -1;
    parent.addChild(below);
    expect(parent.drawOrder).toEqual([below, c, b, a]);
    parent.removeChild(below);
    // With all orders equal again, the index alone decides.
    a.zOrder = 0;
    expect(parent.drawOrder).toEqual([c, a, b]);
  });

  it('move from parent to parent and to a new index', () => {
    const [one, two, a, b] = [new Node(), new Node(), new Node(), new Node()];
    one.addChildren(a, b);
    // Adding a child to the parent it already has moves it to the end.
    one.addChild(a);
    expect(one.children).toEqual([b, a]);
    // The index 5 is cut down to the number of children, here 0.
    two.addChildAt(a, 5);
    expect([one.numChildren, two.getChildIndex(a), a.parent]).toEqual([1, 0, two]);
    expect(() => a.addChild(two)).toThrow();
    b.name = 'b';
    expect([one.getChildByName('b'), one.getChildByName('c')]).toEqual([b, undefined]);
  });

  it('hand their place over', () => {
    const parent = new Node();
    const [a, b, c] = [new Node(), at(3, 4).scale(2, 2), new Node()];
    parent.addChildren(a, b, c);
    const next = parent.addChild(new Node());
    // The new node already sits at the end of the same parent. It has to leave before the index of
    // b is read, or it could land in the wrong place.
    b.replaceWith(next);
    expect(parent.children).toEqual([a, next, c]);
    expect([next.x, next.y, next.scaleX, b.parent]).toEqual([3, 4, 2, null]);
  });

  it('tell when they come on the screen and leave it', () => {
    const log: string[] = [];
    class Told extends Node {
      override onEnable() {
        log.push(`+${this.name}`);
      }
      override onDisable() {
        log.push(`-${this.name}`);
      }
    }
    const [a, b] = [new Told(), new Told()];
    a.name = 'a';
    b.name = 'b';
    a.addChild(b);
    expect(b.stage).toBeNull();
    stage.addChild(a);
    expect(b.stage).toBe(stage);
    a.removeSelf();
    // The second call finds no parent and must not run the hooks again.
    a.removeSelf();
    expect(log).toEqual(['+a', '+b', '-a', '-b']);
  });
});

describe('mask', () => {
  it('works while it is not visible, which the drawing is not told', () => {
    // Opens the protected view, to compare what the drawing sees with what the node reports.
    class Seen extends Box {
      get drawn(): boolean {
        return this.view.visible;
      }
    }
    const [node, mask] = [stage.addChild(new Box()), stage.addChild(new Seen())];
    mask.visible = false;
    node.mask = mask;
    expect([mask.visible, mask.drawn]).toEqual([false, true]);
    node.mask = null;
    expect([mask.visible, mask.drawn]).toEqual([false, false]);
  });
});

describe('destroy', () => {
  it('ends all that belongs to the subtree', () => {
    // Compared as differences, since the clock and the tweens are shared and may hold entries of
    // others.
    const timers = clock.timerCount;
    const running = tweens.count;
    const calls: string[] = [];
    // Overriding update is what makes addScript register a call for each frame.
    class Ticking extends Script {
      override update() {
        calls.push('update');
      }
      override onDestroy() {
        calls.push('end');
      }
    }
    const node = stage.addChild(new Node());
    // Everything hangs on the child, while only its parent is destroyed.
    const child = node.addChild(new Node());
    child.addScript(new Ticking());
    clock.loop(10, child, () => calls.push('timer'));
    tweens.to(child, { x: 100 }, 1000);
    child.on('click', node, () => calls.push('click'));
    node.destroy();
    // Long enough for the timer of 10, so a survivor would show up in calls.
    clock.step(20);
    expect(child.event('click')).toBe(false);
    expect([node.destroyed, child.destroyed, child.parent, stage.numChildren]).toEqual([true, true, null, 0]);
    expect([calls, clock.timerCount, tweens.count]).toEqual([['end'], timers, running]);
  });

  it('makes late calls harmless', () => {
    const node = stage.addChild(new Box());
    const mask = stage.addChild(new Node());
    node.mask = mask;
    node.graphics.drawRect(0, 0, 5, 5, '#ffffff');
    mask.destroy();
    expect(node.mask).toBeNull();
    node.destroy();
    node.destroy();
    // The values are still stored, as x 1 and width 9 show below, but the node takes no child and
    // does not return to the stage.
    node.pos(1, 2).scale(2, 2).size(5, 5).pivot(1, 1);
    Object.assign(node, { rotation: 5, skewX: 1, alpha: 0.5, visible: false, zOrder: 3, gray: true, disabled: false });
    Object.assign(node, { anchorX: 0.5, blendMode: 'add', filters: null, mask: new Node(), width: 9, culled: true });
    node.graphics.clear().drawCircle(0, 0, 5, '#ffffff');
    const child = node.addChild(new Node());
    stage.addChild(node);
    node.removeChildren();
    node.replaceWith(child);
    expect([node.x, node.width, child.parent, node.parent]).toEqual([1, 9, null, null]);
    expect(node.localToGlobal({ x: 0, y: 0 }).x).not.toBeNaN();
    // A layout still queued for the destroyed node would run here and must be skipped.
    clock.step(16);
  });

  it('may happen while the node leaves the screen', () => {
    const node = new Node();
    const ended = vi.spyOn(node, 'offAll');
    // destroy first takes the node off the stage, which runs this hook and so a second destroy
    // inside the first. The inner one does the whole work, and the outer one then sees that and
    // stops. offAll counts how often the work was done.
    node.onDisable = () => node.destroy();
    stage.addChild(node);
    node.destroy();
    expect(ended).toHaveBeenCalledTimes(1);
  });
});
