import type { SocketConnection, SocketEvents } from './Platform';

/** A connection of the browser; a bad address is reported as an error, like one that does not answer. */
export function openWebSocket(url: string, events: SocketEvents): SocketConnection {
  let socket: WebSocket;
  try {
    socket = new WebSocket(url);
  } catch (error) {
    queueMicrotask(() => events.error(String(error)));
    return { send: () => undefined, close: () => undefined };
  }
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => events.open();
  socket.onmessage = (event) => events.message(event.data as ArrayBuffer | string);
  socket.onclose = ({ code, reason, wasClean }) => events.close({ code, reason, wasClean });
  socket.onerror = () => events.error(`no connection to ${url}`);
  return {
    send: (bytes) => socket.send(bytes as Uint8Array<ArrayBuffer>),
    close: () => socket.close(),
  };
}
