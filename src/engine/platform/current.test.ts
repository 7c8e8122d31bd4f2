/*
 * Checks the shared surroundings and their headless form: guarded storage, a lasting device
 * record, repeatable runs and text widths. `usePlatform` changes one shared object, so a fresh
 * headless platform is put back after each test.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { device, platform, storage, usePlatform } from './current';
import { headlessPlatform } from './headless';

afterEach(() => usePlatform(headlessPlatform()));

it('never throws where the storage is blocked', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const blocked = () => {
    throw new Error('blocked');
  };
  usePlatform({ storage: { getItem: blocked, setItem: blocked, removeItem: blocked } });
  storage.setItem('a', '1');
  storage.removeItem('a');
  expect(storage.getItem('a')).toBeNull();
  warn.mockRestore();
});

it('keeps one device record while its facts change', () => {
  usePlatform({ device: { ...device, ios: true } });
  expect(device.ios).toBe(true);
  // The same object, not an equal one: modules that imported `device` keep seeing the present
  // facts.
  expect(platform.device).toBe(device);
});

it('gives the same headless run each time', () => {
  const draw = () => {
    const fresh = headlessPlatform();
    return [fresh.random(), fresh.random(), fresh.now(), fresh.wallTime()];
  };
  expect(draw()).toEqual(draw());
  // Rules out a constant, which would pass the comparison above as well.
  const [first, second] = draw();
  expect(first).not.toBe(second);
});

// At size 20 a wide character takes 20 and a narrow one 10, so the three narrow ones of the last
// row give 3 × 20 / 2 = 30.
it.each([
  ['灯火', 40],
  ['ab 1', 40],
  ['，。！', 60],
  ['…·é', 30],
])('measures %s without a screen', (text, width) => {
  expect(platform.measureText(text, { family: '', size: 20, bold: true })).toBe(width);
});
