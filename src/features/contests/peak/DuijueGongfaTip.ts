/*
 * Opens a tip on one manual for one group, with a single button that puts the manual on or takes
 * it off. Both ways go through `groupWearer`, which sends the request, and the tip then closes
 * without waiting for the answer. The tip is also provided by name, which is how `groupWearer`
 * opens it.
 */
import { provide } from '../../../core/data/registry/helpers';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { GongFaItem } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { getDesc1, getLevel, getPinz, gfPinzBgDict } from '../../../state/manuals/manualRows';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { DuijueHelp, groupWearer, text } from './DuijueHelp';
import { DuijueGongfaTipUI } from './loadout.ui';

/** What a manual of the duel does, and whether the group wears it. */
export class DuijueGongfaTip extends UILayer<DuijueGongfaTipUI> {
  private constructor(
    private readonly group: number,
    private readonly manual: GongFaItem,
  ) {
    super(DuijueGongfaTipUI);
  }

  static create(group: number, manual: GongFaItem): void {
    new DuijueGongfaTip(group, manual).open();
  }

  override init(): void {
    super.init();
    const { ui, group, manual } = this;
    const item = ItemCreateHelp.createItem(AttrId.GongFa, manual.id, 1);
    // The picture stands in a tip already, so a tap on it opens no further one.
    const cell = GoodsItem.of(ui.item, { opensTips: false });
    cell.UpdateByItem(item);
    cell.SetNumNull();
    GoodsInfoHelp.showName(ui.lb_name, item);
    ui.lb_lv.text = text('level', getLevel(manual.id));
    ui.lb_des.html = getDesc1(manual.id);
    ui.img_bg.skin = `res/common/element/${gfPinzBgDict[getPinz(manual.id)]}`;
    ui.btn_dress.label = text(DuijueHelp.isDressGf(group, manual.id) ? 'duijueOff' : 'duijueDress');
    UIHelp.AddClick(ui.btn_dress, this, this.change, [], true);
  }

  /**
   * Whether the manual is worn is looked up again at the press, not taken from the label, which is
   * set once when the tip opens.
   */
  private change(): void {
    const wearer = groupWearer(this.group);
    if (DuijueHelp.isDressGf(this.group, this.manual.id)) wearer.takeOff(this.manual);
    else wearer.wear(this.manual);
    this.close();
  }
}

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    DuijueGongfaTip: typeof DuijueGongfaTip;
  }
}
// `DuijueHelp` finds the tip under this name instead of importing it, since this module imports
// `DuijueHelp` and the two would then depend on each other in a circle.
provide('DuijueGongfaTip', DuijueGongfaTip);
