/*
 * Lays out both windows for a player who comes back: the gate that opens at a touch, and the popup
 * with the two roads behind it. Each road is a box of its own, so the view can hide the first one
 * whole. The gate scene has a bare point for the effects and an invisible box for the touch.
 */
import { box, image, label, layout, layoutClass, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { innerPanel, mainButton, name, popupFrame, secondButton } from '../../../ui/widgets/look';

/**
 * Shared by both texts: 24 + 720 + 24 fills the panel of 768.
 */
const TEXT = { x: 24, y: 66, width: 720, fontSize: 26, color: '#5e6462', wordWrap: true, leading: 8 } as const;

/** Two roads: the old town, and a new one. */
const ui = layout('uilayer/act2306/act230610/Act230610ReunionTip.scene', 840, 1120, {
  root: popupFrame(
    '往哪边走',
    { width: 840, height: 1120 },
    {
      img_gate: image('res/act2306/act230610/banner.png', { x: 24, y: 118, width: 792, height: 352 }),
      sp_stay: box(
        { x: 36, y: 490, width: 768, height: 290 },
        {
          _panel: innerPanel({ width: 768, height: 280 }),
          _name: name('留在这里', { x: 24, y: 18, fontSize: 32 }),
          _text: label('门缝给你留着，饭也热着。往后想走还能走。', TEXT),
          sp_goods0: sprite({ x: 24, y: 140 }),
          btn_local: mainButton('进门吃饭', { x: 508, y: 158, width: 236 }),
        },
      ),
      sp_go: box(
        { x: 36, y: 786, width: 768, height: 290 },
        {
          _panel: innerPanel({ width: 768, height: 280 }),
          _name: name('去新的地方', { x: 24, y: 18, fontSize: 32 }),
          _text: label('从头走起，盘缠随信追过去。选了便不能改。', TEXT),
          sp_goods1: sprite({ x: 24, y: 140 }),
          btn_new: secondButton('上新路', { x: 508, y: 158, width: 236 }),
        },
      ),
    },
  ),
});
export default ui;
/**
 * The picture ends at 118 + 352 = 470, above the first road at 490. When that road is hidden, the
 * view makes the picture 648 high; it then ends at 766, still above the second road at 786.
 */
export class Act230610ReunionTipUI extends layoutClass<typeof ui>(
  'uilayer/act2306/act230610/Act230610ReunionTip.scene',
) {}

/**
 * Picture, title, effect point and hint all spread this, so they shift together on a tall screen
 * and the effects stay in place on the painted gate.
 */
const HALF = spare({ sinks: 0.5 });
/** As wide as the widest screen; what is above and below it shows on tall ones. */
const GATE = { x: -120, y: -250, width: 1140, height: 2300 } as const;

/** Somebody waits at the gate; a touch opens it. */
const gate = layout('uilayer/act2306/act230610/Act230610EffTip.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600 },
    {
      _gate: image('res/act2306/act230610/painting_1140x2300.jpg', { ...GATE, ...HALF }),
      _title: image('res/act2306/act230610/title.png', { x: 200, y: 70, width: 640, height: 210, ...HALF }),
      box_eff: box({ x: 450, y: 950, width: 1, height: 1, ...HALF }),
      _hint: name('点一下，把门推开', {
        y: 1500,
        width: 900,
        align: 'center',
        on: 'night',
        fontSize: 34,
        stroke: 4,
        strokeColor: '#232130',
        ...HALF,
      }),
      box_click: box({ width: 900, height: 1600, ...spare({ grows: 1 }) }),
    },
  ),
});
/**
 * The effect point at x 450 is the middle of the 900 wide scene. The touch box grows with the
 * screen instead of sinking, so that it covers the spare height too.
 */
export class Act230610EffTipUI extends layoutClass<typeof gate>('uilayer/act2306/act230610/Act230610EffTip.scene') {}
