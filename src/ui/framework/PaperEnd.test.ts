/*
 * Checks PaperEnd on a scene built by hand, with real frames of the clock. The paper spans 200 to
 * 1300, the list 240 to 1140 and the button 1160 to 1240; the tabs at 1360 lie outside the paper.
 */
import { beforeEach, expect, it } from 'vitest';
import { Box, Button, clock, Image, Label, List, type Node, stage } from '../../engine';
import { PaperEnd } from './PaperEnd';

const PAPER = 'res/common/element/vq_panel_hills.png';
const ROW = 100;

class Row extends Box {
  constructor() {
    super();
    this.size(800, ROW);
  }
}

let scene: Box;
let paper: Image;
let list: List;
let button: Button;
let tabs: Button;

const put = <T extends Node>(node: T, y: number, height: number): T => {
  scene.addChild(node).size(868, height).pos(16, y);
  return node;
};
const look = () => {
  for (let frame = 0; frame < 10; frame++) clock.step(16);
};
const show = (rows: number) => {
  // Each call makes a new array, and that is how a change of rows is noticed in the next frame.
  list.array = Array.from({ length: rows }, (_, index) => index);
  clock.step(16);
};
const places = () => [paper.height, button.y, tabs.y];

/** A paper with a list and a button below it, and tabs under the paper. */
beforeEach(() => {
  scene = stage.addChild(new Box());
  paper = put(new Image(), 200, 1100);
  paper.skin = PAPER;
  list = put(new List(), 240, 900);
  button = put(new Button(), 1160, 80);
  tabs = put(new Button(), 1360, 100);
  list.cellClass = Row;
  list.vertical = true;
  PaperEnd.follow(scene);
  // Vitest runs the returned function after each test.
  return () => scene.destroy();
});

it('ends with the rows, and grows with them; what stands under the paper stays', () => {
  const spare = 900 - 3 * ROW;
  show(3);
  expect(places()).toEqual([1100 - spare, 1160 - spare, 1360]);
  show(12);
  expect(places()).toEqual([1100, 1160, 1360]);
});

it('leaves room for what stands beside the rows, and brings up what an empty list says', () => {
  const words = put(new Label('这里还空着'), 640, 160);
  show(1);
  // Ten frames are 160 ms, longer than the 60 between two looks, so a second look must not shift
  // anything twice.
  look();
  expect([words.y, ...places()]).toEqual([640, 1100 - 340, 1160 - 340, 1360]);
  show(0);
  expect(words.y).toBe(640);
  clock.step(500);
  // After 400 ms the empty list counts. The words rise by 640 - 240 - 36 = 364 to 276, end at 436
  // and keep 40 below, which frees 1140 - 476 = 664.
  expect([words.y, ...places()]).toEqual([276, 1100 - 664, 1160 - 664, 1360]);
});

it('is put back before something measures the window', () => {
  show(3);
  PaperEnd.takeBack(list);
  expect(places()).toEqual([1100, 1160, 1360]);
  // Taking back also clears the waiting time, so one frame is enough to fit the paper again.
  clock.step(16);
  expect(places()[1]).toBe(1160 - 600);
});
