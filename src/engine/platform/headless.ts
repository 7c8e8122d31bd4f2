import type { Device, Picture, Platform } from './Platform';
import { unpackNow } from './unpack';

/** What headless runs can set. */
export interface HeadlessPlatform extends Platform {
  /** Moves both clocks on and runs the frames that were asked for. */
  runFrame(ms: number): void;
  setWallTime(ms: number): void;
  /** Starts the random numbers anew. */
  seed(value: number): void;
}

const device: Device = {
  ios: false,
  iphone: false,
  ipad: false,
  android: false,
  pc: true,
  mobile: false,
  safari: false,
  wechat: false,
  qqBrowser: false,
  miniGame: false,
  miniGameHost: '',
  platformText: 'headless',
  pageWidth: 900,
  pageHeight: 1600,
  astc: false,
  pvrtc: false,
};

/** Chinese characters, their punctuation and full-width forms are as wide as the font is high. */
const WIDE =
  /[\u1100-\u11ff\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\ufe30-\ufe4f\uff00-\uff60\uffe0-\uffe6]|[\u{1f300}-\u{1faff}\u{20000}-\u{3fffd}]/u;

function textWidth(text: string, size: number): number {
  let halves = 0;
  for (const character of text) halves += WIDE.test(character) ? 2 : 1;
  return (halves * size) / 2;
}

function memoryStorage(): Platform['storage'] {
  const texts = new Map<string, string>();
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, value) => void texts.set(key, String(value)),
    removeItem: (key) => void texts.delete(key),
  };
}

const PNG_MARK = 0x89504e47;

/** The size of a PNG picture; other pictures count as one point, and no bytes are no picture. */
function decodePicture(bytes: ArrayBuffer, done: (picture: Picture | null) => void): void {
  if (bytes.byteLength === 0) {
    done(null);
    return;
  }
  const view = new DataView(bytes);
  const isPng = bytes.byteLength >= 24 && view.getUint32(0) === PNG_MARK;
  const width = isPng ? view.getUint32(16) : 1;
  const height = isPng ? view.getUint32(20) : 1;
  done({ width, height, source: null, close: () => undefined });
}

/** Surroundings without a browser: same input, same run. Nothing is reached until network functions are given. */
export function headlessPlatform(): HeadlessPlatform {
  let now = 0;
  let wallTime = Date.UTC(2024, 0, 1);
  let state = 1;
  let frames: (() => void)[] = [];
  return {
    kind: 'headless',
    page: null,
    now: () => now,
    wallTime: () => wallTime,
    random() {
      state = (state + 0x6d2b79f5) | 0;
      let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
      mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
      return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
    },
    requestFrame: (callback) => void frames.push(callback),
    startInterval: () => () => undefined,
    http: (_request, done) => queueMicrotask(() => done(false, null)),
    renew: () => Promise.resolve(),
    openSocket(_url, events) {
      queueMicrotask(() => events.error('no network'));
      return { send: () => undefined, close: () => undefined };
    },
    storage: memoryStorage(),
    device: { ...device },
    measureText: (text, font) => textWidth(text, font.size),
    onFontsLoaded: () => undefined,
    isReadable: () => true,
    decodePicture,
    unpack: (file, done) => done(unpackNow(file)),
    addFont: (_family, _bytes, done) => done(true),
    audio: () => null,
    reloadPage: () => undefined,
    openPage: () => undefined,
    alert: (text) => console.log(text),
    pageQuery: () => new URLSearchParams(),
    isHidden: () => false,
    reportError: (error) => console.error(error),
    runFrame(ms) {
      now += ms;
      wallTime += ms;
      const due = frames;
      frames = [];
      for (const frame of due) frame();
    },
    setWallTime(ms) {
      wallTime = ms;
    },
    seed(value) {
      state = value | 0;
    },
  };
}
