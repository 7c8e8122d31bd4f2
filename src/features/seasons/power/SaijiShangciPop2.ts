/*
 * Asks how much of one stored thing goes into the gift. The thing arrives as its text entry, which
 * gives the picture, the name and the stock that bounds the picker. The confirmed count goes into
 * the shared `Bestowal` under the entry's kind; nothing is sent from here, as the gift leaves only
 * with the button of the window beneath.
 */
import { say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { GoodsItem } from '../../../ui/widgets/GoodsItem';
import { pickCount } from '../../../ui/widgets/pickCount';
import { type Bestowal, kindOf } from './Bestowal';
import { SaijiShangciPop2UI } from './bestowal.ui';

const NONE = 0;

/** How much of a thing the chosen member gets; nothing takes it back. */
export class SaijiShangciPop2 extends UILayer<SaijiShangciPop2UI> {
  private constructor(
    private readonly bestowal: Bestowal,
    private readonly entry: string,
  ) {
    super(SaijiShangciPop2UI);
  }

  static create(bestowal: Bestowal, entry: string): void {
    new SaijiShangciPop2(bestowal, entry).open();
  }

  override init(): void {
    super.init();
    const { lb_name, lb_most, box_item, btn_ok } = this.ui;
    // The stock is the `num` in the entry handed over at opening; the popup doesn't follow later
    // changes.
    const item = ItemCreateHelp.createItemByString(this.entry);
    const cell = GoodsItem.of(box_item);
    cell.UpdateByItem(item);
    cell.SetNumNull();
    GoodsInfoHelp.setNameIconQuaByItem(item, { label: lb_name });
    lb_most.text = GameUtil.format(Lang.v('saiji', 'shangci_stock'), item.num);
    // The change callback is empty because the count is read once, at the confirming press.
    const picker = pickCount(this, item.num, () => {}, NONE);
    UIHelp.AddClick(btn_ok, this, () => {
      picker.clean();
      this.take(picker.count);
    });
  }

  private take(count: number): void {
    // `choose` refuses by returning false, and then the notice about the limit appears. The popup
    // closes either way, so another try starts from the stores again.
    if (!this.bestowal.choose(kindOf(this.entry), count)) say(Lang.v('saiji', 'shangci_tip1'));
    this.close();
  }
}
