/*
 * Builds a small window on the running engine and checks where `fillDown` leaves its nodes at two
 * screen heights, 1600 and 1960. Each test opens its own window, sets the height, calls `fillDown`
 * and compares plain pixel numbers, then destroys the scene. Stage and `ScreenInfo` are shared by
 * the tests, so the height is put back after each.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { PlugAnchor } from '../../core/host/plugins/PlugAnchor';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { Box, Image, List, type Node, stage, startEngine } from '../../engine';
import { RoomPicture } from '../places/RoomPicture';
import { fillDown } from './fillDown';

const PAPER = 'res/common/element/vq_panel_08.png';

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  await startEngine();
});
afterEach(() => screen(1600));

function screen(height: number): void {
  stage.fit(900, height);
  ScreenInfo.onResize();
}

/** A window on two papers: the lower one with a list, a button below the list, and tabs below the paper. */
function open() {
  const scene = stage.addChild(new Box());
  // Width 868 lies between the 850 and 900 that `fillDown` asks of a window's paper.
  const put = <T extends Node>(node: T, y: number, height: number): T =>
    scene.addChild(node).size(868, height).pos(16, y) as T;
  const upper = put(new Image(PAPER), 120, 300);
  const paper = put(new Image(PAPER), 440, 900);
  const list = put(new List(), 460, 740);
  const button = put(new Box(), 1220, 80);
  const tabs = put(new Box(), 1360, 100);
  const places = () => [upper.height, paper.height, list.height, button.y, tabs.y];
  return { scene, list, places };
}

it('gives the room below to the lowest paper and its list; the rest goes along', () => {
  const { scene, list, places } = open();
  screen(1960);
  fillDown(scene);
  // The tabs end at 1460 and the paper may reach 1960 - 20, so 480 is shared out: 900 + 480 =
  // 1380.
  expect(places()).toEqual([300, 1380, 1220, 1700, 1840]);
  // What the view changes itself stays, and other screens start from there.
  list.height -= 100;
  screen(1600);
  fillDown(scene);
  // The 480 is taken back first, leaving the list 1220 - 100 - 480 = 640; then 1580 - 1460 = 120
  // is added.
  expect(places()).toEqual([300, 1020, 760, 1340, 1480]);
  scene.destroy();
});

it('ends above what keeps to the lower edge of the screen', () => {
  const { scene, places } = open();
  screen(1960);
  const back = scene.addChild(new Box()).size(80, 100);
  back.anchorY = 1;
  back.addScript(new PlugAnchor(), { anchorSide: 'BottomLeft' });
  fillDown(scene);
  // The pinned box begins at 1960 - 100 = 1860, so the room is 1840 - 1460 = 380.
  expect(places()).toEqual([300, 1280, 1120, 1600, 1740]);
  scene.destroy();
});

it('moves a short window down below the room that deepens on tall screens', () => {
  const { scene, places } = open();
  const room = scene.addChild(new Image('')).size(900, 300).pos(0, 108) as Image;
  screen(1960);
  room.addScript(new RoomPicture(), { kind: 'inn', deepens: 'true' });
  fillDown(scene);
  // Of the 480 to spare, 360 deepens the room and lowers the window; the remaining 120 lengthens
  // paper and list.
  expect([room.height, ...places()]).toEqual([660, 300, 1020, 860, 1700, 1840]);
  screen(1600);
  fillDown(scene);
  expect(places()).toEqual([300, 1020, 860, 1340, 1480]);
  scene.destroy();
});

it('moves a page with a paper of its own down once', () => {
  const { scene } = open();
  const page = scene.addChild(new Box()).pos(16, 440) as Box;
  const paper = page.addChild(new Image(PAPER)).size(868, 900);
  const room = scene.addChild(new Image('')).size(900, 300).pos(0, 108) as Image;
  room.addScript(new RoomPicture(), { kind: 'inn', deepens: 'true' });
  screen(1960);
  fillDown(scene);
  // Both papers count as lowest, yet the page sinks by 360 once: 440 + 360.
  expect(paper.localToGlobal({ x: 0, y: 0 }).y).toBe(800);
  scene.destroy();
});
