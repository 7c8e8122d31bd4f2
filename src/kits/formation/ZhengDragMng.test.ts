/*
 * Plays whole drags on the one shared manager, with the release in its real order: first the slot,
 * then the stage. The cases check where the hero ends up: in a request, in another formation's
 * store, at the menu or back in his slot.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { ZhenType } from '../../defs/GameEnum';
import { clock } from '../../engine';
import { create } from '../../proto';
import { PBxiake } from '../../state/heroes/PBxiake';
import { ZhengDragMng } from './ZhengDragMng';
import type { ZhengItem } from './ZhengItem';

const drag = ZhengDragMng.instance;

function slot(zhengIndex: number, sysId = 0, zhenType = ZhenType.Sys): ZhengItem {
  const genVo = sysId ? create('XiaKeInfo', { id: String(sysId), sysId }) : null;
  // Holds just what the manager touches here. No window is bound, so setImgIndexVis has no slots
  // to go through.
  return { zhengIndex, zhenType, genVo, setGenVis: vi.fn(), putBack: vi.fn() } as unknown as ZhengItem;
}

const placed = vi.spyOn(PBxiake, 'reqShangZhen').mockReturnValue(undefined);
const menu = vi.fn();

beforeEach(() => {
  // Both need a row in xiake: a hero without one counts as lent and may always leave, so even the
  // role's tap would open the menu.
  fillTables({ xiake: ['id initialId', '1000001 0', '1000201 0'], const: ['id args', '880 0'] });
  // A drag left over from another case would make selectedZhen return at once.
  drag.dispose();
  drag.openMenu = menu;
  placed.mockClear();
  menu.mockClear();
});

it('sends hero and slot when a hero lands on another slot', () => {
  const [from, to] = [slot(1, 1000201), slot(4)];
  drag.selectedZhen(from);
  drag.onZhenUp(to);
  drag.onStageUp();
  expect(placed).toHaveBeenCalledWith('1000201', 4);
  expect(from.putBack).not.toHaveBeenCalled();
});

it('puts the hero back when no slot took him', () => {
  const from = slot(1, 1000201);
  drag.selectedZhen(from);
  drag.onStageUp();
  expect([from.putBack, placed].map((call) => vi.mocked(call).mock.calls.length)).toEqual([1, 0]);
});

// A tap is short below 500, so 100 opens the menu and 600 doesn't. The hero goes back once in each
// case, because the stage's release finds the drag already settled.
it.each([
  { who: 'a hero', sysId: 1000201, held: 100, opens: 1 },
  { who: 'a hero who was held', sysId: 1000201, held: 600, opens: 0 },
  { who: 'the role', sysId: 1000001, held: 100, opens: 0 },
])('a tap on $who opens the menu $opens times', ({ sysId, held, opens }) => {
  const own = slot(2, sysId);
  drag.selectedZhen(own);
  clock.step(held);
  drag.onZhenUp(own);
  drag.onStageUp();
  expect(menu).toHaveBeenCalledTimes(opens);
  expect(own.putBack).toHaveBeenCalledTimes(1);
});

it('hands the changes of another formation to its store', () => {
  const store = { place: vi.fn(), remove: vi.fn() };
  ZhengDragMng.stores.set(ZhenType.ZhanYi, store);
  const from = slot(1, 1000201, ZhenType.ZhanYi);
  drag.selectedZhen(from);
  // The target is a slot of the main formation, yet the store gets the hero: the slot where the
  // drag began decides.
  drag.onZhenUp(slot(3));
  drag.onStageUp();
  expect([store.place.mock.calls[0], placed.mock.calls.length]).toEqual([[from.genVo, 3], 0]);
});
