/*
 * Lays out the screens around the peak duel: the entrance with the search button, the two
 * opponents before a fight, the two results, the ranking and the season rewards. The layouts hold
 * places and looks, while texts and skins that depend on the player are left empty for the code
 * that shows the screen. Each layout is paired with a class whose type comes from it, so a node's
 * name is also the field by which code reaches it.
 */
import { box, hbox, image, label, layout, layoutClass, list, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { eventRanks, RANKS_SIZE } from '../../../ui/widgets/EventRanks.ui';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  namedSign,
  paper,
  plaque,
  popupFrame,
  redDot,
  secondButton,
  title,
  veil,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * Spread into labels that centre their text across the whole 900 of the screen; each adds its own
 * y.
 */
const WIDE = { width: 900, align: 'center' } as const;
const SIGN = 'res/common/funcicon/';

/** A tier with its stars, centred on the origin. */
const badge = layout('uilayer/duijue/DuijueDuanwei.scene', 0, 0, {
  img_dw: image('', { x: -150, y: -150, width: 300, height: 300 }),
  hbox_star: hbox({ x: 0, y: -196, space: 4, anchorX: 0.5 }),
  hbox_maxStar: box(
    { x: -70, y: -206 },
    {
      _star: image('res/common/element/vq_pinzhistar_01.png', { width: 52, height: 52 }),
      lbl_maxStar: title('', { on: 'night', x: 66, y: 2, fontSize: 42 }),
    },
  ),
  _plate: plaque({ x: -110, y: 150, width: 220, height: 60 }),
  lbl_dwName: title('', { on: 'night', x: -110, y: 150, width: 220, height: 60, align: 'center', valign: 'middle' }),
});
/**
 * The path repeats the one given to layout above, so the two have to be changed together.
 */
export class DuijueDuanweiUI extends layoutClass<typeof badge>('uilayer/duijue/DuijueDuanwei.scene') {}

/**
 * The plate reaches from 1368 to 1432 and the button btn_pipei from 1360 to 1456. The button is
 * also wider, 290 to 610 against 310 to 590, so it covers the plate completely while the plate
 * rests here.
 */
const CLOCK_Y = 1368;

/**
 * box_dw is a bare point at 450, 520. A child drawn around its own origin, as the badge is, comes
 * to stand in the middle of the 900 wide screen, with its image from 300 to 600.
 */
const enter = layout('uilayer/duijue/DuijueEnter.scene', 900, 1600, {
  root: sceneFrame('武道巅峰', 'res/contest/place_hall_1140x2300.jpg', {
    _season: plaque({ x: 250, y: 140, width: 400, height: 96 }),
    lbl_saiji: name('', { ...WIDE, on: 'night', y: 148, fontSize: 30 }),
    lbl_time: body('', { ...WIDE, on: 'night', y: 192 }),
    box_dw: sprite({ x: 450, y: 520 }),
    // The player's hero, in the ring where the next duel will be.
    spr_hero: sprite({ x: 450, y: 1130, ...spare({ sinks: 0.8 }) }),
    _low: low({
      // Behind the button, from where it comes while somebody is looked for.
      img_timeBg: plaque(
        { x: 310, y: CLOCK_Y, width: 280, height: 64 },
        { lbl_ppTime: name('', { on: 'night', width: 280, height: 64, align: 'center', valign: 'middle' }) },
      ),
      spt_btn: sprite(
        {},
        {
          btn_zhen: namedSign(`${SIGN}mingdan.png`, '布阵', 100, { x: 96, y: 1180 }),
          btn_gongfa: namedSign(`${SIGN}cangjingge.png`, '功法', 100, { x: 294, y: 1180 }),
          btn_rank: namedSign(`${SIGN}rank.png`, '排行', 100, { x: 506, y: 1180 }),
          btn_award: namedSign(`${SIGN}gift.png`, '赛季赏', 100, { x: 704, y: 1180 }, { img_red: redDot(100) }),
        },
      ),
      btn_pipei: mainButton('开始匹配', { x: 290, y: 1360, width: 320, height: 96, labelSize: 40 }),
      img_left: sprite({}, { lbl_leftNum: name('', { ...WIDE, on: 'night', y: 1470 }) }),
      lbl_open: name('每日 00:05 至 23:55 开擂', { ...WIDE, on: 'night', y: 1470 }),
    }),
  }),
});
export class DuijueEnterUI extends layoutClass<typeof enter>('uilayer/duijue/DuijueEnter.scene') {}

// ---- two who are about to fight ----

const SWORD = 'res/sgame/ydgame/sword_gold_150x450.png';
/**
 * With both anchors at 0.5, x and y name the middle of a sword. The two use x 250 and 650, each
 * 200 from the centre at 450, and opposite rotations, so they mirror each other. They start
 * hidden.
 */
const CROSSED = { y: 860, width: 150, height: 450, anchorX: 0.5, anchorY: 0.5, visible: false } as const;

/**
 * This is the state before anything has moved. The first plate ends at -1100 + 560 = -540 and the
 * second begins at 1200, so both wait outside the 900 wide screen, and the line, swords and
 * lettering are invisible. Whoever plays the scene has to bring them in. The line is 8 high from
 * 796, so its middle lies at 800, the same height as the lettering.
 */
const match = layout('uilayer/duijue/DuijuePipei.scene', 900, 1600, {
  _ground: image('res/common/element/vq_nightbg.png', {
    fitAs: 'night',
    x: -120,
    y: -200,
    width: 1140,
    height: 2300,
    alpha: 0.9,
  }),
  box_start: box(
    { width: 900, height: 1600, ...spare({ sinks: 0.5 }) },
    {
      img_line: image('res/common/element/vq_line.png', { x: 0, y: 796, width: 900, height: 8, visible: false }),
      img_player0: plaque({ x: -1100, y: 470, width: 560, height: 250 }),
      img_player1: plaque({ x: 1200, y: 880, width: 560, height: 250 }),
      img_jian0: image(SWORD, { ...CROSSED, x: 250, rotation: 68 }),
      img_jian1: image(SWORD, { ...CROSSED, x: 650, rotation: -68 }),
      img_wenzi: label('对决', {
        x: 450,
        y: 800,
        width: 240,
        anchorX: 0.5,
        anchorY: 0.5,
        align: 'center',
        fontSize: 96,
        font: 'serif',
        bold: true,
        color: '#f0ddac',
        stroke: 8,
        strokeColor: '#7c2317',
        visible: false,
      }),
    },
  ),
});
export class DuijuePipeiUI extends layoutClass<typeof match>('uilayer/duijue/DuijuePipei.scene') {}

/**
 * The size equals that of the plates img_player0 and img_player1 in the layout above, so a card
 * fills a plate exactly. Name and order both end at x 530: 200 + 330 and 440 + 90.
 */
const card = layout('uilayer/duijue/DuijuePlayer.scene', 560, 250, {
  spr_head: sprite({ x: 30, y: 40 }),
  lb_name: title('', { on: 'night', x: 200, y: 40, width: 330, overflow: 'shrink' }),
  img_dw: image('', { x: 196, y: 104, width: 110, height: 110 }),
  lb_tier: name('', { on: 'night', x: 320, y: 112 }),
  lb_star: name('', { on: 'night', x: 320, y: 160, color: '#f0ddac' }),
  lb_order: body('', { on: 'night', x: 440, y: 114, width: 90, align: 'right' }),
});
export class DuijuePlayerUI extends layoutClass<typeof card>('uilayer/duijue/DuijuePlayer.scene') {}

/** On long screens the result stands nearer to the middle. */
const LOWER = spare({ sinks: 0.4 });

/* @__NO_SIDE_EFFECTS__ */
function result(skin: string) {
  // Victory and defeat share this tree and differ just in the skin, so a change here moves both.
  // The sprites sprResultBottom and sprResultTop stand at the same point as the picture and are
  // listed before and after it, which leaves room for something behind it and something in front.
  // What carries LOWER shifts together; box_reward at 1150 is the middle of the band from 1030 to
  // 1270 and must keep to it.
  return box(
    { width: 900, height: 1600 },
    {
      // The hall behind it shows a tier, too.
      _ground: image('res/common/element/vq_nightbg.png', {
        fitAs: 'night',
        x: -120,
        y: -300,
        width: 1140,
        height: 2300,
        alpha: 0.88,
      }),
      imgBack: veil(),
      sprResultBottom: sprite({ x: 450, y: 220, ...LOWER }),
      imgResult2: image(skin, { x: 450, y: 220, width: 460, height: 244, anchorX: 0.5, anchorY: 0.5, ...LOWER }),
      sprResultTop: sprite({ x: 450, y: 220, ...LOWER }),
      box_dw: sprite({ x: 450, y: 750, ...LOWER }),
      img_band: paper({ x: -120, y: 1030, width: 1140, height: 240, ...LOWER }),
      box_reward: sprite({ x: 450, y: 1150, ...LOWER }),
      tfContinue: title('点击空白处继续', { ...WIDE, on: 'night', y: 1500, fontSize: 30, ...spare({ sinks: 1 }) }),
    },
  );
}
const victory = layout('uilayer/duijue/DuijueBattleResultVictory.scene', 900, 1600, {
  root: result('res/fightresult/bg_sl.png'),
});
export class DuijueBattleResultVictoryUI extends layoutClass<typeof victory>(
  'uilayer/duijue/DuijueBattleResultVictory.scene',
) {}
const defeat = layout('uilayer/duijue/DuijueBattleResultFail.scene', 900, 1600, {
  root: result('res/fightresult/bg_sb.png'),
});
export class DuijueBattleResultFailUI extends layoutClass<typeof defeat>(
  'uilayer/duijue/DuijueBattleResultFail.scene',
) {}

// ---- ranking and season rewards ----

const ranks = layout('uilayer/duijue/DuijueRank.scene', RANKS_SIZE.width, RANKS_SIZE.height, {
  root: eventRanks('巅峰榜'),
});
export class DuijueRankUI extends layoutClass<typeof ranks>('uilayer/duijue/DuijueRank.scene') {}

/**
 * The button, the stamp and the hint share one place at the right end, each centred on x 656, for
 * a reward that can be taken, has been taken or is still out of reach. None is hidden here, so the
 * code that fills a row has to choose one. The row is 164 high but its ground 156, which leaves a
 * gap of 8 between neighbours.
 */
const rewardRow = layout('uilayer/duijue/DuijueYulanItem.scene', 762, 164, {
  _row: listRow({ width: 762, height: 156 }),
  img_dw: image('', { x: 16, y: 20, width: 116, height: 116 }),
  lbl_dwName: name('', { x: 144, y: 30, fontSize: 30 }),
  lb_star: hint('', { x: 144, y: 84, fontSize: 26, color: '#964a14' }),
  spr_goods: sprite({ x: 268, y: 26 }),
  btn_get: secondButton('领取', { x: 574, y: 46, width: 164, small: true }),
  img_yet: image('res/common/artword/vq_yz_ylq.png', { x: 600, y: 38, width: 112, height: 84 }),
  lbl_no: hint('还没走到', { x: 574, y: 62, width: 164, align: 'center' }),
});
export class DuijueYulanItemUI extends layoutClass<typeof rewardRow>('uilayer/duijue/DuijueYulanItem.scene') {}

/**
 * The list is as wide as rewardRow, 762, and shows a little more than five rows in its 890. The
 * nodes reward and lb_noReward start at the same x, the hint being meant for a standing without a
 * reward, so just one of them should be visible.
 */
const rewards = layout('uilayer/duijue/DuijueYulan.scene', 830, 1240, {
  root: popupFrame(
    '赛季赏',
    { width: 830, height: 1240 },
    {
      _mine: innerPanel({ x: 34, y: 110, width: 762, height: 176 }),
      spr_head: sprite({ x: 58, y: 134 }),
      lb_name: name('', { x: 206, y: 140, width: 200, overflow: 'shrink' }),
      lbl_dwName: body('', { x: 206, y: 196, color: '#964a14' }),
      reward: sprite({ x: 430, y: 138 }),
      lb_noReward: hint('眼下还没有可带走的', { x: 430, y: 184, width: 340, align: 'center' }),
      list_item: list({ x: 34, y: 304, width: 762, height: 890, cell: rewardRow, elastic: true }),
    },
  ),
});
export class DuijueYulanUI extends layoutClass<typeof rewards>('uilayer/duijue/DuijueYulan.scene') {}
