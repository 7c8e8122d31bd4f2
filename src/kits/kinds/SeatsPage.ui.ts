/*
 * Lays out the card page and its single card. The offer box and the list of days both start at y
 * 424, because the page shows one or the other. The separate last row begins at 1274, 20 below the
 * end of the list at 424 + 830 = 1254.
 */
import { box, image, label, layout, layoutClass, list, sprite } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { name, quietButton, secondButton } from '../../ui/widgets/look';
import offerRow from '../../ui/widgets/OfferRow.ui';

/**
 * The price icon lies on top of the buy button and takes no mouse input, so a click on it still
 * reaches the button. SeatsPage sets the cards 310 apart, which must follow this height.
 */
const seat = layout('uilayer/kinds/SeatCard.scene', 780, 310, {
  img_ground: image('', { width: 780, height: 300, sliceGrid: '80,170,30,30' }),
  img_gift: image('', { x: 36, y: 56, width: 190, height: 190 }),
  lb_name: name('', { x: 262, y: 34, width: 400, fontSize: 40 }),
  lb_value: label('', { x: 262, y: 102, width: 400, fontSize: 28, bold: true, color: '#27693c' }),
  btn_show: quietButton('预览', { x: 262, y: 188, small: true }),
  btn_buy: secondButton('', { x: 470, y: 178 }),
  img_price: image('', { x: 520, y: 194, width: 48, height: 48, mouseEnabled: false }),
});
export class SeatCardUI extends layoutClass<typeof seat>('uilayer/kinds/SeatCard.scene') {}

/** The cards for sale, or the days of the one that was bought. */
const ui = layout('uilayer/kinds/SeatsPage.scene', 900, 1600, {
  sp_offer: box(
    { y: 424, width: 900, height: 1040, mouseThrough: true, ...spare({ grows: 1 }) },
    {
      lb_choose: label('', { y: 16, width: 900, align: 'center', fontSize: 27, color: '#5e6462' }),
      sp_seats: sprite({ x: 60, y: 66 }),
      img_painting: image('', { x: 63, width: 774, visible: false }),
    },
  ),
  lst_days: list({
    x: 69,
    y: 424,
    width: 762,
    height: 830,
    cell: offerRow,
    elastic: true,
    spaceY: 10,
    ...spare({ grows: 1 }),
  }),
  sp_last: sprite({ x: 69, y: 1274, ...spare({ sinks: 1 }) }),
});
export default ui;
export class SeatsPageUI extends layoutClass<typeof ui>('uilayer/kinds/SeatsPage.scene') {}
