/*
 * Checks the passing messages: the queue that spaces notices, the marquee, the barrage and the
 * speech bubble. Time is moved by hand through frames(), so lengths and distances can be compared
 * exactly. The marquee and the barrage panel are shared by their cases, which is why some let old
 * texts run out before they begin.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { StageLayers } from '../../core/host/StageLayers';
import { clock, type HtmlLabel, Sprite, startEngine } from '../../engine';
import { BarrageItem } from './BarrageItem';
import { BarragePanel } from './BarragePanel';
import { FlyWord } from './FlyWord';
import { NoticeMarquee } from './NoticeMarquee';
import type { NoticeMarqueeUI } from './NoticeMarquee.ui';
import { NoticeQueue } from './NoticeQueue';
import { StoryDialog } from './StoryDialog';
import type { StoryDialogUI } from './StoryDialog.ui';
import '../../core/host/plugins';

/**
 * Steps of 10 ms let `each` look at the states in between; 1000 ms make 100 steps.
 */
function frames(ms: number, each: () => void = () => {}): void {
  for (let passed = 0; passed < ms; passed += 10) {
    clock.step(10);
    each();
  }
}

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
});

// Bubbles and barrages hang in this layer too, so each case starts with it empty.
beforeEach(() => StageLayers.tipLayer.destroyChildren());

describe('notices of one kind', () => {
  // The last text comes 400 ms after the third, more than the distance of 300, and so doesn't
  // wait.
  it('come in their order, 300 ms apart, and at once after a pause', () => {
    const start = clock.now;
    const shown: [string, number][] = [];
    const queue = new NoticeQueue<string>((text) => void shown.push([text, clock.now - start]));
    for (const text of ['a', 'b', 'c']) queue.show(text);
    frames(1000);
    queue.show('d');
    expect(shown).toEqual([
      ['a', 0],
      ['b', 300],
      ['c', 600],
      ['d', 1000],
    ]);
  });

  // A later notice must lie at least 68 below the one before it, give or take less than 1 for
  // rounding. Of the five no more than four are up together.
  it('do not cover each other, and go by themselves', () => {
    for (const text of ['一', '二', '三', '四', '五']) FlyWord.show(text);
    const { tipLayer } = StageLayers;
    let most = 0;
    frames(3000, () => {
      // A notice may move by itself or by its inner `root`, so both offsets count.
      const tops = tipLayer.children.map((notice) => notice.y + (notice.getChildByName('root')?.y ?? 0));
      most = Math.max(most, tops.length);
      for (const [index, top] of tops.entries()) {
        if (index > 0) expect(tops[index - 1]! + 68).toBeLessThan(top + 1);
      }
    });
    expect([most, tipLayer.numChildren]).toEqual([4, 0]);
  });
});

describe('the marquee', () => {
  // Looked up anew at each call, as the last child of the layer.
  const strip = () => StageLayers.uiLayer.children.at(-1) as NoticeMarqueeUI;

  // checkShow() is called after each step, and a start is noted whenever the text has changed.
  it('plays one text after another, each for as long as its way takes', () => {
    const starts: [string, number][] = [];
    const start = clock.now;
    for (const text of ['字'.repeat(10), '后']) NoticeMarquee.show(text);
    frames(20_000, () => {
      NoticeMarquee.checkShow();
      const text = strip().la_content.html;
      if (text !== starts.at(-1)?.[0]) starts.push([text, clock.now - start]);
    });
    // 10 characters of 26 points and a gap of 10: 5 s for 640 points.
    const passes = (5000 * (640 + 270)) / 640;
    expect(starts.map(([text]) => text)).toEqual(['字'.repeat(10), '后']);
    // The way is 640 + 270 = 910 points, about 7109 ms. A precision of -2 allows a difference of
    // 50 ms.
    expect(starts[1]![1] - starts[0]![1]).toBeCloseTo(passes, -2);
    expect(strip().visible).toBe(false);
  });

  // Of the 40 texts "0" to "39" the ten oldest are dropped, so "10" comes first.
  it('leaves out old announcements when too many wait', () => {
    frames(10_000);
    for (let i = 0; i < 40; i++) NoticeMarquee.show(String(i));
    NoticeMarquee.checkShow();
    expect(strip().la_content.html).toBe('10');
    // The other 29 would otherwise play on into the next case.
    NoticeMarquee.clearAll();
  });

  it('shows colours of paper in those of the night', () => {
    frames(10_000);
    NoticeMarquee.show("<font color='#a05032'>灯</font>");
    NoticeMarquee.checkShow();
    expect(strip().la_content.html).toBe("<font color='#faaa46'>灯</font>");
  });
});

