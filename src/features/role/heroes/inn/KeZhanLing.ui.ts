/*
 * Declares the scenes of the draw table: a token, a card, the table itself and the popup for
 * drawing many at once, with a base class for each. Small functions build the parts that repeat,
 * such as the fanned hand shown before a deal, the six places and the cost rows. The places draw
 * nothing: KeZhanLing reads their x and y as the targets of its cards, which are created at run
 * time inside sp_card.
 */
import { box, type Children, htmlLabel, image, layout, layoutClass, row, sprite, textInput } from '../../../../engine';
import {
  body,
  divider,
  innerPanel,
  mainButton,
  name,
  plaque,
  popupFrame,
  quietButton,
  redDot,
  secondButton,
  stepButton,
  tickBox,
} from '../../../../ui/widgets/look';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';

const ELEMENT = 'res/common/element/';
/**
 * Spread into a node, it makes x and y name the middle instead of the corner: 98 is half of a
 * token's width of 196.
 */
const middle = { anchorX: 0.5, anchorY: 0.5 };

/** A token; a touch deals the cards of its quality. */
const token = layout('uilayer/kezhan/KeZhanLingItem.scene', 196, 150, {
  img_bg: image(`${ELEMENT}vq_plaque.png`, { width: 196, height: 150, sliceGrid: '16,16,16,16' }),
  img_sel: image('res/newbie/GG_2002.png', {
    x: -8,
    y: -8,
    width: 212,
    height: 166,
    sliceGrid: '60,60,60,60',
    visible: false,
  }),
  img_quality: image('', { x: 98, y: 54, width: 100, height: 100, ...middle }),
  sp_icon: sprite({ x: 98, y: 54 }),
  img_icon: image('', { x: 98, y: 54, width: 78, height: 78, ...middle }),
  sp_res: box({ x: 98, y: 122 }),
  img_red: redDot(196),
});
/**
 * The frame of a chosen token stands out by 8 on each side, 212 by 166 around 196 by 150.
 * KeZhanLing sets tokens 212 apart, so it reaches halfway into the gap of 16 and touches no
 * neighbour.
 */
export class KeZhanLingItemUI extends layoutClass<typeof token>('uilayer/kezhan/KeZhanLingItem.scene') {}

/** A card lies on its back until it is flipped. Its middle is at the place where it lies. */
const card = layout('uilayer/kezhan/KeZhanCard.scene', 232, 316, {
  sp_kuang: sprite({ x: 116, y: 158 }),
  img_no: plaque(
    { x: 116, y: 158, width: 232, height: 316, ...middle },
    {
      _inner: image(`${ELEMENT}vq_plaque.png`, { x: 14, y: 14, width: 204, height: 288, sliceGrid: '16,16,16,16' }),
      img_back: image('', { x: 116, y: 134, width: 120, height: 120, ...middle }),
      btn_box: box({}, { btn_ok: secondButton('翻开', { small: true, x: 42, y: 226, width: 148 }) }),
    },
  ),
  img_yes: image(
    '',
    { x: 116, y: 158, width: 232, height: 316, sliceGrid: '28,28,28,28', visible: false, ...middle },
    {
      _light: image('res/tips/prizelight.png', { x: 116, y: 134, width: 230, height: 230, alpha: 0.5, ...middle }),
      img_item: image('', { x: 116, y: 134, width: 124, height: 124, ...middle }),
      lb_num: name('', { y: 230, width: 232, align: 'center', fontSize: 40 }),
    },
  ),
});
/**
 * Back and face share one middle and are anchored there, so the squeeze in KeZhanCard.flip closes
 * on the card's centre line and not on its left edge. The button is a child of the back and
 * disappears with it. The face starts hidden, and both its skin and its contents are set by the
 * logic.
 */
export class KeZhanCardUI extends layoutClass<typeof card>('uilayer/kezhan/KeZhanCard.scene') {}

/**
 * Anchored at the middle of the foot, so that turning fans the cards out like a held hand. Places
 * run from -2 to 2: the outer two stand at x 188 and 452, turned by 22 either way and 36 lower
 * than the middle one.
 */
const HAND = { width: 190, height: 260, anchorX: 0.5, anchorY: 1, sliceGrid: '16,16,16,16' };

/** A card of a hand that nobody has dealt yet, so many places from its middle. */
/* @__NO_SIDE_EFFECTS__ */
const inHand = (place: number) =>
  image(
    `${ELEMENT}vq_plaque.png`,
    { x: 320 + place * 66, y: place ** 2 * 9 - 60, rotation: place * 11, ...HAND },
    {
      _inner: image(`${ELEMENT}vq_plaque.png`, { x: 12, y: 12, width: 166, height: 236, sliceGrid: HAND.sliceGrid }),
      _back: image('res/common/funcicon/kezhan.png', { x: 50, y: 85, width: 90, height: 90 }),
    },
  );

/** The middles of the six places. */
const place = (index: number) => box({ x: 180 + (index % 3) * 270, y: 700 + Math.floor(index / 3) * 350 });

/**
 * The places form two rows of three: index 4 gives x 180 + 270 = 450 and y 700 + 350 = 1050. Cards
 * of 232 by 316 around these middles leave gaps of 38 and 34. sp_card has no offset of its own, so
 * a card moved to a place's x and y lies exactly there; an offset would shift the whole hand.
 */
