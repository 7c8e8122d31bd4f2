import { LangVerSel } from '../core/text/LangVerSel';
import { UIHelp } from '../framework/UIHelp';
import { view } from '../framework/view';
import { LoginSelAreaUI } from './LoginSelArea.ui';

/** Where the player lives; texts and voices follow it. Only the traditional build asks. */
export class LoginSelArea extends view(LoginSelAreaUI) {
  override init(): void {
    super.init();
    const { btn_area1, btn_area2, btn_area3 } = this.ui;
    [btn_area1, btn_area2, btn_area3].forEach((button, index) => {
      UIHelp.AddClick(button, this, this.choose, [index + 1]);
    });
  }

  /** The next login takes it over. */
  private choose(area: number): void {
    LangVerSel.selarea_login = area;
    this.close();
  }
}
