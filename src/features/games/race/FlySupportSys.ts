import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { FlySupportSysUI } from './bets.ui';
import { FlyRaceHelp } from './FlyRaceHelp';
import { FlySupportItem } from './FlySupportItem';
import { PBflyrace } from './PBflyrace';

/** Who runs, and the bets on them. */
export class FlySupportSys extends view(FlySupportSysUI) {
  override init(): void {
    super.init();
    this.hear([5222, 5223, 1204], () => this.fill());
    this.fill();
  }

  private fill(): void {
    const { betInfos } = PBflyrace;
    const backed = betInfos.filter(({ betCnt }) => betCnt > 0).length;
    const isFull = backed >= FlyRaceHelp.mostRunners;
    UIHelp.fillList(
      this.ui.list_item,
      FlySupportItem,
      betInfos.map((info) => ({ info, isFull })),
    );
    this.ui.lb_own.text = GameUtil.format(Lang.v('flyrace', 'limits'), FlyRaceHelp.mostRunners, FlyRaceHelp.mostOnOne);
  }
}
