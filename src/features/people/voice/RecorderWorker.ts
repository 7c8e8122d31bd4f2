import { Mp3Writer } from './Mp3Writer';

/** What the page asks of the worker, in the order in which it is done. */
export type RecorderCommand =
  | { readonly cmd: 'init'; readonly config: { readonly sampleRate: number; readonly bitRate: number } }
  | { readonly cmd: 'encode'; readonly buf: Float32Array }
  | { readonly cmd: 'finish' | 'getRecord' };

export type RecorderReply =
  | { readonly cmd: 'init' }
  /** The encoder can't be had, or can't go on. */
  | { readonly cmd: 'failed'; readonly reason: string }
  /** The answers to `finish` and `getRecord`. */
  | { readonly cmd: 'end' | 'getDataEnd'; readonly buf: readonly Uint8Array[] };

interface Page {
  onmessage: ((event: MessageEvent<RecorderCommand>) => void) | null;
  postMessage(reply: RecorderReply): void;
}

const page = globalThis as unknown as Page;
let writer: Mp3Writer | null = null;

async function obey(command: RecorderCommand): Promise<void> {
  if (command.cmd === 'init') {
    writer = await Mp3Writer.create(command.config.sampleRate, command.config.bitRate);
    page.postMessage({ cmd: 'init' });
  } else if (command.cmd === 'encode') writer?.encode(command.buf);
  else page.postMessage({ cmd: command.cmd === 'finish' ? 'end' : 'getDataEnd', buf: writer?.finish() ?? [] });
}

page.onmessage = ({ data }) => {
  obey(data).catch((error: unknown) => page.postMessage({ cmd: 'failed', reason: String(error) }));
};
