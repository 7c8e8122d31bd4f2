/*
 * Lays out what stands over the chapter map and the stage: a title strip at the top, three signs
 * down the right side and two captioned pictures on the left. Captions, pictures and title texts
 * left empty here are filled by `FuBenComBtn`, which also shows or hides the buttons and their red
 * dots. `juex` and `preview` start at the same place, so that class has to move `preview` down
 * whenever both can be seen.
 */
import { box, image, label, layout, layoutClass, panel, sprite } from '../../../../engine';
import { hint, name, namedSign, plaque, redDot, title } from '../../../../ui/widgets/look';
import { high } from '../../../../ui/widgets/low.ui';

/** A picture with a dark caption below it, 132 points wide. */
/* @__NO_SIDE_EFFECTS__ */
const caption = () => ({ y: 112, width: 148, height: 40 });

/**
 * Centred in the 148 wide caption: 12 + 124 leaves 12 on the right. `as const` keeps words such as
 * 'center' as literal types instead of plain strings.
 */
const captionText = {
  x: 12,
  width: 124,
  height: 40,
  align: 'center',
  valign: 'middle',
  fontSize: 26,
  color: '#f0ddac',
  overflow: 'shrink',
} as const;

/**
 * Keep the names without an underscore in step with `FuBenComBtn`, which reaches them as its own
 * fields through the class below.
 */
const ui = layout('uilayer/fuben/FuBenComBtn.scene', 900, 1600, {
  _high: high({
    // Cuts the title while it slides out.
    _titleWindow: panel(
      { x: 210, y: 12, width: 480, height: 104, mouseEnabled: false },
      {
        spr_title: sprite(
          {},
          {
            _ground: plaque({ width: 480, height: 104 }),
            lb_pass: hint('', { on: 'night', y: 6, width: 480, align: 'center' }),
            lb_title: title('', { on: 'night', y: 38, width: 480, align: 'center', fontSize: 38 }),
          },
        ),
      },
    ),
  }),
  btn_saodang: namedSign(
    'res/common/funcicon/saodang.png',
    '扫荡',
    100,
    { x: 763, y: 287 },
    {
      red_sz: redDot(100),
    },
  ),
  btn_lyd: namedSign(
    'res/common/funcicon/chakan.png',
    '线索',
    100,
    { x: 763, y: 442, visible: false },
    { red_lyd: redDot(100) },
  ),
  btn_reward: namedSign(
    'res/common/funcicon/jiangli.png',
    '幕礼',
    100,
    { x: 763, y: 597, visible: false },
    { red_reward: redDot(100) },
  ),
  juex: sprite(
    { x: 16, y: 353, visible: false },
    {
      img_juexbg: box(
        { width: 148, height: 156, mouseEnabled: true },
        {
          img_jxqua: image('', { x: 16, width: 116, height: 116 }),
          img_jxicon: image('', { x: 24, y: 8, width: 100, height: 100 }),
          _caption: plaque(caption(), { lb_juexms: label('觉醒', captionText) }),
        },
      ),
      red_juex: redDot(140),
    },
  ),
  preview: sprite(
    { x: 16, y: 353, visible: false },
    {
      btn_view: box(
        { width: 148, height: 156, mouseEnabled: true },
        {
          img_view: image('', { x: 16, width: 116, height: 116 }),
          _caption: plaque(caption(), { lb_prevtj: name('', captionText) }),
        },
      ),
      red_view: redDot(140),
    },
  ),
  lydeff1: sprite({ x: 813, y: 470 }),
});
export default ui;
export class FuBenComBtnUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenComBtn.scene') {}
