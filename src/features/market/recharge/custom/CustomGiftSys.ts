/*
 * Lists the packs on offer and counts down to their reset. updateInfo asks for them; the list is
 * then rebuilt from PBcustomgift whenever one of the four messages arrives, be it for the whole
 * set, a choice, a claim or a purchase.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { UIHelp } from '../../../../framework/UIHelp';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import type { CustomGiftVo } from '../../../../proto';
import { CustomGiftItem } from './CustomGiftItem';
import { CustomGiftSysUI } from './CustomGiftSys.ui';
import { PBcustomgift } from './PBcustomgift';

const COMMANDS = [4341, 4342, 4343, 4344] as const;

/** Packs that the player puts together himself. */
export class CustomGiftSys extends ActivityChildBase<CustomGiftSysUI> {
  override funId = SysId.CUSTOM_GIFT;
  override isActSys = false;
  override smId = 36;
  override resList = [AttrId.YuanBao];
  override titleSkin = 'res/recharge/customgift/dzdzlb_bg_01.png';
  override tabSkin = 'res/recharge/tab_dzlb.png';

  constructor() {
    super(CustomGiftSysUI);
  }

  override createNode(): void {
    super.createNode();
    this.hear(COMMANDS, () => {
      const isUsedUp = ({ id, obtain }: CustomGiftVo) => Number(obtain >= TableMng.v_n('dingzhilb', id, 'xgcs'));
      // Packs that are used up go to the end, and ids decide within each group: if 1 is used up,
      // the order is 2, 3, 1. Spreading the values makes a new array, so giftDict keeps its own
      // order.
      const gifts = [...PBcustomgift.giftDict.values()].sort((a, b) => isUsedUp(a) - isUsedUp(b) || a.id - b.id);
      UIHelp.fillList(this.ui.lst_items, CustomGiftItem, gifts);
      // Read inside the callback, since each 4341 brings a new resetTime.
      const { resetTime, askEnter } = PBcustomgift;
      this.countDown(this.ui.lb_reset, resetTime, Lang.v('activity', 'timechongzhi'), askEnter);
    });
  }

  override updateInfo(): void {
    PBcustomgift.askEnter();
  }
}
