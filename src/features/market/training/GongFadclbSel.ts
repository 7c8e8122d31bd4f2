/*
 * Fills a small popup with two texts that share one coloured quality word, and offers a way out or
 * a way on. The jump button asks first, and the CANGJINGGE system is opened from the callback of
 * that question.
 */
import { ask } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GongFadclbSelUI } from './GongFadclbSel.ui';

const RED = '#a62e24';

/** The manual that a pack lets the player choose. As long as he has none of that quality, it tells where they are. */
export class GongFadclbSel extends view(GongFadclbSelUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    const quality = HtmlText.font(Lang.v('gongfdclb', 'hongshe'), RED);
    // The sentence serves twice: it is shown in the popup and, with a second text appended,
    // becomes the question behind btn_jump.
    const none = GameUtil.format(Lang.v('gongfdclb', 'myzhspzgf'), quality);
    ui.lb_what.html = GameUtil.format(Lang.v('gongfdclb', 'qnxzhspzgf'), quality);
    ui.lb_none.html = none;
    UIHelp.AddClick(ui.btn_ok, this, this.close, [], true);
    UIHelp.AddClick(ui.btn_jump, this, () => this.askForWay(`${none}${Lang.v('gongfdclb', 'shifqwhq')}`), [], true);
  }

  private askForWay(question: string): void {
    ask(this, question, () => SysOpenMng.gInst().OpenSys(SysId.CANGJINGGE));
  }
}
