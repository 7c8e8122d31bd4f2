/*
 * Sets the stage to given sizes and checks the height of the status-bar strip, and also how
 * `StageLayers` gathers resizes. The engine starts once; each test begins as in the phone app,
 * with no heights from the host, and leaves a screen of 900 x 1600 behind.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { clock, device, stage, startEngine } from '../../engine';
import { ScreenAdapt } from './ScreenAdapt';
import { ScreenInfo } from './ScreenInfo';
import { StageLayers } from './StageLayers';
import { VexGlobal } from './VexGlobal';

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  await startEngine();
});

function screen(width: number, height: number): void {
  stage.fit(width, height);
  ScreenInfo.onResize();
}

beforeEach(() => void Object.assign(VexGlobal, { IS_APP: true, BAR_HEIGHT: 0, miniGameTopHei: 0 }));
afterEach(() => {
  VexGlobal.IS_APP = false;
  screen(900, 1600);
});

// A screen is tall from a ratio of 2 on: 1800 / 900 counts, 1799 / 900 doesn't. Bars of 0, 1 and
// 100 lie outside the accepted range, above 1 and up to 72, so the default of 72 is used.
describe('the strip for the status bar', () => {
  it.each([
    { height: 1799, bar: 44, expected: 0 },
    { height: 1800, bar: 0, expected: 72 },
    { height: 1800, bar: 1, expected: 72 },
    { height: 1800, bar: 44, expected: 44 },
    { height: 1800, bar: 100, expected: 72 },
  ])('is $expected on a screen $height high whose host says $bar', ({ height, bar, expected }) => {
    screen(900, height);
    VexGlobal.BAR_HEIGHT = bar;
    expect(ScreenAdapt.getTopBarH()).toBe(expected);
  });

  it('is left out in a mobile browser', () => {
    const wasMobile = device.mobile;
    Object.assign(device, { mobile: true });
    VexGlobal.IS_APP = false;
    screen(900, 1800);
    expect(ScreenAdapt.getTopBarH()).toBe(0);
    Object.assign(device, { mobile: wasMobile });
  });
});

it('settles a burst of resizes once, two frames after the last', () => {
  StageLayers.Init();
  const settled = vi.fn();
  StageLayers.resizeCallback = settled;
  for (let i = 0; i < 3; i++) {
    stage.event('resize');
    clock.step(16);
  }
  // Three steps have passed since the first resize, so the later ones must have restarted the
  // wait.
  expect(settled).not.toHaveBeenCalled();
  clock.step(16);
  clock.step(16);
  expect(settled).toHaveBeenCalledOnce();
});
