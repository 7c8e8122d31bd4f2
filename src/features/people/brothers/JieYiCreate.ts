/*
 * Takes a name for the group, refuses it here where it can, and otherwise passes it to TextShield
 * with PBjieyi.createName as the callback. Sending doesn't close the window; message 5395 does,
 * and the helper then opens the screen for the new state.
 */
import { use } from '../../../core/data/registry/helpers';
import { say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { TextShield } from '../../../core/text/TextShield';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { view } from '../../../framework/view';
import { JieYiCreateUI } from './brothers.ui';
import { PBjieyi } from './PBjieyi';

const DAY = 86_400;
const SHORTEST = 2;
const LONGEST = 4;
const REPORT_CHANNEL = 1;
const NO_BLANKS_EVERY = 500;

/** Gives a new brotherhood its name. */
export class JieYiCreate extends view(JieYiCreateUI) {
  override init(): void {
    super.init();
    this.hear(5395, () => {
      // The layers are cleared first, or the screen that the helper opens would be removed with
      // them.
      UILayerMng.gInst().removeAll(false);
      use('JieYiHelp')?.msg_GC_5395_back();
    });
    const { inp_name, btn_yes } = this.ui;
    // Blanks are taken out while he types. The text is written only if it has one, which leaves
    // the field alone otherwise.
    this.every(NO_BLANKS_EVERY, () => {
      if (inp_name.text.includes(' ')) inp_name.text = inp_name.text.replaceAll(' ', '');
    });
    UIHelp.AddClick(btn_yes, this, this.send, [], true);
  }

  private send(): void {
    const name = this.ui.inp_name.text;
    const refusal = whyNot(name);
    if (refusal) say(refusal);
    else TextShield.nameTextShield(name, this, PBjieyi.createName, REPORT_CHANNEL);
  }
}

/** Why the player can't take the name now, or "". Who broke off waits for a day. */
function whyNot(name: string): string {
  const brokenOff = PBjieyi.msg_GC_5395?.dyTime ?? 0;
  // A time of 0 means that he never broke off. With 1000000 he is refused up to and including
  // 1086400, the moment that the message names.
  if (brokenOff > 0 && ServerTime.GetServerTimeSec() - brokenOff <= DAY) {
    return GameUtil.format(Lang.v('jieyi', 'xshijianhkjy'), ServerTime.toDateYMD_HM(brokenOff + DAY));
  }
  if (name.length < SHORTEST) return Lang.v('jieyi', 'mzbnsy');
  // Lengths from 2 to 4 pass, and the empty result lets send go on.
  return name.length > LONGEST ? Lang.v('jieyi', 'mzbndy') : '';
}
