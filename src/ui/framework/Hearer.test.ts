import { expect, it, vi } from 'vitest';
import { clock } from '../../engine';
import { Hearer } from './Hearer';

it('hears what a base hears and its own, in this order', () => {
  const heard: string[] = [];
  class Base extends Hearer {
    init(): void {
      this.hear(1002, () => heard.push('base'));
    }
  }
  class Own extends Base {
    override init(): void {
      super.init();
      this.hear([1002, 1006], () => heard.push('own'));
    }
  }
  const own = new Own();
  own.init();
  for (const cmd of [1006, 1002, 1001]) own.netResponse(cmd);
  expect(heard).toEqual(['own', 'base', 'own']);
});

it('hears on after an error, which is reported', () => {
  const heard = vi.fn();
  const reported = vi.spyOn(clock, 'onError').mockImplementation(() => {});
  class Own extends Hearer {
    init(): void {
      this.hear(1002, () => {
        throw new Error('no such row');
      });
      this.hear(1002, heard);
    }
  }
  const own = new Own();
  own.init();
  own.netResponse(1002);
  expect([heard.mock.calls.length, reported.mock.calls.length]).toEqual([1, 1]);
});
