import type { HttpRequest } from './Platform';

const TIMEOUT = 10_000;

function read(request: XMLHttpRequest, type: HttpRequest['responseType']): unknown {
  if (type === 'binary' || type === 'blob') return request.response;
  return type === 'json' ? JSON.parse(request.responseText) : request.responseText;
}

/** One request over HTTP. Every end is an answer: data, or failure for errors, time-outs and unreadable data. */
export function browserHttp(options: HttpRequest, done: (ok: boolean, data: unknown) => void): void {
  const request = new XMLHttpRequest();
  const fail = (): void => done(false, null);
  try {
    request.open(options.method ?? 'GET', options.url);
    request.responseType =
      options.responseType === 'binary' ? 'arraybuffer' : options.responseType === 'blob' ? 'blob' : 'text';
    request.timeout = options.timeout ?? TIMEOUT;
    for (const [name, value] of Object.entries(options.headers ?? {})) request.setRequestHeader(name, value);
    request.onerror = fail;
    request.ontimeout = fail;
    request.onabort = fail;
    request.onload = () => {
      // Files that an app hands over by its own address scheme have no status.
      const arrived = (request.status >= 200 && request.status < 300) || (request.status === 0 && request.response);
      if (!arrived) return fail();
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
