import { ScreenInfo } from '../core/host/ScreenInfo';
import { StageLayers } from '../core/host/StageLayers';
import { Box, clock, Image, Sprite } from '../engine';

const DEGREES_PER_FRAME = 5;
const GROUND = { radius: 64, color: '#14212a', alpha: 0.75 };

/** The turning picture over everything while the server is awaited. Callers that overlap count as one. */
export class LoadingBar {
  private static inst: LoadingBar | null = null;

  private count = 0;
  private root: Box | null = null;

  /** One that doesn't block lets touches through. */
  constructor(private readonly blocks = true) {}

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

  private build(): Box {
    const root = new Box().size(ScreenInfo.width, ScreenInfo.height);
    root.mouseEnabled = this.blocks;
    const middle = { x: ScreenInfo.width / 2, y: ScreenInfo.height / 2 };
    // It has to be seen on bright screens, too.
    const ground = root.addChild(new Sprite()).pos(middle.x, middle.y);
    ground.graphics.drawCircle(0, 0, GROUND.radius, GROUND.color);
    ground.alpha = GROUND.alpha;
    const picture = new Image('res/loading/loading_juhua.png');
    picture.anchorX = picture.anchorY = 0.5;
    picture.pos(middle.x, middle.y);
    clock.everyFrames(1, picture, () => {
      picture.rotation += DEGREES_PER_FRAME;
    });
    root.addChild(picture);
    return StageLayers.loadingLayer.addChild(root);
  }
}
