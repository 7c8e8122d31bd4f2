import { UIOpen } from '../../../core/data/registry/openers';
import { ReachTarget } from '../../../framework/ReachTarget';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { text } from './GumuHelp';
import { PBgumu } from './PBgumu';
import { GumuOfflineViewUI } from './tomb.ui';

const READY = 1;

/** The player's friends fight in the tomb without him, have come out of it, or wait for him. */
export class GumuOfflineView extends view(GumuOfflineViewUI) {
  static override get create(): () => void {
    return () => {
      if (PBgumu.offMsg) new GumuOfflineView().open();
      else ReachTarget.showNextOutFb();
    };
  }

  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_exit, this, this.close, [], true);
    UIHelp.AddClick(ui.btn_go, this, this.go, [], true);
    // The line may break under the open window; the others go on meanwhile.
    this.shows(() => this.draw());
  }

  private draw(): void {
    const { bo = 0, ready = 0 } = PBgumu.offMsg ?? {};
    this.ui.lb_msg.text = ready === READY ? '队友在墓口等你' : text('curWave', bo);
    this.ui.lb_more.text = this.tellMore(ready);
  }

  private tellMore(ready: number): string {
    if (ready === READY) return '灯还没点，来得及';
    return PBgumu.fightResult ? '他们出来了，你那份已在包里' : '你离开的时候，他们没有停手';
  }

  private go(): void {
    this.close();
    UIOpen.GumuTeamShow?.();
  }

  override dispose(): void {
    PBgumu.offMsg = null;
    super.dispose();
  }
}
