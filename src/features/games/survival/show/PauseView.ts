/*
 * Shows the pause window and reports its end. The button merely closes the layer; `closed` hangs
 * on `dispose`, so it also runs after any other way of closing and mustn't be called by the button
 * as well.
 */
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { PauseViewUI } from './PauseView.ui';

/** The game waits until this is closed, in whatever way. */
export class PauseView extends UILayer<PauseViewUI> {
  override uihideIgnore = true;

  private constructor(private readonly closed: () => void) {
    super(PauseViewUI);
  }

  static create(closed: () => void): void {
    new PauseView(closed).open();
  }

  override init(): void {
    super.init();
    this.ui.lb_text.text = Lang.v('ydgame', 'game_stop');
    UIHelp.AddClick(this.ui.btn_start, this, this.close, [], true);
  }

  override dispose(): void {
    super.dispose();
    this.closed();
  }
}
