import { ScreenInfo } from '../core/host/ScreenInfo';
import { StageLayers } from '../core/host/StageLayers';
import { Box, clock, Image } from '../engine';

const DEGREES_PER_FRAME = 5;

/** The turning picture over everything while the server is awaited. Callers that overlap count as one. */
export class LoadingBar {
  private static inst: LoadingBar | null = null;

  private count = 0;
  private root: Box | null = null;

  static get instance(): LoadingBar {
    LoadingBar.inst ??= new LoadingBar();
    return LoadingBar.inst;
  }

  show(): void {
    this.count++;
    this.root ??= this.build();
  }

  hide(): void {
    this.count--;
    if (this.count <= 0) this.forceHide();
  }

  forceHide(): void {
    this.count = 0;
    this.root?.destroy();
    this.root = null;
  }

  /** Nothing below can be touched meanwhile. */
  private build(): Box {
    const root = new Box().size(ScreenInfo.width, ScreenInfo.height);
    root.mouseEnabled = true;
    const picture = new Image('res/loading/loading_juhua.png');
    picture.anchorX = picture.anchorY = 0.5;
    picture.pos(ScreenInfo.width / 2, ScreenInfo.height / 2);
    clock.everyFrames(1, picture, () => {
      picture.rotation += DEGREES_PER_FRAME;
    });
    root.addChild(picture);
    return StageLayers.loadingLayer.addChild(root);
  }
}
