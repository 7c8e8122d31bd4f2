/*
 * Lists people who could fill an empty seat, sorted under four tabs. Choosing a tab only sends a
 * request through the room kind; drawing later reads whatever guests the kind holds, so request
 * and display meet only in the kind's state. Each guest becomes a row whose button asks him at
 * once, or asks the player to confirm first when he has a price.
 */
import { ask } from '../../../core/data/registry/prompts';
import { LOGIN } from '../../../core/net/commands';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { Button } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { type ListedPerson, showPeople } from '../../../kits/people/PersonList';
import type { Guest, RoomKind } from './RoomKind';
import { RoomView } from './RoomView';
import type { InviteUI } from './room.ui';

const TABS = [0, 1, 2, 3] as const;

/** Somebody for an empty seat. */
export class InviteView extends RoomView<InviteUI> {
  private tab = 0;

  constructor(kind: RoomKind) {
    super(kind, 'InviteView');
  }

  static create(kind: RoomKind): void {
    new InviteView(kind).open();
  }

  override init(): void {
    super.init();
    for (const tab of TABS) UIHelp.AddClick(this.buttonOf(tab), this, this.choose, [tab]);
    // Fetches tab 0 again and scrolls back to the top; `choose` shows this button on tab 0 only.
    UIHelp.AddClick(this.ui.btn_fresh, this, this.choose, [0], true);
    // The tab is read when the login comes, so the list in view is the one requested again.
    this.hear(LOGIN, () => this.kind.ask.guests(this.tab));
    this.choose(0);
    this.shows(() => this.draw());
  }

  private buttonOf(tab: number): Button {
    // The layout must hold `btn_type_0` to `btn_type_3`, one for each entry of `TABS`; the `!`
    // hides a missing one from the type check.
    return this.ui.named<Button>(`btn_type_${tab}`)!;
  }

  private choose(tab: number): void {
    this.tab = tab;
    for (const other of TABS) {
      this.buttonOf(other).selected = other === tab;
      // The chosen tab takes no mouse input, so pressing it again cannot repeat its request.
      this.buttonOf(other).mouseEnabled = other !== tab;
    }
    this.ui.btn_fresh.visible = tab === 0;
    this.ui.lst_people.scrollTo(0, 0);
    this.kind.ask.guests(tab);
  }

  /** Without a room there is no seat to fill. */
  private draw(): void {
    // Null guests are passed on as null, not as an empty list, so the list can tell "not answered
    // yet" from "nobody there".
    if (this.kind.seats()) showPeople(this.ui, this.kind.guests()?.map(rowOf) ?? null);
    else this.close();
  }
}

function rowOf(guest: Guest): ListedPerson {
  const { isOnline, isAsked, price } = guest;
  return {
    ...guest,
    state: isOnline === undefined ? undefined : { text: isOnline ? '在线' : '离线', isHere: isOnline },
    mark: isAsked ? '已相邀' : '',
    deeds: [{ label: price ? '雇请' : '邀请', press: () => invite(guest) }],
  };
}

function invite(guest: Guest): void {
  if (guest.isAsked) return;
  if (!guest.price) {
    guest.ask();
    return;
  }
  // The middle part is skipped: '3_1001_20' gives type '3' and count '20' for the question.
  const [type, , count] = guest.price.split('_');
  ask(null, GameUtil.format(Lang.v('qunxiahuicui', 'yaoqing'), type, count), () => guest.ask());
}
