/*
 * Lays out a map figure: an empty sprite at foot height for the model, and a name plate that
 * JiangHuNpcAu moves to the head.
 */
import { label, layout, layoutClass, sprite } from '../../engine';
import { plaque } from '../../ui/widgets/look';

const WIDTH = 120;
/**
 * Reaches 20 beyond the box on both sides; the label inside resets x to 0.
 */
const NAME = { x: -20, width: WIDTH + 40, height: 34 } as const;

/** A figure whose feet stand on the middle of the lower edge. */
const ui = layout('uilayer/jianghu/npc/JiangHuNpcAu.scene', WIDTH, 190, {
  spr_model: sprite({ x: WIDTH / 2, y: 180 }),
  img_name: plaque(
    { ...NAME, y: -14 },
    {
      lb_name: label('', { ...NAME, x: 0, align: 'center', valign: 'middle', fontSize: 26, overflow: 'shrink' }),
    },
  ),
});
export class JiangHuNpcAuUI extends layoutClass<typeof ui>('uilayer/jianghu/npc/JiangHuNpcAu.scene') {}
