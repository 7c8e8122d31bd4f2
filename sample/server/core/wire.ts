import { type Fields, pack, unpack } from '../../../src/proto';
import type { Messages, Requests, Responses } from '../../../src/proto/gen/types';

export type Command = keyof Requests;
export type Push = keyof Responses;
export type PushFields<C extends Push> = Fields<Responses[C]>;

/** Bytes in front of every envelope: its length, big-endian. */
const HEAD = 4;

/** A server message in its envelope, ready to send. */
export function writeFrame<C extends Push>(command: C, fields: PushFields<C>, time: number): Uint8Array {
  const name = `GC_${command}` as keyof Messages;
  const data = pack(name, fields as Fields<Messages[typeof name]>);
  const envelope = pack('CMsg', { cmd: command, data, time: String(time) });
  const frame = Buffer.alloc(HEAD + envelope.length);
  frame.writeInt32BE(envelope.length);
  frame.set(envelope, HEAD);
  return frame;
}

export interface ReceivedRequest {
  command: number;
  fields: unknown;
}

/** The requests in one socket message; one that is cut short or unknown is an error. */
export function readFrames(bytes: Buffer): ReceivedRequest[] {
  const requests: ReceivedRequest[] = [];
  for (let at = 0; at < bytes.length; ) {
    const end = at + HEAD + (bytes.length - at < HEAD ? 0 : bytes.readInt32BE(at));
    if (end > bytes.length || end < at + HEAD) throw new Error('a frame is cut short');
    const { cmd, data } = unpack('CMsg', bytes.subarray(at + HEAD, end));
    requests.push({ command: cmd, fields: unpack(`CG_${cmd}` as keyof Messages, data) });
    at = end;
  }
  return requests;
}
