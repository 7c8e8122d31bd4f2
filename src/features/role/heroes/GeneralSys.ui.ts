/*
 * Lays out the hero overview from top to bottom: the 侠义 panel, six job tabs, the grid of heroes
 * and a foot with three buttons. Each red dot here takes the right edge of its button as its x,
 * for example 530 + 130 = 660 for btn_xyUp, so moving or widening a button means moving its dot
 * too. The grid leaves room for five cells in a row, which GeneralSys sets as its column count.
 */
import { box, button, hbox, label, layout, layoutClass, list, row } from '../../../engine';
import type { XiaKeInfo } from '../../../proto';
import { body, innerPanel, name, progressBar, quietButton, redDot, secondButton } from '../../../ui/widgets/look';
import type { GeneralHead1 } from './GeneralHead1';
import heroCell from './GeneralHead1.ui';

/**
 * The index is the job number that GeneralSys filters by, with 全部 at 0 for no filter. A seventh
 * entry would also need the count of 6 in the row and the list in jobButtons raised.
 */
const JOBS = ['全部', '攻', '盾', '疗', '辅', '控'];

/** Stands on the paper of a half-screen view, which begins at y 420. */
const ui = layout('uilayer/general/GeneralSys.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _xiayi: innerPanel(
        { x: 32, y: 486, width: 836, height: 92 },
        {
          _level: hbox(
            { x: 24, width: 122, height: 92, space: 8 },
            {
              _caption: body('侠义', { height: 92, valign: 'middle' }),
              lb_lv: name('', { height: 92, valign: 'middle', fontSize: 38 }),
            },
          ),
          _bar: progressBar({ x: 156, y: 34, width: 351 }),
          btn_xyUp: secondButton('提升', { small: true, x: 530, y: 13, width: 130 }),
          img_xyRed: redDot(660, { y: 8 }),
          lbl_genNum: label('', {
            x: 670,
            width: 148,
            height: 92,
            align: 'right',
            valign: 'middle',
            fontSize: 26,
            color: '#74746a',
          }),
        },
      ),
      _jobs: row(
        'btn_type_',
        6,
        140,
        (index) =>
          button('res/common/button/vq_tabbtn_02.png', {
            width: 132,
            height: 62,
            states: 2,
            fitAs: 'tabs',
            sliceGrid: '18,18,14,18',
            label: JOBS[index]!,
            labelFont: 'serif',
            labelBold: true,
            labelSize: 27,
            labelColors: '#d5ddd4,#d5ddd4,#b33b2b',
          }),
        { x: 34, y: 594, first: 0 },
      ),
      list_item: list<GeneralHead1, XiaKeInfo>({
        x: 43,
        y: 668,
        width: 814,
        height: 644,
        cell: heroCell,
        spaceX: 16,
        spaceY: 8,
      }),
      _foot: box(
        { y: 1328, width: 900, height: 84 },
        {
          btn_zhaomu: quietButton('客栈', { x: 36, width: 250 }),
          btn_tj: quietButton('图鉴', { x: 324, width: 250 }),
          img_tjRed: redDot(574),
          btn_buzhen: secondButton('布阵', { x: 612, width: 250 }),
          img_red_buzhen: redDot(862),
        },
      ),
    },
  ),
});
/**
 * The tabs are 132 wide at a step of 140, which leaves gaps of 8 and ends the sixth at 34 + 5 *
 * 140 + 132 = 866, just inside the panel's right edge at 868.
 */
export default ui;
export class GeneralSysUI extends layoutClass<typeof ui>('uilayer/general/GeneralSys.scene') {}
