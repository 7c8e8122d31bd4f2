/*
 * Lays out the hero window: the place with the figure in the upper part, the paper with the tabs
 * and the page in the lower. RoleStrongSys fills the named nodes and hangs the tab bar and the
 * pages into the two empty sprites, spr_tabs and spr_content.
 */
import { box, hbox, image, layout, layoutClass, sprite } from '../../../../engine';
import { room } from '../../../../framework/places/room.ui';
import { body, name, namedSign, paper, plaque, redDot, windowFrame } from '../../../../ui/widgets/look';
import { low } from '../../../../ui/widgets/low.ui';

/**
 * Top edge of the paper, from which the other heights follow: the place is 934 - 104 = 830 high,
 * and the tabs start at 934 - 256 = 678.
 */
export const PAPER_Y = 934;

/**
 * spr_content has the same corner as the paper, so a page of 868 by 642 covers it exactly. Moving
 * one means moving the other.
 */
const ui = layout('uilayer/roleinfo/RoleStrongSys.scene', 900, 1600, {
  root: windowFrame('少侠', {
    _framePaper: box({ visible: false }),
    _place: room('town', { height: PAPER_Y - 104 }, { deepens: 'true' }),
    // Tall screens show more of the place, and no empty paper.
    _low: low({
      _paper: paper({ x: 16, y: PAPER_Y, width: 868, height: 642, fitAs: 'paper' }),
      spr_role: sprite({ x: 450, y: 836 }),
      _power: plaque(
        { x: 26, y: 790, width: 236, height: 56 },
        {
          _row: hbox(
            { x: 20, width: 202, height: 56, space: 4 },
            {
              _caption: body('战力', { on: 'night', height: 56, valign: 'middle' }),
              lb_power: name('', { height: 56, valign: 'middle', color: '#f0ddac' }),
            },
          ),
        },
      ),
      spr_tabs: sprite({ y: PAPER_Y - 256 }),
      spr_content: sprite({ x: 16, y: PAPER_Y }),
    }),
    _plate: image(
      'res/main/mingpai_3.png',
      { x: 42, y: 148, width: 64, height: 280, sliceGrid: '40,20,60,20' },
      {
        lb_name: name('', {
          x: 14,
          y: 26,
          width: 36,
          height: 240,
          align: 'center',
          color: '#f0ddac',
          fontSize: 32,
          leading: -8,
          upright: true,
          overflow: 'shrink',
        }),
      },
    ),
    btn_shenbing: namedSign('res/common/funcicon/shenbing.png', '神兵', 92, { x: 782, y: 150 }),
    img_shenbingRed: redDot(874, { y: 146 }),
  }),
});
export default ui;
export class RoleStrongSysUI extends layoutClass<typeof ui>('uilayer/roleinfo/RoleStrongSys.scene') {}
