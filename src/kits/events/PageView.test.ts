/*
 * Tests how a page waits for its pictures and how it fits a painting below its rows, on a small
 * page made for this. The loader is replaced by one that only keeps the callbacks, and the clock
 * moves by hand, so each test decides when pictures come and how much time passes.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { box, clock, image, layout, layoutClass, loader, Sprite, startEngine } from '../../engine';
import { type PageHost, PageView } from './PageView';

const ui = layout('uilayer/test/Painted.scene', 900, 1600, {
  img_place: image('res/late.jpg', { width: 900, height: 900 }),
  img_hidden: image('res/never.jpg', { visible: false }),
  img_painting: image('', { width: 800, visible: false }),
  sp_rows: box({ y: 400, width: 800, height: 600 }),
});
class PaintedUI extends layoutClass<typeof ui>('uilayer/test/Painted.scene') {}

class Painted extends PageView<PaintedUI> {
  constructor() {
    super(PaintedUI);
  }
  override draw(): void {}
  hang(taken: number): void {
    // Opens the protected method to the tests; painting and rows are siblings here, so the
    // painting's y counts from the rows' own y.
    this.hangPainting(this.ui.img_painting, this.ui.sp_rows, taken);
  }
}

beforeAll(() => startEngine());
afterEach(() => vi.restoreAllMocks());

/** A new page, and what tells it that its pictures have come. */
function newPage() {
  const arrivals = new Map<string, () => void>();
  vi.spyOn(loader, 'load').mockImplementation((files, done) => {
    const urls = [files].flat().map((file) => (typeof file === 'string' ? file : file.url));
    if (typeof done === 'function') arrivals.set(urls.join(), () => done(true));
  });
  const page = new Painted();
  page.init(new Sprite(), 0);
  page.show();
  // The page looks for late pictures only at the end of a frame, so one has to pass.
  clock.step(16);
  // The key is the whole joined list: had the hidden picture been asked for too, nothing would be
  // found here and the page would stay away.
  return { page, arrive: () => arrivals.get('res/late.jpg')?.() };
}

it('is seen as soon as the pictures that it shows have come', () => {
  const { page, arrive } = newPage();
  expect(page.scene!.visible).toBe(false);
  arrive();
  expect(page.scene!.visible).toBe(true);
});

it("doesn't wait for ever on a slow line", () => {
  const { page } = newPage();
  // 30 steps of 100 make 3000 ms, more than the 2500 that a page waits.
  for (let passed = 0; passed < 3000; passed += 100) clock.step(100);
  expect(page.scene!.visible).toBe(true);
});

it('fills the room below few rows with a painting, and follows the screen', () => {
  const { page } = newPage();
  page.window = { art: (name: string) => name } as PageHost;
  const { img_painting, sp_rows } = page.ui;
  page.hang(200);
  // 600 - 200 - 10 leaves 390, at least the 360 needed; y is 400 + 200.
  expect([img_painting.visible, img_painting.y, img_painting.skin]).toEqual([true, 600, 'view_800x407.jpg']);
  sp_rows.height = 700;
  // Resizing repeats the last hanging with the new height: 700 - 200 - 10 = 490.
  page.resize();
  expect(img_painting.skin).toBe('view_800x468.jpg');
  // Only 190 are left now, too few.
  page.hang(500);
  expect(img_painting.visible).toBe(false);
});
