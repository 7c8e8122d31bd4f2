/*
 * Lists the manuals that choicesFor finds for one slot and hands the chosen one to the wearer. The
 * choices are taken once, while the window is set up. A tap doesn't close the window: it stays
 * until one of the WORN messages is heard.
 */
import { EventMng } from '../../core/data/registry/EventMng';
import { NewbieLoadUIType } from '../../defs/NewbieLoadUIType';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { GenGfDressItem } from './GenGfDressItem';
import { GenGongfaDressUI } from './GenGongfaDress.ui';
import { choicesFor, type Wearer } from './Wearer';

/** A hero wears a manual, a group of the peak duel does. */
const WORN = [1421, 4554] as const;

/** The manuals for one slot. */
export class GenGongfaDress extends UILayer<GenGongfaDressUI> {
  private constructor(
    private readonly wearer: Wearer,
    private readonly slot: number,
  ) {
    super(GenGongfaDressUI);
  }

  static create(wearer: Wearer, slot: number): void {
    new GenGongfaDress(wearer, slot).open();
  }

  override init(): void {
    super.init();
    this.hear(WORN, () => this.close());
    const { list_item, img_empty } = this.ui;
    const { manuals, wornTypes } = choicesFor(this.wearer, this.slot);
    UIHelp.ListCommonInit(list_item, GenGfDressItem, {
      onRender: (cell, index) => {
        const manual = manuals[index]!;
        cell.show(manual, wornTypes, () => this.wearer.dress(manual, this.slot));
        // Told when the first row is drawn, not when the window opens: an empty list never tells
        // it, and a redraw tells it again.
        if (index === 0) EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.GenGongfaDressList);
      },
    });
    // The same array that onRender reads by index, so each row drawn finds its manual.
    list_item.array = manuals;
    img_empty.visible = manuals.length === 0;
  }
}
