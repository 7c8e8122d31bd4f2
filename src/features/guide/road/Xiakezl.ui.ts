import { box, hbox, htmlLabel, image, layout, layoutClass, list, panel, row, sprite } from '../../../engine';
import {
  body,
  helpButton,
  listRow,
  name,
  paper,
  progressBar,
  redDot,
  secondButton,
  tabButton,
  windowFrame,
} from '../../../ui/widgets/look';
import type { XiakezlAward } from './XiakezlAward';
import type { XiakezlTaskItem } from './XiakezlTaskItem';

const STAMP = 'res/common/artword/vq_yz_ylq.png';
const ELEMENT = 'res/common/element/';
const TRACK = { width: 640, height: 22 } as const;
export const TASK_BAR = 224;

const award = layout('uilayer/xiakezl/XiakezlAward.scene', 138, 176, {
  spr_eff: sprite({ x: 65, y: 62 }),
  spr_goods: sprite({ x: 65, y: 62 }),
  img_isget: image(STAMP, { x: 14, y: 8, width: 102, height: 72 }),
  lb_jifen: name('', { y: 128, width: 130, align: 'center', fontSize: 26 }),
  img_red: redDot(122, { y: 2 }),
  btn_ok: box({ width: 130, height: 170, mouseEnabled: true }),
});
export class XiakezlAwardUI extends layoutClass<typeof award>('uilayer/xiakezl/XiakezlAward.scene') {}

const task = layout('uilayer/xiakezl/XiakezlTaskItem.scene', 272, 560, {
  _ground: listRow({ width: 262, height: 552 }),
  _ask: name('要做的事', { y: 26, width: 262, align: 'center', fontSize: 29 }),
  lb_task: htmlLabel('', {
    x: 20,
    y: 72,
    width: 222,
    height: 132,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    color: '#2b3538',
    wordWrap: true,
  }),
  _progress: body('走到哪了', { y: 212, width: 262, align: 'center', fontSize: 26 }),
  bar: progressBar({ x: 17, y: 258, width: TASK_BAR + 4, height: 26 }),
  spr_goods: sprite({ x: 131, y: 356 }),
  btn_ok: secondButton('', { small: true, x: 47, y: 452 }),
  img_isget: image(STAMP, { x: 68, y: 442, width: 126, height: 88 }),
  img_red: redDot(216, { y: 446 }),
});
export class XiakezlTaskItemUI extends layoutClass<typeof task>('uilayer/xiakezl/XiakezlTaskItem.scene') {}

const PAGES = ['初出檐下', '小有名气', '名动九驿'];
/** So much of the yard is seen above the paper of the rewards, whole and not behind it. */
const YARD = 250;

const ui = layout('uilayer/xiakezl/Xiakezl.scene', 900, 1600, {
  root: windowFrame(
    '侠客之路',
    {
      btn_tip: helpButton({ x: 826, y: 24 }),
      _award: paper(
        { x: 34, y: 140 + YARD, width: 832, height: 336 },
        {
          _score: hbox(
            { x: 40, y: 28, space: 12 },
            {
              _caption: body('侠名', { y: 6, fontSize: 26 }),
              lb_jifen: name('', { fontSize: 34, color: '#964a14' }),
            },
          ),
          _track: image(`${ELEMENT}vq_progressbg.png`, { x: 56, y: 270, ...TRACK, sliceGrid: '8,12,8,12' }),
          pl_progress: panel(
            { x: 56, y: 270, ...TRACK },
            { _fill: image(`${ELEMENT}vq_progress_yellow.png`, { ...TRACK, sliceGrid: '6,10,6,10' }) },
          ),
          list_award: list<XiakezlAward>({ x: 86, y: 84, width: 700, height: 180, cell: award, horizontal: true }),
        },
      ),
      _tabs: row('btn_page', 3, 208, (index) => tabButton(PAGES[index]!, { width: 200 }), {
        x: 40,
        y: 504 + YARD,
        first: 0,
      }),
      _reds: row('img_red', 3, 208, () => redDot(192), { x: 40, y: 504 + YARD, first: 0 }),
      list_task: list<XiakezlTaskItem>({ x: 46, y: 620 + YARD, width: 810, height: 570, cell: task, horizontal: true }),
    },
    { paperY: 566 + YARD, paperHeight: 690, place: 'yard', placeHeight: YARD + 70, short: true },
  ),
});
export default ui;
export class XiakezlUI extends layoutClass<typeof ui>('uilayer/xiakezl/Xiakezl.scene') {}
