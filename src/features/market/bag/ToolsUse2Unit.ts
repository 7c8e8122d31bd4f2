import { UIHelp } from '../../../framework/UIHelp';
import type { BoxThing } from './boxContent';
import { ItemHelp } from './ItemHelp';
import { ToolsTips2Unit } from './ToolsTips2Unit';

/** A thing in a box that is being opened; where the player picks one, a tap on the row picks it. */
export class ToolsUse2Unit extends ToolsTips2Unit {
  /** Sent to the list when the player picks another row. */
  static readonly PICKED = 'picked';
  private index = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_choice, this, this.pick);
  }

  override refreshData(thing: BoxThing): void {
    super.refreshData(thing);
    this.index = thing.index;
    this.spr_choice.visible = thing.canPick;
    this.updateChoice();
  }

  updateChoice(): void {
    this.img_choice.selected = this.index === ItemHelp.selectBoxCIndex;
  }

  private pick(): void {
    if (!this.spr_choice.visible) return;
    ItemHelp.selectBoxCIndex = this.index;
    this.parent?.event(ToolsUse2Unit.PICKED);
  }
}
