import type { Button, LayoutView, TextInput } from '../../engine';
import type { Responses } from '../../proto';
import { UIHelp } from '../../ui/framework/UIHelp';
import { UILayer } from '../../ui/framework/UILayer';

interface TextPopUI extends LayoutView {
  readonly inp_name: TextInput;
  readonly btn_yes: Button;
}

/** A pop-up that sends what the player has written, and closes when the server has taken it. */
export abstract class TextPop<UI extends TextPopUI> extends UILayer<UI> {
  /** The command that answers. */
  protected abstract readonly answer: keyof Responses;

  override init(): void {
    super.init();
    this.hear(this.answer, () => this.close());
    const { btn_yes, inp_name } = this.ui;
    UIHelp.AddClick(btn_yes, this, () => this.send(inp_name.text), [], true);
  }

  protected abstract send(text: string): void;
}
