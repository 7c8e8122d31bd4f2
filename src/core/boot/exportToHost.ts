import { clock, hitTest, stage } from '../../engine';
import { callHost } from '../host/Host';
import '../host/HostBridge';
import '../host/plugins';
import '../host/video/VideoMng';
import { use } from '../data/registry/helpers';
import { UIOpen } from '../data/registry/openers';
import { VexGlobal } from '../host/VexGlobal';
import { NetDataTest } from '../net/NetDataTest';
import { VexHttp } from '../net/VexHttp';
import { Main } from './Main';

/** Gives the host page what it may use, starts the engine, and tells the host that the code is in. */
export function exportToHost(): void {
  // `client` holds the handles for the console and the browser tests.
  Object.assign(globalThis, {
    VexGlobal,
    UIOpen,
    NetDataTest,
    VexHttp,
    client: { stage, clock, hitTest, UIOpen, use },
  });
  const main = new Main();
  Object.assign(globalThis, { gameInit: () => {}, gameBegin: () => main.gameBegin() });
  callHost('loadJsEnd');
}
