import { PBrole } from '../../../../core/data/PBrole';
import { view } from '../../../../framework/view';
import { PBrank } from '../../../../state/rank/PBrank';
import { ArenaEliteUI, FEET } from './ArenaElite.ui';
import './ArenaEliteItem';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { PBarenaelite } from './PBarenaelite';

const RULES = 4;
/** Where people stand on the three terraces, as parts of the hall's height. */
const TERRACES = [0.28, 0.552, 0.552, 0.882, 0.882, 0.882];

/** Six seats of honour, in three tiers. */
export class ArenaElite extends view(ArenaEliteUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    // Seats may have been taken while the line was broken.
    this.hear(1001, () => PBarenaelite.reqElites());
    tellRules(this.ui.btn_sm, RULES);
    this.queuePowerChanges(true);
    this.shows(() => this.showSeats());
    PBrank.reqWorldLv();
    PBarenaelite.reqElites();
  }

  override dispose(): void {
    if (!this.isdelete) this.queuePowerChanges(false);
    super.dispose();
  }

  override resize(): void {
    super.resize();
    const { img_hall } = this.ui;
    for (const [index, seat] of this.seats.entries()) seat.y = img_hall.y + TERRACES[index]! * img_hall.height - FEET;
  }

  private get seats() {
    const { seat1, seat2, seat3, seat4, seat5, seat6 } = this.ui;
    return [seat1, seat2, seat3, seat4, seat5, seat6];
  }

  private showSeats(): void {
    const { seats } = this;
    for (const [index, holder] of PBarenaelite.getElites().entries()) seats[index]?.setData(holder);
  }

  /** A won or lost title changes the role's power; the news waits until nothing covers it. */
  private queuePowerChanges(on: boolean): void {
    PBrole.handPowerChange = on;
  }
}
