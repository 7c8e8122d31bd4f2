import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { Claim } from '../../defs/Claim';
import { type Chests, readyChests } from '../../ui/widgets/Chests';
import type { Offer } from '../../ui/widgets/OfferRow';
import { idsOf, textIfAny, textOf } from '../../ui/widgets/rows';
import type { EventPage, PageOptions } from '../events/EventRecord';
import type { Offers } from './Offers';

/** Steps of one number, such as what was spent or drawn. Columns: `point`, `reward`. */
export interface Steps extends Chests {
  /** What a step asks for, with {0} for its value. */
  readonly text: string | ((id: number) => string);
  /** Leads to where the number grows. */
  go?(): void;
  /** The number shown stops at the step. */
  readonly isCapped?: boolean;
  /** Stands above the list: how far the number has come. */
  total?(): string;
  /** They take their new places as soon as something happens. */
  readonly movesAtOnce?: boolean;
}

const REACHED_INK = '#27693c';
const OPEN_INK = '#a62e24';

function claimOf(steps: Steps, id: number): Claim {
  if (steps.taken().includes(id)) return Claim.done;
  if (steps.value() >= Number(textIfAny(steps, id, 'point'))) return Claim.ready;
  return steps.go ? Claim.open : Claim.locked;
}

export function stepOffer(steps: Steps, id: number): Offer {
  const claim = claimOf(steps, id);
  const point = Number(textIfAny(steps, id, 'point'));
  const value = steps.isCapped ? Math.min(point, steps.value()) : steps.value();
  const text = typeof steps.text === 'string' ? steps.text : steps.text(id);
  return {
    name: GameUtil.format(text, point),
    rewards: textOf(steps, id, 'reward'),
    claim,
    note: claim === Claim.done ? '' : `${HtmlText.font(value, value >= point ? REACHED_INK : OPEN_INK)}/${point}`,
    ...(claim === Claim.open ? { label: Lang.v('activity', 'btn_qw') } : {}),
    press: () => (claim === Claim.ready ? steps.claim(id) : steps.go?.()),
  };
}

/** A list of steps: those to claim first, then in the order of the table. */
export function steps(page: PageOptions, options: Steps): EventPage {
  const offers: Offers = {
    ids: () => idsOf(options),
    claim: (id) => claimOf(options, id),
    offer: (id) => stepOffer(options, id),
    ...(options.movesAtOnce ? { movesAtOnce: true } : {}),
    ...(options.total ? { head: options.total } : {}),
  };
  return {
    tab: '累计',
    sign: 'chest',
    red: () => readyChests(options).length > 0,
    ...page,
    make: async () => new (await import('./OfferPage')).OfferPage(offers),
  };
}
