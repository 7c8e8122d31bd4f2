import type { Player } from './Player';
import { type Push, type PushFields, writeFrame } from './wire';

/** The part of a web socket that the server writes to. */
export interface ClientSocket {
  readonly readyState: number;
  send(bytes: Uint8Array): void;
  close(): void;
}

const OPEN = 1;

/** One client's socket, before and after its login. */
export class Connection {
  player: Player | undefined;
  /** When it began, in milliseconds of the server's clock. */
  readonly since: number;

  constructor(
    private readonly socket: ClientSocket,
    private readonly now: () => number,
  ) {
    this.since = now();
  }

  send<C extends Push>(command: C, fields: PushFields<C>): void {
    if (this.socket.readyState === OPEN) this.socket.send(writeFrame(command, fields, this.now()));
  }

  close(): void {
    this.socket.close();
  }
}
