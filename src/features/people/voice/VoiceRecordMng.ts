import type { Recorder } from './Recorder';
import { VexAppRecord } from './VexAppRecord';

export enum RecordStatus {
  unknown = -1,
  ready = 0,
  failed = 1,
}

const BIT_RATE = 16;
const APP = 1;

/** The one recorder of the client: the phone app's or the page's. */
export class VoiceRecordMng {
  private static readonly single = new VoiceRecordMng();

  init_status = RecordStatus.unknown;
  /** 1 while it records. */
  recorderStatus = 0;
  private recorderDev: Recorder | null = null;
  /** Whoever gives the microphone back no longer waits for the recorders that were still on their way. */
  private released = 0;

  static gInst(): VoiceRecordMng {
    return VoiceRecordMng.single;
  }

  /** Gets the recorder ready; the player may be asked for his microphone. */
  Init(callback: (status: RecordStatus) => void): void {
    const end = (status: RecordStatus) => {
      console.log('初始化麦克风返回==》', status);
      this.init_status = status;
      callback(status);
    };
    const answer = (isReady: boolean) => end(isReady ? RecordStatus.ready : RecordStatus.failed);
    if (VexAppRecord.webType === APP) VexAppRecord.checkSupport(answer);
    else this.openPageRecorder(answer);
  }

  SupportStatus(): boolean {
    return this.init_status === RecordStatus.ready;
  }

  Start(callback: (isRecording: boolean) => void): void {
    const isReady = this.SupportStatus();
    if (isReady) {
      if (VexAppRecord.webType === APP) VexAppRecord.start();
      else this.recorderDev?.start();
      this.recorderStatus = 1;
    }
    callback(isReady);
  }

  /** Gives the recording as pieces of an MP3 file; an empty one is dropped. */
  Stop(callback: (chunks: readonly Uint8Array[]) => void): void {
    if (this.recorderStatus !== 1) return;
    this.recorderStatus = 0;
    if (VexAppRecord.webType === APP) {
      VexAppRecord.stop(callback);
      return;
    }
    this.recorderDev?.stop();
    this.recorderDev?.getRecordData(([chunks]) => {
      if (chunks?.some(({ length }) => length > 0)) callback(chunks);
    });
  }

  /** Nobody speaks any more: the microphone is given back. The next `Init` asks for it again. */
  release(): void {
    this.released++;
    this.recorderDev?.release();
    this.recorderDev = null;
    this.recorderStatus = 0;
    this.init_status = RecordStatus.unknown;
  }

  /** The recorder's code loads when somebody first wants to speak. */
  private openPageRecorder(answer: (isReady: boolean) => void): void {
    this.release();
    const { released } = this;
    import('./Recorder').then(
      ({ Recorder }) => {
        if (released !== this.released) return;
        const ready = () => answer(true);
        this.recorderDev = new Recorder({ bitRate: BIT_RATE, success: ready, error: () => answer(false) });
      },
      () => answer(false),
    );
  }
}
