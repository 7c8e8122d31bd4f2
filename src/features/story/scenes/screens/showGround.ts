/*
 * Shows one of the two grounds or neither; the black one is cleared before it is drawn, so
 * repeated calls do not pile up rectangles.
 */
import type { Node } from '../../../../engine';

const BLACK = '#0c1317';
/** Larger than any screen. */
const WHOLE = [-1100, -1700, 3100, 5000] as const;

export enum Ground {
  none,
  black,
  scene,
}

export function showGround(ui: { spr_black: Node; spr_cjms: Node }, ground: Ground): void {
  ui.spr_black.visible = ground === Ground.black;
  ui.spr_cjms.visible = ground === Ground.scene;
  ui.spr_black.graphics.clear().drawRect(...WHOLE, BLACK);
}
