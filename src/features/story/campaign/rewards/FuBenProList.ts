import { UIHelp } from '../../../../ui/framework/UIHelp';
import { view } from '../../../../ui/framework/view';
import { ClaimStatus } from '../../../../ui/widgets/ClaimRow';
import { FuBenHelp } from '../FuBenHelp';
import { FuBenProListUI } from './FuBenProList.ui';
import { FuBenProListUnit, type FuBenProListVo } from './FuBenProListUnit';

/** Every chapter that has a reward. */
export class FuBenProList extends view(FuBenProListUI) {
  private readonly cleared = FuBenHelp.maxPassGkID();

  override init(): void {
    super.init();
    this.hear(3745, () => this.SetArray());
    this.SetArray();
  }

  private SetArray(): void {
    const rows = FuBenHelp.getHaveRewardIds().map(
      (tbid): FuBenProListVo => ({ tbid, status: this.statusOf(tbid), cleared: this.cleared }),
    );
    rows.sort((a, b) => a.status - b.status || a.tbid - b.tbid);
    UIHelp.fillList(this.ui.list_item, FuBenProListUnit, rows);
  }

  private statusOf(chapterId: number): ClaimStatus {
    if (chapterId > this.cleared) return ClaimStatus.open;
    return FuBenHelp.getRewardStatus(chapterId) ? ClaimStatus.received : ClaimStatus.canGet;
  }
}
