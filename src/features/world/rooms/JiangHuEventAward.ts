import { UIHelp } from '../../../ui/framework/UIHelp';
import { UILayer } from '../../../ui/framework/UILayer';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { heldFor } from './heldFor';
import { JiangHuEventAwardUI } from './JiangHuEvent.ui';
import { PBjianghuevent } from './PBjianghuevent';

/** What the player's own seat has brought so far. */
export class JiangHuEventAward extends UILayer<JiangHuEventAwardUI> {
  constructor(private readonly roomId: number) {
    super(JiangHuEventAwardUI);
  }

  static create(roomId: number): void {
    new JiangHuEventAward(roomId).open();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_ok, this, () => PBjianghuevent.reqEventAward(this.roomId), [], true);
    this.hear(5357, () => this.fill());
    this.hear(5354, () => this.close());
    this.every(1000, () => this.showTime());
    PBjianghuevent.reqEventRoomInfo(this.roomId);
  }

  private fill(): void {
    const reward = PBjianghuevent.roomInfo?.myReward ?? '';
    const { sp_good, btn_ok, lb_no } = this.ui;
    btn_ok.disabled = reward === '';
    lb_no.visible = reward === '';
    if (reward) GoodsItemMng.CreateAndUpdate(sp_good, reward, { center: true, w: 120, spaceX: 13 });
    this.showTime();
  }

  private showTime(): void {
    this.ui.lb_time.html = heldFor(PBjianghuevent.roomInfo);
  }
}
