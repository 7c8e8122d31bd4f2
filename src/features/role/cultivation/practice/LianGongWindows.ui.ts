/*
 * Describes the practice windows and their list cells as data: position, size, font and fixed text
 * of each part. Each layout has a class built by layoutClass, which the window code extends or
 * opens and through which it reaches the parts by their keys. The layout's type exists only for
 * the compiler, so at run time the scene path is what the class is given; it must be the same
 * string in both places. Cells stand above the windows that name them in a list, since a const
 * can't be read before its declaration.
 */
import { box, htmlLabel, image, layout, layoutClass, list, sprite } from '../../../../engine';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  paper,
  popupFrame,
  progressBar,
  quietButton,
  title,
} from '../../../../ui/widgets/look';

/**
 * Shared by the single-column lists. The grids of heroes and results set elastic and repeatX
 * themselves, with 4 and 3 columns.
 */
const scroll = { elastic: true, repeatX: 1 } as const;
/* @__NO_SIDE_EFFECTS__ */
const empty = (text: string, y: number, width: number) => hint(text, { y, width, align: 'center', fontSize: 27 });

// ---- who practises ----

const hero = layout('uilayer/xiulian/liangong/LianGongXiaKeItem.scene', 176, 250, {
  spr_head: sprite({ x: 10 }),
  lb_nl: body('', { y: 206, width: 170, align: 'center', fontSize: 26, color: '#27693c' }),
  img_my: image('', { x: 118, y: 12, width: 40, height: 40 }),
  btn_click: box({ width: 170, height: 240, mouseEnabled: true }),
});
export class LianGongXiaKeItemUI extends layoutClass<typeof hero>('uilayer/xiulian/liangong/LianGongXiaKeItem.scene') {}

/**
 * Four cells of 176 take 704 of the list's 710, so a wider cell would no longer fit four to a row.
 */
const heroes = layout('uilayer/xiulian/liangong/LianGongXiaKe.scene', 800, 1120, {
  root: popupFrame(
    '谁来练功',
    { width: 800, height: 1120 },
    {
      list_item: list({
        x: 48,
        y: 136,
        width: 710,
        height: 940,
        cell: hero,
        repeatX: 4,
        elastic: true,
      }),
      img_list_no: empty('还没有侠客', 500, 800),
    },
  ),
});
export class LianGongXiaKeUI extends layoutClass<typeof heroes>('uilayer/xiulian/liangong/LianGongXiaKe.scene') {}

// ---- levels of the rooms ----

const room = layout('uilayer/xiulian/liangong/LianGongRoomItem.scene', 700, 136, {
  _ground: listRow({ width: 700, height: 124 }),
  lb_name: name('', { x: 28, y: 22, fontSize: 30 }),
  lb_lv: body('', { x: 28, y: 70, fontSize: 26 }),
  lb_1: body('', { x: 110, y: 70, fontSize: 26, color: '#27693c' }),
  lb_tip: hint('', { x: 490, width: 180, height: 124, align: 'center', valign: 'middle', fontSize: 26 }),
  img_res: image('', { x: 336, y: 38, width: 48, height: 48 }),
  lb_num: htmlLabel('', { x: 390, width: 100, height: 124, valign: 'middle', fontSize: 26 }),
  btn_ok: quietButton('修房', { small: true, x: 510, y: 30, width: 160, height: 64, labelSize: 26 }),
});
export class LianGongRoomItemUI extends layoutClass<typeof room>('uilayer/xiulian/liangong/LianGongRoomItem.scene') {}

const rooms = layout('uilayer/xiulian/liangong/LianGongRoom.scene', 780, 1000, {
  root: popupFrame(
    '修房',
    { width: 780, height: 1000 },
    { list_item: list({ ...scroll, x: 40, y: 136, width: 700, height: 830, cell: room }) },
  ),
});
export class LianGongRoomUI extends layoutClass<typeof rooms>('uilayer/xiulian/liangong/LianGongRoom.scene') {}

// ---- skills of the years ----

const skill = layout('uilayer/xiulian/liangong/LianGongAttrItem.scene', 640, 116, {
  _ground: listRow({ width: 640, height: 106 }),
  lb_year: name('', { x: 20, width: 110, height: 106, valign: 'middle', align: 'center', fontSize: 28 }),
  lb_name: name('', { x: 150, y: 16, fontSize: 28 }),
  lb_des: htmlLabel('', { x: 150, y: 58, width: 470, height: 40, fontSize: 26, overflow: 'shrink' }),
});
export class LianGongAttrItemUI extends layoutClass<typeof skill>('uilayer/xiulian/liangong/LianGongAttrItem.scene') {}

