/*
 * Checks the typed code, sends it through PBroleSys and closes without waiting for an answer.
 */
import { say } from '../../../../core/data/registry/prompts';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { PBroleSys } from '../../../../login/PBroleSys';
import { RoleCdkeyUI } from './RoleCdkey.ui';

/** Sends a gift code; what it gives comes by itself. */
export class RoleCdkey extends view(RoleCdkeyUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    UIHelp.AddClick(ui.btn_cancel, this, this.close);
    UIHelp.AddClick(ui.btn_send, this, this.send, [], true);
  }

  private send(): void {
    const code = this.ui.txt_input.text.trim();
    // One of two prompts is said in either case; a code of nothing but spaces counts as empty and
    // leaves the window open for another try.
    say(Lang.v('playerinfo', code ? 'duihuanfs' : 'duihuanmk'));
    if (!code) return;
    PBroleSys.reqCdkey(code);
    this.close();
  }
}
