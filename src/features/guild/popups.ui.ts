/*
 * Lays out the guild's popups in two groups: narrow ones with a text or a question above their
 * buttons, and wide ones with a list of people above a row of buttons. Small builders supply the
 * parts that the narrow ones share, and constants keep the places equal. The layouts hold places
 * and fixed texts; labels left empty here are to be filled by the windows built on these classes.
 */
import { htmlLabel, image, layout, layoutClass, list, sprite, textInput } from '../../engine';
import { personList } from '../../kits/people/PersonList.ui';
import {
  body,
  hint,
  innerPanel,
  mainButton,
  name,
  popupFrame,
  quietButton,
  secondButton,
  tickBox,
} from '../../ui/widgets/look';
import { INK } from './parts.ui';

const WIDTH = 720;
/**
 * Centred in the width of 720: 220 + 280 / 2 = 360.
 */
const BUTTON = { x: 220, width: 280 } as const;
const FIELD = { promptColor: '#74746a', color: INK, fontSize: 27 } as const;

// ---- one text, one button ----

/* @__NO_SIDE_EFFECTS__ */
function line(prompt: string, y: number) {
  // The input lies 20 inside the panel on both sides, so the text does not touch its edge. Names
  // end at 6 characters.
  return {
    _field: innerPanel({ x: 110, y, width: 500, height: 80 }),
    inp_name: textInput({ x: 130, y, width: 460, height: 80, prompt, maxChars: 6, ...FIELD }),
  };
}

/* @__NO_SIDE_EFFECTS__ */
function letter(prompt: string, maxChars: number) {
  // The input is inset by 20 at the sides and 14 above and below. The limit of characters is the
  // caller's, as the notice and the mail differ.
  return {
    _field: innerPanel({ x: 50, y: 132, width: 620, height: 270 }),
    inp_name: textInput({ x: 70, y: 146, width: 580, height: 242, prompt, maxChars, multiline: true, ...FIELD }),
  };
}

/** What the button costs, below it. */
/* @__NO_SIDE_EFFECTS__ */
function price(y: number) {
  // The label is a child of the icon, so showPrice has to place only the icon under the button and
  // the number moves along.
  return image(
    'res/common/resicon/105.png',
    { x: 300, y, width: 40, height: 40 },
    { lb_use: name('', { fontSize: 28 }) },
  );
}

const founding = layout('uilayer/faction/FactionCreate.scene', WIDTH, 500, {
  root: popupFrame(
    '立帮',
    { height: 500 },
    {
      lb_hint: hint('匾要自己扛上去，名字短些好', { y: 128, width: WIDTH, align: 'center' }),
      ...line('帮会叫什么', 180),
      lb_cond: htmlLabel('', { x: 60, y: 274, width: 600, align: 'center', fontSize: 26, color: INK }),
      btn_yes: mainButton('立帮', { ...BUTTON, y: 316 }),
      img_gold: price(414),
    },
  ),
});
/**
 * The type comes from the layout and the path is written again, so a renamed scene has to be
 * changed in both places.
 */
export class FactionCreateUI extends layoutClass<typeof founding>('uilayer/faction/FactionCreate.scene') {}

/**
 * The price stands nearer to the button than a second cost would need: spr_item is an empty spot
 * at the middle, 42 below it, for something added at run time.
 */
const renaming = layout('uilayer/faction/FactionNameMod.scene', WIDTH, 520, {
  root: popupFrame(
    '改匾',
    { height: 520 },
    {
      _hint: hint('旧匾留着，劈了能烧三天', { y: 128, width: WIDTH, align: 'center' }),
      ...line('新的名字', 180),
      btn_yes: mainButton('换上', { ...BUTTON, y: 296 }),
      img_gold: price(394),
      spr_item: sprite({ x: WIDTH / 2, y: 436 }),
    },
  ),
});
export class FactionNameModUI extends layoutClass<typeof renaming>('uilayer/faction/FactionNameMod.scene') {}

const notice = layout('uilayer/faction/FactionNotice.scene', WIDTH, 560, {
  root: popupFrame(
    '宣言',
    { height: 560 },
    { ...letter('写给帮里每个人看的话', 80), btn_yes: mainButton('贴出去', { ...BUTTON, y: 434 }) },
  ),
});
export class FactionNoticeUI extends layoutClass<typeof notice>('uilayer/faction/FactionNotice.scene') {}

/**
 * Its icon has no lb_use inside, unlike that of price, so showPrice has no label to fill here; the
 * text line beside it is lb_csdsx.
 */
const mail = layout('uilayer/faction/FactionEmail.scene', WIDTH, 610, {
  root: popupFrame(
    '帮会传书',
    { height: 610 },
    {
      ...letter('每个人都会收到一封', 120),
      btn_yes: mainButton('寄出', { ...BUTTON, y: 426 }),
      lb_csdsx: htmlLabel('', { x: 60, y: 530, width: 600, align: 'center', fontSize: 26, color: INK }),
      img_gold: image('res/common/resicon/105.png', { x: 340, y: 524, width: 40, height: 40 }),
    },
  ),
});
export class FactionEmailUI extends layoutClass<typeof mail>('uilayer/faction/FactionEmail.scene') {}