/**
 * The frame gets no width of its own here, unlike most windows; the list is placed for 720, with
 * 40 free on either side of its 640.
 */
const skills = layout('uilayer/xiulian/liangong/LianGongAttr.scene', 720, 860, {
  root: popupFrame(
    '年限武学',
    { height: 860 },
    { pl_item: list({ ...scroll, x: 40, y: 136, width: 640, height: 690, cell: skill }) },
  ),
});
export class LianGongAttrUI extends layoutClass<typeof skills>('uilayer/xiulian/liangong/LianGongAttr.scene') {}

// ---- what a practice has brought ----

const gain = layout('uilayer/xiulian/liangong/LianGongResultItem.scene', 230, 250, {
  _ground: innerPanel({ width: 222, height: 240 }),
  lb_name: name('', { y: 12, width: 222, align: 'center', fontSize: 26 }),
  img_bg: image('', { x: 61, y: 48, width: 100, height: 100 }),
  img_head: image('', { x: 67, y: 54, width: 88, height: 88 }),
  img_kx: hint('空着', { y: 88, width: 222, align: 'center', fontSize: 26 }),
  img_lock: hint('还没有开', { y: 88, width: 222, align: 'center', fontSize: 26 }),
  sp_xk: sprite(
    {},
    {
      _exp: progressBar({ x: 14, y: 160, width: 194, height: 24 }),
      lb_hdnl: body('', { y: 194, width: 222, align: 'center', fontSize: 26 }),
    },
  ),
  sp_eff: sprite({ x: 111, y: 98 }),
});
export class LianGongResultItemUI extends layoutClass<typeof gain>(
  'uilayer/xiulian/liangong/LianGongResultItem.scene',
) {}

/**
 * The {0} in lb_des is a slot that LianGongResult.init fills with the time away; without it the
 * text would show no time. Three cells of 230 fill the list's 690 exactly.
 */
const result = layout('uilayer/xiulian/liangong/LianGongResult.scene', 780, 780, {
  root: popupFrame(
    '练功所得',
    { width: 780, height: 780 },
    {
      lb_des: body('你走开的这{0}里，他们都没闲着', { y: 128, width: 780, align: 'center' }),
      list_item: list({
        x: 45,
        y: 184,
        width: 690,
        height: 560,
        cell: gain,
        repeatX: 3,
        elastic: true,
      }),
    },
  ),
});
export class LianGongResultUI extends layoutClass<typeof result>('uilayer/xiulian/liangong/LianGongResult.scene') {}

// ---- a breakthrough ----

const up = layout('uilayer/xiulian/liangong/LianGongUp.scene', 720, 780, {
  root: popupFrame(
    '突破',
    { height: 780 },
    {
      lb_year: title('', { y: 126, width: 720, align: 'center', fontSize: 44 }),
      _field: innerPanel({ x: 60, y: 204, width: 600, height: 130 }),
      lb_msg: htmlLabel('', {
        x: 84,
        y: 214,
        width: 552,
        height: 110,
        align: 'center',
        valign: 'middle',
        fontSize: 26,
        color: '#2b3538',
        wordWrap: true,
        overflow: 'shrink',
      }),
      btn_danyao: box(
        { x: 294, y: 370, width: 132, height: 132, mouseEnabled: true },
        {
          _cell: innerPanel({ width: 132, height: 132 }),
          img_add: image('res/common/element/vq_add_01.png', { x: 40, y: 40, width: 52, height: 52 }),
          spr_pill: sprite({ x: 16, y: 16 }),
        },
      ),
      _pill: hint('带一颗丹药', { y: 510, width: 720, align: 'center' }),
      lb_num: htmlLabel('', { y: 560, width: 720, align: 'center', fontSize: 28, color: '#2b3538' }),
      lb_time: body('', { y: 604, width: 720, align: 'center' }),
      btn_ok: mainButton('冲关', { x: 220, y: 664 }),
    },
  ),
});
export class LianGongUpUI extends layoutClass<typeof up>('uilayer/xiulian/liangong/LianGongUp.scene') {}

/**
 * The fixed sentence introduces the number, which LianGongUpTip writes into lb_msg below it.
 */
const failed = layout('uilayer/xiulian/liangong/LianGongUpTip.scene', 640, 320, {
  root: popupFrame(
    '没冲过去',
    { width: 640, height: 320 },
    {
      _msg: body('摔一跤，长一分记性。下回的把握：', { y: 140, width: 640, align: 'center', fontSize: 26 }),
      lb_msg: name('', { y: 196, width: 640, align: 'center', fontSize: 40, color: '#27693c' }),
    },
  ),
});
export class LianGongUpTipUI extends layoutClass<typeof failed>('uilayer/xiulian/liangong/LianGongUpTip.scene') {}

