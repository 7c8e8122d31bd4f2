import { type Fields, pack, unpack } from '../../../src/proto';
import type { Messages, Requests, Responses } from '../../../src/proto/gen/types';
import type { Connection } from './Connection';
import type { GameServer } from './GameServer';
import type { Command, Push } from './wire';

const HEAD = 4;

/** A client in the same process, for tests of server features: answers are there when `send` returns. */
export class LocalClient {
  private readonly connection: Connection;
  private readonly messages: { command: number; message: unknown }[] = [];
  private readyState = 1;

  constructor(private readonly server: GameServer) {
    const client = this;
    this.connection = server.connect({
      get readyState() {
        return client.readyState;
      },
      send: (frame) => this.keep(frame),
      close: () => this.close(),
    });
  }

  /** Logs in, with a new role when the account has none. */
  static enter(server: GameServer, account = 'guest', name = '岑半灯'): LocalClient {
    const client = new LocalClient(server);
    client.send(1001, { account, timestamp: 0, authkey: '', pf: 1, pid: '0' });
    if (!client.last(1001)) client.send(1004, { account, roleName: name, xiakeId: 1000001 });
    return client;
  }

  send<C extends Command>(command: C, fields: Fields<Requests[C]>): void {
    const name = `CG_${command}` as keyof Messages;
    const envelope = pack('CMsg', { cmd: command, data: pack(name, fields as Fields<Messages[typeof name]>) });
    const frame = Buffer.alloc(HEAD + envelope.length);
    frame.writeInt32BE(envelope.length);
    frame.set(envelope, HEAD);
    this.server.receive(this.connection, frame);
  }

  /** The last message of a command, or nothing. */
  last<C extends Push>(command: C): Responses[C] | undefined {
    return this.messages.findLast((entry) => entry.command === command)?.message as Responses[C] | undefined;
  }

  /** What has come of a command, in its order. */
  all<C extends Push>(command: C): Responses[C][] {
    return this.messages.filter((entry) => entry.command === command).map(({ message }) => message as Responses[C]);
  }

  /** Forgets what came so far. */
  clear(): void {
    this.messages.length = 0;
  }

  get closed(): boolean {
    return this.readyState !== 1;
  }

  close(): void {
    this.readyState = 3;
    this.server.leave(this.connection);
  }

  private keep(frame: Uint8Array): void {
    const { cmd, data } = unpack('CMsg', frame.subarray(HEAD));
    this.messages.push({ command: cmd, message: unpack(`GC_${cmd}` as keyof Messages, data) });
  }
}
