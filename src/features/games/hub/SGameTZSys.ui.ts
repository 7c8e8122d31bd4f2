/*
 * Describes the window of all small games and the cell that its list repeats. A cell carries both
 * of its states at once, title and rewards for an open game, lock and text for a closed one, and
 * the row's code shows one of them.
 */
import { image, layout, layoutClass, list, sprite } from '../../../engine';
import { body, hint, listRow, plaque, windowFrame } from '../../../ui/widgets/look';

/**
 * Lock and text are both centred on x 418, half of the cell. The items sit around x 650, about the
 * middle between the end of their label at 500 and the end of the plaque at 796.
 */
const cell = layout('uilayer/sgame/SGameTZItem.scene', 836, 340, {
  _frame: listRow({ width: 836, height: 332 }),
  box_click: image('', { x: 12, y: 12, width: 812, height: 308, mouseEnabled: true }),
  img_title: image('', { x: 32, y: 28, width: 340, height: 96 }),
  img_lock: image('res/common/element/vq_lock.png', { x: 378, y: 120, width: 80, height: 80 }),
  lb_luck: body('', { on: 'night', x: 218, y: 214, width: 400, align: 'center', stroke: 4, strokeColor: '#1b2326' }),
  sp_rewards: sprite(
    { x: 12, y: 188 },
    {
      // The picture is seen beside it.
      _ground: plaque({ x: 420, width: 376, height: 126 }),
      lb_desc: hint('挑战奖励', { x: 440, y: 34, width: 60, wordWrap: true, align: 'center', on: 'night' }),
      spr_items: sprite({ x: 650, y: 63 }),
    },
  ),
});
export class SGameTZItemUI extends layoutClass<typeof cell>('uilayer/sgame/SGameTZItem.scene') {}

/** All small games. */
const ui = layout('uilayer/sgame/SGameTZSys.scene', 900, 1600, {
  root: windowFrame(
    '轻巧江湖',
    { lst_items: list({ x: 32, y: 440, width: 836, height: 1120, cell, elastic: true, spaceY: 6 }) },
    { help: true, paperY: 420, paperHeight: 1156, place: 'yard', placeHeight: 440 },
  ),
});
export default ui;
export class SGameTZSysUI extends layoutClass<typeof ui>('uilayer/sgame/SGameTZSys.scene') {}
