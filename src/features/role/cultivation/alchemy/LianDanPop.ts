/*
 * Lists the material options of one recipe and passes on the one that the player picks. A row
 * sends its index as LIAN_DAN_CL_SEL; the window hears that, adds the recipe's id, sends both on
 * as LIAN_DAN_SELECT and closes. The first event carries no recipe, so it means something only to
 * listeners that know which recipe is on show.
 */
import { EventMng } from '../../../../core/data/registry/EventMng';
import { say } from '../../../../core/data/registry/prompts';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { Item } from '../../../../proto';
import { canBuyMaxNum, materialsOf } from './LianDanHelp';
import { showMaterials } from './LianDanUnit';
import { LianDanPopItemUI, LianDanPopUI } from './LianDanWindows.ui';

interface Option {
  readonly materials: readonly Item[];
  readonly isUsed: boolean;
}

class LianDanPopItem extends LianDanPopItemUI {
  refreshData({ materials, isUsed }: Option, index: number): void {
    this.btn_click.visible = !isUsed;
    this.lb_use.visible = isUsed;
    showMaterials(this.spr_box, materials);
    // The bag is asked at the touch and not when the row is filled, so the answer fits what the
    // player holds by then.
    UIHelp.AddClick(this.btn_click, this, () => {
      if (canBuyMaxNum(materials) > 0) EventMng.instance.event(EventMng.LIAN_DAN_CL_SEL, index);
      else say(Lang.v('liandan', 'djbz'));
    });
  }
}

/** The material options of a recipe, to choose one. */
export class LianDanPop extends UILayer<LianDanPopUI> {
  private constructor(
    private readonly bhId: number,
    private readonly index: number,
  ) {
    super(LianDanPopUI);
  }

  static create(recipe: number, index: number): void {
    new LianDanPop(recipe, index).open();
  }

  override init(): void {
    super.init();
    this.shows(() => this.showOptions());
    EventMng.instance.on(EventMng.LIAN_DAN_CL_SEL, this, (index: number) => {
      EventMng.instance.event(EventMng.LIAN_DAN_SELECT, { id: this.bhId, index });
      this.close();
    });
  }

  private showOptions(): void {
    // The index is the option's place in the recipe's table entry, and the listeners look the
    // option up by it again. Filtering or sorting this list would make them pick other materials.
    const options = materialsOf(this.bhId).map((materials, index) => ({ materials, isUsed: index === this.index }));
    UIHelp.fillList(this.ui.list_item, LianDanPopItem, options);
  }
}
