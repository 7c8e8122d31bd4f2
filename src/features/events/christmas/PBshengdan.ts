/*
 * Keeps the state of the Christmas event in a single shared object and defines its requests.
 * Replies reach the NDGC_ methods, which store what they bring, and windows such as CardBoard read
 * it from there.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type {
  GC_5371,
  GC_5372,
  GC_5373,
  GC_5374,
  GC_5376,
  GC_5378,
  XMasExchangeCardInfo,
  XmasPackInfo,
} from '../../../proto';

/** The first snow knocks: a present each night, cards to collect and to exchange, a ranking and packs. */
export const PBshengdan = new (class PBshengdan extends EventStore<GC_5371> {
  /** What the last draw brought. */
  drawn = '';
  /**
   * Stays null until the first 5372 arrives.
   */
  ranking: GC_5372 | null = null;
  /** The offers on the board. */
  cardList: readonly XMasExchangeCardInfo[] = [];

  readonly ask = request(5371);
  readonly reqRank = request(5372);
  readonly reqCardDown = request(5373, 'tradeId');
  readonly reqCard = request(5374);
  /**
   * Arguments go in the order of these names: CardDeal passes the given card, then the wanted one.
   */
  readonly reqCardUp = request(5375, 'cardId', 'targetCardId');
  readonly reqCardRun = request(5376, 'tradeId', 'rid');
  readonly reqBag = request(5377, 'packId');
  readonly reqImageUp = request(5378, 'type');
  readonly reqImageAward = request(5379);
  readonly reqLoginAward = request(5380, 'id');

  packOf(id: number): XmasPackInfo | undefined {
    // Undefined without an info as well as for an unknown id.
    return this.info?.packInfos.find(({ packId }) => packId === id);
  }

  NDGC_5371(info: GC_5371): void {
    this.opened(info);
  }

  NDGC_5372(ranking: GC_5372): void {
    this.ranking = ranking;
  }

  NDGC_5373({ isSucc, tradeId }: GC_5373): void {
    // A refused removal leaves the offer on the board.
    if (isSucc) this.takeDown(tradeId);
  }

  NDGC_5374({ exchangeInfos }: GC_5374): void {
    // Replaces the whole list, it doesn't add to it.
    this.cardList = exchangeInfos;
  }

  NDGC_5376({ tradeId }: GC_5376): void {
    this.takeDown(tradeId);
  }

  NDGC_5378({ reward }: GC_5378): void {
    this.drawn = reward;
  }

  private takeDown(id: number): void {
    // Builds a new list, so one already handed out stays unchanged. An unknown id removes nothing.
    this.cardList = this.cardList.filter(({ tradeId }) => tradeId !== id);
  }
})();
