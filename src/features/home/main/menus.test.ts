/*
 * Runs the menus of the main view in the real engine, with small tables in place of the game's
 * data. The role's level is fixed at 30, so a test opens or closes a system by the level it gives
 * to openSystems. Stubbed openers push what they receive into opened, and UILayerMng tells which
 * views are up. Both are reset before each test, as is the pet lock, because the tests share them.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { addOpeners, UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { SysId } from '../../../defs/SysId';
import { clock, type Node, pointer, startEngine } from '../../../engine';
import { UILayerMng } from '../../../framework/UILayerMng';
import { PBpet } from '../../../state/cultivation/PBpet';
import './index';
import { MainFuncTrainGuide, TrainGuideType } from '../../../state/newbie/MainFuncTrainGuide';
import { MainFuncMore } from './MainFuncMore';
import type { MainFuncTrain } from './MainFuncTrain';
import { MainMerge } from './MainMerge';

const opened: unknown[] = [];
const pets = { pet_unlock: false };
const views = UILayerMng.gInst();
/**
 * The cast is unchecked: the caller must name the view that really lies on top.
 */
const current = <View>() => views.gCLayer() as View;

function tap(node: Node): void {
  clock.step(400);
  // The middle of the node is turned into global coordinates, since the pointer works on the stage
  // and not on a node.
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

/** The systems of the training menu that are open, with the level that opens each. */
function openSystems(levels: Readonly<Record<number, number>>): void {
  // The func column names the opener, so { 34: 20 } becomes a row with Show34 and level 20. The
  // opener must exist among the stubs for a tap to be recorded.
  const rows = Object.entries(levels).map(([id, lv]) => `${id} 系统${id} Show${id} ${lv}`);
  fillTables({
    open: ['id name func lv', ...rows],
    openchild: ['id name func lv', '10021 打造 Show 0', '10023 回收 Show 0', '10024 功法 Show 99'],
    main_entrance: ['id zigongnen', '4 10023,10024,10021,104'],
    gengd: ['id tapy name icon position', '1 71 故人  0_0', '2 117 江湖群英榜  100_50', '3 34 神兵  0_0'],
  });
}

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
  fillLang({ common: ['openlv={0}级开启'] });
  stub(PBrole, { getLV: () => 30 });
  // pets is kept as a variable so that a test can lock the pet after this point.
  stub(PBpet, pets);
  const Show = (id: unknown) => opened.push(id);
  const others = Object.fromEntries([20, 54, 67].map((id) => [`Show${id}`, Show]));
  addOpeners({
    Show,
    ...others,
    // Pushes its own number instead of an argument, so the guide test can recognise it however it
    // is called.
    Show34: () => opened.push(34),
    FlyWordShow: (text: string) => opened.push(text),
  } as object);
});

beforeEach(() => {
  views.removeAll();
  opened.length = 0;
  pets.pet_unlock = true;
});

describe('the training menu', () => {
  const cells = () => current<MainFuncTrain>().ui.root_addchild.children;

  it('puts four systems into three and one, by the level that opens them', () => {
    // System 54 opens at 5 and comes first; 20 and 34 share level 20 and go by id; 67 opens at
    // exactly 30, which the role has just reached. Cells stand 138 apart, and the fourth starts a
    // second row at 143.
    openSystems({ 34: 20, 20: 20, 54: 5, 67: 30 });
    UIOpen.PeiyangViewShow?.();
    const { root_more } = current<MainFuncTrain>().ui;
    expect([root_more.width, root_more.height]).toEqual([424, 316]);
    expect(cells().map((cell) => [(cell as unknown as { sysId: number }).sysId, cell.x, cell.y])).toEqual([
      [54, 0, 0],
      [20, 138, 0],
      [34, 276, 0],
      [67, 0, 143],
    ]);
  });

  it('does not open for a pet that is still locked', () => {
    pets.pet_unlock = false;
    // Only 54 is within the role's level, so the pet lock alone keeps the menu from having an
    // entry.
    openSystems({ 54: 1, 34: 99, 20: 99, 67: 99 });
    UIOpen.PeiyangViewShow?.();
    expect(views.getLayerCount()).toBe(0);
  });

  it('tells why it is closed', () => {
    // Level 40 is above the role's 30. The number fills the {0} of openlv, and the text arrives
    // through FlyWordShow.
    openSystems({ [SysId.PEIYANG]: 40 });
    UIOpen.PeiyangViewShow?.();
    expect([views.getLayerCount(), opened]).toEqual([0, ['40级开启']]);
  });

  it('leads a new player to the divine arms', () => {
    const touches: (() => void)[] = [];
    provide('NewbieMask', {
      gInst: () => ({
        isCreate: false,
        // Keeps the touch callback instead of drawing a mask, so the test can play the player's
        // touch itself.
        showMaskDir: (_point: object, _caller: object, touch: () => void) => touches.push(touch),
      }),
    } as never);
    openSystems({ 34: 1 });
    const guide = MainFuncTrainGuide.gInst();
    guide.setGuideType(TrainGuideType.FB_GOD);
    guide.setStep(2);
    UIOpen.PeiyangViewShow?.();
    clock.step(2);
    expect(touches).toHaveLength(1);
    touches[0]?.();
    // The touch both closes the menu and opens the system, hence no layer and one entry.
    expect([views.getLayerCount(), opened]).toEqual([0, [34]]);
    guide.setStep(5);
    guide.checkGuide();
    expect(guide.guideType).toBe(TrainGuideType.NONE);
  });
});

