/*
 * Lays out the arena's screen: a strip of labels and signs at the lower edge, and beneath the
 * frame's other content the scrolling ladder. The layout becomes the class ArenaFightUI, whose
 * named parts ArenaFight fills and wires. The ladder starts without cells; they are added in code.
 */
import { layout, layoutClass, panel, sprite } from '../../../../engine';
import { spare } from '../../../../framework/places/spare.ui';
import { body, name, namedSign, plaque, quietButton, redDot } from '../../../../ui/widgets/look';
import { sceneFrame } from '../../../../ui/widgets/sceneFrame.ui';

const SIGN = 92;
const SIGNS = 'res/common/funcicon/';

/**
 * The content height of 3509 has to hold the lowest cell, which starts at 2890 and is 480 high, so
 * it ends at 3370. The panel's own height can grow beyond 1600, and ArenaFight reads it when it
 * scrolls.
 */
const ui = layout('uilayer/arenafight/ArenaFight.scene', 900, 1600, {
  root: sceneFrame(
    '擂台车轮战',
    'res/map/arenafight.jpg',
    {
      // Keeps to the lower edge.
      spr_lower: sprite(spare({ sinks: 1 }), {
        _lower: plaque({ y: 1426, width: 900, height: 174 }),
        lb_num: name('', { on: 'night', x: 32, y: 1440, width: 330, fontSize: 28 }),
        lb_time: body('', { on: 'night', x: 32, y: 1480, width: 340, color: '#8fd29b' }),
        btn_refresh: quietButton('刷新', { x: 32, y: 1522, small: true }),
        btn_reward: namedSign(`${SIGNS}jiangli.png`, '每日胜赏', SIGN, { x: 390, y: 1450 }),
        spr_eff: sprite({ x: 436, y: 1496 }),
        btn_rank: namedSign(`${SIGNS}paihang.png`, '排行', SIGN, { x: 516, y: 1450 }),
        btn_zb: namedSign(`${SIGNS}renwu.png`, '战报', SIGN, { x: 642, y: 1450 }),
        img_red_zb: redDot(734, { y: 1446 }),
        btn_bz: namedSign(`${SIGNS}buzhen.png`, '布阵', SIGN, { x: 768, y: 1450 }),
      }),
    },
    {
      under: {
        pn_ladder: panel({ width: 900, height: 1600, vertical: true, contentHeight: 3509, ...spare({ grows: 1 }) }),
      },
    },
  ),
});
export default ui;
export class ArenaFightUI extends layoutClass<typeof ui>('uilayer/arenafight/ArenaFight.scene') {}
