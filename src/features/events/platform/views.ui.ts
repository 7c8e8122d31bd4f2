/*
 * Lays out the popups for subscriptions, rating, invitations, the phone number and the host's
 * notice, and the full-screen tip about the host's menu. Each layout call takes a scene path, a
 * width and height, and a tree of parts whose keys become the names that the views use. The class
 * after it gets its type from that tree and repeats the same path, so path and layout have to be
 * changed together. Texts, pictures and sprites that are empty here are filled by the view.
 */
import { box, button, htmlLabel, image, layout, layoutClass, list, sprite, textInput } from '../../../engine';
import {
  body,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  plaque,
  popupFrame,
  progressBar,
  redDot,
  secondButton,
} from '../../../ui/widgets/look';

/**
 * Both inputs of the phone popup spread this first and then set their own y and width. Their x of
 * 84 leaves 24 units to the left edge of the panels at 60, and the height equals that of the
 * panels.
 */
const TYPED = { x: 84, height: 76, fontSize: 30, color: '#1b2326', promptColor: '#74746a' } as const;
/**
 * The picture at the top of three popups: 40 + 640 + 40 fills their width of 720. It ends at y
 * 386, so whatever comes below it has to start lower; the first part there is at 394.
 */
const PLACE = { x: 40, y: 116, width: 640, height: 270 } as const;

// ---- where the host keeps its menu ----

const tip = layout('uilayer/activityvarno/fkshare/ShareTip.scene', 900, 1600, {
  _dark: image('res/common/element/vq_mask_02.png', { x: -120, width: 1140, height: 2027, alpha: 0.8 }),
  _arrow: image('res/common/element/jiantou_01.png', { x: 760, y: 60, width: 90, height: 90, rotation: -40 }),
  lb_tip: htmlLabel('', {
    x: 150,
    y: 220,
    width: 600,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 42,
    leading: 16,
    color: '#fbf6ea',
  }),
  btn_any: button('', { x: -120, width: 1140, height: 2027 }),
});
/**
 * The button has no picture and covers the same area as the dark mask, from x -120 to 1020. That
 * is 120 more than the scene on either side, so a touch beside the scene on a wide screen still
 * counts.
 */
export class ShareTipUI extends layoutClass<typeof tip>('uilayer/activityvarno/fkshare/ShareTip.scene') {}

// ---- messages to subscribe to ----

const topic = layout('uilayer/activityweixin/dingyue/DingYueItem.scene', 640, 150, {
  _ground: listRow({ width: 640, height: 144 }),
  lb_title: name('', { x: 24, y: 16, fontSize: 27 }),
  sp_goods: sprite({ x: 24, y: 54 }),
  btn_ok: mainButton('', { x: 448, y: 40, small: true }),
});
export class DingYueItemUI extends layoutClass<typeof topic>('uilayer/activityweixin/dingyue/DingYueItem.scene') {}

/**
 * The list takes the layout of a row as its cell, so that layout has to be declared above this
 * one. The list ends at 566 + 620 = 1186, inside the frame of 1220.
 */
const topics = layout('uilayer/activityweixin/dingyue/DingYue.scene', 720, 1220, {
  root: popupFrame(
    '订阅有礼',
    { height: 1220 },
    {
      _place: image('res/room/post_640x270.jpg', PLACE),
      sp_all: sprite({ x: 40, y: 400 }),
      lst_topics: list({ x: 40, y: 566, width: 640, height: 620, cell: topic, elastic: true }),
    },
  ),
});
export class DingYueUI extends layoutClass<typeof topics>('uilayer/activityweixin/dingyue/DingYue.scene') {}

// ---- rating the app ----

const rating = layout('uilayer/acthaoping/ActHaoPingSys.scene', 720, 1000, {
  root: popupFrame(
    '评价有礼',
    { height: 1000 },
    {
      _place: image('res/room/library_640x270.jpg', PLACE),
      lb_step1: htmlLabel('', { x: 70, y: 428, width: 360, fontSize: 26, color: '#2b3538' }),
      btn_rate: secondButton('去评价', { x: 480, y: 408, small: true }),
      lb_step2: htmlLabel('', { x: 70, y: 520, width: 360, fontSize: 26, color: '#2b3538' }),
      btn_picture: secondButton('传截图', { x: 480, y: 500, small: true }),
      lb_step3: htmlLabel('', { x: 70, y: 612, width: 580, fontSize: 26, color: '#2b3538' }),
      _rewards: innerPanel({ x: 60, y: 666, width: 600, height: 150 }),
      sp_goods: sprite({ x: 360, y: 741 }),
      btn_ok: mainButton('领取奖励', { x: 220, y: 860 }),
    },
  ),
});
/**
 * The goods start from the middle of their panel: 60 + 600 / 2 = 360 and 666 + 150 / 2 = 741. If
 * the panel moves or grows, this point has to follow, and the goods must be laid out around it.
 */
