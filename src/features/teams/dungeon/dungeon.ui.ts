/*
 * Lays out the dungeon's screens, popups, riders and map figures as data. Each scene is a layout
 * constant followed by a class built from its type, which gives the views typed access to the
 * named children. The path is written in both places and has to agree. Texts left empty here and
 * bare sprites are filled by the views at run time, so a renamed child must be renamed there too.
 * Figures on the map measure from their feet at the origin, while screens and popups measure from
 * their top left corner.
 */
import { box, button, hbox, image, label, layout, layoutClass, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import {
  body,
  helpButton,
  hint,
  mainButton,
  name,
  plaque,
  popupFrame,
  quietButton,
  title,
  titleBar,
} from '../../../ui/widgets/look';
import { high, low } from '../../../ui/widgets/low.ui';

/**
 * Spread into a label before its own settings, so a later key such as color can still override it.
 */
const NIGHT = { on: 'night' } as const;
const CENTRED = { align: 'center', valign: 'middle' } as const;
/**
 * Names over the map have no plaque behind them; the dark stroke keeps them readable on any
 * ground.
 */
const OVER_SCENE = { stroke: 5, strokeColor: '#1f323b' } as const;

/**
 * Both texts keep 28 from the edges: the title starts at 28, and the right-aligned power ends at
 * 430 + 382 = 812 of 840.
 */
const about = layout('uilayer/qunxiahuicui/QunxiaAbout.scene', 840, 182, {
  lb_title: title('', { ...NIGHT, x: 28, y: 18 }),
  lb_power: body('', { ...NIGHT, x: 430, y: 26, width: 382, align: 'right' }),
  sp_rewards: sprite({ x: 28, y: 78 }),
});
export class QunxiaAboutUI extends layoutClass<typeof about>('uilayer/qunxiahuicui/QunxiaAbout.scene') {}

/** The path up the mountain, 900 wide; its picture repeats. */
export const PATH = { tile: 2048, first: 184, step: 512, left: 236, right: 664, top: 420 } as const;
/**
 * The words lie beside the figure: 400 wide, they fill 40 to 440 or 460 to 860 of the 900,
 * depending on the side that QunxiaPassView picks. From y 236 they end at 504, 8 above the
 * station's lower edge at 512, so they stay clear of the next station.
 */
const WORDS = { width: 400, height: 268 } as const;

/** A chapter on its bend of the path; its lower edge is where feet stand. */
const station = layout('uilayer/qunxiahuicui/QunxiaPassItem.scene', 900, PATH.step, {
  btn_go: box({ y: 200, width: 900, height: 330, mouseEnabled: true }),
  sp_effect: sprite({ y: PATH.step - 76 }),
  sp_model: sprite({ y: PATH.step }),
  box_words: plaque(
    { y: 236, ...WORDS, mouseEnabled: false },
    {
      lb_title: title('', { ...NIGHT, x: 20, y: 14, width: 360, overflow: 'shrink' }),
      lb_power: body('', { ...NIGHT, x: 20, y: 72, width: 360 }),
      _rewards: hint('路上有', { ...NIGHT, x: 20, y: 116 }),
      sp_rewards: sprite({ x: 20, y: 156 }),
      lb_state: name('', { ...NIGHT, x: 240, y: 112, width: 140, align: 'right', fontSize: 26, color: '#f0ddac' }),
    },
  ),
});
/**
 * The figure and its effect have no x here, nor have the words; the station sets them by its side
 * of the path. The words take no mouse input, so that they do not keep a tap from btn_go, which
 * spans the full width behind them.
 */
export class QunxiaPassItemUI extends layoutClass<typeof station>('uilayer/qunxiahuicui/QunxiaPassItem.scene') {}

/**
 * The night picture reaches 120 beyond the window on both sides, from -120 to 1020, for screens
 * wider than 900. The path's panel may grow with the spare height, so code must read its real
 * height and not count on 1600. It comes before the title bar and the counter, which therefore lie
 * above the scrolling path.
 */
const pass = layout('uilayer/qunxiahuicui/QunxiaPassView.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, fitAs: 'window' },
    {
      _night: image('res/common/element/vq_nightbg.png', { fitAs: 'night', x: -120, width: 1140, height: 2027 }),
      pn_path: panel({ width: 900, height: 1600, vertical: true, ...spare({ grows: 1 }) }, { sp_path: sprite() }),
      ...titleBar('群侠之路'),
      btn_close: button('res/common/element/vq_mainbtn_back.png', { x: 16, y: 18, width: 84, height: 72 }),
      btn_sm: helpButton({ x: 826, y: 24 }),
      _tries: plaque({ x: 30, y: 126, width: 272, height: 58 }),
      _left: hbox(
        { x: 48, y: 126, width: 186, height: 58, space: 2 },
        {
          _caption: body('今日余次', { ...NIGHT, height: 58, valign: 'middle' }),
          lb_res: name('', { ...NIGHT, width: 76, height: 58, ...CENTRED }),
        },
      ),
      btn_res: button('res/common/element/vq_add_01.png', { x: 246, y: 133, width: 44, height: 44 }),
    },
  ),
});
/**
 * QunxiaPassView fills sp_path and sets its size, which is what the panel scrolls over.
 */
