/*
 * Lays out the boss stage and the two parts repeated on it, a player and a row of the small rank
 * list. The stage is drawn from back to front: the picture of the place, then the fighters,
 * barrage, boss health and ranks, then the controls at the lower edge. Rows and lists take their
 * sizes from the same constants, and small helpers keep buttons and their texts aligned. Texts
 * without content here are filled by code.
 */
import { box, button, image, label, layout, layoutClass, list, panel, sprite, textInput } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import {
  body,
  helpButton,
  innerPanel,
  mainButton,
  name,
  paper,
  plaque,
  redDot,
  secondButton,
  signButton,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';
import { SCENE } from '../../../ui/widgets/sceneFrame.ui';

const ELEMENT = 'res/common/element/';
/**
 * Model, name and title share the centre x 60: the name runs from -40 to 160, the title from -10
 * to 130. The model's origin at 60, 250 is also the anchor that FactionBossPlayerItem sets, so a
 * change here must keep them together.
 */
const PLAYER = { width: 120, height: 250 } as const;

/** Stands on the lower edge of its place. */
const player = layout('uilayer/factionboss/FactionBossPlayerItem.scene', PLAYER.width, PLAYER.height, {
  sp_model: sprite({ x: PLAYER.width / 2, y: PLAYER.height }),
  lb_name: label('', {
    x: -40,
    y: 26,
    width: 200,
    align: 'center',
    fontSize: 26,
    bold: true,
    stroke: 4,
    strokeColor: '#1b2326',
  }),
  img_title: image('', { x: -10, y: -16, width: 140, height: 40, visible: false }),
});
export class FactionBossPlayerItemUI extends layoutClass<typeof player>(
  'uilayer/factionboss/FactionBossPlayerItem.scene',
) {}

/**
 * Also the size of a row in lst_rank. Three rows are 234 high and the paper behind them 258, which
 * leaves 12 above and 12 below.
 */
const PLACE = { width: 327, height: 78 } as const;

/**
 * The vacancy text covers the area of name and score, so FactionBossUnit hides it as soon as a
 * place is taken.
 */
const place = layout('uilayer/factionboss/FactionBossUnit.scene', PLACE.width, PLACE.height, {
  img_rank: image('', { ...PLACE, sliceGrid: '16,16,16,16', visible: false }),
  lb_rank: name('', { x: 6, width: 50, height: PLACE.height, align: 'center', valign: 'middle', fontSize: 26 }),
  lb_name: name('', { x: 66, y: 3, width: 250, fontSize: 26, overflow: 'shrink' }),
  lb_score: body('', { x: 66, y: 37, fontSize: 26 }),
  lb_xwyd: body('虚位以待', { x: 66, height: PLACE.height, valign: 'middle', fontSize: 26 }),
});
export class FactionBossUnitUI extends layoutClass<typeof place>('uilayer/factionboss/FactionBossUnit.scene') {}

/**
 * The track behind the bar is 4 wider and 4 higher and starts 2 further left and up, so a rim of 2
 * shows on every side.
 */
const HEALTH = { width: 336, height: 24 } as const;
const TABS_Y = 176;

/** A choice above the small list of ranks; the code colours its label and shows which one is chosen. */
/* @__NO_SIDE_EFFECTS__ */
function choice(x: number) {
  // It has no picture of its own here. With a width of 116 the first choice ends at 662 and the
  // second starts at 666.
  return button('', { x, y: TABS_Y, width: 116, height: 52, sliceGrid: '24,24,24,24' });
}

/* @__NO_SIDE_EFFECTS__ */
function choiceLabel(text: string, x: number) {
  // The label is a separate child, so it needs the same x as its button. It is 4 lower in height,
  // which lifts the middle of the text by 2.
  return name(text, { x, y: TABS_Y, width: 116, height: 48, align: 'center', valign: 'middle', fontSize: 26 });
}

/* @__NO_SIDE_EFFECTS__ */
function leftText(x: number) {
  // Takes the x of the plaque behind it and leaves 10 free on both sides: 328 gives 338 to 578 on
  // a plaque from 328 to 588. The count and the cooldown of one button get the same place, so
  // their texts would overlap if both were shown.
  const place = { on: 'night', x: x + 10, y: 1380, width: 240, height: 40 } as const;
  return name('', { ...place, align: 'center', valign: 'middle', fontSize: 26 });
}

/**
 * Later children cover earlier ones: the players stand before the boss, and the barrage flies over
 * both. The two large buttons and their plaques share x and width, 328 and 612 with 260, so one
 * must be moved with the other. The bar starts at 1476 and is 124 high, ending exactly at 1600.
 */
const stage = layout('uilayer/factionboss/FactionBoss.scene', 900, 1600, {
  _place: image('res/map/leitai_boss.jpg', SCENE),
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      /** Its points reach lower than the screen. */
      _stage: sprite({ y: -330, ...spare({ sinks: 0.6 }) }, { sp_model_boss: sprite(), sp_players: sprite() }),
      sp_barrage: sprite({ y: 420 }),
      sp_boss: sprite(
        {},
        {
          _ground: plaque({ x: 16, y: 16, width: 524, height: 138 }),
          img_boss: image('', { x: 30, y: 26, width: 116, height: 116 }),
          lb_boss: name('', { on: 'night', x: 168, y: 30, width: 250 }),
          _track: image(`${ELEMENT}vq_progressbg.png`, {
            x: 166,
            y: 78,
            width: HEALTH.width + 4,
            height: 28,
            sliceGrid: '8,12,8,12',
          }),
          pl_hp: panel(
            { x: 168, y: 80, ...HEALTH },
            { img_hp: image(`${ELEMENT}vq_progress_red.png`, { ...HEALTH, sliceGrid: '6,10,6,10' }) },
          ),
          lb_time: body('', { on: 'night', x: 168, y: 112, fontSize: 26 }),
        },
      ),
      spr_xinfa: sprite({ x: 468, y: 166 }),
      btn_player: choice(546),
      lb_gr: choiceLabel('个 人', 546),
      btn_country: choice(666),
      lb_bh: choiceLabel('帮 会', 666),
      btn_more: button(`${ELEMENT}vq_jiantou_01.png`, { x: 808, y: 174, width: 56, height: 56 }),
      _ranks: paper({ x: 540, y: 226, width: 350, height: 3 * PLACE.height + 24 }),
      lst_rank: list({ x: 552, y: 238, ...PLACE, height: 3 * PLACE.height }),
    },
  ),
  _low: low({
    btn_record: signButton('res/common/funcicon/renwu.png', { x: 24, y: 1272, width: 84, height: 84 }),
    img_red_record: redDot(108, { y: 1268 }),
    btn_tip: helpButton({ x: 126, y: 1284 }),
    btn_rob: secondButton('抢积分', { x: 328, y: 1290, width: 260 }),
    img_bg_rob: plaque({ x: 328, y: 1380, width: 260, height: 40 }),
    lb_count_rob: leftText(328),
    lb_cd_rob: leftText(328),
    btn_challenge: mainButton('挑战', { x: 612, y: 1290, width: 260 }),
    img_bg_challenge: plaque({ x: 612, y: 1380, width: 260, height: 40 }),
    lb_count_challenge: leftText(612),
    lb_cd_challenge: leftText(612),
    _bar: image(`${ELEMENT}vq_bottombar.png`, { y: 1476, width: 1140, height: 124, mouseEnabled: true }),
    sp_close: sprite({ x: 0, y: 1600 }),
    btn_barrage: image('', { x: 176, y: 1504, width: 72, height: 72, mouseEnabled: true }),
    _field: innerPanel({ x: 262, y: 1506, width: 424, height: 70 }),
    input_chat: textInput({
      x: 280,
      y: 1506,
      width: 388,
      height: 70,
      prompt: '喊一嗓子',
      promptColor: '#e9e7dd',
      color: '#ffffff',
      fontSize: 26,
    }),
    btn_send: secondButton('发送', { x: 702, y: 1508, small: true }),
  }),
});
/**
 * The type comes from the layout itself, so renaming a child there makes code that uses the old
 * name fail to compile.
 */
export class FactionBossUI extends layoutClass<typeof stage>('uilayer/factionboss/FactionBoss.scene') {}
