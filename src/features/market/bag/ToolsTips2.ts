/*
 * Lists the content of a box, for the box itself or for a fragment that becomes one. Both entry
 * points end in `createSuiP`, which keeps box and fragment apart: the head is filled from the
 * fragment, the name and the rows from the box.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import type { Item } from '../../../proto';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { boxContent } from './boxContent';
import { showItemHead } from './itemHead';
import { ToolsTips2UI } from './ToolsTips2.ui';
import { ToolsTips2Unit } from './ToolsTips2Unit';

/** Tells what lies in a box. */
export class ToolsTips2 extends UILayer<ToolsTips2UI> {
  constructor(
    private readonly boxItem: Item,
    /** The box, or a fragment of one. */
    private readonly item: Item,
  ) {
    super(ToolsTips2UI);
  }

  static create(item: Item): void {
    ToolsTips2.createSuiP(item, item);
  }

  /** For a fragment, of which several become the box. */
  static createSuiP(box: Item, fragment: Item): void {
    // Keeps one tip of this kind open, so a new one replaces the last instead of covering it.
    UILayerMng.gInst().removeByName(ToolsTips2UI.path);
    new ToolsTips2(box, fragment).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    showItemHead(ui, this.item);
    // Must follow `showItemHead`, which has already written the fragment's name here.
    GoodsInfoHelp.showName(ui.lb_name, this.boxItem);
    ui.lb_have.html = '';
    UIHelp.fillList(ui.lst_items, ToolsTips2Unit, boxContent(this.boxItem));
  }
}