export class QunxiaPassViewUI extends layoutClass<typeof pass>('uilayer/qunxiahuicui/QunxiaPassView.scene') {}

/** The name over a rider; his feet stand at the origin. */
const riderName = layout('uilayer/qunxiahuicui/QunxiaHorseHead.scene', 0, 0, {
  lb_name: label('', {
    x: -150,
    y: -178,
    width: 300,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 26,
    ...OVER_SCENE,
  }),
  img_captain: image(
    'res/common/element/vq_jz_bq.png',
    { y: -179, width: 44, height: 32, sliceGrid: '12,12,12,12' },
    {
      _mark: label('长', {
        width: 44,
        height: 32,
        ...CENTRED,
        font: 'serif',
        bold: true,
        fontSize: 26,
        color: '#fff6e2',
      }),
    },
  ),
});
/**
 * The name's box runs from -150 to 150 and is centred on the rider. The captain's mark has no x
 * because its place depends on the width of the written name; QunxiaHorse sets it after the text.
 */
export class QunxiaHorseHeadUI extends layoutClass<typeof riderName>('uilayer/qunxiahuicui/QunxiaHorseHead.scene') {}

/** Whoever bars a cell; his feet stand at the origin. */
const event = layout('uilayer/qunxiahuicui/QunxiaEvent.scene', 0, 0, {
  sp_model: sprite(),
  img_sign: image('res/story/jqicon_duizhan.png', { x: -35, y: -300, width: 70, height: 70 }),
  lb_name: label('', {
    x: -150,
    y: -226,
    width: 300,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 27,
    ...OVER_SCENE,
  }),
  btn_event: box({ x: -90, y: -300, width: 180, height: 330, mouseEnabled: true }),
});
/**
 * The tap area is centred on the figure, from -90 to 90, and reaches from 300 above the feet to 30
 * below them. The sign ends at -230, just over the name at -226, so moving one of them means
 * moving the other.
 */
export class QunxiaEventUI extends layoutClass<typeof event>('uilayer/qunxiahuicui/QunxiaEvent.scene') {}

/**
 * Three such cards fit the ride's lower bar: at x 18, 309 and 600 they leave gaps of 9, and the
 * last ends at 882, 18 from the edge. A wider card needs new places there.
 */
const MEMBER = { width: 282, height: 112 } as const;
/**
 * The texts start at 110, to the right of the head. A long name shrinks to 164 and so ends at 274,
 * inside the card.
 */
