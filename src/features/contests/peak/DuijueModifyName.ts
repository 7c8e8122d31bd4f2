/*
 * Takes a new name for one group of manuals and sends it through `PBduijue`.
 */
import { say } from '../../../core/data/registry/prompts';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { text } from './DuijueHelp';
import { DuijueModifyNameUI } from './loadout.ui';
import { PBduijue } from './PBduijue';

/** Gives a group of manuals another name. */
export class DuijueModifyName extends UILayer<DuijueModifyNameUI> {
  private constructor(private readonly group: number) {
    super(DuijueModifyNameUI);
  }

  static create(group: number): void {
    new DuijueModifyName(group).open();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_yes, this, this.send, [], true);
  }

  private send(): void {
    // Spaces alone count as no name. The player is then told, and the window stays open for
    // another try.
    const name = this.ui.input_name.text.trim();
    if (!name) {
      say(text('duijueTip5'));
      return;
    }
    // The window closes at once; the new name shows elsewhere when the state has it.
    PBduijue.askChangeGroupName(this.group, name);
    this.close();
  }
}
