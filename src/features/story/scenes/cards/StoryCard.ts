/*
 * Holds back touches on the close button for the first second after init, then lets one close the
 * layer and run the callback its creator passed in.
 */
import { type Callback, type LayoutView, type Node, runCallback } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../../../framework/UILayer';

const SEEN = 1000;

/** Base of the illustrations: a touch closes them, but only once they could be seen. */
export abstract class StoryCard<UI extends LayoutView & { readonly btn_close: Node }> extends UILayer<UI> {
  override clickBlankUnClose = true;
  private canclll = false;

  protected constructor(
    layout: LayoutClass<UI>,
    private readonly ended: Callback | null,
  ) {
    super(layout);
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_close, this, this.touched);
    this.after(SEEN, () => this.seen());
  }

  /**
   * An override has to call super.seen(), because only this sets the flag without which touched
   * ignores every touch.
   */
  protected seen(): void {
    this.canclll = true;
  }

  private touched(): void {
    if (!this.canclll) return;
    this.close();
    runCallback(this.ended);
  }
}
