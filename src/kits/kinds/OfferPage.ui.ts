/*
 * Lays out a scrolling list of offers, with a strip for a step bar and a picture that both start
 * hidden, a headline, and a line for the empty list.
 */
import { image, label, layout, layoutClass, list } from '../../engine';
import { spare } from '../../framework/places/spare.ui';
import { name, paper } from '../../ui/widgets/look';
import offerRow from '../../ui/widgets/OfferRow.ui';

/** Offers below each other on the event's paper. */
const ui = layout('uilayer/kinds/OfferPage.scene', 900, 1600, {
  sp_steps: paper({ x: 50, y: 422, width: 800, height: 172, visible: false }),
  lb_head: name('', { x: 69, y: 428, width: 762, align: 'center', fontSize: 32 }),
  img_painting: image('', { x: 69, width: 762, visible: false }),
  lst_offers: list({
    x: 69,
    y: 424,
    width: 762,
    height: 1040,
    cell: offerRow,
    elastic: true,
    spaceY: 10,
    ...spare({ grows: 1 }),
  }),
  lb_empty: label('', { x: 150, y: 860, width: 600, align: 'center', fontSize: 27, color: '#5e6462', visible: false }),
});
export default ui;
/**
 * sp_steps ends at 422 + 172 = 594 while the list starts at 424, so a page that shows the strip
 * must also move the list down.
 */
export class OfferPageUI extends layoutClass<typeof ui>('uilayer/kinds/OfferPage.scene') {}
