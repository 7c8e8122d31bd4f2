/*
 * Puts a small tabbed window through opening, switching, ticking and closing on a running engine
 * with a hand-driven clock. Its pages write to one shared log when they are built, filled, ticked
 * or clicked, and the tests compare the entries that a step has caused. A test that wants other
 * pages replaces `pages` before it calls `Window.create`, because the window reads that list as it
 * opens. Tables, pages, layers and log are set up afresh before each test.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { addOpeners } from '../../core/data/registry/openers';
import { fillLang, fillTables } from '../../core/data/testing';
import { StageLayers } from '../../core/host/StageLayers';
import { box, clock, layout, layoutClass, pointer, startEngine } from '../../engine';
import { UILayerMng } from '../../framework/UILayerMng';
import { ActivityChildBase } from './ActivityChildBase';
import { ActivityLayer } from './ActivityLayer';
import { activityFrame, activityPage } from './activityFrame.ui';

const windowLayout = layout('uilayer/test/Event.scene', 900, 1600, { root: activityFrame('活动') });
const pageLayout = layout('uilayer/test/EventPage.scene', 900, 1600, {
  _ground: activityPage({ btn_get: box({ x: 100, y: 100, width: 100, height: 100, mouseEnabled: true }) }),
});
class WindowUI extends layoutClass<typeof windowLayout>('uilayer/test/Event.scene') {}
class PageUI extends layoutClass<typeof pageLayout>('uilayer/test/EventPage.scene') {}

const FlyWordShow = vi.fn();
const log: string[] = [];
let pages: Page[] = [];

class Page extends ActivityChildBase<PageUI> {
  override isActSys = false;
  valid = true;

  constructor(readonly name: string) {
    super(PageUI);
  }
  /**
   * The flag can only take a page out; a page with the flag set must still pass the checks of the
   * base class.
   */
  override checkValid(): boolean {
    return this.valid && super.checkValid();
  }
  override createNode(): void {
    super.createNode();
    log.push(`build ${this.name}`);
    this.ui.btn_get.on('click', this, () => log.push(`get ${this.name}`));
  }
  override updateInfo(): void {
    log.push(`fill ${this.name}`);
  }
  override updateTime(): void {
    log.push(`tick ${this.name}`);
  }
}

class Window extends ActivityLayer<WindowUI> {
  constructor() {
    super(WindowUI);
  }
  static create(id?: number): void {
    new Window().openPage(id);
  }
  override setAllChildList(): void {
    // Ids follow the position in `pages`: A is 11, B is 12, and a seventh page would be 17.
    this.allChildList = pages.map((page, index) => [index + 11, page] as const);
  }
}

const open = () => UILayerMng.gInst().gCLayer() as Window | null;
const tabs = () => open()!.funList.map(({ funId }) => funId);
/**
 * Empties the log while reading it, so the next call returns only what came after this one.
 */
const taken = () => log.splice(0).join(', ');

function tap(x: number, y: number): void {
  // The wait of 400 ms may include a tick of the window, so the log is cleared after it and holds
  // only what the tap causes.
  for (let i = 0; i < 10; i++) clock.step(40);
  log.length = 0;
  pointer.down(x, y);
  pointer.up(x, y);
  clock.step(1);
}
/**
 * Aims at the middle of a tab 160 wide in a row that starts at x 50: index 1 gives 50 + 160 + 80 =
 * 290.
 */
const tapTab = (index: number) => tap(50 + index * 160 + 80, 420);

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
  // A tapped tab goes through `SysOpenMng.OpenSys` to this opener and so back into `openPage`,
  // which finds the window open and switches its page.
  addOpeners({ FlyWordShow, EventShow: (id: number) => Window.create(id) } as object);
  fillLang({ activity: ['tip_0=活动未开启'], common: ['openlv={0}级开启'] });
});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  StageLayers.unClickLayer.destroyChildren();
  // The sort value equals the id, so higher ids come first. Only system 13 asks for level 99 and
  // stays closed.
  const row = (id: number) => `${id} 页${id} EventShow ${id === 13 ? 99 : 0} ${id}`;
  fillTables({ open: ['id name func lv sort', ...[11, 12, 13, 14, 15, 16, 17].map(row)] });
  pages = ['A', 'B'].map((name) => new Page(name));
  FlyWordShow.mockClear();
  log.length = 0;
});

