import { platform } from '../platform/current';
import type { HttpRequest } from '../platform/Platform';
import { Atlas, isAtlasFile } from './Atlas';
import type { FileKind } from './fileKinds';
import type { ReadPicture } from './PictureSource';
import { createTexture, dropTexture } from './textures';

/** The start waits for data. Pictures come many at a time, and a place can be seen without them. */
const DATA_TIMEOUT = 15_000;
const PICTURE_TIMEOUT = 60_000;

/** What is said of a file that has come, but isn't what it should be. */
export const UNREADABLE = 'cannot be read';
/** The server has answered, and doesn't have it. */
export const MISSING = 'is missing';
const MISSING_STATUS = [403, 404, 410];

/** After a failure `data` may say why. */
type Done = (ok: boolean, data?: unknown) => void;

function download(url: string, responseType: HttpRequest['responseType'], done: Done): void {
  const timeout = responseType === 'blob' ? PICTURE_TIMEOUT : DATA_TIMEOUT;
  platform.http({ url, responseType, timeout }, (ok, data) => {
    done(ok, !ok && MISSING_STATUS.includes(data as number) ? MISSING : data);
  });
}

/** Fetches the bytes and hands them on; a failure is answered at once. */
function downloadBytes(url: string, done: Done, use: (bytes: ArrayBuffer) => void): void {
  download(url, 'binary', (ok, data) => {
    if (ok && data instanceof ArrayBuffer) use(data);
    else done(false, data);
  });
}

function readPicture(path: string, url: string, done: Done): void {
  let reason: unknown;
  const read: ReadPicture = (use) =>
    download(url, 'blob', (ok, data) => {
      reason = ok ? UNREADABLE : data;
      if (ok && data) platform.decodePicture(data as ArrayBuffer | Blob, use);
      else use(null);
    });
  read((picture) => {
    if (picture) done(true, createTexture(picture, path, read));
    else done(false, reason);
  });
}

function readAtlas(url: string, fullUrl: (path: string) => string, done: Done): void {
  download(url, 'json', (ok, file) => {
    if (!ok || !isAtlasFile(file)) {
      done(false, file);
      return;
    }
    readPicture(file.picture, fullUrl(file.picture), (arrived, texture) => {
      if (arrived) done(true, new Atlas(texture as Atlas['whole'], file.frames));
      else done(false, texture);
    });
  });
}

function readFont(path: string, url: string, done: Done): void {
  const family = /([^/.]+)(?:\.\w+)?$/.exec(path)?.[1] ?? path;
  downloadBytes(url, done, (bytes) => platform.addFont(family, bytes, (ok) => done(ok, family)));
}

function readPacked(url: string, done: Done): void {
  downloadBytes(url, done, (bytes) =>
    platform.unpack(bytes, (text) => done(text !== null, text === null ? UNREADABLE : text)),
  );
}

/**
 * Fetches and decodes one file and answers once. A picture gives a texture, an atlas an `Atlas`, a font its family name,
 * a sound a `Blob`.
 */
export function readFile(
  kind: FileKind,
  path: string,
  url: string,
  fullUrl: (path: string) => string,
  done: Done,
): void {
  if (kind === 'image') readPicture(path, url, done);
  else if (kind === 'atlas') readAtlas(url, fullUrl, done);
  else if (kind === 'font') readFont(path, url, done);
  else if (kind === 'packed') readPacked(url, done);
  else if (kind === 'sound') download(url, 'blob', done);
  else download(url, kind, done);
}

/** Frees what a file holds outside the script's memory. */
export function disposeFile(kind: FileKind, data: unknown): void {
  if (kind === 'image') dropTexture(data as Atlas['whole']);
  if (kind === 'atlas') dropTexture((data as Atlas).whole);
}
