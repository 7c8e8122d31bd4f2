/*
 * Builds the `Platform` of a real page from browser functions and the helpers of neighbouring
 * modules. `browserPlatform` reads the device and makes the measuring canvas at once, while its
 * arrow functions reach the browser only when called. Pictures are decoded by `createImageBitmap`
 * where it exists and by an image element otherwise; both give a `Picture` whose `close` frees
 * what it holds.
 */
import { cssFont } from '../text/cssFont';
import { readDevice } from './device';
import { browserHttp, renewFile } from './http';
import type { Picture, Platform } from './Platform';
import { pageAudio } from './pageAudio';
import { addFont, isReadable, onFontsLoaded } from './pageFonts';
import { unpack } from './unpack';
import { openWebSocket } from './webSocket';

/** Lets texts be measured before they are drawn. */
function textMeasure(): Platform['measureText'] {
  const context = document.createElement('canvas').getContext('2d')!;
  let present = '';
  return (text, font) => {
    const css = cssFont(font);
    // Setting a canvas font means parsing it, so a run of texts in one font does it once.
    if (css !== present) {
      present = css;
      context.font = css;
      context.fontKerning = 'none';
      context.textRendering = 'geometricPrecision';
    }
    return context.measureText(text).width;
  };
}

/** For browsers that cannot decode beside the page's thread. */
function decodeElement(blob: Blob): Promise<Picture> {
  const element = new Image();
  const url = URL.createObjectURL(blob);
  element.src = url;
  return element.decode().then(
    () => ({
      width: element.naturalWidth,
      height: element.naturalHeight,
      source: element,
      // The image may need its address as long as it is in use, so the blob is let go only here.
      close: () => URL.revokeObjectURL(url),
    }),
    (error: unknown) => {
      URL.revokeObjectURL(url);
      // Thrown again so that `decodePicture` can turn it into null.
      throw error;
    },
  );
}

async function decodeBitmap(blob: Blob): Promise<Picture> {
  const bitmap = await createImageBitmap(blob);
  return { width: bitmap.width, height: bitmap.height, source: bitmap, close: () => bitmap.close() };
}

function decodePicture(file: ArrayBuffer | Blob, done: (picture: Picture | null) => void): void {
  const blob = file instanceof Blob ? file : new Blob([file]);
  const decoded = typeof createImageBitmap === 'function' ? decodeBitmap(blob) : decodeElement(blob);
  // With `catch` ahead of `then`, a failed decoding calls `done` once with null, and an error
  // thrown by `done` itself doesn't call it again.
  decoded.catch(() => null).then(done);
}

/** The surroundings of a page. */
export function browserPlatform(): Platform {
  return {
    kind: 'browser',
    page: document,
    // The arrow keeps `performance` as the receiver; the bare function would throw when called on
    // this object.
    now: () => performance.now(),
    // Unlike `now`, this can jump when the device's clock is set.
    wallTime: () => Date.now(),
    random: () => Math.random(),
    requestFrame: (callback) => void requestAnimationFrame(callback),
    startInterval(ms, callback) {
      const id = setInterval(callback, ms);
      return () => clearInterval(id);
    },
    http: browserHttp,
    renew: renewFile,
    openSocket: openWebSocket,
    storage: {
      // Reading the property alone can throw where the storage is blocked.
      getItem: (key) => localStorage.getItem(key),
      // Throws when the storage is full; `storage` in `current.ts` catches that.
      setItem: (key, value) => localStorage.setItem(key, value),
      removeItem: (key) => localStorage.removeItem(key),
    },
    device: readDevice(),
    measureText: textMeasure(),
    onFontsLoaded,
    isReadable,
    decodePicture,
    unpack,
    addFont,
    audio: pageAudio,
    reloadPage: () => location.reload(),
    // `noopener` keeps the opened page from reaching this one through `window.opener`.
    openPage: (address) => void window.open(address, '_blank', 'noopener'),
    alert: (text) => alert(text),
    pageQuery: () => new URLSearchParams(location.search),
    isHidden: () => document.hidden,
    reportError: (error) => reportError(error),
  };
}
