/*
 * Checks `onFontsLoaded` where `FontFaceSetLoadEvent` is missing and a timer looks through the
 * faces instead.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { onFontsLoaded } from './pageFonts';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('notices once that a font has come where the browser tells nobody', () => {
  vi.useFakeTimers();
  const face = { status: 'loading', unicodeRange: 'U+4E00-4EFF' };
  vi.stubGlobal('document', { fonts: [face], addEventListener: () => undefined });
  const heard = vi.fn();
  onFontsLoaded(heard);
  vi.advanceTimersByTime(1000);
  // The looks at 500 and 1000 ms found the face still loading.
  expect(heard).not.toHaveBeenCalled();
  face.status = 'loaded';
  vi.advanceTimersByTime(2000);
  // Four more looks follow, but the first one makes the face known.
  expect(heard.mock.calls).toEqual([[[face.unicodeRange]]]);
});
