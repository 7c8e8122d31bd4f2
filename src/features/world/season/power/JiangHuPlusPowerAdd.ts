import { PBrole } from '../../../../core/data/PBrole';
import { ask } from '../../../../core/data/registry/prompts';
import { clock } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import type { PowerFollow } from '../../../../proto';
import { EnterTipHelp } from '../../../../state/EnterTipHelp';
import { PBfaction } from '../../../../state/guild/PBfaction';
import { JiangHuPlusHelp } from '../JiangHuPlusHelp';
import { PBjianghuplus } from '../PBjianghuplus';
import { JiangHuPlusPowerAddUI } from './power.ui';

const CHOICE = 22;
const CHOICE_AFTER = 300;
/** Without a guild all windows have closed by then. */
const LEFT_AFTER = 1000;

/** The guild's leader has chosen a power: whoever doesn't follow leaves the guild. */
export class JiangHuPlusPowerAdd extends UILayer<JiangHuPlusPowerAddUI> {
  override clickBlankUnClose = true;

  constructor(private readonly powerId: number) {
    super(JiangHuPlusPowerAddUI);
  }

  static create({ powerId }: PowerFollow): void {
    new JiangHuPlusPowerAdd(powerId).open();
  }

  override init(): void {
    super.init();
    const { lb_msg, btn_add, btn_down, btn_close } = this.ui;
    const name = JiangHuPlusHelp.getPowerSysNameColorHtml(this.powerId);
    btn_close.visible = false;
    lb_msg.html = JiangHuPlusHelp.getLangStr('msg_1', name);
    UIHelp.AddClick(btn_add, this, this.follow, [], true);
    UIHelp.AddClick(btn_down, this, this.leave, [], true);
    this.hear(2551, () => this.after(CHOICE_AFTER, () => EnterTipHelp.open(CHOICE, 0)));
  }

  private follow(): void {
    PBjianghuplus.reqPowerSel(this.powerId);
    this.close();
  }

  /** Asked once more: the guild is lost with it. Who is free then chooses for himself. */
  private leave(): void {
    ask(this, JiangHuPlusHelp.getLangStr('leave_guild'), () => {
      PBfaction.exitFaction();
      this.close();
      clock.once(LEFT_AFTER, PBjianghuplus, () => {
        if (PBrole.getSectID() === '0') EnterTipHelp.open(CHOICE, 0);
      });
    });
  }
}
