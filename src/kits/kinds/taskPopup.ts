import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { OfferRow } from '../../ui/widgets/OfferRow';
import { commandsOf } from '../events/eventCommands';
import { OfferPopupUI } from './OfferPopup.ui';
import { inOrder, type Offers, type OffersView } from './Offers';
import { hasSameRows } from './sameRows';
import { hasReadyTask, type Tasks, taskOffers } from './tasks';

const SECOND = 1000;

/** Tasks over a page that has something else to show. They keep their places while it is open. */
class TaskPopup extends UILayer<OfferPopupUI> implements OffersView {
  returns?: (() => void) | undefined;
  private ids: readonly number[];
  private readonly commands: ReadonlySet<number>;

  constructor(
    store: object,
    private readonly offers: Offers,
  ) {
    super(OfferPopupUI);
    this.keepForBattle = true;
    this.ids = inOrder(offers);
    this.commands = commandsOf(store);
  }

  override init(): void {
    super.init();
    this.draw();
    this.every(SECOND, () => {
      if (this.offers.ticks?.()) this.draw();
    });
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    if (this.commands.has(cmd)) this.draw();
  }

  override onEnter(): void {
    super.onEnter();
    this.returns?.();
    this.returns = undefined;
  }

  private draw(): void {
    if (this.offers.movesAtOnce || !hasSameRows(this.ids, this.offers.ids())) this.ids = inOrder(this.offers);
    const rows = this.ids.map((id) => this.offers.offer(id, this));
    UIHelp.fillList(this.ui.lst_offers, OfferRow, rows);
  }
}

export interface TaskWay {
  open(): void;
  /** One of the tasks can be claimed. */
  red(): boolean;
}

/** The tasks of an event whose page opens them with a button. */
export const taskPopup = (store: object, tasks: Tasks): TaskWay => ({
  open: () => new TaskPopup(store, taskOffers(tasks)).open(),
  red: () => hasReadyTask(tasks),
});
