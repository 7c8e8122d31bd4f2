/*
 * Drives the shared `pointer` with stage coordinates over real nodes and checks which node is hit
 * and which events its listeners get. The helpers build named boxes of 100 x 100, and listeners
 * write "name type" lines to `log`, so that both receivers and order can be compared. Pointer and
 * stage outlive a single test, so the state of both is reset before each one. The first group
 * looks only at the target of a press; the second follows whole sequences of moves, presses and
 * releases.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { clock } from '../time/Clock';
import { Box } from './Box';
import type { Node } from './Node';
import { pointer } from './Pointer';
import type { PointerEvent } from './PointerEvent';
import { Sprite } from './Sprite';
import { stage } from './Stage';

const TYPES = ['mousedown', 'mousemove', 'mouseup', 'click', 'mouseover', 'mouseout'];
let log: string[];

/** A node of 100 x 100 that takes input only if something listens. */
function box(name: string, parent: Node, props: Partial<Node> = {}): Box {
  const node = new Box().size(100, 100);
  node.name = name;
  Object.assign(node, props);
  // Added last, so a later box lies above its earlier siblings as long as no `zOrder` says
  // otherwise.
  return parent.addChild(node);
}

/**
 * Listening also opens a box to input, so this decides who can be hit as well as what is logged.
 * Narrower `types` keep unrelated events out of the expected lists.
 */
function record(node: Node, types = TYPES): void {
  for (const type of types) node.on(type, node, (event: PointerEvent) => log.push(`${node.name} ${event.type}`));
}

/** The name of the node that a press at 50, 50 reaches. */
function pressed(x = 50, y = 50): string {
  let name = '';
  const owner = {};
  // The event climbs to the stage with `target` unchanged, so one listener there learns the hit
  // node. When nothing is hit the target is the stage itself, and the result is "stage".
  stage.on('mousedown', owner, (event: PointerEvent) => {
    name = event.target.name;
  });
  pointer.down(x, y);
  pointer.up(x, y);
  stage.offAllCaller(owner);
  return name;
}

beforeEach(() => {
  // Comes first: leaving sends `mouseout` to nodes still entered from the test before, and the new
  // `log` below drops those lines. It also makes the next move enter the stage afresh.
  pointer.leave();
  stage.destroyChildren();
  stage.offAll();
  stage.name = 'stage';
  log = [];
});

describe('who is hit', () => {
  // Each case alters two boxes that both cover 50, 50. The turned one starts at x 100 and swings
  // back over 0 to 100. The polygons differ by a hair: at 50, 50 the sum x/100 + y/101 is about
  // 0.995, just inside, while x/100 + y/99 is about 1.005, just outside.
  const cases: [string, string, (low: Box, top: Box) => void][] = [
    ['the last drawn', 'top', () => undefined],
    ['the last drawn by zOrder, at once', 'low', (low) => Object.assign(low, { zOrder: 1 })],
    ['what lies below an invisible node', 'low', (_low, top) => Object.assign(top, { visible: false })],
    ['what lies below a closed node', 'low', (_low, top) => Object.assign(top, { mouseEnabled: false })],
    ['what lies below a disabled node', 'low', (_low, top) => Object.assign(top, { disabled: true })],
    ['a nearly transparent node', 'top', (_low, top) => Object.assign(top, { alpha: 0.01 })],
    ['a grey node', 'top', (_low, top) => Object.assign(top, { gray: true })],
    ['what lies below a node without listeners', 'low', (_low, top) => void top.offAll()],
    ['an open node without listeners', 'top', (_low, top) => Object.assign(top.offAll(), { mouseEnabled: true })],
    ['what lies below an area let through', 'low', (_low, top) => Object.assign(top, { mouseThrough: true })],
    ['a child before its parent', 'child', (_low, top) => record(box('child', top))],
    [
      'a child of an area let through',
      'child',
      (_low, top) => record(box('child', Object.assign(top, { mouseThrough: true }))),
    ],
    ['a child outside its parent', 'child', (_low, top) => record(box('child', top.pos(-500, 0), { x: 500 }))],
    ['nothing in a node scaled to 0', 'low', (_low, top) => void top.scale(0, 1)],
    ['a turned node', 'top', (_low, top) => Object.assign(top, { x: 100, rotation: 90 })],
    [
      'a hit rectangle',
      'top',
      (_low, top) => Object.assign(top.size(0, 0), { hitArea: { x: 40, y: 40, width: 20, height: 20 } }),
    ],
    [
      'what lies beside a hit rectangle',
      'low',
      (_low, top) => Object.assign(top, { hitArea: { x: 0, y: 0, width: 20, height: 20 } }),
    ],
    ['a hit polygon', 'top', (_low, top) => Object.assign(top, { hitArea: [0, 0, 100, 0, 0, 101] })],
    ['what lies beside a hit polygon', 'low', (_low, top) => Object.assign(top, { hitArea: [0, 0, 100, 0, 0, 99] })],
  ];
  it.each(cases)('%s', (_name, expected, change) => {
    const low = box('low', stage);
    const top = box('top', stage);
    // Listeners go on before `change`, because some cases take them off again.
    record(low);
    record(top);
    change(low, top);
    expect(pressed()).toBe(expected);
  });

  it('a node without a size only where something is painted in it', () => {
    const sprite = stage.addChild(new Sprite());
    sprite.name = 'sprite';
    record(sprite);
    const inner = sprite.addChild(new Sprite().pos(40, 0));
    inner.addChild(box('empty', inner));
    // On the stage the circle has its centre at 50, 50 and radius 10. The point 41, 41 is about
    // 12.7 away, outside the circle though inside its bounding square; 90, 50 lies only in the
    // empty box, which paints nothing.
    inner.graphics.drawCircle(10, 50, 10, '#ffffff');
    expect([pressed(50, 50), pressed(41, 41), pressed(90, 50)]).toEqual(['sprite', 'stage', 'stage']);
    inner.visible = false;
    expect(pressed(50, 50)).toBe('stage');
  });

  it('nothing outside a clipping node', () => {
    class Clip extends Box {
      protected override clipsChildren = true;
    }
    const clip = stage.addChild(new Clip().size(100, 40));
    record(box('child', clip));
    // The child reaches down to 100 but the clip ends at 40, so y 50 falls through to the stage.
    expect([pressed(50, 30), pressed(50, 50)]).toEqual(['child', 'stage']);
  });
});

