/*
 * Lays out the war banner page: the banner with its star plaque on top, a sheet of paper with the
 * list of stars below, and a strip for the price and the upgrade button. The list builds its rows
 * from the `row` layout. The exported classes take their typed fields from these layouts, so
 * renaming a key breaks the code that fills the page.
 */
import { box, htmlLabel, image, layout, layoutClass, list } from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import { innerPanel, mainButton, name, paper, plaque } from '../../../ui/widgets/look';

/** A star of the banner, and what it gives. */
const row = layout('uilayer/zhanqi/ZhanqiItem.scene', 800, 62, {
  _ground: innerPanel({ width: 800, height: 56 }),
  img_star: image('', { x: 16, y: 7, width: 42, height: 42 }),
  lb_des: htmlLabel('', { x: 76, width: 700, height: 56, valign: 'middle', fontSize: 26 }),
});
export class ZhanqiItemUI extends layoutClass<typeof row>('uilayer/zhanqi/ZhanqiItem.scene') {}

/** The page stands at (16, 204) of the window. */
export const PAPER_Y = 740;
/**
 * Turns the window height into one of the page: 740 - 204 = 536. Everything on the paper is placed
 * from it and moves with it.
 */
const PAPER = PAPER_Y - 204;

/**
 * `img_full` lies over the same strip as `hbox_cost` and `btn_up` and starts hidden, so whoever
 * shows it has to hide those two.
 */
const ui = layout('uilayer/zhanqi/ZhanqiSys.scene', 868, 1340, {
  _room: room('yard', { x: -16, y: -96, height: 660 }),
  _place: image('res/room/pedestal_stone.png', { x: 284, y: 316, width: 300, height: 190 }),
  img_banner: image('res/war/banner_post_360x440.png', { x: 378, y: -86, width: 360, height: 440 }),
  _level: plaque(
    { x: 334, y: 420, width: 200, height: 56 },
    {
      _star: image('res/common/element/vq_pinzhistar_01.png', { x: 20, y: 8, width: 40, height: 40 }),
      lbl_star: name('', { on: 'night', x: 50, width: 140, height: 56, valign: 'middle', align: 'center' }),
    },
  ),
  _paper: paper({ y: PAPER, width: 868, height: 810, fitAs: 'paper' }),
  list_item: list({ x: 34, y: PAPER + 34, width: 800, height: 622, cell: row, elastic: true }),
  hbox_cost: box(
    { x: 250, y: PAPER + 698 },
    {
      img_cost: image('', { width: 40, height: 40 }),
      lbl_cost: name('', { x: 50, y: 2, fontSize: 30 }),
    },
  ),
  btn_up: mainButton('升星', { x: 420, y: PAPER + 676, width: 280 }),
  img_full: name('旗上已经没有空处', { y: PAPER + 696, width: 868, align: 'center', fontSize: 32, visible: false }),
});
export default ui;
export class ZhanqiUI extends layoutClass<typeof ui>('uilayer/zhanqi/ZhanqiSys.scene') {}
