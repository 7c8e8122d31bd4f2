/*
 * Lays out the windows in which a player takes, replaces, looks over and makes room for relics.
 * Each `layout` fixes the places, sizes and standing texts of one scene, and `layoutClass` makes a
 * class from its type for view code to extend or fill. Small scenes serve as list cells of the
 * large ones: `offered` and `slot` in the choice, `held` in the overview, so a cell's size and its
 * list's width must change together. Names, icons and counts start empty, and nothing here reacts
 * to a tap.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import {
  body,
  halfFrame,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  paper,
  plaque,
  popupFrame,
  quietButton,
  secondButton,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Ends with a slash because the file names are joined straight onto it.
 */
const FRAME = 'res/common/element/';
/**
 * Hidden from the start, so a cell shows its frame only when code turns it on. The corners of 60
 * leave 14 to stretch in the smallest frame, which is 134 wide.
 */
const CHOSEN = { sliceGrid: '60,60,60,60', visible: false } as const;
/**
 * Centres within the width given beside it, so whoever spreads this must also set a width. A long
 * text shrinks instead of running out.
 */
const CENTRED = { align: 'center', overflow: 'shrink' } as const;

/** A relic that is offered. */
const offered = layout('uilayer/yongchuang/YongChgSelCpUnit1.scene', 256, 330, {
  img_bg: image('', { width: 256, height: 330, sliceGrid: '20,20,20,20' }),
  lb_name: name('', { ...CENTRED, x: 10, y: 24, width: 236, height: 44 }),
  img_icon: image('', { x: 58, y: 74, width: 140, height: 140 }),
  lb_text: htmlLabel('', {
    x: 22,
    y: 226,
    width: 212,
    height: 88,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    leading: 6,
    color: '#2b3538',
    wordWrap: true,
    overflow: 'shrink',
  }),
  img_sel: image('res/newbie/GG_2002.png', { x: -8, y: -8, width: 272, height: 346, ...CHOSEN }),
});
/**
 * The path must equal the one given to `layout`. The selection frame reaches 8 beyond the cell on
 * every side (256 + 16 = 272), so a gap of 18 between cells leaves 2 between two neighbouring
 * frames.
 */
export class YongChgSelCpUnit1UI extends layoutClass<typeof offered>('uilayer/yongchuang/YongChgSelCpUnit1.scene') {}

/** One of the player's slots below them. */
const slot = layout('uilayer/yongchuang/YongChgSelCpUnit2.scene', 128, 160, {
  img_bg: image('', { width: 120, height: 120 }),
  img_icon: image('', { x: 12, y: 12, width: 96, height: 96 }),
  img_lock: image(`${FRAME}vq_lock.png`, { x: 36, y: 36, width: 48, height: 48 }),
  img_add: image(`${FRAME}vq_add_01.png`, { x: 38, y: 38, width: 44, height: 44 }),
  img_sel: image('res/newbie/GG_2002.png', { x: -7, y: -7, width: 134, height: 134, ...CHOSEN }),
  lb_mark: hint('', { ...CENTRED, y: 128, width: 120 }),
});
/**
 * The picture is 120 square and the 40 below it belong to `lb_mark`. Lock and plus share one
 * centre (36 + 48 / 2 = 38 + 44 / 2 = 60) and neither starts hidden, so the code that fills a slot
 * has to choose between them.
 */
export class YongChgSelCpUnit2UI extends layoutClass<typeof slot>('uilayer/yongchuang/YongChgSelCpUnit2.scene') {}

/** What a relic in a slot is; stands above it. */
const tips = layout('uilayer/yongchuang/YongChgCpTips.scene', 568, 236, {
  _ground: plaque({ width: 568, height: 236 }),
  box_item: box(
    { x: 24, y: 32 },
    { img_bg: image('', { width: 132, height: 132 }), img_icon: image('', { x: 14, y: 14, width: 104, height: 104 }) },
  ),
  lb_name: name('', { on: 'night', x: 180, y: 26, width: 260, overflow: 'shrink' }),
  lb_lv: hint('', { on: 'night', x: 430, y: 34, width: 112, align: 'right' }),
  lb_text: htmlLabel('', { x: 180, y: 74, width: 364, fontSize: 26, color: '#e9e7dd' }),
  lb_tale: hint('', { on: 'night', x: 180, y: 150, width: 364, wordWrap: true, leading: 8 }),
});
/**
 * The description starts at 74 and the tale at a fixed 150, so 76 is the height a description has
 * before it meets the tale.
 */
export class YongChgCpTipsUI extends layoutClass<typeof tips>('uilayer/yongchuang/YongChgCpTips.scene') {}

const SCREEN = { width: 900, height: 1600 } as const;
/**
 * Where the paper begins. The tap area uses it too and reaches the lower edge of the screen (662 +
 * 938 = 1600); the other children have places of their own and don't move with it.
 */
const PAPER_Y = 662;
/**
 * Later children lie above earlier ones: `btn_clickbg` comes first so that it doesn't cover the
 * lists and buttons. `btn_queding` and `btn_tihuan` fill the same rectangle, so one of them must
 * be hidden by the code that opens this. Three offers take 3 * 256 + 2 * 18 = 804 of the 820 in
 * their list.
 */
