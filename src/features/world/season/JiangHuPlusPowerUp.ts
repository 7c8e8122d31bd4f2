/*
 * Lets the player start a coup in a city: the window shows the power that the city's table row
 * names, and the button leads through a check of rank, a priced question and a check of funds to
 * PBjianghuplus.reqZhengBian. Nothing changes locally; message 4827 closes the window.
 */
import { PBrole } from '../../../core/data/PBrole';
import { ask, say } from '../../../core/data/registry/prompts';
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { JiangHuPlusHelp } from './JiangHuPlusHelp';
import { PBjianghuplus } from './PBjianghuplus';
import { JiangHuPlusPowerUpUI } from './windows.ui';

const GUILD_LEADER = 1;

/** A guild takes a power's home camp and founds a power of its own. */
export class JiangHuPlusPowerUp extends UILayer<JiangHuPlusPowerUpUI> {
  constructor(private readonly cityId: number) {
    super(JiangHuPlusPowerUpUI);
  }

  static create(cityId: number): void {
    new JiangHuPlusPowerUp(cityId).open();
  }

  override init(): void {
    super.init();
    const { img_flag, lb_power_name, lb_msg, btn_ok } = this.ui;
    // A city without a row gives power 0, and the flag and name stay blank if that has no model.
    const power = JiangHuPlusHelp.getPowerModel(JiangHuPlusHelp.getCityModel(this.cityId)?.powerSysId ?? 0);
    img_flag.skin = power?.maxflag ?? '';
    lb_power_name.text = power?.name ?? '';
    lb_msg.html = JiangHuPlusHelp.getZhengBianMsgStr();
    UIHelp.AddClick(btn_ok, this, this.rise, [], true);
    this.hear(4827, () => this.close());
  }

  private rise(): void {
    const text = JiangHuPlusHelp.getLangStr;
    // Checked before the question, so that a member who isn't the leader is never asked to pay.
    if (PBrole.getSectPosition() !== GUILD_LEADER) {
      say(text('tip_13'));
      return;
    }
    const price = ItemCreateHelp.createItem(AttrId.YuanBao, 0, JiangHuPlusHelp.getCoupPrice());
    ask(this, text('tip_8', ConsumeHelp.getConsumeStr(price)), () => {
      // Funds are checked after the player agrees, since they may change while the question is
      // open. Without a good status no request goes out.
      if (ConsumeHelp.getConsumeTip(price, '{0}').status) PBjianghuplus.reqZhengBian(this.cityId);
    });
  }
}
