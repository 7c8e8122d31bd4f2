/*
 * Takes uncaught errors and rejected promises from the page, drops empty, repeated and surplus
 * ones, and passes the rest to the log, the server and an alert as the settings allow. Missing
 * files come in through `fileLacks`, with a set and a limit of their own. Both ways end in
 * `report`, which adds the player's place and name.
 */
import { platform } from '../../engine';
import { PBrole } from '../data/PBrole';
import { use } from '../data/registry/helpers';
import { VexHttp } from '../net/VexHttp';
import { Lang } from '../text/Lang';
import { DebugPanel } from './DebugPanel';
import { VexGlobal } from './VexGlobal';

const MOST_REPORTS = 20;
const MOST_ALERTS = 2;

/** Hears of every uncaught failure and reports it, each text once. */
export class FailureReport {
  private static readonly lasterror = new Set<string>();
  private static readonly lackingFiles = new Set<string>();
  /** Different failures so far. */
  private static erralert = 0;

  static install(): void {
    const page = platform.page?.defaultView;
    page?.addEventListener('error', (event) => FailureReport.handle(event.message, event.error));
    page?.addEventListener('unhandledrejection', ({ reason }) => FailureReport.handle(String(reason), reason));
  }

  static handle(message: string, failure: unknown): void {
    // A script error from another origin comes without an error object and ends here.
    if (!message || !failure) return;
    const text = `${message}\n${(failure as Partial<Error>).stack ?? ''}`;
    // iOS takes pictures away from pages in the background; they come back by themselves.
    if (VexGlobal.IsIos() && text.includes('state.getImageData')) return;
    // Only the message is compared, so the same message with another stack is dropped. It is
    // marked even when nothing can be sent yet: a failure before the role data arrives isn't
    // reported later.
    if (FailureReport.lasterror.has(message)) return;
    FailureReport.erralert++;
    if (FailureReport.erralert > MOST_REPORTS) return;
    FailureReport.lasterror.add(message);
    const versioned = `${VexGlobal.RES_VERSION}:${text}`;
    if (VexGlobal.ENGINE_LOG) DebugPanel.write(versioned);
    if (VexGlobal.ERROR_REPORT && PBrole.rBInfo) report(versioned);
    if (VexGlobal.SHOW_ERROR_TIPS && FailureReport.erralert <= MOST_ALERTS) {
      platform.alert(`出错啦，请把此信息截图给研发商\n${text}`);
    }
  }

  /** The installation has no such file, and only players meet the place where it is missing. */
  static fileLacks(path: string): void {
    const files = FailureReport.lackingFiles;
    // A path is marked only when it can be reported, so one met before the role data arrives gets
    // another chance.
    if (!VexGlobal.ERROR_REPORT || !PBrole.rBInfo || files.has(path)) return;
    files.add(path);
    if (files.size <= MOST_REPORTS) report(`${VexGlobal.RES_VERSION}:no file ${path}`);
  }
}

function report(text: string): void {
  const system = `${currentPlace()}(${PBrole.getName()})`;
  VexHttp.Inst().errorReport(1, VexGlobal.getLoginId(), system, text);
}

function currentPlace(): string {
  const view = use('UILayerMng')?.gInst().gCLayer()?.uiName;
  if (use('SceneMng')?.gInst().isInBattle()) return Lang.v('common', 'zdz') + (view ?? '');
  return view ?? 'MainView';
}