export class ActHaoPingSysUI extends layoutClass<typeof rating>('uilayer/acthaoping/ActHaoPingSys.scene') {}

// ---- invitations ----

const SEAT = { width: 124, height: 250 } as const;

/**
 * One seat carries the parts for all its states at once, and they overlap: the head and the add
 * button share the lower panel, and the mark for a taken reward lies on the middle of the box. The
 * view has to show and hide them.
 */
const seat = layout('uilayer/activityweixin/yaoqing/YaoQingItem.scene', SEAT.width, SEAT.height, {
  img_box: button('res/toplight/baoxiang_01.png', { x: 17, width: 90, height: 90 }),
  img_red: redDot(108, { y: 0 }),
  img_taken: image('res/common/element/vq_dui_01.png', { x: 42, y: 26, width: 40, height: 40 }),
  _ground: innerPanel({ x: 4, y: 104, width: 116, height: 136 }),
  sp_head: sprite({ x: 22, y: 110 }),
  btn_add: button('res/common/element/vq_add_01.png', { x: 32, y: 124, width: 60, height: 60 }),
  lb_place: hint('', { y: 204, width: SEAT.width, align: 'center', fontSize: 26 }),
});
export class YaoQingItemUI extends layoutClass<typeof seat>('uilayer/activityweixin/yaoqing/YaoQingItem.scene') {}

/**
 * The seats and the bar start at the same x of 50, and five seats of 124 would span exactly the
 * 620 of the bar. Seats of 250 end at y 712, just above the bar at 730, so a higher seat means
 * moving the bar and the button.
 */
const invitation = layout('uilayer/activityweixin/yaoqing/YaoQing.scene', 720, 960, {
  root: popupFrame(
    '邀友同行',
    { height: 960 },
    {
      _place: image('res/room/inn_640x270.jpg', PLACE),
      lb_time: body('', { x: 40, y: 398, width: 560, fontSize: 26 }),
      btn_sm: button('res/common/element/vq_questionicon_02.png', { x: 626, y: 394, width: 50, height: 50 }),
      sp_seats: sprite({ x: 50, y: 462 }),
      box_bar: progressBar({ x: 50, y: 730, width: 620, height: 24 }, 'yellow'),
      btn_invite: mainButton('邀请好友', { x: 220, y: 812 }),
    },
  ),
});
export class YaoQingUI extends layoutClass<typeof invitation>('uilayer/activityweixin/yaoqing/YaoQing.scene') {}

// ---- a phone number that finds the player again ----

const phone = layout('uilayer/activityweixin/bindphone/BindPhoneOp.scene', 720, 640, {
  root: popupFrame(
    '绑定手机',
    { height: 640 },
    {
      _phone: innerPanel({ x: 60, y: 140, width: 600, height: 76 }),
      txt_phone: textInput({ ...TYPED, y: 140, width: 552, prompt: '手机号码' }),
      _code: innerPanel({ x: 60, y: 250, width: 340, height: 76 }),
      txt_code: textInput({ ...TYPED, y: 250, width: 300, prompt: '验证码' }),
      btn_send: secondButton('发验证码', { x: 424, y: 252, width: 236, height: 72, labelSize: 28 }),
      lb_note: hint('', { x: 60, y: 356, width: 600, align: 'center', fontSize: 26 }),
      btn_ok: mainButton('绑定', { x: 220, y: 474 }),
    },
  ),
});
/**
 * The panels are only the ground; the inputs lie inside them. The code input ends at 84 + 300 =
 * 384, within its panel that ends at 400, and the send button ends at 660 like the panel of the
 * phone number.
 */
export class BindPhoneOpUI extends layoutClass<typeof phone>('uilayer/activityweixin/bindphone/BindPhoneOp.scene') {}

// ---- a notice of the host ----

const notice = layout('uilayer/shangsGongg/ShangsGongg.scene', 720, 1120, {
  root: popupFrame(
    '驿站告示',
    { height: 1120 },
    {
      btn_image: box(
        { x: 40, y: 116, width: 640, height: 950, mouseEnabled: true },
        {
          img_notice: image('', { width: 640, height: 950 }),
        },
      ),
      box_none: plaque(
        { x: 120, y: 900, width: 480, height: 96, visible: false },
        { lb_none: body('', { width: 480, height: 92, align: 'center', valign: 'middle', on: 'night' }) },
      ),
    },
  ),
});
/**
 * The box around the picture takes the touches. The plaque starts hidden, so the view has to show
 * it when its text is needed.
 */
export class ShangsGonggUI extends layoutClass<typeof notice>('uilayer/shangsGongg/ShangsGongg.scene') {}
