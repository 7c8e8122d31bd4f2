/*
 * Builds the widget trees of the battle's screens: the ranking row, the top info, the full screen
 * and four small panels. A layout call ties a scene path and a design size to a map of children,
 * and the class after it takes its types from that map. No events are handled here, and texts or
 * pictures given as '' start empty for the code that uses the classes to fill. Helpers and
 * constants near the top are shared between layouts, so changing one of them can move widgets in
 * several places.
 */
import {
  box,
  button,
  fontClip,
  htmlLabel,
  image,
  layout,
  layoutClass,
  list,
  panel,
  sprite,
  textInput,
} from '../../../engine';
import {
  backButton,
  body,
  helpButton,
  innerPanel,
  mainButton,
  name,
  paper,
  plaque,
  secondButton,
  title,
  titleBar,
} from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';

/**
 * Both prefixes end in a slash because file names are appended to them directly.
 */
const ELEMENT = 'res/common/element/';
const CAMP = 'res/sgame/battlelight/';

/**
 * Size of one ranking row, used by the row's own layout and by lst_rank on the full screen. The
 * list is three rows high, 3 * 62 = 186, so from y 12 it ends at 198, just above btn_more at 204.
 * A taller row needs that button moved and the paper enlarged.
 */
const PLACE = { width: 330, height: 62 } as const;

/**
 * The columns share the 330 points without touching: rank 4 to 54, name 60 to 200, score 204 to
 * 326. A long name shrinks instead of running into the score.
 */
const place = layout('uilayer/sgame/battlelight/BatLightUIUnit.scene', PLACE.width, PLACE.height, {
  lb_rank: name('', { x: 4, width: 50, height: PLACE.height, align: 'center', valign: 'middle', fontSize: 26 }),
  lb_name: name('', { x: 60, width: 140, height: PLACE.height, valign: 'middle', fontSize: 26, overflow: 'shrink' }),
  lb_score: body('', { x: 204, width: 122, height: PLACE.height, valign: 'middle', fontSize: 26, color: '#45516b' }),
});
/**
 * Type arguments vanish at run time, so only the path string is passed on here. It has to stay
 * equal to the path given to the layout, or the types describe a different scene from the one
 * named. The same holds for the other classes below.
 */
export class BatLightUIUnitUI extends layoutClass<typeof place>('uilayer/sgame/battlelight/BatLightUIUnit.scene') {}

/**
 * Width of a health bar, used for its box, its fill picture and the text over it, so that the
 * three stay aligned.
 */
const BAR = 216;
/* @__NO_SIDE_EFFECTS__ */
const bossBar = (x: number, fill: string) => ({ x, y: 72, width: BAR, height: 20, fill }) as const;
/**
 * The fill word becomes part of a picture name, here vq_progress_yellow.png, so it must match an
 * existing file. The track is drawn 2 points larger on each side: for this bar x 94, y 70, width
 * 220, height 24.
 */
const LEFT = bossBar(96, 'yellow');
/**
 * Mirrors the left bar in the 900 wide layout: 900 - 96 - 216 = 588. This x is written out, so it
 * has to be worked out again when BAR or the left x changes.
 */
const RIGHT = bossBar(588, 'red');
/* @__NO_SIDE_EFFECTS__ */
const track = ({ x, y, width, height }: typeof LEFT | typeof RIGHT) =>
  image(`${ELEMENT}vq_progressbg.png`, {
    x: x - 2,
    y: y - 2,
    width: width + 4,
    height: height + 4,
    sliceGrid: '8,12,8,12',
  });
/* @__NO_SIDE_EFFECTS__ */
const blood = ({ fill, ...place }: typeof LEFT | typeof RIGHT) =>
  panel(place, {
    _fill: image(`${ELEMENT}vq_progress_${fill}.png`, { width: BAR, height: 20, sliceGrid: '6,10,6,10' }),
  });
/**
 * Spread into both health texts, which add only their place. Centring works because each text gets
 * the x and width of its bar, and the dark outline keeps white digits readable on yellow as well
 * as on red.
 */
const HP = { fontSize: 26, bold: true, color: '#ffffff', stroke: 4, strokeColor: '#1b2326', align: 'center' } as const;

