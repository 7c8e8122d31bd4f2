/*
 * Lays out the treasury window of a power, with one page for the player's share and one for taxes,
 * and the list cells of each. Both pages lie at the same place under the tabs, the taxes hidden at
 * first, so the window's code has to show one and hide the other. Sums, names and pictures start
 * empty and are filled from outside.
 */
import { box, htmlLabel, image, layout, layoutClass, list } from '../../../engine';
import { innerPanel, listRow, name, plaque, tabBar, windowFrame } from '../../../ui/widgets/look';

const INK = '#2b3538';
const CENTRED = { align: 'center', valign: 'middle' } as const;
/**
 * Tabs, pages, backdrop and paper are all placed from this line, so moving it moves them together:
 * the tabs start 70 above it, at 570.
 */
const PAPER_Y = 640;
const PAGE = { y: PAPER_Y, width: 900, height: 900 } as const;

/**
 * The row's ground is 12 shorter than the cell, which makes the gap between rows. Three cells take
 * 696, so the list ends at 730, 20 above the footer.
 */
const BONUS = { width: 788, height: 232 } as const;

/** What raises the player's share. */
const bonus = layout('uilayer/saiji2/baoku/BaoKuSLUnit.scene', BONUS.width, BONUS.height, {
  _ground: listRow({ ...BONUS, height: 220 }),
  img_icon: image('', { x: 47, y: 45, width: 130, height: 130 }),
  lb_text: htmlLabel('', { x: 230, y: 62, width: 530, fontSize: 32, color: INK }),
  lb_bonus: htmlLabel('', { x: 230, y: 122, width: 530, fontSize: 32, color: INK }),
});
export class BaoKuSLUnitUI extends layoutClass<typeof bonus>('uilayer/saiji2/baoku/BaoKuSLUnit.scene') {}

const CITY = { width: 262, height: 290 } as const;

/** A city and what it brings in a day. */
const city = layout('uilayer/saiji2/baoku/BaoKuTaxUnit.scene', CITY.width, CITY.height, {
  _ground: innerPanel({ width: CITY.width - 10, height: CITY.height - 10 }),
  img_city: image('', { x: 46, y: 8, width: 160, height: 120 }),
  lb_name: name('', { y: 132, width: CITY.width - 10, align: 'center', fontSize: 28 }),
  lb_yield: htmlLabel('', { x: 8, y: 172, width: CITY.width - 26, height: 100, ...CENTRED, fontSize: 26, color: INK }),
});
export class BaoKuTaxUnitUI extends layoutClass<typeof city>('uilayer/saiji2/baoku/BaoKuTaxUnit.scene') {}

/** Resources side by side at the foot of a page. */
/* @__NO_SIDE_EFFECTS__ */
function footer(text: string) {
  // Each page spreads this into its own box, so the repeated keys don't replace each other.
  return {
    _foot: innerPanel({ x: 50, y: 750, width: 800, height: 120 }),
    _footText: name(text, { y: 762, width: 900, align: 'center', fontSize: 27 }),
  };
}

/**
 * Lies over the footer's panel, which spans 750 to 870; this line of text ends at 858.
 */
const SUM = { y: 804, width: 900, height: 54, ...CENTRED, fontSize: 30, color: INK } as const;

/**
 * Within this module `window` means this layout and hides the browser's global of that name.
 */
const window = layout('uilayer/saiji2/baoku/BaoKuSys.scene', 900, 1600, {
  root: windowFrame(
    '势力宝库',
    {
      img_box: image('', { x: 168, y: 250, width: 330, height: 290 }),
      _total: plaque(
        { x: 470, y: 250, width: 380, height: 250 },
        {
          _text: name('本周入库', { on: 'night', y: 22, width: 380, align: 'center' }),
          lb_total: htmlLabel('', {
            x: 10,
            y: 74,
            width: 360,
            height: 160,
            ...CENTRED,
            fontSize: 32,
            color: '#fbf6ea',
          }),
        },
      ),
      tab_pages: tabBar('宝库,税收', { x: 50, y: PAPER_Y - 70, width: 800 }),
      box_power: box(PAGE, {
        lst_bonus: list({ x: 56, y: 34, width: BONUS.width, height: 3 * BONUS.height, cell: bonus }),
        ...footer('我今日可分得'),
        lb_share: htmlLabel('', SUM),
      }),
      box_tax: box(
        { ...PAGE, visible: false },
        {
          lst_cities: list({
            x: 56,
            y: 30,
            width: 3 * CITY.width + 4,
            height: 700,
            cell: city,
            repeatX: 3,
            elastic: true,
          }),
          lb_none: name('还没有城，账本是新的', { y: 330, width: 900, align: 'center', visible: false }),
          ...footer('今日税收'),
          lb_tax: htmlLabel('', SUM),
        },
      ),
    },
    { help: true, place: 'counting', placeHeight: PAPER_Y - 60, paperY: PAPER_Y, paperHeight: 910 },
  ),
});
export class BaoKuSysUI extends layoutClass<typeof window>('uilayer/saiji2/baoku/BaoKuSys.scene') {}
