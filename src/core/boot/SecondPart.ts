import { clock } from '../../engine';

const RETRY_AFTER = 1000;

/** The code of all screens behind the login. It comes while the player looks at the login view, which is there sooner. */
export class SecondPart {
  /** Fetches the code. None when it is there, as it is where the client wasn't divided. */
  static fetch: (() => Promise<unknown>) | null = null;
  private static waiting: (() => void)[] = [];
  private static isFetching = false;

  /** Calls back when the code is there: at once if it is. */
  static load(done: () => void = () => undefined): void {
    if (!SecondPart.fetch) {
      done();
      return;
    }
    SecondPart.waiting.push(done);
    if (!SecondPart.isFetching) SecondPart.tryFetch(SecondPart.fetch);
  }

  private static tryFetch(fetch: () => Promise<unknown>): void {
    SecondPart.isFetching = true;
    fetch().then(SecondPart.arrived, (error: unknown) => {
      console.warn('the screens have not arrived', error);
      clock.once(RETRY_AFTER, SecondPart, SecondPart.tryFetch, [fetch]);
    });
  }

  private static readonly arrived = (): void => {
    const { waiting } = SecondPart;
    SecondPart.fetch = null;
    SecondPart.isFetching = false;
    SecondPart.waiting = [];
    for (const done of waiting) done();
  };
}
