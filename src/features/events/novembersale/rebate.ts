/*
 * Builds the page that gives rewards for ingots spent, step by step. claimOf weighs the store's
 * costNum and costIds against a step's goal; the red dot, the offer and its press all go by that
 * result. The goal comes from the table as an item string, whose number counts.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import type { EventPage, PageOptions } from '../../../kits/events/EventRecord';
import type { OfferPage } from '../../../kits/kinds/OfferPage';
import type { Offers, OffersView } from '../../../kits/kinds/Offers';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { idsOf, rows, textOf } from '../../../ui/widgets/rows';
import { PBact231111 as store } from './PBact231111';

const STEPS = rows('shuang11cost');
const GREEN = '#27693c';
const RED = '#a62e24';

/** The steps are written as things: so many ingots. */
const goalOf = (id: number): number => ItemCreateHelp.createItemByString(textOf(STEPS, id, 'cost')).num;

function claimOf(id: number): Claim {
  // Asked first, since costNum still reaches the goal after the reward is taken and the step would
  // otherwise look ready again.
  if (store.info?.costIds.includes(id)) return Claim.done;
  return (store.info?.costNum ?? 0) >= goalOf(id) ? Claim.ready : Claim.open;
}

/** Rice for what was spent; a step still ahead leads to the cart. */
export function rebate(page: PageOptions, shop: number): EventPage {
  const offer = (id: number, view: OffersView) => {
    const claim = claimOf(id);
    const goal = goalOf(id);
    // Capped at the goal: 500 spent on a step of 300 reads 300/300.
    const spent = Math.min(goal, store.info?.costNum ?? 0);
    return {
      name: GameUtil.format(textOf(STEPS, id, 'desc'), goal),
      rewards: textOf(STEPS, id, 'reward'),
      claim,
      note: claim === Claim.done ? '' : `${HtmlText.font(spent, spent >= goal ? GREEN : RED)}/${goal}`,
      ...(claim === Claim.open ? { label: Lang.v('act2311', 'goto') } : {}),
      // A ready step claims; in the other states the press leads to the shop page. The view's
      // window is touched only then, not while the offer is built.
      press: () => (claim === Claim.ready ? store.reqLeiJiRew(id) : (view as OfferPage).window.go(shop)),
    };
  };
  const offers: Offers = { ids: () => idsOf(STEPS), claim: claimOf, offer };
  return {
    tab: '返礼',
    sign: 'scales',
    // Stands before the spread, so a red given in page would win over this one.
    red: () => idsOf(STEPS).some((id) => claimOf(id) === Claim.ready),
    ...page,
    make: async () => new (await import('../../../kits/kinds/OfferPage')).OfferPage(offers),
  };
}
