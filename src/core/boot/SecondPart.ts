import { clock } from '../../engine';
import { MissingCode } from './MissingCode';

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;

/** The code of all screens behind the login. It comes while the player looks at the login view, which is there sooner. */
export class SecondPart {
  /** Fetches the code. None when it is there, as it is where the client wasn't divided. */
  static fetch: (() => Promise<unknown>) | null = null;
  private static waiting: (() => void)[] = [];
  private static isFetching = false;
  private static pause = FIRST_PAUSE;

  /** Fetches the code ahead, or calls back when it is there: at once if it is. */
  static load(done?: () => void): void {
    if (!SecondPart.fetch) {
      done?.();
      return;
    }
    if (done) SecondPart.waiting.push(done);
    if (!SecondPart.isFetching) SecondPart.tryFetch();
  }

  private static tryFetch(): void {
    const { fetch } = SecondPart;
    if (!fetch) return;
    clock.clear(SecondPart, SecondPart.tryFetch);
    SecondPart.isFetching = true;
    fetch().then(SecondPart.arrived, SecondPart.failed);
  }

  /** The pauses grow: the file may be gone for good. Who asks meanwhile doesn't wait for their end. */
  private static readonly failed = (error: unknown): void => {
    SecondPart.isFetching = false;
    if (SecondPart.waiting.length > 0) MissingCode.tell(error);
    else console.warn('the screens have not arrived', error);
    clock.once(SecondPart.pause, SecondPart, SecondPart.tryFetch);
    SecondPart.pause = Math.min(SecondPart.pause * 2, LONGEST_PAUSE);
  };

  private static readonly arrived = (): void => {
    const { waiting } = SecondPart;
    SecondPart.fetch = null;
    SecondPart.isFetching = false;
    SecondPart.waiting = [];
    for (const done of waiting) done();
  };
}
