/*
 * Describes how the screens of the tournament look, from the main scene and the announcement to
 * points, tree, champion, schedule, rewards and reports. A layout gives a path, a size and named
 * parts, and layoutClass makes of it the class that views build on, as TheOneScoreItem does with
 * TheOneScoreItemUI. Lists take a row layout as their cell, so such a row has to be declared above
 * the layout that uses it. Keys with a leading underscore hold fixed drawings and captions; the
 * other keys are the names by which view code reaches a part, so renaming one breaks its view.
 */
import { htmlLabel, image, layout, layoutClass, list, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import {
  body,
  divider,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  namedSign,
  paper,
  plaque,
  popupFrame,
  quietButton,
  redDot,
  secondButton,
  signButton,
} from '../../../ui/widgets/look';
import { SCENE, SCENE_REST, sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * For labels across a scene 900 wide: with x left at 0 the text is centred on 450. It does not fit
 * the popups, which are narrower.
 */
const WIDE = { width: 900, align: 'center' } as const;
const SIGN = 'res/common/funcicon/';
/** Tall screens show more of the pagoda above the board. */
const LOWER = spare({ sinks: 0.3 });
/** The place of the first stage; the others follow it. */
const PAGODA = 'res/contest/place_pagoda_1_1140x2300.jpg';
const ELEMENT = 'res/common/element/';

/**
 * The parts around the board all spread LOWER, so they keep their distances when the screen is
 * taller. A panel of 1180, the height of the layouts for points, tree and champion, ends at 232 +
 * 1180 = 1412, above the buttons at 1434. The arrows are centred on the plaque: 138 + 34 and 126 +
 * 46 both give 172. lb_closed starts hidden. img_place and img_rest show the same picture in two
 * areas, so a change of place has to reach both.
 */
const main = layout('uilayer/theone/TheOneMain.scene', 900, 1600, {
  root: sceneFrame(
    '武林大会',
    '',
    {
      sp_panel: sprite({ y: 232, ...LOWER }),
      _stage: plaque({ x: 150, y: 126, width: 600, height: 92, ...LOWER }),
      lb_stage: name('', { ...WIDE, on: 'night', y: 132, fontSize: 30, ...LOWER }),
      lb_hours: body('', { ...WIDE, on: 'night', y: 178, fontSize: 26, ...LOWER }),
      btn_left: signButton(`${ELEMENT}vq_arrow_left.png`, { x: 64, y: 138, width: 68, height: 68, ...LOWER }),
      btn_right: signButton(`${ELEMENT}vq_arrow_right.png`, { x: 768, y: 138, width: 68, height: 68, ...LOWER }),
      lb_closed: name('擂台还没搭好，木匠说快了', {
        ...WIDE,
        on: 'night',
        y: 760,
        fontSize: 36,
        stroke: 6,
        strokeColor: '#1f323b',
        visible: false,
      }),
      sp_buttons: sprite(
        { y: 1434, ...spare({ sinks: 0.7 }) },
        {
          btn_buzhen: namedSign(`${SIGN}mingdan.png`, '布阵', 100),
          btn_saic: namedSign(`${SIGN}rili.png`, '赛程', 100),
          btn_reward: namedSign(`${SIGN}gift.png`, '奖赏', 100),
          btn_report: namedSign(`${SIGN}renwu.png`, '战报', 100),
          btn_cai: namedSign(`${SIGN}jinbi.png`, '竞猜', 100, {}, { red_cai: redDot(100) }),
          btn_benjie: namedSign(`${SIGN}leitai.png`, '本届', 100),
          btn_mobai: namedSign(`${SIGN}rank.png`, '冠军', 100),
        },
      ),
    },
    {
      under: {
        img_place: image(PAGODA, SCENE),
        img_rest: image(PAGODA, SCENE_REST),
      },
    },
  ),
});
export class TheOneMainUI extends layoutClass<typeof main>('uilayer/theone/TheOneMain.scene') {}

/**
 * The frame gets only a height here, as in the other popup that is 720 wide; the wider ones pass
 * their width as well. lb_time is an html label because TheOneYuGao puts the remaining time into
 * it in a colour of its own.
 */
const soon = layout('uilayer/theone/TheOneYuGao.scene', 720, 560, {
  root: popupFrame(
    '武林大会',
    { height: 560 },
    {
      _words: body('台已经扫过，瓜子请自带。', { y: 130, width: 720, align: 'center', fontSize: 30 }),
      lb_infos: body('', { y: 196, width: 720, align: 'center', fontSize: 28 }),
      lb_rank: body('', { y: 244, width: 720, align: 'center', fontSize: 28 }),
      lb_time: htmlLabel('', {
        x: 60,
        y: 320,
        width: 600,
        align: 'center',
        fontSize: 32,
        color: '#2b3538',
        bold: true,
      }),
      btn_click: mainButton('去擂台', { x: 220, y: 420 }),
    },
  ),
});
export class TheOneYuGaoUI extends layoutClass<typeof soon>('uilayer/theone/TheOneYuGao.scene') {}

// ---- points ----

const scored = layout('uilayer/theone/TheOneScoreItem.scene', 812, 112, {
  _row: listRow({ width: 812, height: 106 }),
  img_rank: image('', { width: 812, height: 106, sliceGrid: '16,16,16,16' }),
  lb_rank: name('', { x: 12, width: 80, height: 106, align: 'center', valign: 'middle', fontSize: 34 }),
  sp_head: sprite({ x: 106, y: 8 }),
  lb_name: name('', { x: 216, y: 16, width: 250, overflow: 'shrink' }),
  lb_lift: body('', { x: 216, y: 60, fontSize: 26 }),
  _point: hint('积分', { x: 500, y: 20 }),
  lb_point: name('', { x: 500, y: 50, fontSize: 30, color: '#964a14' }),
  _score: hint('战力', { x: 640, y: 20 }),
  lb_score: name('', { x: 640, y: 50, fontSize: 30 }),
});
/**
 * img_rank covers the whole of _row, 812 by 106; TheOneScoreItem hides it for a rank without a
 * badge, and then the plain row is seen. A head of 90 at x 106 ends at 196, which leaves 20 before
 * the name.
 */
export class TheOneScoreItemUI extends layoutClass<typeof scored>('uilayer/theone/TheOneScoreItem.scene') {}

/**
 * Serves as the cell of two lists, the feed below the points and the player's own reports, so a
 * change of size touches both. Two lines of 26 with a leading of 4 take about 56 and fit into the
 * row of 76; a third would not.
 */
const news = layout('uilayer/theone/TheOneScoreRepItem.scene', 812, 80, {
  img_own: listRow({ width: 812, height: 76 }),
  lb_text: htmlLabel('', { x: 22, y: 8, width: 768, fontSize: 26, color: '#2b3538', leading: 4 }),
});
export class TheOneScoreRepItemUI extends layoutClass<typeof news>('uilayer/theone/TheOneScoreRepItem.scene') {}

/** The list of places ends above the player's own row. */
export const PLACES = { long: 672, short: 556 } as const;

/**
 * The long list ends at 16 + 672 = 688, inside the paper of 704, and shows six rows of 112. The
 * short one ends at 572, 8 above sp_own, and still holds a fifth row: 4 * 112 + 106 = 554 of 556.
 * TheOneScore switches between the two heights, so PLACES, the y of sp_own and the row height have
 * to change together.
 */
const scores = layout('uilayer/theone/TheOneScore.scene', 900, 1180, {
  _paper: paper({ x: 28, y: 0, width: 844, height: 704 }),
  lst_rank: list({ x: 44, y: 16, width: 812, height: PLACES.long, cell: scored, elastic: true }),
  sp_own: sprite({ x: 44, y: 580 }),
  _news: paper({ x: 28, y: 720, width: 844, height: 444 }),
  lst_feed: list({ x: 44, y: 740, width: 812, height: 404, cell: news, elastic: true }),
  lb_empty: hint('还没有人出手，都在系鞋带', { ...WIDE, y: 920, fontSize: 26 }),
});
export class TheOneScoreUI extends layoutClass<typeof scores>('uilayer/theone/TheOneScore.scene') {}

// ---- the tree ----

export const SEAT = { width: 156, height: 52 } as const;

/** One of the best 32. */
const seat = layout('uilayer/theone/TheOneSeat.scene', SEAT.width, SEAT.height, {
  _ground: innerPanel({ ...SEAT }),
  img_own: listRow({ ...SEAT, visible: false }),
  lb_name: name('', {
    x: 8,
    width: 140,
    height: 52,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    overflow: 'shrink',
  }),
});
/**
 * img_own has the size of the ground and starts hidden, so a seat is plain until the view marks
 * it. The name keeps 8 free on both sides: 8 + 140 + 8 = 156.
 */
export class TheOneSeatUI extends layoutClass<typeof seat>('uilayer/theone/TheOneSeat.scene') {}

/**
 * Stand, land, plaque, final label and button are all centred on x 450, the middle of the scene;
 * for the stand that is 190 + 260. The paper starts above the panel: placed at 232 in the main
 * scene, its top comes to 216, just under the foot of the stage plaque at 218. box_champion starts
 * hidden and has to be shown together with its name.
 */
const tree = layout('uilayer/theone/TheOneBatt.scene', 900, 1180, {
  // Up to the plate of the stage.
  _paper: paper({ x: 12, y: -16, width: 876, height: 1172 }),
  _land: image('res/contest/land.png', { x: 318, y: 900, width: 264, height: 220 }),
  sp_lines: sprite(),
  img_stand: image('res/contest/stand_waits.png', { x: 190, y: 150, width: 520, height: 480 }),
  sp_figure: sprite({ x: 450, y: 540 }),
  sp_tree: sprite(),
  box_champion: plaque(
    { x: 340, y: 618, width: 220, height: 52, visible: false },
    {
      lb_champion: name('', {
        on: 'night',
        x: 10,
        width: 200,
        height: 52,
        align: 'center',
        valign: 'middle',
        fontSize: 28,
        overflow: 'shrink',
      }),
    },
  ),
  lb_final: name('', { x: 422, y: 738, width: 56, align: 'center', fontSize: 28, overflow: 'shrink' }),
  btn_final: quietButton('看决赛', { x: 370, y: 806, width: 160, small: true }),
});
export class TheOneBattUI extends layoutClass<typeof tree>('uilayer/theone/TheOneBatt.scene') {}

const game = layout('uilayer/theone/TheOneReportItem.scene', 772, 150, {
  _row: listRow({ width: 772, height: 142 }),
  lb_game: name('', { x: 20, width: 100, height: 142, valign: 'middle' }),
  sp_head: sprite({ x: 130, y: 12 }),
  lb_name: name('', { x: 266, y: 28, width: 290, overflow: 'shrink' }),
  lb_score: body('', { x: 266, y: 78 }),
  btn_replay: secondButton('回放', { x: 586, y: 42, width: 160, small: true }),
});
export class TheOneReportItemUI extends layoutClass<typeof game>('uilayer/theone/TheOneReportItem.scene') {}

/**
 * The head is a mirror around x 420: the first name ends at 330, the count runs from 340 to 500,
 * and the second name starts at 510. Three wins decide a match, so there are at most five games,
 * and five rows of 150 take 750 of the list's 810: all are seen without scrolling. img_empty is
 * not hidden here, so the view has to do that once there are games.
 */
const games = layout('uilayer/theone/TheOneReport.scene', 840, 1080, {
  root: popupFrame(
    '五局三胜',
    { width: 840, height: 1080 },
    {
      lb_first: name('', { x: 40, y: 116, width: 290, align: 'right', fontSize: 34, overflow: 'shrink' }),
      lb_count: name('', { x: 340, y: 112, width: 160, align: 'center', fontSize: 42, color: '#964a14' }),
      lb_second: name('', { x: 510, y: 116, width: 290, fontSize: 34, overflow: 'shrink' }),
      // Below the winner's name, which comes first.
      img_win: image('res/common/artword/vq_bg_sl.png', { x: 236, y: 158, width: 84, height: 60 }),
      lst_games: list({ x: 34, y: 220, width: 772, height: 810, cell: game, elastic: true }),
      img_empty: hint('一局也没打完', { y: 600, width: 840, align: 'center', fontSize: 26 }),
    },
  ),
});
export class TheOneReportUI extends layoutClass<typeof games>('uilayer/theone/TheOneReport.scene') {}

// ---- the champion ----

const champion = layout('uilayer/theone/TheOneMoBai.scene', 900, 1180, {
  _words: plaque({ x: 90, y: 0, width: 720, height: 216 }),
  lb_notice: htmlLabel('', { x: 110, y: 18, width: 680, align: 'center', fontSize: 26, color: '#e9e7dd' }),
  _result: body('本届战绩', { on: 'night', x: 130, y: 72 }),
  lb_result: name('', { on: 'night', x: 250, y: 68, fontSize: 30 }),
  _ring: body('擂台名次', { on: 'night', x: 130, y: 130 }),
  lb_leitai: name('', { on: 'night', x: 250, y: 126, fontSize: 30 }),
  btn_click: secondButton('去擂台', { x: 590, y: 92, width: 190, small: true }),
  sp_model: sprite({ x: 450, y: 950 }),
  _plate: plaque({ x: 300, y: 972, width: 300, height: 70 }),
  lb_name: name('', {
    on: 'night',
    x: 300,
    y: 972,
    width: 300,
    height: 70,
    align: 'center',
    valign: 'middle',
    fontSize: 34,
  }),
  btn_zan: mainButton('抱拳', { x: 330, y: 1064, width: 240 }),
  red_zan: redDot(570, { y: 1056 }),
  lb_num: body('', { ...WIDE, on: 'night', y: 1148 }),
});
/**
 * The red dot sits on the right end of the button, 330 + 240 = 570, and 8 above its top; moving
 * the button means moving the dot. The model's point at y 950 is 22 above the name plate and
 * shares its middle, x 450.
 */
export class TheOneMoBaiUI extends layoutClass<typeof champion>('uilayer/theone/TheOneMoBai.scene') {}

// ---- schedule, rewards, own reports ----

const hours = layout('uilayer/theone/TheOneSaiChengItem.scene', 640, 92, {
  img_now: listRow({ width: 640, height: 84 }),
  lb_name: name('', { x: 30, height: 84, valign: 'middle' }),
  lb_hours: body('', { x: 220, height: 84, valign: 'middle' }),
  img_done: hint('', { x: 520, width: 100, height: 84, align: 'right', valign: 'middle' }),
  img_line: divider({ x: 20, y: 86, width: 600 }),
});
/**
 * The ground is 84 high and the divider lies at 86, in the gap before the next row at 92.
 * TheOneSaiChengItem hides the divider in the last row, where nothing follows.
 */
export class TheOneSaiChengItemUI extends layoutClass<typeof hours>('uilayer/theone/TheOneSaiChengItem.scene') {}

/**
 * The list of 840 shows nine rows of 92 whole; further stages are reached by scrolling.
 */
const schedule = layout('uilayer/theone/TheOneSaiCheng.scene', 720, 1010, {
  root: popupFrame(
    '赛程',
    { height: 1010 },
    { lst_stages: list({ x: 40, y: 126, width: 640, height: 840, cell: hours, elastic: true }) },
  ),
});
export class TheOneSaiChengUI extends layoutClass<typeof schedule>('uilayer/theone/TheOneSaiCheng.scene') {}

/**
 * As in the points row, img_rank has the full size of _row and lies on the same place. The name
 * ends at 210, well before the goods at 290.
 */
const reward = layout('uilayer/theone/TheOneRwardItem.scene', 762, 150, {
  _row: listRow({ width: 762, height: 142 }),
  img_rank: image('', { width: 762, height: 142, sliceGrid: '16,16,16,16' }),
  lb_name: name('', { x: 40, height: 142, width: 170, valign: 'middle' }),
  spr_goods: sprite({ x: 290, y: 18 }),
});
export class TheOneRwardItemUI extends layoutClass<typeof reward>('uilayer/theone/TheOneRwardItem.scene') {}

/**
 * Seven rows of 150 fill the list exactly. It ends at 1166, so the tip at 1184 stays free.
 */
const rewards = layout('uilayer/theone/TheOneRward.scene', 830, 1240, {
  root: popupFrame(
    '大会奖赏',
    { width: 830, height: 1240 },
    {
      lst_rewards: list({ x: 34, y: 116, width: 762, height: 1050, cell: reward, elastic: true }),
      _tip: hint('大会散场时寄到信箱', { y: 1184, width: 830, align: 'center' }),
    },
  ),
});
export class TheOneRwardUI extends layoutClass<typeof rewards>('uilayer/theone/TheOneRward.scene') {}

/**
 * Uses the row of the feed, but with 6 more between the rows, so they follow at steps of 86.
 * Unlike the one in the popup of games, this img_empty starts hidden, and the view has to show it
 * when the list is empty.
 */
const own = layout('uilayer/theone/TheOneMinReport.scene', 840, 1000, {
  root: popupFrame(
    '我的战报',
    { width: 840, height: 1000 },
    {
      lst_report: list({
        x: 14,
        y: 120,
        width: 812,
        height: 830,
        cell: news,
        elastic: true,
        spaceY: 6,
      }),
      img_empty: hint('这一届你还没上过台', { y: 500, width: 840, align: 'center', fontSize: 26, visible: false }),
    },
  ),
});
export class TheOneMinReportUI extends layoutClass<typeof own>('uilayer/theone/TheOneMinReport.scene') {}
