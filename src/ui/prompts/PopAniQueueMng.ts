import { EventMng } from '../../core/data/registry/EventMng';
import { provide } from '../../core/data/registry/helpers';
import type { Openers } from '../../core/data/registry/openers';
import { type Callback, runCallback } from '../../engine';
import { ReachTarget } from '../../framework/ReachTarget';
import type { UILayer } from '../../framework/UILayer';
import { UILayerMng } from '../../framework/UILayerMng';

/** Runs pop-up animations one after another. Each step raises the event `PopAniQueue` once when the next may come. */
export class PopAniQueueMng {
  private static instance: PopAniQueueMng | null = null;

  private queue: Callback[] = [];
  private isPlaying = false;

  private constructor() {
    EventMng.instance.on(EventMng.PopAniQueue, this, this.next);
  }

  static getInstance(): PopAniQueueMng {
    PopAniQueueMng.instance ??= new PopAniQueueMng();
    return PopAniQueueMng.instance;
  }

  push(step: Callback): void {
    this.queue.push(step);
    if (!this.isPlaying) this.next();
  }

  /** A step that opens a view. None opens while a scene loads: then its opener is called at a better moment. */
  pushView(opener: keyof Openers, argument: unknown, create: () => UILayer): void {
    this.push(() => {
      if (UILayerMng.sceneLoading) ReachTarget.addTarget(opener, argument);
      else {
        const view = create();
        view.open();
        if (view.initSuccess) return;
      }
      this.next();
    });
  }

  getIsPlaying(): boolean {
    return this.isPlaying;
  }

  clearAll(): void {
    this.queue = [];
    this.isPlaying = false;
  }

  private next(): void {
    const step = this.queue.shift();
    this.isPlaying = step !== undefined;
    runCallback(step);
  }
}

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PopAniQueueMng: typeof PopAniQueueMng;
  }
}
provide('PopAniQueueMng', PopAniQueueMng);
