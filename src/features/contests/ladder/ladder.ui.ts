/*
 * Describes the ladder's screens as data: each `layout` call gives a scene path, a size and a tree
 * of named nodes, and `layoutClass` makes a typed class of it. The names are the contract with the
 * screen classes, which read even nested nodes such as `red_report` straight from `ui`; a name
 * must therefore be unique within its layout, and renaming it means changing its readers too.
 * Names with a leading underscore are mere decoration or grouping that these screens don't touch.
 * Each path is written twice, in the layout and in its class, and both must stay equal.
 */
import { htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { REPORTS_SIZE, reportsFrame } from '../../../kits/people/Reports.ui';
import { eventRanks, RANKS_SIZE } from '../../../ui/widgets/EventRanks.ui';
import {
  body,
  hint,
  listRow,
  mainButton,
  name,
  namedSign,
  plaque,
  popupFrame,
  redDot,
  secondButton,
  tabButton,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import offerRow from '../../../ui/widgets/OfferRow.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

const SIGN = 'res/common/funcicon/';

/** An opponent in the yard, his feet on the origin of `sp_model`. */
const opponent = layout('uilayer/ydcontest/YDContestPlayerItem.scene', 270, 400, {
  sp_content: sprite(
    { x: 135 },
    {
      sp_model: sprite({ y: 300 }),
      _plate: plaque({ x: -110, y: 312, width: 220, height: 88 }),
      lb_name: name('', {
        on: 'night',
        x: -108,
        y: 316,
        width: 216,
        align: 'center',
        fontSize: 26,
        overflow: 'shrink',
      }),
      lb_power: body('', { on: 'night', x: -108, y: 356, width: 216, align: 'center', fontSize: 26 }),
      lb_faction: body('', { x: -108, y: 402, width: 216, align: 'center' }),
      img_extra: image('res/common/element/vq_up.png', { x: 68, y: 250, width: 40, height: 40 }),
    },
  ),
});
/**
 * The cell flips by scaling `sp_content` to width 0. That container stands at x 135, half of the
 * 270 wide cell, and its children are placed around its origin, so the card folds towards its
 * middle and not towards its left edge.
 */
export class YDContestPlayerItemUI extends layoutClass<typeof opponent>(
  'uilayer/ydcontest/YDContestPlayerItem.scene',
) {}

/**
 * `lb_count` and `lb_cd` share one box, as the count is blank without tries and the countdown is
 * blank with them. `sp_players` is the origin of the grid: with columns 326 apart and cells 270
 * wide, the middle column is centred at -11 + 326 + 135 = 450, half of the screen's 900. Changing
 * the offset, the cell width or `CELL` in the screen class moves the figures off their rings.
 */
const ui = layout('uilayer/ydcontest/YDContest.scene', 900, 1600, {
  root: sceneFrame('应季会武', 'res/contest/place_yard_1140x2300.jpg', {
    _state: plaque({ x: 30, y: 132, width: 840, height: 116 }),
    lb_rank: name('', { on: 'night', x: 60, y: 146, fontSize: 30 }),
    lb_score: body('', { on: 'night', x: 60, y: 196 }),
    lb_time: htmlLabel('', { x: 400, y: 148, width: 440, align: 'right', fontSize: 26, color: '#e9e7dd', leading: 8 }),
    // Everybody stands in a ring of the yard, which doesn't move with the screen.
    sp_players: sprite({ x: -11, y: 420 }),
    _low: low({
      _tries: plaque({ x: 230, y: 1312, width: 440, height: 60 }),
      lb_count: name('', { on: 'night', x: 230, y: 1312, width: 370, height: 60, align: 'center', valign: 'middle' }),
      lb_cd: body('', { on: 'night', x: 230, y: 1312, width: 370, height: 60, align: 'center', valign: 'middle' }),
      btn_add: secondButton('加', { x: 604, y: 1316, width: 60, height: 52, small: true, labelSize: 26 }),
      btn_zhen: namedSign(`${SIGN}mingdan.png`, '布阵', 92, { x: 54, y: 1390 }),
      btn_report: namedSign(`${SIGN}renwu.png`, '战报', 92, { x: 194, y: 1390 }, { red_report: redDot(92) }),
      btn_rank: namedSign(`${SIGN}rank.png`, '排行', 92, { x: 334, y: 1390 }),
      btn_reward: namedSign(`${SIGN}gift.png`, '奖赏', 92, { x: 474, y: 1390 }, { red_reward: redDot(92) }),
      spr_eff: sprite({ x: 520, y: 1436 }),
      _done: plaque(
        { x: 476, y: 1518, width: 88, height: 40 },
        { lb_done: body('', { on: 'night', width: 88, height: 40, align: 'center', valign: 'middle' }) },
      ),
      btn_shop: namedSign(`${SIGN}shop.png`, '商铺', 92, { x: 614, y: 1390 }, { red_shop: redDot(92) }),
      btn_refresh: namedSign(`${SIGN}refresh.png`, '换一批', 92, { x: 754, y: 1390 }),
    }),
  }),
});
export class YDContestUI extends layoutClass<typeof ui>('uilayer/ydcontest/YDContest.scene') {}

/**
 * `spr_people` is indented by 42 because three portraits of 132 with two gaps of 60 take 516, and
 * 42 on either side fills the panel's 600.
 */
const challenge = layout('uilayer/ydcontest/YDContestChallengePop.scene', 720, 760, {
  root: popupFrame(
    '下场会武',
    { height: 760 },
    {
      lb_name: name('', { y: 110, width: 720, align: 'center', fontSize: 38 }),
      lb_score: body('', { y: 168, width: 720, align: 'center', color: '#964a14' }),
      pn_people: panel({ x: 60, y: 230, width: 600, height: 360 }, { spr_people: sprite({ x: 42, y: 10 }) }),
      btn_challenge: mainButton('挑战', { x: 220, y: 630 }),
    },
  ),
});
export class YDContestChallengePopUI extends layoutClass<typeof challenge>(
  'uilayer/ydcontest/YDContestChallengePop.scene',
) {}

/**
 * Size and nodes come from the shared ranking layout, which the base class `EventRanks` relies on;
 * only the title belongs to the ladder.
 */
const ranks = layout('uilayer/ydcontest/YDContestRankPop.scene', RANKS_SIZE.width, RANKS_SIZE.height, {
  root: eventRanks('会武榜'),
});
export class YDContestRankPopUI extends layoutClass<typeof ranks>('uilayer/ydcontest/YDContestRankPop.scene') {}

/**
 * Built from the shared report frame, since `showReports` fills this popup through its `ui`.
 */
const reports = layout('uilayer/ydcontest/YDContestReportPop.scene', REPORTS_SIZE.width, REPORTS_SIZE.height, {
  root: reportsFrame('会武战报', '还没有打过，也还没有输过'),
});
export class YDContestReportPopUI extends layoutClass<typeof reports>('uilayer/ydcontest/YDContestReportPop.scene') {}

/**
 * `img_rank` has the size of the row's background and lies over it, but under the text and the
 * goods, which come later in the tree. The cell is 150 high and the background 142, which leaves a
 * gap of 8 below it.
 */
const place = layout('uilayer/ydcontest/YDContestRewardItem.scene', 762, 150, {
  _row: listRow({ width: 762, height: 142 }),
  img_rank: image('', { width: 762, height: 142, sliceGrid: '16,16,16,16' }),
  lb_rank: name('', { x: 40, height: 142, width: 220, valign: 'middle' }),
  spr_goods: sprite({ x: 270, y: 18 }),
});
export class YDContestRewardItemUI extends layoutClass<typeof place>('uilayer/ydcontest/YDContestRewardItem.scene') {}

/**
 * Both lists take the same spot, as only one is visible at a time. The width of 762 leaves 34 on
 * each side of the popup's 830, and the lower edge at 1064 keeps clear of the tip at 1086.
 */
const LIST = { x: 34, y: 184, width: 762, height: 880, elastic: true, spaceY: 7 } as const;

/**
 * The `cell` of each list must match the class that fills it: `offerRow` goes with `OfferRow`, and
 * `place` with `YDContestRewardItem`. The red dot belongs to the first tab, the only one with
 * rewards to claim.
 */
const rewards = layout('uilayer/ydcontest/YDContestRewardPop.scene', 830, 1150, {
  root: popupFrame(
    '会武奖赏',
    { width: 830, height: 1150 },
    {
      btn_tab0: tabButton('次数', { x: 60, y: 100 }),
      btn_tab1: tabButton('个人', { x: 222, y: 100 }),
      btn_tab2: tabButton('帮会', { x: 384, y: 100 }),
      red_tab: redDot(214, { y: 96 }),
      list_tries: list({ ...LIST, cell: offerRow }),
      list_ranks: list({ ...LIST, cell: place }),
      lb_tip: hint('赛季结束时按名次寄到信箱', { y: 1086, width: 830, align: 'center' }),
    },
  ),
});
export class YDContestRewardPopUI extends layoutClass<typeof rewards>('uilayer/ydcontest/YDContestRewardPop.scene') {}
