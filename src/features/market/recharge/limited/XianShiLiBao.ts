/*
 * Shows one pack of the xianshilb table on a layer of its own, with its rewards, a countdown and a
 * button that first pays and later claims. Opening the layer fills in what is fixed for the pack;
 * the button and the clock are redrawn from the state in PBxianshilibao, which is read anew
 * instead of being copied here. The layer closes itself when its pack is gone or finished, when
 * the time is over, and after a claim.
 */
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { NumScroll } from '../../../../ui/widgets/NumScroll';
import { PackState, PBxianshilibao } from './PBxianshilibao';
import { XianShiLiBaoUI } from './XianShiLiBao.ui';

const SECOND = 1000;
const CELL = 122;
const GAP = 20;
/** So many rewards fit without scrolling. */
const FITTING = 3;
const FOLDER = 'res/xianshilibao/';

/** A pack that is offered for a while only. */
export class XianShiLiBao extends UILayer<XianShiLiBaoUI> {
  /**
   * The digits drawn last, against which showTime compares the new ones; empty until the first
   * countdown.
   */
  private digits: readonly number[] = [];

  private constructor(private readonly packId: number) {
    super(XianShiLiBaoUI);
  }

  static create(packId: number | string): void {
    new XianShiLiBao(Number(packId)).open();
  }

  override init(): void {
    super.init();
    // An unknown pack counts like a finished one, since neither leaves anything to pay or claim
    // here.
    this.hear([5271, 5272], () => {
      if (this.state === undefined || this.state === PackState.finished) this.close();
    });
    const { ui } = this;
    const text = (column: 'libaoms' | 'fl' | 'libaomc' | 'beijingzy' | 'libaowp') =>
      TableMng.v_s('xianshilb', this.packId, column);
    ui.lb_des.html = text('libaoms');
    ui.lb_fl.text = `${text('fl')}%`;
    ui.img_title.skin = `${FOLDER}${text('libaomc')}.png`;
    ui.img_bg.skin = `${FOLDER}${text('beijingzy')}.png`;
    this.showRewards(text('libaowp'));
    UIHelp.AddClick(ui.btn_ok, this, this.onClick, [], true);
    this.every(SECOND, () => this.showTime());
    this.shows(() => this.showState());
  }

  private get state(): PackState | undefined {
    return PBxianshilibao.getInfo(this.packId)?.state;
  }

  private get product(): number {
    return TableMng.v_n('xianshilb', this.packId, 'czId');
  }

  private showRewards(rewards: string): void {
    const { pn_goods, sp_goods } = this.ui;
    const count = rewards.split(',').length;
    // Gaps lie only between cells, so one is taken off: two rewards need 2 * 142 - 20 = 264, which
    // puts them at x 158 in a panel 580 wide.
    const width = count * (CELL + GAP) - GAP;
    GoodsItemMng.CreateAndUpdate(sp_goods, rewards, { w: CELL, h: CELL, spaceX: GAP, center: false });
    sp_goods.x = count > FITTING ? 0 : (pn_goods.width - width) / 2;
    pn_goods.contentWidth = width;
  }

  private showState(): void {
    const { btn_ok } = this.ui;
    btn_ok.visible = this.state !== PackState.finished;
    btn_ok.label =
      this.state === PackState.bought ? Lang.v('activity', 'btn_lq') : ConstHelp.getPayNumSymbol(this.product);
    this.showTime();
  }

  private showTime(): void {
    const pack = PBxianshilibao.getInfo(this.packId);
    // What is paid waits as long as it takes.
    this.ui.box_time.visible = this.ui.img_shade.visible = pack?.state !== PackState.bought;
    if (!pack || pack.state === PackState.bought) return;
    const left = pack.expire - ServerTime.GetServerTimeSec();
    // With exactly 0 seconds left the layer still stands; it closes only below that.
    if (left < 0) {
      this.close();
      say(Lang.v('activity', 'time_2'));
      return;
    }
    const { fc_hh_1, fc_hh_2, fc_ss_1, fc_ss_2, fc_mm_1, fc_mm_2 } = this.ui;
    // Hours, minutes and seconds: 3725 seconds give 1, 2 and 5. Two characters of each part go to
    // its pair of clips.
    const parts = [left / 3600, (left / 60) % 60, left % 60].map((part) =>
      GameUtil.numToStr2(Math.floor(part)).slice(0, 2),
    );
    const now = [...parts.join('')].map(Number);
    // The clips must be listed in the order of the parts: the fc_ss pair stands in the middle and
    // takes the minutes, the fc_mm pair takes the seconds.
    for (const [index, clip] of [fc_hh_1, fc_hh_2, fc_ss_1, fc_ss_2, fc_mm_1, fc_mm_2].entries()) {
      const [before = 0, value = 0] = [this.digits[index], now[index]];
      clip.value = String(value);
      // A digit rolls only if it was above zero and has changed, so the first pass and a step from
      // 0 to 9 set the value at once.
      if (before > 0 && before !== value) NumScroll.ShowAnim(clip, before, value);
    }
    this.digits = now;
  }

  private onClick(): void {
    if (this.state === undefined) return;
    if (this.state !== PackState.bought) {
      PBxianshilibao.reqChongZhi(this.product);
      return;
    }
    PBxianshilibao.reqAward(this.packId);
    this.close();
  }
}