it("opens the smithy's menu beside it, and a system from there", () => {
  // Row 4 of main_entrance lists four systems, of which 10024 needs level 99 and stays out. 10021
  // and 10023 both open at 0, so the lower id leads although the table names 10023 first.
  openSystems({ 104: 10 });
  MainMerge.create(60, 700);
  const { sp_content, img_bg, box_content, btn_close } = current<MainMerge>().ui;
  expect([sp_content.x, sp_content.y, img_bg.width, img_bg.height]).toEqual([60, 700, 333, 273]);
  tap(box_content.children[0]!);
  expect([views.getLayerCount(), opened]).toEqual([0, [10021]]);
  MainMerge.create(60, 700);
  tap(btn_close);
  expect(views.getLayerCount()).toBe(0);
});

it('shows the open ones of all further systems, with room for long names', () => {
  openSystems({ 34: 99 });
  MainFuncMore.create();
  const [friends, ranks, arms] = current<MainFuncMore>().items;
  // A name of two characters gets a plate of 254, one of five characters a plate of 334.
  expect([friends!.bg_name.height, ranks!.bg_name.height, ranks!.lb_name.y]).toEqual([254, 334, 132]);
  expect([ranks!.x, ranks!.y, arms!.grp_box.visible]).toEqual([100, 50, false]);
});

it('hangs few of them from a small rack and many from a whole one, on the same ground', () => {
  const rackFor = (systems: number) => {
    // Lays the entries out four to a row, as "x_y": index 5 gives 112_290, the second place of the
    // second row.
    const row = (index: number) => `${index + 1} 71 故人  ${(index % 4) * 112}_${Math.floor(index / 4) * 290}`;
    fillTables({ gengd: ['id tapy name icon position', ...Array.from({ length: systems }, (_, index) => row(index))] });
    views.removeAll();
    MainFuncMore.create();
    const { spr_rack, post_left, post_right, box_rails } = current<MainFuncMore>().ui;
    const rails = box_rails.children.filter(({ visible }) => visible).length;
    // The foot of the left post, scaled with the rack and moved by its y. Rounding absorbs the
    // fractions that scaling leaves.
    const ground = Math.round(spr_rack.y + (post_left.y + post_left.height) * spr_rack.scaleY);
    return [rails, post_right.x, ground];
  };
  openSystems({});
  // Three entries fill one row of three columns, ten need three rows and twenty need five. The
  // fourth column moves the right post by 112, from 324 to 436, while the ground stays at 900.
  expect([3, 10, 20].map(rackFor)).toEqual([
    [1, 324, 900],
    [3, 436, 900],
    [5, 436, 900],
  ]);
});

it('leaves no hole for a system that is still closed', () => {
  openSystems({ 71: 99 });
  MainFuncMore.create();
  const [friends, ranks, arms] = current<MainFuncMore>().items;
  expect(friends!.grp_box.visible).toBe(false);
  // With the first entry hidden, the others move up and take the positions of the first two rows
  // of the table.
  expect([ranks!, arms!].map(({ x, y }) => [x, y])).toEqual([
    [0, 0],
    [100, 50],
  ]);
});
