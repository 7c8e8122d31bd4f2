/*
 * Replaces a client's audio output and its loading of .mp3 files, and records what is played. The
 * answer to such a request holds the file's URL as text; decoding turns that text into a name and
 * a length, and starting a source turns these into an entry of `heard`. Ends aren't timed by
 * themselves: the function given to `world.clients` compares the entries with the client's clock
 * and then calls `onended`.
 */
import { writtenFor } from '../../sample/sound/src';
import { EFFECTS } from '../../sample/sound/src/effects';
import { clockOf, readPiece } from '../../sample/sound/src/music';
import type { Player } from './Player';

/** Something that was heard, in milliseconds of the client's time. */
export interface Heard {
  readonly name: string;
  readonly isMusic: boolean;
  readonly at: number;
  /** Where in the file it began, in seconds. */
  readonly from: number;
  /**
   * Infinity for a loop; `stop` brings it forward to the present.
   */
  until: number;
}

/** How long a file sounds, and how its maker calls it. */
function soundOf(path: string): Pick<Heard, 'name' | 'isMusic'> & { duration: number } {
  const written = writtenFor(path);
  if (!written) throw new Error(`${path} isn't written`);
  if (typeof written === 'string') return { name: written, isMusic: false, duration: EFFECTS[written].seconds };
  const { beats } = readPiece(written);
  return { name: written.title, isMusic: true, duration: clockOf(written, beats)(beats) };
}

/** Hears what a player's client plays from now on. Nothing is rendered: each file only says which sound it is. */
export class Listener {
  readonly heard: Heard[] = [];
  private readonly ends = new Map<Heard, () => void>();

  constructor(private readonly player: Player) {
    const { client, world } = player;
    client.usePlatform({
      audio: () => this.output() as unknown as AudioContext,
      http: (request, done) => {
        if (request.url.endsWith('.mp3')) setTimeout(() => done(true, new Blob([request.url])));
        else world.http(request, done);
      },
    });
    world.clients.push(() => this.endWhatIsOver());
  }

  private get now(): number {
    return this.player.client.clock.now;
  }

  private output(): object {
    const now = () => this.now;
    const gain = { value: 1, setTargetAtTime: () => undefined };
    const context = {
      state: 'running',
      // A getter, as the clock goes on after the context was made.
      get currentTime() {
        return now() / 1000;
      },
      createGain: () => ({ gain, context, connect: () => undefined, disconnect: () => undefined }),
      createBufferSource: () => this.source(context),
      decodeAudioData: async (file: ArrayBuffer) => soundOf(Buffer.from(file).toString()),
    };
    return context;
  }

  private source(context: object): object {
    let heard: Heard | undefined;
    const source = {
      context,
      buffer: null as ReturnType<typeof soundOf> | null,
      loop: false,
      playbackRate: { value: 1 },
      onended: () => undefined,
      connect: () => undefined,
      disconnect: () => undefined,
      start: (_when: number, from: number) => {
        const { name, isMusic, duration } = source.buffer!;
        // With 10 s of sound, begun at 4 s and at rate 2, (10 - 4) * 1000 / 2 = 3000 ms are left.
        // The rate counts as it is at the start.
        const lasts = source.loop ? Number.POSITIVE_INFINITY : ((duration - from) * 1000) / source.playbackRate.value;
        heard = { name, isMusic, at: this.now, from, until: this.now + lasts };
        this.heard.push(heard);
        // Looks up `onended` when the sound is over, so a handler set after `start` is called too.
        this.ends.set(heard, () => source.onended());
      },
      stop: () => {
        // A late stop doesn't lengthen a sound that was already over.
        if (heard) heard.until = Math.min(heard.until, this.now);
      },
    };
    return source;
  }

  private endWhatIsOver(): void {
    for (const [heard, end] of this.ends) {
      if (heard.until > this.now) continue;
      // Taken out first, so that no end is told twice.
      this.ends.delete(heard);
      end();
    }
  }
}
