import { EventMng } from '../../core/data/registry/EventMng';
import { say } from '../../core/data/registry/prompts';
import { Lang } from '../../core/text/Lang';
import { clock } from '../../engine';
import { ReachTarget } from '../../framework/ReachTarget';
import { SceneMng } from '../../framework/SceneMng';
import { UILayerMng } from '../../framework/UILayerMng';
import { Confirm } from './Confirm';

const YES = 1;
const USUAL_WAIT = 20_000;
/** So often a question looks whether its event still runs. */
const LOOK = 500;

export interface EventInvitation {
  readonly text: string;
  /** With "{0}" for the seconds left. */
  readonly countdown: string;
  /** Milliseconds until the player goes without an answer; by default twenty seconds. */
  readonly wait?: number;
  /** The event still runs. */
  readonly isOn: () => boolean;
  /** Whoever is in a window isn't asked. */
  readonly leavesWindows?: boolean;
  /** The event's own window or scene: who is there already isn't asked, either. */
  readonly place?: string;
  readonly enter: () => void;
}

/** Offers to take the player to an event that has begun. A refusal, like an event that is over, lets the next pop-up come. */
export function inviteToEvent(invitation: EventInvitation): void {
  const { text, countdown, wait = USUAL_WAIT, isOn, leavesWindows = false, place, enter } = invitation;
  const views = UILayerMng.gInst();
  const scene = SceneMng.gInst().activityScene;
  const isThere = () =>
    place !== undefined && (SceneMng.gInst().activityScene?.configureName === place || views.checkExist(place));
  if (!isOn() || isThere() || (leavesWindows && views.getLayerCount() > 0)) {
    ReachTarget.showNextOutFb();
    return;
  }
  const { shown } = ReachTarget;
  if (scene?.isWar) {
    ReachTarget.putBack(shown);
    return;
  }
  const question = Confirm.showCountDown(text, wait, countdown, inviteToEvent, (answer) => {
    EventMng.instance.offAllCaller(question.ui);
    // It may have ended under the open question.
    if (answer === YES && !isOn()) say(Lang.v('activity', 'time_2'));
    if (answer !== YES || !isOn() || isThere()) {
      ReachTarget.showNextOutFb();
      return;
    }
    views.removeAll();
    enter();
  });
  const withdraw = () => {
    EventMng.instance.offAllCaller(question.ui);
    question.close();
  };
  // Nobody is called away from a fight or a war that began meanwhile.
  EventMng.instance.once(EventMng.BattleOpen, question.ui, () => {
    withdraw();
    ReachTarget.putBack(shown);
  });
  const drop = () => {
    withdraw();
    ReachTarget.showNextOutFb();
  };
  // He was on his way there when it came.
  EventMng.instance.on(EventMng.LayerNumChange, question.ui, () => {
    if (isThere()) drop();
  });
  // The event may end before the countdown.
  clock.loop(LOOK, question.ui, () => {
    if (!isOn()) drop();
  });
}
