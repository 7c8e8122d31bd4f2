import { screenHeight } from '../../core/host/plugins/screenHeight';
import { type Node, stage } from '../../engine';

/** By how much the screen around a node is higher than the design. A room that rises takes it, so that what stands in it moves down. */
export const spareHeight = (node: Node | null): number => Math.max(0, screenHeight(node) - stage.designHeight);