// ---- pills ----

const pill = layout('uilayer/xiulian/liangong/LianGongDanYaoItem.scene', 660, 136, {
  _ground: listRow({ width: 660, height: 124 }),
  spr_icon: sprite({ x: 16, y: 12 }),
  lb_name: name('', { x: 134, y: 10, fontSize: 28 }),
  lb_gain: body('', { x: 134, y: 46, fontSize: 26, color: '#27693c' }),
  lb_num: body('', { x: 134, y: 78, fontSize: 26 }),
  lb_year: hint('', { x: 500, width: 140, height: 124, align: 'center', valign: 'middle', fontSize: 26 }),
  btn_ok: quietButton('', { small: true, x: 500, y: 30, width: 142, height: 64, labelSize: 26 }),
});
/**
 * Both pill windows use this cell, and showPill takes it as its parameter type, so renaming a key
 * affects them together.
 */
export class LianGongDanYaoItemUI extends layoutClass<typeof pill>(
  'uilayer/xiulian/liangong/LianGongDanYaoItem.scene',
) {}

/* @__NO_SIDE_EFFECTS__ */
const pillWindow = (text: string) =>
  popupFrame(
    text,
    { width: 740, height: 1000 },
    {
      list_item: list({ ...scroll, x: 40, y: 136, width: 660, height: 720, cell: pill }),
      img_list_no: empty('行囊里没有合用的丹药', 440, 740),
      btn_go: mainButton('去炼丹', { x: 230, y: 884 }),
    },
  );

/**
 * Built by the same function as the window for choosing a pill: only the path and the title
 * differ, and a change in pillWindow reaches both.
 */
const practice = layout('uilayer/xiulian/liangong/LianGongDanYao.scene', 740, 1000, { root: pillWindow('服丹') });
export class LianGongDanYaoUI extends layoutClass<typeof practice>('uilayer/xiulian/liangong/LianGongDanYao.scene') {}

const choice = layout('uilayer/xiulian/liangong/LianGongUpDanYao.scene', 740, 1000, { root: pillWindow('选丹药') });
export class LianGongUpDanYaoUI extends layoutClass<typeof choice>('uilayer/xiulian/liangong/LianGongUpDanYao.scene') {}

/**
 * The bar ends at 524 and the button starts at 544, so widening the bar by more than 20 would run
 * it under the button.
 */
const taken = layout('uilayer/xiulian/liangong/LianGongDanYaoXiaKeItem.scene', 660, 100, {
  _ground: listRow({ width: 660, height: 90 }),
  lb_name: name('', { x: 24, y: 8, fontSize: 26 }),
  _exp: progressBar({ x: 24, y: 50, width: 500, height: 26 }),
  btn_click: quietButton('药效', { small: true, x: 544, y: 16, width: 100, height: 56, labelSize: 26 }),
});
export class LianGongDanYaoXiaKeItemUI extends layoutClass<typeof taken>(
  'uilayer/xiulian/liangong/LianGongDanYaoXiaKeItem.scene',
) {}

/**
 * Has the same measures as pillWindow but is written out, because its cell and its text for an
 * empty list are different.
 */
const record = layout('uilayer/xiulian/liangong/LianGongDanYaoXiaKe.scene', 740, 1000, {
  root: popupFrame(
    '服丹记录',
    { width: 740, height: 1000 },
    {
      list_item: list({ ...scroll, x: 40, y: 136, width: 660, height: 720, cell: taken }),
      img_list_no: empty('一颗都没吃过', 440, 740),
      btn_go: mainButton('去炼丹', { x: 230, y: 884 }),
    },
  ),
});
export class LianGongDanYaoXiaKeUI extends layoutClass<typeof record>(
  'uilayer/xiulian/liangong/LianGongDanYaoXiaKe.scene',
) {}

/**
 * The label covers the whole paper and is centred both ways, so a short text sits in the middle
 * without further placing.
 */
const info = layout('uilayer/xiulian/liangong/LianGongDanYaoInfo.scene', 280, 96, {
  _paper: paper({ width: 280, height: 96 }),
  lb_msg: htmlLabel('', {
    width: 280,
    height: 96,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    color: '#2b3538',
  }),
});
export class LianGongDanYaoInfoUI extends layoutClass<typeof info>(
  'uilayer/xiulian/liangong/LianGongDanYaoInfo.scene',
) {}
