/*
 * Lays out the look editor's window: a hero above a strip of tabs, the list of looks, and a panel
 * with the details of the chosen one. The list's type arguments tie it to LookItem cells fed with
 * RoleLook data. Text and pictures that depend on the choice start empty and are filled by the
 * code that opens the window.
 */
import { image, layout, layoutClass, list, sprite } from '../../../../engine';
import { body, innerPanel, mainButton, name, windowFrame } from '../../../../ui/widgets/look';
import type { LookItem } from './LookItem';
import type { RoleLook } from './looks';

/**
 * Top edge of the paper; what stands on or above it is placed from here, so it moves along. The
 * panel at y 1322 is the exception.
 */
const PAPER_Y = 560;

/**
 * The list ends at 560 + 20 + 724 = 1304, just above the panel at 1322. btn_wear, btn_jump and
 * lb_state share one spot, so only one of them can be shown at a time.
 */
const ui = layout('uilayer/roleinfo/EditorHead.scene', 900, 1600, {
  root: windowFrame(
    '装扮',
    {
      // Who dresses up stands before the golden disc.
      spr_hero: sprite({ x: 450, y: PAPER_Y - 74 }),
      spr_tabs: sprite({ y: PAPER_Y - 256 }),
      list_look: list<LookItem, RoleLook>({ x: 35, y: PAPER_Y + 20, width: 830, height: 724 }),
      _chosen: innerPanel(
        { x: 43, y: 1322, width: 814, height: 226 },
        {
          spr_head: sprite({ x: 28, y: 38 }),
          img_badge: image('', { x: 28, y: 84, width: 200, height: 56 }),
          lb_name: name('', { x: 252, y: 34, width: 260, overflow: 'shrink' }),
          lb_about: body('', { x: 252, y: 84, width: 262, wordWrap: true, leading: 6 }),
          lb_time: body('', { x: 252, y: 176, width: 262 }),
          btn_wear: mainButton('换上', { x: 514, y: 70 }),
          btn_jump: mainButton('去看看', { x: 514, y: 70 }),
          lb_state: body('', { x: 514, y: 70, width: 280, height: 84, align: 'center', valign: 'middle' }),
        },
      ),
    },
    { paperY: PAPER_Y, paperHeight: 1016, place: 'fame', placeHeight: PAPER_Y - 80, short: true },
  ),
});
export default ui;
export class EditorHeadUI extends layoutClass<typeof ui>('uilayer/roleinfo/EditorHead.scene') {}
