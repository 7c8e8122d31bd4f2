/*
 * Offers the groups for one slot in a list laid over the screen, and asks `PBduijue` for the
 * change when one is tapped. The static `open` holds the only list that may stand at a time. Each
 * way of closing goes through `closeOnce`, which also tells the listeners of
 * `CloseDuijueSelGroup`.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { type Node, stage } from '../../../engine';
import { TipsRootHelp } from '../../../framework/TipsRootHelp';
import { UIHelp } from '../../../framework/UIHelp';
import { DuijueHelp, GROUPS } from './DuijueHelp';
import { DuijueGroupChoiceUI, DuijueSelGroupUI } from './loadout.ui';
import { PBduijue } from './PBduijue';

const STEP = 99;

/** The groups of manuals to choose from, beside the button that was pressed. */
export class DuijueSelGroup extends DuijueSelGroupUI {
  private static open: DuijueSelGroup | null = null;

  static create(button: Node | null, slot: number): void {
    // Comes before the test of the button, so calling with null just closes the list.
    DuijueSelGroup.open?.closeOnce();
    if (!button) return;
    const choice = new DuijueSelGroup(slot);
    DuijueSelGroup.open = choice;
    TipsRootHelp.getTipsRoot().addChild(choice);
    const { x, y } = UIHelp.localToGlobal(button);
    const { box_list } = choice;
    // The list stands on top of the button, but is kept inside the screen: with the button at y
    // 300 and a list 400 high, -100 becomes 0.
    box_list.pos(Math.min(x, stage.width - box_list.width), Math.max(0, y - box_list.height));
  }

  private constructor(private readonly slot: number) {
    super();
    UIHelp.AddClick(this.box_close, this, this.closeOnce);
    for (let group = 1; group <= GROUPS; group++) this.panel_btn.addChild(this.makeChoice(group));
  }

  override destroy(): void {
    // Only the current list clears the field, so destroying an older one can't forget a newer.
    if (DuijueSelGroup.open === this) DuijueSelGroup.open = null;
    super.destroy();
  }

  private makeChoice(group: number): DuijueGroupChoiceUI {
    const choice = new DuijueGroupChoiceUI();
    choice.pos(0, (group - 1) * STEP);
    choice.btn_ok.label = DuijueHelp.getGroupName(group);
    UIHelp.AddClick(choice.btn_ok, this, () => {
      PBduijue.askChangeGroup(this.slot, group);
      this.closeOnce();
    });
    return choice;
  }

  private closeOnce(): void {
    // A second call on the same list does nothing, so the event goes out once. `destroy` has
    // emptied `open` by then.
    if (DuijueSelGroup.open !== this) return;
    this.destroy();
    EventMng.instance.event(EventMng.CloseDuijueSelGroup);
  }
}
