/*
 * Describes the windows around the boss fight as data: ranks, robbing, the score log, and the
 * inner art with its tip. Each layout names its children, and layoutClass turns it into a class
 * whose fields carry those names, which the window code then fills. Places and sizes are fixed
 * here, except where code changes them at run time, as with the height of the tip.
 */
import { box, htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { eventRanks } from '../../../ui/widgets/EventRanks.ui';
import { body, hint, listRow, name, paper, popupFrame, secondButton } from '../../../ui/widgets/look';
import { dateLine, entryLine } from '../log.ui';
import { INK } from '../parts.ui';

// ---- ranks ----

const ranks = layout('uilayer/factionboss/FactionBossRankPop.scene', 840, 1260, { root: eventRanks('江湖首领榜') });
export class FactionBossRankPopUI extends layoutClass<typeof ranks>('uilayer/factionboss/FactionBossRankPop.scene') {}

// ---- robbing ----

const ROB = { width: 762, height: 116 } as const;

/**
 * The order of the children is the order of drawing: the metal ground lies over the plain row and
 * under the texts. It starts hidden and appears through showPlace.
 */
const target = layout('uilayer/factionboss/FactionBossRobItem.scene', ROB.width, ROB.height, {
  _row: listRow({ width: ROB.width, height: 108 }),
  img_rank: image('', { width: ROB.width, height: 108, sliceGrid: '16,16,16,16', visible: false }),
  lb_rank: name('', { x: 6, width: 84, height: 108, align: 'center', valign: 'middle' }),
  lb_name: name('', { x: 102, y: 16, width: 210, fontSize: 27, overflow: 'shrink' }),
  lb_faction: body('', { x: 102, y: 60, fontSize: 26 }),
  _score: hint('积分', { x: 322, y: 17 }),
  lb_score: name('', { x: 384, y: 16, fontSize: 26 }),
  _power: hint('战力', { x: 322, y: 60 }),
  lb_power: body('', { x: 384, y: 60 }),
  btn_rob: secondButton('抢', { x: 578, y: 20, small: true }),
});
export class FactionBossRobItemUI extends layoutClass<typeof target>('uilayer/factionboss/FactionBossRobItem.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function nothing(text: string) {
  // The text sits inside a sprite, so showing or hiding img_empty takes the text with it.
  return sprite({ y: 560 }, { _none: hint(text, { width: 840, align: 'center', fontSize: 26 }) });
}

/**
 * Eight rows of 116 make the list 928 high, ending at 1064 of 1130. With x 39 and a width of 762
 * it has 39 free on both sides.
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

/**
 * As wide as the panel of the log, 740, just like the entries below; a change of one width needs
 * the others changed too.
 */
const date = layout('uilayer/factionboss/FactionBossDateUnit.scene', 740, 43, dateLine());
export class FactionBossDateUnitUI extends layoutClass<typeof date>('uilayer/factionboss/FactionBossDateUnit.scene') {}

const entry = layout('uilayer/factionboss/FactionBossLogUnit.scene', 740, 60, entryLine());
export class FactionBossLogUnitUI extends layoutClass<typeof entry>('uilayer/factionboss/FactionBossLogUnit.scene') {}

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
 * The touch area reaches from -120 to 1020 and from -200 to 1827, beyond the 900 by 1600 of the
 * layout, so touches near its borders count too. The paper's height of 100 is only a start;
 * FactionBossXinFaTip sets it from the text.
 */
const tip = layout('uilayer/factionboss/FactionBossXinFaTip.scene', 900, 1600, {
  btn_any: box({ x: -120, y: -200, width: 1140, height: 2027, mouseEnabled: true }),
  imgBack: paper(
    { width: 540, height: 100 },
    { laDes: htmlLabel('', { x: 32, y: 28, width: 476, fontSize: 26, color: INK, wordWrap: true }) },
  ),
});
export class FactionBossXinFaTipUI extends layoutClass<typeof tip>('uilayer/factionboss/FactionBossXinFaTip.scene') {}
