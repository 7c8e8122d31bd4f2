import { clock } from '../../../engine';
import { Peak, peakNumber } from './DuijueHelp';
import { PBduijue } from './PBduijue';

const SECOND = 1000;
const ASKS_AFTER = 3000;

/** The search for an opponent: it asks after a moment, and gives up after a while. */
export class Search {
  /** Since it began; 0 while nobody is looked for. */
  seconds = 0;

  constructor(
    private readonly draw: () => void,
    private readonly gaveUp: () => void,
  ) {}

  get isRunning(): boolean {
    return this.seconds > 0;
  }

  start(): void {
    this.end();
    this.seconds = 1;
    clock.loop(SECOND, this, this.tick);
    clock.once(ASKS_AFTER, this, () => PBduijue.askPipei());
    clock.once(peakNumber(Peak.givesUp) * SECOND, this, () => {
      this.cancel();
      this.gaveUp();
    });
    this.draw();
  }

  /** Somebody was found, or nobody is looked for any more. */
  end(): void {
    clock.clearAll(this);
    this.seconds = 0;
  }

  cancel(): void {
    this.end();
    PBduijue.askCanclePipei();
    this.draw();
  }

  private tick(): void {
    this.seconds++;
    this.draw();
  }
}
