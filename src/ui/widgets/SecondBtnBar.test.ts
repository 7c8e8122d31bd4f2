/*
 * Drives a tab bar through its settings, build and clicks, and reads the results from the tabs and
 * from the listener. Whether a system is open is decided by a spy, so the tests need no player
 * data. Each test makes its own bar on a bare sprite.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { Sprite } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { UIType } from '../../framework/UIType';
import { SecondBtnBar } from './SecondBtnBar';

const chosen = vi.fn();
const caller = {};
const isOpen = vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys');
const create = () => SecondBtnBar.create(new Sprite());
/**
 * Gives -1 when no tab is selected.
 */
const selected = (bar: SecondBtnBar) => bar.listBtns.findIndex(({ btn_img }) => btn_img.selected);

beforeAll(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  fillTables({ open: ['id name', '5 行囊', '6 驿信'], openchild: ['id name', '10001 小库'] });
});

// One test closes the systems, so they are opened again before each.
beforeEach(() => {
  vi.clearAllMocks();
  isOpen.mockReturnValue(true);
});

// The default 6 is a system and not an index: it stands third, so index 2 is selected and the
// listener hears 6. The name of 10001 comes from the other table.
it('names the tabs of systems and starts with the asked system', () => {
  const bar = create();
  bar.setCallFunc(caller, chosen).setBtnNameType(1, [5, 10001, 6], 6).build();
  expect(bar.listBtns.map(({ btn_img }) => btn_img.label)).toEqual(['行囊', '小库', '驿信']);
  expect(selected(bar)).toBe(2);
  expect(chosen).toHaveBeenCalledExactlyOnceWith(6);
});

// The single call is the one made by build; the click on a closed system adds none.
it('keeps its tab when a system is closed', () => {
  const bar = create();
  bar.setCallFunc(caller, chosen).setBtnNameType(1, [5, 6]).build();
  isOpen.mockReturnValue(false);
  bar.listBtns[1]!.btn_click.event('click');
  expect(selected(bar)).toBe(0);
  expect(chosen).toHaveBeenCalledTimes(1);
});

// Tabs of 200 with a gap of 17 start every 217 points. Centred, the row is 3 * 217 - 17 = 634
// wide, so the second tab starts at 217 - 317 = -100. One child after the second build shows that
// the old row is gone.
it('sets texts side by side', () => {
  const bar = create();
  bar.set_btn1_half(caller, chosen, 200, 2, ['甲', '乙', '丙'], 1).build();
  expect(bar.listBtns.map(({ x }) => x)).toEqual([0, 217, 434]);
  expect(chosen).toHaveBeenCalledExactlyOnceWith(1);
  bar.setCenterXBuild().build();
  expect(bar.listBtns[1]!.x).toBe(-100);
  expect(bar.numChildren).toBe(1);
});

// An offset of -1 leaves the height to the kind of view, while 0 is a height of its own.
it.each([
  [UIType.FullUI, -1, 157],
  [UIType.HalfUI, -1, 1180],
  [UIType.PopUI, -1, 85],
  [UIType.HalfUI, 0, 0],
])('stands at its height in a view of kind %i', (kind, offset, y) => {
  const bar = create().setFullUI(kind).setOffY(offset);
  bar.build();
  expect(bar.getChildAt(0)!.y).toBe(y);
});

// The first flags arrive before there are tabs and have to survive until build. The empty list
// afterwards must leave the dots as they are.
it('remembers the red dots for tabs that are built later', () => {
  const bar = create().setBtnNameType(2, ['甲', '乙']);
  bar.refreshRedTip([false, true]);
  bar.build();
  bar.refreshRedTip([]);
  expect(bar.listBtns.map(({ img_red }) => img_red.visible)).toEqual([false, true]);
});
