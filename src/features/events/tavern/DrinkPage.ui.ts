import { box, image, layout, layoutClass, panel, sprite } from '../../../engine';
import { spare } from '../../../framework/places/spare.ui';
import { quietButton } from '../../../ui/widgets/look';

/** A table in the wine shop, and somebody who drinks with the player. */
const ui = layout('uilayer/act2310/act231010/Act231010Create.scene', 900, 1600, {
  img_stage: image('', { x: 30, y: 426, width: 840, height: 944, ...spare({ grows: 1 }) }),
  sp_body: box(
    { width: 900, height: 1600, mouseThrough: true, ...spare({ sinks: 0.5 }) },
    {
      // The table hides him from the hips down.
      _behind: panel({ width: 900, height: 1200 }, { sp_guest: sprite({ x: 450, y: 1430 }) }),
      img_table: image('', { x: 60, y: 890, width: 780, height: 420 }),
      sp_bowls: sprite({ x: 60, y: 890 }),
    },
  ),
  btn_preview: quietButton('预览', { x: 676, y: 446, small: true }),
  sp_draws: sprite({ y: 1300, ...spare({ sinks: 1 }) }),
});
export default ui;
export class DrinkPageUI extends layoutClass<typeof ui>('uilayer/act2310/act231010/Act231010Create.scene') {}
