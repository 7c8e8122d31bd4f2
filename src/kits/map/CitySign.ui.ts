/*
 * Lays out a map sign from top to bottom: the mark with award, flag and effect, then the name,
 * then the time. Award, name and time start hidden, and CitySign shows them once it has something
 * to put there.
 */
import { box, htmlLabel, image, layout, layoutClass, sprite } from '../../engine';
import { name, plaque } from '../../ui/widgets/look';

const WIDTH = 190;
/**
 * Holds the stack: the mark spans y 4 to 116, the name 118 to 152, the time 154 to 188.
 */
const HEIGHT = 190;
const MARK = { width: 92, height: 112 } as const;
/**
 * Serves both the plaque and the label inside it, so x has to stay 0 or the label would be shifted
 * twice.
 */
const PILL = { x: 0, width: WIDTH, height: 34 } as const;
/** "将于59分59秒后到达" fits. */
const TIME = { width: 236, height: 34 } as const;

/** A sign on a pin, and below it what it stands for. */
const ui = layout('uilayer/jianghu/CitySign.scene', WIDTH, HEIGHT, {
  box_main: box(
    { x: WIDTH / 2, y: 116, anchorX: 0.5, anchorY: 1, ...MARK, mouseEnabled: true },
    {
      img_mark: image('', MARK),
      img_icon_bg: image('', { x: 46, y: 46, width: 66, height: 66, anchorX: 0.5, anchorY: 0.5, visible: false }),
      img_icon: image('', { x: 46, y: 46, width: 50, height: 50, anchorX: 0.5, anchorY: 0.5, visible: false }),
      img_flag: image('', { x: -30, y: 28, width: 56, height: 80 }),
      sp_eff: sprite({ x: MARK.width / 2, y: MARK.width / 2 }),
    },
  ),
  img_name: plaque(
    { ...PILL, y: 118, visible: false },
    {
      lb_name: name('', { ...PILL, on: 'night', align: 'center', valign: 'middle', fontSize: 26, overflow: 'shrink' }),
    },
  ),
  img_time: plaque(
    { ...TIME, x: (WIDTH - TIME.width) / 2, y: 154, visible: false },
    { lb_time: htmlLabel('', { ...TIME, align: 'center', valign: 'middle', fontSize: 26, color: '#f0ddac' }) },
  ),
});
export class CitySignUI extends layoutClass<typeof ui>('uilayer/jianghu/CitySign.scene') {}
