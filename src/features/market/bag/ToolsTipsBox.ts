/*
 * Opens a pop-up with the items it is given, one ToolsTipsBoxUnit row for each, in the order of
 * the caller. An empty array gives an empty list, as nothing here checks for it.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { Item } from '../../../proto';
import { ToolsTipsBoxUI } from './ToolsTipsBox.ui';
import { ToolsTipsBoxUnit } from './ToolsTipsBoxUnit';

/** Lists things that can be won. */
export class ToolsTipsBox extends UILayer<ToolsTipsBoxUI> {
  constructor(private readonly items: readonly Item[]) {
    super(ToolsTipsBoxUI);
  }

  static create(items: readonly Item[]): void {
    new ToolsTipsBox(items).open();
  }

  override init(): void {
    super.init();
    UIHelp.fillList(this.ui.lst_items, ToolsTipsBoxUnit, this.items);
  }
}
