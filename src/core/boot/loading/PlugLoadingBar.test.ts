/*
 * Steps the clock by hand and calls the bar's update itself, with a plain object in place of the
 * view. It checks the figures, the texts and the brightness that LoadingBig and PlugLoadingBar
 * produce together through LoadingBig's static fields.
 */
import { beforeEach, expect, it } from 'vitest';
import { clock } from '../../../engine';
import { fillLang } from '../../data/testing';
import { LoadingBig } from './LoadingBig';
import type { LoadingBigUI } from './LoadingBig.ui';
import { PlugLoadingBar } from './PlugLoadingBar';

const scene = {
  visible: false,
  img_bg: { alpha: 1 },
  spr_jkgg: { alpha: 1 },
  lb_pro: { text: '' },
  spr_jd: { width: 0 },
  img_guang: { x: 0 },
};
/**
 * Shared by all tests, so its timing carries over; the 1% in the first test needs a bar that
 * hasn't moved yet.
 */
const bar = new PlugLoadingBar();

/** The texts of some frames. */
function frames(count: number, ms: number): string[] {
  return Array.from({ length: count }, () => {
    clock.step(ms);
    bar.update();
    return scene.lb_pro.text;
  });
}

beforeEach(() => {
  fillLang({ loadx: ['svrlink=服务器连接中'] });
  LoadingBig.scene = scene as unknown as LoadingBigUI;
  LoadingBig.showConnectTxt = false;
  // Clears the status left by the test before; otherwise show would go on with the old bar.
  LoadingBig.resetProShow();
  LoadingBig.show();
});

it('closes the gap to its target fast at first, and never passes it', () => {
  LoadingBig.setPro(50);
  // The first frame only starts the timing and gives the minimum of 1. Then half of the gap closes
  // in each 500 ms: 1 + 49 / 2 = 25.5, and 25.5 + 24.5 / 2 = 37.75.
  expect(frames(3, 500)).toEqual(['载入中...(1%)', '载入中...(25%)', '载入中...(37%)']);
  LoadingBig.hide();
  // At speed 5 the step would lead to about 115, and is cut to 100. 250 ms stay below the 300
  // after which hide resets the view.
  expect([frames(1, 250), scene.spr_jd.width]).toEqual([['载入中...(100%)'], LoadingBig.max_width]);
});

it('goes on when the next thing loads before it has ended', () => {
  LoadingBig.setPro(50);
  frames(3, 500);
  const { width } = scene.spr_jd;
  LoadingBig.hide();
  LoadingBig.show();
  // Longer than the delay of hide: had show not removed its timer, the view would be reset by now.
  frames(1, 500);
  expect([scene.spr_jd.width > width, scene.visible]).toEqual([true, true]);
});

it('tells that the server is awaited, although nothing moves', () => {
  LoadingBig.showConnectTxt = true;
  // A dot is added only after more than 300 ms, hence 301; after three dots the count returns to
  // none.
  expect(frames(5, 301)).toEqual(['', '.', '..', '...', ''].map((dots) => `服务器连接中${dots}`));
});

it('shows the picture of the login, and darkens it between two places of the game', () => {
  const seen = [false, true, false].map((isUnderWay) => {
    LoadingBig.isUnderWay = isUnderWay;
    LoadingBig.show();
    return scene.img_bg.alpha;
  });
  expect(seen).toEqual([1, 0.3, 1]);
});
