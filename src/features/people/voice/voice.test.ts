/*
 * Tests the recording of voice from the encoder up to `VoiceRecordMng`. The MP3 writer runs with
 * the real encoder; the phone app is played by a `native` object that answers at once, and the
 * page's recorder by a microphone, an audio context and a worker made here.
 * `VoiceRecordMng.gInst()` hands every test the same recorder, so its state carries over unless
 * `release` or a new `Init` resets it.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { platform } from '../../../engine';
import { Mp3Writer } from './Mp3Writer';
// Fetched on demand, it may take its time.
import './Recorder';
import { VexAppRecord } from './VexAppRecord';
import { RecordStatus, VoiceRecordMng } from './VoiceRecordMng';

afterEach(() => {
  // Both switches are static and would otherwise send the next test down the app's path.
  VexGlobal.IS_APP = false;
  VexAppRecord.setRecordWebType(0);
  vi.unstubAllGlobals();
});

const size = (chunks: readonly Uint8Array[]) => chunks.reduce((sum, { length }) => sum + length, 0);

it('writes one MP3 file after another', async () => {
  const RATE = 48_000;
  const writer = await Mp3Writer.create(RATE, 16);
  // Swings to 1.5, beyond the range the writer takes, so the cutting of loud samples is run as
  // well.
  const second = Float32Array.from({ length: RATE }, (_, i) => 1.5 * Math.sin(i / 20));
  const record = () => {
    // The blocks are as large as the page's own; the last one holds only the remaining 15,232
    // samples.
    for (let start = 0; start < RATE; start += 16_384) writer.encode(second.slice(start, start + 16_384));
    return writer.finish();
  };
  const files = [record(), record()];
  for (const file of files) {
    // The encoder may hold back its first output, so the header is looked for in the first piece
    // that isn't empty. A frame of MP3 begins with eleven set bits.
    const [first = 0, next = 0] = file.find(({ length }) => length > 0) ?? [];
    expect([first, next & 0xe0]).toEqual([0xff, 0xe0]);
    // A second of 16 kbit, and what the last frames are filled with.
    expect(size(file)).toBeGreaterThan(1_800);
    // One second takes about 16,000 / 8 = 2,000 bytes, so a second file that still held the first
    // would be too large.
    expect(size(file)).toBeLessThan(3_000);
  }
});

// Three bytes arrive as one piece; an odd number of digits never reaches the callback; and after a
// "0" `Start` doesn't begin, so `Stop` returns without asking the app.
it.each([
  { answer: '1', data: '00ff10', chunks: [[0, 255, 16]] },
  { answer: '1', data: '00f', chunks: null },
  { answer: '0', data: '00', chunks: null },
])('records with the phone app that answers $answer and $data', ({ answer, data, chunks }) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  VexGlobal.IS_APP = true;
  VexAppRecord.setRecordWebType(1);
  // The answers come inside the calls themselves, which is why `Init`, `Start` and `Stop` can
  // follow each other without waiting. It works because `VexAppRecord` stores the callback before
  // it calls the app.
  vi.stubGlobal('native', {
    CheckRecordSupport: () => VexAppRecord.RecordSupportCallBack(answer),
    StopRecord: () => VexAppRecord.StopCallBack(''),
    GetRecordData: () => data,
  });
  const taken = vi.fn();
  const recorder = VoiceRecordMng.gInst();
  recorder.Init(() => {});
  recorder.Start(() => {});
  recorder.Stop(taken);
  expect(taken.mock.calls[0]?.[0]?.map((chunk: Uint8Array) => [...chunk]) ?? null).toEqual(chunks);
});

/** A page whose microphone opens when the player agrees. */
function pageWithMicrophone() {
  const opened: { stop: ReturnType<typeof vi.fn> }[] = [];
  // One entry for each open question; calling it is the player's consent. Tests take it out with
  // `pop`, so that `asked` can wait for the next.
  const agree: (() => void)[] = [];
  const workers: { onerror?: (event: { message: string }) => void }[] = [];
  const getUserMedia = () =>
    new Promise((resolve) =>
      agree.push(() => {
        const track = { stop: vi.fn() };
        opened.push(track);
        resolve({ getTracks: () => [track] });
      }),
    );
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia } });
  const node = { connect: () => {}, disconnect: () => {} };
  const context = {
    sampleRate: 48_000,
    resume: async () => {},
    // The source has to carry its stream, because `release` finds the tracks to stop through it.
    createMediaStreamSource: (mediaStream: unknown) => ({ ...node, mediaStream }),
    createScriptProcessor: () => ({ ...node }),
  };
  vi.spyOn(platform, 'audio').mockReturnValue(context as never);
  vi.stubGlobal(
    'Worker',
    class {
      onerror?: (event: { message: string }) => void;
      constructor() {
        workers.push(this);
      }
      /**
       * The worker never answers, so these recorders don't become ready.
       */
      postMessage() {}
      terminate() {}
    },
  );
  // The recorder's code is imported and the context resumed before the microphone is asked for, so
  // the question comes some time after `Init`.
  const asked = () => vi.waitFor(() => expect(agree.length).toBeGreaterThan(0));
  return { opened, agree, workers, asked };
}

it('closes the microphone, also when the player agrees to it after he has left', async () => {
  const { opened, agree, asked } = pageWithMicrophone();
  const recorder = VoiceRecordMng.gInst();

  recorder.Init(() => {});
  await asked();
  // No stream exists yet. The recorder only remembers that it was released and closes the stream
  // when it arrives.
  recorder.release();
  agree.pop()?.();
  await vi.waitFor(() => expect(opened[0]?.stop).toHaveBeenCalled());

  recorder.Init(() => {});
  await asked();
  agree.pop()?.();
  await vi.waitFor(() => expect(opened).toHaveLength(2));
  // Lets the recorder go on after its `await` and keep the source; only then can `release` stop
  // the track at once.
  await Promise.resolve();
  expect(opened[1]?.stop).not.toHaveBeenCalled();
  recorder.release();
  expect(opened[1]?.stop).toHaveBeenCalled();
});

it('gives the microphone back and says so when the encoder cannot be had', async () => {
  const { opened, agree, workers, asked } = pageWithMicrophone();
  const recorder = VoiceRecordMng.gInst();
  const answered = vi.fn();
  recorder.Init(answered);
  await asked();
  agree.pop()?.();
  await vi.waitFor(() => expect(workers).toHaveLength(1));
  // The recorder gives the microphone back first and then reports, which the manager turns into
  // `failed`.
  workers[0]?.onerror?.({ message: 'no modules' });
  expect(answered).toHaveBeenCalledWith(RecordStatus.failed);
  expect(opened[0]?.stop).toHaveBeenCalled();
});
