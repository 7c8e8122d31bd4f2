import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { stage } from '../../../engine';

const LARGEST = 270;

/** Points that the lists of the task view gain on a tall screen. */
export function extraHeight(): number {
  return Math.min(ScreenInfo.height - stage.designHeight, LARGEST);
}
