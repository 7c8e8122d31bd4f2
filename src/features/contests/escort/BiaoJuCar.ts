import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { BiaoCheVo } from '../../../proto';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { BiaoJuHelp, text } from './BiaoJuHelp';
import { CartView } from './CartView';
import { BiaoJuCarUI } from './escort.ui';
import { PBbiaoju } from './PBbiaoju';

const GREEN = '#0b8940';
const CELL = { w: 96, h: 96, center: false };
/** Seconds that the first own cart takes, which the guide sends off. */
const FIRST_RIDE = 3;
/** What the player can do about a cart; the others are numbers of texts. */
const Status = { own: 0, robbed: 1, free: 3, noGuards: 4, robsAnother: 5 } as const;

/** Guards for one cart: to hold the own, to rob another's. */
export class BiaoJuCar extends UILayer<BiaoJuCarUI> {
  private readonly isOwn: boolean;
  private readonly before: number;
  private readonly status: number;
  private readonly most: number;
  private numBs: number;
  private readonly state: number;
  /** When the server has said it would arrive, and when that was. */
  private readonly endtime: string;
  private readonly toldAt = ServerTime.GetServerTime();
  private figure!: CartView;

  constructor(private readonly bcInfo: BiaoCheVo) {
    super(BiaoJuCarUI);
    const { who, otherId, ownNum, otherNum, state, time, sysId } = bcInfo;
    this.isOwn = PBrole.isSelf(who);
    this.before = this.isOwn ? ownNum : PBrole.isSelf(otherId) ? otherNum : 0;
    this.status = this.statusOf();
    const most = TableMng.v_n('biaoche', sysId, 'biaoshisl');
    this.most = this.isOwn ? Math.min(most, BiaoJuHelp.getFreeBsNum() + this.before) : most;
    this.numBs = this.isOwn ? ownNum : otherNum;
    this.state = state;
    this.endtime = time;
  }

  static create(cart: BiaoCheVo): void {
    new BiaoJuCar(cart).open();
  }

  override init(): void {
    super.init();
    const { ui, bcInfo } = this;
    this.figure = ui.sp_cart.addChild(new CartView());
    UIHelp.AddClick(ui.btn_sub1, this, () => this.numBs > 0 && this.ask(this.numBs - 1), [], true);
    UIHelp.AddClick(ui.btn_add1, this, this.add, [], true);
    UIHelp.AddClick(ui.btn_yb, this, this.onBtnClickYb, [], true);
    this.hear(4406, ({ who, id, num, time, state }) => {
      // On a slow line that of a cart that was looked at before may come.
      if (who !== bcInfo.who || id !== bcInfo.id) return;
      Object.assign(this, { numBs: num, endtime: time, state, toldAt: ServerTime.GetServerTime() });
      this.draw();
    });
    // Others may come to it meanwhile.
    this.hear(4403, ({ update }) => {
      const now = update.find(({ who, id }) => who === bcInfo.who && id === bcInfo.id);
      if (!now) return;
      Object.assign(bcInfo, now);
      this.ask(this.numBs);
    });
    // It has arrived, or others have taken it.
    this.hear([4401, 4402, 4409], () => {
      if (PBbiaoju.getCarData(bcInfo.sg)?.id !== bcInfo.id) this.close();
    });
    const canAct = this.status === Status.own || this.status === Status.free;
    ui.lb_status.text = canAct ? '' : text(`biaochedes${this.status}` as 'biaochedes1');
    ui.btn_yb.visible = ui.spr_subadd.visible = canAct;
    ui.btn_yb.label = this.isOwn ? '出发' : '动手';
    ui.lb_kind.text = TableMng.v_s('biaoche', bcInfo.sysId, 'tishpao');
    ui.lb_bcsx.text = text('guards', TableMng.v_n('biaoche', bcInfo.sysId, 'biaoshisl'));
    GoodsItemMng.CreateAndUpdate(ui.sp_reward, TableMng.v_s('biaoche', bcInfo.sysId, 'biaochejl'), CELL);
    this.every(1000, () => this.showTime());
    this.draw();
    if (this.numBs === 0 && canAct && BiaoJuHelp.getFreeBsNum() > 0) this.ask(1);
  }

  /** Sends them off; the guide presses it, too. */
  onBtnClickYb(): void {
    PBbiaoju.askMsg4407(this.bcInfo.who, this.bcInfo.id, this.numBs);
    if (this.numBs > 0) UISound.playUISound(UISound.bccf_28);
    this.close();
  }

  private statusOf(): number {
    const { otherId, id } = this.bcInfo;
    if (!this.isOwn && otherId !== '' && !PBrole.isSelf(otherId)) return Status.robbed;
    const robbed = this.isOwn ? 0 : BiaoJuHelp.getMyLootCarId();
    if (robbed > 0 && robbed !== id) return Status.robsAnother;
    if (BiaoJuHelp.getFreeBsNum() <= 0 && this.before === 0) return Status.noGuards;
    return this.isOwn ? Status.own : Status.free;
  }

  /** Who sets off before the answer comes takes as many as he has chosen. */
  private ask(count: number): void {
    PBbiaoju.askMsg4406(this.bcInfo.who, this.bcInfo.id, count);
    this.numBs = count;
    this.draw();
  }

  private add(): void {
    if (this.numBs >= this.most) return;
    if (BiaoJuHelp.getFreeBsNum() + this.before < this.numBs + 1) say(text('wugengd'));
    else this.ask(this.numBs + 1);
  }

  /** Carts of others take their time, also for who has never sent one off. */
  private isFirst(): boolean {
    return this.isOwn && !PBbiaoju.isPassNew;
  }

  /** A cart that stands arrives the later the longer one waits to send it off. */
  private arrival(): string {
    const { bcInfo, endtime, toldAt } = this;
    const isOnWay = Number(bcInfo.time) > 0;
    if (this.isFirst() && Number(endtime) > 0) return String(ServerTime.GetServerTime() + FIRST_RIDE * 1000);
    return isOnWay || Number(endtime) <= 0 ? endtime : String(Number(endtime) + ServerTime.GetServerTime() - toldAt);
  }

  private draw(): void {
    const { bcInfo, numBs, state, isOwn } = this;
    const counts = isOwn ? { ownNum: numBs } : { otherNum: numBs, otherName: numBs > 0 ? PBrole.getName() : '' };
    this.figure.show({ ...bcInfo, ...(this.status === Status.robbed ? {} : counts), state, time: this.arrival() });
    this.ui.lb_selnum.text = `${numBs}/${this.most}`;
    this.showTime();
  }

  private showTime(): void {
    const { xiulianId = 0 } = PBbiaoju.msg_GC_4401 ?? {};
    const { lb_endtime } = this.ui;
    const arrival = this.arrival();
    if (Number(arrival) <= 0) {
      lb_endtime.html = '';
      return;
    }
    if (this.isFirst()) {
      lb_endtime.html = `${FIRST_RIDE}${Lang.v('common', 'time_second')}`;
      return;
    }
    const faster = xiulianId > 0 ? text('lb_addseep', TableMng.v_s('bhxllevel', xiulianId, 'effect')) : '';
    lb_endtime.html = ServerTime.distServerTimeStr(Number(arrival)) + (faster && HtmlText.font(faster, GREEN));
    this.figure.showTime(arrival);
  }
}