/** Both camps, how they stand, and the clock between them. */
const top = layout('uilayer/sgame/battlelight/BatLightTopInfo.scene', 900, 150, {
  _ground: plaque({ x: 12, width: 876, height: 146 }),
  _flag1: image(`${CAMP}jzqlf15.png`, { x: 26, y: 24, width: 62, height: 80 }),
  _flag2: image(`${CAMP}jzqlf16.png`, { x: 874, y: 24, width: 62, height: 80, scaleX: -1 }),
  lb_name1: name('', { on: 'night', x: 98, y: 22, width: 150, fontSize: 30 }),
  lb_name2: name('', { on: 'night', x: 652, y: 22, width: 150, fontSize: 30, align: 'right' }),
  img_own1: name('我方', { x: 252, y: 28, fontSize: 26, color: '#f0ddac', visible: false }),
  img_own2: name('我方', { x: 602, y: 28, fontSize: 26, color: '#f0ddac', visible: false }),
  _track1: track(LEFT),
  _track2: track(RIGHT),
  img_blood1: blood(LEFT),
  img_blood2: blood(RIGHT),
  lb_blood1: body('', { ...HP, x: LEFT.x, y: 70, width: BAR }),
  lb_blood2: body('', { ...HP, x: RIGHT.x, y: 70, width: BAR }),
  lb_score1: body('', { on: 'night', x: 98, y: 104, width: 214, fontSize: 26 }),
  lb_score2: body('', { on: 'night', x: 588, y: 104, width: 214, fontSize: 26, align: 'right' }),
  lb_state: body('', { on: 'night', x: 330, y: 24, width: 240, align: 'center', fontSize: 26 }),
  lb_time: name('', { x: 330, y: 58, width: 240, align: 'center', fontSize: 46, color: '#f0ddac' }),
});
/**
 * The two halves mirror each other around x 450. The left flag covers 26 to 88; the right one is
 * flipped by scaleX -1 around its x of 874, so it reaches left to 812. Both img_own labels start
 * hidden, and the one for the player's side has to be made visible.
 */
export class BatLightTopInfoUI extends layoutClass<typeof top>('uilayer/sgame/battlelight/BatLightTopInfo.scene') {}

/**
 * The field is larger than the 900 by 1600 screen, which leaves 636 points of travel sideways and
 * 448 up and down. Its size must equal FIELD in QlfgameHelp, since gridTopx places units in points
 * of this picture. The root lies over the field and is mouseThrough, so that touches beside its
 * buttons still reach the field. The ranking box starts at x -341 with only 4 of its 345 points
 * showing; its flipped hide button then covers nearly the same spot as btn_rankchshow.
 */
const ui = layout('uilayer/sgame/battlelight/BattleLight.scene', 900, 1600, {
  /** Moves under the finger. */
  spr_field: box(
    { width: 1536, height: 2048 },
    { img_bg: image(`${CAMP}field.jpg`, { width: 1536, height: 2048 }), spr_maproot: sprite({}) },
  ),
  spr_handleskill: sprite({ mouseEnabled: false }),
  root: box(
    { width: 900, height: 1600, fitAs: 'window', mouseThrough: true },
    {
      ...titleBar('决战之夜'),
      btn_close: backButton({ x: 16, y: 18 }),
      btn_sm: helpButton({ x: 826, y: 24 }),
      sp_top: sprite({ y: 122 }),
      rootdm: sprite({ y: 300, mouseEnabled: false }),
      // Below the streaks that are called out.
      spr_zhg: sprite({ y: 920, mouseEnabled: false }),
      sp_tips: sprite({ y: 1370, mouseEnabled: false }),
      spr_rank: box(
        { x: -341, y: 292, width: 345, height: 262 },
        {
          _paper: paper({ width: 345, height: 262 }),
          lst_rank: list({ x: 8, y: 12, ...PLACE, height: 3 * PLACE.height }),
          btn_more: button('', {
            x: 90,
            y: 204,
            width: 166,
            height: 46,
            label: '查看更多',
            labelSize: 26,
            labelColors: '#27693c',
          }),
          btn_rankchhide: button(`${ELEMENT}vq_jiantou_01.png`, { x: 394, y: 96, width: 52, height: 52, scaleX: -1 }),
        },
      ),
      btn_rankchshow: button(`${ELEMENT}vq_jiantou_01.png`, { x: 4, y: 388, width: 52, height: 52 }),
      // Above the notice of who leads.
      img_cdbg: sprite(
        { x: 450, y: 600, visible: false, mouseEnabled: false },
        {
          fc_cd: fontClip('res/number/qg_number.png', {
            x: -200,
            y: -58,
            width: 400,
            align: 'center',
            sheet: '0123456789',
          }),
        },
      ),
    },
  ),
  _low: low({
    _bar: image(`${ELEMENT}vq_bottombar.png`, { y: 1476, width: 1140, height: 124, mouseEnabled: true }),
    _field: innerPanel({ x: 20, y: 1506, width: 440, height: 70 }),
    inp_chat: textInput({
      x: 38,
      y: 1506,
      width: 404,
      height: 70,
      prompt: '发送666召唤侠客',
      promptColor: '#e9e7dd',
      color: '#ffffff',
      fontSize: 26,
      maxChars: 30,
    }),
    btn_send: secondButton('发送', { x: 476, y: 1508, small: true }),
    btn_tool: mainButton('召唤', { x: 660, y: 1498, width: 222 }),
  }),
  spr_tiproot: sprite(),
});
/**
 * Only this layout is exported itself; the others can be reached just through their classes.
 */
