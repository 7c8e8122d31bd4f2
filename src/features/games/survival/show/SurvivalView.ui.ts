/*
 * Builds the screen of the survival game in layers: the field with its sprites, a box over it that
 * takes clicks, a layer for the stick, and a top layer with clock, bars, notice and buttons. Texts
 * and most pictures start empty, and the boss's bar and the notice start hidden, so nothing of
 * them shows until other code fills them in and switches them on.
 */
import { image, label, layout, layoutClass, sprite } from '../../../../engine';
import { backButton, body, name, plaque, quietButton } from '../../../../ui/widgets/look';
import { high } from '../../../../ui/widgets/low.ui';

/**
 * Shared start of the bar pictures' paths, with no separator at its end: `track` appends `bg.png`
 * directly, `fill` appends an underscore and a colour.
 */
const BAR = 'res/common/element/vq_progress';

/**
 * The empty groove behind a bar. Callers make it 2 pixels larger than the fill on each side: the
 * experience groove at 128,148 measures 644 by 28, its fill at 130,150 measures 640 by 24.
 */
const track = (x: number, y: number, width: number, height: number) =>
  image(`${BAR}bg.png`, { x, y, width, height, sliceGrid: '8,12,8,12' });
/**
 * `colour` is part of the file name, so a picture of that name must exist. The width given in the
 * layout is that of a full bar.
 */
const fill = (colour: string, x: number, y: number, width: number, height: number) =>
  image(`${BAR}_${colour}.png`, { x, y, width, height, sliceGrid: '6,10,6,10' });

/** The field, which scrolls sideways with the hero, and over it what the player must know. */
const ui = layout('uilayer/sgame/ydgame/YDGameBoss.scene', 900, 1600, {
  spr_map: sprite(
    {},
    {
      img_left: image('', { width: 1026, height: 2048 }),
      img_right: image('', { x: 1020, width: 1026, height: 2048 }),
      spr_exp: sprite(),
      spr_boss: sprite(),
      spr_eff: sprite(),
      spr_font: sprite(),
    },
  ),
  box_click: sprite({ width: 900, height: 1600, mouseEnabled: true }),
  sp_stick: sprite(),
  _high: high({
    _clock: plaque(
      { x: 310, y: 12, width: 280, height: 92 },
      {
        lb_guan: name('', { on: 'night', y: 8, width: 280, align: 'center', fontSize: 26 }),
        lb_time: label('', { y: 40, width: 280, align: 'center', fontSize: 38, bold: true, color: '#fbf6ea' }),
      },
    ),
    img_head: image('', { x: 24, y: 118, width: 88, height: 88 }),
    _exp: track(128, 148, 644, 28),
    img_exp: fill('jade', 130, 150, 640, 24),
    lb_lv: name('', { on: 'night', x: 776, y: 144, width: 110, fontSize: 30, stroke: 5, strokeColor: '#1b2326' }),
    sp_bosshp: sprite(
      { x: 80, y: 214, visible: false },
      {
        lb_name: name('', {
          on: 'night',
          width: 740,
          align: 'center',
          fontSize: 26,
          stroke: 5,
          strokeColor: '#1b2326',
        }),
        _hp: track(-2, 38, 744, 24),
        pn_bar: fill('red', 0, 40, 740, 20),
      },
    ),
    sp_notice: plaque(
      { x: 90, y: 330, width: 720, height: 120, visible: false, mouseEnabled: false },
      {
        lb_notice: body('', {
          on: 'night',
          x: 30,
          width: 660,
          height: 120,
          align: 'center',
          valign: 'middle',
          fontSize: 32,
        }),
      },
    ),
    btn_stop: quietButton('暂停', { x: 716, y: 20, small: true }),
    btn_close: backButton({ x: 16, y: 18 }),
  }),
});
export default ui;
/**
 * Names the same scene path as the `layout` call above; keep the two alike.
 */
export class SurvivalViewUI extends layoutClass<typeof ui>('uilayer/sgame/ydgame/YDGameBoss.scene') {}
