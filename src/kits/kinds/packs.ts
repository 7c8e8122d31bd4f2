import { VexGlobal } from '../../core/host/VexGlobal';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { Claim } from '../../defs/Claim';
import { CommonHelp } from '../../state/CommonHelp';
import type { Offer } from '../../ui/widgets/OfferRow';
import { idsOf, numberOf, type Rows, textIfAny, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import { inOrder, type Offers, type Weights, weigh } from './Offers';

interface Bought {
  readonly bought?: number | undefined;
  readonly taken?: number | undefined;
  /** Where the server decides itself. */
  readonly state?: Claim;
}

/** Packs for money or for nothing. Columns: `mingc` name, `jiangl` rewards, `xiangou` limit, `chongzid` product. */
export interface Packs extends Rows<'jiangl' | 'xiangou' | 'chongzid'> {
  record(id: number): Bought | undefined;
  claim(id: number): void;
  /** The limit holds for a day. */
  readonly isDaily?: boolean | ((id: number) => boolean);
  /** Only those that are done leave their places. */
  readonly doneLast?: boolean;
  readonly weights?: Weights;
  readonly sortsOnce?: boolean;
  /** Where a pack stands among those of the same state; by default its id tells. */
  readonly rank?: (id: number) => number;
  /** A free pack neither rises nor lights the tab. */
  readonly quietFree?: boolean;
  /** A free pack lights the tab, but doesn't rise. */
  readonly freeStays?: boolean;
  /** Free packs are to be taken like the others, and don't say that they are free. */
  readonly takesFree?: boolean;
  /** Prices stand with the sign of the currency: "￥6" in place of "6元". */
  readonly hasSign?: boolean;
  /** Who has bought more than the limit sees by how much. */
  readonly tellsSurplus?: boolean;
  /** Free packs can be taken as often as their limit says. */
  readonly freeRepeats?: boolean;
  readonly ribbon?: (id: number) => string;
  /** In place of "limit": "weekly limit". */
  readonly limitWord?: (id: number) => string;
  /** The name of a pack whose row has none. */
  readonly nameOf?: (id: number) => string;
  /** Why a pack can't be had yet; "" when it can. */
  readonly lock?: (id: number) => string;
}

const NO_LIMIT = -1;

/** How often a pack was bought and taken; the events' answers have three names for it. */
type BoughtAnswer =
  | { readonly buyCnt: number; readonly getCnt: number }
  | { readonly buyCnt: number; readonly claimedCnt: number }
  | { readonly buy: number; readonly obtain: number };

export function boughtPack(pack: BoughtAnswer | undefined): Bought | undefined {
  if (!pack) return undefined;
  if ('obtain' in pack) return { bought: pack.buy, taken: pack.obtain };
  return { bought: pack.buyCnt, taken: 'getCnt' in pack ? pack.getCnt : pack.claimedCnt };
}

function packClaim(packs: Packs, id: number): Claim {
  if (packs.lock?.(id)) return Claim.locked;
  const { bought = 0, taken = 0, state } = packs.record(id) ?? {};
  if (state !== undefined) return state;
  const limit = numberOf(packs, id, 'xiangou');
  if (numberOf(packs, id, 'chongzid') <= 0) return taken < (packs.freeRepeats ? limit : 1) ? Claim.ready : Claim.done;
  if (limit !== NO_LIMIT && taken >= limit) return Claim.done;
  return bought > taken ? Claim.ready : Claim.open;
}

const isFree = (packs: Rows<'chongzid'>, id: number) => numberOf(packs, id, 'chongzid') <= 0;

/** A pack whose state the server keeps: 0 for sale, 1 to take, 2 done. What has no product can't be bought. */
export function keptPack(packs: Rows<'chongzid'>, id: number, status: number, isOver: boolean): Claim {
  if (status === 1) return Claim.ready;
  if (isOver || status > 1) return Claim.done;
  return isFree(packs, id) ? Claim.locked : Claim.open;
}

/** What the first events of the year have in common: the server says of each pack how it stands and how many are left. */
export const keptPacks = (
  rows: Rows<'xiangou' | 'chongzid'>,
  find: (id: number) => { readonly status: number; readonly left: number } | undefined,
): Pick<Packs, 'doneLast' | 'sortsOnce' | 'takesFree' | 'hasSign' | 'record'> => ({
  doneLast: true,
  sortsOnce: true,
  takesFree: true,
  hasSign: true,
  record: (id) => {
    const pack = find(id);
    if (!pack) return undefined;
    const { status, left } = pack;
    return { bought: numberOf(rows, id, 'xiangou') - left, state: keptPack(rows, id, status, left <= 0) };
  },
});

/** "6元" */
const priceInYuan = (product: number): string =>
  GameUtil.format(Lang.v('act2307', 'money'), CommonHelp.PayMoney(product));

function labelOf({ takesFree, hasSign }: Packs, product: number, claim: Claim): string | undefined {
  if (claim === Claim.ready) return product > 0 || takesFree ? undefined : Lang.v('act2307', 'free');
  return product > 0 && !hasSign ? priceInYuan(product) : undefined;
}

function noteOf(packs: Packs, id: number): string {
  const limit = numberOf(packs, id, 'xiangou');
  const free = isFree(packs, id);
  if ((free && !packs.freeRepeats) || limit === NO_LIMIT) return '';
  const { isDaily } = packs;
  const daily = typeof isDaily === 'function' ? isDaily(id) : isDaily;
  const { bought = 0, taken = 0 } = packs.record(id) ?? {};
  const rest = limit - (free ? taken : bought);
  const left = packs.tellsSurplus ? rest : Math.max(0, rest);
  const word = packs.limitWord?.(id) ?? Lang.v('act2307', daily && limit > 0 ? 'rxg' : 'xiangou');
  return `${word} ${left}/${limit}`;
}

function packOffer(packs: Packs, id: number): Offer {
  const product = numberOf(packs, id, 'chongzid');
  const claim = packClaim(packs, id);
  const waits = claim === Claim.ready;
  const label = labelOf(packs, product, claim);
  return {
    name: packs.nameOf?.(id) ?? textIfAny(packs, id, 'mingc'),
    rewards: textOf(packs, id, 'jiangl'),
    claim,
    note: packs.lock?.(id) || (claim === Claim.done && packs.doneLast ? '' : noteOf(packs, id)),
    ...(packs.ribbon ? { ribbon: packs.ribbon(id) } : {}),
    ...(product > 0 ? { product } : {}),
    ...(label ? { label } : {}),
    press: () => (waits || product <= 0 ? packs.claim(id) : VexGlobal.Pay(product)),
  };
}

function offersOf(packs: Packs): Offers {
  const { doneLast, weights, quietFree, freeStays, sortsOnce } = packs;
  return {
    ids: () => idsOf(packs),
    claim: (id) => {
      const claim = packClaim(packs, id);
      return claim === Claim.ready && (quietFree || freeStays) && isFree(packs, id) ? Claim.open : claim;
    },
    rank: (id) => packs.rank?.(id) ?? (weights ? weigh(weights, id, packClaim(packs, id)) : id),
    ...(doneLast ? { group: (state: Claim) => Number(state === Claim.done) } : {}),
    ...(weights ? { group: () => 0 } : {}),
    ...(sortsOnce ? { sortsOnce } : {}),
    offer: (id) => packOffer(packs, id),
  };
}

/** The packs of an event. */
export function packs(page: PageOptions, options: Packs): EventPage {
  const offers = offersOf(options);
  return {
    tab: '礼包',
    sign: 'gift',
    red: () =>
      idsOf(options).some(
        (id) => packClaim(options, id) === Claim.ready && !(options.quietFree && isFree(options, id)),
      ),
    ...page,
    make: async () => new (await import('./OfferPage')).OfferPage(offers),
  };
}

/** The ids in the order in which the page shows them. */
export const packOrder = (options: Packs): number[] => inOrder(offersOf(options));
