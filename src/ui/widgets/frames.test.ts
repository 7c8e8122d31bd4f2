/*
 * Tests the resource bar, the two view frames and the panel built on first show, using the real
 * engine with stubbed role data, tables and texts. Views are opened as in the game, and the checks
 * read the resulting node tree by node name. The role's amounts live in one shared record that is
 * reset before each test, together with the mocks and the open views.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { addOpeners } from '../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { ScreenAdapt } from '../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { StageLayers } from '../../core/host/StageLayers';
import { AttrId } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import {
  box,
  clock,
  type HtmlLabel,
  type Image,
  layout,
  layoutClass,
  type Node,
  parseHtml,
  startEngine,
} from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UILayer } from '../../framework/UILayer';
import { UILayerMng } from '../../framework/UILayerMng';
import { create } from '../../proto';
import { PBbag } from '../../state/bag/PBbag';
import { RoleInfoLayer } from './RoleInfoLayer';
import { SubPanel } from './SubPanel';
import { TopAdapLayer } from './TopAdapLayer';
import { TopResShow } from './TopResShow';

const ui = layout('uilayer/test/Frame.scene', 900, 1600, {
  root: box({ width: 900, height: 1600 }, { holder: box() }),
});
class FrameUI extends layoutClass<typeof ui>('uilayer/test/Frame.scene') {}

/**
 * Amounts by resource number. The stubbed `getParaById` reads them at each call, so a test changes
 * what the role holds by writing here.
 */
const held: Record<number, number> = {};
const openers = { FlyWordShow: vi.fn(), YBTreeShow: vi.fn(), ToolsGetLocalShow: vi.fn(), OpenSpeGetWord: () => '通关' };
const isOpen = vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys');

/** What the slots of the bar in `scene` show, from the right: icon and runs of the amount. */
function slots(scene: Node): string[] {
  const found: string[] = [];
  const visit = (node: Node) => {
    // A hidden node ends the walk for its whole subtree, so a hidden bar yields an empty list.
    if (!node.visible) return;
    // `TopResShow` appends the slot's index to the part names, hence the digit at the end. Of the
    // skin path only the digits are kept, such as 106.
    if (/^img_res\d$/.test(node.name)) found.push((node as Image).skin.replace(/\D/g, ''));
    if (/^lb_res\d$/.test(node.name)) {
      // Green runs are put in brackets, so a full amount reads `(120)/120`.
      const runs = parseHtml((node as HtmlLabel).html);
      found.push(runs.map(({ text, color }) => (color === '#8fd29b' ? `(${text})` : text)).join(''));
    }
    node.children.forEach(visit);
  };
  visit(scene);
  return found;
}

function find(node: Node, name: string): Node | undefined {
  // Looks at direct children first, then searches each child's subtree in order and takes the
  // first hit. Without a match the result is undefined.
  return node.getChildByName(name) ?? node.children.map((child) => find(child, name)).find(Boolean);
}

function click(scene: Node, name: string): void {
  // Engine time moves on first, so clicks made in a loop do not fall at the same moment.
  clock.step(400);
  find(scene, name)!.event('click');
}

class View extends UILayer<FrameUI> {
  constructor() {
    super(FrameUI);
  }
}

beforeAll(async () => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
  ScreenInfo.init();
});

beforeEach(() => {
  vi.clearAllMocks();
  // Set anew each time, because a test below replaces the implementation to close one system.
  isOpen.mockReturnValue(true);
  // One test lowers 107 to 119, so the amounts have to be restored.
  Object.assign(held, { 105: 1500000, 106: 1500000, 107: 120 });
  stub(PBrole, {
    getParaById: (id: number) => String(held[id] ?? 0),
    upResMaxNum: () => 0,
    resRed: new Map([[AttrId.TongBi, true]]),
    getName: () => '沈清舟',
    getLV: () => 68,
    getPower: () => 1,
    getVipLv: () => 6,
    getExp: () => 5,
    getHeadId: () => 1,
    getHeadFrame: () => 0,
    haveExpUp: false,
  });
  addOpeners(openers);
  // Row 62 is both cap and green mark for `TiLi`, row 92 the same for `Travel`, and row 533 the
  // green mark for `JiangHuLing`.
  fillTables({ const: ['id args', '62 120', '92 60', '533 20'] });
  fillLang({ common: ['numberW=万', 'xxshijhkq={0}开启'] });
  UILayerMng.gInst().removeAll();
});

