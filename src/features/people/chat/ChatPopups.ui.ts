/*
 * Lays out the popups of the chat: the settings, the emoticons and the list of private partners
 * with its cell. The popups put their content into a popupFrame, and view classes elsewhere fill
 * it and bind the clicks. The cell is handed to the list while the list is laid out, so it has to
 * be defined first.
 */
import { box, button, type Children, image, layout, layoutClass, list, panel } from '../../../engine';
import { body, closeButton, divider, innerPanel, name, popupFrame, redDot } from '../../../ui/widgets/look';

// ---- switches ----

const LINE = 92;

/** A line of the settings: all of it takes the touch. */
/* @__NO_SIDE_EFFECTS__ */
function switchLine<C extends Children>(index: number, text: string, mark: C) {
  // Lines are 92 apart: the fourth starts at 416 and ends at 496, inside the popup of 560. The
  // mark is spread in last so that it lies over its box.
  return button(
    'res/common/element/vq_listbg_01.png',
    { x: 48, y: 140 + index * LINE, width: 624, height: 80, sliceGrid: '20,20,20,20' },
    {
      _text: body(text, { x: 28, height: 76, valign: 'middle', fontSize: 26 }),
      _box: innerPanel({ x: 544, y: 14, width: 48, height: 48 }),
      ...mark,
    },
  );
}

/* @__NO_SIDE_EFFECTS__ */
function tick() {
  return image('res/common/element/vq_dui_01.png', { x: 540, y: 8, width: 60, height: 60 });
}

/**
 * ChatSetting reads buttons and marks alike straight from ui, though the marks sit inside the
 * buttons, so no name may occur twice here.
 */
const setting = layout('uilayer/chatsys/ChatSetting.scene', 720, 560, {
  root: popupFrame(
    '闲谈设置',
    { height: 560 },
    {
      btn_xt: switchLine(0, '收听系统消息', { img_xt: tick() }),
      btn_sj: switchLine(1, '收听世界闲谈', { img_sj: tick() }),
      btn_yysj: switchLine(2, '世界语音点了才播', { img_yysj: tick() }),
      btn_yymp: switchLine(3, '帮会语音点了才播', { img_yymp: tick() }),
    },
  ),
});
export class ChatSettingUI extends layoutClass<typeof setting>('uilayer/chatsys/ChatSetting.scene') {}

// ---- emoticons ----

/* @__NO_SIDE_EFFECTS__ */
function setButton(set: number) {
  // The first picture of a set stands for the whole set. The buttons come to x 56, 164 and 272.
  return button(`res/icon/chat/${set}/1.png`, { x: 56 + set * 108, y: 136, width: 80, height: 80 });
}

/**
 * img_choice comes before the buttons so that it lies behind them. ChatFace moves its x alone; the
 * y here leaves 8 above and below a button.
 */
const face = layout('uilayer/chatsys/ChatFace.scene', 720, 640, {
  root: popupFrame(
    '表情',
    { height: 640 },
    {
      img_choice: innerPanel({ x: 46, y: 128, width: 100, height: 96 }),
      btn_face0: setButton(0),
      btn_face1: setButton(1),
      btn_face2: setButton(2),
      _line: divider({ x: 80, y: 232 }),
      pn_cnt: panel({ x: 48, y: 262, width: 624, height: 330, vertical: true, elastic: true }),
    },
  ),
});
export class ChatFaceUI extends layoutClass<typeof face>('uilayer/chatsys/ChatFace.scene') {}

// ---- private partners ----

const head = layout('uilayer/chatsys/ChatPlyHead.scene', 150, 184, {
  img_chocie: innerPanel({ width: 150, height: 184 }),
  img_head: box({ x: 20, y: 14, width: 110, height: 110 }),
  lb_name: name('', { x: 4, y: 132, width: 142, height: 40, align: 'center', fontSize: 26, overflow: 'shrink' }),
  img_red: redDot(136, { y: 10 }),
  img_delete: closeButton({ x: 96, y: 76, width: 52, height: 52 }),
  img_add: button(
    'res/common/element/vq_add_01.png',
    { x: 31, y: 26, width: 88, height: 88 },
    { _add: name('结识新人', { x: -27, y: 106, width: 142, height: 40, align: 'center', fontSize: 26 }) },
  ),
});
/**
 * The label inside img_add lands at 4, 132, exactly where lb_name is, so just one of the two may
 * be visible.
 */
export class ChatPlyHeadUI extends layoutClass<typeof head>('uilayer/chatsys/ChatPlyHead.scene') {}

/**
 * Four cells of 150 with gaps of 10 fill the width of 630, and two rows of 184 with a gap of 20
 * fill the height of 388.
 */
const partners = layout('uilayer/chatsys/ChatPriPlayer.scene', 720, 600, {
  root: popupFrame(
    '私聊',
    { height: 600 },
    {
      lst_pri: list({
        x: 45,
        y: 140,
        width: 630,
        height: 388,
        cell: head,
        repeatX: 4,
        repeatY: 2,
        spaceX: 10,
        spaceY: 20,
        elastic: true,
      }),
    },
  ),
});
export class ChatPriPlayerUI extends layoutClass<typeof partners>('uilayer/chatsys/ChatPriPlayer.scene') {}
