/*
 * Checks where the layout scripts put a node, and that a change of the screen reaches them through
 * fitAll as well as through the next frame. The cases share one parent and the global ScreenInfo,
 * so each gets a new node and the sizes are set back afterwards.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Box, clock, type Script } from '../../../engine';
import { ScreenInfo } from '../ScreenInfo';
import { PlugAnchor } from './PlugAnchor';
import { PlugPadding } from './PlugPadding';
import { PlugWidthScaleMin1 } from './PlugWidthScaleMin1';
import { ScreenScript } from './ScreenScript';

const parent = new Box().size(900, 1600).pos(0, 100);
let node: Box;

beforeEach(() => {
  Object.assign(ScreenInfo, { width: 900, height: 1800 });
  node = parent.addChild(new Box().size(200, 300).pos(10, 20));
});
afterEach(() => {
  Object.assign(ScreenInfo, { width: 900, height: 1600 });
  node.destroy();
});

/**
 * No frame passes before the numbers are read, so a script has to fit its node as soon as it is
 * added.
 */
function attach(script: Script, props: Record<string, string>): readonly number[] {
  node.addScript(script, props);
  return [node.x, node.y, node.width, node.height];
}

it.each([
  ['BottomRight', [900, 1800]],
  ['Top', [450, 0]],
  ['Left', [0, 900]],
])('an anchored node stands at %s', (anchorSide, place) => {
  expect(attach(new PlugAnchor(), { anchorSide }).slice(0, 2)).toEqual(place);
});

it.each([
  ['0,0', '0,0', [10, 0, 200, 1700]],
  [',50,30,40', '0,0', [30, 20, 830, 1630]],
  [',50', '0,1', [10, 20, 200, 70]],
])('padding "%s" with anchor "%s"', (padding, anchor, expected) => {
  expect(attach(new PlugPadding(), { padding, anchor })).toEqual(expected);
});

it('follows a change of the screen', () => {
  attach(new PlugWidthScaleMin1(), {});
  expect(node.scaleX).toBe(1);
  ScreenInfo.width = 1350;
  ScreenScript.fitAll();
  expect(node.scaleX).toBe(1.5);
  ScreenInfo.width = 900;
  // Without fitAll it is the script's own update that notices the width: 1350 gave 1.5, and 900
  // gives 1 again.
  clock.step(16);
  expect(node.scaleX).toBe(1);
});
