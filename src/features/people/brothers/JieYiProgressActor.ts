/*
 * Keeps one place at the ceremony: a view with a name label and an animated figure, hidden while
 * nobody stands there. `update` brings in the current person and builds a new figure only when the
 * hero id differs. `playAction` swaps the standing animation for the toast, and a timer swaps it
 * back. That timer belongs to the figure on show, so replacing or disposing the figure stops it as
 * well.
 */
import { GameColor } from '../../../core/text/GameColor';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { ActionMode } from '../../../defs/GameEnum';
import type { Sprite } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import type { YISHI_ROOM_INFO } from '../../../proto';
import { JieYiProgressJYBKLUI, JieYiProgressJYBKRUI, JieYiProgressJYWJUI } from './ceremony.ui';

/**
 * The numbers equal SWORN and GUEST in PBjieyi, which sort the people of the room by `type`.
 */
export enum ActorKind {
  sworn = 1,
  guest = 2,
}

const SCALE = 0.9;
const TOAST_TIME = 20_000;
const ACTIONS: Readonly<Record<ActorKind, { stand: string; toast: string }>> = {
  [ActorKind.sworn]: { stand: 'jieyidj1', toast: 'jieyijj1' },
  [ActorKind.guest]: { stand: 'jieyidj2', toast: 'jieyijj2' },
};

/** Guests on both sides face the middle. */
function viewOf(kind: ActorKind, index: number) {
  if (kind === ActorKind.sworn) return new JieYiProgressJYWJUI();
  return index % 2 === 0 ? new JieYiProgressJYBKLUI() : new JieYiProgressJYBKRUI();
}

/** Somebody at the ceremony, or an empty place. */
export class JieYiProgressActor {
  rid = '';
  private readonly view;
  private modelid = 0;
  private model: ActionUnit | null = null;
  /** Ends the toast. */
  private timeeid = 0;

  constructor(
    private readonly ptype: ActorKind,
    index: number,
    parent: Sprite,
  ) {
    this.view = parent.addChild(viewOf(ptype, index));
  }

  update(person: YISHI_ROOM_INFO | undefined): void {
    this.rid = person?.rid ?? '';
    // An empty place is only hidden. Figure and `modelid` stay, so the same hero coming back needs
    // no new figure.
    this.view.visible = person !== undefined;
    if (!person) return;
    this.view.lb_name.text = person.roleName;
    this.view.lb_name.color = GameColor.getColorScene(person.quality);
    // Whoever stands there already goes on with what he does.
    if (person.xiaKeId !== this.modelid) this.showModel(person.xiaKeId);
  }

  /** Drinks; the empty bowl stays up for a while. */
  playAction(): void {
    if (!this.model) return;
    const { stand, toast } = ACTIONS[this.ptype];
    this.model.setAction(toast, 0, ActionMode.StayLastFrame);
    // A second toast restarts the wait; the older timer would otherwise cut it short.
    TimerMgr.RemoveTimer(this.timeeid);
    this.timeeid = TimerMgr.AddTimer(TOAST_TIME, 1, this, () => this.model?.setAction(stand));
  }

  dispose(): void {
    TimerMgr.RemoveTimer(this.timeeid);
    this.model?.destroy();
    this.model = null;
  }

  private showModel(heroId: number): void {
    // The old timer has to go with the old figure, or it would later set the stand action on the
    // new one.
    this.dispose();
    this.modelid = heroId;
    const { stand } = ACTIONS[this.ptype];
    this.model = UIHelp.getActionUnitNoShadow(null, this.view.spr_ply, 0, 0, heroId, SCALE, 0, stand);
  }
}
