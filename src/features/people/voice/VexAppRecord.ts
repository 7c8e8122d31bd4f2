import { callNative } from '../../../core/host/Host';
import { VexGlobal } from '../../../core/host/VexGlobal';

type Chunks = readonly Uint8Array[];

/** Two digits for each byte; an odd number of them is no file. */
function bytesOf(hexadecimal: string): Uint8Array | null {
  if (hexadecimal.length === 0 || hexadecimal.length % 2 !== 0) return null;
  return Uint8Array.from(hexadecimal.match(/../g) ?? [], (pair) => Number.parseInt(pair, 16));
}

/** The way to the recorder of the phone app. The app answers by calling what the page exports under this name. */
export class VexAppRecord {
  /** 1 when the app records, 0 when the page does. */
  static webType = 0;
  private static supported: ((isSupported: boolean) => void) | null = null;
  private static recorded: ((chunks: Chunks) => void) | null = null;

  // ---- to the app ----

  static checkSupport(answer: (isSupported: boolean) => void): void {
    VexAppRecord.supported = answer;
    if (VexGlobal.IS_APP) callNative('CheckRecordSupport');
  }

  static start(): void {
    if (VexGlobal.IS_APP) callNative('StartRecord');
  }

  static stop(answer: (chunks: Chunks) => void): void {
    VexAppRecord.recorded = answer;
    if (VexGlobal.IS_APP) callNative('StopRecord');
  }

  // ---- from the app ----

  static setRecordWebType(type: number): void {
    VexAppRecord.webType = type;
  }

  /** "1" when the phone can record. */
  static RecordSupportCallBack(answer: string): void {
    console.log(`VexAppRecord.RecordSupportCallBack=${answer}`);
    const supported = VexAppRecord.supported;
    VexAppRecord.supported = null;
    supported?.(String(answer) === '1');
  }

  static StopCallBack(result: unknown): void {
    console.log('调用录音结束回调====>', result);
    const recorded = VexAppRecord.recorded;
    VexAppRecord.recorded = null;
    const file = VexGlobal.IS_APP ? bytesOf(String(callNative('GetRecordData') ?? '')) : null;
    if (file) recorded?.([file]);
  }
}
