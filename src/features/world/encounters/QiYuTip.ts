/*
 * Shows one encounter's name, text, icon and gifts in a pop-up that enters through the shared
 * pop-up queue. The same window serves both moments: a beginning has the confirm button, an end
 * has the status picture instead. Closing leads to dispose, which reports to PBqiyu, sends the
 * gifts flying after an end and raises the PopAniQueue event.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { GoodsFlyBag } from '../../../ui/prompts/GoodsFlyBag';
import { PopAniQueueMng } from '../../../ui/prompts/PopAniQueueMng';
import type { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBqiyu } from './PBqiyu';
import { QiYuTipUI } from './QiYu.ui';
import { QiYuHelp } from './QiYuHelp';

/** An encounter has begun, or it is over. */
export class QiYuTip extends UILayer<QiYuTipUI> {
  private cells: GoodsItem[] = [];

  constructor(
    private readonly qyId: number,
    private readonly isFinish: boolean,
  ) {
    super(QiYuTipUI);
  }

  /** It waits until other pop-ups are gone. */
  static create(notice: readonly [id: number, isFinish: boolean]): void {
    PopAniQueueMng.getInstance().pushView('QiYuTipShow', notice, () => new QiYuTip(...notice));
  }

  override init(): void {
    super.init();
    const { lb_name, lb_text, img_icon, img_status, img_mask, sp_goods, btn_ok } = this.ui;
    lb_name.text = TableMng.v_s('qy', this.qyId, 'name');
    lb_text.text = TableMng.v_s('qy', this.qyId, 'miaos');
    img_icon.skin = QiYuHelp.icon(this.qyId);
    img_status.visible = this.isFinish;
    btn_ok.visible = !this.isFinish;
    const layout = { center: true, w: 105, spaceX: 13 };
    this.cells = GoodsItemMng.CreateAndUpdate(sp_goods, QiYuHelp.presents(this.qyId), layout);
    UIHelp.AddClick(img_mask, this, this.close);
    UIHelp.AddClick(btn_ok, this, this.look, [], true);
  }

  override dispose(): void {
    PBqiyu.reqTipClose(this.qyId, this.isFinish);
    // The flight uses the cells that init built, so it starts before super.dispose() takes the
    // layer down.
    if (this.isFinish) GoodsFlyBag.addFly(this.cells);
    EventMng.instance.event(EventMng.PopAniQueue);
    super.dispose();
  }

  private look(): void {
    // A row whose `system` is 0 just closes the tip. Above 0 the encounter's window is asked for
    // first, provided that its opener is registered.
    if (TableMng.v_n('qy', this.qyId, 'system') > 0) UIOpen.QiYuShow?.(this.qyId);
    this.close();
  }
}