describe('opening', () => {
  it('shows the valid pages, the highest in the tables first, and builds only the shown one', () => {
    pages = ['A', 'B', 'closed', 'D', 'E'].map((name) => new Page(name));
    pages[3]!.valid = false;
    Window.create();
    // Of 11 to 15, system 13 is closed by its level and 14 by its flag. The rest stand in falling
    // order, so E is the first tab and the page shown.
    expect(tabs()).toEqual([15, 12, 11]);
    expect(taken()).toBe('build E, fill E, tick E');
  });

  it('opens nothing without the asked page, and stays where it is when it is open', () => {
    Window.create(13);
    expect(open()).toBeNull();
    expect(FlyWordShow).toHaveBeenCalledWith('活动未开启');
    Window.create(11);
    // Page 13 isn't in the list, so `openFunId` changes nothing and the window keeps page 11.
    Window.create(13);
    expect(open()!.curFun).toBe(11);
    Window.create(12);
    expect([open()!.curFun, UILayerMng.gInst().getLayerCount()]).toEqual([12, 1]);
  });

  it('follows what begins and ends meanwhile; what the player looks at stays until he leaves it', () => {
    const [a, b] = pages;
    a!.valid = false;
    Window.create();
    a!.valid = true;
    b!.valid = false;
    // One tick lists the pages again. A has become valid and joins; B no longer is, but stays
    // because it is the current page. Two tabs of 160 make the width 320.
    clock.step(1000);
    expect([tabs(), open()!.curFun, open()!.ui.list_tab.width]).toEqual([[12, 11], 12, 320]);
    taken();
    // Leaving B drops its tab, so A moves from index 1 to 0. B remains in `childBaseDict`, which
    // is why closing the window still disposes it.
    tapTab(1);
    expect([tabs(), open()!.curIndex, taken()]).toEqual([[11], 0, 'build A, fill A']);
    open()!.close();
    expect([a!.isdelete, b!.isdelete]).toEqual([true, true]);
  });

  it('scrolls to a tab outside the row', () => {
    pages = ['A', 'B', 'closed', 'D', 'E', 'F', 'G'].map((name) => new Page(name));
    Window.create(11);
    const { list_tab } = open()!.ui;
    // System 13 is closed, so six tabs need 960 where the row has room for 800. Page 11 sorts
    // last, at index 5, and the row scrolls by the missing 160.
    expect([list_tab.width, open()!.curIndex, list_tab.scrollX]).toEqual([800, 5, 160]);
  });
});

describe('switching', () => {
  it('fills a page again without building it again; the page below takes no clicks', () => {
    Window.create();
    tapTab(1);
    expect(taken()).toContain('build A, fill A');
    tap(166, 606);
    expect(taken()).toBe('get A');
    tapTab(0);
    expect(taken()).toBe('fill B');
    expect([11, 12].map((id) => open()!.mapRoot.get(id)!.visible)).toEqual([true, true]);
    // With B's scene gone, nothing of B lies over A's button. The tap must still miss it, because
    // the holder of a page that isn't current has `mouseEnabled` off.
    open()!.childBaseDict.get(12)!.scene!.removeSelf();
    tap(166, 606);
    expect(taken()).not.toContain('get A');
  });

  it('stays on its tab when the system is closed', () => {
    Window.create(12);
    // The level of system 11 rises after the window has listed its tabs, so the tab is still there
    // to tap but `OpenSys` refuses. `onSelTab` then sets the selection back to index 0.
    fillTables({ open: ['id name func lv sort', '11 页 EventShow 99 1', '12 页 EventShow 0 2'] });
    tapTab(1);
    expect(FlyWordShow).toHaveBeenCalledWith('99级开启');
    expect([open()!.curFun, open()!.ui.list_tab.selectedIndex]).toEqual([12, 0]);
  });

  it('fills its page again when a day begins, and after a new login', () => {
    Window.create();
    taken();
    open()!.netResponse(1021);
    open()!.netResponse(1001);
    expect(taken()).toBe('fill B, fill B');
  });

  it('ticks only the current page, until the window closes', () => {
    Window.create();
    taken();
    clock.step(1000);
    expect(taken()).toBe('tick B');
    open()!.close();
    clock.step(1000);
    expect(taken()).toBe('');
    expect(pages.map((page) => page.isdelete)).toEqual([true, true]);
  });
});

// Entries are split by `|`, and the key before the colon picks one. Each `type_id` pair in it adds
// to both lists, so 301 gives 106 with 0 and 111 with 5, while `x` is dropped. Without a matching
// entry both lists are empty.
it.each([
  ['300:105_0|301:106_0,111_5,x', 301, [106, 111], [0, 5]],
  ['300:105_0', 301, [], []],
  ['0', 0, [], []],
])('reads the resources of the top bar from %s', (text, key, types, ids) => {
  const page = new Page('A');
  page.changResIcon(text, key);
  expect([page.resList, page.resIds]).toEqual([types, ids]);
});
