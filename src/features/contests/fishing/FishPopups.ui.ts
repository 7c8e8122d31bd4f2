/*
 * Lays out the popups of the event, which are the nets to rob, the ranking and the log of takings,
 * together with the rows and cells they use. A row's constant stands above the popup whose list
 * names it as `cell`, because it can't be read before it is declared. The row classes are extended
 * elsewhere with a `refreshData` that fills the empty labels.
 */
import { htmlLabel, image, inner, layout, layoutClass, list, sprite } from '../../../engine';
import { eventRanks } from '../../../ui/widgets/EventRanks.ui';
import { goodsItem1 } from '../../../ui/widgets/GoodsItem.ui';
import { body, hint, listRow, name, popupFrame, secondButton } from '../../../ui/widgets/look';

/**
 * `item` is an empty sprite to which FishLootUnit adds a cell per kind, 102 apart. The fourth ends
 * at 140 + 3 × 102 + 100 = 546, short of the button at 572; a fifth would reach under it.
 */
const target = layout('uilayer/fish/FishLootUnit.scene', 760, 240, {
  _ground: listRow({ width: 760, height: 232 }),
  img_head: sprite({ x: 20, y: 18 }),
  lb_name: name('', { x: 140, y: 22, width: 210, fontSize: 27, overflow: 'shrink' }),
  lb_bp: body('', { x: 140, y: 64, width: 210, fontSize: 26 }),
  lb_score: htmlLabel('', { x: 360, y: 26, fontSize: 26, color: '#575047' }),
  lb_zl: htmlLabel('', { x: 360, y: 64, fontSize: 26, color: '#575047' }),
  item: sprite({ x: 140, y: 112 }),
  btn_loot: secondButton('抢一条', { small: true, x: 572, y: 132 }),
});
export class FishLootUnitUI extends layoutClass<typeof target>('uilayer/fish/FishLootUnit.scene') {}

/**
 * `img_sel` marks the chosen kind; FishLootUnit shows it on one cell of the row at a time.
 */
const kind = layout('uilayer/fish/FishKind.scene', 100, 100, {
  item: inner(goodsItem1, { scaleX: 0.66, scaleY: 0.66 }),
  img_sel: image('res/newbie/GG_2002.png', { x: -2, y: -2, width: 100, height: 100, sliceGrid: '60,60,60,60' }),
});
export class FishKindUI extends layoutClass<typeof kind>('uilayer/fish/FishKind.scene') {}

/**
 * The list shows four whole rows and part of a fifth: 4 × 240 and three gaps of 4 make 972 of
 * 1030.
 */
const loot = layout('uilayer/fish/FishLoot.scene', 840, 1260, {
  root: popupFrame(
    '抢鱼',
    { width: 840, height: 1260 },
    {
      lb_num: htmlLabel('', { x: 46, y: 112, fontSize: 28, color: '#575047' }),
      btn_ref: secondButton('刷新', { small: true, x: 620, y: 96 }),
      lst_unit: list({ x: 40, y: 180, width: 760, height: 1030, cell: target, spaceY: 4 }),
      img_none: hint('水面上只有你一个人', { y: 600, width: 840, align: 'center', fontSize: 28 }),
    },
  ),
});
export class FishLootUI extends layoutClass<typeof loot>('uilayer/fish/FishLoot.scene') {}

const rank = layout('uilayer/fish/FishRank.scene', 840, 1260, { root: eventRanks('垂钓排行') });
export class FishRankUI extends layoutClass<typeof rank>('uilayer/fish/FishRank.scene') {}

/**
 * `lb_date` has its own line above the time. The row stays 92 high when the date is empty, so rows
 * of the same day are spaced like the others.
 */
const record = layout('uilayer/fish/FishLootLogUnit.scene', 640, 92, {
  lb_date: hint('', { fontSize: 24 }),
  lb_time: body('', { y: 34, fontSize: 26 }),
  lb_cnt: htmlLabel('', {
    x: 90,
    y: 34,
    width: 540,
    height: 54,
    fontSize: 26,
    color: '#45516b',
    wordWrap: true,
    overflow: 'shrink',
  }),
});
export class FishLootLogUnitUI extends layoutClass<typeof record>('uilayer/fish/FishLootLogUnit.scene') {}

/**
 * `lb_zwrz` starts hidden, so the log isn't called empty before the records have come.
 */
const log = layout('uilayer/fish/FishLootLog.scene', 720, 960, {
  root: popupFrame(
    '掠夺日志',
    { height: 960 },
    {
      pn_cnt: list({ x: 40, y: 104, width: 640, height: 810, cell: record }),
      lb_zwrz: hint('还没有人动过谁的鱼', { y: 470, width: 720, align: 'center', fontSize: 27, visible: false }),
    },
  ),
});
export class FishLootLogUI extends layoutClass<typeof log>('uilayer/fish/FishLootLog.scene') {}
