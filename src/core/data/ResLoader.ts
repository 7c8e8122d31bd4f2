import { clock, type FileRequest, isGone, Label, loader, type Method, platform, stage } from '../../engine';
import { DebugPanel } from '../host/DebugPanel';
import { SafeHandler } from '../time/SafeHandler';

const RETRY_AFTER = 1000;
/** Milliseconds, or quick failures, until the player is told that the network is to blame. */
const NOTICE_AFTER = 15_000;
const TRIES_UNTIL_NOTICE = 5;

/** A request with what follows it. */
interface Load {
  files: FileRequest | readonly FileRequest[];
  done: SafeHandler;
  caller: object;
  priority: number;
  start: number;
  tries: number;
  notice: Label | null;
}

/** Loads files that the client can't do without: what is missing or empty is asked for again until it has arrived. */
export class ResLoader {
  private static readonly tests = new Map<string, (content: never) => boolean>();

  /** What doesn't pass is treated as missing; what passes may be empty. */
  static test<Content>(url: string, isSound: (content: Content) => boolean): void {
    ResLoader.tests.set(url, isSound);
  }

  /** Calls `method` with `args` and `true` once all files are there; never when the caller is gone by then. */
  static loadSuc(
    files: FileRequest | readonly FileRequest[],
    caller: object,
    method: Method,
    priority = 0,
    args: readonly unknown[] = [],
  ): void {
    const done = SafeHandler.create(caller, method, [...args, true]);
    ResLoader.load({ files, done, caller, priority, start: clock.now, tries: 0, notice: null });
  }

  /** Drops every file that is missing or empty from the cache; true when there was none. */
  static checkLoadLen0(loaded: boolean, files: FileRequest | readonly FileRequest[]): boolean {
    const empty = [files].flat().filter((file) => !ResLoader.isSound(file));
    for (const file of empty) {
      const isDamaged = loader.get(urlOf(file)) && !isEmpty(file);
      DebugPanel.write(`${isDamaged ? '资源内容有错' : '资源长度为0'}===》${urlOf(file)}`);
      loader.release(urlOf(file));
    }
    return loaded && empty.length === 0;
  }

  /** Whether a view that asked for files was closed meanwhile. */
  static isLayerDelete(caller: { destroyed?: boolean; isdelete?: boolean; uiName?: string }): boolean {
    if (caller.isdelete) console.log('存在界面，不过已删除==>', caller.uiName);
    return isGone(caller);
  }

  private static isSound(file: FileRequest): boolean {
    const url = urlOf(file);
    const test = ResLoader.tests.get(url);
    if (!test) return !isEmpty(file);
    const content = loader.get(url);
    return content !== undefined && test(content as never);
  }

  private static load(load: Load): void {
    loader.load(load.files, (loaded) => ResLoader.finish(load, loaded), load.priority);
  }

  private static finish(load: Load, loaded: boolean): void {
    if (!ResLoader.isLayerDelete(load.caller) && !ResLoader.checkLoadLen0(loaded, load.files)) {
      ResLoader.retry(load);
      return;
    }
    load.notice?.destroy();
    // Does nothing when the caller is gone.
    load.done.run();
  }

  private static retry(load: Load): void {
    DebugPanel.write(`加载失败，重新加载===》${[load.files].flat().map(urlOf).join(' ')}`);
    const lacking = [load.files].flat().filter((file) => !loader.get(urlOf(file)));
    for (const file of lacking) void platform.renew(loader.fullUrl(urlOf(file)));
    clock.once(RETRY_AFTER, load, () => ResLoader.load(load));
    load.tries++;
    if (load.tries >= TRIES_UNTIL_NOTICE || clock.now - load.start >= NOTICE_AFTER) load.notice ??= showNotice();
  }
}

/** So far below the middle of the screen the loading screen has room, over its bar and the health notice. */
const NOTICE_BELOW_MIDDLE = 440;

/** On the bare stage: the first files come before every layout and text. */
function showNotice(): Label {
  const label = new Label('网络不稳定，正在重新加载');
  Object.assign(label, {
    width: stage.width,
    y: stage.height / 2 + NOTICE_BELOW_MIDDLE,
    align: 'center',
    fontSize: 28,
    color: '#F6ECD5',
  });
  return stage.addChild(label);
}

function urlOf(file: FileRequest): string {
  return typeof file === 'string' ? file : file.url;
}

/** Texts and binary files need a length, JSON files a key; pictures and the like are right once they are loaded. */
function isEmpty(file: FileRequest): boolean {
  const kind = typeof file === 'string' ? /\.(\w+)$/.exec(file)?.[1] : file.type;
  const content = loader.get(urlOf(file));
  switch (kind) {
    case 'json':
      return content instanceof Object && Object.keys(content).length === 0;
    case 'txt':
    case 'xml':
    case 'text':
    case 'packed':
      return !content;
    case 'bin':
    case 'zip':
    case 'binary':
      return !(content as ArrayBuffer | undefined)?.byteLength;
    default:
      return false;
  }
}
