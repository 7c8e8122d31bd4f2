import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_4431, GC_4432, GC_4433, GC_4434, GC_4435, GC_4436 } from '../../../proto';

/** Where a game of questions stands. */
export enum Lesson {
  none,
  begins,
  answering,
  goesOn,
  over,
}

/** Catching up on lessons at the academy on Ink Hill. */
export const PBact230901 = new (class PBact230901 extends EventStore<GC_4431> {
  lesson = Lesson.none;
  /** Right answers of the running game. */
  count = 0;
  isRight = false;
  drawn = '';

  readonly ask = request(4431);
  readonly reqAsk = request(4432);
  readonly reqChose = request(4433, 'answer');
  readonly reqChouJiang = request(4434, 'cnt');
  readonly reqTaskRew = request(4435, 'id');
  readonly reqLiBaoRew = request(4436, 'id');

  /** A game goes on while a question is open, and also when a day begins between two of them. */
  NDGC_4431(info: GC_4431): void {
    this.count = info.rightCnt;
    if (info.question) this.lesson = Lesson.answering;
    else if (this.lesson !== Lesson.begins && this.lesson !== Lesson.goesOn) this.lesson = Lesson.none;
    this.opened(info);
  }

  NDGC_4432({ question }: GC_4432): void {
    this.patch({ question });
    this.lesson = Lesson.answering;
  }

  NDGC_4433({ right, isEnd }: GC_4433): void {
    this.isRight = right;
    this.lesson = isEnd ? Lesson.over : Lesson.goesOn;
    if (right) this.count++;
    if (isEnd) this.count = 0;
  }

  NDGC_4434({ itemStr, floor, floors }: GC_4434): void {
    this.drawn = itemStr;
    this.patch({ floor, floors });
  }

  NDGC_4435({ id }: GC_4435): void {
    this.claimed('tasks', id);
  }

  NDGC_4436({ id }: GC_4436): void {
    this.claimed('gifts', id);
  }
})();
