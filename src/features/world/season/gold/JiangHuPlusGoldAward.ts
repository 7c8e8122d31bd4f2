import { HtmlText } from '../../../../core/text/HtmlText';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { UILayer } from '../../../../ui/framework/UILayer';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PBchanye } from '../industry/PBchanye';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { JiangHuPlusGoldAwardUI } from './gold.ui';

const INK = '#45516b';

/** What the player's own site has brought so far. */
export class JiangHuPlusGoldAward extends UILayer<JiangHuPlusGoldAwardUI> {
  private constructor(private readonly site: number) {
    super(JiangHuPlusGoldAwardUI);
  }

  static create(site: number): void {
    new JiangHuPlusGoldAward(site).open();
  }

  override init(): void {
    super.init();
    this.ui.btn_ok.disabled = true;
    UIHelp.AddClick(this.ui.btn_ok, this, () => PBchanye.reqGoldAward(PBchanye.goldCityId), [], true);
    this.hear(5843, () => this.fill());
    this.hear(5841, () => this.close());
    this.every(1000, () => this.showTime());
    PBchanye.reqGoldSiteInfo(this.site);
  }

  private fill(): void {
    const reward = PBchanye.goldSiteInfo?.myReward ?? '';
    const { sp_good, btn_ok, lb_no } = this.ui;
    btn_ok.disabled = reward === '';
    lb_no.visible = reward === '';
    if (reward) GoodsItemMng.CreateAndUpdate(sp_good, reward, { center: true, w: 120, spaceX: 13 });
    this.showTime();
  }

  private showTime(): void {
    const since = PBchanye.goldSiteInfo?.occupyTs ?? 0;
    if (since === 0) return;
    const time = ServerTime.toClockDH(Math.max(0, ServerTime.GetServerTimeSec() - since));
    this.ui.lb_time.html = JiangHuPlusHelp.getLangStr('gold_time', HtmlText.font(time, INK));
  }
}
