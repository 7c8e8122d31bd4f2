/*
 * Keeps the latest server messages about the battle and offers the requests that players send.
 * Message 1450 is the base: it sets the camp, the scores and the time of the last comment, and
 * then opens the battle through UIOpen. Messages 1454 and 1456 only patch that base and are
 * dropped while there is none. QlfgameClock reads the start time from it.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { Store } from '../../../core/data/Store';
import { TableMng } from '../../../core/data/TableMng';
import { request, requestEach } from '../../../core/net/request';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import type { GC_1450, GC_1451, GC_1454, GC_1456, GC_1457, GC_1459 } from '../../../proto';

/** Row of table `qlf_const`. */
const COMMENT_PAUSE = 6;

/** The battle of two camps, as the server tells it. */
export const PBqlfgame = new (class PBqlfgame extends Store {
  msg_1450: GC_1450 | null = null;
  msg_1457: GC_1457 | null = null;
  msg_1459: GC_1459 | null = null;
  /** When the player commented last, in server seconds. */
  chatCdTime = 0;
  autoTipEnter = false;

  readonly askEnterQLF = requestEach(1450);
  readonly useToolsCall = request(1453, 'itemId');
  /** Takes the command of the own camp. */
  readonly zhihui = request(1456);
  readonly viewRank = request(1457);
  readonly exitScn = requestEach(1458);
  private readonly comment = request(1451, 'content');

  protected override keep() {
    return ['autoTipEnter'] as const;
  }

  /**
   * Falls back to camp 1 both before message 1450 and for a camp id of 0, so the result doesn't
   * prove that the camp is known.
   */
  getMyCamp(): number {
    return this.msg_1450?.myCampId || 1;
  }

  /**
   * Sending doesn't start the pause; that happens when the server reports the own comment in 1451.
   */
  sendDM(text: string): void {
    const refusal = this.whyNoComment();
    if (refusal) say(refusal);
    else this.comment(text);
  }

  /** Why the player can't comment now; "" when he can. */
  whyNoComment(): string {
    const pause = TableMng.v_n('qlf_const', COMMENT_PAUSE, 'args');
    // With a pause of 10, a comment at second 100 and the clock at 104, 10 - 4 = 6 seconds are
    // left.
    const left = pause - (ServerTime.GetServerTimeSec() - this.chatCdTime);
    return left > 0 ? GameUtil.format(Lang.v('qlfgame', 'kejixfs'), left) : '';
  }

  NDGC_1450(message: GC_1450): void {
    this.msg_1450 = message;
    this.chatCdTime = message.chatCdTime;
    // Comes last, so that whatever opens finds the message already stored.
    UIOpen.SgameLight?.();
  }

  NDGC_1451({ rid }: GC_1451): void {
    if (PBrole.isSelf(rid)) this.chatCdTime = ServerTime.GetServerTimeSec();
  }

  NDGC_1454({ campScore1, campScore2 }: GC_1454): void {
    if (this.msg_1450) Object.assign(this.msg_1450, { campScore1, campScore2 });
  }

  NDGC_1456({ commander }: GC_1456): void {
    // A message without a commander leaves the earlier one in place.
    if (this.msg_1450 && commander) this.msg_1450.commander = commander;
  }

  NDGC_1457(message: GC_1457): void {
    this.msg_1457 = message;
  }

  NDGC_1459(message: GC_1459): void {
    this.msg_1459 = message;
  }
})();

/**
 * Adds the type only; the provide call below registers the object at run time.
 */
declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBqlfgame: typeof PBqlfgame;
  }
}
provide('PBqlfgame', PBqlfgame);
