import { isAnswered, type RequestFields, type Requests } from '../../proto';
import { Errand } from './Errand';
import { NetResend } from './NetResend';
import { NetSocket } from './NetSocket';
import { type Repeats, Unanswered } from './Unanswered';

type FieldOf<Command extends keyof Requests> = keyof RequestFields<Command> & string;
type Values<Command extends keyof Requests, Names extends readonly FieldOf<Command>[]> = {
  [Index in keyof Names]: Exclude<RequestFields<Command>[Names[Index]], undefined>;
};

/** Decides whether a message goes out now. */
type Rule = (command: number, fields: object, send: () => void) => void;

/** Every kind of request can be written in two ways. */
interface RequestKind {
  /** Makes a function of a store. Its arguments are the fields of the message that are named here, in this order. */
  <Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
    command: Command,
    ...names: Names
  ): (...values: Values<Command, Names>) => void;
  /** Sends these fields at once; answers whether they went out or the same is on its way already. */
  <Command extends keyof Requests>(command: Command, fields: RequestFields<Command>): boolean;
}

/**
 * A request of a store, as a member or, where the store itself knows some of the fields, as a call:
 *
 *     readonly lootOne = request(3325, 'svrId', 'rid', 'id');
 *     request(3325, { svrId, rid: this.rid, id });
 *
 * While its answer is on its way it isn't sent again, so that nobody pays twice.
 */
export const request = kind(asking('any'));

/**
 * The same for what can be looked at, chosen or switched to and fro, such as pages: the last touch counts, so only a
 * second one of the same kind waits.
 */
export const requestLast = kind(asking('last'), (command) => Errand.askToLook(command));

/** The same for what leads away from here, such as fights: whoever has chosen one opponent chooses no other. */
export const requestOne = kind(asking('all'));

/**
 * The same for what counts each time, such as shots, and for coming and going: who leaves a place and comes back on a
 * slow line has to be let in again.
 */
export const requestEach = kind((_command, _fields, send) => send());

/**
 * Tells the server of something that has happened: a story is over, a level won. It goes out at once, and again after
 * the next login when the line broke before the server had heard it. Servers have to take the same report twice.
 */
export const report = kind(reporting(false));

/** The same for what may happen twice in the same way, such as scores. */
export const reportEach = kind(reporting(true));

function asking(repeats: Repeats): Rule {
  return (command, fields, send) => {
    // The answer to a fight is the fight.
    const isHeard = repeats === 'all' || isAnswered(command);
    if (!isHeard || Unanswered.begin(command, fields, repeats)) send();
  };
}

function reporting(countsEach: boolean): Rule {
  return (command, fields, send) => {
    NetResend.reports.add(command);
    Unanswered.report(command, fields, send, countsEach);
  };
}

function kind(rule: Rule, ask = (command: number) => Errand.ask(command)): RequestKind {
  const make = (command: number, ...given: readonly [object] | readonly string[]) => {
    const pass = (fields: object) => {
      let isSent = false;
      ask(command);
      rule(command, fields, () => {
        isSent = true;
        NetSocket.sendMsg(command, fields);
      });
      return isSent;
    };
    const [fields] = given;
    if (typeof fields === 'object') return pass(fields);
    return (...values: readonly unknown[]) =>
      pass(Object.fromEntries(given.map((name, index) => [name, values[index]])));
  };
  return make as RequestKind;
}
