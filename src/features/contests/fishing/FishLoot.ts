/*
 * Lists the nets of other players and lets the player ask for a new list after a pause. `init`
 * registers the handlers and then asks for the list, and `fill` hands the sorted targets to
 * FishLootUnit rows. A timer calls `showCount` every second, so the button's label and lock follow
 * `wait`.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { RENEWALS } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBfish } from '../../../state/fishing/PBfish';
import { FishHelp, INK } from './FishHelp';
import { FishLootUnit } from './FishLootUnit';
import { FishLootUI } from './FishPopups.ui';

/** Row of table `const`: seconds between two refreshes. */
const REFRESH_PAUSE = 113;

/** The nets of others, with fish in them. */
export class FishLoot extends view(FishLootUI) {
  private refMaxCD = 3;

  override init(): void {
    super.init();
    this.hear(3328, () => this.close());
    this.hear(RENEWALS, () => PBfish.openLoot());
    // Choices are kept per player id outside this view, so those of an earlier visit are dropped
    // before rows are filled.
    FishHelp.dictPlaySelect.clear();
    this.refMaxCD = ConstHelp.getConstNumber(REFRESH_PAUSE);
    UIHelp.AddClick(this.ui.btn_ref, this, this.refresh, [], true);
    this.every(1000, () => this.showCount());
    this.shows(() => this.fill());
    PBfish.openLoot();
  }

  private fill(): void {
    // The sort reorders the stored list itself. `null` means that no list has come yet and an
    // empty array that nobody is on it; only the second shows `img_none`.
    const targets = PBfish.msg_GC_3324?.targetList.sort((a, b) => a.rank - b.rank) ?? null;
    UIHelp.fillList(this.ui.lst_unit, FishLootUnit, targets);
    this.ui.img_none.visible = targets?.length === 0;
    this.showCount();
  }

  /** Seconds until the list may be refreshed. */
  private get wait(): number {
    // With a refresh at 1000 and a pause of 3, the wait at 1001 is 1000 + 3 - 1001 = 2. Without a
    // list it is the whole pause.
    const { msg_GC_3324 } = PBfish;
    return msg_GC_3324 ? msg_GC_3324.refreshTime + this.refMaxCD - ServerTime.GetServerTimeSec() : this.refMaxCD;
  }

  private showCount(): void {
    const { lb_num, btn_ref } = this.ui;
    const hasList = PBfish.msg_GC_3324 !== null;
    const loots = HtmlText.font(PBfish.msg_GC_3321?.grabCnt ?? 0, INK);
    lb_num.html = hasList ? GameUtil.format(Lang.v('fish', 'kld'), loots) : '';
    btn_ref.disabled = this.wait > 0;
    btn_ref.label =
      hasList && this.wait > 0 ? GameUtil.format(Lang.v('fish', 'daojs'), this.wait) : Lang.v('fish', 'shuax');
  }

  private refresh(): void {
    // Checked again here because the button's lock is only brought up to date once a second.
    if (this.wait <= 0) PBfish.refreshLoot();
  }
}
