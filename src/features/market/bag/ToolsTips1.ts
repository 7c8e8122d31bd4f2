import { AttrId } from '../../../defs/GameEnum';
import { UILayer } from '../../../framework/UILayer';
import type { Item } from '../../../proto';
import { showItemHead } from './itemHead';
import { ToolsTips1UI } from './ToolsTips1.ui';

/** From this height on, a text reads better from the left. */
const ONE_LINE = 50;

/** Tells what an item or resource is, or who an opponent. */
export class ToolsTips1 extends UILayer<ToolsTips1UI> {
  constructor(private readonly item: Item) {
    super(ToolsTips1UI);
  }

  static create(item: Item): void {
    new ToolsTips1(item).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    showItemHead(ui, this.item);
    if (this.item.type === AttrId.Npc) ui.lb_title.text = '来者';
    if (ui.lb_des.contentHeight > ONE_LINE && !ui.lb_des.html.includes('<br')) ui.lb_des.align = 'left';
  }
}
