/*
 * Two popups about manuals are laid out here: one that tells what a manual is and where to find
 * it, and one that raises it to the next level. Both take their upper part from the same builder,
 * so code that fills one head can fill the other. The layouts hold only positions, fixed words and
 * empty labels; the windows built on the exported classes must supply the rest. The keys of a
 * layout become the typed members of its class, so renaming a key also changes what those windows
 * can reach.
 */
import { box, htmlLabel, image, inner, layout, layoutClass, list } from '../../../../engine';
import { goodsItem1 } from '../../../../ui/widgets/GoodsItem.ui';
import {
  body,
  divider,
  hint,
  innerPanel,
  listRow,
  mainButton,
  name,
  popupFrame,
  quietButton,
  redDot,
  secondButton,
} from '../../../../ui/widgets/look';

/**
 * Keeps a 36 px border unstretched when the head's background is drawn at 632 by 190.
 */
const SLICE = '36,36,36,36';

/**
 * The button (x 440 to 580) and the lock text (x 380 to 572) share the right end of the row, so
 * only one of them can be readable at a time. The ground is 80 high in a row of 88, which leaves 8
 * px between rows.
 */
const source = layout('uilayer/general/GenGongfaLocal.scene', 600, 88, {
  _ground: listRow({ width: 600, height: 80 }),
  lb_name: body('', { x: 28, height: 80, valign: 'middle', fontSize: 26 }),
  btn_go: quietButton('前往', { small: true, x: 440, y: 8, width: 140, height: 62 }),
  lb_lock: hint('', { x: 380, width: 192, height: 80, align: 'right', valign: 'middle' }),
});
export class GenGongfaLocalUI extends layoutClass<typeof source>('uilayer/general/GenGongfaLocal.scene') {}

/** The head of a manual: its icon, name and level on the colour of its quality. */
/* @__NO_SIDE_EFFECTS__ */
function head(y: number) {
  // All parts move with `y`: for 130 the card spans 130 to 320 and the icon starts at 159. The
  // keys are those that `showManualHead` needs, so they must keep their names.
  return {
    img_bg: image('', { x: 44, y, width: 632, height: 190, sliceGrid: SLICE }),
    item: inner(goodsItem1, { x: 76, y: y + 29 }),
    lb_name: name('', { x: 240, y: y + 44, fontSize: 36 }),
    lb_lv: body('', { x: 240, y: y + 104, fontSize: 26 }),
  };
}

/**
 * The three buttons are anchored at their middle, so an x given to one of them is its centre: "更换"
 * at 597 covers 492 to 702.
 */
const tip = layout('uilayer/general/GenGongfaTip.scene', 720, 900, {
  root: popupFrame(
    '功法',
    { height: 900 },
    {
      ...head(130),
      lb_des: htmlLabel('', { x: 60, y: 346, width: 600, fontSize: 26, color: '#2b3538', leading: 8 }),
      lb_tale: hint('', { x: 60, y: 424, width: 600, wordWrap: true }),
      box_from: box(
        { y: 500 },
        { _line: divider({ x: 80 }), _from: name('哪里能寻到', { x: 60, y: 34, fontSize: 27 }) },
      ),
      list_item: list({ x: 60, y: 582, width: 600, height: 180, cell: source, elastic: true }),
      btn_hc: mainButton('精进', { y: 784, width: 210, anchorX: 0.5 }),
      btn_down: secondButton('', { y: 784, width: 210, anchorX: 0.5 }),
      btn_change: quietButton('更换', { x: 597, y: 784, width: 210, anchorX: 0.5 }),
      img_red: redDot(0, { y: 778 }),
    },
  ),
});
export class GenGongfaTipUI extends layoutClass<typeof tip>('uilayer/general/GenGongfaTip.scene') {}

/** A level and what it does. */
/* @__NO_SIDE_EFFECTS__ */
function level<Lv extends string, Des extends string>(y: number, lv: Lv, des: Des) {
  // Computed keys of a generic type widen to a plain string index, so the cast restores the two
  // names. Without it `lb_lv1` and `lb_des1` would not be known members of the window.
  return innerPanel({ x: 44, y, width: 632, height: 112 }, {
    [lv]: name('', { x: 28, height: 112, valign: 'middle', fontSize: 30 }),
    [des]: htmlLabel('', { x: 150, width: 456, height: 112, valign: 'middle', fontSize: 26, color: '#2b3538' }),
  } as Record<Lv, ReturnType<typeof name>> & Record<Des, ReturnType<typeof htmlLabel>>);
}

/**
 * `img_full` is drawn across the place of `img_next`, so the two are alternatives: a next level
 * with its cost, or the words for the top. The arrow's centre, 482, is halfway between the lower
 * edge of the first panel (340 + 112 = 452) and the top of the second (512).
 */
const raise = layout('uilayer/general/GenGongfaHec.scene', 720, 990, {
  root: popupFrame(
    '功法精进',
    { height: 990 },
    {
      ...head(130),
      _now: level(340, 'lb_lv1', 'lb_des1'),
      img_next: box(
        {},
        {
          _arrow: image('res/common/element/jiantou_right.png', {
            x: 360,
            y: 482,
            width: 44,
            height: 44,
            anchorX: 0.5,
            anchorY: 0.5,
            rotation: 90,
          }),
          _next: level(512, 'lb_lv2', 'lb_des2'),
          _line: divider({ x: 80, y: 644 }),
          sp_cost: box({ x: 360, y: 742 }),
        },
      ),
      img_full: name('已至化境，再无一字可添', { y: 640, width: 720, align: 'center', fontSize: 32, color: '#85632b' }),
      btn_hc: mainButton('精进', { x: 220, y: 872 }),
      img_red: redDot(500, { y: 866 }),
      sp_eff: box({ x: 142, y: 225 }),
    },
  ),
});
export class GenGongfaHecUI extends layoutClass<typeof raise>('uilayer/general/GenGongfaHec.scene') {}
