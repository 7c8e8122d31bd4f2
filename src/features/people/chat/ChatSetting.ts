/*
 * Sends a touched switch to the server through PBchat and draws the marks from what the store
 * holds, so a click by itself changes no mark.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBchat } from '../../../state/chat/PBchat';
import { ChatSettingUI } from './ChatPopups.ui';

/** The four switches of the chat. Their marks change when the server has answered. */
export class ChatSetting extends view(ChatSettingUI) {
  override init(): void {
    super.init();
    const { btn_xt, btn_sj, btn_yysj, btn_yymp } = this.ui;
    // The place in this array gives the number of the setting, from 1 to 4; showMarks has to keep
    // the same order.
    for (const [index, button] of [btn_xt, btn_sj, btn_yysj, btn_yymp].entries()) {
      UIHelp.AddClick(button, PBchat, PBchat.sendToSet, [index + 1]);
    }
    this.shows(() => this.showMarks());
  }

  private showMarks(): void {
    const { img_xt, img_sj, img_yysj, img_yymp } = this.ui;
    for (const [index, mark] of [img_xt, img_sj, img_yysj, img_yymp].entries()) {
      mark.visible = PBchat.getSetStatus(index + 1);
    }
  }
}
