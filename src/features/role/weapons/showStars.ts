import type { Image, Node } from '../../../engine';

const STAR = 'res/common/element/vq_pinzhistar_';

/** Lights as many stars of a row as a weapon has. */
export function showStars(row: Node, reached: number): void {
  for (const [index, star] of row.children.entries()) {
    (star as Image).skin = `${STAR}${index < reached ? '01' : '00'}.png`;
  }
}
