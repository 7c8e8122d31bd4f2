import { layout, layoutClass, panel, sprite } from '../../../../engine';
import { hint, innerPanel, mainButton, name, popupFrame } from '../../../../ui/widgets/look';

const STRIP = { x: 52, width: 616, height: 136, horizontal: true, elastic: true } as const;

const ui = layout('uilayer/toplight/TopLightTZ.scene', 720, 780, {
  root: popupFrame(
    '登顶之战',
    { height: 780 },
    {
      lb_name: name('', { x: 56, y: 128, fontSize: 34 }),
      lb_power: name('', { x: 400, y: 132, width: 264, align: 'right', color: '#964a14' }),
      _units: hint('对手阵容', { x: 56, y: 190 }),
      _unitPanel: innerPanel({ x: 36, y: 224, width: 648, height: 172 }),
      pn_units: panel({ ...STRIP, y: 242 }, { spr_units: sprite() }),
      _rewards: hint('得胜可得', { x: 56, y: 414 }),
      _rewardPanel: innerPanel({ x: 36, y: 448, width: 648, height: 172 }),
      pn_rewards: panel({ ...STRIP, y: 466 }, { spr_rewards: sprite() }),
      btn_hqtj: mainButton('挑战', { x: 220, y: 652 }),
    },
  ),
});
export default ui;
export class TopLightTZUI extends layoutClass<typeof ui>('uilayer/toplight/TopLightTZ.scene') {}
