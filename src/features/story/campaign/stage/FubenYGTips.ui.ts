/*
 * Lays out the tip on what comes next, and the head of a hero shown in it. FubenYGTips moves
 * spr_pos to its point and shows one of the two papers below it, which both start 156 to the right
 * of that point. FuBenXiakeItem fills the heads, which are added to spr_items.
 */
import { box, htmlLabel, image, layout, layoutClass, panel, sprite } from '../../../../engine';
import { headCellNodes, name, paper } from '../../../../ui/widgets/look';

/**
 * The shared nodes are spread first, so a node of the same name below would replace theirs. At the
 * scale of 0.9 that FubenYGTips gives it, a head is 194.4 high and fits the 206 of pn_items.
 */
const head = layout('uilayer/fuben/FuBenXiakeItem.scene', 156, 216, {
  ...headCellNodes(),
  img_zhiyeBg: image('', { x: 4, y: 4, width: 44, height: 44 }),
  img_zhiye: image('', { x: 6, y: 6, width: 40, height: 40 }),
  img_zizhi: image('', { x: 104, y: 4, width: 44, height: 44 }),
  lb_name: name('', { y: 154, width: 150, align: 'center', fontSize: 26, overflow: 'shrink' }),
  btn_ok: box({ width: 150, height: 200, mouseEnabled: true }),
});
export class FuBenXiakeItemUI extends layoutClass<typeof head>('uilayer/fuben/FuBenXiakeItem.scene') {}

/**
 * btn_close reaches 600 beyond the 900 by 1600 layout on every side, from -600 to 1500 across and
 * to 2200 down, so it also covers the rim of a larger screen. It comes before spr_pos and thus
 * lies under the papers, which take the mouse themselves.
 */
const ui = layout('uilayer/fuben/FubenYGTips.scene', 900, 1600, {
  btn_close: box({ x: -600, y: -600, width: 2100, height: 2800, mouseEnabled: true }),
  spr_pos: sprite(
    {},
    {
      spr_type0: sprite(
        { x: 156 },
        {
          _ground: paper({ width: 480, height: 190, mouseEnabled: true }),
          lb_title0: name('', { x: 36, y: 28, width: 408, fontSize: 30, overflow: 'shrink' }),
          lb_des: htmlLabel('', {
            x: 36,
            y: 78,
            width: 408,
            fontSize: 26,
            color: '#2b3538',
            wordWrap: true,
            leading: 6,
          }),
        },
      ),
      spr_type1: sprite(
        { x: 156 },
        {
          _ground: paper({ width: 560, height: 320, mouseEnabled: true }),
          lb_title1: name('', { x: 36, y: 28, width: 488, fontSize: 30, overflow: 'shrink' }),
          pn_items: panel({ x: 30, y: 86, width: 500, height: 206, horizontal: true }, { spr_items: sprite() }),
        },
      ),
    },
  ),
});
export default ui;
export class FubenYGTipsUI extends layoutClass<typeof ui>('uilayer/fuben/FubenYGTips.scene') {}
