import { clock, FrameList } from '../engine';

/** Something that changes by itself while it is active. */
export interface Moving {
  readonly active: boolean;
  move(now: number): void;
}

/** The one frame listener of all effects, models, skeletons and tweens. */
class FrameLoop {
  private readonly all = new FrameList<Moving>();

  constructor() {
    clock.everyFrames(1, this, this.run);
  }

  add(item: Moving): void {
    this.all.add(item);
  }

  private run(): void {
    this.all.run(this.visit);
  }

  private readonly visit = (item: Moving): void => {
    try {
      item.move(clock.now);
    } catch (error) {
      clock.onError(error);
    }
  };
}

export const frameLoop = new FrameLoop();
