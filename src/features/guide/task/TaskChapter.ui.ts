/*
 * Lays out the chapter page and the row for one mission. The page stacks three blocks: the head
 * ends at y 396, the box row runs from 412 to 572 and the list from 590 to 1388. Whoever makes one
 * block taller must move those below it. TaskChapterItem is imported as a type alone, because that
 * class extends TaskChapterItemUI from here.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import { divider, innerPanel, listRow, mainButton, name, redDot, secondButton } from '../../../ui/widgets/look';
import type { TaskChapterItem } from './TaskChapterItem';

const CLAIMED = 'res/common/artword/vq_yz_ylq.png';

/**
 * The ground is 8 shorter than the cell, which with the list's spaceY of 4 leaves 12 between rows.
 * The stamp lies over the button's place, so showTaskButton shows one of them at a time.
 */
const mission = layout('uilayer/task/taskchapter/TaskChapterItem.scene', 820, 164, {
  _ground: listRow({ width: 820, height: 156 }),
  lb_desc: htmlLabel('', { x: 28, y: 18, width: 764, height: 40, fontSize: 26, color: '#2b3538', overflow: 'shrink' }),
  spr_items: sprite({ x: 28, y: 58 }),
  btn_func: secondButton('', { small: true, x: 626, y: 62 }),
  img_red: redDot(794, { y: 54 }),
  img_finish: image(CLAIMED, { x: 650, y: 54, width: 126, height: 88 }),
});
export class TaskChapterItemUI extends layoutClass<typeof mission>('uilayer/task/taskchapter/TaskChapterItem.scene') {}

/**
 * One rectangle for picture and frame, so that the edge stays around the picture when the numbers
 * change.
 */
const PLACE = { x: 16, y: 8, width: 250, height: 230 } as const;

/** Stands on the paper of the task view, which begins at y 124. */
const ui = layout('uilayer/task/taskchapter/TaskChapter.scene', 900, 1600, {
  _head: innerPanel(
    { x: 40, y: 150, width: 820, height: 246 },
    {
      img_icon: image('', PLACE),
      _edge: image('res/room/frame.png', { ...PLACE, sliceGrid: '36,36,36,36' }),
      lb_title: name('', { x: 290, y: 38, width: 500, fontSize: 42, letterSpacing: 4 }),
      _line: divider({ x: 290, y: 104, width: 440 }),
      lb_progress: htmlLabel('', { x: 290, y: 144, width: 500, fontSize: 27, color: '#2b3538' }),
    },
  ),
  box_reward: box(
    { x: 40, y: 412, width: 820, height: 160 },
    {
      _caption: name('章末\n之礼', { x: 24, y: 34, fontSize: 32, leading: 8 }),
      spr_reward: sprite({ x: 130, y: 20 }),
      btn_reward: mainButton('领取', { x: 590, y: 38, width: 220 }),
      img_red_reward: redDot(810, { y: 34 }),
      img_finish: image(CLAIMED, { x: 640, y: 32, width: 130, height: 90 }),
      img_wdc: image('res/common/artword/sgxs_tag01.png', { x: 640, y: 58, width: 130, height: 44 }),
    },
  ),
  list_items: list<TaskChapterItem>({ x: 40, y: 590, width: 820, height: 798, cell: mission, spaceY: 4 }),
});
export default ui;
export class TaskChapterUI extends layoutClass<typeof ui>('uilayer/task/taskchapter/TaskChapter.scene') {}
