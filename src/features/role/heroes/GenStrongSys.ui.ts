/*
 * Lays out the hero screen from top to bottom: the place with the standing hero, the tabs, the
 * paper on which the pages are drawn, and the list of heads. The signs for other screens run down
 * the right side, and the name plate and stars down the left. Most heights are measured from the
 * upper edge of the paper. The parts inside the low box belong together and keep their distances
 * to one another.
 */
import { box, button, hbox, image, layout, layoutClass, list, row, sprite } from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import { body, name, namedSign, paper, plaque, redDot, tabButton, windowFrame } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import type { GeneralHead1 } from './GeneralHead1';
import heroCell from './GeneralHead1.ui';

/**
 * The captions of the tabs in page order; GenStrongSys uses the same index for its pages.
 */
const PAGES = ['属性', '经脉', '功法', '悟道', '衣装'];
/**
 * Tabs are 154 wide, which leaves 8 between two of them. Their red dots use the same pitch and
 * start, so each dot stays at the corner of its tab.
 */
const TAB_PITCH = 162;
/**
 * The tabs begin 62 above this edge, and spr_content begins right at it, so the pages move along
 * when it changes.
 */
const PAPER_Y = 934;
/**
 * The same height as the layouts of the level and meridian pages. The paper ends at 934 + 454 =
 * 1388, just above the list of heads at 1392.
 */
const PAPER_HEIGHT = 454;
/**
 * Where the hero's feet stand. It is shared with GenStrongSys, which sets the figure's height anew
 * with every page and has to return to this line.
 */
export const FEET = 836;

/**
 * Both rows of the tabs count from 0, which gives btn_func0 to btn_func4 and img_funcRed0 to
 * img_funcRed4, the names GenStrongSys reads.
 */
const ui = layout('uilayer/general/GenStrongSys.scene', 900, 1600, {
  root: windowFrame('侠客', {
    _framePaper: box({ visible: false }),
    _place: room('town', { height: PAPER_Y - 104 }, { deepens: 'true' }),
    // Tall screens show more of the place, and no empty paper.
    _low: low({
      _paper: paper({ x: 16, y: PAPER_Y, width: 868, height: PAPER_HEIGHT, fitAs: 'paper' }),
      spr_xiake: sprite({ x: 450, y: FEET }),
      btn_left: button('res/common/element/jiantou_left.png', { x: 150, y: 460, width: 60, height: 60 }),
      btn_right: button('res/common/element/jiantou_right.png', { x: 690, y: 460, width: 60, height: 60 }),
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
      btn_yuanfen: namedSign('res/common/funcicon/yuanfen.png', '缘分', 80, { x: 34, y: 668 }),
      img_yuanfenRed: redDot(114, { y: 664 }),
      _tabs: row('btn_func', 5, TAB_PITCH, (index) => tabButton(PAGES[index]!, { width: 154 }), {
        x: 48,
        y: PAPER_Y - 62,
        first: 0,
      }),
      _tabReds: row('img_funcRed', 5, TAB_PITCH, () => redDot(154), { x: 48, y: PAPER_Y - 62, first: 0 }),
      spr_content: sprite({ x: 16, y: PAPER_Y }),
      list_gen: list<GeneralHead1>({ x: 14, y: 1392, width: 872, height: 206, cell: heroCell, spaceX: 14 }),
    }),
    img_name: image(
      'res/main/mingpai_3.png',
      { x: 40, y: 148 },
      {
        lb_name: name('', {
          x: 12,
          y: 26,
          width: 36,
          height: 172,
          align: 'center',
          color: '#f0ddac',
          fontSize: 27,
          leading: -7,
          upright: true,
          overflow: 'shrink',
        }),
      },
    ),
    spr_star: sprite({ x: 70, y: 392 }),
    img_buzhen: namedSign('res/common/funcicon/buzhen.png', '布阵', 88, { x: 784, y: 134 }),
    img_buzhenRed: redDot(874, { y: 130 }),
    img_bond: namedSign('res/common/funcicon/guanxi.png', '助阵', 88, { x: 784, y: 280 }),
    img_bondRed: redDot(874, { y: 276 }),
    btn_shenbing: namedSign('res/common/funcicon/shenbing.png', '神兵', 88, { x: 784, y: 426 }),
    img_shenbingRed: redDot(874, { y: 422 }),
    btn_secret: namedSign('res/common/funcicon/juexue.png', '绝学', 88, { x: 784, y: 572 }),
    img_secretRed: redDot(874, { y: 568 }),
    img_juex: namedSign('res/common/funcicon/juexing.png', '觉醒', 88, { x: 784, y: 718 }),
    img_juexRed: redDot(874, { y: 714 }),
  }),
});
export default ui;
export class GenStrongSysUI extends layoutClass<typeof ui>('uilayer/general/GenStrongSys.scene') {}
