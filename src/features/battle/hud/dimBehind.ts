import type { Node } from '../../../engine';
import { UILayerMng } from '../../../framework/UILayerMng';

/** Darkens the field behind a banner. */
export function dimBehind(banner: Node): void {
  UILayerMng.addBlackBg(banner).pos(-1500, -2500).alpha = 0.7;
}
