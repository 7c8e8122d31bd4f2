/*
 * Lays out one kite and the page that carries the kites, and makes a class of each. The page has a
 * sky, with an empty sprite to which the kites are added while it runs, and a foot with prizes,
 * costs and draw buttons. Pictures and texts left empty are set by the page's code.
 */
import { box, image, layout, layoutClass, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { hint, name, paper, plaque, quietButton, redDot } from '../../../ui/widgets/look';

const FOLDER = 'uilayer/act2303/act230321';

/**
 * btn_sel spans the picture and the plate, so a click on either chooses the kite. sp_glow holds
 * the mark of the chosen kite and is also where the costs fly to.
 */
const kite = layout(`${FOLDER}/Act230321Kite.scene`, 240, 300, {
  sp_glow: sprite({ x: 120, y: 110 }),
  img_kite: image('', { width: 240, height: 240 }),
  _plate: plaque({ x: 18, y: 238, width: 204, height: 46 }),
  lb_name: name('', { on: 'night', y: 245, width: 240, align: 'center', fontSize: 26 }),
  img_red: redDot(212, { y: 226 }),
  btn_sel: box({ width: 240, height: 290, mouseEnabled: true }),
});
export class KiteUI extends layoutClass<typeof kite>(`${FOLDER}/Act230321Kite.scene`) {}

/**
 * Keeps the captions above prizes and costs on one line.
 */
const CAPTION = { y: 70, fontSize: 26 } as const;

/** Kites in the sky; below them what the chosen wind brings, and what it asks for. */
const page = layout(`${FOLDER}/Act230321Create.scene`, 900, 1600, {
  pn_sky: panel(
    { x: 30, y: 426, width: 840, height: 600, ...spare({ grows: 1 }) },
    {
      img_sky: image('', { y: -400, width: 840, height: 1000, ...spare({ sinks: 1 }) }),
      sp_kites: sprite({ y: 90, ...spare({ sinks: 0.5 }) }),
    },
  ),
  img_yulan: quietButton('各有几成', { x: 650, y: 442, small: true }),
  lb_none: hint('', { y: 900, width: 900, align: 'center', fontSize: 30 }),
  sp_foot: box(
    { y: 1030, width: 900, height: 440, mouseThrough: true, ...spare({ sinks: 1 }) },
    {
      _card: paper({ x: 40, width: 820, height: 310 }),
      lbl_show: name('', { y: 20, width: 900, align: 'center', fontSize: 32 }),
      _prizes: hint('风里捎来', { ...CAPTION, x: 70, width: 420, align: 'center' }),
      box_show: sprite({ x: 280, y: 172 }),
      _costs: hint('扎一只要', { ...CAPTION, x: 560, width: 260, align: 'center' }),
      box_need: sprite({ x: 690, y: 164 }),
      sp_draws: sprite({ y: 262 }),
      sp_flight: sprite({ y: 150 }),
    },
  ),
});
/**
 * sp_flight lies inside sp_foot, so hiding the foot hides flying icons as well.
 */
export default page;
export class KitePageUI extends layoutClass<typeof page>(`${FOLDER}/Act230321Create.scene`) {}
