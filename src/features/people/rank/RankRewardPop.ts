import type { RankRewardInfo } from '../../../proto';
import { PBrank } from '../../../state/rank/PBrank';
import type { RankType } from '../../../state/rank/RankConst';
import { RankHelp } from '../../../state/rank/RankHelp';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { UILayer } from '../../../ui/framework/UILayer';
import { RankRewardItem } from './RankRewardItem';
import { RankRewardPopUI } from './RankRewardPop.ui';

/** The awards of a leaderboard. */
export class RankRewardPop extends UILayer<RankRewardPopUI> {
  private awards: RankRewardInfo[] = [];

  private constructor(private readonly type: RankType) {
    super(RankRewardPopUI);
  }

  static create(type: RankType): void {
    new RankRewardPop(type).open();
  }

  override init(): void {
    super.init();
    this.hear([3303, 3304], () => {
      this.awards = RankHelp.getAwards();
      this.ui.list_award.array = this.awards;
    });
    UIHelp.AddClick(this.ui.btn_close, this, this.close, [], true);
    UIHelp.ListCommonInit(this.ui.list_award, RankRewardItem, {
      onRender: (cell, index) => cell.setData(this.awards[index]!, this.type),
    });
    PBrank.reqAwards(this.type);
  }
}
