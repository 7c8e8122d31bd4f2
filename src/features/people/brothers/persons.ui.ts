/*
 * Lays out the people of the brotherhood windows: two rows for invitations and two cards for
 * places. The rows spread the fields of person() and the cards those of member(), so the code that
 * fills a head, a name or a power finds the same fields in both of a pair. Each layout becomes the
 * base of a UI class under the same scene path. Names, powers and the rank picture start empty and
 * are filled by the users of those classes.
 */
import { box, button, image, layout, layoutClass, sprite } from '../../../engine';
import { body, hint, levelPill, listRow, name, paper, quietButton, secondButton } from '../../../ui/widgets/look';

// ---- rows of the invitations ----

export const ROW = { width: 628, height: 116 } as const;

/* @__NO_SIDE_EFFECTS__ */
function person() {
  // The name starts at 124 and is 200 wide, so it ends at 324, short of the leftmost button at
  // 340; longer names shrink.
  return {
    _row: listRow(ROW),
    img_head: box({ x: 12, y: 10, width: 96, height: 96 }),
    lb_name: name('', { x: 124, y: 18, width: 200, fontSize: 28, overflow: 'shrink' }),
    lb_power: body('', { x: 124, y: 64, fontSize: 26 }),
  };
}
/**
 * Each row adds its own x. A button at 340 ends at 472, 10 before the one at 482, which ends at
 * 614 in a row of 628.
 */
const SMALL = { y: 26, width: 132, small: true } as const;

const inviter = layout('uilayer/jieyi/JieYiBeInviteUnit.scene', ROW.width, ROW.height, {
  ...person(),
  btn_ref: quietButton('婉拒', { ...SMALL, x: 340 }),
  btn_agree: secondButton('赴约', { ...SMALL, x: 482 }),
});
export class JieYiBeInviteUnitUI extends layoutClass<typeof inviter>('uilayer/jieyi/JieYiBeInviteUnit.scene') {}

/**
 * The hint has the x and width of btn_agree and starts hidden. Whoever shows it must hide the
 * button, or the two overlap.
 */
const friend = layout('uilayer/jieyi/JieYiInviteUnit.scene', ROW.width, ROW.height, {
  ...person(),
  btn_agree: secondButton('相邀', { ...SMALL, x: 482 }),
  lb_yyq: hint('已相邀', { visible: false, x: 482, width: 132, height: ROW.height, align: 'center', valign: 'middle' }),
});
export class JieYiInviteUnitUI extends layoutClass<typeof friend>('uilayer/jieyi/JieYiInviteUnit.scene') {}

// ---- the four places of a brotherhood ----

const CARD = { width: 211, height: 194 } as const;
/** People stand above their cards. */
const FIGURE = { x: 105, y: -64 } as const;

/* @__NO_SIDE_EFFECTS__ */
function ring() {
  // The ring spans y from -94 to -34, so its middle is the figure's own y of -64.
  return image('res/room/light.png', { x: -4, y: FIGURE.y - 30, width: 220, height: 60 });
}

/** Keeps an empty place until somebody comes. */
const nobody = image('res/room/nobody.png', { x: -4, y: FIGURE.y - 480, width: 220, height: 500 });

/** Rank, figure, name and power of somebody in his place. */
/* @__NO_SIDE_EFFECTS__ */
function member() {
  // btn_ok begins 560 above the card and ends at its lower edge, so touching the figure counts
  // like touching the card.
  return {
    spr_model: sprite(FIGURE),
    btn_ok: box({ y: -560, width: CARD.width, height: 560 + CARD.height, mouseEnabled: true }),
    img_type: image('', { x: 72, y: -34, width: 66, height: 66 }),
    lb_name: name('', { x: 10, y: 34, width: 191, align: 'center', overflow: 'shrink' }),
    _level: levelPill({ x: 75, y: 80 }),
    lb_power: body('', { x: 10, y: 130, width: 191, align: 'center', overflow: 'shrink' }),
    btn_exite: quietButton('断义', { x: 36, y: 172, width: 140, height: 56, labelSize: 26, small: true }),
  };
}

const sworn = layout('uilayer/jieyi/JieYiHaveRelaUnit.scene', CARD.width, CARD.height, {
  _ring: ring(),
  _card: paper(CARD),
  spr_have: box(CARD, member()),
});
export class JieYiHaveRelaUnitUI extends layoutClass<typeof sworn>('uilayer/jieyi/JieYiHaveRelaUnit.scene') {}

/**
 * img_nobody, lb_zanwu and img_add belong to an empty place, spr_have to a taken one. None of them
 * starts hidden, so the user of the card has to choose.
 */
const place = layout('uilayer/jieyi/JieYiCreateRoomUnit.scene', CARD.width, CARD.height, {
  _ring: ring(),
  _card: paper(CARD),
  img_nobody: nobody,
  lb_zanwu: hint('虚位以待', {
    width: CARD.width,
    height: CARD.height,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
  }),
  img_add: button('res/common/element/vq_add_01.png', { x: 61, y: FIGURE.y - 170, width: 90, height: 90 }),
  spr_have: box(CARD, member()),
});
export class JieYiCreateRoomUnitUI extends layoutClass<typeof place>('uilayer/jieyi/JieYiCreateRoomUnit.scene') {}
