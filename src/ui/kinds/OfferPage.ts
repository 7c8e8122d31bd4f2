import type { Claim } from '../../defs/Claim';
import { PageView } from '../events/PageView';
import { UIHelp } from '../framework/UIHelp';
import { type Offer, OfferRow } from '../widgets/OfferRow';
import { OfferPageUI } from './OfferPage.ui';

/** Kinds of ornaments on the rows of an event. */
const ORNAMENTS = 4;

/** Where offers are shown. */
export interface OffersView {
  /** Runs once when the player comes back from where an offer has led him. */
  returns?: (() => void) | undefined;
}

/** What a list of offers shows: packs, tasks, steps of a sum. */
export interface Offers {
  ids(): readonly number[];
  claim(id: number): Claim;
  /** Where a row stands among those of the same state; its id unless told otherwise. */
  rank?(id: number): number;
  /** The place of a row in the whole list, when its state alone doesn't decide. */
  group?(claim: Claim): number;
  offer(id: number, view: OffersView): Offer;
  /** Some of them tell times that run. */
  ticks?(): boolean;
  /** Put in order once for the life of the window. */
  readonly sortsOnce?: boolean;
  /** Said when there is nothing. */
  readonly empty?: string;
}

/** A page with a list of offers. They keep their places while it stays on the screen. */
export class OfferPage extends PageView<OfferPageUI> implements OffersView {
  returns?: (() => void) | undefined;
  private ids: number[] = [];

  constructor(private readonly offers: Offers) {
    super(OfferPageUI);
  }

  override createNode(): void {
    super.createNode();
    this.grow(this.ui.lst_offers);
  }

  override order(): void {
    if (this.offers.sortsOnce && this.ids.length > 0) return;
    this.ids = inOrder(this.offers);
  }

  override onEnter(): void {
    super.onEnter();
    this.returns?.();
    this.returns = undefined;
  }

  override updateTime(): void {
    if (this.offers.ticks?.()) this.draw();
  }

  draw(): void {
    const { offers, ids, window } = this;
    const rows = ids.map(
      (id, index): Offer => ({
        paper: window.art(`row${(index % ORNAMENTS) + 1}.png`),
        ...offers.offer(id, this),
      }),
    );
    UIHelp.fillList(this.ui.lst_offers, OfferRow, rows);
    this.ui.lb_empty.visible = ids.length === 0;
    this.ui.lb_empty.text = offers.empty ?? '';
  }
}

export function inOrder({ ids, claim, rank = (id) => id, group = (state) => state }: Offers): number[] {
  return [...ids()].sort((a, b) => group(claim(a)) - group(claim(b)) || rank(a) - rank(b));
}
