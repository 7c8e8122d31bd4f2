/*
 * Lists the heroes who can assist from one slot and closes when the server reports a change of
 * assists. Each showing reads, filters and sorts the choices anew, and the cells receive the slot
 * along with their choice.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { GenHelpHelp } from '../../../../state/heroes/GenHelpHelp';
import { GenHelpChoiceItem } from './GenHelpChoiceItem';
import { GenHelpChoiceUI } from './GenHelpSys.ui';

/**
 * The message that ends the choice; the window does not close on the touch itself.
 */
const ASSISTS = 1181;

/** Chooses who assists from a slot. */
export class GenHelpChoice extends UILayer<GenHelpChoiceUI> {
  private constructor(private readonly slot: number) {
    super(GenHelpChoiceUI);
  }

  static create(slot: number): void {
    new GenHelpChoice(slot).open();
  }

  override init(): void {
    super.init();
    this.hear(ASSISTS, () => this.close());
    this.shows(() => this.showChoices());
  }

  private showChoices(): void {
    const { list_items, img_empty } = this.ui;
    // Nobody sits on two places.
    const choices = GenHelpHelp.getChoiceDatas(this.slot)
      .filter(({ xiakeinfo, inZhen }) => inZhen || !GenHelpHelp.getIdHelp(GenHelpHelp.firstForm(xiakeinfo)))
      .sort((a, b) => b.sort - a.sort);
    // Set again on each showing, because the callback holds the choices of that call. It comes
    // before the array is assigned, so that no cell is drawn from an earlier list.
    UIHelp.ListCommonInit(list_items, GenHelpChoiceItem, {
      onRender: (cell, index) => cell.setData(choices[index]!, this.slot),
    });
    list_items.array = choices;
    img_empty.visible = choices.length === 0;
  }
}
