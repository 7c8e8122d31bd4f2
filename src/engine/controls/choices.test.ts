/*
 * Tries the controls that choose one of several things, through the same stage, pointer and clock
 * that they use when running. Taps are given in stage points, so the expected results depend on
 * the sizes and places set in each test. The stage is shared by the tests and emptied after each
 * one.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { Box } from '../display/Box';
import { pointer } from '../display/Pointer';
import { stage } from '../display/Stage';
import { clock } from '../time/Clock';
import { ComboBox } from './ComboBox';
import { PageDots } from './PageDots';
import { Tab } from './Tab';
import { ViewStack } from './ViewStack';

/**
 * The clock steps first, so that a layout still waiting is done before the pointer goes down.
 */
function tap(x: number, y: number): void {
  clock.step(16);
  pointer.down(x, y);
  pointer.up(x, y);
}

afterEach(() => stage.destroyChildren());

describe('a tab', () => {
  function createTab(): Tab {
    const tab = stage.addChild(new Tab());
    tab.labels = '全部,兵器,丹药';
    tab.size(320, 60);
    tab.space = 10;
    return tab;
  }

  it('selects by taps and by code, and tells each change', () => {
    const tab = createTab();
    const chosen: number[] = [];
    tab.selectHandler = (index) => chosen.push(index);
    // The second button covers 110 to 210, so 150 hits it. The second tap chooses what is selected
    // already and must not be told again.
    tap(150, 20);
    tap(150, 20);
    tab.selectedIndex = 0;
    expect(chosen).toEqual([1, 0]);
    expect(tab.items.map((item) => item.selected)).toEqual([true, false, false]);
  });

  it('shares its size among the buttons', () => {
    const tab = createTab();
    clock.step(16);
    expect(tab.items.map((item) => [item.x, item.y, item.width, item.height])).toEqual([
      [0, 0, 100, 60],
      [110, 0, 100, 60],
      [220, 0, 100, 60],
    ]);
    tab.direction = 'vertical';
    tab.size(100, 200);
    // Two buttons share the height: (200 - 10) / 2 = 95, so the second starts at 105. The third
    // must also leave the tab's children.
    tab.labels = '全部,兵器';
    clock.step(16);
    expect(tab.items.map((item) => [item.x, item.y, item.width, item.height])).toEqual([
      [0, 0, 100, 95],
      [0, 105, 100, 95],
    ]);
    expect(tab.numChildren).toBe(2);
  });

  it('has the size of its buttons without one', () => {
    const tab = new Tab();
    tab.space = 10;
    tab.labels = '全部,兵器';
    // The button's own width is read rather than written down. The tab's width must be right
    // without a step of the clock.
    const width = tab.items[0]!.width;
    expect(tab.width).toBe(2 * width + 10);
  });
});

it('a view stack shows one page, also among those that come later', () => {
  const stack = new ViewStack();
  // Set while the stack is still empty; the page that arrives at index 1 has to be shown.
  stack.selectedIndex = 1;
  stack.addChildren(new Box(), new Box());
  stack.addChild(new Box());
  const shown = () => stack.children.map((page) => page.visible);
  expect(shown()).toEqual([false, true, false]);
  stack.selectedIndex = 2;
  expect(shown()).toEqual([false, false, true]);
  // Two pages are left, at 0 and 1, while the index stays 2, so neither is shown.
  stack.removeChildAt(0);
  expect(shown()).toEqual([false, false]);
});

describe('a combo box', () => {
  function createCombo(): ComboBox {
    const combo = stage.addChild(new ComboBox());
    combo.pos(100, 200).size(260, 50);
    combo.labels = Array.from({ length: 30 }, (_, i) => `${i}_name`).join(',');
    return combo;
  }

  it('opens a list, from which a tap chooses', () => {
    const combo = createCombo();
    const chosen: number[] = [];
    combo.selectHandler = (index) => chosen.push(index);
    expect([combo.selectedIndex, combo.selectedLabel]).toEqual([-1, '']);
    tap(150, 220);
    // The combo box and its open list.
    expect(stage.numChildren).toBe(2);
    // The box ends at 250 and the rows are 50 high, so this lands 10 points into the third row,
    // index 2.
    tap(150, 250 + 2 * 50 + 10);
    expect([combo.selectedLabel, chosen, stage.numChildren]).toEqual(['2_name', [2], 1]);
  });

  // The second case destroys the combo box itself, the first child of the stage. The check
  // therefore looks for anything that is not a combo box instead of counting children.
  it.each([
    ['a tap elsewhere', () => tap(800, 1000)],
    ['its own end', () => stage.getChildAt(0)?.destroy()],
  ])('closes the list at %s', (_, act) => {
    createCombo();
    tap(150, 220);
    act();
    expect(stage.children.filter((child) => !(child instanceof ComboBox))).toEqual([]);
  });

  it('opens upwards where there is no room below', () => {
    createCombo().y = 1500;
    tap(150, 1520);
    // Ten points above the top edge of the box, in the lowest row shown, which is index 9.
    tap(150, 1490);
    expect((stage.getChildAt(0) as ComboBox).selectedIndex).toBe(9);
  });
});

it('page dots are as wide as their pages', () => {
  const dots = new PageDots();
  dots.count = 4;
  dots.selectedIndex = 2;
  // Four pages at 28 points each make 112.
  expect([dots.width, dots.height]).toEqual([112, 28]);
});
