/*
 * Lists what a box holds and opens the chosen number of boxes. The pick is shared through
 * ItemHelp.selectBoxCIndex: a tapped ToolsUse2Unit writes it and sends PICKED, updateAllItem
 * redraws the marks, and use reads it.
 */
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { Item } from '../../../proto';
import { boxContent } from './boxContent';
import { ItemHelp } from './ItemHelp';
import { ToolsUse2UI } from './ToolsUse2.ui';
import { ToolsUse2Unit } from './ToolsUse2Unit';
import { ToolsUseLayer } from './ToolsUseLayer';

const ROW = 142;
const ROWS = { least: 2, most: 4 };

/** Opens boxes; of some the player picks one thing. */
export class ToolsUse2 extends ToolsUseLayer<ToolsUse2UI> {
  private readonly content = boxContent(this.item);

  constructor(item: Item) {
    super(ToolsUse2UI, item);
  }

  static create(item: Item): void {
    // A pick left from an earlier box would otherwise count for this one; -1 matches no row.
    ItemHelp.selectBoxCIndex = -1;
    new ToolsUse2(item).open();
  }

  override init(): void {
    super.init();
    const { lst_items } = this.ui;
    this.growTo(this.content.length);
    UIHelp.fillList(lst_items, ToolsUse2Unit, this.content);
    lst_items.on(ToolsUse2Unit.PICKED, this, this.updateAllItem);
  }

  updateAllItem(): void {
    for (const cell of this.ui.lst_items.cells) (cell as ToolsUse2Unit).updateChoice();
  }

  protected override use(count: number): void {
    const picked = this.content[ItemHelp.selectBoxCIndex];
    // canPick is the same for every thing in a box, so the first one tells whether a pick is
    // needed.
    if (!picked && this.content[0]?.canPick) {
      say(Lang.v('bag', 'xiantiao'));
      return;
    }
    this.useUp(count, picked?.item);
  }

  /** More things make the view taller, up to a limit; it stays in the middle. */
  private growTo(rows: number): void {
    const { movey, img_bg, lst_items, spr_move } = this.ui;
    // Up to two things give 0, three give 142, and five give 284 just as four do.
    const growth = (Math.min(Math.max(rows, ROWS.least), ROWS.most) - ROWS.least) * ROW;
    lst_items.height += growth;
    img_bg.height += growth;
    spr_move.y += growth;
    movey.y -= growth / 2;
  }
}
