import type { HttpRequest } from './Platform';

const TIMEOUT = 10_000;

function read(request: XMLHttpRequest, type: HttpRequest['responseType']): unknown {
  if (type === 'binary' || type === 'blob') return request.response;
  return type === 'json' ? JSON.parse(request.responseText) : request.responseText;
}

const asked: (() => void)[] = [];
let next: MessagePort | null = null;

/**
 * One request over HTTP. Every end is an answer: data, or failure for errors, time-outs and unreadable data. Sending takes
 * long enough to be felt in a frame, so each request waits until the frame that asks for it is drawn.
 */
export function browserHttp(options: HttpRequest, done: (ok: boolean, data: unknown) => void): void {
  asked.push(() => send(options, done));
  next ??= openQueue();
  next.postMessage(null);
}

/** Timers would do, but a page in the background has them only once a second. */
function openQueue(): MessagePort {
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => asked.shift()?.();
  return port2;
}

function send(options: HttpRequest, done: (ok: boolean, data: unknown) => void): void {
  const request = new XMLHttpRequest();
  const fail = (): void => done(false, null);
  try {
    request.open(options.method ?? 'GET', options.url);
    request.responseType =
      options.responseType === 'binary' ? 'arraybuffer' : options.responseType === 'blob' ? 'blob' : 'text';
    const patience = options.timeout ?? TIMEOUT;
    request.timeout = patience;
    const start = performance.now();
    // Counted from the start, so it grows with all that comes: a slow line isn't a dead one.
    request.onprogress = () => {
      request.timeout = performance.now() - start + patience;
    };
    for (const [name, value] of Object.entries(options.headers ?? {})) request.setRequestHeader(name, value);
    request.onerror = fail;
    request.ontimeout = fail;
    request.onabort = fail;
    request.onload = () => {
      // Files that an app hands over by its own address scheme have no status.
      const arrived = (request.status >= 200 && request.status < 300) || (request.status === 0 && request.response);
      if (!arrived) return done(false, request.status);
      let data: unknown;
      try {
        data = read(request, options.responseType);
      } catch {
        return fail();
      }
      done(true, data);
    };
    request.send(options.body ?? null);
  } catch {
    queueMicrotask(fail);
  }
}

const renewed = new Set<string>();

/** Only `fetch` gets past the browser's memory without a header, which other servers than the page's may refuse. */
export async function renewFile(url: string): Promise<void> {
  if (renewed.has(url)) return;
  renewed.add(url);
  // The memory takes a file when all of it has been read.
  const fetched = fetch(url, { cache: 'reload' }).then((answer) => answer.blob());
  await fetched.catch(() => undefined);
  renewed.delete(url);
}
