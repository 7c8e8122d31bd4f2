/*
 * Lays out the panel that holds a city's buttons, and the single button. `box_main` is anchored at
 * its lower middle and placed at (280, 280), so it covers the panel exactly, and scaling it would
 * start from the city.
 */
import { box, button, label, layout, layoutClass, sprite } from '../../../../engine';
import { plaque } from '../../../../ui/widgets/look';

const WIDTH = 560;
const HEIGHT = 280;
const FACE = 104;
const BADGE = { width: 108, height: 34 } as const;

/** The buttons stand on an arc above the city, which is in the middle of the lower edge. */
const panel = layout('uilayer/jianghu/JiangHuCityPanel.scene', WIDTH, HEIGHT, {
  box_main: box(
    { x: WIDTH / 2, y: HEIGHT, anchorX: 0.5, anchorY: 1, width: WIDTH, height: HEIGHT },
    { box_btns: box({ width: WIDTH, height: HEIGHT, mouseEnabled: true }) },
  ),
});
export class JiangHuCityPanelUI extends layoutClass<typeof panel>('uilayer/jianghu/JiangHuCityPanel.scene') {}

/**
 * The badge is wider than the button: (104 - 108) / 2 = -2 centres it with 2 over on each side. At
 * y -20 and 34 high it covers the top 14 of the face.
 */
const cityBtn = layout('uilayer/jianghu/JiangHuCityBtn.scene', FACE, FACE, {
  btn_ok: button('', { width: FACE, height: FACE }),
  img_status: sprite(
    { x: (FACE - BADGE.width) / 2, y: -20, visible: false },
    {
      _ground: plaque(BADGE),
      lb_status: label('', { ...BADGE, align: 'center', valign: 'middle', fontSize: 20, color: '#f0ddac' }),
    },
  ),
});
export class JiangHuCityBtnUI extends layoutClass<typeof cityBtn>('uilayer/jianghu/JiangHuCityBtn.scene') {}
