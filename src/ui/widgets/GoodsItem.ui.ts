import { image, label, layout, layoutClass, sprite, vbox } from '../../engine';
import { itemCellNodes } from './look';

const ELEMENT = 'res/common/element/';
const OUTLINED = { bold: true, color: '#fbf6ea', fontSize: 26, stroke: 5, strokeColor: '#1b2326' } as const;

/** Cells are mostly shown at two thirds of their size, where its words must still be read. */
const TAG = { width: 84, height: 44 } as const;

/**
 * The badges, which most cells never show: a cell builds them when it needs the first one. They keep to the upper
 * corners and the lower left one; the lower right belongs to the count.
 */
const badges = layout('uilayer/common/GoodsBadges.scene', 132, 132, {
  img_type: image('', { width: 48, height: 48, visible: false }, { lb_type: label('', { fontSize: 26 }) }),
  img_lv: image('', { x: 12, y: 8, visible: false }, { lb_lv: label('', OUTLINED) }),
  _marks: vbox(
    { x: 44, y: 4, width: 84, align: 'right', space: 2 },
    {
      sp_zhiye: sprite(
        { width: 38, height: 38, visible: false },
        {
          img_zhiye_bg: image('', { width: 38, height: 38 }),
          img_zhiye: image('', { x: 4, y: 4, width: 30, height: 30 }),
        },
      ),
      img_skillbg: image(
        `${ELEMENT}vq_plaque.png`,
        { width: 74, height: 36, sliceGrid: '12,12,12,12', visible: false },
        { img_skill: image('', { x: 3, y: 3, width: 68, height: 30 }) },
      ),
      img_shui: image('', { ...TAG, visible: false }),
      img_gai_lv: image(`${ELEMENT}vq_gailv.png`, { ...TAG, visible: false }),
      lb_chance: label('', OUTLINED),
    },
  ),
  img_star: image('', { x: 6, y: 96, visible: false }, { lb_star: label('', OUTLINED) }),
  img_st: image('res/fightresult/txt_st.png', { width: 104, height: 47, visible: false }),
});
export class GoodsBadgesUI extends layoutClass<typeof badges>('uilayer/common/GoodsBadges.scene') {}

/** The only badge of most cells that have any: a thing by chance or by choice. */
const chance = layout('uilayer/common/GoodsChance.scene', 132, 132, {
  img_shui: image('', { x: 44, y: 4, ...TAG, visible: false }),
});
export class GoodsChanceUI extends layoutClass<typeof chance>('uilayer/common/GoodsChance.scene') {}

/** The frame of a chosen cell, which most are never: it is built with the first choice. */
/* @__NO_SIDE_EFFECTS__ */
function selectionNodes() {
  const { img_select } = itemCellNodes();
  return { img_select };
}

const selection = layout('uilayer/common/GoodsSelection.scene', 132, 132, selectionNodes());
export class GoodsSelectionUI extends layoutClass<typeof selection>('uilayer/common/GoodsSelection.scene') {}

/* @__NO_SIDE_EFFECTS__ */
function cellNodes() {
  const { btn_click, img_select: _, lb_num, ...cell } = itemCellNodes();
  return {
    ...cell,
    eff_qua: sprite({ x: 66, y: 66, mouseEnabled: false }),
    sp_badges: sprite({ mouseEnabled: false }),
    lb_num,
    btn_click,
  };
}

export const goodsItem1 = layout('uilayer/common/GoodsItem1.scene', 132, 132, cellNodes());
export class GoodsItem1UI extends layoutClass<typeof goodsItem1>('uilayer/common/GoodsItem1.scene') {}

/** With the name below, for a pitch of 165 x 194 points. */
export const goodsItem2 = layout('uilayer/common/GoodsItem2.scene', 132, 178, {
  ...cellNodes(),
  lb_name: label('', {
    y: 136,
    width: 132,
    align: 'center',
    font: 'serif',
    bold: true,
    fontSize: 26,
    overflow: 'shrink',
  }),
});
export class GoodsItem2UI extends layoutClass<typeof goodsItem2>('uilayer/common/GoodsItem2.scene') {}
