/*
 * Describes the popup shown after a rise in level and the row it uses for a system. Both are plain
 * layout data; `layoutClass` turns each into a base class whose node names become typed fields.
 * The texts, icons and numbers that vary are empty or '0' here and get filled in by code. Renaming
 * a node therefore breaks the classes that write to it.
 */
import { box, fontClip, image, label, layout, layoutClass, sprite } from '../../../engine';
import { body, divider, hint, listRow, name, POPUP_TOP, paper, popupTitle } from '../../../ui/widgets/look';

const ELEMENT = 'res/common/element/';
const SHEET = '0123456789()*/,.+-abcd';
/**
 * Has to agree with the size passed to `layout` below, which repeats 640 and 120 as literals.
 */
const ROW = { width: 640, height: 120 } as const;

/**
 * `img_status` and `img_unopen` share the right end of the row, so just one of them may be visible
 * at a time.
 */
const row = layout('uilayer/upgrade/ShengJiItem.scene', 640, 120, {
  _ground: listRow(ROW),
  img_tubiao: image('', { x: 22, y: 14, width: 88, height: 88 }),
  lb_name: name('', { x: 130, y: 20 }),
  lb_introduce: hint('', { x: 130, y: 66, width: 350, overflow: 'shrink' }),
  img_status: image(
    `${ELEMENT}vq_dui_01.png`,
    { x: 534, y: 14, width: 52, height: 52 },
    { _opened: body('已开启', { x: -24, y: 54, width: 100, align: 'center', color: '#27693c' }) },
  ),
  img_unopen: image(
    `${ELEMENT}vq_lock.png`,
    { x: 540, y: 12, width: 40, height: 40 },
    {
      fc_needlv: fontClip('res/common/number/vq_textnum_04.png', {
        x: -40,
        y: 46,
        width: 72,
        align: 'right',
        sheet: SHEET,
      }),
      _level: body('级', { x: 38, y: 52 }),
    },
  ),
});
export class ShengJiItemUI extends layoutClass<typeof row>('uilayer/upgrade/ShengJiItem.scene') {}

/** What a resource was before the rise and is now. */
/* @__NO_SIDE_EFFECTS__ */
function gain<Old extends string, New extends string>(text: string, icon: number, y: number, old: Old, now: New) {
  // Old and new value differ only in place and colour. The old one spans 120 to 230, the arrow
  // starts at 236, and the new one spans 270 to 380.
  const number = (x: number, color: string) =>
    name('0', { x, width: 110, height: 40, align: 'center', valign: 'middle', color });
  // `old` and `now` become the names of the two number nodes. TypeScript loses such computed keys,
  // so the cast restores them; without it `lb_tl0` and the others would not be typed fields.
  return sprite({ x: 170, y }, {
    _icon: image(`res/common/resicon/${icon}.png`, { width: 40, height: 40 }),
    _caption: body(text, { x: 54, height: 40, valign: 'middle' }),
    [old]: number(120, '#2b3538'),
    _arrow: label('→', { x: 236, height: 40, valign: 'middle', fontSize: 26, color: '#85632b' }),
    [now]: number(270, '#27693c'),
  } as Record<Old | New, ReturnType<typeof name>>);
}

/**
 * `_top` takes back the `POPUP_TOP` offset of the paper, so the title is placed from the top of
 * the root. The box `item` starts at 40, which centres rows of 640 in the width of 720.
 */
const ui = layout('uilayer/upgrade/ShengJi.scene', 720, 830, {
  root: box(
    { width: 720, height: 830 },
    {
      img_bg: paper(
        { y: POPUP_TOP, width: 720, height: 794, fitAs: 'paper' },
        { _top: sprite({ y: -POPUP_TOP }, popupTitle('更上一层')) },
      ),
      eff0: sprite({ x: 360, y: 210 }),
      eff1: sprite({ x: 360, y: 325 }),
      eff2: sprite({ x: 360, y: 210 }),
      spr_lv: sprite(
        { y: 140 },
        {
          fc_lv: fontClip('res/common/number/vq_textnum_04.png', {
            x: 360,
            width: 100,
            anchorX: 0.5,
            align: 'center',
            scaleX: 2.4,
            scaleY: 2.4,
            sheet: SHEET,
          }),
          _caption: name('级', { x: 440, y: 50, fontSize: 34 }),
        },
      ),
      img_fg: divider({ x: 80, y: 276 }),
      spr_tl: gain('体力', 107, 316, 'lb_tl0', 'lb_tl1'),
      spr_jl: gain('精力', 117, 372, 'lb_jinli0', 'lb_jinli1'),
      item: box({ x: 40, y: 456 }),
      _continue: hint('点击空白处继续', { y: 760, width: 720, align: 'center' }),
    },
  ),
});
export default ui;
export class ShengJiUI extends layoutClass<typeof ui>('uilayer/upgrade/ShengJi.scene') {}
