/*
 * Lays out the tempering page on the shared weapon parts. Each cost row is centred on its button:
 * 84 + 140 = 224 for several levels, 504 + 140 = 644 for one.
 */
import { layout, layoutClass, sprite } from '../../../../engine';
import { redDot, secondButton } from '../../../../ui/widgets/look';
import { actionButton, costRow, weaponPage } from './parts.ui';

const ui = layout('uilayer/shenbing/ShenBingCuiLian.scene', 868, 760, {
  ...weaponPage(),
  sp_goodshi: costRow(224),
  sp_good: costRow(644),
  _many: sprite({ x: 84, y: 640 }, { btn_shi: secondButton('淬炼'), img_red_shi: redDot(280) }),
  _one: actionButton('淬炼', 504),
});
export default ui;
export class ShenBingCuiLianUI extends layoutClass<typeof ui>('uilayer/shenbing/ShenBingCuiLian.scene') {}
