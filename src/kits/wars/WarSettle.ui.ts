/*
 * Lays out the window that tells how the war over a place ended: the gate with its banners, the
 * message, and the losses of attackers and defenders side by side. The layer class chooses the
 * pictures and writes the texts and counts when it opens.
 */
import { box, htmlLabel, image, layout, layoutClass } from '../../engine';
import { hint, innerPanel, name, paper, title } from '../../ui/widgets/look';

/**
 * Shared by both sides, which differ only in `x`. It ends at 556 + 208 = 764, above the note at
 * 800.
 */
const PANEL = { y: 556, width: 376, height: 208 };
/**
 * Without `as const` the alignment would widen to a plain string.
 */
const COUNT = { width: 120, align: 'right', fontSize: 34 } as const;

/** How many line-ups of a side fell and how many are left. */
const captions = (heading: string) => ({
  _heading: name(heading, { y: 18, width: 376, align: 'center', fontSize: 30 }),
  _die: hint('倒下', { x: 60, y: 84, fontSize: 26 }),
  _live: hint('还站着', { x: 60, y: 140, fontSize: 26 }),
});
/**
 * The counts lie beside the panels, not inside them, so their positions are those of the window:
 * 260 is 60 + 200 and 664 is 464 + 200. Whoever moves a panel has to move them too.
 */
const fallen = (x: number) => name('0', { ...COUNT, x, y: 632, color: '#a62e24' });
/**
 * 56 below the fallen, the same step as between the captions at 84 and 140.
 */
const left = (x: number) => name('0', { ...COUNT, x, y: 688, color: '#27693c' });

/** Hangs from the beam. */
const HELD = { x: 30, y: 120, width: 110, height: 190 } as const;

/**
 * `btn_box` covers the whole window, so a touch anywhere on it closes. The two held signs start
 * hidden, and at most one is shown.
 */
const ui = layout('uilayer/jianghu/war/WarSettle.scene', 900, 980, {
  root: box(
    { width: 900, height: 980 },
    {
      _paper: paper({ y: 100, width: 900, height: 780, fitAs: 'paper' }),
      img_bg: image('res/scene/siege_864x330.jpg', { x: 18, y: 118, width: 864, height: 330 }),
      img_gate: image('', { x: 290, y: 122, width: 320, height: 326 }),
      spt_zhongli: image('res/war/held_nobody.png', { ...HELD, visible: false }),
      spt_shili: image('res/war/held_power.png', { ...HELD, visible: false }),
      img_left: image('', { x: 132, y: 230, width: 110, height: 204 }),
      img_right: image('', { x: 668, y: 230, width: 110, height: 204 }),
      lb_title: title('', {
        y: 8,
        width: 900,
        align: 'center',
        on: 'night',
        fontSize: 64,
        stroke: 6,
        strokeColor: '#1f323b',
      }),
      lb_msg: htmlLabel('', { x: 50, y: 476, width: 800, align: 'center', fontSize: 34, color: '#1b2326', bold: true }),
      _attackers: innerPanel({ ...PANEL, x: 60 }, captions('攻方')),
      _defenders: innerPanel({ ...PANEL, x: 464 }, captions('守方')),
      lb_atk_die: fallen(260),
      lb_atk_live: left(260),
      lb_def_die: fallen(664),
      lb_def_live: left(664),
      lb_note: htmlLabel('', { x: 50, y: 800, width: 800, align: 'center', fontSize: 26, color: '#2b3538' }),
      lb_close: name('点一下离开', { y: 914, width: 900, align: 'center', on: 'night', fontSize: 28 }),
      btn_box: box({ width: 900, height: 980 }),
    },
  ),
});
export default ui;
export class WarSettleUI extends layoutClass<typeof ui>('uilayer/jianghu/war/WarSettle.scene') {}
