/*
 * Turns the blend code of an effect into a blend mode of the engine.
 */
import type { BlendMode } from '../../engine';

/** The blend codes of effect data. */
export class BlendModeHelp {
  static readonly NORMAL = 0;
  static readonly ADD = 1;
  static readonly LIGHTEN = 2;

  /**
   * Lightening is drawn as adding; an unknown code falls back to normal.
   */
  static getBlendMode(code: number): BlendMode {
    return code === BlendModeHelp.ADD || code === BlendModeHelp.LIGHTEN ? 'add' : 'normal';
  }
}