/**
 * The leader reaches this question when nobody else is left; with other members askExite tells him
 * to hand over the leadership first.
 */
const disbanding = layout('uilayer/faction/FactionDelete.scene', WIDTH, 430, {
  root: popupFrame(
    '散伙',
    { height: 430 },
    {
      _question: body('帮里只剩你一个人了。\n你一走，匾就摘下来，这个帮会便不在了。', {
        x: 60,
        y: 140,
        width: 600,
        align: 'center',
        leading: 14,
        fontSize: 26,
        wordWrap: true,
      }),
      btn_yes: mainButton('确定', { ...BUTTON, y: 296 }),
    },
  ),
});
export class FactionDeleteUI extends layoutClass<typeof disbanding>('uilayer/faction/FactionDelete.scene') {}

/** The buttons count from the middle. */
const appointment = layout('uilayer/faction/FactionRenM.scene', WIDTH, 400, {
  root: popupFrame(
    '任命',
    { height: 400 },
    {
      lb_des: htmlLabel('给他一个职务，也给他一副担子', {
        x: 50,
        y: 148,
        width: 620,
        align: 'center',
        fontSize: 26,
        color: INK,
      }),
      _buttons: sprite(
        { x: WIDTH / 2, y: 240 },
        {
          btn_yjbz: quietButton('移交帮主', { x: -216, width: 200, anchorX: 0.5, labelSize: 30 }),
          btn_fb: secondButton('副帮主', { width: 200, anchorX: 0.5, labelSize: 30 }),
          btn_rmzl: secondButton('长老', { x: 216, width: 200, anchorX: 0.5, labelSize: 30 }),
        },
      ),
    },
  ),
});
/**
 * With anchorX 0.5 the x of a button is its middle: -216, 0 and 216 at a width of 200 leave gaps
 * of 16.
 */
export class FactionRenMUI extends layoutClass<typeof appointment>('uilayer/faction/FactionRenM.scene') {}

// ---- lists of people ----

const WIDE = 841;
/**
 * Room for six rows of 163, the height of an invitation's row, whose width is 762 too. The list
 * ends at 128 + 978 = 1106, 24 above the buttons.
 */
const ROWS = { x: 40, y: 128, width: 762, height: 6 * 163 } as const;
/**
 * Spread this first: what a button sets after it wins, as the width of 250 does for btn_zdsp.
 */
const BELOW = { y: 1130, width: 220 } as const;

/**
 * The tick box and its words lie over the blank btn_zdsp, which spans 40 to 290. The box takes no
 * taps of its own, so that the button can be the one to answer.
 */
const applications = layout('uilayer/faction/FactionAskList.scene', WIDE, 1250, {
  root: popupFrame(
    '入帮申请',
    { width: WIDE, height: 1250 },
    {
      ...personList(ROWS, '还没有人来敲门'),
      btn_zdsp: quietButton('', { ...BELOW, x: 40, width: 250 }),
      img_choice: tickBox({ x: 66, y: 1150, mouseEnabled: false }),
      _auto: name('自动收人', { x: 122, y: 1130, height: 78, valign: 'middle', fontSize: 28 }),
      btn_refuse: quietButton('全部婉拒', { ...BELOW, x: 322, labelSize: 32 }),
      btn_agree: mainButton('全部收下', { ...BELOW, x: 576, labelSize: 32 }),
    },
  ),
});
export class FactionAskListUI extends layoutClass<typeof applications>('uilayer/faction/FactionAskList.scene') {}

/**
 * Steps of 270 with a width of 220 leave 50 between the buttons.
 */
const inviting = layout('uilayer/faction/FactionInvite.scene', WIDE, 1250, {
  root: popupFrame(
    '邀人入帮',
    { width: WIDE, height: 1250 },
    {
      ...personList(ROWS, '路上的人都有帮会了'),
      btn_hyp: quietButton('换一批', { ...BELOW, x: 40, labelSize: 32 }),
      btn_qfyq: secondButton('全服邀请', { ...BELOW, x: 310, labelSize: 32 }),
      btn_yjyq: mainButton('一键邀请', { ...BELOW, x: 580, labelSize: 32 }),
    },
  ),
});
export class FactionInviteUI extends layoutClass<typeof inviting>('uilayer/faction/FactionInvite.scene') {}

/**
 * This one has its own list and hint instead of personList. The hint starts hidden at half the
 * list's height, 128 + 489 = 617, and has to be shown when no invitation is there.
 */
const invited = layout('uilayer/faction/FactionBeInvite.scene', WIDE, 1250, {
  root: popupFrame(
    '帮会来帖',
    { width: WIDE, height: 1250 },
    {
      lst_mem: list(ROWS),
      lb_none: hint('还没有哪家来请你', {
        x: ROWS.x,
        y: ROWS.y + ROWS.height / 2,
        width: ROWS.width,
        align: 'center',
        fontSize: 26,
        visible: false,
      }),
      btn_refuse: quietButton('全部婉拒', { x: (WIDE - 280) / 2, y: 1130 }),
    },
  ),
});
export class FactionBeInviteUI extends layoutClass<typeof invited>('uilayer/faction/FactionBeInvite.scene') {}
