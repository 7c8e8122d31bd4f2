import { clock, stage } from '../../engine';
import { callHost } from '../Host';
import '../HostBridge';
import '../script/plugins';
import '../video/VideoMng';
import { NetDataTest } from '../NetDataTest';
import { use } from '../registry/helpers';
import { UIOpen } from '../registry/openers';
import { VexGlobal } from '../VexGlobal';
import { VexHttp } from '../VexHttp';
import { Main } from './Main';

/** Gives the host page what it may use, starts the engine, and tells the host that the code is in. */
export function exportToHost(): void {
  // `client` holds the handles for the console and the browser tests.
  Object.assign(globalThis, { VexGlobal, UIOpen, NetDataTest, VexHttp, client: { stage, clock, UIOpen, use } });
  const main = new Main();
  Object.assign(globalThis, { gameInit: () => {}, gameBegin: () => main.gameBegin() });
  callHost('loadJsEnd');
}
