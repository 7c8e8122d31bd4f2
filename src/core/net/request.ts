import { isAnswered, type RequestFields, type Requests } from '../../proto';
import { NetSocket } from './NetSocket';
import { Unanswered } from './Unanswered';

type FieldOf<Command extends keyof Requests> = keyof RequestFields<Command> & string;
type Values<Command extends keyof Requests, Names extends readonly FieldOf<Command>[]> = {
  [Index in keyof Names]: Exclude<RequestFields<Command>[Names[Index]], undefined>;
};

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
): (...values: Values<Command, Names>) => void {
  const send = requestEach(command, ...names);
  return (...values) => {
    // A click adds its event to the arguments.
    const given = values.slice(0, names.length);
    if (!isAnswered(command) || Unanswered.begin(command, given)) send(...values);
  };
}

/**
 * The same for what counts each time, such as shots, and for coming and going: who leaves a place and comes back on a
 * slow line has to be let in again.
 */
export function requestEach<Command extends keyof Requests, const Names extends readonly FieldOf<Command>[]>(
  command: Command,
  ...names: Names
): (...values: Values<Command, Names>) => void {
  return (...values) => {
    const fields = Object.fromEntries(names.map((name, index) => [name, values[index]]));
    NetSocket.sendMsg(command, fields as RequestFields<Command>);
  };
}
