/*
 * Lays out the ceremony: the view of a single person in three variants, and the screen with its
 * marks for four brothers and ten guests, a clock and two actions. JieYiProgressActor adds a
 * person's view to a parent sprite, so the views are built around their own origin and take their
 * position from that parent. The number of a guest's mark decides its side, and the actor picks
 * the matching variant from the index it is given.
 */
import { box, type Children, label, layout, layoutClass, sprite } from '../../../engine';
import { room } from '../../../framework/places/room.ui';
import { spare } from '../../../framework/places/spare.ui';
import { body, name, plaque, secondButton, title } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';

const SCREEN = { width: 900, height: 1600 } as const;
/**
 * Starting at -90 with a width of 180 centres the name over the feet.
 */
const NAME = { x: -90, width: 180, align: 'center', stroke: 3, strokeColor: '#1b2326' } as const;

// ---- one person, with the feet at the origin ----

/* @__NO_SIDE_EFFECTS__ */
function actor(height: number, scaleX = 1, scaleY = 1) {
  // Only the figure's sprite is scaled. The name is its sibling, so it keeps its size and stays
  // readable when a `scaleX` of -1 mirrors the figure.
  return { spr_ply: sprite({ scaleX, scaleY }), lb_name: name('', { ...NAME, y: -height, on: 'night', fontSize: 26 }) };
}

/** The brothers stand before the altar, larger than their guests. */
const member = layout('uilayer/jieyi/JieYiProgressJYWJ.scene', 0, 0, actor(290, 1.25, 1.25));
export class JieYiProgressJYWJUI extends layoutClass<typeof member>('uilayer/jieyi/JieYiProgressJYWJ.scene') {}
const left = layout('uilayer/jieyi/JieYiProgressJYBKL.scene', 0, 0, actor(230));
export class JieYiProgressJYBKLUI extends layoutClass<typeof left>('uilayer/jieyi/JieYiProgressJYBKL.scene') {}
/**
 * The actor takes this view for odd indices, which `guest` places on the right half; hence the
 * mirrored figure.
 */
const right = layout('uilayer/jieyi/JieYiProgressJYBKR.scene', 0, 0, actor(230, -1));
export class JieYiProgressJYBKRUI extends layoutClass<typeof right>('uilayer/jieyi/JieYiProgressJYBKR.scene') {}

// ---- the place ----

/** From one brother to the next. */
export const PITCH = 180;

/* @__NO_SIDE_EFFECTS__ */
const brother = (index: number) => sprite({ x: 180 + index * PITCH, y: 910 });

/** How far from the left edge the guests of one side stand; the others mirror them. The way to the altar stays free. */
const GUESTS = [
  [100, 1160],
  [270, 1160],
  [80, 1400],
  [225, 1400],
  [370, 1400],
] as const;

/** Guests come in pairs, one on each side. */
/* @__NO_SIDE_EFFECTS__ */
function guest(index: number) {
  // Index 5 gives pair 2, [80, 1400], and being odd stands at 900 - 80 = 820. Five pairs serve
  // indices 0 to 9; index 10 would find no pair and throw.
  const [x, y] = GUESTS[Math.floor(index / 2)]!;
  return sprite({ x: index % 2 === 0 ? x : SCREEN.width - x, y });
}

/** A button with what is left of it, and a veil while it can't be used. */
/* @__NO_SIDE_EFFECTS__ */
function action<C extends Children>(x: number, children: C) {
  // Of the 130 in height the button takes 84, and the count starts below it at 86.
  return box({ x, y: 1452, width: 240, height: 130, mouseThrough: true }, children);
}
/**
 * Button, veil and the text on it share this size, so the veil covers the button exactly.
 */
const BUTTON = { width: 240, height: 84 } as const;
const LEFT = {
  y: 86,
  width: 240,
  align: 'center',
  fontSize: 26,
  color: '#fbf6ea',
  stroke: 4,
  strokeColor: '#1f323b',
} as const;

/**
 * The brothers' marks stand at 180, 360, 540 and 720, evenly about the middle at 450. The number
 * in `bk_0` to `bk_9` equals the index given to `guest`; an actor needs that same index to face
 * the right way. `_given` is a child of its veil and shows and hides with it, while `lb_jj_cd` is
 * a node of its own beside `img_jjzz`.
 */
const ui = layout('uilayer/jieyi/JieYiProgress.scene', SCREEN.width, SCREEN.height, {
  root: box(SCREEN, {
    _garden: room('oath', { y: 0 }),
    _plate: plaque(
      { x: 230, y: 110, width: 440, height: 92 },
      { _title: title('结义', { on: 'night', width: 440, height: 92, align: 'center', valign: 'middle' }) },
    ),
    _clock: plaque(
      { x: 250, y: 214, width: 400, height: 64 },
      {
        lb_time: label('', {
          width: 400,
          height: 64,
          align: 'center',
          valign: 'middle',
          fontSize: 26,
          color: '#f0ddac',
        }),
      },
    ),
    _people: box(
      { ...SCREEN, mouseThrough: true, ...spare({ sinks: 0.8 }) },
      {
        sp_brothers: sprite(
          {},
          { jywj_wz0: brother(0), jywj_wz1: brother(1), jywj_wz2: brother(2), jywj_wz3: brother(3) },
        ),
        bk_0: guest(0),
        bk_1: guest(1),
        bk_2: guest(2),
        bk_3: guest(3),
        bk_4: guest(4),
        bk_5: guest(5),
        bk_6: guest(6),
        bk_7: guest(7),
        bk_8: guest(8),
        bk_9: guest(9),
      },
    ),
    _actions: low({
      _toast: action(330, {
        btn_jj: secondButton('敬酒', BUTTON),
        img_jjzz: plaque(BUTTON),
        lb_jj_cd: name('', { on: 'night', ...BUTTON, align: 'center', valign: 'middle' }),
        lb_jj_count: label('', LEFT),
      }),
      _banquet: action(600, {
        btn_dybk: secondButton('大宴宾客', BUTTON),
        img_dybkzz: plaque(BUTTON, {
          _given: body('已开宴', { on: 'night', ...BUTTON, align: 'center', valign: 'middle' }),
        }),
        lb_dybk_count: label('', LEFT),
      }),
    }),
  }),
});
/**
 * Gives importers the layout itself; the class below knows it only by its path.
 */
export default ui;
export class JieYiProgressUI extends layoutClass<typeof ui>('uilayer/jieyi/JieYiProgress.scene') {}
