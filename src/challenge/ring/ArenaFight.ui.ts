import { image, layout, layoutClass, panel, sprite } from '../../engine';
import {
  backButton,
  body,
  helpButton,
  name,
  namedSign,
  ornamentedTitle,
  plaque,
  quietButton,
  redDot,
} from '../../ui/widgets/look';

const LARGEST = { width: 1140, height: 2027 };
const SIGN = 92;
const SIGNS = 'res/common/funcicon/';

const ui = layout('uilayer/arenafight/ArenaFight.scene', 900, 1600, {
  _ground: image('res/map/arenafight.jpg', LARGEST),
  pn_ladder: panel({ width: 900, height: 1600, vertical: true, contentHeight: 3509 }),
  _bar: image('res/common/element/vq_titlebar.png', { width: LARGEST.width, height: 112 }),
  ...ornamentedTitle('擂台车轮战', 900, 56),
  btn_close: backButton({ x: 16, y: 18 }),
  btn_sm: helpButton({ x: 826, y: 24 }),
  root: sprite(
    {},
    {
      _lower: plaque({ y: 1426, width: 900, height: 174 }),
      lb_num: name('', { on: 'night', x: 32, y: 1450, width: 330, fontSize: 28 }),
      lb_time: body('', { on: 'night', x: 32, y: 1492, width: 200, color: '#8fd29b' }),
      btn_refresh: quietButton('刷新', { x: 32, y: 1524, small: true }),
      btn_reward: namedSign(`${SIGNS}jiangli.png`, '每日胜赏', SIGN, { x: 390, y: 1450 }),
      spr_eff: sprite({ x: 436, y: 1496 }),
      btn_rank: namedSign(`${SIGNS}paihang.png`, '排行', SIGN, { x: 516, y: 1450 }),
      btn_zb: namedSign(`${SIGNS}renwu.png`, '战报', SIGN, { x: 642, y: 1450 }),
      img_red_zb: redDot(734, { y: 1446 }),
      btn_bz: namedSign(`${SIGNS}buzhen.png`, '布阵', SIGN, { x: 768, y: 1450 }),
    },
  ),
});
export default ui;
export class ArenaFightUI extends layoutClass<typeof ui>('uilayer/arenafight/ArenaFight.scene') {}
