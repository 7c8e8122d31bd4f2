/*
 * Checks how Hearer passes on messages and redraws, with small subclasses that register in `init`
 * and are then driven by calling `netResponse` directly, without a socket.
 */
import { expect, it, vi } from 'vitest';
import { takeIn } from '../../core/data/changes';
import { Store } from '../../core/data/Store';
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
      // Hearings are kept in the order of registration, so calling the base first puts 'base'
      // before 'own'.
      super.init();
      this.hear([1002, 1006], () => heard.push('own'));
    }
  }
  const own = new Own();
  own.init();
  // 1006 reaches only 'own', 1002 both, and 1001 nobody, which makes three entries.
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
  // Each hearing has its own guard, so the first one's error is reported once and the second still
  // runs.
  expect([heard.mock.calls.length, reported.mock.calls.length]).toEqual([1, 1]);
});

it('draws what it shows again when a store that it read has changed, also inside, and only then', () => {
  class Purse extends Store {
    coins = 3;
    things: string[] = [];
  }
  const [purse, other] = [new Purse(), new Purse()];
  const drawn: string[] = [];
  class Own extends Hearer {
    init(): void {
      this.shows(() => drawn.push(`${purse.coins} ${purse.things.join()}`));
    }
  }
  const own = new Own();
  own.init();
  // The drawing never read this store, so the next message draws nothing.
  other.coins = 5;
  own.netResponse(1002);
  purse.coins = 4;
  own.netResponse(1002);
  // A push leaves the field's array the same; the drawing still has to become stale. Nobody hears
  // 1204, but stale drawings are renewed before commands are compared.
  takeIn(() => purse.things.push('lamp'));
  own.netResponse(1204);
  expect(drawn).toEqual(['3 ', '4 ', '4 lamp']);
});
