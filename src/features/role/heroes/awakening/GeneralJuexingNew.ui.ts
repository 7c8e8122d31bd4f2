/*
 * Lays out the awakening window: two figures on pedestals above, and the paper with name,
 * attributes, condition, cost and button below. The present form stands at x 240 and the next at
 * 660, which mirror each other about the middle of 900. Each form sits in a box of its own, so the
 * view can hide the next one or shift the present one with pedestal, figure and title together.
 * lb_max shares the strip of the cost and the button, and is meant to have text only when they are
 * hidden.
 */
import { box, button, image, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, divider, mainButton, name, plaque, redDot, windowFrame } from '../../../../ui/widgets/look';
import attrStep from '../AttrStep.ui';

/**
 * Sets the top of the paper and, less 80, the height of the scenery above. The nodes on the paper
 * have fixed y values and do not follow a change.
 */
const PAPER_Y = 880;

/** Somebody on a pedestal: his feet stand on the middle of its top. */
const place = (x: number, kind: 'stone' | 'gold') =>
  image(`res/room/pedestal_${kind}.png`, { x: x - 140, y: 716, width: 280, height: 150 });

/**
 * A function, so that each of the two plaques gets a node of its own.
 */
const caption = () =>
  name('', { on: 'night', width: 220, height: 48, valign: 'middle', align: 'center', fontSize: 26, color: '#f0ddac' });

/** A hero as he is, and the form that he takes next. */
const ui = layout('uilayer/general/GeneralJuexingNew.scene', 900, 1600, {
  root: windowFrame(
    '觉醒',
    {
      box_now: box(
        {},
        {
          _place: place(240, 'stone'),
          spr_now: sprite({ x: 240, y: 742 }),
          img_nowZizhi: image('', { x: 44, y: 146 }),
          _title: plaque({ x: 130, y: 808, width: 220, height: 48 }, { lb_nowTitle: caption() }),
        },
      ),
      box_next: box(
        {},
        {
          _place: place(660, 'gold'),
          _light: image('res/room/light.png', { x: 540, y: 710, width: 240, height: 64 }),
          spr_next: sprite({ x: 660, y: 742 }),
          img_nextZizhi: image('', { x: 770, y: 146 }),
          _title: plaque({ x: 550, y: 808, width: 220, height: 48 }, { lb_nextTitle: caption() }),
        },
      ),
      img_to: button('res/common/element/jiantou_right.png', { x: 420, y: 450, width: 60, height: 60 }),
      lb_name: name('', { y: 912, width: 900, align: 'center', fontSize: 36 }),
      _line: divider({ x: 170, y: 962 }),
      list_attr: list({ x: 150, y: 990, width: 600, height: 260, cell: attrStep }),
      lb_cond: body('', { x: 60, y: 1264, width: 780, align: 'center' }),
      sp_cost: sprite({ x: 250, y: 1356 }),
      btn_jx: mainButton('觉醒', { x: 520, y: 1324, width: 300, height: 92 }),
      img_red: redDot(820, { y: 1318 }),
      lb_max: name('', { y: 1340, width: 900, align: 'center' }),
    },
    { paperY: PAPER_Y, paperHeight: 620, place: 'terrace', placeHeight: PAPER_Y - 80 },
  ),
});
export default ui;
export class GeneralJuexingNewUI extends layoutClass<typeof ui>('uilayer/general/GeneralJuexingNew.scene') {}
