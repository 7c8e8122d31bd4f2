/*
 * Lays out the four kinds of chat row: a time, a line of the game, and speech on the left and on
 * the right. The two spoken layouts share their node names, so ChatUnit can fill either with the
 * same code. Positions that depend on the content are missing here and are set when the row is
 * filled.
 */
import { box, image, label, layout, layoutClass, panel } from '../../../engine';
import { body, hint, listRow, name } from '../../../ui/widgets/look';

/**
 * The width of pn_chat in the chat window; the own side is reckoned from it.
 */
const WIDTH = 836;
const HEAD = 110;
const TAG = { y: 6, width: 66, height: 32 } as const;
/**
 * The smallest bubble. fillBubble replaces width and height but keeps y, from which it reckons the
 * end of the row.
 */
const BUBBLE = { y: 48, width: 57, height: 68 } as const;

const time = layout('uilayer/chatsys/ChatTime.scene', WIDTH, 34, {
  lb_time: hint('', { width: WIDTH, height: 34, align: 'center', valign: 'middle' }),
});
export class ChatTimeUI extends layoutClass<typeof time>('uilayer/chatsys/ChatTime.scene') {}

const system = layout('uilayer/chatsys/ChatUnitSys.scene', WIDTH, 44, {
  spt_typebg: image('res/chat/lt_xitong.png', { ...TAG, x: 4 }),
  lb_content: label('', { x: 84, y: 3, width: 744, fontSize: 26, color: '#2b3538' }),
});
export class ChatUnitSysUI extends layoutClass<typeof system>('uilayer/chatsys/ChatUnitSys.scene') {}

const VOICE = { width: 200, height: 68 } as const;

/** A voice in place of a text: its length, and waves that run while it plays. */
/* @__NO_SIDE_EFFECTS__ */
function voice(x: number) {
  return box(
    { x, y: BUBBLE.y, ...VOICE },
    {
      btn_voice: listRow({ ...VOICE, mouseEnabled: true }),
      img_vicon: image('res/chat/icon_yuyin.png', { x: 22, y: 18, width: 30, height: 30 }),
      pn_voice_anim: panel(
        { x: 26, y: 20, width: 1, height: 26, visible: false },
        { _waves: image('res/chat/icon_yuyin_bo.png', { width: 24, height: 26 }) },
      ),
      lb_voiceLen: body('', { x: 70, width: 110, height: 64, valign: 'middle' }),
    },
  );
}

/** What both sides have; on the own side the window places them from the right. */
/* @__NO_SIDE_EFFECTS__ */
function spoken(headX: number) {
  return {
    img_head: box({ x: headX, y: 4, width: HEAD, height: HEAD }),
    spt_cnntype: image('', TAG),
    lb_name: name('', { y: 2, height: 40, valign: 'middle', fontSize: 26 }),
    spt_chenghao: image('', { y: 4, width: 132, height: 36 }),
    img_guanz: image('', { y: 4, width: 92, height: 36 }),
  };
}

/**
 * Bubble and voice share x 124, the head's 110 and a space of 14; just one of them is visible in a
 * row.
 */
const left = layout('uilayer/chatsys/ChatUnitLeft.scene', WIDTH, 140, {
  ...spoken(0),
  spt_ctnbg: listRow({ ...BUBBLE, x: 124 }),
  root_voice: voice(124),
});
export class ChatUnitLeftUI extends layoutClass<typeof left>('uilayer/chatsys/ChatUnitLeft.scene') {}

/**
 * The voice begins at 836 - 110 - 14 - 200 = 512 and ends at 712, where the own text bubbles end
 * too. The bubble has no x, as it depends on the width of the text.
 */
const right = layout('uilayer/chatsys/ChatUnitRight.scene', WIDTH, 140, {
  ...spoken(WIDTH - HEAD),
  spt_ctnbg: image('res/chat/vq_listbg_own.png', { ...BUBBLE, sliceGrid: '20,20,20,20' }),
  root_voice: voice(WIDTH - HEAD - 14 - VOICE.width),
});
export class ChatUnitRightUI extends layoutClass<typeof right>('uilayer/chatsys/ChatUnitRight.scene') {}
