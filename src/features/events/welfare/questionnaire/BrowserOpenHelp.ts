/*
 * Opens a web address through the native host when IS_APP is set, and through the engine's
 * platform otherwise.
 */
import { callNative } from '../../../../core/host/Host';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { platform } from '../../../../engine';

/** Pages outside the game. */
export class BrowserOpenHelp {
  static open(address: string): void {
    if (VexGlobal.IS_APP) callNative('openUrlByBro', address);
    else platform.openPage(address);
  }
}
