/*
 * Registers a small store, calls its handler through the map as an arriving message would, and
 * checks what `clearAll` replaces and what it leaves alone.
 */
import { expect, it } from 'vitest';
import type { GC_1601 } from '../../proto';
import { Store } from '../data/Store';
import { ProtoReg } from './ProtoReg';

class PBtest extends Store {
  list: number[] = [];
  seen = false;
  settings = { volume: 1 };

  protected override keep() {
    return ['settings'] as const;
  }

  NDGC_1601(_message: GC_1601): void {
    this.seen = true;
    this.list.push(1);
  }
}

it('hands messages to their store and empties it, but for what it keeps', () => {
  const store = new PBtest();
  ProtoReg.reg(store);
  const { list, settings } = store;
  ProtoReg.funcpb.get(1601)!({} as never);
  expect(store.list).toEqual([1]);
  for (let i = 0; i < 2; i++) {
    ProtoReg.clearAll();
    expect([store.list, store.seen]).toEqual([[], false]);
    expect(store.list).not.toBe(list);
    expect(store.settings).toBe(settings);
  }
});

it('refuses a second handler for a command', () => {
  // Relies on the test above: the handler map is static and still holds 1601, so this test fails
  // when run alone.
  expect(() => ProtoReg.reg(new PBtest())).toThrow('two handlers for command 1601');
});
