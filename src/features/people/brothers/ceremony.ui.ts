import { box, type Children, image, label, layout, layoutClass, sprite } from '../../../engine';
import { body, name, plaque, secondButton } from '../../../ui/widgets/look';
import { low } from '../../../ui/widgets/low.ui';

const SCREEN = { width: 900, height: 1600 } as const;
const NAME = { x: -90, width: 180, align: 'center', stroke: 5, strokeColor: '#1f323b' } as const;

// ---- one person, with the feet at the origin ----

/* @__NO_SIDE_EFFECTS__ */
function actor(height: number, mirror = 1) {
  return { spr_ply: sprite({ scaleX: mirror }), lb_name: name('', { ...NAME, y: -height, on: 'night', fontSize: 26 }) };
}

const member = layout('uilayer/jieyi/JieYiProgressJYWJ.scene', 0, 0, actor(240));
export class JieYiProgressJYWJUI extends layoutClass<typeof member>('uilayer/jieyi/JieYiProgressJYWJ.scene') {}
const left = layout('uilayer/jieyi/JieYiProgressJYBKL.scene', 0, 0, actor(230));
export class JieYiProgressJYBKLUI extends layoutClass<typeof left>('uilayer/jieyi/JieYiProgressJYBKL.scene') {}
const right = layout('uilayer/jieyi/JieYiProgressJYBKR.scene', 0, 0, actor(230, -1));
export class JieYiProgressJYBKRUI extends layoutClass<typeof right>('uilayer/jieyi/JieYiProgressJYBKR.scene') {}

// ---- the place ----

const MEMBERS_Y = 900;
const GUESTS = { y: 930, pitch: 116, left: 130, right: 770, indent: 40 } as const;

/** Guests stand on both sides, each pair a little nearer to the middle than the one before. */
/* @__NO_SIDE_EFFECTS__ */
function guest(index: number) {
  const row = Math.floor(index / 2);
  const indent = (row % 2) * GUESTS.indent;
  const isLeft = index % 2 === 0;
  return sprite({ x: isLeft ? GUESTS.left + indent : GUESTS.right - indent, y: GUESTS.y + row * GUESTS.pitch });
}

/** A button with what is left of it, and a veil while it can't be used. */
/* @__NO_SIDE_EFFECTS__ */
function action<C extends Children>(x: number, children: C) {
  return box({ x, y: 1452, width: 240, height: 130, mouseThrough: true }, children);
}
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

const ui = layout('uilayer/jieyi/JieYiProgress.scene', SCREEN.width, SCREEN.height, {
  root: box(SCREEN, {
    _place: image('res/map/kezhan_yishi.jpg', { width: 1140, height: 2027 }),
    _clock: plaque(
      { x: 250, y: 150, width: 400, height: 64 },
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
    jywj_wz0: sprite({ x: 255, y: MEMBERS_Y }),
    jywj_wz1: sprite({ x: 385, y: MEMBERS_Y }),
    jywj_wz2: sprite({ x: 515, y: MEMBERS_Y }),
    jywj_wz3: sprite({ x: 645, y: MEMBERS_Y }),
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
export default ui;
export class JieYiProgressUI extends layoutClass<typeof ui>('uilayer/jieyi/JieYiProgress.scene') {}