describe('events', () => {
  it('go to the hit node and up to the stage, until they are stopped', () => {
    const parent = box('parent', stage);
    const child = box('child', parent);
    for (const node of [child, parent, stage]) record(node, ['mousedown', 'mouseup', 'click']);
    // Stopping holds for one event object: `click` is created anew after `mouseup` and still
    // reaches the stage.
    parent.on('mouseup', parent, (event: PointerEvent) => event.stopPropagation());
    pointer.down(10, 10);
    expect(log).toEqual(['child mousedown', 'parent mousedown', 'stage mousedown']);
    log = [];
    pointer.up(10, 10);
    expect(log).toEqual(['child mouseup', 'parent mouseup', 'child click', 'parent click', 'stage click']);
  });

  it('click only on the pressed node, and not after scrolling began', () => {
    const [a, b] = [box('a', stage), box('b', stage, { x: 100 })];
    record(a, ['click']);
    record(b, ['click', 'mouseup']);
    // Three presses: released over another node, cancelled, and ended by leaving. The first two
    // give `b` a `mouseup` without a click; the third gives neither.
    pointer.down(50, 50);
    pointer.up(150, 50);
    pointer.down(150, 50);
    pointer.cancelClick();
    pointer.up(150, 50);
    pointer.down(150, 50);
    pointer.leave();
    expect([log, pointer.isDown]).toEqual([['b mouseup', 'b mouseup'], false]);
  });

  it.each([
    ['ok', 'ok click'],
    ['other', undefined],
  ])('click on "%s", which took the place of the pressed "ok": %s', (name, click) => {
    const first = box('ok', stage);
    record(first, ['click']);
    pointer.down(50, 50);
    // With the pressed node destroyed, the path saved at the press decides: "ok/stage" matches a
    // new "ok", but not "other/stage".
    first.destroy();
    record(box(name, stage), ['click']);
    pointer.up(50, 50);
    expect(log[0]).toBe(click);
  });

  it('enter and leave a node with all its children, also while pressed', () => {
    const parent = box('parent', stage);
    const child = box('child', parent, { x: 50 });
    for (const node of [parent, child, stage]) record(node, ['mouseover', 'mouseout']);
    pointer.move(10, 10);
    // `splice(0)` returns the lines and empties `log`, so each check sees only what came since the
    // last.
    expect(log.splice(0)).toEqual(['parent mouseover', 'stage mouseover']);
    pointer.down(10, 10);
    pointer.move(60, 10);
    // The parent stays entered, since the child's ancestry contains it; only the child is new.
    expect(log.splice(0)).toEqual(['child mouseover']);
    pointer.move(10, 10);
    pointer.move(10, 500);
    expect(log.splice(0)).toEqual(['child mouseout', 'parent mouseout']);
    pointer.leave();
    expect(log).toEqual(['stage mouseout']);
  });

  it('pass over nodes that are destroyed on the way', () => {
    const parent = box('parent', stage);
    const child = box('child', parent);
    record(parent, ['mousedown', 'click']);
    record(stage, ['mousedown', 'click']);
    // The way up is fixed before the first listener runs, so the destroyed parent is skipped and
    // the stage is still reached. The release then hits the stage, whose path is not the pressed
    // one, and no click follows.
    child.on('mousedown', child, () => parent.destroy());
    pointer.down(10, 10);
    pointer.up(10, 10);
    expect(log).toEqual(['stage mousedown']);
  });

  it('reach the others when a listener fails', () => {
    // Stands in for the error report, so that the throw caught in `deliver` is merely counted.
    const report = vi.spyOn(clock, 'onError').mockImplementation(() => undefined);
    const node = box('node', stage);
    node.on('click', node, () => {
      throw new Error('broken');
    });
    record(stage, ['click']);
    pointer.down(10, 10);
    pointer.up(10, 10);
    expect([log, report.mock.calls.length]).toEqual([['stage click'], 1]);
    report.mockRestore();
  });

  it('give the pointer in the space of each node', () => {
    const node = box('node', box('parent', stage, { x: 100 }), { x: 10, scaleX: 2 });
    pointer.move(150, 20);
    // Across: 150 - 100 - 10 = 40, halved by the node's own scale to 20. Down, nothing is shifted
    // or scaled.
    expect([node.mouseX, node.mouseY]).toEqual([20, 20]);
  });

  it('move a dragged node within its bounds until the press ends', () => {
    const node = box('node', box('parent', stage, { x: 100, scaleX: 2 }));
    pointer.down(110, 10);
    // The bounds limit the node's position in its parent's units. Moving 20 across the stage is 10
    // in the parent, which is scaled by 2; moving to 800 would give 345 and is held at 30. After
    // the release the last move changes nothing.
    node.startDrag({ x: 0, y: 0, width: 30, height: 500 });
    pointer.move(130, 60);
    expect([node.x, node.y]).toEqual([10, 50]);
    pointer.move(800, 60);
    pointer.up(800, 60);
    pointer.move(110, 10);
    expect([node.x, node.y]).toEqual([30, 50]);
  });
});
