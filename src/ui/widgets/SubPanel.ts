import type { LayoutView, Node } from '../../engine';
import { Timed } from '../framework/Timed';
import type { UILayer } from '../framework/UILayer';

/** A part of a view that is built when it is first shown, such as the content of a tab. */
export abstract class SubPanel<UI extends LayoutView = LayoutView> extends Timed {
  scene: UI | null = null;
  initend = false;
  isdelete = false;

  constructor(
    protected parentNode: Node | null,
    protected view: UILayer | null,
    private readonly clzUI: new () => UI,
  ) {
    super();
  }

  protected override get canvas(): Node | null {
    return this.scene;
  }

  /** Builds the content; the layout is in place. */
  abstract initView(ui: UI): void;

  /** Draws the content from the stores. */
  updateInfo(): void {}

  updateTime(): void {}

  updateCd(): void {}

  resize(): void {}

  hide(): void {}

  onExit(): void {}

  onEnter(): void {
    this.show();
  }

  /** Builds the panel at the first call and refreshes it at every one. */
  show(): void {
    if (this.isdelete || !this.parentNode || this.parentNode.destroyed) {
      this.dispose();
      return;
    }
    if (!this.scene) this.build(this.parentNode);
    if (this.initend) this.updateInfo();
  }

  setVisible(visible: boolean): void {
    if (this.scene) this.scene.visible = visible;
  }

  dispose(): void {
    this.deleteBaseTimer(0, true);
    this.parentNode = null;
    this.scene = null;
    this.view = null;
    this.isdelete = true;
  }

  private build(parent: Node): void {
    const scene = new this.clzUI();
    this.scene = scene;
    scene.mouseThrough = true;
    parent.addChild(scene);
    this.initView(scene);
    this.initend = true;
  }
}
