import { platform } from '../platform/current';
import { clock } from '../time/Clock';
import { drawArriving } from './arrival';
import { Node } from './Node';
import type { Container } from './pixi';

export type ScaleMode = 'normal' | 'wide';

/**
 * The root of everything on the screen. Events: `resize`, `visibility`, `keydown`, `keyup`, `wheel` and all pointer
 * events. Its points are those of the design; one side grows with the window.
 */
export class Stage extends Node {
  designWidth = 900;
  designHeight = 1600;
  canvas: HTMLCanvasElement | null = null;
  /**
   * Windows above this ratio of width to height count as wide screens: views are as wide as the design, and would stand at
   * the left of a wider stage.
   */
  widthDivideHeightMax = this.designWidth / this.designHeight;
  /** Drawings in a second, at most. */
  frameRate = 60;

  private mode: ScaleMode = 'normal';
  private fitCanvas: (() => void) | null = null;
  private windowWidth = this.designWidth;
  private windowHeight = this.designHeight;

  constructor() {
    super();
    this.size(this.designWidth, this.designHeight);
  }

  override get stage(): Stage {
    return this;
  }

  get hidden(): boolean {
    return platform.isHidden();
  }

  /** Normal: the design area fits and one side grows with the window. Wide: the design area alone, centred. */
  get scaleMode(): ScaleMode {
    return this.mode;
  }
  set scaleMode(value: ScaleMode) {
    if (value === this.mode) return;
    this.mode = value;
    this.fit(this.windowWidth, this.windowHeight);
  }

  /** Takes the size of the window. */
  fit(windowWidth: number, windowHeight: number): void {
    if (!(windowWidth > 0 && windowHeight > 0)) return;
    this.windowWidth = windowWidth;
    this.windowHeight = windowHeight;
    const { designWidth, designHeight } = this;
    const scale = Math.min(windowWidth / designWidth, windowHeight / designHeight);
    const grows = this.mode === 'normal';
    this.size(
      grows ? Math.round(windowWidth / scale) : designWidth,
      grows ? Math.round(windowHeight / scale) : designHeight,
    );
    this.fitCanvas?.();
    this.event('resize');
  }

  /** Everything is drawn with `draw` at the end of each frame; `resize` fits the canvas to a new size of the stage. */
  drawWith(draw: (view: Container) => void, resize: () => void): void {
    this.fitCanvas = resize;
    clock.phases.drawing = () => {
      if (!this.hidden) drawArriving(() => draw(this.view));
    };
  }
}

/** Exists from the start; `startEngine` gives it its canvas. */
export const stage = new Stage();
