/*
 * Lays out the page of daily deals: an activity page whose banner holds two texts and the button
 * btn_all, and a list whose cells are offer rows. MeiRiTeHuViewUI turns that layout into a class
 * which view code can extend.
 */
import { button, layout, layoutClass, list } from '../../../../engine';
import { activityPage } from '../../../../kits/activity/activityFrame.ui';
import { body, name, plaque } from '../../../../ui/widgets/look';
import offerRow from '../../../../ui/widgets/OfferRow.ui';

const night = { on: 'night' } as const;

/**
 * The list is centred, as 69 + 762 + 69 = 900, and runs down to y 428 + 912 = 1340.
 */
const ui = layout('uilayer/activityfuli/meirith/MeiRiTeHuView.scene', 900, 1600, {
  img_bg: activityPage({
    _banner: plaque(
      { x: 24, y: 24, width: 820, height: 130 },
      {
        _title: name('今日全包', { ...night, x: 40, y: 24, fontSize: 38 }),
        _text: body('一样都还没买时，一并买下更便宜', { ...night, x: 40, y: 78 }),
        btn_all: button('', {
          x: 540,
          y: 24,
          width: 240,
          height: 82,
          sliceGrid: '24,24,24,24',
          labelSize: 34,
          labelFont: 'serif',
          labelBold: true,
          labelColors: '#fff6e2',
          labelPadding: '0,0,5,0',
        }),
      },
    ),
  }),
  lst_items: list({ x: 69, y: 428, width: 762, height: 912, cell: offerRow, elastic: true, spaceY: 6 }),
});
export default ui;
export class MeiRiTeHuViewUI extends layoutClass<typeof ui>('uilayer/activityfuli/meirith/MeiRiTeHuView.scene') {}
