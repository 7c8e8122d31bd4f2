import { HtmlText } from '../../../../core/text/HtmlText';
import type { Texts } from '../../../../defs/Texts';
import { askList } from '../../../../ui/widgets/askList';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { JiangHuPlusPowerHonourUI, PowerHonourUI } from './power.ui';

const INK = '#0b8940';

interface Honour {
  readonly name: Texts['jianghuplus'];
  readonly icon: string;
  readonly count: number;
}

class HonourRow extends PowerHonourUI {
  refreshData({ name, icon, count }: Honour): void {
    this.img_icon.skin = `res/common/funcicon/${icon}.png`;
    this.lb_title.text = JiangHuPlusHelp.getLangStr(name);
    this.lb_num.html = JiangHuPlusHelp.getLangStr('honour_num', HtmlText.font(count, INK));
  }
}

function honours(): Honour[] {
  const { supreme = 0, baZhu = 0 } = PBjianghuplus.honourData ?? {};
  const all: Honour[] = [
    { name: 'honour_1', icon: 'lingpai', count: supreme },
    { name: 'honour_2', icon: 'vip', count: baZhu },
  ];
  return all.filter(({ count }) => count > 0);
}

/** What the player's power has earned. */
export class JiangHuPlusPowerHonour extends askList(JiangHuPlusPowerHonourUI, {
  ask: () => PBjianghuplus.reqHonour(),
  answers: [4826],
  cell: HonourRow,
  rows: honours,
}) {}
