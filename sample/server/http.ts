/*
 * Writes files and short texts as HTTP responses and reads the fields of a form. Files are either
 * cached for good or checked again by a digest of their content; texts are not stored at all.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { digest } from '../assets/digest';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
  '.mp3': 'audio/mpeg',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

/**
 * One year in seconds; `immutable` spares even the check on a reload.
 */
const FOR_EVER = 'public, max-age=31536000, immutable';

/** Sends a file. One whose name carries its version is kept by browsers for ever, any other is asked for again. */
export function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  file: { name: string; body: Uint8Array; fixed?: boolean },
): void {
  // The quotes belong to the syntax of an ETag, and the comparison below includes them.
  const tag = file.fixed ? undefined : `"${digest(file.body)}"`;
  response.setHeader('Content-Type', TYPES[extname(file.name)] ?? 'application/octet-stream');
  response.setHeader('Cache-Control', file.fixed ? FOR_EVER : 'no-cache');
  if (tag) response.setHeader('ETag', tag);
  if (tag && request.headers['if-none-match'] === tag) {
    response.writeHead(304).end();
    return;
  }
  response.setHeader('Content-Length', file.body.byteLength);
  // HEAD gets the same headers, length included, but no body.
  response.writeHead(200).end(request.method === 'HEAD' ? undefined : file.body);
}

export function sendText(response: ServerResponse, status: number, text: string): void {
  response.writeHead(status, { 'Content-Type': TYPES['.txt'], 'Cache-Control': 'no-store' }).end(text);
}

/** The form fields of a request, from its body and its query. */
export async function readForm(request: IncomingMessage, limit = 64 * 1024): Promise<URLSearchParams> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    // Checked before the part is kept, so no more than `limit` bytes are collected; exactly
    // `limit` still passes.
    if (size > limit) throw new Error('the form is too large');
    parts.push(part);
  }
  const query = new URL(request.url ?? '/', 'http://local').searchParams;
  // Decoded only once joined, since a character may be split between two parts.
  const form = new URLSearchParams(Buffer.concat(parts).toString('utf8'));
  // The body wins over the query.
  for (const [name, value] of query) if (!form.has(name)) form.set(name, value);
  return form;
}
