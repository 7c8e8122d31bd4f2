/*
 * Lists the invitations that the room kind reports and sends the player's answers back through its
 * requests. The rows are built anew by the drawing given to shows; a refusal leaves the view open
 * for the other invitations, while accepting one closes it.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { showPeople } from '../../../kits/people/PersonList';
import { limitText } from './CreateRoomView';
import type { RoomKind } from './RoomKind';
import { RoomView } from './RoomView';
import type { ApplyUI } from './room.ui';

/** Rooms that would like to have the player. */
export class ApplyView extends RoomView<ApplyUI> {
  constructor(kind: RoomKind) {
    super(kind, 'ApplyView');
  }

  static create(kind: RoomKind): void {
    new ApplyView(kind).open();
  }

  override init(): void {
    super.init();
    // Called without a room, refuse turns down the whole list.
    UIHelp.AddClick(this.ui.btn_all, this, () => this.kind.ask.refuse(), [], true);
    this.shows(() => this.draw());
  }

  private draw(): void {
    const { ask } = this.kind;
    // The person's fields pass through unchanged; the chapter and the power limit are joined into
    // the row's figure.
    const rows = this.kind.invitations().map((invitation) => {
      const { room, place, limit } = invitation;
      return {
        ...invitation,
        figure: `${place}　${limitText(limit)}`,
        deeds: [
          { label: '不去', press: () => ask.refuse(room) },
          { label: '同去', press: () => this.accept(room) },
        ],
      };
    });
    showPeople(this.ui, rows);
  }

  private accept(room: string): void {
    this.kind.ask.accept(room);
    this.close();
  }
}
