import { clock } from '../../engine';
import { type GC_1001, type GC_1005, isAnswered } from '../../proto';
import { isRefusal, LOGIN, WORDS } from './commands';
import { NetResend } from './NetResend';
import { HEARTBEAT, NetSocket } from './NetSocket';
import { refuseSequel } from './then';

const FIGHT = 1801;
/** A server that has nothing to say for so long, but is there, never will. Heartbeats overtake slow answers. */
const PATIENCE = 10_000;

/** A command, or who waits for something else than the answer to one. */
type Asked = number | object;

/**
 * Which questions have to wait for an earlier one: the same as any that is open, the same as the last of its command, or
 * all of its command.
 */
export type Repeats = 'any' | 'last' | 'all';

interface Question {
  readonly asked: Asked;
  readonly values: string;
  readonly time: number;
  readonly repeats?: Repeats;
  /** Tells the server once more of something that has happened; questions that only ask end with their line. */
  readonly tell?: () => void;
  /** The answer ends the wait of what had waited for so long when this went out. */
  readonly patience?: number;
}

const isQuestion = ({ asked, tell }: Question) => asked !== HEARTBEAT && !tell;
/** Some fights have no answer of their own: when none begins, the next answer to anything says that they were heard. */
const isMute = (one: Question) => typeof one.asked === 'number' && isQuestion(one) && !isAnswered(one.asked);

/**
 * The book of requests whose answer is on its way. Nobody asks twice for the same, and nothing that has happened is lost
 * with the line. The wait ends with the answer, a refusal or a new login.
 */
export class Unanswered {
  /** The oldest first, heartbeats among them. */
  private static waiting: Question[] = [];
  /** Whose they are. */
  private static role = '';

  /** Whether a request may go out now. */
  static begin(asked: Asked, given: object = {}, repeats: Repeats = 'any'): boolean {
    const values = JSON.stringify(given);
    const open = Unanswered.find(asked, values, repeats);
    if (open) Unanswered.doubt(open);
    else Unanswered.add(asked, values, { repeats });
    return !open;
  }

  /** Whether the answer to exactly this is still on its way. */
  static has(asked: Asked, given: object): boolean {
    return Unanswered.find(asked, JSON.stringify(given), 'any') !== undefined;
  }

  /** Whether the answer to something that was asked at that moment is still on its way. */
  static isOpen(time: number): boolean {
    return Unanswered.waiting.some((one) => one.time === time && isQuestion(one));
  }

  /** Whether something that was asked at that moment stays without an answer when the line breaks now. */
  static endsWithLine(time: number): boolean {
    return Unanswered.waiting.some((one) => one.time === time && isQuestion(one) && !NetResend.willAsk(one.asked));
  }

  /** Tells of something that has happened, and again after each login until the server has heard it. */
  static report(command: number, given: object, tell: () => void, countsEach: boolean): void {
    const values = JSON.stringify(given);
    const known = countsEach ? undefined : Unanswered.find(command, values, 'last');
    if (known && isAnswered(command)) {
      Unanswered.doubt(known);
      return;
    }
    Unanswered.waiting = Unanswered.waiting.filter((one) => one !== known);
    Unanswered.add(command, values, { tell });
    if (!NetSocket.gInst().awaitsLogin) tell();
  }

  /** Asks for a sign of life. */
  static beat(patience = PATIENCE): void {
    Unanswered.add(HEARTBEAT, '', { patience });
    NetSocket.sendMsg(HEARTBEAT, {});
  }

  /** A message has arrived. */
  static end(asked: Asked, message?: object): void {
    if (asked === LOGIN) Unanswered.beginAnew((message as GC_1001 | undefined)?.rid ?? '');
    // Other words than these are for everybody, or tell of a reward.
    else if (asked === WORDS && message && isRefusal(message as GC_1005)) Unanswered.refuse();
    // Servers may say no more than this after a defeat.
    else if (asked === FIGHT) Unanswered.waiting = Unanswered.waiting.filter(({ repeats }) => repeats !== 'all');
    else Unanswered.answer(asked);
  }

  /** What has happened to another role is no business of this one. */
  private static beginAnew(role: string): void {
    const told = role === Unanswered.role ? Unanswered.waiting.filter(({ tell }) => tell) : [];
    Unanswered.role = role;
    Unanswered.waiting = told.map((one) => ({ ...one, time: clock.now }));
    NetSocket.gInst().awaitsLogin = false;
    for (const { tell } of told) tell?.();
  }

  /** The server reads in order: it has heard what it was told before this question. */
  private static answer(asked: Asked): void {
    const { waiting } = Unanswered;
    const index = waiting.findIndex((one) => one.asked === asked);
    const answered = waiting[index];
    if (!answered) return;
    const { awaitsLogin } = NetSocket.gInst();
    const { time, patience = Number.POSITIVE_INFINITY } = answered;
    const waits = (one: Question) => (one.tell ? awaitsLogin : time - one.time < patience && !isMute(one));
    Unanswered.waiting = [...waiting.slice(0, index).filter(waits), ...waiting.slice(index + 1)];
  }

  /**
   * A refusal doesn't say of what: it counts for the oldest question, and for all that was asked by the same touch. It
   * may have been for another, though, which would wait in vain; so a heartbeat follows, and ends what is still open.
   */
  private static refuse(): void {
    const refused = Unanswered.waiting.find(isQuestion);
    refuseSequel(refused?.time);
    if (typeof refused?.asked === 'number') NetResend.ResetCheckCmd(refused.asked);
    Unanswered.waiting = Unanswered.waiting.filter((one) => !isQuestion(one) || one.time !== refused?.time);
    if (Unanswered.waiting.some(isQuestion)) Unanswered.beat(0);
  }

  /** Somebody touches again what has waited for long. */
  private static doubt({ time }: Question): void {
    if (clock.now - time >= PATIENCE && !NetSocket.isBreaking()) Unanswered.beat();
  }

  private static add(asked: Asked, values = '', kind: Pick<Question, 'repeats' | 'tell' | 'patience'> = {}): void {
    Unanswered.waiting.push({ asked, values, time: clock.now, ...kind });
  }

  private static find(asked: Asked, values: string, repeats: Repeats): Question | undefined {
    const open = Unanswered.waiting.filter((one) => one.asked === asked);
    if (repeats === 'all') return open[0];
    return (repeats === 'last' ? open.slice(-1) : open).find((one) => one.values === values);
  }
}
