import { Box } from '../display/Box';
import type { Node } from '../display/Node';
import { buildContent } from './build';
import type { LayoutDef, LayoutOf } from './define';
import { findLayout } from './layouts';

type LayoutViewClass = new () => LayoutView;

/** The classes that show layouts, by path. */
const classes = new Map<string, LayoutViewClass>();

/** A built layout: base of all layout classes. Its named nodes, at any depth, are its fields. */
export class LayoutView extends Box {
  constructor(path: string) {
    super();
    const root = findLayout(path);
    if (root) buildContent(this, root, path, classOf);
    else console.error(`There is no layout "${path}".`);
  }

  /** The node of a name that is put together at run time; none when the layout has no such node. */
  named<T extends Node = Node>(name: string): T | undefined {
    return (this as unknown as Record<string, T | undefined>)[name];
  }
}

/** The base for the class of one layout: `class BagUI extends layoutClass<typeof ui>('uilayer/bag/Bag.scene') {}`. */
/* @__NO_SIDE_EFFECTS__ */
export function layoutClass<L extends LayoutDef>(path: L['path']): { new (): LayoutOf<L>; readonly path: L['path'] } {
  return plainClass(path) as unknown as { new (): LayoutOf<L>; readonly path: L['path'] };
}

function plainClass(path: string): LayoutViewClass {
  return class extends LayoutView {
    static readonly path = path;
    constructor() {
      super(path);
    }
  };
}

/** From now on `type` shows the layout wherever another layout or a list asks for it. */
export function registerLayoutClass(path: string, type: LayoutViewClass): void {
  classes.set(path, type);
}

function classOf(path: string): LayoutViewClass {
  let type = classes.get(path);
  if (!type) {
    type = plainClass(path);
    classes.set(path, type);
  }
  return type;
}

export function createLayout(path: string): LayoutView {
  return new (classOf(path))();
}
