import { clock } from '../../engine';
import { type GC_1005, TipEnum } from '../../proto';
import { HEARTBEAT, NetSocket } from './NetSocket';

const LOGIN = 1001;
const WORDS = 1005;

/** A command, or who waits for something else than the answer to one. */
type Asked = number | object;

interface Question {
  readonly asked: Asked;
  readonly values: string;
  readonly time: number;
}

/**
 * Requests whose answer is on its way, so that the same isn't asked twice. Only the answer ends the wait, a refusal or a
 * new login. The server answers one after the other: what has no answer when a later heartbeat has one never gets any.
 */
export class Unanswered {
  /** The oldest first, heartbeats among them. */
  private static waiting: Question[] = [];

  /** Whether a request may go out now. */
  static begin(asked: Asked, given: readonly unknown[] = []): boolean {
    const values = JSON.stringify(given);
    const last = Unanswered.waiting.filter((one) => one.asked === asked).at(-1);
    if (last?.values !== values) {
      Unanswered.add(asked, values);
      return true;
    }
    if (!NetSocket.isBreaking()) Unanswered.beat();
    return false;
  }

  /** Asks for a sign of life. */
  static beat(): void {
    Unanswered.add(HEARTBEAT);
    NetSocket.sendMsg(HEARTBEAT, {});
  }

  /** A message has arrived. */
  static end(asked: Asked, message?: object): void {
    const { waiting } = Unanswered;
    const answered = waiting.findIndex((one) => one.asked === asked);
    if (asked === LOGIN) Unanswered.waiting = [];
    // Other words than these are for everybody, or tell of a reward.
    else if (asked === WORDS && (message as GC_1005 | undefined)?.type === TipEnum.FLOWORD) Unanswered.refuse();
    else if (asked === HEARTBEAT) waiting.splice(0, answered + 1);
    else if (answered >= 0) waiting.splice(answered, 1);
  }

  /** A refusal doesn't say of what: it is for the oldest question, and for all that was asked by the same touch. */
  private static refuse(): void {
    const refused = Unanswered.waiting.find((one) => one.asked !== HEARTBEAT);
    Unanswered.waiting = Unanswered.waiting.filter((one) => one.asked === HEARTBEAT || one.time !== refused?.time);
  }

  private static add(asked: Asked, values = ''): void {
    Unanswered.waiting.push({ asked, values, time: clock.now });
  }
}
