/*
 * Lists the day's mines as links in one sentence, with their hourly yield and the hour of renewal.
 * The cityId travels inside each link's address and is read back when the link is tapped; the
 * button takes the first mine of the list instead.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { HtmlText } from '../../../../core/text/HtmlText';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { PBchanye } from '../industry/PBchanye';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { JiangHuPlusGoldTipUI } from './gold.ui';
import { gateOf, goldModel, goldTimeText } from './goldMines';

const LINK = '#27693c';
const ADDRESS = /^cityId:(\d+)$/;

/**
 * Mine 0 stands for no mine and opens nothing.
 */
const lookAt = (mine: number) => mine > 0 && UIOpen.JiangHuSysShow?.(mine, true);

/** Where gold has been found today. */
export class JiangHuPlusGoldTip extends view(JiangHuPlusGoldTipUI) {
  override init(): void {
    super.init();
    const { lb_tip, btn_ok } = this.ui;
    // 'cityId:27' gives 27; an address that doesn't match the pattern gives 0, which lookAt
    // ignores.
    lb_tip.on('link', this, (address: string) => lookAt(Number(ADDRESS.exec(address)?.[1] ?? 0)));
    UIHelp.AddClick(btn_ok, this, () => {
      this.close();
      lookAt(PBchanye.getGoldList()[0]?.cityId ?? 0);
    });
    this.shows(() => this.show());
  }

  private show(): void {
    const { lb_time, lb_tip, sp_good } = this.ui;
    const mines = PBchanye.getGoldList().map(({ cityId }) => cityId);
    // A link shows the name of the gate city, though its address holds the mine.
    const nameOf = (mine: number) => JiangHuPlusHelp.getCityName(gateOf(mine));
    const links = mines.map((mine) => HtmlText.font(nameOf(mine), LINK, 0, false, `cityId:${mine}`, LINK, 1));
    lb_time.html = goldTimeText();
    lb_tip.html = JiangHuPlusHelp.getLangStr('gold_1', links.join('、'));
    GoodsItemMng.CreateAndUpdate(sp_good, goldModel().awardStr, { center: true, w: 120 });
  }
}
