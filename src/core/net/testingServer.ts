/*
 * Plays the server's side of a connection in memory. A TestServer installs its platform when
 * built; the client's next socket hands over its events, which the methods then fire. Until then
 * they do nothing.
 */
import { type HeadlessPlatform, headlessPlatform, usePlatform } from '../../engine';
import type { SocketEvents } from '../../engine/platform/Platform';
import { type Fields, type Messages, pack, unpack } from '../../proto';

type Response = keyof Messages & `GC_${number}`;

/** The frame of a server message. */
export function frameOf<Name extends Response>(name: Name, fields: Fields<Messages[Name]>, time = 1000): Uint8Array {
  const cmd = Number(name.slice(3));
  return framed(pack('CMsg', { cmd, data: pack(name, fields), time: String(time) }));
}

/**
 * The prefix is big-endian and doesn't count itself: 5 bytes of body give 9, beginning 0 0 0 5.
 * Another `length` announces more or less than what follows.
 */
export function framed(body: Uint8Array, length = body.length): Uint8Array {
  const bytes = new Uint8Array(4 + body.length);
  new DataView(bytes.buffer).setInt32(0, length);
  bytes.set(body, 4);
  return bytes;
}

/** For tests: the game server at the other end of the client's socket, on a fresh headless platform. */
export class TestServer {
  readonly urls: string[] = [];
  /** The commands that arrived, with their encoded requests. */
  readonly received: { cmd: number; data: Uint8Array }[] = [];
  readonly platform: HeadlessPlatform = headlessPlatform();
  closed = 0;
  private events: SocketEvents | null = null;

  constructor() {
    usePlatform({ ...this.platform, openSocket: (url, events) => this.accept(url, events) });
  }

  get commands(): number[] {
    return this.received.map(({ cmd }) => cmd);
  }

  open(): void {
    this.events?.open();
  }

  send(...parts: readonly Uint8Array[]): void {
    // The copy has a buffer of its own, so a view into a larger buffer sends just its own bytes.
    for (const part of parts) this.events?.message(part.slice().buffer);
  }

  sendText(text: string): void {
    this.events?.message(text);
  }

  close(): void {
    this.events?.close({ code: 1006, reason: '', wasClean: false });
  }

  fail(): void {
    this.events?.error('refused');
  }

  private accept(url: string, events: SocketEvents) {
    this.urls.push(url);
    // A later socket replaces the events of the earlier one, while `urls` keeps both addresses.
    this.events = events;
    return {
      send: (bytes: Uint8Array) => void this.received.push(unpack('CMsg', bytes.subarray(4))),
      // Counts closings by the client only, and fires no close event back.
      close: () => void this.closed++,
    };
  }
}
