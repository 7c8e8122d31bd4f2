/*
 * Runs `SoundPlayer` and the real `PlayingSound` on a fake sound output, with files that reach the
 * loader through a fake `http`. Sources are listed in `sources` as they start, so a sound that is
 * never heard leaves no entry. Time stands still unless a test sets `output.currentTime`, and a
 * sound ends only when a test calls its `onended` or the player stops it. Answers are put off to
 * the end of a frame, so `settle` has to run before `done` is checked.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { loader } from '../load/loader';
import { clock } from '../time/Clock';
import { usePlatform } from './current';
import { SoundPlayer } from './SoundPlayer';

/** The few parts of a sound output that are used; `end` lets a sound reach its end. */
class FakeSource {
  buffer: unknown = null;
  loop = false;
  playbackRate = { value: 1 };
  onended: (() => void) | null = null;
  stopped = false;
  from = 0;
  /**
   * The same object that the tests change, so `PlayingSound` reads their `currentTime` and `state`
   * through its source.
   */
  readonly context = output;
  connect(): void {}
  disconnect(): void {}
  start(_when: number, from: number): void {
    this.from = from;
    sources.push(this);
  }
  stop(): void {
    this.stopped = true;
    // A browser, too, reports the end after a stop. Calling it here shows that a stopped sound
    // doesn't answer through this path.
    this.onended?.();
  }
}

let sources: FakeSource[];
let output: { state: string; currentTime: number };
let player: SoundPlayer;
const done = vi.fn();

/** Decoding answers later, and the answer comes at the end of a frame. */
async function settle(): Promise<void> {
  // Lets the promises of reading and decoding run before the frame is stepped.
  await new Promise((resolve) => setTimeout(resolve));
  clock.step(16);
}

beforeEach(() => {
  sources = [];
  done.mockReset();
  const gain = { value: 1, setTargetAtTime: () => undefined };
  const context = {
    state: 'running',
    currentTime: 0,
    createGain: () => ({ gain, connect: () => undefined, disconnect: () => undefined, context }),
    createBufferSource: () => new FakeSource(),
    decodeAudioData: async (bytes: ArrayBuffer) => {
      // A first byte of 0 marks the file that can't be decoded; see the `http` below.
      if (new Uint8Array(bytes)[0] === 0) throw new Error('no sound');
      return { duration: 60 };
    },
  };
  output = context;
  usePlatform({
    audio: () => context as unknown as AudioContext,
    http: ({ url }, answer) =>
      answer(true, new Blob([new Uint8Array(url === 'empty.mp3' ? [] : [url === 'broken.mp3' ? 0 : 1])])),
  });
  loader.load(['a.mp3', 'b.mp3', 'empty.mp3', 'broken.mp3']);
  // A player keeps the outputs it once got, so each test needs a new one to use the new context.
  player = new SoundPlayer();
});

afterEach(() => usePlatform({ audio: () => null }));

it('plays one piece of music, endlessly by default', async () => {
  player.playMusic('a.mp3', 0, done);
  // Replaces the first piece while that is still being decoded, so only this one ever starts.
  player.playMusic('b.mp3', 0, done);
  await settle();
  expect(sources).toHaveLength(1);
  expect(sources[0]!.loop).toBe(true);
  // The same path as at first but now with one round, so it ends by itself and is the only one to
  // answer.
  player.playMusic('a.mp3', 1, done);
  await settle();
  expect(sources[0]!.stopped).toBe(true);
  expect(done).not.toHaveBeenCalled();
  sources[1]!.onended?.();
  await settle();
  expect(done).toHaveBeenCalledTimes(1);
});

it('plays a piece on until the next one can begin, and goes on later where it was left', async () => {
  const play = async (path: string) => {
    player.playMusic(path);
    // Looked up before the new piece is decoded, to show whether the old one still plays.
    const before = sources[0]?.stopped;
    await settle();
    return before;
  };
  await play('a.mp3');
  output.currentTime = 75;
  expect(await play('b.mp3')).toBe(false);
  expect(sources[0]!.stopped).toBe(true);
  output.currentTime = 80;
  await play('a.mp3');
  player.stopMusic();
  await play('b.mp3');
  // The piece lasts 60 seconds, so the first is left at 75 % 60 = 15. The second began at 75 and
  // is left at 80, thus at 5. The third entry goes on at 15 and the fourth at 5.
  expect(sources.map(({ from }) => from)).toEqual([0, 0, 15, 5]);
});

it('repeats an effect and then answers', async () => {
  player.playSound('a.mp3', 2, done);
  await settle();
  // Two rounds are two sources: the end of the first starts the second, and only the end of that
  // one answers.
  sources[0]!.onended?.();
  await settle();
  expect(done).not.toHaveBeenCalled();
  sources[1]!.onended?.();
  await settle();
  expect(done).toHaveBeenCalledTimes(1);
  expect(sources).toHaveLength(2);
});

it('stops effects by path, also while they are decoded, without an answer', async () => {
  player.playSound('a.mp3', 1, done);
  player.playSound('b.mp3', 1, done);
  // Stopped before it has a source; when its decoding is done, `start` finds it over and does
  // nothing.
  player.stopSound('a.mp3');
  await settle();
  expect(sources).toHaveLength(1);
  player.stopAllSound();
  await settle();
  expect(sources[0]!.stopped).toBe(true);
  expect(done).not.toHaveBeenCalled();
});

it('answers for what cannot be heard', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  player.playSound('empty.mp3', 1, done);
  player.playSound('missing.mp3', 1, done);
  player.playMusic('broken.mp3', 0, done);
  // Only the effect below meets a resting output. It is given up at once, so that it doesn't sound
  // late when the output wakes.
  output.state = 'suspended';
  player.playSound('a.mp3', 1, done);
  await settle();
  expect(done).toHaveBeenCalledTimes(4);
  expect(sources).toHaveLength(0);
  // Files that are empty or not loaded end quietly; only failed decoding warns.
  expect(warn.mock.calls).toEqual([['sound "broken.mp3" is broken']]);
  warn.mockRestore();
});

it('changes the speed of running and of later effects, but not the pitch of music', async () => {
  player.playMusic('b.mp3');
  await settle();
  player.playSound('a.mp3');
  await settle();
  player.rate = 1.55;
  player.playBytes(new Uint8Array([1]));
  await settle();
  // In order of starting: the music keeps 1, the running effect was changed to 1.55, and the last
  // one began with it.
  expect(sources.map((source) => source.playbackRate.value)).toEqual([1, 1.55, 1.55]);
});
