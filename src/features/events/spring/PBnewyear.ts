/*
 * Holds the state of the New Year event. The first answer fills `info`, and later messages patch
 * it or replace entries in its lists. The ranking, the people at the bear, the last attacker and
 * the last draw's rewards stand beside `info`, each set by its own message. Pages listen for the
 * same message numbers and then read these fields, so a handler here has to run before they do.
 */
import { request, requestEach } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type {
  GC_4511,
  GC_4512,
  GC_4513,
  GC_4514,
  GC_4515,
  GC_4516,
  GC_4517,
  GC_4518,
  GC_4519,
  GC_4521,
  NewYearPeople,
} from '../../../proto';

/** New Year's Eve: nights, the bear at the village, four wishes, a ranking and packs. */
export const PBnewyear = new (class PBnewyear extends EventStore<GC_4511> {
  ranking: GC_4515 | null = null;
  /** Who stands before the bear, and who has gone at it last. */
  newYearPeoples: readonly NewYearPeople[] = [];
  rid = '';
  /** What the last draw has brought. */
  rew = '';

  readonly ask = request(4511);
  readonly reqDailyRew = request(4512, 'day');
  readonly reqTiaoZhan = request(4513);
  readonly repGetScore = requestEach(4514, 'target');
  readonly repRank = request(4515);
  readonly reqLuck = request(4516, 'num');
  readonly reqLuckRew = request(4517, 'id', 'param');
  readonly reqLiBao = request(4518, 'id');
  readonly reqOpenTiaoZhan = requestEach(4519);
  readonly reqExitTiaoZhan = requestEach(4520);

  NDGC_4511(info: GC_4511): void {
    this.opened(info);
  }

  NDGC_4512({ update }: GC_4512): void {
    // The old entry of the same day goes out before the new one comes in, or the day would stand
    // there twice. The new one lands at the end, so the list needn't be in order of days.
    const others = (this.info?.dayRew ?? []).filter(({ day }) => day !== update.day);
    this.patch({ dayRew: [...others, update] });
  }

  NDGC_4513(score: GC_4513): void {
    this.patch(score);
  }

  NDGC_4514(taken: GC_4514): void {
    this.patch(taken);
  }

  NDGC_4515(ranking: GC_4515): void {
    this.ranking = ranking;
  }

  NDGC_4516({ wishList, rew }: GC_4516): void {
    this.put('wishList', ...wishList);
    // An answer without rewards empties the field, or the page would show those of the draw
    // before.
    this.rew = rew ?? '';
  }

  NDGC_4517({ update }: GC_4517): void {
    this.put('wishList', update);
  }

  NDGC_4518({ oneGift }: GC_4518): void {
    this.put('giftList', oneGift);
  }

  NDGC_4519({ allPeople }: GC_4519): void {
    this.newYearPeoples = allPeople;
  }

  NDGC_4521({ rid }: GC_4521): void {
    this.rid = rid;
  }
})();
