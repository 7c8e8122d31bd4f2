/*
 * Lays out the chat window and the button of a single channel tab. What has to grow on tall
 * screens lies in spr_top, whose y and inner heights ChatSys changes together; the partner bar,
 * the input line and the recording sign are its neighbours and keep their distance from the lower
 * edge. The code reaches nested nodes directly, as in ui.pn_chat, so a name may occur just once in
 * the whole tree. The sign for unread messages lies over the lower end of the message panel, and
 * both it and the partner bar start hidden.
 */
import { box, image, layout, layoutClass, panel, sprite, textInput } from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import {
  body,
  innerPanel,
  mainButton,
  name,
  paper,
  plaque,
  redDot,
  secondButton,
  signButton,
  tabButton,
  title,
} from '../../../ui/widgets/look';

/**
 * The width 144 stands here three times, for the layout, the button and the place of the dot, and
 * has to be changed in all of them together.
 */
const tab = layout('uilayer/chatsys/ChatChanBtn.scene', 144, 70, {
  btn_chan: tabButton('', { width: 144, height: 70 }),
  img_red: redDot(144),
});
/**
 * The fields are typed from the keys of the layout above, so renaming a node there shows up as a
 * type error wherever the field is used.
 */
export class ChatChanBtnUI extends layoutClass<typeof tab>('uilayer/chatsys/ChatChanBtn.scene') {}

/** Keeps to the lower edge of the screen; on tall screens the paper grows upwards. */
const ui = layout('uilayer/chatsys/ChatSys.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseThrough: true },
    {
      _veil: image('res/common/element/vq_mask_02.png', { y: -430, width: 1140, height: 2460, mouseEnabled: true }),
      _room: room('terrace', { y: 0, height: 600 }),
    },
  ),
  spr_chat: box(
    {
      width: 900,
      height: 1600,
      anchorY: 1,
      mouseThrough: true,
      scripts: { 'script/plugins/PlugAnchor': { anchorSide: 'BottomLeft' } },
    },
    {
      spr_top: sprite(
        { y: 236 },
        {
          img_bg: paper({ width: 900, height: 1400, mouseEnabled: true, fitAs: 'ground' }),
          _plaque: image('res/common/element/vq_titlebg_04.png', {
            x: 300,
            y: -36,
            width: 300,
            height: 76,
            sliceGrid: '24,50,24,50',
          }),
          _title: title('茶馆闲谈', {
            on: 'night',
            x: 300,
            y: -36,
            width: 300,
            height: 70,
            align: 'center',
            valign: 'middle',
          }),
          spr_tabs: sprite({ x: 28, y: 64 }),
          btn_set: signButton('res/common/funcicon/shezhi.png', { x: 800, y: 56, width: 72, height: 72 }),
          img_pnbg: innerPanel({ x: 20, y: 134, width: 860, height: 1078 }),
          img_quiet: image('', { x: 130, y: 300, width: 640, height: 420 }),
          lb_quiet: name('', { x: 20, y: 756, width: 860, align: 'center', color: '#74746a' }),
          pn_chat: panel({ x: 32, y: 146, width: 836, height: 1054, vertical: true, elastic: true }),
          nosect: sprite({ x: 290, y: 826, visible: false }, { btn_addsect: secondButton('去入帮') }),
        },
      ),
      spr_pri: plaque(
        { x: 32, y: 1364, width: 836, height: 72, visible: false },
        {
          lb_to: body('', { on: 'night', x: 28, height: 72, valign: 'middle' }),
          lb_priname: name('', { on: 'night', x: 88, height: 72, valign: 'middle', fontSize: 28 }),
          btn_playerchoice: secondButton('选人', { small: true, x: 656, y: 5, height: 62 }),
          red_prilist: redDot(824, { y: 0 }),
        },
      ),
      img_unread: plaque(
        { x: 340, y: 1372, width: 220, height: 56, mouseEnabled: true, visible: false },
        { lb_unread: body('', { on: 'night', width: 220, height: 56, align: 'center', valign: 'middle' }) },
      ),
      btn_voice: signButton('res/common/funcicon/yuyin.png', { x: 136, y: 1484, width: 72, height: 72 }),
      inp_chat: textInput({
        x: 218,
        y: 1484,
        width: 378,
        height: 72,
        skin: 'res/common/element/vq_listbg_01.png',
        sliceGrid: '20,20,20,20',
        prompt: '说点什么',
        grows: true,
        promptColor: '#74746a',
        color: '#2b3538',
        fontSize: 26,
      }),
      btn_face: signButton('res/common/funcicon/face.png', { x: 608, y: 1484, width: 72, height: 72 }),
      btn_send: mainButton('发送', { x: 692, y: 1482, width: 184, height: 78 }),
      root_recording: plaque(
        { x: 300, y: 760, width: 300, height: 300, visible: false },
        {
          img_canceltip: image('', { x: 85, y: 34, width: 130, height: 130 }),
          lb_canceltip: body('', { on: 'night', y: 186, width: 300, align: 'center' }),
          lb_left: body('', { on: 'night', y: 232, width: 300, align: 'center' }),
        },
      ),
    },
  ),
});
/**
 * The bare layout goes out beside the class. Sizes that other code relies on are fixed in it:
 * pn_chat is 836 wide, the same as a row of the chat, and ends at 1436 together with the partner
 * bar.
 */
export default ui;
/**
 * ChatSys looks for its open window by the path of this class, so the path serves as the window's
 * name as well.
 */
export class ChatSysUI extends layoutClass<typeof ui>('uilayer/chatsys/ChatSys.scene') {}
