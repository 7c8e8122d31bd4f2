import { Lang } from '../../core/text/Lang';
import { PBfaction } from '../../state/guild/PBfaction';
import { UIHelp } from '../../ui/framework/UIHelp';
import { view } from '../../ui/framework/view';
import { FactionDeleteUI } from './popups.ui';

const SECOND = 1000;
const WAIT = 10;

/** The last member ends the guild, after a time to think. */
export class FactionDelete extends view(FactionDeleteUI) {
  private left = WAIT;

  override init(): void {
    super.init();
    const { btn_yes } = this.ui;
    btn_yes.disabled = true;
    UIHelp.AddClick(btn_yes, PBfaction, PBfaction.exitFaction, [], true);
    this.countDown();
    this.AddBaseTimer(SECOND, WAIT, this, this.countDown);
  }

  private countDown(): void {
    const { btn_yes } = this.ui;
    const yes = Lang.v('faction', 'queding');
    btn_yes.label = this.left > 0 ? `${yes}(${this.left})` : yes;
    btn_yes.disabled = this.left > 0;
    this.left--;
  }
}
