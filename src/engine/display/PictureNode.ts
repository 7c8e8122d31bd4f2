import { Node } from './Node';
import { PictureView } from './PictureView';

/** Base of the nodes that are one picture. Each side is stretched alone; what lies in the node keeps its size. */
export abstract class PictureNode extends Node {
  declare protected readonly view: PictureView;

  protected override createView(): PictureView {
    return new PictureView();
  }

  protected override get drawsItself(): boolean {
    return true;
  }

  protected override sizeChanged(): void {
    this.view.stretch(this.ownWidth, this.ownHeight);
    super.sizeChanged();
  }
}
