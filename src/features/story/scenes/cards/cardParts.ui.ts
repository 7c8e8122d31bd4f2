import { box } from '../../../../engine';
import { hint } from '../../../../ui/widgets/look';

/** The whole screen takes the player on. */
/* @__NO_SIDE_EFFECTS__ */
export const touchToGoOn = () => ({
  _hint: hint('点击任意处继续', { on: 'night', x: 250, y: 1250, width: 400, align: 'center', fontSize: 26 }),
  btn_close: box({ x: -120, y: -214, width: 1140, height: 2028, mouseEnabled: true }),
});
