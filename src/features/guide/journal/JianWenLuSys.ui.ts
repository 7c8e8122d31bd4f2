/*
 * Lays out the category window and the cell of its list. The cell is declared first because the
 * window's list takes it as its `cell`, and the exported classes give the code typed access to the
 * named children.
 */
import { box, image, layout, layoutClass, list } from '../../../engine';
import { hint, plaque, quietButton, redDot, windowFrame } from '../../../ui/widgets/look';
import type { JianWenLuTaskType } from './JianWenLuTaskType';

/**
 * Two cells and a gap take 2 * 400 + 12 = 812 of the list's 820 width, and two rows 2 * 490 + 20 =
 * 1000 of its 1056 height, so four categories fit without scrolling.
 */
const category = layout('uilayer/jianwenlu/JianWenLuTaskType.scene', 400, 490, {
  btn_ok: box({ width: 400, height: 490, mouseEnabled: true }, { img_icon: image('', { width: 390, height: 480 }) }),
  img_red: redDot(386, { y: 0 }),
});
export class JianWenLuTaskTypeUI extends layoutClass<typeof category>('uilayer/jianwenlu/JianWenLuTaskType.scene') {}

const ui = layout('uilayer/jianwenlu/JianWenLuSys.scene', 900, 1600, {
  root: windowFrame(
    '江湖见闻录',
    {
      _note: plaque({ x: 20, y: 380, width: 460, height: 56 }),
      _hint: hint('走过的路，见过的人，都记在这里', { on: 'night', x: 44, y: 390, width: 420, fontSize: 27 }),
      btn_rank: quietButton('见闻榜', { small: true, x: 700, y: 374 }),
      list_type: list<JianWenLuTaskType>({
        x: 46,
        y: 496,
        width: 820,
        height: 1056,
        cell: category,
        spaceX: 12,
        spaceY: 20,
      }),
    },
    { paperY: 456, place: 'library', placeHeight: 376, short: true },
  ),
});
export default ui;
export class JianWenLuSysUI extends layoutClass<typeof ui>('uilayer/jianwenlu/JianWenLuSys.scene') {}
