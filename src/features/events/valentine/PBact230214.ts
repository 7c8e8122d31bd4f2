/*
 * Holds what the server tells about the flower event. Requests leave through the fields made by
 * request, and each NDGC_ method takes the message of its number and writes it into the state
 * inherited from CharmStore. Messages 5465, 5469, 5470 and 5471 have no request here, so they must
 * be handled whenever they come.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { request } from '../../../core/net/request';
import { CharmStore } from '../../../kits/kinds/CharmStore';
import { showFlowers } from '../../../kits/kinds/FlowerEffect';
import type {
  GC_5461,
  GC_5462,
  GC_5463,
  GC_5464,
  GC_5465,
  GC_5466,
  GC_5467,
  GC_5468,
  GC_5469,
  GC_5470,
} from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { rows, textOf } from '../../../ui/widgets/rows';

const SENT = 0;

/** Flowers that speak for those who can't. */
export const PBact230214 = new (class PBact230214 extends CharmStore<GC_5461> {
  readonly ask = request(5461);
  readonly req2302ZhuanPang = request(5462, 'type');
  readonly req2302Rank = request(5463);
  readonly req2302Report = request(5464);
  readonly req2302getXuBao = request(5466, 'id');
  readonly req2302ZengSon = request(5467, 'cnt', 'playerId');
  readonly req2302Friend = request(5468);

  NDGC_5461(info: GC_5461): void {
    this.opened(info);
  }

  /**
   * The message's pool is kept as poolVal. Ids and items of a draw are stored together, so that
   * they belong to the same draw.
   */
  NDGC_5462({ freeCnt, pool, ids, rewards }: GC_5462): void {
    this.patch({ freeCnt, poolVal: pool });
    this.drawn = { ids, items: rewards };
  }

  NDGC_5463({ rankList, myRank }: GC_5463): void {
    this.ranked(rankList, myRank);
    // Without a rank of one's own the message has no count, and the one known so far stays.
    if (myRank) this.patch({ charmCnt: myRank.charmCnt });
  }

  NDGC_5464({ recordList }: GC_5464): void {
    this.records = recordList;
  }

  NDGC_5465({ statues, charmCnt }: GC_5465): void {
    this.patch({ statues, charmCnt });
  }

  NDGC_5466({ id }: GC_5466): void {
    this.claimedStep(id);
    // The answer names just the row, so the presents to show are read from the table.
    const rewards = textOf(rows('xh_xbjl'), id, 'mlreward');
    UIOpen.GoodsFlyMoreShow?.(ItemCreateHelp.itemsIn(rewards));
  }

  NDGC_5467({ result }: GC_5467): void {
    // With another result nothing was given, and the state stays as it was.
    if (result === SENT) this.gave();
  }

  NDGC_5468({ giveFriends }: GC_5468): void {
    this.friends = giveFriends;
  }

  NDGC_5469({ charmCnt }: GC_5469): void {
    this.patch({ charmCnt });
  }

  NDGC_5470({ giftRecRed }: GC_5470): void {
    this.patch({ giftRecRed });
  }

  NDGC_5471(): void {
    showFlowers();
  }
})();
