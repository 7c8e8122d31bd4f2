import { UIHelp } from '../framework/UIHelp';
import { ClaimRowUI } from './ClaimRow.ui';
import { GoodsItemMng } from './GoodsItemMng';

/** In the order in which lists show their rows. */
export enum ClaimStatus {
  canGet = 1,
  open = 2,
  received = 3,
}

const READY = 'res/common/button/vq_smallbtn_04.png';
const WAITING = 'res/common/button/vq_smallbtn_02.png';
const CELL = { w: 106, h: 106, spaceX: 12, center: false };

/** A row of a list: what is to be done, its rewards, and the button that claims them. */
export abstract class ClaimRow extends ClaimRowUI {
  private status = ClaimStatus.open;
  private shownRewards = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_lq, this, this.tap, [], true);
  }

  protected abstract claim(): void;

  protected show(text: string, rewards: string, status: ClaimStatus): void {
    this.status = status;
    this.lb_des.html = text;
    this.btn_lq.visible = status !== ClaimStatus.received;
    this.btn_lq.mouseEnabled = status === ClaimStatus.canGet;
    this.btn_lq.gray = status === ClaimStatus.open;
    this.btn_lq.skin = status === ClaimStatus.canGet ? READY : WAITING;
    this.img_ywc.visible = status === ClaimStatus.received;
    if (rewards === this.shownRewards) return;
    this.shownRewards = rewards;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, rewards, CELL);
  }

  private tap(): void {
    if (this.status === ClaimStatus.canGet) this.claim();
  }
}
