import { PBjianghu } from '../classic/PBjianghu';
import { RaidHelp } from '../classic/RaidHelp';
import { WarNotice } from './WarNotice';
import { JiangHuWarLaiXiUI } from './WarNotices.ui';

const TEXT = 49;

/** Raiders come to some cities, or are there already. */
export class JiangHuWarLaiXi extends WarNotice<JiangHuWarLaiXiUI> {
  constructor() {
    super(JiangHuWarLaiXiUI);
  }

  /** Without a raid there is nothing to tell. */
  static create(): void {
    if (PBjianghu.laiXiIcon) new JiangHuWarLaiXi().open();
  }

  override init(): void {
    super.init();
    this.show(TEXT, RaidHelp.getWarLaiXiCityStr(), RaidHelp.getWarLaiXiAwardStr(), false);
    this.showTime();
    this.every(1000, () => this.showTime());
  }

  protected override city(): number {
    return RaidHelp.getWarLaiXiCityId();
  }

  private showTime(): void {
    this.ui.lb_time.html = RaidHelp.getWarLaiXiTimeStr();
  }
}
