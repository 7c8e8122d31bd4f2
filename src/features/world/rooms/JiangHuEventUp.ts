/*
 * Shows who holds a seat and for how long, and lets the player challenge for it. The answer to
 * 5357 lands in PBjianghuevent.roomInfo, from which fill and showTime read. The button runs seize,
 * which asks about the price when no try is left, and then challenge.
 */
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { heldFor } from './heldFor';
import { JiangHuEventUpUI } from './JiangHuEvent.ui';
import { PBjianghuevent } from './PBjianghuevent';

const PRICE_ROW = 56;
const INK = { guild: '#45516b', none: '#787878' };

/** Somebody else's seat, and the challenge for it. */
export class JiangHuEventUp extends UILayer<JiangHuEventUpUI> {
  constructor(private readonly roomId: number) {
    super(JiangHuEventUpUI);
  }

  static create(roomId: number): void {
    new JiangHuEventUp(roomId).open();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_ok, this, this.seize, [], true);
    this.hear(5357, () => this.fill());
    // The next event has other seats.
    this.hear(5351, () => this.close());
    this.every(1000, () => this.showTime());
    // Asked last, when the listener that fills the popup is already in place.
    PBjianghuevent.reqEventRoomInfo(this.roomId);
  }

  private fill(): void {
    const room = PBjianghuevent.roomInfo;
    if (!room) return;
    const { lb_amry, lb_name, lb_zl, img_icon } = this.ui;
    lb_amry.text = room.armyName || Lang.v('jianghu', 'lb_13');
    lb_amry.color = room.armyName ? INK.guild : INK.none;
    lb_name.text = room.playerName;
    lb_name.color = GameColor.getColor(room.playerQuality);
    lb_zl.text = GameUtil.numberShow(Number(room.zhanl));
    // fill runs again with each 5357 answer; without this the figures would pile up.
    img_icon.destroyChildren();
    UIHelp.getActionUnitNoShadow(null, img_icon, 0, 0, room.xiakeId);
    this.showTime();
  }

  private showTime(): void {
    this.ui.lb_time.html = heldFor(PBjianghuevent.roomInfo);
  }

  /** Without a try left it costs yuanbao. */
  private seize(): void {
    if (PBjianghuevent.occupyCnt > 0) {
      this.challenge();
      return;
    }
    const price = ItemCreateHelp.createItem(AttrId.YuanBao, 0, TableMng.v_n('jianghuconst', PRICE_ROW, 'args'));
    const question = GameUtil.format(Lang.v('jianghu', 'event_tip_pk'), ConsumeHelp.getConsumeStr(price));
    ask(this, question, () => {
      // Checked after the player has agreed, so what he owns at that moment counts. If the status
      // is false, no challenge is sent and the popup stays open.
      if (ConsumeHelp.getConsumeTip(price, '{0}').status) this.challenge();
    });
  }

  /**
   * Closes without waiting for the answer; 5356 brings the resulting myRoomId to the store.
   */
  private challenge(): void {
    PBjianghuevent.reqEventRoomUp(this.roomId);
    this.close();
  }
}
