/*
 * Lists the guild's cities with their daily yield and, below, the total that waits for the player.
 * The button only sends the request; what the page shows comes from ManorHelp whenever updateInfo
 * runs.
 */
import type { Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { UILayer } from '../../../framework/UILayer';
import { PBfaction } from '../../../state/guild/PBfaction';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import { HeldCityRow } from './HeldCityRow';
import { JiangHuManorAwardUI } from './JiangHuManor.ui';
import { ManorHelp } from './ManorHelp';

/** What the guild's cities have brought for the player. */
export class JiangHuManorAward extends SubPanel<JiangHuManorAwardUI> {
  constructor(parent: Node, view: UILayer) {
    super(parent, view, JiangHuManorAwardUI);
  }

  override initView({ btn_ok }: JiangHuManorAwardUI): void {
    UIHelp.AddClick(btn_ok, this, () => PBfaction.LingDiGetReward(), [], true);
  }

  override updateInfo(): void {
    const { list_city, img_list_no, lb_all, btn_ok, img_red_ok } = this.scene!;
    const cities = ManorHelp.cities();
    UIHelp.fillList(list_city, HeldCityRow, cities);
    img_list_no.visible = cities.length === 0;
    // The false leaves out the per-day wording, since these are sums already gathered.
    lb_all.html = ManorHelp.line(ManorHelp.getManorCityAwardList(), false);
    // Button and dot go by the same test, so the button can be pressed exactly when the dot shows.
    btn_ok.disabled = !ManorHelp.getManorAwardRed();
    img_red_ok.visible = ManorHelp.getManorAwardRed();
  }
}
