/*
 * Reckons the filter matrices on sample colours and checks the outcome by brightness and warmth,
 * not by exact values, so shades may be tuned within these limits.
 */
import { expect, it } from 'vitest';
import { type ColorFilter, darkFilter, grayFilter, offFilter } from './ColorFilter';

/** What becomes of an opaque colour, as the graphics card reckons. */
function seen({ matrix }: ColorFilter, color: string): number[] {
  const from = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  const row = (at: number) => matrix.slice(at, at + 5);
  return [0, 5, 10].map((at) => {
    const [red = 0, green = 0, blue = 0, alpha = 0, added = 0] = row(at);
    return Math.round(from[0]! * red + from[1]! * green + from[2]! * blue + 255 * alpha + added);
  });
}

const luminance = ([red = 0, green = 0, blue = 0]: readonly number[]) => 0.3 * red + 0.59 * green + 0.11 * blue;

it.each([
  ['red', '#c04030', '#fff6e2'],
  ['night', '#3a5862', '#f6eedb'],
  ['paper', '#f4ecda', '#2b3538'],
])('shows a plate that is off as paper with ink on it: %s', (_, plate, words) => {
  const [ground, ink] = [seen(offFilter, plate), seen(offFilter.onTexts, words)];
  // Warm, and lighter than what can be touched.
  expect(ground[0]! - ground[2]!).toBeGreaterThan(15);
  expect(luminance(ground)).toBeGreaterThan(180);
  expect(luminance(ink)).toBeLessThan(115);
});

it('leaves a lacking price red', () => {
  // Red leads green by 96 in this colour. The ink matrix turns that into about 164 against 47, so
  // the price still stands out.
  const [red = 0, green = 0] = seen(offFilter.onTexts, '#fa9a88');
  expect(red - green).toBeGreaterThan(80);
});

it('keeps the ink of texts when another filter follows', () => {
  const both = offFilter.followedBy(darkFilter);
  // White text becomes ink with a luminance of about 100, which `darkFilter` halves to about 50.
  expect(luminance(seen(both.onTexts, '#ffffff'))).toBeLessThan(60);
  expect(luminance(seen(both, '#c04030'))).toBeGreaterThan(80);
  // Neither filter treats texts apart, so the combined one serves for both. `toBe` also needs the
  // second call to return the stored object.
  expect(grayFilter.followedBy(darkFilter).onTexts).toBe(grayFilter.followedBy(darkFilter));
});
