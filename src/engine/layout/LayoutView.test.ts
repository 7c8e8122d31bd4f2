import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Box } from '../display/Box';
import { Node } from '../display/Node';
import { loader } from '../load/loader';
import { registerControl } from './controlTypes';
import { box, grid, inner, layout, row, sprite } from './define';
import './engineControls';
import { createLayout, LayoutView, layoutClass, registerLayoutClass } from './LayoutView';
import { layoutResources } from './layoutResources';
import { hasLayout, setLayouts } from './layouts';
import { Script } from './Script';
import { registerScript } from './scripts';
import { setLayoutTexts } from './texts';

class Text extends Node {
  text = '';
}
class Pages extends Box {
  picked = -1;
  get selectedIndex(): number {
    return this.picked;
  }
  /**
   * Refuses a page that isn't there yet, so an index set before the children are added ends as -1.
   */
  set selectedIndex(index: number) {
    this.picked = this.numChildren > index ? index : -1;
  }
}
class Plug extends Script {
  side = '';
  seen = 0;
  override awake(): void {
    // Counts the owner and its siblings, which shows how much of the tree stood when the script
    // woke.
    this.seen = this.owner.parent?.numChildren ?? 0;
  }
}
registerControl('Text', Text);
registerControl('Pages', Pages);
registerScript('script/plugins/Plug', Plug);

const cell = layout('test/Cell.scene', 100, 40, { box_icon: box({ x: 7 }) });
class Cell extends layoutClass<typeof cell>('test/Cell.scene') {
  opened = 1;
}

const ui = layout('test/View.scene', 720, 560, {
  root: box(
    { width: 720, height: 560 },
    {
      _bg: sprite({ alpha: 0.5 }, { box_deep: box({ y: 3 }) }),
      box_mask: box(),
      spr_masked: sprite({ mask: 'box_mask' }),
      _items: row('item', 3, 100, (index) => box({ x: 5, zOrder: index })),
      _tabs: grid('tab_', 4, [2, 10, 20], () => sprite(), { first: 0 }),
      cell1: inner<Cell>(cell, { x: 20 }),
      cell2: inner(cell),
    },
  ),
});
class ViewUI extends layoutClass<typeof ui>('test/View.scene') {}

let lines: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  lines = vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  setLayouts({});
  setLayoutTexts(null);
  lines.mockRestore();
});

it('builds a layout at once, with its named nodes as fields', () => {
  const view = new ViewUI();
  expect([view.width, view.height, ViewUI.path]).toEqual([720, 560, 'test/View.scene']);
  expect(view.getChildByName('root')).toBe(view.root);
  expect(view.box_deep.y).toBe(3);
  // The step is added to the node's own x: 5 + 2 * 100 = 205 for index 2, named item3 because
  // names start at 1.
  expect([view.item1.x, view.item3.x, view.item3.zOrder]).toEqual([5, 205, 2]);
  // Names start at 0 here, so tab_3 has index 3: column 3 % 2 = 1 gives x 10, row 1 gives y 20.
  expect([view.tab_3.x, view.tab_3.y]).toEqual([10, 20]);
  expect(view.named('item2')).toBe(view.item2);
  expect(view.named('item4')).toBeUndefined();
  expect(view.root.getChildAt(0)?.name).toBe('');
  // The mask is looked up by name among the fields built so far, so box_mask has to come before
  // spr_masked.
  expect(view.spr_masked.mask).toBe(view.box_mask);
  expect(lines).not.toHaveBeenCalled();
});

it('shows other layouts inside, by their registered class', () => {
  expect(new ViewUI().cell2.box_icon.x).toBe(7);
  // The build above already cached a plain class for this path. Registering replaces it, and the
  // next build picks up Cell because templates hold the path, not the class.
  registerLayoutClass(Cell.path, Cell);
  const { cell1 } = new ViewUI();
  expect(cell1).toBeInstanceOf(Cell);
  expect([cell1.x, cell1.width, cell1.opened, cell1.box_icon.x]).toEqual([20, 100, 1, 7]);
});

it('reads the packed file, translates its texts and wakes scripts once the tree stands', () => {
  const scripts = { 'script/plugins/Plug': { side: 'Top' } };
  setLayouts({
    'test/Packed.scene': {
      type: 'View',
      props: { width: 900 },
      children: [
        { type: 'Text', name: 'lb_title', props: { text: '确定' }, scripts },
        { type: 'Pages', name: 'stack', props: { selectedIndex: 1 }, children: [{ type: 'Box' }, { type: 'Box' }] },
        { type: 'Text', name: 'lb_title', props: { text: '取消' } },
      ],
    },
  });
  setLayoutTexts({ 确定: '確定' });
  const view = createLayout('test/Packed.scene');
  const first = view.getChildAt(0) as Text;
  expect(first.text).toBe('確定');
  // Both nodes called lb_title are built, but the later one overwrites the field; the first is
  // reached by its index.
  expect(view.named<Text>('lb_title')?.text).toBe('取消');
  // Holds only because selectedIndex is set after the two children are added.
  expect(view.named<Pages>('stack')?.selectedIndex).toBe(1);
  expect(first.getScript(Plug)).toMatchObject({ side: 'Top', seen: 3 });
  setLayoutTexts(null);
  // Templates keep the source text and translate it at every build, so removing the pack brings
  // the original back.
  expect((createLayout('test/Packed.scene').getChildAt(0) as Text).text).toBe('确定');
});

it('names what it cannot use, once, and builds the rest', () => {
  setLayouts({
    'test/Broken.scene': {
      type: 'View',
      children: [
        { type: 'Slider', name: 'slider' },
        { type: 'Box', name: 'visible' },
        { type: 'Box', name: 'box_ok', scripts: { 'script/plugins/None': {} } },
      ],
    },
  });
  createLayout('test/Broken.scene');
  // The second build reuses the template, so the three errors below appear once, not twice.
  const view = createLayout('test/Broken.scene');
  expect(view.numChildren).toBe(2);
  expect(view.visible).toBe(true);
  expect(view.named('box_ok')).toBeInstanceOf(Box);
  expect(lines.mock.calls.flat()).toEqual([
    'Layout "test/Broken.scene": there is no control "Slider".',
    'Layout "test/Broken.scene": a node cannot be called "visible".',
    'Layout "test/Broken.scene": there is no script "script/plugins/None".',
  ]);
});

it('lists the pictures of a layout with those of its inner ones, and their atlases', () => {
  loader.setAtlasIndex({ 'a/button.atlas': { folder: 'a/button/', images: ['ok.png'] } });
  setLayouts({
    'test/Cell.scene': { type: 'View', children: [{ type: 'Image', props: { skin: 'b/cell.png' } }] },
    'test/List.scene': {
      type: 'View',
      children: [
        { type: 'Button', props: { skin: 'a/button/ok.png' } },
        { type: 'List', runtime: 'test/Cell.scene' },
        { type: 'List', runtime: 'test/List.scene' },
      ],
    },
  });
  const pictures = ['a/button/ok.png', 'a/button.atlas', 'b/cell.png'];
  expect(layoutResources('test/List.scene').sort()).toEqual(pictures.sort());
  loader.setAtlasIndex({});
});

it('gives an empty view where there is no layout', () => {
  setLayouts('<html>');
  expect(hasLayout('test/None.scene')).toBe(false);
  expect(hasLayout('constructor')).toBe(false);
  const view = createLayout('test/None.scene');
  expect(view).toBeInstanceOf(LayoutView);
  expect(lines).toHaveBeenCalledTimes(2);
});
