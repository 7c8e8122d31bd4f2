/*
 * Lays out the guild boss's windows and their rows: ranking, robbing, points log and inner arts.
 * Each block pairs a layout constant with an exported class for the same path. The constant gives
 * the class its node types, but only the path reaches layoutClass at run time, so the two strings
 * have to match. Row sizes sit in constants that the lists reuse, which keeps a list's height a
 * whole number of rows. Node names such as lst_cnt or lb_score are read by the window classes, so
 * renaming one here means renaming it there; those with a leading underscore are fixed decoration.
 */
import { box, htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../engine';
import {
  body,
  hint,
  innerPanel,
  listRow,
  name,
  paper,
  popupFrame,
  secondButton,
  tabButton,
} from '../../ui/widgets/look';
import { dateLine, entryLine } from '../log.ui';
import { INK } from '../parts.ui';

// ---- ranks ----

const RANK = { width: 762, height: 165 } as const;

/**
 * The row is drawn 156 high within 165, which leaves 9 between neighbours. The head is centred in
 * it: 24 above, 108 for itself, 24 below. lb_noreward runs from 504 to 704, so its middle falls on
 * the x of reward, 604.
 */
const rank = layout('uilayer/factionboss/FactionBossRankUnit.scene', RANK.width, RANK.height, {
  _row: listRow({ width: RANK.width, height: 156 }),
  img_rank: image('', { width: RANK.width, height: 156, sliceGrid: '16,16,16,16', visible: false }),
  lb_rank: name('', { x: 6, width: 92, height: 156, align: 'center', valign: 'middle', overflow: 'shrink' }),
  spr_headroot: box({ x: 104, y: 24, width: 108, height: 108 }),
  spr_nameoff: sprite(
    {},
    {
      lb_name: name('', { x: 226, y: 38, width: 220, fontSize: 27, overflow: 'shrink' }),
      lb_score: htmlLabel('', { x: 226, y: 84, width: 220, fontSize: 23, color: INK }),
    },
  ),
  lb_xwyd: hint('虚位以待', { x: 226, height: 156, valign: 'middle', fontSize: 26 }),
  reward: sprite({ x: 604, y: 78 }),
  lb_noreward: hint('暂无奖励', { x: 504, width: 200, height: 156, align: 'center', valign: 'middle', fontSize: 23 }),
});
export class FactionBossRankUnitUI extends layoutClass<typeof rank>('uilayer/factionboss/FactionBossRankUnit.scene') {}

const WIDE = { width: 840, height: 1330 } as const;

/**
 * Five rows make the list 825 high, from 196 to 1021, just above the caption at 1042; a sixth row
 * has to be scrolled to. The own line starts at 1100 and its 156 end at 1256, inside the ground
 * that reaches 1272.
 */
const ranks = layout('uilayer/factionboss/FactionBossRankPop.scene', WIDE.width, WIDE.height, {
  root: popupFrame('江湖首领榜', WIDE, {
    btn_rankgr: tabButton('个人', { x: 39, y: 118, width: 190 }),
    btn_rankbh: tabButton('帮会', { x: 237, y: 118, width: 190 }),
    lb_title_name: hint('', { x: 460, y: 140, width: 340, align: 'right', fontSize: 24 }),
    lst_cnt: list({ x: 39, y: 196, width: RANK.width, height: 5 * RANK.height }),
    _own: name('我的名次', { x: 44, y: 1042, fontSize: 26 }),
    _ground: innerPanel({ x: 30, y: 1086, width: 780, height: 186 }),
    spr_own: sprite({ x: 39, y: 1100 }),
    lb_wjrbh: hint('还没有加入帮会', { y: 1044, width: 800, align: 'right', fontSize: 24 }),
  }),
});
export class FactionBossRankPopUI extends layoutClass<typeof ranks>('uilayer/factionboss/FactionBossRankPop.scene') {}

// ---- robbing ----

const ROB = { width: 762, height: 116 } as const;

/**
 * Drawn 108 high within 116, so rows stand 8 apart.
 */
const target = layout('uilayer/factionboss/FactionBossRobItem.scene', ROB.width, ROB.height, {
  _row: listRow({ width: ROB.width, height: 108 }),
  img_rank: image('', { width: ROB.width, height: 108, sliceGrid: '16,16,16,16', visible: false }),
  lb_rank: name('', { x: 6, width: 84, height: 108, align: 'center', valign: 'middle' }),
  lb_name: name('', { x: 102, y: 16, width: 210, fontSize: 27, overflow: 'shrink' }),
  lb_faction: body('', { x: 102, y: 60, fontSize: 22 }),
  _score: hint('积分', { x: 322, y: 22 }),
  lb_score: name('', { x: 376, y: 14, fontSize: 26 }),
  _power: hint('战力', { x: 322, y: 62 }),
  lb_power: body('', { x: 376, y: 60 }),
  btn_rob: secondButton('抢', { x: 578, y: 20, small: true }),
});
export class FactionBossRobItemUI extends layoutClass<typeof target>('uilayer/factionboss/FactionBossRobItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function nothing(text: string) {
  // The hint spans the full 840 of both windows that use it, which centres the text in them.
  return sprite({ y: 560 }, { _none: hint(text, { width: 840, align: 'center', fontSize: 26 }) });
}

/**
 * Eight rows of 116 make 928, so the list ends at 1064 of 1130.
 */
const robbing = layout('uilayer/factionboss/FactionBossRobPop.scene', 840, 1130, {
  root: popupFrame(
    '抢积分',
    { width: 840, height: 1130 },
    {
      list_items: list({ x: 39, y: 136, width: ROB.width, height: 8 * ROB.height }),
      img_empty: nothing('台下一个人也没有'),
    },
  ),
});
export class FactionBossRobPopUI extends layoutClass<typeof robbing>('uilayer/factionboss/FactionBossRobPop.scene') {}

const date = layout('uilayer/factionboss/FactionBossDateUnit.scene', 740, 43, dateLine());
export class FactionBossDateUnitUI extends layoutClass<typeof date>('uilayer/factionboss/FactionBossDateUnit.scene') {}

const entry = layout('uilayer/factionboss/FactionBossLogUnit.scene', 740, 60, entryLine());
export class FactionBossLogUnitUI extends layoutClass<typeof entry>('uilayer/factionboss/FactionBossLogUnit.scene') {}

/**
 * The panel is 740 wide, the same as the date and entry units, so it needs to scroll only up and
 * down. It ends at 954 of 1000.
 */
const log = layout('uilayer/factionboss/FactionBossLog.scene', 840, 1000, {
  root: popupFrame(
    '积分来去',
    { width: 840, height: 1000 },
    {
      pn_cnt: panel({ x: 50, y: 124, width: 740, height: 830, vertical: true, elastic: true }),
      img_empty: nothing('没抢过，也没被抢过'),
    },
  ),
});
export class FactionBossLogUI extends layoutClass<typeof log>('uilayer/factionboss/FactionBossLog.scene') {}

// ---- inner arts ----

const art = layout('uilayer/factionboss/FactionBossXinFa.scene', 64, 64, {
  img_xf: image('', { width: 64, height: 64, mouseEnabled: true }),
});
export class FactionBossXinFaUI extends layoutClass<typeof art>('uilayer/factionboss/FactionBossXinFa.scene') {}

/**
 * btn_any is larger than the layout on all sides, from -120 to 1020 across and from -200 to 1827
 * down, so it also takes touches beside the 900 by 1600 area. The text keeps 32 free at left and
 * right: 540 less 32 and 476.
 */
const tip = layout('uilayer/factionboss/FactionBossXinFaTip.scene', 900, 1600, {
  btn_any: box({ x: -120, y: -200, width: 1140, height: 2027, mouseEnabled: true }),
  imgBack: paper(
    { width: 540, height: 100 },
    { laDes: htmlLabel('', { x: 32, y: 28, width: 476, fontSize: 24, color: INK, wordWrap: true }) },
  ),
});
export class FactionBossXinFaTipUI extends layoutClass<typeof tip>('uilayer/factionboss/FactionBossXinFaTip.scene') {}
