import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { platform } from '../../../engine';
import type { RecorderCommand, RecorderReply } from './RecorderWorker';

interface RecorderConfig {
  readonly sampleRate?: number;
  /** Kilobits in a second. */
  readonly bitRate?: number;
  /** The recorder can start. */
  readonly success: () => void;
  readonly error: (message: string) => void;
}

/** Samples that the page hands to the worker at once. */
const BLOCK = 16_384;

const REFUSED = '用户拒绝访问麦克风';
const UNSUPPORTED = '浏览器不支持麦克风';
const MISSING = '找不到麦克风设备';
const MESSAGES: Readonly<Record<string, string>> = {
  PermissionDeniedError: REFUSED,
  PERMISSION_DENIED: REFUSED,
  NotAllowedError: REFUSED,
  NOT_SUPPORTED_ERROR: UNSUPPORTED,
  NotSupportedError: UNSUPPORTED,
  MANDATORY_UNSATISFIED_ERROR: MISSING,
  MandatoryUnsatisfiedError: MISSING,
  NotFoundError: MISSING,
};

/** Records the page's microphone; a worker of its own makes an MP3 file of it. */
export class Recorder {
  private context: AudioContext | null = null;
  private source: MediaStreamAudioSourceNode | null = null;
  private processor: ScriptProcessorNode | null = null;
  private worker: Worker | null = null;
  private takeFile: ((chunks: readonly Uint8Array[]) => void) | null = null;
  private isReleased = false;

  constructor(private readonly config: RecorderConfig) {
    this.InitUserMedia().catch((error: unknown) => this.fail(error instanceof Error ? error.name : String(error)));
  }

  start(): void {
    if (!this.context || !this.processor) return;
    this.source?.connect(this.processor);
    this.processor.connect(this.context.destination);
    console.log('开始录音');
  }

  stop(): void {
    this.source?.disconnect();
    this.processor?.disconnect();
    console.log('录音结束');
  }

  /** Gives the microphone back; the next recording asks for it again. */
  release(): void {
    this.isReleased = true;
    this.stop();
    if (this.source) close(this.source.mediaStream);
    this.worker?.terminate();
    this.source = this.processor = this.context = this.worker = null;
  }

  /** Gives the whole recording as one file. */
  getBlob(success: (file: Blob) => void): void {
    this.takeFile = (chunks) => success(new Blob(chunks as Uint8Array<ArrayBuffer>[], { type: 'audio/mp3' }));
    this.post({ cmd: 'finish' });
  }

  /** Gives a list that holds the list of the recording's pieces. */
  getRecordData(success: (data: readonly (readonly Uint8Array[])[]) => void): void {
    this.takeFile = (chunks) => success([chunks]);
    this.post({ cmd: 'getRecord' });
  }

  private async InitUserMedia(): Promise<void> {
    const context = platform.audio();
    const devices = (navigator as Partial<Navigator>).mediaDevices;
    if (!context || !devices) throw new DOMException('', 'NotSupportedError');
    await context.resume();
    const stream = await devices.getUserMedia({ audio: true });
    if (this.isReleased) {
      // The player has agreed after he had left.
      close(stream);
      return;
    }
    this.source = context.createMediaStreamSource(stream);
    // Not the newest way, but the only one that every web view has.
    this.processor = context.createScriptProcessor(BLOCK, 1, 1);
    this.processor.onaudioprocess = ({ inputBuffer }) =>
      this.post({ cmd: 'encode', buf: inputBuffer.getChannelData(0).slice() });
    this.context = context;
    this.worker = new Worker(new URL('./RecorderWorker.ts', import.meta.url), { type: 'module' });
    this.worker.onerror = ({ message }) => this.fail(message);
    this.worker.onmessage = ({ data }: MessageEvent<RecorderReply>) => this.hear(data);
    const { bitRate = 128 } = this.config;
    this.post({ cmd: 'init', config: { sampleRate: context.sampleRate, bitRate } });
  }

  private fail(reason: string): void {
    if (this.source) this.release();
    const message = MESSAGES[reason] ?? GameUtil.format(Lang.v('chat', 'mic_failed'), reason);
    console.log(message);
    this.config.error(message);
  }

  private post(command: RecorderCommand): void {
    this.worker?.postMessage(command);
  }

  private hear(reply: RecorderReply): void {
    if (reply.cmd === 'init') {
      this.config.success();
      return;
    }
    if (reply.cmd === 'failed') {
      this.fail(reply.reason);
      return;
    }
    const take = this.takeFile;
    this.takeFile = null;
    take?.(reply.buf);
  }
}

function close(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}
