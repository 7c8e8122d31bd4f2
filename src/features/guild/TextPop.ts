import type { Button, LayoutView, TextInput } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import type { Responses } from '../../proto';

interface TextPopUI extends LayoutView {
  readonly inp_name: TextInput;
  readonly btn_yes: Button;
}

/** A pop-up that sends what the player has written, and closes when the server has taken it. */
export abstract class TextPop<UI extends TextPopUI> extends UILayer<UI> {
  /** The command that answers. */
  protected abstract readonly answer: keyof Responses;
  private hasSent = false;

  override init(): void {
    super.init();
    // What others have written arrives by the same command.
    this.hear(this.answer, () => this.hasSent && this.close());
    UIHelp.AddClick(this.ui.btn_yes, this, this.press, [], true);
  }

  private press(): void {
    this.hasSent = true;
    this.send(this.ui.inp_name.text);
  }

  protected abstract send(text: string): void;
}
