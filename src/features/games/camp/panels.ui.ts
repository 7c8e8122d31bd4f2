/*
 * Lays out the panels around the camp battle: the helpers to be called with the cell for one of
 * them, the ranking, the picture of the outcome and the final result. Each `layout` call describes
 * a tree of nodes under a scene path, and `layoutClass` gives the exported class its fields from
 * the type of that tree. The path is written in both calls and has to be the same in both.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import rankRow from '../../../ui/widgets/EventRankRow.ui';
import { body, hint, innerPanel, itemCell, name, popupFrame } from '../../../ui/widgets/look';

/**
 * Shared by the cell, its ground and its button, so that a press anywhere on the card counts.
 */
const TOOL = { width: 250, height: 300 } as const;

/**
 * `lb_own` runs across the same row as the picture and number of the cost, so they would cover
 * each other if all were visible.
 */
const tool = layout('uilayer/sgame/battlelight/BatLightToolsUnit.scene', TOOL.width, TOOL.height, {
  img_ground: image('', { ...TOOL, sliceGrid: '20,20,20,20' }),
  sp_item: itemCell({ x: 59, y: 24 }),
  lb_npc: htmlLabel('', { x: 6, y: 176, width: 238, align: 'center', fontSize: 26, bold: true }),
  img_cost: image('', { x: 72, y: 232, width: 44, height: 44 }),
  lb_cost: name('', { x: 122, y: 236, width: 110, fontSize: 27 }),
  lb_own: body('用行囊里的', { y: 240, width: TOOL.width, align: 'center', fontSize: 26 }),
  btn_use: box({ ...TOOL, mouseEnabled: true }),
});
export class BatLightToolsUnitUI extends layoutClass<typeof tool>(
  'uilayer/sgame/battlelight/BatLightToolsUnit.scene',
) {}

/**
 * Three cells of 250 with two gaps of 10 take 770 of the 780, and two rows of 300 take 610 of the
 * 620. A change of `TOOL` has to be carried over here by hand.
 */
const tools = layout('uilayer/sgame/battlelight/BatLightTools.scene', 840, 800, {
  root: popupFrame(
    '召唤帮手',
    { width: 840, height: 800 },
    {
      _note: body('拿样东西请人来，他们打下的积分都算你的。', { y: 100, width: 840, align: 'center' }),
      list: list({
        x: 35,
        y: 148,
        width: 3 * 260,
        height: 2 * 310,
        repeatX: 3,
        spaceX: 10,
        spaceY: 10,
      }),
    },
  ),
});
export class BatLightToolsUI extends layoutClass<typeof tools>('uilayer/sgame/battlelight/BatLightTools.scene') {}

/**
 * The player's own row stands below the list at the same x, so that its columns meet the same
 * headings. It begins 12 below the top of its panel.
 */
const ranks = layout('uilayer/sgame/battlelight/BatLightRank.scene', 840, 1180, {
  root: popupFrame(
    '战功榜',
    { width: 840, height: 1180 },
    {
      _rank: hint('排名', { x: 66, y: 102 }),
      _player: hint('玩家', { x: 256, y: 102 }),
      _award: hint('获胜可得', { x: 590, y: 102 }),
      lst_cnt: list({ x: 40, y: 140, width: 760, height: 790, cell: rankRow, spaceY: 2 }),
      _own: name('我的排名', { x: 46, y: 948, fontSize: 26 }),
      _mine: innerPanel({ x: 32, y: 986, width: 776, height: 152 }),
      sp_my: sprite({ x: 40, y: 998 }),
    },
  ),
});
export class BatLightRankUI extends layoutClass<typeof ranks>('uilayer/sgame/battlelight/BatLightRank.scene') {}

/**
 * The title is anchored at its middle on x 450, half the width, so pictures of different sizes
 * stay centred.
 */
const end = layout('uilayer/sgame/battlelight/BatLightVicDef.scene', 900, 700, {
  root: box(
    { width: 900, height: 700 },
    {
      img_bg: image('', { y: 60, width: 900, height: 480 }),
      img_camp: image('', { x: 60, y: 180, width: 150, height: 190 }),
      img_title: image('', { x: 450, y: 70, anchorX: 0.5, anchorY: 0.5 }),
      lb_text: name('', {
        on: 'night',
        y: 500,
        width: 900,
        align: 'center',
        fontSize: 32,
      }),
      _next: hint('点一下，看战果', { on: 'night', y: 560, width: 900, align: 'center' }),
    },
  ),
});
export class BatLightVicDefUI extends layoutClass<typeof end>('uilayer/sgame/battlelight/BatLightVicDef.scene') {}

/**
 * Built like the ranking, with the headings 100 lower to make room for the text above them. The
 * list is shorter for it and ends at 238 + 658 = 896, before the title of the own row.
 */
const result = layout('uilayer/sgame/battlelight/BatLightResult.scene', 840, 1160, {
  root: popupFrame(
    '今夜战果',
    { width: 840, height: 1160 },
    {
      lb_text: htmlLabel('', {
        x: 40,
        y: 104,
        width: 760,
        align: 'center',
        fontSize: 26,
        color: '#2b3538',
        leading: 10,
      }),
      _rank: hint('排名', { x: 66, y: 202 }),
      _player: hint('玩家', { x: 256, y: 202 }),
      _award: hint('奖励', { x: 610, y: 202 }),
      lst_cnt: list({ x: 40, y: 238, width: 760, height: 658, cell: rankRow, spaceY: 2 }),
      _own: name('我的排名', { x: 46, y: 924, fontSize: 26 }),
      _mine: innerPanel({ x: 32, y: 962, width: 776, height: 152 }),
      sp_my: sprite({ x: 40, y: 974 }),
    },
  ),
});
export class BatLightResultUI extends layoutClass<typeof result>('uilayer/sgame/battlelight/BatLightResult.scene') {}
