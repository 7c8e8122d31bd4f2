import { Runner } from '../games/runner/Runner';
import { GamePage } from './GamePage';
import type { Running } from './game';

/** The page of a run over three lanes. */
export class RunnerPage extends GamePage {
  constructor({ run, ...options }: Running) {
    super({ ...options, make: (parent, done) => new Runner(parent, run(), done) });
  }
}
