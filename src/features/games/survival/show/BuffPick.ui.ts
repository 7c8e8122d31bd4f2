/*
 * Lays out the card cell and the window that shows a row of such cards above one button. The layer
 * and its cells reach the nodes by the names given here, and `layoutClass` takes the types from
 * the layout constants, so a renamed node has to be renamed there too.
 */
import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, mainButton, name, paper, plaque, title } from '../../../../ui/widgets/look';

/**
 * The plaque sticks out by 9 around the paper: 260 + 2 * 9 = 278 and 380 + 2 * 9 = 398. Three
 * cells with gaps of 20 fill the list exactly, 3 * 260 + 2 * 20 = 820.
 */
const cell = layout('uilayer/sgame/ydgame/YDGameBuffItem.scene', 260, 400, {
  img_choice: plaque({ x: -9, y: -9, width: 278, height: 398 }),
  box_click: paper({ width: 260, height: 380, mouseEnabled: true }),
  img_icon: image('', { x: 70, y: 36, width: 120, height: 120 }),
  lb_desc: name('', { x: 16, y: 172, width: 228, align: 'center', fontSize: 30 }),
  lb_desc1: body('', { x: 24, y: 220, width: 212, height: 140, wordWrap: true, align: 'center', fontSize: 26 }),
});
export class BuffPickItemUI extends layoutClass<typeof cell>('uilayer/sgame/ydgame/YDGameBuffItem.scene') {}

/** Three things to learn, of which the hero takes one. */
const ui = layout('uilayer/sgame/ydgame/YDGameBuff.scene', 840, 640, {
  root: sprite(
    { width: 840, height: 640 },
    {
      _title: title('长本事了，挑一样', {
        on: 'night',
        y: 20,
        width: 840,
        align: 'center',
        fontSize: 44,
        stroke: 6,
        strokeColor: '#1b2326',
      }),
      spr_unit: list({ x: 10, y: 110, width: 820, height: 400, cell, spaceX: 20, repeatY: 1 }),
      btn_choice: mainButton('就它', { x: 280, y: 540 }),
    },
  ),
});
export default ui;
export class BuffPickUI extends layoutClass<typeof ui>('uilayer/sgame/ydgame/YDGameBuff.scene') {}
