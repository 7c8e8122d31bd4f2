import { UIOpen } from '../../../core/data/registry/openers';
import { ReachTarget } from '../../../ui/framework/ReachTarget';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { text } from './GumuHelp';
import { PBgumu } from './PBgumu';
import { GumuOfflineViewUI } from './tomb.ui';

const READY = 1;

/** The player's friends fight in the tomb without him, or wait for him. */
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
    const { bo = 0, ready = 0 } = PBgumu.offMsg ?? {};
    const waits = ready === READY;
    ui.lb_msg.text = waits ? '队友在墓口等你' : text('curWave', bo);
    ui.lb_more.text = waits ? '灯还没点，来得及' : '你离开的时候，他们没有停手';
    UIHelp.AddClick(ui.btn_exit, this, this.close, [], true);
    UIHelp.AddClick(ui.btn_go, this, this.go, [], true);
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
