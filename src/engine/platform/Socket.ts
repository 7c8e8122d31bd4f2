import { EventDispatcher } from '../display/EventDispatcher';
import { platform } from './current';
import type { SocketConnection } from './Platform';

/**
 * A connection to a server that carries bytes. Events: `open`, `message` (`Uint8Array`, or the text of a text message),
 * `close` (`SocketClosing`), `error` (reason).
 */
export class Socket extends EventDispatcher {
  private connection: SocketConnection | null = null;
  private open = false;
  /** Counts the connections; events of one that was left behind no longer matter. */
  private attempt = 0;

  get connected(): boolean {
    return this.open;
  }

  /** Leaves the present connection and opens a new one. */
  connect(url: string): void {
    this.close();
    const attempt = this.attempt;
    this.connection = platform.openSocket(url, {
      open: () => this.receive(attempt, 'open'),
      message: (data) => this.receive(attempt, 'message', typeof data === 'string' ? data : new Uint8Array(data)),
      close: (closing) => this.receive(attempt, 'close', closing),
      error: (reason) => this.receive(attempt, 'error', reason),
    });
  }

  /** Without an open connection the bytes are dropped. */
  send(bytes: Uint8Array): void {
    if (this.open) this.connection?.send(bytes);
  }

  /** Ends the connection; no event follows. */
  close(): void {
    const connection = this.connection;
    this.attempt++;
    this.connection = null;
    this.open = false;
    connection?.close();
  }

  private receive(attempt: number, type: string, data?: unknown): void {
    if (attempt !== this.attempt) return;
    if (type === 'open') this.open = true;
    if (type === 'close') this.open = false;
    this.event(type, data);
  }
}