const ui = layout('uilayer/kezhan/KeZhanLing.scene', 900, 1600, {
  root: sceneFrame('翻牌', 'res/map/kezhan_pai.jpg', {
    sp_res: sprite({ x: 38, y: 132 }),
    sp_item: sprite({ x: 34, y: 208 }),
    _line: divider({ x: 170, y: 378 }),
    lb_hint: name('', { on: 'night', y: 424, width: 900, align: 'center', fontSize: 28, color: '#2b3538' }),
    img_sel_no: plaque(
      { x: 130, y: 1000, width: 640, height: 84 },
      {
        _hand: row('_card', 5, 0, (index) => inHand(index - 2)),
        _pick: name('选一块访贤牌，牌便发到桌上', {
          on: 'night',
          width: 640,
          height: 80,
          align: 'center',
          valign: 'middle',
          fontSize: 32,
        }),
      },
    ),
    sp_card: sprite(),
    sp_card_1: place(0),
    sp_card_2: place(1),
    sp_card_3: place(2),
    sp_card_4: place(3),
    sp_card_5: place(4),
    sp_card_6: place(5),
    btn_all: quietButton('批量翻牌', { x: 60, y: 1330, width: 300 }),
    sp_btn: box(
      { x: 440, y: 1330 },
      {
        btn_ok: mainButton('金手指', { width: 400 }),
        sp_xh: plaque(
          { x: 110, y: 92, width: 180, height: 48 },
          {
            img_xh: image('', { x: 18, y: 4, width: 40, height: 40 }),
            lb_xh: name('', { on: 'night', x: 66, width: 104, height: 48, valign: 'middle', fontSize: 28 }),
          },
        ),
        lb_free: name('头一回，不收钱', {
          y: 96,
          width: 400,
          align: 'center',
          fontSize: 26,
          color: '#fbf6ea',
          stroke: 5,
          strokeColor: '#1f323b',
        }),
      },
    ),
  }),
});
export default ui;
/**
 * The price plaque and the words for a free draw overlap below the golden finger button, which
 * works because KeZhanLing.showGoldenPrice shows at most one of them. Both button groups are
 * visible as laid out and are hidden in KeZhanLing.init until a deal has ended.
 */
export class KeZhanLingUI extends layoutClass<typeof ui>('uilayer/kezhan/KeZhanLing.scene') {}

/** A cost: what the player has of it and what is needed. */
/* @__NO_SIDE_EFFECTS__ */
function cost<C extends Children>(y: number, children: C) {
  // Generic in its children, so that the exact keys reach the type of the scene. Typed as plain
  // Children, fields such as lb_xw_res would be lost to the class below.
  return innerPanel({ x: 60, y, width: 600, height: 72 }, children);
}

/* @__NO_SIDE_EFFECTS__ */
const costIcon = () => image('', { x: 20, y: 8, width: 56, height: 56 });
/* @__NO_SIDE_EFFECTS__ */
const costName = () => body('', { x: 92, width: 240, height: 72, valign: 'middle' });
/* @__NO_SIDE_EFFECTS__ */
const costCount = () =>
  htmlLabel('', {
    x: 340,
    width: 240,
    height: 72,
    align: 'right',
    valign: 'middle',
    fontSize: 27,
    color: '#2b3538',
  });

/**
 * Icon, name and count come from functions, so the two cost rows get nodes of their own instead of
 * sharing them. The stepper fills one line: the field spans 262 to 458, with the minus buttons to
 * its left and the plus buttons from 468 on.
 */
const batch = layout('uilayer/kezhan/KeZhanLingAllTip.scene', 720, 760, {
  root: popupFrame(
    '批量翻牌',
    { height: 760 },
    {
      lb_msg: htmlLabel('', { x: 60, y: 136, width: 600, align: 'center', fontSize: 26, color: '#2b3538' }),
      _xw: cost(220, {
        img_xw: costIcon(),
        lb_xw_name: costName(),
        lb_xw_res: costCount(),
      }),
      btn_sel: tickBox({ x: 66, y: 326 }, 410),
      _sel: body('使用金手指，每次都翻最大的一张', { x: 122, y: 330 }),
      sp_yb: cost(386, {
        img_yb: costIcon(),
        lb_yb_name: costName(),
        lb_yb_res: costCount(),
      }),
      img_sub_shi: stepButton('-10', { x: 60, y: 500 }),
      img_sub: stepButton('-1', { x: 160, y: 500 }),
      _field: innerPanel(
        { x: 262, y: 500, width: 196, height: 66 },
        {
          input_num: textInput({
            width: 196,
            height: 66,
            align: 'center',
            fontSize: 30,
            color: '#2b3538',
            restrict: '0-9',
            mouseEnabled: false,
          }),
        },
      ),
      img_add: stepButton('+1', { x: 468, y: 500 }),
      img_add_shi: stepButton('+10', { x: 568, y: 500 }),
      btn_ok: mainButton('翻牌', { x: 220, y: 624 }),
    },
  ),
});
/**
 * The number field admits digits alone and takes no touches, so a player changes the amount with
 * the four step buttons.
 */
export class KeZhanLingAllTipUI extends layoutClass<typeof batch>('uilayer/kezhan/KeZhanLingAllTip.scene') {}
