import { callHost } from '../../core/host/Host';
import { clock, hitTest, stage } from '../../engine';
import './HostBridge';
import '../../core/host/plugins';
import '../../core/host/video/VideoMng';
import { use } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { VexGlobal } from '../../core/host/VexGlobal';
import { NetDataTest } from '../../core/net/NetDataTest';
import { VexHttp } from '../../core/net/VexHttp';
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
