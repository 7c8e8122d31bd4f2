/*
 * Builds the open list as a box as large as the stage, with the rows placed next to the field that
 * opened it. A newly selected row is passed on as `change`, and a click that reaches the box
 * destroys it together with the list.
 */
import { Box } from '../display/Box';
import type { Rect } from '../display/geometry';
import { stage } from '../display/Stage';
import { Label } from '../text/Label';
import { List } from './List';

const mostRows = 10;
const smallestRow = 48;
/** Above the layers of the game. */
const topmost = 100_000;

/** The open list of a combo box. It covers the stage: the next tap closes it. Event: `change` (index). */
export class DropDown extends Box {
  constructor(options: readonly string[], selected: number, { x, y, width, height }: Rect) {
    super();
    const rowHeight = Math.max(smallestRow, height);
    const list = createList(options, selected, width, rowHeight);
    const length = rowHeight * Math.min(options.length, mostRows);
    // Opens upwards if there is no room below: on a stage 1000 high, ten rows of 48 under a field
    // at 700 would end at 1228, so they start at 220.
    const top = y + height + length <= stage.height ? y + height : Math.max(0, y - length);
    list.pos(x, top).size(width, length);
    // Set only after `createList` has selected the current row, so that this first selection sends
    // no `change`.
    list.selectHandler = (index) => this.event('change', index);
    this.graphics.drawRect(x, top, width, length, '#fbf6ea', '#8b7a55', 2);
    this.addChild(list);
    this.size(stage.width, stage.height);
    this.zOrder = topmost;
    this.on('click', this, this.destroy);
  }
}

function createList(options: readonly string[], selected: number, width: number, height: number) {
  // Declared in here because the list creates its cells without arguments; the size comes from the
  // enclosing call.
  class Option extends Box {
    readonly label = this.addChild(new Label());

    constructor() {
      super();
      this.size(width, height);
      this.label.pos(12, 0).size(width - 24, height);
      this.label.valign = 'middle';
      this.label.overflow = 'shrink';
    }
  }
  const list = new List<Option, string>();
  list.cellClass = Option;
  list.vertical = true;
  list.elastic = true;
  list.selectable = true;
  list.selectedIndex = selected;
  list.array = options;
  list.renderHandler = ({ label }, index) => {
    label.text = options[index]!;
    label.color = index === selected ? '#b33b2b' : '#2b3538';
  };
  return list;
}
