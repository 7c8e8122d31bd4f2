/*
 * Lists the guild's cities with rows that can offer a give-up button. The rows do the asking and
 * sending; this page only refills the list.
 */
import type { Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { ManagedCityRow } from './HeldCityRow';
import { JiangHuManorMngUI } from './JiangHuManor.ui';
import { ManorHelp } from './ManorHelp';

/** The guild's cities, which officers can give up. */
export class JiangHuManorMng extends SubPanel<JiangHuManorMngUI> {
  constructor(parent: Node, view: UILayer) {
    super(parent, view, JiangHuManorMngUI);
  }

  override updateInfo(): void {
    const cities = ManorHelp.cities();
    const { list_city, img_list_no } = this.scene!;
    // Filled even when there are no cities, so that the row of a city just given up doesn't stay
    // behind the hint.
    UIHelp.fillList(list_city, ManagedCityRow, cities);
    img_list_no.visible = cities.length === 0;
  }
}
