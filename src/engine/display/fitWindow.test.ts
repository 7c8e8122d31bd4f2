import { expect, it, vi } from 'vitest';
import { fitWindow } from './fitWindow';
import { Stage } from './Stage';

it('keeps the stage while a keyboard takes the lower part of the window', () => {
  const stage = new Stage();
  const field = { tagName: 'INPUT', scrollIntoView: vi.fn() };
  const root = { clientWidth: 400, clientHeight: 800 };
  const page = { documentElement: root, activeElement: null as object | null, defaultView: new EventTarget() };
  Object.assign(page.defaultView, { scrollTo: () => undefined });
  const heights = [800, 450, 800].map((height, index) => {
    Object.assign(root, { clientHeight: height });
    if (index === 0) fitWindow(page as unknown as Document, stage);
    else page.defaultView.dispatchEvent(new Event('resize'));
    // Set after the first fit, so 800 is the remembered height. At 450 the field is scrolled into
    // view and the stage stays; back at 800 nothing is lower, and it is fitted normally.
    page.activeElement = field;
    return stage.height;
  });
  expect([heights, field.scrollIntoView.mock.calls.length]).toEqual([[1800, 1800, 1800], 1]);
  // Turned on its side, the window is another one.
  Object.assign(root, { clientWidth: 800, clientHeight: 400 });
  // The field is still focused and the height lower, but the changed width makes it fit: the scale
  // is 400 / 1600 = 0.25, and 800 / 0.25 = 3200.
  page.defaultView.dispatchEvent(new Event('resize'));
  expect([stage.width, stage.height]).toEqual([3200, 1600]);
  stage.destroy();
});
