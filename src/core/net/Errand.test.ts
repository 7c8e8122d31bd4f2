import { expect, it } from 'vitest';
import { clock } from '../../engine';
import { Errand } from './Errand';

it('lets go of the windows of a request that nobody answers', () => {
  for (const command of [1, 2]) {
    Errand.ask(command);
    clock.step(20_000);
  }
  Errand.ask(3);
  expect(Reflect.get(Errand, 'asked')).toHaveProperty('size', 1);
});
