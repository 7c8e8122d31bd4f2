/*
 * Drives `Socket` through a fake platform that records each connection it is asked for, in order.
 * The tests play the server by calling the recorded `events` and look at what reached the
 * connection or the listeners.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { usePlatform } from './current';
import type { SocketEvents } from './Platform';
import { Socket } from './Socket';

const opened: { url: string; events: SocketEvents; send: ReturnType<typeof vi.fn>; close: ReturnType<typeof vi.fn> }[] =
  [];

beforeEach(() => {
  opened.length = 0;
  usePlatform({
    openSocket(url, events) {
      const connection = { url, events, send: vi.fn(), close: vi.fn() };
      opened.push(connection);
      return connection;
    },
  });
});

it('carries bytes and texts, and sends only while open', () => {
  const socket = new Socket();
  const seen: unknown[] = [];
  // `push` works on its `this`, so the array itself is given as the caller.
  socket.on('message', seen, seen.push);
  socket.connect('ws://a');
  // Not open yet, so this single byte is dropped and only the later two arrive.
  socket.send(new Uint8Array(1));
  opened[0]!.events.open();
  expect(socket.connected).toBe(true);
  socket.send(new Uint8Array(2));
  expect(opened[0]!.send.mock.calls).toEqual([[new Uint8Array(2)]]);
  opened[0]!.events.message(new Uint8Array([1, 2]).buffer);
  opened[0]!.events.message('text');
  expect(seen).toEqual([new Uint8Array([1, 2]), 'text']);
});

it('hears nothing more of a connection that it left', () => {
  const socket = new Socket();
  const closed = vi.fn();
  socket.on('close', socket, closed);
  socket.connect('ws://a');
  socket.connect('ws://b');
  expect(opened[0]!.close).toHaveBeenCalled();
  opened[1]!.events.open();
  // The callbacks of the first connection carry attempt 1 while the socket is at 2, so its late
  // end changes neither `connected` nor calls the listener.
  opened[0]!.events.close({ code: 1000, reason: '', wasClean: true });
  expect(socket.connected).toBe(true);
  expect(closed).not.toHaveBeenCalled();
  opened[1]!.events.close({ code: 1006, reason: '', wasClean: false });
  expect(socket.connected).toBe(false);
  expect(closed).toHaveBeenCalledWith({ code: 1006, reason: '', wasClean: false });
});
