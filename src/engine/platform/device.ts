import type { Device, MiniGameHost } from './Platform';

/** The object that each mini-game container gives; some containers also have that of the last one. */
const CONTAINERS: readonly (readonly [name: string, host: MiniGameHost])[] = [
  ['tt', 'shortVideo'],
  ['qq', 'qq'],
  ['wx', 'wechat'],
];

function miniGameHost(): MiniGameHost {
  const globals = globalThis as unknown as Record<string, { getSystemInfoSync?: unknown } | undefined>;
  // Web pages in a chat app have an object of the same name without this function.
  return CONTAINERS.find(([name]) => globals[name]?.getSystemInfoSync !== undefined)?.[1] ?? '';
}

/** Reads the device's facts from the page. */
export function readDevice(): Device {
  const agent = navigator.userAgent;
  const platformText = navigator.platform;
  const iphone = /iPhone|iPod/.test(agent);
  // Tablets of this family call themselves desktop computers; only they have a touch screen.
  const ipad = /iPad/.test(agent) || (platformText === 'MacIntel' && navigator.maxTouchPoints > 1);
  const android = /Android|Adr/.test(agent);
  const ios = iphone || ipad;
  const mobile = ios || android || /Mobile/.test(agent);
  const host = miniGameHost();
  return {
    ios,
    iphone,
    ipad,
    android,
    pc: !mobile,
    mobile,
    safari: /Safari/.test(agent) && !/Chrome|CriOS|Android/.test(agent),
    wechat: /MicroMessenger/i.test(agent),
    qqBrowser: /QQBrowser/i.test(agent),
    miniGame: host !== '',
    miniGameHost: host,
    platformText,
    // Phones are turned, and windows resized.
    get pageWidth() {
      return window.innerWidth;
    },
    get pageHeight() {
      return window.innerHeight;
    },
    astc: false,
    pvrtc: false,
  };
}