export default ui;
/**
 * img_cdbg is placed by its middle: fc_cd starts 200 points to its left and is 400 wide, so a
 * number of any length stays centred on x 450. Its sheet has digits only, so signs or letters
 * can't be shown there.
 */
export class BattleLightUI extends layoutClass<typeof ui>('uilayer/sgame/battlelight/BattleLight.scene') {}

/** Which side the player is on, and what it wants. */
const tip = layout('uilayer/sgame/battlelight/BatLightTipZY.scene', 640, 560, {
  _paper: paper({ width: 640, height: 560 }),
  _caption: body('今夜你站在', { y: 44, width: 640, align: 'center', fontSize: 27 }),
  img_camp: image('', { x: 245, y: 92, width: 150, height: 190 }),
  lb_camp: title('', { y: 300, width: 640, align: 'center', fontSize: 44 }),
  lb_creed: body('', { y: 368, width: 640, align: 'center' }),
  btn_know: mainButton('我知道了', { x: 180, y: 438 }),
});
/**
 * Camp picture, camp name and creed are empty until the player's camp is known. The picture is
 * centred by numbers, (640 - 150) / 2 = 245, so another width needs another x.
 */
export class BatLightTipZYUI extends layoutClass<typeof tip>('uilayer/sgame/battlelight/BatLightTipZY.scene') {}

/** Who leads the own camp tonight. */
const leader = layout('uilayer/sgame/battlelight/BatLightCommand.scene', 640, 520, {
  img_bg: image('', { width: 640, height: 520, sliceGrid: '36,36,36,36' }),
  img_title: image('', { x: 320, y: 84, anchorX: 0.5, anchorY: 0.5 }),
  sp_head: sprite({ x: 64, y: 164 }),
  img_nobody: image('res/room/nobody_130x160.png', { x: 74, y: 158, width: 130, height: 160 }),
  lb_name: name('', { on: 'night', x: 244, y: 178, width: 350, fontSize: 34, overflow: 'shrink' }),
  lb_power: htmlLabel('', { x: 244, y: 232, width: 350, fontSize: 27, color: '#e9e7dd' }),
  lb_gain: htmlLabel('', { x: 244, y: 276, width: 350, fontSize: 26, color: '#e9e7dd' }),
  lb_left: body('', { on: 'night', y: 354, width: 640, align: 'center', fontSize: 27 }),
  btn_qiang: mainButton('抢', { x: 180, y: 406 }),
});
/**
 * img_title is anchored in its middle, so title pictures of different sizes stay centred on x 320.
 * img_nobody is visible from the start and shares its place with sp_head, so it has to be hidden
 * when a leader's head is shown.
 */
export class BatLightCommandUI extends layoutClass<typeof leader>('uilayer/sgame/battlelight/BatLightCommand.scene') {}

/** Somebody calls for help, or has done something. */
const news = layout('uilayer/sgame/battlelight/BatLightUseTips.scene', 560, 150, {
  img_ground: image('', { width: 560, height: 150, sliceGrid: '36,36,36,36' }),
  spr_eff0: sprite({ x: 280, y: 75 }),
  sp_head: sprite({ x: 20, y: 20 }),
  lb_name: name('', { on: 'night', x: 148, y: 20, width: 390, fontSize: 28, overflow: 'shrink' }),
  lb_text: htmlLabel('', { x: 148, y: 56, width: 396, height: 74, valign: 'middle', fontSize: 26, color: '#e9e7dd' }),
  /** How loud the camp cheers. */
  box_cheer: box(
    { x: 440, y: 18, visible: false },
    {
      _word: body('气势', { on: 'night', width: 96, align: 'center', fontSize: 26 }),
      fc_cheer: fontClip('res/common/number/vq_textnum_04.png', { x: 20, y: 28, sheet: '0123456789()*/,.+-abcd' }),
    },
  ),
});
/**
 * box_cheer starts hidden and, once shown, covers the right end of the name and text area. The
 * sheet of fc_cheer lists the characters its number picture offers, so a cheer value may use only
 * those.
 */
export class BatLightUseTipsUI extends layoutClass<typeof news>('uilayer/sgame/battlelight/BatLightUseTips.scene') {}

/** What a leader calls over the field. */
const call = layout('uilayer/sgame/battlelight/BatLightComandDM.scene', 536, 78, {
  img_ground: image('', { width: 536, height: 78, sliceGrid: '20,60,20,80' }),
  sp_head: sprite({ x: 4, y: 0 }),
  lb_text: htmlLabel('', { x: 92, y: 22, fontSize: 28, bold: true, stroke: 3, strokeColor: '#1b2326' }),
});
/**
 * Unlike the other html labels here, lb_text has no width, so the layout sets no limit to a long
 * call. It starts at x 92 to leave room for the head.
 */
export class BatLightComandDMUI extends layoutClass<typeof call>('uilayer/sgame/battlelight/BatLightComandDM.scene') {}