describe('the resource bar', () => {
  const open = (types: readonly number[]) => {
    const view = new View();
    view.open();
    return { view, bar: TopResShow.create(view, types), scene: view.scene! };
  };

  it('shows the last resource on the right, yuanbao with all digits, full stamina in green', () => {
    const { scene, bar } = open([AttrId.TiLi, AttrId.TongBi, AttrId.YuanBao]);
    // The types are reversed into slots, so `YuanBao`, given last, comes first from the right.
    // `TongBi` is shortened to 150万, and 120 reaches the mark of 120 and turns green.
    expect(slots(scene)).toEqual(['105', '1500000', '106', '150万', '107', '(120)/120']);
    held[107] = 119;
    // Writing to the plain record announces no change, so the bar must be told to redraw.
    bar.updateShow();
    expect(slots(scene).at(-1)).toBe('119/120');
    // Slot 1 is `TongBi`, the one resource that `resRed` marks as free, and its system counts as
    // open.
    expect(['red_res0', 'red_res1'].map((name) => find(scene, name)!.visible)).toEqual([false, true]);
  });

  it('leads to more, or says when that opens', () => {
    const { scene, view } = open([AttrId.Tool, AttrId.TongBi, AttrId.JiangHuLing]);
    // Ids pair with types by index before the reversal, so 3001 belongs to `Tool`, which ends up
    // in slot 2.
    view.changeCommonResIcon([AttrId.Tool, AttrId.TongBi, AttrId.JiangHuLing], [3001]);
    expect(find(scene, 'img_add0')!.visible).toBe(false);
    // Slot 0 holds a fixed resource without an opener, so its click does nothing. The other two
    // each call their own opener.
    for (const slot of [0, 1, 2]) click(scene, `btn_res${slot}`);
    expect(openers.YBTreeShow).toHaveBeenCalledTimes(1);
    expect(openers.ToolsGetLocalShow).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ type: 111, id: 3001 }));
    isOpen.mockImplementation((id) => id !== SysId.YAOQIANSHU);
    // With its system closed the click gives a notice instead, so the opener's count stays at 1.
    click(scene, 'btn_res1');
    expect(openers.YBTreeShow).toHaveBeenCalledTimes(1);
    expect(openers.FlyWordShow).toHaveBeenCalledTimes(1);
  });

  it('follows the bag, whose tokens pay for draws', () => {
    const { scene, bar } = open([]);
    bar.changeResIcon([AttrId.Tool], [3001]);
    const item = { type: AttrId.Tool, id: 3001, unitId: '9' };
    // Both updates name the same `unitId`, so the second count replaces the first: 4, not 9. No
    // call to `updateShow` follows, which shows that the bar redraws by itself.
    for (const num of [5, 4]) PBbag.NDGC_1204(create('GC_1204', { updateList: [{ ...item, num }] }));
    expect(slots(scene).at(-1)).toBe('4');
  });

  it('stays hidden once the guide has hidden it', () => {
    const { bar, scene } = open([AttrId.YuanBao]);
    // `newbieHide` outranks `setVisible`: the body shows only if the status is true and this flag
    // is not set.
    bar.newbieHide = true;
    bar.setVisible(true);
    expect(slots(scene)).toEqual([]);
  });
});

describe('view frames', () => {
  class Role extends RoleInfoLayer<FrameUI> {
    constructor() {
      super(FrameUI);
    }
    override init(): void {
      super.init();
      this.addRoleInfo();
    }
  }

  class Half extends TopAdapLayer<FrameUI> {
    constructor() {
      super(FrameUI);
    }
    get paper(): Node {
      return this.adapScene.img_bg;
    }
  }

  afterEach(() => {
    // The height is shared state, so it goes back to the design height before other tests run.
    ScreenInfo.height = 1600;
    vi.restoreAllMocks();
  });

  it('show the role, three resources and a way back, all below the bar of a phone', () => {
    vi.spyOn(ScreenAdapt, 'getTopBarH').mockReturnValue(72);
    const view = new Role();
    view.open();
    // Icons and amounts alternate in the list, so the even entries are the icons.
    expect(slots(view.scene!).filter((_, index) => index % 2 === 0)).toEqual(['105', '106', '107']);
    expect(find(view.scene!, 'lb_name')).toHaveProperty('text', '沈清舟');
    expect(find(view.scene!, 'CommonBtn')).toBeDefined();
    const tops = ['lb_lv', 'spr_resroot'].map((name) => find(view.scene!, name)!.localToGlobal({ x: 0, y: 0 }).y);
    expect(Math.min(...tops)).toBeGreaterThanOrEqual(72);
  });

  // The shift is what the height leaves beyond 1600 and the bar, at most 90: 1800 with 72 leaves
  // 128 and gives 90, while 1700 with 72 gives 28. Without a bar nothing shifts.
  it.each([
    [1600, 0, 0],
    [1800, 0, 0],
    [1800, 72, 90],
    [1700, 72, 28],
  ])('of half a screen reach the bottom of %i points below a bar of %i', (height, bar, shift) => {
    ScreenInfo.height = height;
    vi.spyOn(ScreenAdapt, 'getTopBarH').mockReturnValue(bar);
    const view = new Half();
    view.open();
    clock.step(16);
    // Half of the extra height comes on top of the shift: at 1700 with a bar of 72, y is 50 + 28 =
    // 78.
    expect(view.posRoot!.y).toBe((height - 1600) / 2 + shift);
    expect(view.paper.localToGlobal({ x: 0, y: view.paper.height }).y).toBeGreaterThanOrEqual(height);
  });
});

describe('a panel of a view', () => {
  const log: string[] = [];
  class Panel extends SubPanel<FrameUI> {
    override initView(): void {
      log.push('build');
    }
    override updateInfo(): void {
      log.push('fill');
    }
  }

  it('is built at its first show and dies with the place that it is in', () => {
    const view = new View();
    view.open();
    const panel = new Panel(view.ui.holder, view, FrameUI);
    for (let i = 0; i < 3; i++) panel.show();
    // The first show builds and fills, the next two only fill. `splice` also empties the log, so
    // the last check counts new entries alone.
    expect(log.splice(0)).toEqual(['build', 'fill', 'fill', 'fill']);
    view.close();
    // The holder went with its closed view, so this show disposes the panel instead of drawing it.
    panel.show();
    expect([log.length, panel.isdelete, panel.scene]).toEqual([0, true, null]);
  });
});
