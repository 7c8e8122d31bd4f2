/*
 * These layouts hold the static picture of the palace exam: an option row, the exam scene, the
 * result, a note on who may take part, a card for one of the best three and the popup that carries
 * three such cards. The classes are used in two ways: those of the row and the card are extended
 * by the items that fill them, while those of the scene, the result and the ranking are handed to
 * a UILayer, which reaches the parts through ui. TIME_BAR is shared with DaTiMax, which works out
 * the bar from it.
 */
import { box, hbox, htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import {
  body,
  divider,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  paper,
  plaque,
  popupFrame,
} from '../../../ui/widgets/look';
import { sceneFrame } from '../../../ui/widgets/sceneFrame.ui';

/**
 * The touch box comes last and covers the whole row, so a tap on the text or the mark counts too.
 * The highlight and the right mark are both visible as declared; refreshData must set both for
 * every row, or each option would look chosen and right. The row is 82 high, its ground 76.
 */
const option = layout('uilayer/dati/DaTiMaxItem.scene', 760, 82, {
  _ground: listRow({ width: 760, height: 76 }),
  img_bg: image('res/newbie/GG_2002.png', { width: 760, height: 76, sliceGrid: '40,40,40,40' }),
  lb_msg: body('', { x: 30, width: 620, height: 74, valign: 'middle', fontSize: 27, overflow: 'shrink' }),
  img_status: image('res/common/element/vq_dui_03.png', { x: 684, y: 8, width: 60, height: 60 }),
  btn_ok: box({ width: 760, height: 76, mouseEnabled: true }),
});
export class DaTiMaxItemUI extends layoutClass<typeof option>('uilayer/dati/DaTiMaxItem.scene') {}

/**
 * Shared by the six facts above the question, which stand in two rows at x 40, 300 and 600.
 */
const FACT = { fontSize: 26, color: '#2b3538' } as const;
/** As wide as the bar when all the time is left. */
export const TIME_BAR = 621;

/**
 * The people come first and so lie behind the papers. The two papers take turns: display shows
 * box_no while waiting and box_yes from the first question on. For the clock only pl_title_cd gets
 * narrower; the fill inside keeps the full TIME_BAR, so it is cut off and not squeezed. Hiding
 * img_exp hides bar and seconds together and frees the strip for lb_title_next, which lies at
 * nearly the same height. Four option rows need 4 * 82 + 3 * 24 = 400 of the list's height of 480;
 * five would need 506.
 */
const ui = layout('uilayer/dati/DaTiMax.scene', 900, 1600, {
  root: sceneFrame('殿试', 'res/dati/bg_max.jpg', {
    sp_player: sprite({ x: 50, y: 1110, ...spare({ sinks: 0.7 }) }),
    box_no: paper(
      { x: 90, y: 320, width: 720, height: 300 },
      {
        _prize: hint('本期奖池', { y: 50, width: 720, align: 'center' }),
        lb_no_res: name('', { y: 90, width: 720, align: 'center', fontSize: 56, color: '#964a14' }),
        lb_no_time: body('', { y: 200, width: 720, align: 'center', fontSize: 28 }),
      },
    ),
    box_yes: paper(
      { x: 34, y: 140, width: 832, height: 860 },
      {
        lb_title_num: htmlLabel('', { x: 40, y: 34, ...FACT }),
        lb_res_num: htmlLabel('', { x: 300, y: 34, ...FACT }),
        lb_role_num: htmlLabel('', { x: 600, y: 34, ...FACT }),
        lb_up_num: htmlLabel('', { x: 40, y: 78, ...FACT }),
        lb_yes_num: htmlLabel('', { x: 300, y: 78, ...FACT }),
        lb_time_num: htmlLabel('', { x: 600, y: 78, ...FACT }),
        _line: divider({ x: 136, y: 116 }),
        lb_title_msg: name('', {
          x: 46,
          y: 146,
          width: 740,
          height: 120,
          align: 'center',
          valign: 'middle',
          fontSize: 32,
          wordWrap: true,
          leading: 8,
        }),
        img_exp: image(
          'res/common/element/vq_progressbg.png',
          { x: 60, y: 286, width: TIME_BAR, height: 24, sliceGrid: '8,12,8,12' },
          {
            pl_title_cd: panel(
              { width: TIME_BAR, height: 24 },
              {
                _fill: image('res/common/element/vq_progress_yellow.png', {
                  width: TIME_BAR,
                  height: 24,
                  sliceGrid: '6,10,6,10',
                }),
              },
            ),
            lb_title_cd: name('', { x: TIME_BAR + 20, y: -6, fontSize: 27 }),
          },
        ),
        lb_title_next: hint('', { y: 282, width: 832, align: 'center', fontSize: 27 }),
        sp_item: list({ x: 36, y: 346, width: 760, height: 480, cell: option, spaceY: 24 }),
      },
    ),
  }),
});
export default ui;
export class DaTiMaxUI extends layoutClass<typeof ui>('uilayer/dati/DaTiMax.scene') {}

/**
 * Captions and values form three columns of 200, starting at 60, 260 and 460, which together fill
 * the inner panel of 600. A value must keep the x and width of its caption to stay under it. The
 * flag picture is a child of its plate, so hiding box_flag hides both, and it is centred there:
 * (420 - 300) / 2 = 60.
 */
const end = layout('uilayer/dati/DaTiMaxEnd.scene', 720, 760, {
  root: popupFrame(
    '殿试成绩',
    { height: 760 },
    {
      sp_head: sprite({ x: 296, y: 100 }),
      lb_name: htmlLabel('', { y: 246, width: 720, align: 'center', fontSize: 30 }),
      lb_score: htmlLabel('', { y: 300, width: 720, align: 'center', fontSize: 27 }),
      _ground: innerPanel({ x: 60, y: 360, width: 600, height: 130 }),
      _yes: hint('答对', { x: 60, y: 380, width: 200, align: 'center' }),
      _time: hint('用时', { x: 260, y: 380, width: 200, align: 'center' }),
      _rank: hint('名次', { x: 460, y: 380, width: 200, align: 'center' }),
      lb_yes: name('', { x: 60, y: 420, width: 200, align: 'center', fontSize: 34 }),
      lb_time: name('', { x: 260, y: 420, width: 200, align: 'center', fontSize: 34 }),
      lb_rank: name('', { x: 460, y: 420, width: 200, align: 'center', fontSize: 34 }),
      // The ends of a title's plate: it is no button.
      box_flag: image(
        'res/common/element/vq_titlebg_04.png',
        { x: 150, y: 530, width: 420, height: 80, sliceGrid: '24,50,24,50' },
        { img_flag: image('', { x: 60, y: 9, width: 300, height: 60 }) },
      ),
      lb_tip: body('', { x: 60, y: 630, width: 600, align: 'center', fontSize: 26, wordWrap: true }),
    },
  ),
});
export class DaTiMaxEndUI extends layoutClass<typeof end>('uilayer/dati/DaTiMaxEnd.scene') {}

/**
 * The message is an HTML label, so parts of it can be coloured; its width of 540 leaves a margin
 * of 60 on both sides of the popup.
 */
const tip = layout('uilayer/dati/DaTiMaxTip.scene', 660, 400, {
  root: popupFrame(
    '殿试资格',
    { width: 660, height: 400 },
    {
      lb_msg: htmlLabel('', { x: 60, y: 120, width: 540, fontSize: 28, color: '#2b3538', wordWrap: true, leading: 8 }),
      btn_ok: mainButton('知道了', { x: 190, y: 286 }),
    },
  ),
});
export class DaTiMaxTipUI extends layoutClass<typeof tip>('uilayer/dati/DaTiMaxTip.scene') {}

/**
 * One card of the ranking. Plates are declared before the picture and the name they carry, or they
 * would cover them. The width of 210 matters outside as well: DaTiMaxRank moves the card left by
 * half of it.
 */
const place = layout('uilayer/dati/DaTiMaxRankItem.scene', 210, 360, {
  img_list: listRow({ width: 210, height: 350 }),
  _plate: plaque({ x: 20, y: 14, width: 170, height: 56 }),
  img_title: image('', { x: 5, y: 22, width: 200, height: 40 }),
  sp_head: sprite({ x: 30, y: 72 }),
  // The colours of the three places are light.
  _name: plaque({ x: 20, y: 224, width: 170, height: 42 }),
  lb_name: name('', { x: 28, y: 226, width: 154, align: 'center', fontSize: 26, overflow: 'shrink' }),
  lb_num: body('', { y: 268, width: 210, align: 'center', fontSize: 26 }),
  lb_time: body('', { y: 302, width: 210, align: 'center', fontSize: 26 }),
});
export class DaTiMaxRankItemUI extends layoutClass<typeof place>('uilayer/dati/DaTiMaxRankItem.scene') {}

/**
 * The three sprites mark the middle of each card, not its left edge. With cards 210 wide, the
 * second place covers 40 to 250, the first 275 to 485 and the third 510 to 720, which leaves gaps
 * of 25 and margins of 40. The first stands 24 higher than the others.
 */
const ranks = layout('uilayer/dati/DaTiMaxRank.scene', 760, 640, {
  root: popupFrame(
    '殿试三甲',
    { width: 760, height: 640 },
    {
      sp_rank_2: sprite({ x: 145, y: 120 }),
      sp_rank_1: sprite({ x: 380, y: 96 }),
      sp_rank_3: sprite({ x: 615, y: 120 }),
      _own: hbox(
        { x: 230, y: 538, width: 480, height: 42, space: 36 },
        {
          _caption: hint('我的成绩', { y: 2, fontSize: 26 }),
          lb_num: htmlLabel('', { fontSize: 27, color: '#2b3538' }),
          lb_time: htmlLabel('', { fontSize: 27, color: '#2b3538' }),
        },
      ),
    },
  ),
});
export class DaTiMaxRankUI extends layoutClass<typeof ranks>('uilayer/dati/DaTiMaxRank.scene') {}
