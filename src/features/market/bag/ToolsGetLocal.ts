/*
 * Shows the head of an item, the amount owned and the sources it comes from. `init` turns the
 * item's table entry into source ids and gives them to the list, where ToolsGetLocalUnit draws one
 * row for each id.
 */
import { VexGlobal } from '../../../core/host/VexGlobal';
import { GameUtil } from '../../../core/text/GameUtil';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { Item } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { showHeld, showItemHead } from './itemHead';
import { ToolsGetLocalUI } from './ToolsGetLocal.ui';
import { ToolsGetLocalHelp } from './ToolsGetLocalHelp';
import { ToolsGetLocalUnit } from './ToolsGetLocalUnit';

/** Lists the places where an item can be had. */
export class ToolsGetLocal extends UILayer<ToolsGetLocalUI> {
  constructor(
    private readonly item: Item,
    private readonly extra: number,
  ) {
    super(ToolsGetLocalUI);
  }

  /** `extra` is what the role has beside the bag. A build without recharge shows no sources. */
  static create(item: Item, extra = 0): void {
    if (!VexGlobal.iosNoChongzhi) new ToolsGetLocal(item, extra).open();
  }

  override init(): void {
    super.init();
    const { ui, item } = this;
    showItemHead(ui, item);
    UIHelp.fillList(ui.lst_items, ToolsGetLocalUnit, ToolsGetLocalHelp.parse(item.type, item.id));
    // Read before `showOwned` first runs, because that method writes to this same label and needs
    // the original caption as its template.
    const caption = ui.lb_have.html;
    this.shows(() => this.showOwned(caption));
  }

  private showOwned(caption: string): void {
    const { ui, item } = this;
    // For `Exp` the label is emptied. Otherwise both holdings are added before formatting: an
    // `extra` of 20 and 5 in the bag are shown as 25.
    if (item.type === AttrId.Exp) ui.lb_have.html = '';
    else showHeld(ui.lb_have, GameUtil.numberShow(this.extra + PBbag.getResouceNum(item.type, item.id)), caption);
  }
}
