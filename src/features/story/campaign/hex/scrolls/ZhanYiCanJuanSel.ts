/*
 * Lets the player take one of the scrolls offered by an event, or leave without choosing. A tap on
 * a card only moves the selection and fills the list again; the request itself goes out from the
 * card. The answer arrives as command 5005, which marks the choice and closes the layer.
 */
import { EventMng } from '../../../../../core/data/registry/EventMng';
import { UIHelp } from '../../../../../framework/UIHelp';
import { UILayer } from '../../../../../framework/UILayer';
import { ZhanYiHelp } from '../ZhanYiHelp';
import { ZhanYiCanJuanSelUI } from './ZhanYiCanJuanSel.ui';
import { ZhanYiCanJuanSelItem } from './ZhanYiCanJuanSelItem';

/** After a fight the player takes one of a few scrolls. */
export class ZhanYiCanJuanSel extends UILayer<ZhanYiCanJuanSelUI> {
  /** At first the middle one of three. */
  private index = 1;
  /**
   * Has to be set before close, which reads it to tell listeners whether a scroll was taken or the
   * layer was merely left.
   */
  private isChosen = false;

  constructor(private readonly eventId: number) {
    super(ZhanYiCanJuanSelUI);
  }

  static create(eventId: number): void {
    new ZhanYiCanJuanSel(eventId).open();
  }

  override init(): void {
    super.init();
    this.hear(5005, () => {
      this.isChosen = true;
      this.close();
    });
    const { list_item, btn_box } = this.ui;
    list_item.selectable = true;
    list_item.selectHandler = (index: number) => {
      this.index = index;
      this.show();
    };
    this.show();
    UIHelp.AddClick(btn_box, this, this.close);
  }

  private show(): void {
    const { eventId } = this;
    const offers = ZhanYiHelp.getBattleZjEvent(eventId)?.toChose ?? [];
    // Keeps the selection inside a shorter list: a single offer selects index 0. With no offers it
    // is -1, which matches no row.
    const selected = Math.min(this.index, offers.length - 1);
    const rows = offers.map((id, index) => ({ eventId, id, isSelected: index === selected }));
    UIHelp.fillList(this.ui.list_item, ZhanYiCanJuanSelItem, rows);
  }

  override close(): void {
    super.close();
    EventMng.instance.event(this.isChosen ? EventMng.ZhanYiCanJuanMove : EventMng.ZhanYiCanJuanSelClose);
  }
}
