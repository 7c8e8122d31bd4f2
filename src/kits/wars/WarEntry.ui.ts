/*
 * Lays out three windows around a war: the invitation with its rules, the table of rewards by
 * place, and the result at the end. Each is filled by its own layer class, which writes the empty
 * texts and pictures and binds the buttons. The invitation leads on to the rewards window; the end
 * window is opened separately.
 */
import { htmlLabel, image, layout, layoutClass, list, panel, sprite } from '../../engine';
import rankRow from '../../ui/widgets/EventRankRow.ui';
import { mainButton, name, secondButton, tabButton, title, windowFrame } from '../../ui/widgets/look';

/**
 * The picture reaches down to 108 + 444 = 552 while the paper begins at 532, so they overlap by
 * 20; the layer moves the picture behind the paper for that. The paper ends at 532 + 848 = 1380,
 * above the buttons at 1420.
 */
const entry = layout('uilayer/war/WarEntry.scene', 900, 1600, {
  root: windowFrame(
    // The ornaments leave room for so much; the war's own name takes its place.
    '问鼎江湖',
    {
      img_place: image('', { fitAs: 'room', y: 108, width: 900, height: 444 }),
      _award: name('参战就有', { y: 556, width: 900, align: 'center', fontSize: 28, color: '#964a14' }),
      box_reward: sprite({ x: 450, y: 664 }),
      panel_sm: panel(
        { x: 70, y: 742, width: 760, height: 594, vertical: true },
        { lb_rules: htmlLabel('', { width: 760, wordWrap: true, fontSize: 27, leading: 2, color: '#2b3538' }) },
      ),
      btn_yulan: secondButton('名次奖励', { x: 120, y: 1420 }),
      btn_enter: mainButton('前往', { x: 500, y: 1420 }),
    },
    { paperY: 532, paperHeight: 848 },
  ),
});
export class WarEntryUI extends layoutClass<typeof entry>('uilayer/war/WarEntry.scene') {}

/**
 * Both tabs share the one list, which is refilled on each switch. The second tab has no caption
 * here because the sides are called differently from war to war.
 */
const rewards = layout('uilayer/war/WarRewards.scene', 900, 1600, {
  root: windowFrame(
    '名次奖励',
    {
      btn_one: tabButton('个人', { x: 52, y: 190, width: 200 }),
      btn_gang: tabButton('', { x: 260, y: 190, width: 200 }),
      list_item: list({ x: 70, y: 290, width: 760, height: 1040, cell: rankRow, spaceY: 2 }),
    },
    { place: 'yard', placeHeight: 176 },
  ),
});
export class WarRewardsUI extends layoutClass<typeof rewards>('uilayer/war/WarRewards.scene') {}

/** The end of a whole war: the player's place and that of his side. */
const end = layout('uilayer/war/WarEnd.scene', 900, 760, {
  root: sprite(
    {},
    {
      spr_eff: sprite({ x: 450, y: 110 }),
      img_paper: image('res/common/element/vq_panel_08.png', {
        y: 90,
        width: 900,
        height: 560,
        sliceGrid: '36,36,36,36',
      }),
      lb_title: title('鸣金收兵', {
        y: 4,
        width: 900,
        align: 'center',
        on: 'night',
        fontSize: 60,
        stroke: 6,
        strokeColor: '#1f323b',
      }),
      lb_places: htmlLabel('', { y: 140, width: 900, align: 'center', fontSize: 34, bold: true, color: '#1b2326' }),
      lb_own: name('个人', { x: 90, y: 270, fontSize: 28 }),
      sp_own: sprite({ x: 500, y: 288 }),
      lb_group: name('', { x: 90, y: 450, fontSize: 28 }),
      sp_group: sprite({ x: 500, y: 468 }),
      btn_ok: secondButton('知道了', { x: 310, y: 672 }),
    },
  ),
});
/**
 * The positions above fit two rows of rewards: the paper is 200 + 2 * 180 = 560 high and the
 * button stands at 90 + 560 + 22 = 672. With one row the layer makes that 380 and 492, and a
 * side's row without own rewards moves up by 180, from 450 to 270.
 */
export class WarEndUI extends layoutClass<typeof end>('uilayer/war/WarEnd.scene') {}
