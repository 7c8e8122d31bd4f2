/*
 * Lets the player look through the groups one tab at a time, with the current group's slots in a
 * ring and the manuals it doesn't wear in a list. The field `group`, counted from 1, decides what
 * all of these show: a tab changes it and then everything is drawn again. The cells get the group
 * through `groupWearer`, so what they ask for goes to that group.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { GenGongfaItem } from '../../../kits/formation/GenGongfaItem';
import { DuijueHelp, GROUP_SLOTS, GROUPS, groupWearer } from './DuijueHelp';
import { DuijueModifyName } from './DuijueModifyName';
import { DuijueGenGongfaUI, DuijueGfGroupItem2UI } from './loadout.ui';

/** The groups of all six stand side by side. */
const TAB_WIDTH = 140;
const COLUMNS = 5;
const RING = [4000689, 4000690];

/** The groups of manuals that the line-up can use. */
export class DuijueGenGongfa extends view(DuijueGenGongfaUI) {
  private group = 1;
  private tabs: DuijueGfGroupItem2UI[] = [];

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_changeName, this, () => DuijueModifyName.create(this.group), [], true);
    for (const effect of RING) EffectMng.addEffect(effect, ui.spt_eff, { loop: true });
    this.tabs = Array.from({ length: GROUPS }, (_, index) => {
      const tab = ui.panel_gfGroup.addChild(new DuijueGfGroupItem2UI());
      tab.x = index * TAB_WIDTH;
      UIHelp.AddClick(tab.btn_group, this, this.choose, [index + 1]);
      return tab;
    });
    UIHelp.ListCommonInit(ui.list_item, GenGongfaItem, {
      columns: COLUMNS,
      // Reads the group at the time of rendering, so the one list serves whichever group is
      // chosen.
      onRender: (cell, index) => cell.showFree(groupWearer(this.group), ui.list_item.array[index]!),
    });
    this.shows(() => this.draw());
  }

  private choose(group: number): void {
    // Another tap on the chosen tab leaves the list where it was scrolled to.
    if (group === this.group) return;
    this.group = group;
    this.draw();
    this.ui.list_item.scrollTo(0);
  }

  private draw(): void {
    const { lbl_genName, list_item, img_empty } = this.ui;
    for (const [index, { btn_group }] of this.tabs.entries()) {
      btn_group.label = DuijueHelp.getGroupName(index + 1);
      btn_group.selected = index + 1 === this.group;
    }
    lbl_genName.text = DuijueHelp.getGroupName(this.group);
    this.showSlots();
    const manuals = DuijueHelp.getNoDressList(this.group);
    list_item.array = manuals;
    img_empty.visible = manuals.length === 0;
  }

  /** The first slot at the top, the others clockwise. */
  private showSlots(): void {
    const { box_cil } = this.ui;
    const radius = box_cil.width / 2;
    // The ring is built anew at each draw; without this the old cells would stay beneath the new
    // ones.
    box_cil.destroyChildren();
    for (let slot = 1; slot <= GROUP_SLOTS; slot++) {
      // Slot 1 gets -90 degrees, the top, as y grows downwards. With 8 slots each step is 45
      // degrees: slot 3 comes to 0, the right edge, and slot 5 to 90, the bottom.
      const angle = (((slot - 1) * 360) / GROUP_SLOTS - 90) * (Math.PI / 180);
      const cell = box_cil.addChild(new GenGongfaItem());
      cell.showSlot(groupWearer(this.group), slot);
      // Half the cell is taken off so that its centre, not its corner, lies on the circle.
      cell.pos(radius + radius * Math.cos(angle) - cell.width / 2, radius + radius * Math.sin(angle) - cell.height / 2);
    }
  }
}
