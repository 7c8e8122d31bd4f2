/*
 * Lays out one bowl with what it hides, the full-screen view of a turned bowl, and the page with
 * the table. `BowlPage` adds the bowls to `sp_bowls` itself, and the code sets pictures and texts
 * at run time, which is why many are empty here. Order within a layout matters, as later children
 * lie over earlier ones.
 */
import { box, button, image, layout, layoutClass, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { name, paper, quietButton, title } from '../../../ui/widgets/look';

/**
 * The found prize and the closed bowl share one place, and the code shows either the one or the
 * other. The button comes last, so it takes the touch down to 250, where the paper ends as well
 * (20 + 230).
 */
const bowl = layout('uilayer/act2311/act231123/Act231123FaiPaiItem.scene', 230, 320, {
  box_found: paper(
    { y: 20, width: 230, height: 230, mouseThrough: true },
    {
      sp_goods: sprite({ x: 115, y: 88 }),
      lb_name: name('', { x: 10, y: 172, width: 210, align: 'center', fontSize: 26, overflow: 'shrink' }),
    },
  ),
  img_own: image('res/common/artword/vq_yz_ylq.png', { x: 130, y: 2, width: 113, height: 80, visible: false }),
  img_bowl: image('', { width: 230, height: 230 }),
  btn_turn: button('', { width: 230, height: 250 }),
});
export class BowlUI extends layoutClass<typeof bowl>('uilayer/act2311/act231123/Act231123FaiPaiItem.scene') {}

/**
 * Shared by the veil and the middle box so that both keep one origin; what is in `box_middle` is
 * therefore placed around 0, 0.
 */
const CENTER = { 'script/plugins/PlugAnchor': { anchorSide: 'Center' } };

/** The bowl that was turned, and what lay below it. Everything is placed from the middle of the screen. */
const found = layout('uilayer/act2311/act231123/Act231123FPEff.scene', 900, 1600, {
  btn_black: box(
    { width: 4000, height: 4000, anchorX: 0.5, anchorY: 0.5, scripts: CENTER },
    { _veil: image('res/common/element/vq_mask_02.png', { width: 4000, height: 4000, sliceGrid: '2,2,2,2' }) },
  ),
  box_middle: box(
    { mouseEnabled: false, scripts: CENTER },
    {
      sp_light: sprite({ y: -7 }),
      img_bowl: image('', { width: 230, height: 230, anchorX: 0.5, anchorY: 0.5 }),
      box_face: box(
        { visible: false },
        {
          _paper: paper({ x: -260, y: -200, width: 520, height: 390 }),
          lb_kind: title('', { x: -260, y: -176, width: 520, align: 'center', fontSize: 40 }),
          sp_goods: sprite({ y: -6 }),
          lb_name: name('', { x: -260, y: 124, width: 520, align: 'center', fontSize: 32 }),
          _continue: name('点击任意处继续', {
            x: -350,
            y: 250,
            width: 700,
            align: 'center',
            on: 'night',
            fontSize: 30,
          }),
        },
      ),
    },
  ),
});
export class FoundUI extends layoutClass<typeof found>('uilayer/act2311/act231123/Act231123FPEff.scene') {}

/** A table with three bowls. */
const ui = layout('uilayer/act2311/act231123/Act231123FanPai.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 1040, ...spare({ grows: 1 }) }),
  sp_body: box(
    { y: 560, width: 900, height: 800, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      lb_text: name('', {
        y: 722,
        width: 900,
        align: 'center',
        on: 'night',
        fontSize: 38,
        stroke: 6,
        strokeColor: '#1b2326',
      }),
      // The table hides him from the hips down.
      _behind: panel({ width: 900, height: 600 }, { sp_host: sprite({ x: 450, y: 770 }) }),
      img_table: image('', { x: 50, y: 290, width: 800, height: 420 }),
      sp_bowls: sprite({ x: 90, y: 390 }),
      btn_preview: quietButton('碗底有什么', { x: 310, y: 796 }),
    },
  ),
});
export default ui;
/**
 * The bowls stand evenly on the page: the first starts at 90, the third at 90 + 2 * 245 = 580 and
 * ends at 810, again 90 from the edge.
 */
export class BowlPageUI extends layoutClass<typeof ui>('uilayer/act2311/act231123/Act231123FanPai.scene') {}
