/*
 * Lays out the reward window and the small unit for one chapter's reward. `FuBenReward` adds the
 * units to `item`, above a track with five marks. The coloured fill has its full length from the
 * start and lies in the panel `pn_pro`, which begins at width 0 and is widened to uncover it.
 */
import { image, layout, layoutClass, panel, sprite } from '../../../../engine';
import { hint, innerPanel, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

/**
 * The cell takes the upper 132 points, and the chapter's name starts 12 points below it.
 */
const unit = layout('uilayer/fuben/FuBenRewardUnit.scene', 132, 186, {
  item: sprite(),
  lb_gk: name('', { y: 144, width: 132, align: 'center', fontSize: 26 }),
});
export class FuBenRewardUnitUI extends layoutClass<typeof unit>('uilayer/fuben/FuBenRewardUnit.scene') {}

/**
 * Shared by the track, the fill and the marks, so the three stay aligned when it is changed;
 * `item` uses its x alone.
 */
const TRACK = { x: 130, y: 722 };
/**
 * Distance between two marks. `UNIT.pitch` in `FuBenReward` has to be the same, or the rewards
 * drift away from their marks.
 */
const PITCH = 145;

/* @__NO_SIDE_EFFECTS__ */
const milestone = (index: number) =>
  image('res/common/element/vq_dot_gold.png', {
    x: index * PITCH,
    y: 9,
    width: 36,
    height: 36,
    anchorX: 0.5,
    anchorY: 0.5,
  });

/**
 * Five marks have four gaps, so the track is 4 * 145 = 580 long and the last mark sits on its end.
 * A mark's y of 9 is the middle of the track's height of 18.
 */
const ui = layout('uilayer/fuben/FuBenReward.scene', 840, 960, {
  root: popupFrame(
    '结伴之礼',
    { width: 840, height: 960 },
    {
      _stage: innerPanel({ x: 36, y: 92, width: 768, height: 400 }),
      img_reward: image('', { x: 330, y: 112, width: 456, height: 300 }),
      spt_model: sprite({ x: 190, y: 472, scaleX: 0.56, scaleY: 0.56 }),
      _hint: hint('走完这一幕，便有人来与你同行', { x: 330, y: 436, width: 456, align: 'center' }),
      item: sprite({ x: TRACK.x, y: 524 }),
      _track: image('res/common/element/vq_progressbg.png', {
        x: TRACK.x,
        y: TRACK.y,
        width: PITCH * 4,
        height: 18,
        sliceGrid: '8,12,8,12',
      }),
      pn_pro: panel(
        { x: TRACK.x, y: TRACK.y, width: 0, height: 18, mouseEnabled: false },
        {
          _fill: image('res/common/element/vq_progress_jade.png', {
            width: PITCH * 4,
            height: 18,
            sliceGrid: '6,10,6,10',
          }),
        },
      ),
      _milestones: sprite(TRACK, {
        img_pro0: milestone(0),
        img_pro1: milestone(1),
        img_pro2: milestone(2),
        img_pro3: milestone(3),
        img_pro4: milestone(4),
      }),
      btn_yjlq: mainButton('一键领取', { x: 280, y: 800 }),
    },
  ),
});
export default ui;
export class FuBenRewardUI extends layoutClass<typeof ui>('uilayer/fuben/FuBenReward.scene') {}
