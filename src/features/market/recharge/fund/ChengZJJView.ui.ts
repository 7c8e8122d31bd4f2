/*
 * Lays out the growth fund's page: a banner with total, rebate and purchase, and the list of
 * payouts below. The button and the stamp share one place in the banner, as ChengZJJView shows the
 * button only while the fund isn't bought and the stamp only once it is.
 */
import { fontClip, hbox, image, layout, layoutClass, list } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';
import { body, mainButton, name, plaque } from '../../../../ui/widgets/look';
import offerRow from '../../../../ui/widgets/OfferRow.ui';

/**
 * The characters in the order in which they stand in the number picture; a changed order would
 * show wrong digits.
 */
const digits = { sheet: '0123456789()*/,.+-abcd' } as const;
const night = { on: 'night' } as const;

const ui = layout('uilayer/recharge/chengzhangjj/ChengZJJView.scene', 900, 1600, {
  img_bg: activityPage({
    _banner: plaque(
      { x: 24, y: 24, width: 820, height: 190 },
      {
        _total: hbox(
          { x: 36, y: 28, width: 510, height: 56, space: 15 },
          {
            _caption: name('总共返还', { ...night, y: 6, fontSize: 32 }),
            _icon: image('res/common/resicon/105.png', { width: 56, height: 56 }),
            font_total: fontClip('res/common/number/vq_textnum_04.png', { y: 12, ...digits }),
          },
        ),
        _rebate: hbox(
          { x: 36, y: 100, width: 510, height: 66, space: 12 },
          {
            _caption: body('返利', { ...night, y: 16, fontSize: 28 }),
            lb_rebate: name('', { ...night, width: 134, fontSize: 46, color: '#f0ddac' }),
            _how: body('每升一段，便领回一份', { ...night, y: 18 }),
          },
        ),
        btn_buy: mainButton('', { x: 560, y: 56, width: 230 }),
        img_bought: image('res/common/artword/vq_yz_ygm.png', { x: 610, y: 44, width: 150, height: 106 }),
      },
    ),
  }),
  lst_items: list({
    x: 69,
    y: 488,
    width: 762,
    height: 850,
    cell: offerRow,
    elastic: true,
    spaceY: 8,
  }),
});
export default ui;
/**
 * ChengZJJView reaches the pieces by their names in the layout, so a rename has to be made in
 * both.
 */
export class ChengZJJViewUI extends layoutClass<typeof ui>('uilayer/recharge/chengzhangjj/ChengZJJView.scene') {}
