/*
 * Answers requests with files or short texts, and reads form fields. `sendFile` sets the headers,
 * may stop at a 304, and then asks `packedFor` for a Brotli copy. `packedFor` reads the content
 * type back from the response, so that header has to be set before. Packed copies are shared
 * between requests.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { brotliCompressSync, constants } from 'node:zlib';
import { digest } from '../../assets/digest';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

/** Packing these is worth the time; the others are packed already. */
const TEXTS = /^(text|application\/json)/;
/**
 * In bytes, and a body has to be longer than this.
 */
const WORTH_PACKING = 2000;
const QUICKLY = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };
/**
 * Keyed by the array itself: a new array is packed anew, and a body changed in place would still
 * go out as its old copy.
 */
const packed = new WeakMap<Uint8Array, Uint8Array>();

const FOR_EVER = 'public, max-age=31536000, immutable';

/** Sends a file. One whose name carries its version is kept by browsers for ever, any other is asked for again. */
export function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  file: { name: string; body: Uint8Array; fixed?: boolean; packed?: Uint8Array | undefined },
): void {
  const tag = file.fixed ? undefined : `"${digest(file.body)}"`;
  response.setHeader('Content-Type', TYPES[extname(file.name)] ?? 'application/octet-stream');
  response.setHeader('Cache-Control', file.fixed ? FOR_EVER : 'no-cache');
  if (tag) response.setHeader('ETag', tag);
  if (tag && request.headers['if-none-match'] === tag) {
    response.writeHead(304).end();
    return;
  }
  const small = packedFor(request, response, file);
  if (small) response.setHeader('Content-Encoding', 'br');
  const body = small ?? file.body;
  // Counted after packing, as it has to fit the bytes that are sent. A HEAD request gets the same
  // headers without a body.
  response.setHeader('Content-Length', body.byteLength);
  response.writeHead(200).end(request.method === 'HEAD' ? undefined : body);
}

function packedFor(
  request: IncomingMessage,
  response: ServerResponse,
  file: { body: Uint8Array; packed?: Uint8Array | undefined },
): Uint8Array | undefined {
  const isText = TEXTS.test(String(response.getHeader('Content-Type'))) && file.body.byteLength > WORTH_PACKING;
  if (!isText || !/\bbr\b/.test(String(request.headers['accept-encoding']))) return undefined;
  if (file.packed) return file.packed;
  // Packing holds up the whole process while it runs, so it is done once for each body.
  const small = packed.get(file.body) ?? brotliCompressSync(file.body, QUICKLY);
  packed.set(file.body, small);
  return small;
}

export function sendText(response: ServerResponse, status: number, text: string): void {
  response.writeHead(status, { 'Content-Type': TYPES['.txt'], 'Cache-Control': 'no-store' }).end(text);
}

/** The form fields of a request, from its body and its query. */
export async function readForm(request: IncomingMessage, limit = 64 * 1024): Promise<URLSearchParams> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    // Checked before the part is kept, so no more than `limit` bytes pile up; exactly `limit`
    // still passes.
    size += part.length;
    if (size > limit) throw new Error('the form is too large');
    parts.push(part);
  }
  const query = new URL(request.url ?? '/', 'http://local').searchParams;
  const form = new URLSearchParams(Buffer.concat(parts).toString('utf8'));
  // The body wins. With a=1 there and a=2&b=3&b=4 in the query, a stays 1 and b is 3.
  for (const [name, value] of query) if (!form.has(name)) form.set(name, value);
  return form;
}
