import { VexGlobal } from '../src/core/host/VexGlobal';
import { NetSocket } from '../src/core/net/NetSocket';
import { loader, usePlatform } from '../src/engine';
import { SceneMng } from '../src/framework/SceneMng';
import '../src/main';

const LOOK_EVERY = 50;
/** Nothing more is on its way when so many looks have found nothing new. */
const QUIET = 20;
const PATIENCE = 60_000;

const pause = () => new Promise((resolve) => setTimeout(resolve, LOOK_EVERY));

/**
 * Phones have a Chinese font. A machine without one looks through all its fonts for each new character until the page's
 * own have come.
 */
async function bringFonts(): Promise<void> {
  usePlatform({ isReadable: () => true });
  await Promise.all([...document.fonts].map((face) => face.load()));
}

/** Logs in with the role that has everything, and is back when the city stands. */
export async function enterReadyRole(): Promise<void> {
  await bringFonts();
  const address = `${location.origin}/`;
  const known = { REQUEST_SL_BY_BG: true, USERAGREE_NONEED: true };
  Object.assign(VexGlobal, { ...known, LOGIN_IP: `${address}login/`, RES_URL: address, DEV: 'pc', OPENID: 'achi' });
  VexGlobal.LoadSumFile();
  // The client enters the page when its script has been run.
  await pause();
  (globalThis as unknown as { gameBegin(): void }).gameBegin();
  for (let waited = 0; !SceneMng.gInst().activityScene?.loaded; waited += LOOK_EVERY) {
    if (waited > PATIENCE) throw new Error('the city never came');
    await pause();
  }
  await settled();
}

/** Waits until files and the server's answers have come. */
export async function settled(): Promise<void> {
  let count = 0;
  for (let quiet = 0; quiet < QUIET; quiet++) {
    await pause();
    if (count !== loader.textureCount || loader.pending > 0) quiet = 0;
    count = loader.textureCount;
  }
}

/** Asks the server for what only developers may: "event Act230907 day 3". */
export function command(text: string): void {
  NetSocket.sendMsg(1, { gmStr: text });
}
