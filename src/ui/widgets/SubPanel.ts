import type { Drawing } from '../../core/data/changes';
import type { LayoutView, Node } from '../../engine';
import { Timed } from '../../framework/Timed';
import type { UILayer } from '../../framework/UILayer';

/** A part of a view that is built when it is first shown, such as the content of a tab. */
export abstract class SubPanel<UI extends LayoutView = LayoutView> extends Timed {
  scene: UI | null = null;
  initend = false;
  isdelete = false;
  private content: Drawing | undefined;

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

  /** Hook: the layout is in place. */
  initView(_ui: UI): void {}

  /** Draws the content from the stores, at each show and whenever they have changed. */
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
    if (this.scene) this.content?.renew();
    else this.build(this.parentNode);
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
    this.content = this.shows(() => this.updateInfo());
  }
}
