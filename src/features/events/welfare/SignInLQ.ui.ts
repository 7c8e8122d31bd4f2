/*
 * Lays out the window of the long-term rewards and the card that SignInLQ adds to spr_cards once
 * for each reward.
 */
import { image, layout, layoutClass, panel, sprite } from '../../../engine';
import { mainButton, name, paper, popupFrame } from '../../../ui/widgets/look';

/**
 * Zero is the middle of the card, which reaches from -250 to 250.
 */
const card = layout('uilayer/activityfuli/signin/SignInLQItem.scene', 500, 520, {
  img_bg: paper({ x: -250, width: 500, height: 520 }),
  lb_day: name('', { x: -250, y: 44, width: 500, align: 'center', fontSize: 36 }),
  img_word: image('', { x: 0, y: 142, anchorX: 0.5, anchorY: 0.5 }),
  sp_goods: sprite({ y: 260 }),
  btn_lq: mainButton('领取', { x: -140, y: 394 }),
  img_wdc: image('res/common/artword/sgxs_tag01.png', { x: -65, y: 408, width: 130, height: 44 }),
  img_ylq: image('res/common/artword/vq_yz_ylq.png', { x: -70, y: 386, width: 140, height: 100 }),
});
export class SignInLQItemUI extends layoutClass<typeof card>('uilayer/activityfuli/signin/SignInLQItem.scene') {}

/**
 * _middle stands at 330, half of the window's 660, so card 0 is centred while spr_cards is at 0.
 * The next card begins at 330 + 570 - 250 = 650.
 */
const ui = layout('uilayer/activityfuli/signin/SignInLQ.scene', 720, 720, {
  root: popupFrame(
    '累计签到',
    { height: 720 },
    {
      _window: panel(
        { x: 30, y: 110, width: 660, height: 560 },
        { _middle: sprite({ x: 330, y: 16 }, { spr_cards: sprite() }) },
      ),
    },
  ),
});
export default ui;
export class SignInLQUI extends layoutClass<typeof ui>('uilayer/activityfuli/signin/SignInLQ.scene') {}
