/*
 * Lets the player pick the great prize for the board. A touch on a prize changes only the local
 * choice and redraws the list; the server hears of it when the button confirms. The prize already
 * set is marked as current, apart from the one being chosen.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { bigRewards } from './board';
import { BigChoiceUI, BigRewardUI } from './cards.ui';
import { PBact230316 as store } from './PBact230316';

interface Choice {
  readonly reward: string;
  readonly isCurrent: boolean;
  readonly isChosen: boolean;
  readonly choose: () => void;
}

class BigReward extends BigRewardUI {
  private readonly cell = GoodsItem.of(this.box_cell);
  private choice: Choice | null = null;

  constructor() {
    super();
    // The listener is added once and looks up the choice at the touch, so a cell that gets new
    // data acts for the new prize.
    UIHelp.AddClick(this.btn_click, this, () => this.choice?.choose());
  }

  refreshData(choice: Choice): void {
    this.choice = choice;
    this.cell.UpdateByStr(choice.reward);
    this.lb_now.visible = choice.isCurrent;
    this.img_sel.visible = choice.isChosen;
  }
}

/** One great prize out of several, for all nine cards. */
export class BigChoice extends view(BigChoiceUI) {
  /**
   * Starts at the prize already set, so confirming without a touch sends the same one again.
   */
  private chosen = store.info?.superReward ?? '';

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_qd, this, this.confirm, [], true);
    // The next day has other prizes.
    this.shows(() => this.draw());
  }

  private draw(): void {
    const current = store.info?.superReward;
    const rewards = bigRewards();
    // A choice that today's list no longer has is dropped, which also disables the button below
    // until another is picked.
    if (!rewards.includes(this.chosen)) this.chosen = '';
    const choices = rewards.map(
      (reward): Choice => ({
        reward,
        isCurrent: reward === current,
        isChosen: reward === this.chosen,
        choose: () => {
          this.chosen = reward;
          this.draw();
        },
      }),
    );
    UIHelp.fillList(this.ui.list_item, BigReward, choices);
    this.ui.btn_qd.disabled = !this.chosen;
  }

  private confirm(): void {
    // An empty choice is never sent.
    if (!this.chosen) return;
    store.setBigReward(this.chosen);
    this.close();
  }
}
