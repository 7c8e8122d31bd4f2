import { GameUtil } from '../../../../core/text/GameUtil';
import { tweens } from '../../../../engine';
import { create, type Item } from '../../../../proto';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { KeZhanResUI } from './KeZhan.ui';

const PULSE = 20;

/** How much of an item the player has. What flies here counts up one by one. */
export class KeZhanRes extends KeZhanResUI {
  private item = create('Item', {});
  private shown = 0;

  setData(item: Item): void {
    this.item = item;
    this.img_icon.skin = ConsumeHelp.getItemInfo(item).iconskin;
    this.refreshNum();
  }

  refreshNum(): void {
    this.showNum(ConsumeHelp.getItemNow(this.item).nowNum);
  }

  /** One more has arrived; with the last one the true count shows. */
  updateResNum(isLast: boolean): void {
    this.showNum(this.shown + 1);
    const back = () =>
      tweens.to(this.lb_num, { scaleX: 1, scaleY: 1 }, PULSE, null, isLast ? () => this.refreshNum() : null);
    tweens.to(this.lb_num, { scaleX: 1.5, scaleY: 1.5 }, PULSE, null, back, 0, true);
  }

  private showNum(count: number): void {
    this.shown = count;
    this.lb_num.text = GameUtil.numberShow(count);
  }
}
