/*
 * Opens a window with a list of cards and gives the chosen one to a callback. The caller decides
 * which cards are allowed; the picker shows them as they come and checks nothing itself. Each item
 * is wrapped with its own choose function, so a cell can report a click without knowing the
 * window.
 */
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { CardChoiceUI, CardPickerUI } from './CardBoard.ui';
import { held, numberText, words } from './cards';

interface Choice {
  readonly item: number;
  choose(): void;
}

class CardChoice extends CardChoiceUI {
  private readonly card = GoodsItem.of(this.box_card);
  private choice: Choice | null = null;

  constructor() {
    super();
    // Reads the choice at the time of the click, so a refilled cell reports its present card.
    UIHelp.AddClick(this.btn_ok, this, () => this.choice?.choose(), [], true);
  }

  refreshData(choice: Choice): void {
    this.choice = choice;
    this.card.UpdateByStr(`${AttrId.Tool}_${choice.item}_1`);
    this.lb_no.text = numberText(choice.item);
    GoodsInfoHelp.setNameIconQuaInfo(choice.item, AttrId.Tool, { label: this.lb_name });
    // The count is taken when the cell is filled.
    this.lb_held.text = words('lb_yy', held(choice.item));
  }
}

/** Lets the player choose one of some cards. */
export class CardPicker extends UILayer<CardPickerUI> {
  private constructor(
    private readonly question: string,
    private readonly items: readonly number[],
    private readonly chosen: (item: number) => void,
  ) {
    super(CardPickerUI);
  }

  static create(question: string, items: readonly number[], chosen: (item: number) => void): void {
    new CardPicker(question, items, chosen).open();
  }

  override init(): void {
    super.init();
    const { ui, items } = this;
    ui.lb_title.text = this.question;
    // An empty list is allowed: the hint then stands in for the cards.
    ui.lb_empty.visible = items.length === 0;
    const choices = items.map((item): Choice => ({ item, choose: () => this.choose(item) }));
    UIHelp.fillList(ui.lst_cards, CardChoice, choices);
  }

  private choose(item: number): void {
    // Closes before reporting. If the window is closed without a choice, the callback isn't called
    // and the caller's earlier choice stays.
    this.close();
    this.chosen(item);
  }
}
