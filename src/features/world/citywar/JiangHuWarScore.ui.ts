/*
 * Declares the scene of the war score, the cell for one step of its path and the popup that shows
 * a step's rewards. The window holds both tabs at once, in box_score and box_rank, and
 * JiangHuWarScore switches between them. The cell's measures are repeated as numbers in
 * JiangHuWarScoreItem, which computes positions from them, so both places must change together.
 */
import { box, image, layout, layoutClass, list, sprite } from '../../../engine';
import rankRow from '../../../ui/widgets/EventRankRow.ui';
import {
  body,
  innerPanel,
  name,
  plaque,
  popupFrame,
  secondButton,
  tabButton,
  windowFrame,
} from '../../../ui/widgets/look';

/** A step of the path, and the way that leads to it. */
const step = layout('uilayer/jianghu/war/JiangHuWarScoreItem.scene', 240, 231, {
  img_way: image('res/common/element/vq_progressbg.png', { height: 20, sliceGrid: '8,12,8,12' }),
  _plate: image('res/common/element/vq_innerpanel.png', {
    x: 44,
    y: 20,
    width: 152,
    height: 196,
    sliceGrid: '16,16,16,16',
  }),
  sp_good: sprite({ x: 62, y: 30 }),
  lb_num: name('', { x: 44, y: 162, width: 152, align: 'center', fontSize: 28 }),
  btn_box: box({ x: 44, y: 20, width: 152, height: 196 }),
});
export class JiangHuWarScoreItemUI extends layoutClass<typeof step>('uilayer/jianghu/war/JiangHuWarScoreItem.scene') {}

/**
 * The layers sp_way and sp_item share one origin, so a position computed for a step also holds for
 * its way. Three columns of 240 fill 720 and leave 90 on both sides; four rows of 231 end at 300 +
 * 924 = 1224, just above the hint at 1256. The own row has the same x as the list, which keeps
 * their columns in line.
 */
const ui = layout('uilayer/jianghu/war/JiangHuWarScore.scene', 900, 1600, {
  root: windowFrame(
    '战功',
    {
      btn_score: tabButton('奖励', { x: 52, y: 190, width: 170 }),
      btn_rank: tabButton('排行', { x: 230, y: 190, width: 170 }),
      _plate: plaque({ x: 560, y: 190, width: 286, height: 58 }),
      _today: body('今日战功', { x: 580, y: 204, on: 'night' }),
      lb_num: name('0', { x: 696, y: 199, width: 130, align: 'right', on: 'night', fontSize: 32 }),
      box_score: sprite(
        {},
        {
          sp_way: sprite({ x: 90, y: 300 }),
          sp_item: sprite({ x: 90, y: 300 }),
          _hint: body('打一架，记一笔；打输了也记。', { y: 1256, width: 900, align: 'center' }),
        },
      ),
      box_rank: sprite(
        {},
        {
          list_item: list({ x: 70, y: 290, width: 760, height: 850, cell: rankRow, spaceY: 2 }),
          _mine: innerPanel({ x: 58, y: 1160, width: 784, height: 152 }),
          sp_my: sprite({ x: 70, y: 1172 }),
        },
      ),
      btn_shop: secondButton('战功铺', { x: 310, y: 1410 }),
    },
    { help: true, place: 'guild', placeHeight: 176, short: true },
  ),
});
export default ui;
export class JiangHuWarScoreUI extends layoutClass<typeof ui>('uilayer/jianghu/war/JiangHuWarScore.scene') {}

/**
 * The goods are placed at x 360, the middle of the 720 wide popup.
 */
export const tip = layout('uilayer/jianghu/war/JiangHuWarScoreTip.scene', 720, 470, {
  root: popupFrame(
    '奖励',
    { height: 470 },
    {
      sp_good: sprite({ x: 360, y: 220 }),
      btn_ok: secondButton('知道了', { x: 220, y: 346 }),
    },
  ),
});

export class JiangHuWarScoreTipUI extends layoutClass<typeof tip>('uilayer/jianghu/war/JiangHuWarScoreTip.scene') {}
