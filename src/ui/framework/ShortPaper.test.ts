/*
 * Checks ShortPaper on a pop-up whose root stands at 300, with a paper from 36 to 1036, a list
 * from 100 to 900 and a button below it. Every expectation needs a frame, because fitting happens
 * there.
 */
import { beforeEach, expect, it } from 'vitest';
import { Box, clock, Image, Label, List, Sprite, stage } from '../../engine';
import { ShortPaper } from './ShortPaper';

const PAPER = 'res/common/element/vq_panel_hills.png';
const ROW = 100;

class Row extends Box {
  constructor() {
    super();
    this.size(600, ROW);
  }
}

let root: Box;
let paper: Image;
let list: List;
let button: Box;

const place = (node: Image | Box | List, y: number, height: number) => {
  node.pos(0, y);
  return node.size(600, height);
};
const show = (rows: number) => {
  list.array = Array.from({ length: rows }, (_, index) => index);
  clock.step(16);
};
const places = () => [paper.height, list.height, button.y, root.y];

beforeEach(() => {
  root = stage.addChild(new Sprite()).addChild(new Box());
  root.pos(0, 300);
  paper = root.addChild(new Image(PAPER));
  list = root.addChild(new List());
  button = root.addChild(new Box());
  place(paper, 36, 1000);
  place(list, 100, 800);
  place(button, 920, 80);
  list.cellClass = Row;
  list.vertical = true;
  // Sizes must be set before this: a paper no higher than 470 isn't followed at all.
  ShortPaper.follow(root);
});

it('is as high as the rows, and grows with them', () => {
  show(4);
  // 800 - 400 - 12 = 388, less than the 530 that the paper can give. The root sinks by half of it,
  // 194, to keep the pop-up in the middle.
  const spare = 800 - 4 * ROW - 12;
  expect(places()).toEqual([1000 - spare, 800 - spare, 920 - spare, 300 + spare / 2]);
  show(9);
  expect(places()).toEqual([1000, 800, 920, 300]);
});

it('says that nothing is there, unless the view does', () => {
  // Only visible labels count, since the label stays on the root and is merely hidden once rows
  // arrive.
  const words = () => root.children.filter((child) => child instanceof Label && child.visible).length;
  show(0);
  expect(words()).toBe(0);
  clock.step(700);
  expect(words()).toBe(1);
  show(1);
  expect(words()).toBe(0);
});

it('leaves a list alone that has something beside it', () => {
  // The box lies within the list's 100 to 900 and isn't a label, so no list is fitted; otherwise
  // one row would free 530.
  place(root.addChild(new Box()), 300, 100);
  show(1);
  expect(places()).toEqual([1000, 800, 920, 300]);
});
