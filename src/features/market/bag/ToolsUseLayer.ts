/*
 * Fills the head of a pop-up about a bag stack and turns taps on its two buttons into a count for
 * the subclass's use method. That method decides what happens, and calls useUp when the item is to
 * be spent, which sends the request and closes the view. A subclass must call super.init before it
 * adjusts the controls, since the head, the picker and the handlers are set up there.
 */
import type { Button, HtmlLabel, Node } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../../framework/UILayer';
import type { Item } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import type { CountPicker } from '../../../ui/widgets/CountPicker';
import { type CountRow, pickCount } from '../../../ui/widgets/pickCount';
import { type ItemHead, showHeld, showItemHead } from './itemHead';
import { restFinger } from './restFinger';

interface ToolsUseUI extends CountRow, ItemHead {
  readonly lb_have: HtmlLabel;
  readonly spr_more: Node;
  readonly btn_use: Button;
  readonly btn_useall: Button;
}

/** Base of the views that use a stack from the bag: one button for the chosen count, one for the whole stack. */
export abstract class ToolsUseLayer<UI extends ToolsUseUI> extends UILayer<UI> {
  private picker!: CountPicker;

  constructor(
    layout: LayoutClass<UI>,
    protected readonly item: Item,
  ) {
    super(layout);
  }

  override init(): void {
    super.init();
    const { ui, item } = this;
    showItemHead(ui, item);
    showHeld(ui.lb_have, item.num);
    this.picker = pickCount(this, item.num);
    UIHelp.AddClick(ui.btn_use, this, this.useChosen, [], true);
    UIHelp.AddClick(ui.btn_useall, this, this.useAll, [], true);
    // With a single item both buttons would do the same.
    if (item.num <= 1) this.hideCount();
  }

  /** A use button that stands alone takes the place and the look of the other. */
  protected hideCount(): void {
    const { spr_more, btn_use, btn_useall } = this.ui;
    spr_more.visible = btn_useall.visible = false;
    // The parent of the buttons stands at 360 of 720, so 0 is the middle.
    btn_use.x = 0;
    btn_use.skin = btn_useall.skin;
    btn_use.labelColors = btn_useall.labelColors;
  }

  /**
   * May return without closing the view, as ToolsUse2 does while a pick is needed.
   */
  protected abstract use(count: number): void;

  protected useUp(count: number, target?: Item): void {
    PBbag.askUseTools(this.item, count, target);
    this.close();
    restFinger();
  }

  private useChosen(): void {
    this.picker.clean();
    this.use(this.picker.count);
  }

  private useAll(): void {
    this.use(this.item.num);
  }
}
