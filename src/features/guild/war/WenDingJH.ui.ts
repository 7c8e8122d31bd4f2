/*
 * Describes how the windows of the guilds' war look: the controls over the field, the list of
 * enemies, the cracker's message and the places. Nothing here acts; texts and pictures that change
 * start empty, and the code using these classes fills them in. Rows stand before the lists that
 * name them as their cell, since the constants are read while the module loads. A layout and its
 * class must spell the same path, because the type argument is gone at runtime.
 */
import { button, htmlLabel, image, label, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { handle, hudSign, walkHud } from '../../../kits/walk/WalkHud.ui';
import { eventRanks, RANKS_SIZE } from '../../../ui/widgets/EventRanks.ui';
import {
  hint,
  innerPanel,
  name,
  paper,
  plaque,
  popupFrame,
  quietButton,
  secondButton,
  tabButton,
} from '../../../ui/widgets/look';

/**
 * The lower controls are measured from this height so that they move together: the two signs stand
 * at 1364 + 8 = 1372 and 1364 + 112 = 1476.
 */
const BAR = 1364;
const tab = (text: string, x: number) => tabButton(text, { x, y: 2, width: 164, height: 48, labelSize: 26 });

/** A thing that can be thrown, with how many the player has. */
const tool = layout('uilayer/wendingjh/WDHaveBuffUnit.scene', 145, 160, {
  btn_click: button('', { width: 145, height: 160, mouseEnabled: true }),
  img_chbg: image('res/common/element/vq_skillbg_green.png', { x: 12, width: 120, height: 120 }),
  img_icon: image('', { x: 24, y: 12, width: 96, height: 96 }),
  lb_name: name('', { y: 122, width: 145, align: 'center', on: 'night', fontSize: 26 }),
  lb_num: label('', {
    x: 12,
    y: 88,
    width: 114,
    align: 'right',
    fontSize: 26,
    bold: true,
    color: '#fbf6ea',
    stroke: 6,
    strokeColor: '#1b2326',
  }),
});
/**
 * The icon of 96 lies in the middle of the ground of 120, hence its x of 12 + (120 - 96) / 2 = 24.
 */
export class WDHaveBuffUnitUI extends layoutClass<typeof tool>('uilayer/wendingjh/WDHaveBuffUnit.scene') {}

/** Something that works on the player, and how long. */
const effect = layout('uilayer/wendingjh/WDStatusBuffUnit.scene', 75, 84, {
  _ground: plaque({ width: 75, height: 84, mouseEnabled: true }),
  img_buff: image('', { x: 12, y: 4, width: 52, height: 52 }),
  lb_time: label('', { y: 56, width: 75, align: 'center', fontSize: 26, color: '#f0ddac' }),
});
export class WDStatusBuffUnitUI extends layoutClass<typeof effect>('uilayer/wendingjh/WDStatusBuffUnit.scene') {}

/**
 * The fill lies 2 inside the track on both sides, so a complete task is 246 wide and not 250 like
 * the track. btn_click comes last and spans the whole row, so a tap on the text or the bar reaches
 * it too.
 */
const task = layout('uilayer/wendingjh/WenDingTarUnit.scene', 340, 112, {
  lb_des: htmlLabel('', { x: 6, y: 4, width: 250, fontSize: 26, leading: 3, color: '#e9e7dd', wordWrap: true }),
  spr_item: sprite({ x: 268, y: 12 }),
  _track: image('res/common/element/vq_progressbg.png', {
    x: 6,
    y: 84,
    width: 250,
    height: 18,
    sliceGrid: '8,12,8,12',
  }),
  pn_pro: image('res/common/element/vq_progress_yellow.png', {
    x: 8,
    y: 86,
    width: 246,
    height: 14,
    sliceGrid: '5,6,5,6',
  }),
  lb_pro: label('', {
    x: 6,
    y: 80,
    width: 250,
    height: 26,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    color: '#fbf6ea',
    stroke: 4,
    strokeColor: '#1b2326',
  }),
  btn_click: button('', { width: 340, height: 112, mouseEnabled: true }),
});
export class WenDingTarUnitUI extends layoutClass<typeof task>('uilayer/wendingjh/WenDingTarUnit.scene') {}

/**
 * Three tasks show at once: 3 * 112 + 2 * 2 = 340 of the list's 342. spr_tips reaches 120 past
 * both sides of the layout and stands before spr_tipscnt, so it lies under the paper and can catch
 * taps beside it. Both start hidden.
 */
const ui = layout('uilayer/wendingjh/WenDingJH.scene', 900, 1600, {
  root: walkHud('问鼎江湖', {
    top: {
      btn_tarshow: handle('任\n务', { x: 0, y: 430 }),
      spr_targ: sprite(
        { y: 368 },
        {
          spr_targcnt: sprite(
            {},
            {
              _tasks: plaque({ width: 356, height: 354, mouseEnabled: true }),
              lst_targ: list({ x: 8, y: 6, width: 340, height: 342, cell: task, spaceY: 2 }),
              btn_tarhide: handle('收\n起', { x: 354, y: 62 }),
            },
          ),
        },
      ),
    },
    panel: { btn_player: tab('个人', 12), btn_country: tab('帮会', 182) },
    bottom: {
      btn_ld: hudSign('lingdi', '大营', 34, BAR + 8),
      btn_zzlb: hudSign('mingdan', '名单', 34, BAR + 112),
      spr_buff: sprite({ x: 450, y: BAR + 42 }),
      spr_bebuff: sprite({ x: 450, y: BAR - 172 }),
      btn_fangqizy: quietButton('放下', { x: 756, y: BAR - 76, width: 130, small: true, visible: false }),
      spr_tips: button('', { x: -120, y: -450, width: 1140, height: 2100, visible: false, mouseEnabled: true }),
      spr_tipscnt: paper(
        { width: 420, height: 176, visible: false },
        {
          tips_name: name('', { x: 28, y: 22, fontSize: 29 }),
          tips_des: htmlLabel('', {
            x: 28,
            y: 70,
            width: 364,
            fontSize: 26,
            leading: 6,
            color: '#2b3538',
            wordWrap: true,
          }),
        },
      ),
    },
  }),
});
export default ui;
export class WenDingJHUI extends layoutClass<typeof ui>('uilayer/wendingjh/WenDingJH.scene') {}

/**
 * The ground is 8 shorter than the row, which with the list's space of 4 leaves 12 between two
 * grounds. spr_bebuff marks the middle of the effects, not their left edge: EnemyRow spreads the
 * icons to both sides of it, and 58 is half the ground's height.
 */
const person = layout('uilayer/wendingjh/WenDingPlayerListUnit.scene', 766, 124, {
  _ground: innerPanel({ width: 766, height: 116 }),
  lb_name: name('', { x: 30, width: 250, height: 116, valign: 'middle', fontSize: 30, overflow: 'shrink' }),
  img_res: image('', { x: 300, y: 22, width: 70, height: 70 }),
  spr_bebuff: sprite({ x: 470, y: 58 }),
  btn_op: quietButton('', { x: 574, y: 26, small: true }),
});
export class WenDingPlayerListUnitUI extends layoutClass<typeof person>(
  'uilayer/wendingjh/WenDingPlayerListUnit.scene',
) {}

/**
 * Shared by the layout, the frame and the hint, which is centred only while its width equals the
 * window's.
 */
const SIZE = { width: 830, height: 1180 } as const;

/** Whom one could fight now, the nearest first. */
const people = layout('uilayer/wendingjh/WenDingPlayerList.scene', SIZE.width, SIZE.height, {
  root: popupFrame('对面的人', SIZE, {
    lst_cnt: list({ x: 32, y: 116, width: 766, height: 1020, cell: person, spaceY: 4 }),
    lb_none: hint('', { y: 560, width: SIZE.width, align: 'center', fontSize: 27 }),
  }),
});
/**
 * Exactly eight rows fit without scrolling: 8 * 124 + 7 * 4 = 1020. A change to the row's height
 * or the space cuts the last one.
 */
export class WenDingPlayerListUI extends layoutClass<typeof people>('uilayer/wendingjh/WenDingPlayerList.scene') {}

/** Somebody has thrown a cracker. */
const bomb = layout('uilayer/wendingjh/WenDingBomb.scene', 640, 470, {
  root: popupFrame(
    '吓一跳',
    { width: 640, height: 470 },
    {
      img_good: image('res/wendingjh/4001184.png', { x: 260, y: 96, width: 120, height: 120 }),
      pn_content: panel(
        { x: 60, y: 232, width: 520, height: 110, vertical: true },
        {
          lb_content: htmlLabel('', {
            width: 520,
            align: 'center',
            fontSize: 28,
            leading: 8,
            color: '#2b3538',
            wordWrap: true,
          }),
        },
      ),
      btn_ok: secondButton('捡回来', { x: 180, y: 356 }),
    },
  ),
});
/**
 * lb_content has no fixed height because that depends on the text; WenDingBomb reads it after
 * filling the label and centres the text in the 110 of pn_content.
 */
export class WenDingBombUI extends layoutClass<typeof bomb>('uilayer/wendingjh/WenDingBomb.scene') {}

const ranks = layout('uilayer/wendingjh/WenDingJHRank.scene', RANKS_SIZE.width, RANKS_SIZE.height, {
  root: eventRanks('名次'),
});
export class WenDingJHRankUI extends layoutClass<typeof ranks>('uilayer/wendingjh/WenDingJHRank.scene') {}
