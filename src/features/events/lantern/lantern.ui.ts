/*
 * Lays out the three screens of the lantern event in code: the street, the riddle and its result.
 * Each layout is paired with a class under the same scene path, and the pages reach the parts
 * through the keys given here. Renaming a key therefore means changing the page that reads it.
 */
import { box, image, label, layout, layoutClass, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import {
  hint,
  innerPanel,
  name,
  paper,
  pictureFrame,
  plaque,
  popupFrame,
  secondButton,
} from '../../../ui/widgets/look';

/**
 * Panel and frame share this rectangle, so the frame fits its window. The picture inside is 1360
 * high and starts at -430, which puts its lower edge at 930, just at the bottom of the window.
 */
const STREET = { x: 30, y: 426, width: 840, height: 930, ...spare({ grows: 1 }) };

/** The street at night; it is taller than its window, so that taller screens see more of the sky. */
const street = layout('uilayer/act2301/act230102/Act230102HuaDeng.scene', 900, 1600, {
  pn_street: panel(STREET, {
    img_street: image('', { y: -430, width: 840, height: 1360, ...spare({ sinks: 1 }) }),
    sp_lamps: sprite(),
  }),
  _frame: pictureFrame(STREET),
  sp_flames: sprite({ x: 450, y: 820, ...spare({ sinks: 0.5 }) }),
  sp_draws: sprite({ y: 1290, ...spare({ sinks: 1 }) }),
});
export default street;
/**
 * LampPage hands this class to its base and fills `sp_lamps` and `sp_draws` itself; both are empty
 * here.
 */
export class LampPageUI extends layoutClass<typeof street>('uilayer/act2301/act230102/Act230102HuaDeng.scene') {}

/**
 * Centred on a page 900 wide: 190 + 520 + 190. The three buttons stand 110 apart, which leaves 18
 * between them.
 */
const ANSWER = { x: 190, width: 520, height: 92 } as const;

/**
 * The stage lies outside `sp_body`, because it grows with spare height while the body with slip
 * and buttons moves as one.
 */
const riddles = layout('uilayer/act2301/act230102/Act230102CaiMi.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      img_left: image('', { x: 60, y: 430, width: 160, height: 240 }),
      img_right: image('', { x: 680, y: 430, width: 160, height: 240 }),
      _slip: paper({ x: 110, y: 640, width: 680, height: 330 }),
      lb_content: name('', {
        x: 150,
        y: 680,
        width: 600,
        height: 190,
        align: 'center',
        valign: 'middle',
        wordWrap: true,
        fontSize: 40,
      }),
      lb_tmlx: hint('', { x: 150, y: 896, width: 600, align: 'center', fontSize: 28 }),
      btn_ch0: secondButton('', { ...ANSWER, y: 1010 }),
      btn_ch1: secondButton('', { ...ANSWER, y: 1120 }),
      btn_ch2: secondButton('', { ...ANSWER, y: 1230 }),
      _count: plaque({ x: 270, y: 1364, width: 360, height: 56 }),
      lb_count: label('', { x: 270, y: 1378, width: 360, align: 'center', fontSize: 27, color: '#fbf6ea' }),
    },
  ),
});
/**
 * RiddlePage takes `btn_ch0` to `btn_ch2` in this order as the answers 1 to 3.
 */
export class RiddlePageUI extends layoutClass<typeof riddles>('uilayer/act2301/act230102/Act230102CaiMi.scene') {}

/**
 * `spr_item` stands in the middle of the inner panel, at 720 / 2 = 360 and 246 + 190 / 2 = 341,
 * since the cells are laid out centred around it.
 */
const result = layout('uilayer/act2301/act230102/Act230102JMResult.scene', 720, 480, {
  root: popupFrame(
    '揭晓',
    { height: 480 },
    {
      _band: plaque({ x: 150, y: 122, width: 420, height: 100 }),
      img_title: image('', { x: 160, y: 112, width: 400, height: 120 }),
      _panel: innerPanel({ x: 36, y: 246, width: 648, height: 190 }),
      spr_item: sprite({ x: 360, y: 341 }),
    },
  ),
});
export class RiddleResultUI extends layoutClass<typeof result>('uilayer/act2301/act230102/Act230102JMResult.scene') {}
