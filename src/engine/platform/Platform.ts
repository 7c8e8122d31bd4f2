export interface HttpRequest {
  url: string;
  method?: 'GET' | 'POST';
  body?: string | ArrayBuffer | null;
  responseType?: 'text' | 'json' | 'binary' | 'blob';
  headers?: Record<string, string>;
  /** Milliseconds, 10,000 by default; a request fails when nothing comes for so long. */
  timeout?: number;
}

/** Why a connection ended. */
export interface SocketClosing {
  code: number;
  reason: string;
  wasClean: boolean;
}

export interface SocketEvents {
  open(): void;
  message(data: ArrayBuffer | string): void;
  close(closing: SocketClosing): void;
  error(reason: string): void;
}

export interface SocketConnection {
  send(bytes: Uint8Array): void;
  close(): void;
}

export interface TextStorage {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

export interface FontStyle {
  family: string;
  size: number;
  bold: boolean;
}

export type MiniGameHost = '' | 'wechat' | 'qq' | 'shortVideo';

export interface Device {
  ios: boolean;
  iphone: boolean;
  ipad: boolean;
  android: boolean;
  pc: boolean;
  mobile: boolean;
  safari: boolean;
  wechat: boolean;
  qqBrowser: boolean;
  /** Runs in a mini-game container; `miniGameHost` tells in which. */
  miniGame: boolean;
  miniGameHost: MiniGameHost;
  /** The platform as the page names it, "Win32" for example. */
  platformText: string;
  pageWidth: number;
  pageHeight: number;
  /** Compressed textures that the graphics card reads. */
  astc: boolean;
  pvrtc: boolean;
}

/** A decoded picture. */
export interface Picture {
  readonly width: number;
  readonly height: number;
  /** What the drawing library takes; none without a browser. */
  readonly source: ImageBitmap | HTMLImageElement | null;
  close(): void;
}

/** The only contact of the client with its surroundings. All members are plain functions and values. */
export interface Platform {
  readonly kind: 'browser' | 'headless';
  /** The page, for controls that are page elements; none without a browser. */
  readonly page: Document | null;
  /** Monotonic milliseconds. */
  now(): number;
  /** The device's date in milliseconds. */
  wallTime(): number;
  /** 0 up to 1. */
  random(): number;
  requestFrame(callback: () => void): void;
  /** Calls again and again, also while the page is hidden; the result ends it. */
  startInterval(ms: number, callback: () => void): () => void;
  /** Answers exactly once; after a refusal `data` is its status. */
  http(request: HttpRequest, done: (ok: boolean, data: unknown) => void): void;
  /**
   * Has a file fetched past the device's memory, which may hold a damaged one; `http` gives it once it has come. Ends then,
   * or when it doesn't come.
   */
  renew(url: string): Promise<void>;
  openSocket(url: string, events: SocketEvents): SocketConnection;
  storage: TextStorage;
  device: Device;
  /** Width of a text in points. */
  measureText(text: string, font: FontStyle): number;
  /** Tells which characters (`unicodeRange` of each font) look and measure differently now. */
  onFontsLoaded(listener: (unicodeRanges: readonly string[]) => void): void;
  /** Whether a text would be more than a row of boxes; `onFontsLoaded` tells when that changes. */
  isReadable(cssFont: string, text: string): boolean;
  /** All three answer exactly once, with none or false on failure. */
  decodePicture(file: ArrayBuffer | Blob, done: (picture: Picture | null) => void): void;
  /** Gives the text of a gzip file. */
  unpack(file: ArrayBuffer, done: (text: string | null) => void): void;
  addFont(family: string, bytes: ArrayBuffer, done: (ok: boolean) => void): void;
  /** The sound output; none where nothing can be heard. */
  audio(): AudioContext | null;
  reloadPage(): void;
  /** Shows a page outside the game, which learns nothing of this one. */
  openPage(address: string): void;
  alert(text: string): void;
  pageQuery(): URLSearchParams;
  isHidden(): boolean;
  /** Hands an error to the global error handler. */
  reportError(error: unknown): void;
}
