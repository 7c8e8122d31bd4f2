import { isAnswered, type RequestFields, type Requests } from '../../proto';
import { NetResend } from './NetResend';
import { NetSocket } from './NetSocket';
import { type Repeats, Unanswered } from './Unanswered';

type FieldOf<Command extends keyof Requests> = keyof RequestFields<Command> & string;
type Values<Command extends keyof Requests, Names extends readonly FieldOf<Command>[]> = {
  [Index in keyof Names]: Exclude<RequestFields<Command>[Names[Index]], undefined>;
};
type Sender<Command extends keyof Requests, Names extends readonly FieldOf<Command>[]> = (
  ...values: Values<Command, Names>
) => void;

/**
 * A request of a store. Its arguments are the fields of the message that are named here, in this order:
 *
 *     readonly lootOne = request(3325, 'svrId', 'rid', 'id');
 *
 * While its answer is on its way it isn't sent again, so that nobody pays twice.
 */
export function request<Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
  command: Command,
  ...names: Names
): Sender<Command, Names> {
  return sender(command, names, (given, send) => asks(command, given, 'any') && send());
}

/**
 * The same for what can be looked at, chosen or switched to and fro, such as pages: the last touch counts, so only a
 * second one of the same kind waits.
 */
export function requestLast<Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
  command: Command,
  ...names: Names
): Sender<Command, Names> {
  return sender(command, names, (given, send) => asks(command, given, 'last') && send());
}

/** The same for what leads away from here, such as fights: whoever has chosen one opponent chooses no other. */
export function requestOne<Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
  command: Command,
  ...names: Names
): Sender<Command, Names> {
  return sender(command, names, (given, send) => asks(command, given, 'all') && send());
}

/**
 * The same for what counts each time, such as shots, and for coming and going: who leaves a place and comes back on a
 * slow line has to be let in again.
 */
export function requestEach<Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
  command: Command,
  ...names: Names
): Sender<Command, Names> {
  return sender(command, names, (_, send) => send());
}

/**
 * Tells the server of something that has happened: a story is over, a level won. It goes out at once, and again after
 * the next login when the line broke before the server had heard it. Servers have to take the same report twice.
 */
export function report<Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
  command: Command,
  ...names: Names
): Sender<Command, Names> {
  NetResend.reports.add(command);
  return sender(command, names, (given, send) => Unanswered.report(command, given, send, false));
}

/** The same for what may happen twice in the same way, such as scores. */
export function reportEach<Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
  command: Command,
  ...names: Names
): Sender<Command, Names> {
  NetResend.reports.add(command);
  return sender(command, names, (given, send) => Unanswered.report(command, given, send, true));
}

const asks = (command: number, given: readonly unknown[], repeats: Repeats): boolean =>
  !isAnswered(command) || Unanswered.begin(command, given, repeats);

function sender<Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
  command: Command,
  names: Names,
  pass: (given: readonly unknown[], send: () => void) => void,
): Sender<Command, Names> {
  return (...values) => {
    // A click adds its event to the arguments.
    const given = values.slice(0, names.length);
    const fields = Object.fromEntries(names.map((name, index) => [name, given[index]]));
    pass(given, () => NetSocket.sendMsg(command, fields as RequestFields<Command>));
  };
}
