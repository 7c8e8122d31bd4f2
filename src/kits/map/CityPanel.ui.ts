/*
 * Lays out the round-button panel of a city, one such button with its status plaque, and the lock
 * for mist. CityPanel puts a CityBtn per record into `box_btns` and scales `box_main` from its
 * lower middle, so the panel grows out of the city.
 */
import { box, button, image, label, layout, layoutClass, sprite } from '../../engine';
import { plaque } from '../../ui/widgets/look';

const WIDTH = 560;
/**
 * Equals PANEL_ABOVE_CITY in CityMap, which puts the lower edge on the city; change both together.
 */
const HEIGHT = 280;
const FACE = 104;
/**
 * Wider than the face, so centring gives x = (104 - 108) / 2 = -2.
 */
const BADGE = { width: 108, height: 34 } as const;

/** The buttons stand on an arc above the city, which is in the middle of the lower edge. */
const panel = layout('uilayer/jianghu/JiangHuCityPanel.scene', WIDTH, HEIGHT, {
  box_main: box(
    { x: WIDTH / 2, y: HEIGHT, anchorX: 0.5, anchorY: 1, width: WIDTH, height: HEIGHT },
    { box_btns: box({ width: WIDTH, height: HEIGHT, mouseEnabled: true }) },
  ),
});
export class CityPanelUI extends layoutClass<typeof panel>('uilayer/jianghu/JiangHuCityPanel.scene') {}

const cityBtn = layout('uilayer/jianghu/JiangHuCityBtn.scene', FACE, FACE, {
  btn_ok: button('', { width: FACE, height: FACE }),
  img_status: sprite(
    { x: (FACE - BADGE.width) / 2, y: -20, visible: false },
    {
      _ground: plaque(BADGE),
      lb_status: label('', { ...BADGE, align: 'center', valign: 'middle', fontSize: 26, color: '#f0ddac' }),
    },
  ),
});
export class CityBtn extends layoutClass<typeof cityBtn>('uilayer/jianghu/JiangHuCityBtn.scene') {}

/**
 * The node has no size; shifting the picture by half of its 64 centres it on the node's position.
 */
const lock = layout('uilayer/jianghu/JiangHuCityLock.scene', 0, 0, {
  _lock: image('res/common/element/vq_lock.png', { x: -32, y: -32, width: 64, height: 64 }),
});
/** Marks a city that the mist covers. */
export class CityLock extends layoutClass<typeof lock>('uilayer/jianghu/JiangHuCityLock.scene') {}
