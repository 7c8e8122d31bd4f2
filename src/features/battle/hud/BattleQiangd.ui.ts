/*
 * Arranges the warning in two layers under one root that takes the taps. The dark mask and the
 * three light holders lie directly in the root, so they stay still while sprCenter, which holds
 * the rest, is shaken. The mask reaches past the 900 by 1600 area on each side. The class badge
 * and the name start hidden, because their slides make them visible later. The ink holders come
 * before the four letter holders, so the letters are drawn over the loose ink.
 */
import { box, image, layout, layoutClass, sprite } from '../../../engine';

/** The enemy stands before a wide stroke of ink; the warning is stamped below. */
const ui = layout('uilayer/battle/BattleQiangd.scene', 900, 1600, {
  root: box(
    { width: 900, height: 1600, mouseEnabled: true },
    {
      _dark: image('res/common/element/vq_mask_02.png', {
        x: -120,
        y: -300,
        width: 1140,
        height: 2300,
        sliceGrid: '2,2,2,2',
      }),
      sprLeft: sprite({ x: 0, y: 800 }),
      sprLightRight: sprite({ x: 900, y: 800 }),
      sprFire: sprite({ x: 450, y: 1180 }),
      sprCenter: sprite(
        {},
        {
          imgBack: image('res/fightqiangd/qdlx_bg_900x380.png', { y: 560, width: 900, height: 380 }),
          sprUnit: sprite({ x: 590, y: 930 }),
          spt_zz: sprite(
            { x: 60, y: 600, visible: false },
            {
              spt_zzEff: sprite({ x: 44, y: 44 }),
              img_zhiyeBg: image('', { width: 88, height: 88 }),
              img_zhiye: image('', { width: 88, height: 88 }),
              img_zizhi: image('', { x: 104, y: 20 }),
            },
          ),
          imgNameBack: box(
            { x: 40, y: 720, width: 360, height: 130, visible: false },
            { imgName: image('', { width: 360, height: 130 }) },
          ),
          sprShuim1: sprite({ x: 180, y: 1110, scaleX: 0.6, scaleY: 0.6 }),
          sprShuim2: sprite({ x: 450, y: 930, scaleX: 0.6, scaleY: 0.6 }),
          sprShuim3: sprite({ x: 740, y: 1120, scaleX: 0.6, scaleY: 0.6 }),
          sprQiang: sprite({ y: 1040, x: 165 }),
          sprDi: sprite({ y: 1040, x: 355 }),
          sprLai: sprite({ y: 1040, x: 545 }),
          sprXi: sprite({ y: 1040, x: 735 }),
        },
      ),
    },
  ),
});
export default ui;
export class BattleQiangdUI extends layoutClass<typeof ui>('uilayer/battle/BattleQiangd.scene') {}
