import { EventMng } from '../../../core/data/registry/EventMng';
import { Button, type Node, stage } from '../../../engine';
import { TipsRootHelp } from '../../../ui/framework/TipsRootHelp';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { DuijueHelp, GROUPS } from './DuijueHelp';
import { DuijueSelGroupUI } from './loadout.ui';
import { PBduijue } from './PBduijue';

const STEP = 99;
const BUTTON = { width: 252, height: 84 };
const INK = '#45516b';

/** The groups of manuals to choose from, beside the button that was pressed. */
export class DuijueSelGroup extends DuijueSelGroupUI {
  private static open: DuijueSelGroup | null = null;

  static create(button: Node | null, slot: number): void {
    DuijueSelGroup.open?.closeOnce();
    if (!button) return;
    const choice = new DuijueSelGroup(slot);
    DuijueSelGroup.open = choice;
    TipsRootHelp.getTipsRoot().addChild(choice);
    const { x, y } = UIHelp.localToGlobal(button);
    const { box_list } = choice;
    box_list.pos(Math.min(x, stage.width - box_list.width), Math.max(0, y - box_list.height));
  }

  private constructor(private readonly slot: number) {
    super();
    UIHelp.AddClick(this.box_close, this, this.closeOnce);
    for (let group = 1; group <= GROUPS; group++) this.panel_btn.addChild(this.makeButton(group));
  }

  override destroy(): void {
    if (DuijueSelGroup.open === this) DuijueSelGroup.open = null;
    super.destroy();
  }

  private makeButton(group: number): Button {
    const button = new Button().size(BUTTON.width, BUTTON.height);
    button.skin = 'res/common/button/vq_tabbtn_05.png';
    button.pos(0, (group - 1) * STEP);
    Object.assign(button, { stateNum: 2, labelSize: 30, labelColors: `${INK},${INK},${INK}` });
    button.label = DuijueHelp.getGroupName(group);
    UIHelp.AddClick(button, this, () => {
      PBduijue.askChangeGroup(this.slot, group);
      this.closeOnce();
    });
    return button;
  }

  private closeOnce(): void {
    if (DuijueSelGroup.open !== this) return;
    this.destroy();
    EventMng.instance.event(EventMng.CloseDuijueSelGroup);
  }
}