const member = layout('uilayer/qunxiahuicui/QunxiaMember.scene', MEMBER.width, MEMBER.height, {
  _ground: plaque(MEMBER),
  sp_head: sprite({ x: 10, y: 10 }),
  lb_name: name('', { ...NIGHT, x: 110, y: 10, width: 164, fontSize: 26, overflow: 'shrink' }),
  lb_power: body('', { ...NIGHT, x: 110, y: 44, fontSize: 26 }),
  lb_state: body('', { ...NIGHT, x: 110, y: 74, fontSize: 26 }),
});
export class QunxiaMemberUI extends layoutClass<typeof member>('uilayer/qunxiahuicui/QunxiaMember.scene') {}

/**
 * The root lets taps through where no child takes them. The map's sprite is the first child, so
 * both bars are drawn over it. The two plaques at the top mirror each other, 20 from either edge,
 * and the lower ground ends at 1332 + 268 = 1600.
 */
const ride = layout('uilayer/qunxiahuicui/QunXiaHuiCui.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      spt_map: sprite(),
      _high: high({
        // As long as the longest name of a chapter.
        ...titleBar('第十盏灯'),
        btn_sm: helpButton({ x: 826, y: 24 }),
        _time: plaque({ x: 20, y: 126, width: 270, height: 56 }),
        lbl_time: body('', { ...NIGHT, x: 20, y: 126, width: 270, height: 56, ...CENTRED }),
        _done: plaque({ x: 610, y: 126, width: 270, height: 56 }),
        lb_done: body('', { ...NIGHT, x: 610, y: 126, width: 270, height: 56, ...CENTRED }),
      }),
      _low: low({
        _ground: image('res/common/element/vq_titlebar.png', { x: -120, y: 1332, width: 1140, height: 268 }),
        sp_member_0: sprite({ x: 18, y: 1350 }),
        sp_member_1: sprite({ x: 309, y: 1350 }),
        sp_member_2: sprite({ x: 600, y: 1350 }),
        lb_next: name('', { ...NIGHT, x: 30, y: 1490, width: 540, fontSize: 28, overflow: 'shrink' }),
        lb_hint: hint('', { ...NIGHT, x: 30, y: 1532, width: 540 }),
        btn_fight: mainButton('挑战', { x: 600, y: 1486 }),
      }),
    },
  ),
});
/**
 * The three sp_member sprites are bare places for the member cards, which end at 1350 + 112 =
 * 1462, above the line of text at 1490.
 */
export class QunXiaHuiCuiUI extends layoutClass<typeof ride>('uilayer/qunxiahuicui/QunXiaHuiCui.scene') {}

/**
 * The title and the button's label written here suit a ride that succeeded; QunxiaOverView
 * replaces both when it knows the result. The rewards' sprite stands at the middle, 360, and needs
 * a centred row.
 */
const over = layout('uilayer/qunxiahuicui/QunxiaOverView.scene', 720, 640, {
  root: popupFrame(
    '到了',
    { height: 640 },
    {
      img_win: image('res/season/place_hall_640x180.jpg', { x: 40, y: 96, width: 640, height: 180 }),
      lb_tip: name('', { y: 300, width: 720, align: 'center', fontSize: 28 }),
      sp_rewards: sprite({ x: 360, y: 422 }),
      btn_exit: mainButton('收下', { x: 220, y: 524 }),
    },
  ),
});
export class QunxiaOverViewUI extends layoutClass<typeof over>('uilayer/qunxiahuicui/QunxiaOverView.scene') {}

/**
 * The chapter's name goes into lb_msg when the view opens; the other texts are fixed.
 */
const offline = layout('uilayer/qunxiahuicui/QunxiaOfflineView.scene', 720, 400, {
  root: popupFrame(
    '他们还在路上',
    { height: 400 },
    {
      lb_msg: name('', { y: 130, width: 720, align: 'center', fontSize: 32 }),
      _tip: hint('你离开的时候，队伍没有散', { y: 190, width: 720, align: 'center', fontSize: 26 }),
      btn_exit: quietButton('不去了', { x: 60, y: 272 }),
      btn_go: mainButton('追上去', { x: 380, y: 272 }),
    },
  ),
});
export class QunxiaOfflineViewUI extends layoutClass<typeof offline>('uilayer/qunxiahuicui/QunxiaOfflineView.scene') {}
