/*
 * Lets the player take one of several upgrade cards. The index in `chosen` is what decides the
 * picture: `show` rebuilds the list from it, a click on a card changes it and calls `show` again,
 * and `confirm` hands the id of the marked card to `done`. `create` returns the opened layer so
 * that its owner can also close it from outside, in which case `done` isn't called.
 */
import { UISound } from '../../../../core/host/UISound';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { Card } from '../tables';
import { BuffPickItemUI, BuffPickUI } from './BuffPick.ui';

/** Cards that aren't chosen. */
const RESTING = 0.75;

interface Choice extends Card {
  readonly isChosen: boolean;
  choose(): void;
}

/** The choice of an upgrade. It has no way out but one of the cards. */
export class BuffPick extends UILayer<BuffPickUI> {
  override keepForBattle = true;
  override uihideIgnore = true;
  override clickBlankUnClose = true;
  private chosen: number;

  private constructor(
    private readonly cards: readonly Card[],
    private readonly done: (id: number) => void,
  ) {
    super(BuffPickUI);
    // Of three cards the middle one is marked at first, a single card gets index 0. `confirm`
    // relies on a card being there, so the list mustn't be empty.
    this.chosen = Math.min(1, cards.length - 1);
  }

  static create(cards: readonly Card[], done: (id: number) => void): BuffPick {
    const pick = new BuffPick(cards, done);
    pick.open();
    return pick;
  }

  override init(): void {
    super.init();
    this.show();
    UIHelp.AddClick(this.ui.btn_choice, this, this.confirm, [], true);
  }

  private show(): void {
    const choices = this.cards.map((card, index) => ({
      ...card,
      isChosen: index === this.chosen,
      choose: () => {
        this.chosen = index;
        this.show();
      },
    }));
    UIHelp.fillList(this.ui.spr_unit, BuffPickItem, choices);
  }

  private confirm(): void {
    const { id } = this.cards[this.chosen]!;
    UISound.playUISound(UISound.skillLearned_55);
    // The layer closes before `done` runs, because the owner may open the next choice from within
    // that call.
    this.close();
    this.done(id);
  }
}

class BuffPickItem extends BuffPickItemUI {
  /**
   * The click handler is bound once and reads this field, so a cell that is filled again answers
   * for its newest card.
   */
  private choice: Choice | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.box_click, this, () => this.choice?.choose());
  }

  refreshData(choice: Choice): void {
    this.choice = choice;
    this.img_icon.skin = choice.icon;
    this.lb_desc.text = choice.name;
    this.lb_desc1.text = choice.text;
    this.img_choice.visible = choice.isChosen;
    this.box_click.alpha = choice.isChosen ? 1 : RESTING;
  }
}
