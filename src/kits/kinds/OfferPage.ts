import { type Offer, OfferRow } from '../../ui/widgets/OfferRow';
import { StepBar } from '../../ui/widgets/StepBar';
import { PageView } from '../events/PageView';
import { OfferPageUI } from './OfferPage.ui';
import { inOrder, type Offers, type OffersView } from './Offers';
import { hasSameRows } from './sameRows';

/** How much lower the list begins below a line of its own. */
const HEAD = 62;
/** The bar of chests, and how much lower the list begins. */
const STEPS = { x: 44, y: 13, length: 686, room: 180 };
/** From one offer to the next. */
const PITCH = 200;

/** A page with a list of offers. They keep their places while it stays on the screen. */
export class OfferPage extends PageView<OfferPageUI> implements OffersView {
  returns?: (() => void) | undefined;
  private ids: number[] = [];
  private steps: StepBar | undefined;

  constructor(private readonly offers: Offers) {
    super(OfferPageUI);
  }

  override createNode(): void {
    super.createNode();
    const { sp_steps } = this.ui;
    const { chests } = this.offers;
    if (this.offers.head) this.leaveRoom(HEAD);
    sp_steps.visible = chests !== undefined;
    if (!chests) return;
    this.steps = sp_steps.addChild(new StepBar(STEPS.length, chests)).pos(STEPS.x, STEPS.y);
    this.leaveRoom(STEPS.room);
  }

  private leaveRoom(height: number): void {
    this.ui.lst_offers.y += height;
    this.ui.lst_offers.height -= height;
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

  private offerAt(index: number): Offer {
    return { paper: this.rowPaper(index), ...this.offers.offer(this.ids[index]!, this) };
  }

  draw(): void {
    if (this.offers.movesAtOnce || !hasSameRows(this.ids, this.offers.ids())) this.ids = inOrder(this.offers);
    const { offers, ids } = this;
    const { img_painting, lst_offers } = this.ui;
    lst_offers.cellClass = OfferRow;
    // Only what is seen is written.
    lst_offers.renderHandler = (row, index) => (row as OfferRow).refreshData(this.offerAt(index));
    lst_offers.array = [...ids];
    this.steps?.update();
    this.ui.lb_head.text = offers.head?.() ?? '';
    this.ui.lb_empty.visible = ids.length === 0;
    this.ui.lb_empty.text = offers.empty ?? '';
    if (ids.length > 0) this.hangPainting(img_painting, lst_offers, ids.length * PITCH);
  }
}
