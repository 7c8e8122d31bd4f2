/*
 * Checks how WindowFit sizes a paper, its list and the button below to the number of rows and the
 * screen height. A fresh scene is built before each test, the test attaches the script itself, and
 * the helpers then change rows or screen and advance the shared clock by hand. Positions are read
 * only after such a step, so the expected numbers describe a settled layout.
 */
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { ScreenScript } from '../../core/host/plugins/ScreenScript';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { Box, Button, clock, Image, Label, List, type Node, stage, startEngine } from '../../engine';
import { WindowFit } from './WindowFit';

const ROW = 100;

class Row extends Box {
  constructor() {
    super();
    this.size(800, ROW);
  }
}

let scene: Box;
let root: Box;
let paper: Image;
let list: List;
let button: Button;

const put = <T extends Node>(node: T, y: number, height: number): T =>
  root.addChild(node).size(868, height).pos(16, y) as T;
/**
 * Replaces the rows and runs one clock step, so that the script can react before anything is
 * measured.
 */
const show = (rows: number) => {
  list.array = Array.from({ length: rows }, (_, index) => index);
  clock.step(16);
};
const screen = (height: number) => {
  stage.fit(900, height);
  ScreenInfo.onResize();
  ScreenScript.fitAll();
  clock.step(16);
};
/**
 * Order of the numbers in the expectations: shift of the root, paper height, list height, top of
 * the button.
 */
const places = () => [root.y, paper.height, list.height, button.y];

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  await startEngine();
});

/** A paper with a list, and a button below it. */
beforeEach(() => {
  scene = stage.addChild(new Box()).size(900, 1600);
  root = scene.addChild(new Box());
  paper = put(new Image('res/paper.png'), 200, 1380);
  paper.fitAs = 'paper';
  list = put(new List(), 240, 1180);
  button = put(new Button(), 1440, 80);
  list.cellClass = Row;
});
afterEach(() => {
  // Stage and clock outlive a test, so the scene goes first and the height returns to the 1600
  // that the layout assumes.
  scene.destroy();
  screen(1600);
});

it('follows the rows and the screen, and begins with the layout each time', () => {
  scene.addScript(new WindowFit());
  show(3);
  // Three rows need 300; the layout's 40 above and 160 below the list stay, which makes the paper
  // 500. The button keeps its gap of 20: 240 + 300 + 20 = 560.
  expect(places()).toEqual([0, 500, 300, 560]);
  screen(1960);
  expect(places()).toEqual([0, 500, 300, 560]);
  show(30);
  // Thirty rows exceed the room, so the list gets its 1180 plus the 360 that the screen has
  // gained.
  expect(places()).toEqual([0, 1740, 1540, 1800]);
  screen(1600);
  expect(places()).toEqual([0, 1380, 1180, 1440]);
  // Where the view itself has put something, there it stays, also while another window hides this one.
  scene.visible = false;
  button.y = 1460;
  show(3);
  expect(places()).toEqual([0, 500, 300, 580]);
});

it('ends the paper of a page with that of its window, also when something shines beyond the edge', () => {
  const page = put(new Image('res/paper.png'), 200, 1380);
  Object.assign(page, { fitAs: 'paper', sliceGrid: '36,36,36,36' });
  // Ends at 1410, 30 beyond the page's own 1380.
  page.addChild(new Image('res/glow.png')).size(200, 60).pos(0, 1350);
  scene.addScript(new WindowFit());
  for (const height of [1600, 1960]) {
    screen(height);
    expect(page.height).toBe(paper.height);
  }
});

it('keeps the room of a list when tabs leave it fewer rows, as long as something stands below', () => {
  put(new Button(), 210, 20).fitAs = 'tabs';
  scene.addScript(new WindowFit());
  show(3);
  show(8);
  const full = places();
  expect(full).toEqual([0, 1000, 800, 1060]);
  show(1);
  expect(places()).toEqual(full);
  button.visible = false;
  show(3);
  expect(paper.height).toBeLessThan(full[1]!);
});

it('closes at once over a list that has lost its rows, when words stand there instead', () => {
  const words = put(new Label('空'), 560, 200);
  words.visible = false;
  scene.addScript(new WindowFit());
  show(3);
  words.visible = true;
  show(0);
  const soon = places();
  clock.step(600);
  clock.step(16);
  expect(soon).toEqual(places());
});

it('keeps a pop-up in the middle, and says that nothing is there unless the view does', () => {
  scene.addScript(new WindowFit(root));
  show(3);
  // The paper's centre stays at 890, as in the layout: (1380 - 500) / 2 = 440.
  expect(places()).toEqual([440, 500, 300, 560]);
  const words = () => root.children.filter((child) => child instanceof Label && child.visible);
  show(0);
  // Rows may still be on their way.
  expect([places()[1], words().length]).toEqual([500, 0]);
  clock.step(600);
  clock.step(16);
  expect(words().length).toBe(1);
  show(1);
  expect(words().length).toBe(0);
});

it('rests while nothing changes', () => {
  scene.addScript(new WindowFit());
  show(3);
  clock.step(600);
  const measured = vi.spyOn(list, 'contentHeight', 'get');
  for (let frame = 0; frame < 100; frame++) clock.step(16);
  expect(measured).not.toHaveBeenCalled();
});