describe('the barrage', () => {
  let parent: Sprite;
  const texts = (count: number) => Array.from({ length: count }, (_, i) => BarrageItem.comment(String(i)));
  // The panel holds rows and the rows hold the texts, so this gathers them over all rows.
  const flying = () => BarragePanel.gInst().children.flatMap((row) => [...row.children]) as BarrageItem[];

  beforeEach(() => {
    parent = StageLayers.tipLayer.addChild(new Sprite());
  });

  // Three of the five fly at once; the limit is checked after each step until the last has left.
  it('keeps what is too much waiting until a text has left', () => {
    const panel = BarragePanel.gInst();
    panel.addToParent(parent, { maxNum: 3, rowNum: 8 });
    panel.playBarrage(texts(5));
    expect(flying()).toHaveLength(3);
    frames(12_000, () => expect(flying().length).toBeLessThanOrEqual(3));
    expect(flying()).toHaveLength(0);
  });

  // Of 101 texts 61 are seen, so 40 are left out, and the newest is not among them. A set keeps
  // the order of arrival, which makes its last entry the last text to fly.
  it('leaves out old texts when too many wait', () => {
    const panel = BarragePanel.gInst();
    panel.addToParent(parent, { maxNum: 1, rowNum: 1 });
    panel.playBarrage([...texts(100), { html: 'last' }]);
    const seen = new Set<string>();
    frames(600_000, () => {
      for (const item of flying()) seen.add((item.getChildAt(0) as HtmlLabel).html);
    });
    expect([seen.size, [...seen].at(-1)]).toEqual([61, expect.stringContaining('last')]);
  });

  it('lets the texts of a row follow each other with a gap', () => {
    const panel = BarragePanel.gInst();
    panel.addToParent(parent, { maxNum: 20, rowNum: 1, space: 100 });
    panel.playBarrage(texts(3));
    frames(100);
    // Texts move, so only their distances at one moment are compared: a width of 18 and a gap of
    // 100 make 118.
    const places = flying().map((item) => item.getChildAt(0)!);
    // One digit of 36 points is 18 wide.
    expect(places[1]!.x - places[0]!.x).toBeCloseTo(118);
    expect(places[2]!.x - places[1]!.x).toBeCloseTo(118);
  });

  // Destroying the parent takes the panel off the screen, and texts played before the next
  // addToParent() don't fly. The last frames would bring out a timer that still reaches for
  // destroyed nodes.
  it('starts anew on the next screen', () => {
    BarragePanel.gInst().addToParent(parent, { rowNum: 8 });
    BarragePanel.gInst().playBarrage(texts(5));
    parent.destroy();
    BarragePanel.gInst().playBarrage(texts(5));
    expect(flying()).toHaveLength(0);
    frames(50);
  });

  // Tags and quotes come out escaped, and the part after the bar stays ordinary text.
  it('writes what players typed as it stands', () => {
    expect(BarrageItem.comment('<img src="x">|#ff0000').html).toContain('&lt;img src=&quot;x&quot;&gt;|#ff0000');
  });
});

describe('a speech bubble', () => {
  // Shared by the cases, so a bubble has to be gone before the next one counts as the first child.
  const parent = new Sprite();
  const bubble = () => parent.getChildAt(0) as StoryDialogUI;

  // Characters are 26 points wide.
  it.each([
    ['嗯', 100, 58],
    ['字'.repeat(8), 208 + 52, 58],
    ["<font color='#ff0000'>字字字</font>".repeat(5), 390 + 52, 58],
    ['字'.repeat(90), 280, 122],
  ])('%#: fits its text', (text, width, height) => {
    // The margins add 52 to the width: one character gives 78, raised to the least width of 100.
    // Marked-up text stays on one line however long, here 15 characters or 442; plain text of 90
    // wraps and stops at 280 by 122.
    new StoryDialog().build(parent, text);
    const { img_bg } = bubble();
    expect([img_bg.width, img_bg.height]).toEqual([width, height]);
    // The default time of showing, after which the bubble removes itself.
    frames(1000);
    expect(parent.numChildren).toBe(0);
  });

  // Half a bubble and the room at the edge make 140 + 10 = 150, so the middle can't come nearer to
  // either side. In the third case there is room and it stays over the speaker.
  it.each([
    [880, 750],
    [20, 150],
    [450, 450],
  ])('of somebody at %d stays on the screen', (x, middle) => {
    const speaker = StageLayers.tipLayer.addChild(new Sprite()).pos(x, 800);
    new StoryDialog().build(speaker, '字'.repeat(90));
    expect((speaker.getChildAt(0) as StoryDialogUI).localToGlobal({ x: 0, y: 0 }).x).toBe(middle);
  });

  // Without a coloured stretch the text counts as plain and is escaped.
  it('shows signs of markup in plain text', () => {
    new StoryDialog().build(parent, 'a<b');
    expect(bubble().lb_content.html).toBe('a&lt;b');
  });

  it('goes with its model', () => {
    // Lets the bubble of the case before run out, so its timer doesn't spoil the count below.
    frames(1100);
    const model = new Sprite();
    new StoryDialog().build(model, '?');
    model.destroy();
    const timers = clock.timerCount;
    frames(1100);
    new StoryDialog().build(model, '?');
    // The timer of the destroyed bubble has run out without harm, and build() on a destroyed model
    // returns early: no child and no new timer.
    expect([model.numChildren, clock.timerCount]).toEqual([0, timers - 1]);
  });
});
