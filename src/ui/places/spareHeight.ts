import { ScreenInfo } from '../../core/host/ScreenInfo';
import { stage } from '../../engine';

/** By how much the screen is higher than the design. A room that rises takes it, so that what stands in it moves down. */
export const spareHeight = (): number => Math.max(0, ScreenInfo.height - stage.designHeight);