const pick = layout('uilayer/yongchuang/YongChgSelCp.scene', 900, 1600, {
  root: box(SCREEN, {
    _low: low({
      // The floor that was won stands above the paper.
      _place: image('res/season/place_stair.jpg', { x: -120, y: -540, width: 1140, height: 2300 }),
      spr_role: sprite({ x: 450, y: 634 }),
      _paper: halfFrame(
        '三件取一件',
        {
          btn_clickbg: box({ y: PAPER_Y, width: 900, height: 938, mouseEnabled: true }),
          lst_sel: list({ x: 48, y: 746, width: 820, height: 340, cell: offered, repeatX: 3, spaceX: 18 }),
          _tips: innerPanel({ x: 44, y: 1104, width: 812, height: 64 }),
          lb_tips: htmlLabel('', {
            x: 60,
            y: 1104,
            width: 780,
            height: 64,
            align: 'center',
            valign: 'middle',
            fontSize: 26,
            color: '#2b3538',
            overflow: 'shrink',
          }),
          _mine: name('我的旧物', { x: 50, y: 1186 }),
          lb_count: hint('', { x: 700, y: 1194, width: 150, align: 'right' }),
          lst_my: list({ x: 54, y: 1240, width: 810, height: 162, cell: slot, repeatX: 6, spaceX: 6 }),
          btn_buyao: quietButton('都不要', { x: 56, y: 1440, width: 246 }),
          btn_queding: mainButton('', { x: 480, y: 1436, width: 364, height: 96 }),
          btn_tihuan: mainButton('替换', { x: 480, y: 1436, width: 364, height: 96 }),
          sp_tips: sprite(),
        },
        { paperY: PAPER_Y },
      ),
    }),
  }),
});
export class YongChgSelCpUI extends layoutClass<typeof pick>('uilayer/yongchuang/YongChgSelCp.scene') {}

/** A slot with all that there is to say of it. */
const held = layout('uilayer/yongchuang/YongChgMyCpUnit.scene', 256, 430, {
  _row: listRow({ width: 256, height: 430 }),
  img_frame: image('', { x: 58, y: 66, width: 140, height: 140 }),
  img_icon: image('', { x: 70, y: 78, width: 116, height: 116 }),
  img_lock: image(`${FRAME}vq_lock.png`, { x: 104, y: 112, width: 48, height: 48 }),
  img_add: image(`${FRAME}vq_add_01.png`, { x: 104, y: 112, width: 48, height: 48 }),
  lb_name: name('', { ...CENTRED, x: 10, y: 20, width: 236 }),
  lb_txt: htmlLabel('', {
    x: 20,
    y: 218,
    width: 216,
    height: 118,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    leading: 6,
    color: '#2b3538',
    wordWrap: true,
    overflow: 'shrink',
  }),
  btn_click: box({ width: 256, height: 430, mouseEnabled: true }),
  btn_fresh: secondButton('换一件', { x: 44, y: 346, small: true }),
});
/**
 * `btn_click` covers the whole cell, and `btn_fresh` follows it so that it lies on top and gets
 * its own taps. In the other order the large area would take them.
 */
export class YongChgMyCpUnitUI extends layoutClass<typeof held>('uilayer/yongchuang/YongChgMyCpUnit.scene') {}

/**
 * Three cells take 3 * 256 + 2 * 16 = 800 of the 810, and two rows take 2 * 430 + 16 = 876 of the
 * 900.
 */
const mine = layout('uilayer/yongchuang/YongChgMyCp.scene', 900, 1600, {
  root: sceneFrame(
    '随身旧物',
    'res/season/place_stair.jpg',
    {
      _sum: plaque(
        { x: 130, y: 420, width: 640, height: 64 },
        { lb_sum: body('', { ...CENTRED, on: 'night', width: 640, height: 64, valign: 'middle', fontSize: 27 }) },
      ),
      _paper: paper({ x: 16, y: 510, width: 868, height: 974, fitAs: 'paper' }),
      list_rank: list({ x: 50, y: 546, width: 810, height: 900, cell: held, repeatX: 3, spaceX: 16, spaceY: 16 }),
    },
    { help: false },
  ),
});
export class YongChgMyCpUI extends layoutClass<typeof mine>('uilayer/yongchuang/YongChgMyCp.scene') {}

/**
 * The price has no width and begins 10 to the right of its icon (240 + 56 + 10 = 306), so a longer
 * number grows to the right and leaves the icon where it is.
 */
const unlock = layout('uilayer/yongchuang/YongChgUnlock.scene', 640, 440, {
  root: popupFrame(
    '打开一格',
    { width: 640, height: 440 },
    {
      _text: body('多一格，就能多带一件旧物上楼。', { y: 134, width: 640, align: 'center' }),
      img_gold: image('', { x: 240, y: 204, width: 56, height: 56 }),
      lb_yb: name('', { x: 306, y: 212 }),
      btn_ok: mainButton('打开', { x: 180, y: 312 }),
    },
  ),
});
export class YongChgUnlockUI extends layoutClass<typeof unlock>('uilayer/yongchuang/YongChgUnlock.scene') {}
