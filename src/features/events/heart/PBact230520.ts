/*
 * Keeps the state of the knot event: draws, ranks, gifts between friends and packs. The reply 5241
 * opens the store and the later ones change it, partly by patching the info and partly through
 * fields and methods of `CharmStore`, such as `drawn`, `records` and `gave`. The pages reach the
 * server through the requests listed first.
 */
import { request } from '../../../core/net/request';
import { CharmStore } from '../../../kits/kinds/CharmStore';
import { showFlowers } from '../../../kits/kinds/FlowerEffect';
import type { GC_5241, GC_5242, GC_5243, GC_5244, GC_5245, GC_5246, GC_5247, GC_5248, GC_5250 } from '../../../proto';

/** Knots for those whose tongue is tied. */
export const PBact230520 = new (class PBact230520 extends CharmStore<GC_5241> {
  readonly ask = request(5241);
  readonly reqXuBao = request(5242, 'type');
  readonly reqCharmRank = request(5243);
  readonly reqGiftRec = request(5244);
  readonly reqXunBaoRew = request(5245, 'id');
  readonly reqZengSong = request(5246, 'cnt', 'playerId');
  readonly reqFriends = request(5247);
  readonly reqLiBao = request(5250, 'id');

  /** Who doesn't want to see the light run is asked only once. */
  protected override keep() {
    // `as const` keeps the literal name of the field in the type; without it the type would be a
    // list of plain strings.
    return ['skipsShow'] as const;
  }

  NDGC_5241(info: GC_5241): void {
    this.opened(info);
  }

  /**
   * The reply calls the value `pool`, the info `poolVal`, so it has to be renamed here. The prizes
   * go to `drawn`, outside the info.
   */
  NDGC_5242({ freeCnt, pool, ids, rewards }: GC_5242): void {
    this.patch({ freeCnt, poolVal: pool });
    this.drawn = { ids, items: rewards };
  }

  NDGC_5243({ rankList, myRank }: GC_5243): void {
    this.ranked(rankList, myRank);
  }

  NDGC_5244({ recordList }: GC_5244): void {
    this.records = recordList;
  }

  NDGC_5245({ id }: GC_5245): void {
    this.claimedStep(id);
  }

  /**
   * One gift changes two numbers: the player's own charm in the info, and that of the player with
   * `playerId`.
   */
  NDGC_5246({ charmCnt, playerId, playerCharm }: GC_5246): void {
    this.patch({ charmCnt });
    this.gave(playerId, playerCharm);
  }

  NDGC_5247({ giveFriends }: GC_5247): void {
    this.friends = giveFriends;
  }

  NDGC_5248({ giftRecRed }: GC_5248): void {
    this.received(giftRecRed);
  }

  /**
   * This reply brings no data and leaves the store alone; it just starts the flowers.
   */
  NDGC_5249(): void {
    showFlowers();
  }

  NDGC_5250({ gift }: GC_5250): void {
    this.put('giftList', gift);
  }
})();
