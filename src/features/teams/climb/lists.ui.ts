/*
 * Lays out the windows for targets, ranking and shop, and the row that the list of targets
 * repeats. The ranking and the shop take their cells from shared layouts, so a change to those
 * cells reaches beyond the climb.
 */
import { htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import { goodsCard } from '../../../kits/kinds/ShopPage.ui';
import rankRow from '../../../ui/widgets/EventRankRow.ui';
import { hint, innerPanel, listRow, name, popupFrame, windowFrame } from '../../../ui/widgets/look';

/**
 * As wide as the list that repeats it, 740. The panel is 150 high, so spr_item at y 75 marks its
 * middle.
 */
const row = layout('uilayer/yongchuang/YongChgTargetUnit.scene', 740, 156, {
  _row: listRow({ width: 740, height: 150 }),
  lb_ceng: htmlLabel('', {
    x: 30,
    width: 150,
    height: 150,
    valign: 'middle',
    fontSize: 30,
    bold: true,
    color: '#1b2326',
  }),
  spr_item: sprite({ x: 380, y: 75 }),
  img_yet: image('', { x: 586, y: 24, width: 140, height: 100 }),
});
export class YongChgTargetUnitUI extends layoutClass<typeof row>('uilayer/yongchuang/YongChgTargetUnit.scene') {}

const targets = layout('uilayer/yongchuang/YongChgTarget.scene', 820, 860, {
  root: popupFrame(
    '登楼目标',
    { width: 820, height: 860 },
    {
      _hint: hint('到了那一层，点一下礼物便是你的', { y: 108, width: 820, align: 'center' }),
      list_rank: list({ x: 40, y: 156, width: 740, height: 660, cell: row, elastic: true, spaceY: 6 }),
    },
  ),
});
export class YongChgTargetUI extends layoutClass<typeof targets>('uilayer/yongchuang/YongChgTarget.scene') {}

/**
 * The player's own place stands below the list and doesn't scroll with it. The list ends at 116 +
 * 890 = 1006, the caption follows at 1020, and the panel reaches from 1060 to 1212.
 */
const ranks = layout('uilayer/yongchuang/YongChgRank.scene', 840, 1260, {
  root: popupFrame(
    '登楼榜',
    { width: 840, height: 1260 },
    {
      lst_cnt: list({
        x: 40,
        y: 116,
        width: 760,
        height: 890,
        cell: rankRow,
        elastic: true,
        spaceY: 2,
      }),
      _own: name('我的名次', { x: 46, y: 1020, fontSize: 26 }),
      _mine: innerPanel({ x: 32, y: 1060, width: 776, height: 152 }),
      sp_my: sprite({ x: 40, y: 1072 }),
    },
  ),
});
export class YongChgRankUI extends layoutClass<typeof ranks>('uilayer/yongchuang/YongChgRank.scene') {}

/**
 * Two columns share the 820 with a gap of 8, which leaves (820 - 8) / 2 = 406 for a card.
 */
const shop = layout('uilayer/yongchuang/YongChgShop.scene', 900, 1600, {
  root: windowFrame(
    '登塔换物',
    {
      lb_note: hint('', { x: 40, y: 484, width: 820, align: 'center' }),
      list_items: list({
        x: 40,
        y: 530,
        width: 820,
        height: 930,
        cell: goodsCard,
        elastic: true,
        repeatX: 2,
        spaceX: 8,
        spaceY: 12,
      }),
    },
    { place: 'terrace', placeHeight: 380, paperY: 456, paperHeight: 1030 },
  ),
});
export class YongChgShopUI extends layoutClass<typeof shop>('uilayer/yongchuang/YongChgShop.scene') {}
