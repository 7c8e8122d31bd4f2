/*
 * Lays out the VIP window: the role's progress on a plaque at the top, and below it the paper with
 * the page of one level. Vip fills the labels, and PageSwipe moves spr_page inside the panel that
 * clips it.
 */
import { button, layout, layoutClass, panel, sprite, vbox } from '../../../../engine';
import {
  body,
  divider,
  hint,
  innerPanel,
  mainButton,
  name,
  plaque,
  progressBar,
  title,
  windowFrame,
} from '../../../../ui/widgets/look';

/**
 * Top edge of the paper; the page starts 8 below it and the arrows 42.
 */
const PAPER_Y = 456;

/**
 * The arrows lie outside pn_page, so they stay in place while the page moves. Page and panel are
 * both 852 wide, which puts a page shifted by its own width fully out of sight. The y of img_gift
 * is just a start value, since Vip sets it from the height of the rows. btn_buy and lb_bought
 * share one spot, because a bought gift hides the button and shows the text.
 */
const ui = layout('uilayer/vip/Vip.scene', 900, 1600, {
  root: windowFrame(
    '驿客贵宾',
    {
      _now: plaque(
        { x: 16, y: 292, width: 868, height: 144 },
        {
          lb_vip: name('', { on: 'night', x: 36, y: 36, width: 170, fontSize: 52, color: '#f0ddac' }),
          bar_exp: progressBar({ x: 222, y: 38, width: 610, height: 28 }, 'yellow'),
          lb_next: body('', { on: 'night', x: 222, y: 82, width: 610 }),
        },
      ),
      // A page moves with the finger; what leaves the paper is cut off.
      pn_page: panel(
        { x: 24, y: PAPER_Y + 8, width: 852, height: 1104 },
        {
          spr_page: sprite(
            { width: 852, height: 1104 },
            {
              lb_level: title('', { y: 40, width: 852, align: 'center', fontSize: 40 }),
              _line: divider({ x: 146, y: 106 }),
              box_rows: vbox({ x: 66, y: 156, width: 720, space: 26 }),
              img_gift: innerPanel(
                { x: 36, y: 656, width: 780, height: 410 },
                {
                  lb_gift: name('', { y: 26, width: 780, align: 'center' }),
                  spr_items: sprite({ x: 390, y: 150 }),
                  lb_price: hint('', { x: 40, y: 240, width: 700, align: 'center' }),
                  btn_buy: mainButton('', { x: 250, y: 296 }),
                  lb_bought: body('', { y: 294, width: 780, height: 84, align: 'center', valign: 'middle' }),
                },
              ),
            },
          ),
        },
      ),
      btn_left: button('res/common/element/jiantou_left.png', { x: 60, y: PAPER_Y + 42, width: 60, height: 60 }),
      btn_right: button('res/common/element/jiantou_right.png', { x: 780, y: PAPER_Y + 42, width: 60, height: 60 }),
    },
    { paperY: PAPER_Y, paperHeight: 1120, place: 'counting', placeHeight: PAPER_Y - 80, short: true },
  ),
});
export default ui;
export class VipUI extends layoutClass<typeof ui>('uilayer/vip/Vip.scene') {}
