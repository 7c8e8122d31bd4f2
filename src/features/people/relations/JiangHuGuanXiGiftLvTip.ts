/*
 * Opens a tip with one column for the level before and one for the level reached, each with title,
 * number and attributes. The column callback finds its level by the index it shares with the
 * attribute lists.
 */
import type { IntimacyInfo } from '../../../proto';
import { NIGHT_INKS, showColumns } from './attrColumns';
import { JiangHuGuanXiHelp } from './JiangHuGuanXiHelp';
import { NewsTip } from './NewsTip';
import { JiangHuGuanXiGiftLvUI } from './parts.ui';
import { JiangHuGuanXiGiftLvTipUI } from './tips.ui';

/** What a hero grants on his new level, beside the one before. */
export class JiangHuGuanXiGiftLvTip extends NewsTip<JiangHuGuanXiGiftLvTipUI> {
  private constructor(private readonly info: IntimacyInfo) {
    super(JiangHuGuanXiGiftLvTipUI);
  }

  static create(info: IntimacyInfo): void {
    new JiangHuGuanXiGiftLvTip(info).open();
  }

  override init(): void {
    super.init();
    const { generalId, level } = this.info;
    const before = JiangHuGuanXiHelp.getXiaKeExpInfo(generalId, level - 1);
    const now = JiangHuGuanXiHelp.getXiaKeExpInfo(generalId, level);
    // A level without a table row is dropped here, before the lists are made, so that both arrays
    // keep the same indexes. With no earlier level, the new one is the only column and shows no
    // raise.
    const levels = [before, now].filter((one) => one !== undefined);
    const lists = levels.map((one) => (one === now ? JiangHuGuanXiHelp.raisedFrom(before, one) : one.attrList));
    showColumns(this.ui.sp_item, 0, lists, NIGHT_INKS, (index) => {
      const column = new JiangHuGuanXiGiftLvUI();
      column.lb_exp_name.text = levels[index]?.name ?? '';
      column.fc_exp_lv.text = JiangHuGuanXiHelp.getLangStr('lb_lv', levels[index]?.lv ?? 0);
      return column;
    });
  }
}
