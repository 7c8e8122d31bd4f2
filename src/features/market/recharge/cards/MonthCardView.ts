/*
 * Builds one card for each id of table `meiyuefl`, stacks them in box_cards and keeps them in a
 * list that later refreshes and time updates walk through. updateInfo only sends the request; the
 * cards are redrawn by the callback that createNode hands to shows.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import { MonthCardItem } from './MonthCardItem';
import { MonthCardViewUI } from './MonthCardView.ui';
import { PBmonthcard } from './PBmonthcard';

/**
 * A card is 516 points high, so this leaves a gap of 14. The second card starts at 530 and ends at
 * 1046, just inside the 1050 of box_cards.
 */
const PITCH = 530;

/** The month cards, one below the other. */
export class MonthCardView extends ActivityChildBase<MonthCardViewUI> {
  override funId = SysId.MONTH_CARD;
  override isActSys = false;
  override resList = [AttrId.YuanBao];
  override titleSkin = 'res/recharge/monthcard/fltitle_bg_01.png';
  override tabSkin = 'res/recharge/tab_myfl.png';
  private cards: readonly MonthCardItem[] = [];

  constructor() {
    super(MonthCardViewUI);
  }

  override createNode(): void {
    super.createNode();
    this.cards = TableMng.getTB('meiyuefl').aIds.map((id, index) => {
      const card = this.ui.box_cards.addChild(new MonthCardItem(Number(id)));
      card.y = index * PITCH;
      return card;
    });
    this.shows(() => {
      for (const card of this.cards) card.refresh();
    });
  }

  override updateInfo(): void {
    PBmonthcard.reqInfo();
  }

  override updateTime(): void {
    for (const card of this.cards) card.updateTime();
  }
}
