/*
 * Tests the reward pop-up GoodsFlyMore on a started engine, with small tables in place of the
 * game's data and stubs for the tips and the guide tasks. Time moves through clock.step, so
 * reveals and flights are stepped by hand. The pop-up, its queue and the layers are shared by the
 * tests, which is why they are reset before each one, and the order of closing events is read from
 * one list.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { EventMng } from '../../core/data/registry/EventMng';
import { provide } from '../../core/data/registry/helpers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { StageLayers } from '../../core/host/StageLayers';
import { Box, clock, startEngine } from '../../engine';
import { MainSceneHelp } from '../../framework/MainSceneHelp';
import { create, type Item } from '../../proto';
import { FuncBtnHelp, FuncBtnType } from '../../state/FuncBtnHelp';
import { NewbieTask } from '../../state/newbie/NewbieTask';
import { ConfirmUI } from './Confirm.ui';
import { GoodsFlyMore } from './GoodsFlyMore';
import { PopAniQueueMng } from './PopAniQueueMng';
import '../../core/host/plugins';

const ShowTips = vi.fn();
/**
 * A mutable object, so a test can swap isHasTask after it has been stubbed in; one that does so
 * puts it back itself.
 */
const guide = { isHasTask: () => false };
const heard: string[] = [];

/**
 * The cells differ in num alone, which is enough where a test merely counts them.
 */
const items = (count: number): Item[] =>
  Array.from({ length: count }, (_, index) => create('Item', { type: 111, id: 5, num: index + 1 }));
/**
 * Looks at the tip layer alone: a pop-up that has moved to another parent no longer counts.
 */
const shown = () => StageLayers.tipLayer.children.filter((node) => node instanceof GoodsFlyMore);

function touch(popUp: GoodsFlyMore | null, place: 'btn_black' | 'pn_item' = 'btn_black'): void {
  // Time passes before the click, so two touches in a row are 310 ms apart. With a null pop-up the
  // clock still moves but nothing is clicked.
  clock.step(310);
  popUp?.[place].event('click');
}

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // The first string of a table names its columns and the others are rows. The sword has quality 5
  // and the noodles 2, the difference the sorting test relies on.
  fillTables({
    item: ['id name quality icon', '5 面 2 noodles', '6 剑 5 sword'],
    attrdefine: ['id name pz youxji', '105 元宝 5 1', '106 铜钱 5 2', '111 物品 1 0'],
  });
  fillLang({ common: ['chongfhdpf=转化为{0}元宝'] });
  provide('ToolsHelp', { ShowTips } as never);
  stub(NewbieTask, guide);
  await startEngine();
  StageLayers.Init();
  // The listeners are added once for the whole run, since adding them before each test would
  // record an event several times.
  for (const name of ['PopAniQueue', 'NewbieAwardClose'] as const) {
    EventMng.instance.on(EventMng[name], heard, () => heard.push(name));
  }
});

beforeEach(() => {
  PopAniQueueMng.getInstance().clearAll();
  StageLayers.tipLayer.destroyChildren();
  GoodsFlyMore.clickQuickClose = false;
  ShowTips.mockClear();
  // Emptied in place, as the listeners go on pushing to this same array.
  heard.length = 0;
});

it('puts the best first, and equal ones in the order of the table', () => {
  const rows = [
    [111, 5],
    [111, 6],
    [106, 0],
    [105, 0],
  ].map(([type = 0, id = 0]) => create('Item', { type, id, num: 1 }));
  GoodsFlyMore.show(rows);
  const icons = GoodsFlyMore.curLayer!.item_root.children.map((cell) =>
    (cell.getChildByName('img_icon') as unknown as { skin: string }).skin.split('/').at(-1),
  );
  // 105, 106 and the sword all have quality 5, so the tie falls back to the table's order 105,
  // 106, 111. The noodles, with 2, come last although they were given first.
  expect(icons).toEqual(['105.png', '106.png', 'sword.png', 'noodles.png']);
});

it('takes the touches that are kept from what lies below', () => {
  StageLayers.unClickLayer.addChild(new Box());
  GoodsFlyMore.show(items(1));
  expect(StageLayers.unClickLayer.numChildren).toBe(0);
  GoodsFlyMore.clear();
});

it('shows one reward after another, each with its own yuanbao', () => {
  // Set before the first show and expected on that pop-up alone; the second and third must show no
  // exchange text.
  GoodsFlyMore.exchangeYb = 120;
  GoodsFlyMore.show(items(3));
  GoodsFlyMore.show(items(2));
  // An empty reward must not take a turn: the counts seen are 3, 2 and 1, with no 0 between them.
  GoodsFlyMore.show([]);
  GoodsFlyMore.show(items(1));
  const seen: string[] = [];
  for (let popUp = GoodsFlyMore.curLayer; popUp; popUp = GoodsFlyMore.curLayer) {
    expect(shown()).toHaveLength(1);
    seen.push(`${popUp.item_root.numChildren}${popUp.lb_exchange.visible ? popUp.lb_exchange.html : ''}`);
    // Lets the reveal finish, so that the one touch below closes the pop-up.
    clock.step(3000);
    touch(popUp);
  }
  expect(seen).toEqual([expect.stringMatching(/^3转化为.*120.*元宝$/), '2', '1']);
  expect(shown()).toHaveLength(0);
});

