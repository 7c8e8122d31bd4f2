import { UIOpen } from '../../../../core/data/registry/openers';
import { Store } from '../../../../core/data/Store';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { request, requestLast } from '../../../../core/net/request';
import type { GC_5481, SeriesDaysInfo } from '../../../../proto';
import { EnterTipHelp } from '../../../../state/EnterTipHelp';

const LOGIN_OFFER = 16;
/** Of a day's rewards. */
export const WAITS = 1;
export const TAKEN = 2;

/** Rewards for recharging on several days in a row. */
export const PBlianxupay = new (class PBlianxupay extends Store {
  /** The days reached so far; others are locked. */
  dayList: readonly SeriesDaysInfo[] = [];
  /** 1 when the player wants no offer at login. */
  pop = 0;
  /** The phase. */
  qiShu = 0;
  /** The player asked for the view, and waits for its data. */
  isOpen = false;
  /** The login has not offered it yet; once for each start of the client. */
  loginTip = true;

  protected override keep(): readonly (keyof this)[] {
    return ['loginTip'];
  }

  /** The view opens with the answer. */
  reqData(): void {
    this.isOpen = true;
    request(5481, {});
  }

  reqChongZhi(productId: number): void {
    VexGlobal.Pay(productId);
  }

  readonly reqAward = request(5482, 'day');

  reqSetPop(pop: number): void {
    this.pop = pop;
    requestLast(5483, { pop });
  }

  getInfo(day: number): SeriesDaysInfo | undefined {
    return this.dayList.find((info) => info.day === day);
  }

  /** How many days were bought. */
  getExpNum(): number {
    return this.dayList.filter(({ rechargeStatus }) => rechargeStatus === 1).length;
  }

  /** The first day with something to do. */
  getNowDay(): number {
    const open = this.dayList.find(
      ({ rechargeStatus, rewardStatus }) => rechargeStatus !== 1 || rewardStatus === WAITS,
    );
    return open?.day ?? Math.max(1, this.dayList.length);
  }

  NDGC_5481({ pop, seriesDaysInfo, phash }: GC_5481): void {
    const isAsked = this.isOpen;
    this.isOpen = false;
    if (VexGlobal.noChongzhi() || seriesDaysInfo.length === 0) return;
    this.dayList = seriesDaysInfo;
    this.pop = pop;
    this.qiShu = phash;
    if (isAsked) {
      // Who has come by himself needs no invitation any more.
      this.loginTip = false;
      UIOpen.LianXuPayViewShow?.();
    } else if (this.loginTip && pop === 0) {
      this.loginTip = false;
      EnterTipHelp.open(LOGIN_OFFER);
    }
  }
})();
