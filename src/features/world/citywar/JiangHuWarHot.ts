import type { JiangHuWarInfo } from '../../../proto';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { PBjianghu } from '../classic/PBjianghu';
import { JiangHuWarHelp } from './JiangHuWarHelp';
import { type WarEntry, WarRow } from './WarRow';
import { JiangHuWarHotUI } from './WarRow.ui';

/** Kinds of wars in their order: own declarations, those against the own guild, events, raids, all others. */
const ORDER = [1, 2, 5, 3, 4];
const EVENT = 5;

/** The wars that concern the player. */
export class JiangHuWarHot extends view(JiangHuWarHotUI) {
  override init(): void {
    super.init();
    this.hear(1110, () => this.showWars());
    PBjianghu.reqHot();
    this.every(1000, () => this.showWars());
  }

  private showWars(): void {
    const wars = PBjianghu.hotList.toSorted((a, b) => ORDER.indexOf(a.type) - ORDER.indexOf(b.type));
    UIHelp.fillList(this.ui.list_item, WarRow, wars.map(entryOf));
    this.ui.img_list_no.visible = wars.length === 0;
  }
}

const entryOf = (war: JiangHuWarInfo): WarEntry => ({
  cityId: war.cityId,
  title: JiangHuWarHelp.getHotTitle(war),
  message: JiangHuWarHelp.getHotMsg(war),
  note: war.type === EVENT ? JiangHuWarHelp.getHotNumStr(war.joinCnt) : '',
});