it.each([
  [false, 2],
  [true, 1],
])('with quick closing %s, a touch during the reveal is one of %i that close', (quick, touches) => {
  const back = vi.fn();
  GoodsFlyMore.clickQuickClose = quick;
  GoodsFlyMore.show(items(12), back);
  GoodsFlyMore.show(items(1));
  const first = GoodsFlyMore.curLayer;
  for (let count = 1; count <= touches; count++) {
    // Checked before each touch: until the last one, neither the callback nor a closing event may
    // have come.
    expect([back.mock.calls.length, heard]).toEqual([0, []]);
    touch(first, 'pn_item');
  }
  // The callback runs exactly once, and the queue event comes before the newbie one.
  expect([back.mock.calls.length, heard]).toEqual([1, ['PopAniQueue', 'NewbieAwardClose']]);
  // The next one is on the screen now and stays the current one.
  expect([GoodsFlyMore.curLayer === first, shown()]).toEqual([false, [GoodsFlyMore.curLayer]]);
});

it.each(['closes', 'lies below another one'])('lets the next reward come when its view %s', (how) => {
  const view = StageLayers.uiLayer.addChild(new ConfirmUI());
  const front = vi.spyOn(MainSceneHelp, 'getCurUIScene').mockReturnValue(view);
  GoodsFlyMore.show(items(1));
  const first = GoodsFlyMore.curLayer;
  clock.step(3000);
  first?.item_root.getChildAt(0)?.getChildByName('btn_click')?.event('click');
  // Touching the item opens its tips and moves the pop-up from the tip layer into the view, so the
  // list of shown ones is empty.
  expect([ShowTips.mock.calls, first?.parent, shown()]).toEqual([[[111, 5]], view, []]);
  if (how === 'closes') view.destroy();
  else front.mockReturnValue(new ConfirmUI());
  // Both ways of losing the view must let the queue go on, so the new pop-up has two cells.
  GoodsFlyMore.show(items(2));
  expect([GoodsFlyMore.curLayer?.item_root.numChildren, heard[0]]).toEqual([2, 'PopAniQueue']);
});

it('lets the cells fly to the bag, and leaves nothing behind', () => {
  const uicomp = StageLayers.uiLayer.addChild(new Box().size(100, 100).pos(700, 1400));
  uicomp.anchorX = uicomp.anchorY = 0.5;
  vi.spyOn(FuncBtnHelp, 'getBtnInfo').mockReturnValue({ funcid: 1, uicomp, btnType: FuncBtnType.mainView });
  GoodsFlyMore.show(items(2));
  clock.step(3000);
  // Copied, because closing takes the cells out of this list of children.
  const cells = [...GoodsFlyMore.curLayer!.item_root.children];
  const before = cells.map((cell) => cell.localToGlobal({ x: 66, y: 66 }));
  const { tipLayer } = StageLayers;
  // The x of 7 is a mark by which the queued box is recognised further down.
  PopAniQueueMng.getInstance().push(() => void tipLayer.addChild(new Box()).pos(7, 0));
  GoodsFlyMore.close();
  // The same inner point of each cell must lie at the same place on the screen after the change of
  // parent.
  expect(cells.map((cell) => cell.localToGlobal({ x: 66, y: 66 }))).toEqual(before);
  // What comes next lies over the flight.
  expect(tipLayer.children.at(-1)?.x).toBe(7);
  tipLayer.children.at(-1)?.destroy();
  // At 290 ms the shortest flight, 300 ms, is not over, so the cells still exist and must be close
  // to the button at 700, 1400.
  clock.step(290);
  for (const { x, y } of cells) expect(Math.hypot(x - 700, y - 1400)).toBeLessThan(400);
  // At 460 ms the longest flight, under 450 ms, is over. The further steps give the bag's fade of
  // 150 ms time to end, after which the layer must be empty.
  clock.step(170);
  clock.step(170);
  clock.step(170);
  expect(StageLayers.tipLayer.numChildren).toBe(0);
});

it('opens no tips while a guide task runs', () => {
  guide.isHasTask = () => true;
  GoodsFlyMore.show(items(1));
  // Waits for the reveal as in the test that does open tips, so the guide task is what makes the
  // difference here.
  clock.step(3000);
  GoodsFlyMore.curLayer?.item_root.getChildAt(0)?.getChildByName('btn_click')?.event('click');
  expect(ShowTips).not.toHaveBeenCalled();
  guide.isHasTask = () => false;
});
