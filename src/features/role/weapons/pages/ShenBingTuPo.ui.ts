/*
 * Lays out the pages for stars and for fusion, which differ in scene path and button text. The
 * cost is centred on the button: 294 + 280 / 2 = 434.
 */
import { layout, layoutClass } from '../../../../engine';
import { actionButton, costRow, weaponPage } from './parts.ui';

const tupo = layout('uilayer/shenbing/ShenBingTuPo.scene', 868, 760, {
  ...weaponPage(),
  sp_good: costRow(434),
  _up: actionButton('突破', 294),
});
export class ShenBingTuPoUI extends layoutClass<typeof tupo>('uilayer/shenbing/ShenBingTuPo.scene') {}

const rongzhu = layout('uilayer/shenbing/ShenBingRongZhu.scene', 868, 760, {
  ...weaponPage(),
  sp_good: costRow(434),
  _up: actionButton('熔铸', 294),
});
export class ShenBingRongZhuUI extends layoutClass<typeof rongzhu>('uilayer/shenbing/ShenBingRongZhu.scene') {}
