import { box, button, image, layout, layoutClass } from '../../../engine';
import { body, hint, listRow, name, quietButton, secondButton } from '../../../ui/widgets/look';

// ---- rows of the invitations ----

export const ROW = { width: 628, height: 116 } as const;

/* @__NO_SIDE_EFFECTS__ */
function person() {
  return {
    _row: listRow(ROW),
    img_head: box({ x: 12, y: 10, width: 96, height: 96 }),
    lb_name: name('', { x: 124, y: 18, width: 200, fontSize: 28, overflow: 'shrink' }),
    lb_power: body('', { x: 124, y: 64, fontSize: 22 }),
  };
}
const SMALL = { y: 26, width: 132, small: true } as const;

const inviter = layout('uilayer/jieyi/JieYiBeInviteUnit.scene', ROW.width, ROW.height, {
  ...person(),
  btn_ref: quietButton('婉拒', { ...SMALL, x: 340 }),
  btn_agree: secondButton('赴约', { ...SMALL, x: 482 }),
});
export class JieYiBeInviteUnitUI extends layoutClass<typeof inviter>('uilayer/jieyi/JieYiBeInviteUnit.scene') {}

const friend = layout('uilayer/jieyi/JieYiInviteUnit.scene', ROW.width, ROW.height, {
  ...person(),
  btn_agree: secondButton('相邀', { ...SMALL, x: 482 }),
  lb_yyq: hint('已相邀', { x: 482, width: 132, height: ROW.height, align: 'center', valign: 'middle' }),
});
export class JieYiInviteUnitUI extends layoutClass<typeof friend>('uilayer/jieyi/JieYiInviteUnit.scene') {}

// ---- the four places of a brotherhood ----

const CARD = { width: 410, height: 400 } as const;

/** Rank, head, name and power of somebody in his place. */
/* @__NO_SIDE_EFFECTS__ */
function member() {
  return {
    btn_ok: box({ ...CARD, mouseEnabled: true }),
    img_type: image('', { x: 24, y: 24, width: 72, height: 72 }),
    img_head: box({ x: 130, y: 32, width: 150, height: 150 }),
    lb_name: name('', { x: 20, y: 200, width: 370, align: 'center', overflow: 'shrink' }),
    lb_power: body('', { x: 20, y: 250, width: 370, align: 'center' }),
    btn_exite: quietButton('断义', { x: 121, y: 304, small: true }),
  };
}

const sworn = layout('uilayer/jieyi/JieYiHaveRelaUnit.scene', CARD.width, CARD.height, {
  _card: listRow(CARD),
  spr_have: box(CARD, member()),
});
export class JieYiHaveRelaUnitUI extends layoutClass<typeof sworn>('uilayer/jieyi/JieYiHaveRelaUnit.scene') {}

const place = layout('uilayer/jieyi/JieYiCreateRoomUnit.scene', CARD.width, CARD.height, {
  _card: listRow(CARD),
  lb_zanwu: hint('虚位以待', { y: 236, width: CARD.width, align: 'center', fontSize: 26 }),
  img_add: button('res/common/element/vq_add_01.png', { x: 155, y: 110, width: 100, height: 100 }),
  spr_have: box(CARD, member()),
});
export class JieYiCreateRoomUnitUI extends layoutClass<typeof place>('uilayer/jieyi/JieYiCreateRoomUnit.scene') {}
