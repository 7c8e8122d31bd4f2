import { say } from '../../../../core/data/registry/prompts';
import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { report, request } from '../../../../core/net/request';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { clock } from '../../../../engine';
import type { GC_1701, GC_1704, GC_1705, GC_1707, GC_1717 } from '../../../../proto';
import { ConfirmAnswer } from '../../../../ui/prompts/Confirm';
import { BrowserOpenHelp } from './BrowserOpenHelp';
import { WenjuanConfirm } from './WenjuanConfirm';

/** The player is taken to have filled in the page after this time. */
const FILLING_IN = 120_000;
const NONE = -1;

/** What the players get for taking part in things outside the game. */
export const PByunying = new (class PByunying extends Store {
  /** Presents that were given: for collecting the game, a new head, following and sharing. */
  IS_RECEIVED_AGAIN = false;
  IS_RECEIVED_NEW_HEAD = false;
  IS_RECEIVED_GUAN_ZHU = false;
  IS_RECEIVED_FK_SHARE = false;
  /** Friends who came by the player's invitation. */
  askInfo: GC_1704 | null = null;
  /** Rows of the messages that the player has subscribed to. */
  weiXinDingYueIds: readonly number[] = [];

  readonly openCollect = request(1701);
  readonly getCollectReward = request(1702);
  readonly openAsk = request(1704);
  readonly askGetReward = request(1705, 'id');
  readonly openNewHeadGift = request(1707);
  readonly GetNewHeadGift = request(1708);
  readonly GetGuanZhuReward = request(1714);
  readonly GetFK_Share_Reward = request(1715);
  readonly reqWeiXinDingYueIds = request(1717);
  private readonly subscribe = request(1718, 'id');
  /** Rows that wait to be confirmed by the server's list. */
  private subscribing: readonly number[] = [];

  /** Only the list tells whether it has worked, so it is asked for again. */
  readonly reqWeiXinDingYueUp = (ids: number[]): void => {
    this.subscribing = ids;
    this.subscribe(ids);
    this.reqWeiXinDingYueIds();
  };

  NDGC_1701({ received }: GC_1701): void {
    this.IS_RECEIVED_AGAIN = received;
  }

  NDGC_1702(): void {
    this.IS_RECEIVED_AGAIN = true;
  }

  NDGC_1704(info: GC_1704): void {
    this.askInfo = info;
  }

  NDGC_1705({ id }: GC_1705): void {
    this.askInfo?.getIds.push(id);
  }

  NDGC_1707({ received }: GC_1707): void {
    this.IS_RECEIVED_NEW_HEAD = received;
  }

  NDGC_1708(): void {
    this.IS_RECEIVED_NEW_HEAD = true;
  }

  NDGC_1714(): void {
    this.IS_RECEIVED_GUAN_ZHU = true;
  }

  NDGC_1715(): void {
    this.IS_RECEIVED_FK_SHARE = true;
  }

  NDGC_1717({ ids }: GC_1717): void {
    const isDone = this.subscribing.some((id) => ids.includes(id) && !this.weiXinDingYueIds.includes(id));
    this.weiXinDingYueIds = ids;
    this.subscribing = [];
    if (isDone) say(Lang.v('activityyunying', 'dingyue_1'));
  }

  /** What one account has begun isn't reported for the next. */
  override clear(): void {
    super.clear();
    clock.clearAll(this);
  }

  /** The questionnaire of today, a row of table `channel`, or -1. */
  getWenjuanId(): number {
    const today = ServerTime.getKaifuDay();
    const row = TableMng.getTB('channel').aIds.find((id) => {
      const [from = 0, to = 0] = TableMng.v_s('channel', id, 'day').split('_').map(Number);
      return from <= today && today <= to;
    });
    return row === undefined ? NONE : Number(row);
  }

  openKyWenjuan(): void {
    const id = this.getWenjuanId();
    if (id === NONE) {
      say(Lang.v('common', 'noWenjuan'));
      return;
    }
    WenjuanConfirm.show(Lang.v('common', 'wenjuan'), TableMng.v_s('channel', id, 'reward'), this, (answer) => {
      if (answer !== ConfirmAnswer.yes) return;
      BrowserOpenHelp.open(TableMng.v_s('channel', id, 'args'));
      clock.once(FILLING_IN, this, () => report(1700, {}));
    });
  }
})();
