/*
 * Clicks the buttons that `CommonBtnHelp` and `CommonTitle1` build and checks which task runs.
 * Closing the top view is mocked, so no view has to be open, and its calls are counted to tell the
 * default task from a callback.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { addOpeners } from '../../core/data/registry/openers';
import { clock, type Image, type Node, Sprite } from '../../engine';
import { UILayerMng } from '../../framework/UILayerMng';
import { CommonBtnHelp } from './CommonBtnHelp';
import { CommonTitle1 } from './CommonTitle';

const closeTop = vi.spyOn(UILayerMng.gInst(), 'removeTLy').mockReturnValue();
vi.spyOn(console, 'error').mockImplementation(() => {});

function click(node: Node): void {
  clock.step(400);
  node.event('click');
}

beforeEach(() => {
  // Clears the recorded calls only; the mocked implementations stay.
  vi.clearAllMocks();
});

it('closes the top view, until the button gets another task', () => {
  const button = CommonBtnHelp.close(new Sprite(), false);
  expect([button.x, button.y]).toEqual([81.5, -80]);
  click(button);
  expect(closeTop).toHaveBeenCalledTimes(1);
  const other = vi.fn();
  CommonBtnHelp.changeCallback(button, other);
  click(button);
  // Still one call: the new task has replaced the old, not joined it.
  expect(closeTop).toHaveBeenCalledTimes(1);
  expect(other).toHaveBeenCalledExactlyOnceWith();
});

it('adds a title only for a picture, and changes it in place', () => {
  // An empty path is too short for a title, so none is made until the first picture comes.
  const bar = CommonBtnHelp.closeLeftTop(new Sprite(), '');
  expect(bar.getChildByName('title')).toBeUndefined();
  CommonBtnHelp.updateCloseTitle(bar, 'res/a.png');
  CommonBtnHelp.updateCloseTitle(bar, 'res/b.png');
  const titles = bar.children.filter(({ name }) => name === 'title') as Image[];
  expect(titles.map(({ skin }) => skin)).toEqual(['res/b.png']);
});

it('tells the callback of a bar which button was touched', () => {
  const back = vi.fn();
  const bar = CommonBtnHelp.closeLeftTopBottom(new Sprite(), '', back);
  const button = (bar.getChildByName('CommonBtn') as Sprite).getChildAt(0) as Image;
  click(button);
  // The callback takes the place of closing, so the view stays open unless the callback closes it.
  expect(back).toHaveBeenCalledExactlyOnceWith(button);
  expect(closeTop).not.toHaveBeenCalled();
});

it('opens the rules of a title bar that has some', () => {
  const WanFaShouMShow = vi.fn();
  addOpeners({ WanFaShouMShow });
  // With 0 the button for the rules is hidden; 12 shows it and is handed on to the opener.
  const [plain, ruled] = [0, 12].map((smid) => CommonTitle1.create(new Sprite(), 'res/a.png', smid).ui.btn_sm);
  expect([plain!.visible, ruled!.visible]).toEqual([false, true]);
  click(ruled!);
  expect(WanFaShouMShow).toHaveBeenCalledExactlyOnceWith(12);
});
