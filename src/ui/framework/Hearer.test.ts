import { expect, it } from 'vitest';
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
