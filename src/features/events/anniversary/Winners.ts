/*
 * Opens a layer over the game that asks the server for the winners of one prize. The list is drawn
 * when 5991 is heard, not when the request is sent: the names then come from the store, each in
 * the colour of its quality, with their number below. An empty list gets a text of its own instead
 * of a count.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { WinPeople } from '../../../proto';
import { WinnersUI, WinnerUI } from './NumberPage.ui';
import { PBact231123 as store } from './PBact231123';

class Winner extends WinnerUI {
  refreshData({ name, quality }: WinPeople): void {
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColor(quality);
  }
}

/** Who has won one of the prizes. */
export class Winners extends UILayer<WinnersUI> {
  private constructor(private readonly prize: number) {
    super(WinnersUI);
  }

  static create(prize: number): void {
    new Winners(prize).open();
  }

  override init(): void {
    super.init();
    // Listening starts before the request goes out, so no answer can come unheard.
    this.hear(5991, () => this.draw());
    store.reqWinList(this.prize);
  }

  private draw(): void {
    const { ui } = this;
    const { winners } = store;
    UIHelp.fillList(ui.lst_people, Winner, winners);
    ui.lb_count.text =
      winners.length > 0
        ? GameUtil.format(Lang.v('act2311', 'lb_zjall'), winners.length)
        : Lang.v('act2311', 'lb_wrzj');
  }
}
