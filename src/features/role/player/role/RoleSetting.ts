/*
 * Binds the settings window to the values held in PBrole. A changed tick or a pressed area button
 * goes to the server through PBroleSys.reqSetting as a key and a number, and show copies the held
 * values back onto the controls. Platform flags decide in init which parts can be seen.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { ask } from '../../../../core/data/registry/prompts';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { Lang } from '../../../../core/text/Lang';
import type { Button, CheckBox } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { PBroleSys } from '../../../../login/PBroleSys';
import { GameMain } from '../../../../login/session/GameMain';
import { RoleCdkey } from './RoleCdkey';
import { RoleSettingUI } from './RoleSetting.ui';

/** Keys of the settings that the server keeps. */
enum Setting {
  /**
   * These numbers are sent as they are, so they must stay in step with the server.
   */
  music = 1,
  voice = 2,
  area = 3,
}

/** Sound, region, gift codes and the way to another account. */
export class RoleSetting extends view(RoleSettingUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    this.bindTick(ui.ck_music, Setting.music);
    this.bindTick(ui.ck_voice, Setting.voice);
    this.areaButtons.forEach((button, index) => {
      // Areas count from 1: the first button sends 1, the third sends 3.
      UIHelp.AddClick(button, PBroleSys, PBroleSys.reqSetting, [Setting.area, index + 1]);
    });
    ui.box_area.visible = VexGlobal.PLAT_FANTI_LGG_SEL;
    // The line and the area box lie in the same strip of the window, so one takes the other's
    // place.
    ui.img_line.visible = !ui.box_area.visible;
    ui.btn_cdkey.visible = !VexGlobal.isTishen;
    ui.lb_version.text = VexGlobal.GetVersionAndResV();
    UIHelp.AddClick(ui.btn_cdkey, this, RoleCdkey.create);
    UIHelp.AddClick(ui.btn_account, this, this.askForOtherAccount);
    this.shows(() => this.show());
  }

  /**
   * The order matters: a button's index plus 1 is its area's number, both when sending and when
   * showing.
   */
  private get areaButtons(): readonly Button[] {
    const { btn_area1, btn_area2, btn_area3 } = this.ui;
    return [btn_area1, btn_area2, btn_area3];
  }

  private show(): void {
    this.ui.ck_music.selected = PBrole.getMusic();
    // Only a stored 1 ticks the box; a setting that has no entry shows as off.
    this.ui.ck_voice.selected = PBrole.settingData.get(Setting.voice) === 1;
    this.areaButtons.forEach((button, index) => {
      button.selected = PBrole.getAreaFT() === index + 1;
    });
  }

  private bindTick(tick: CheckBox, setting: Setting): void {
    // The tick is read when the change happens, so the new state is what gets sent, as 1 or 0.
    tick.on('change', this, () => PBroleSys.reqSetting(setting, tick.selected ? 1 : 0));
  }

  /**
   * Logs out only once the question is confirmed: through the host in the app, elsewhere through
   * GameMain.
   */
  private askForOtherAccount(): void {
    ask(this, Lang.v('playerinfo', 'qiehuanzh'), () => {
      if (VexGlobal.IS_APP) VexGlobal.LoginOut();
      else GameMain.gInst().loginOut();
    });
  }
}
