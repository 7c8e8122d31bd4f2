import { say } from '../../core/data/registry/prompts';
import { VexGlobal } from '../../core/host/VexGlobal';
import { Lang } from '../../core/text/Lang';
import { TextShield } from '../../core/text/TextShield';
import type { Node, TextInput } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';

export interface CommentRules {
  send(text: string): void;
  /** Why nothing may be sent now, for example because of the pause after the last comment. */
  refuses?(): string;
  /** Said when the line is empty, where the place has words of its own. */
  readonly empty?: string;
}

/** The line in which players comment on what they watch. What is refused stays in it. */
export class CommentBar {
  constructor(
    private readonly input: TextInput,
    button: Node,
    private readonly rules: CommentRules,
  ) {
    UIHelp.AddClick(button, this, this.send, [], true);
  }

  private send(): void {
    const { input, rules } = this;
    const refusal = VexGlobal.UNEDITE_TEXT ? Lang.v('chat', 'pingbiliaot') : rules.refuses?.();
    const notice = refusal || (input.text === '' ? (rules.empty ?? Lang.v('chat', 'mysrnr')) : '');
    if (notice) say(notice);
    else if (input.text !== '') TextShield.noticeTextShield(input.text, input, (text: string) => this.accepted(text));
  }

  private accepted(text: string): void {
    this.rules.send(text);
    this.input.text = '';
  }
}
