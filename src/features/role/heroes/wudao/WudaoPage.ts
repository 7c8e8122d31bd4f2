import { LOGIN } from '../../../../core/net/commands';
import { UIHelp } from '../../../../framework/UIHelp';
import type { XiaKeInfo } from '../../../../proto';
import { HeroPage } from '../HeroPage';
import { JueXingWuDaoItem } from './JueXingWuDaoItem';
import { skillsOf } from './JuexingwudaoHelp';
import { JXWDResetConfirm } from './JXWDResetConfirm';
import { PBjuexingwudao } from './PBjuexingwudao';
import type { WudaoPageUI } from './WudaoPage.ui';

const PITCH = 136;
/** Some heroes have eight skills, which are a little smaller then. */
const ROW = 840;

/** The wudao skills of a hero, as a page of the hero screen. */
export class WudaoPage extends HeroPage<WudaoPageUI> {
  private askedFor = '';

  override initView({ btn_reset }: WudaoPageUI): void {
    UIHelp.AddClick(btn_reset, this, () => this.hero && JXWDResetConfirm.create(this.hero.id), [], true);
    // The answer may have been lost with the line.
    this.hear(LOGIN, () => this.hero && PBjuexingwudao.reqInfo(this.hero.id));
  }

  override updateHero(hero: XiaKeInfo, ui: WudaoPageUI): void {
    if (this.askedFor !== hero.id) {
      this.askedFor = hero.id;
      PBjuexingwudao.reqInfo(hero.id);
    }
    const skills = skillsOf(hero.sysId);
    ui.box_none.visible = skills.length === 0;
    ui.btn_reset.visible = ui.lb_hint.visible = skills.length > 0;
    ui.sp_item.destroyChildren();
    const size = Math.min(1, ROW / (skills.length * PITCH));
    ui.sp_item.scale(size, size);
    for (const [index, id] of skills.entries()) {
      const cell = ui.sp_item.addChild(new JueXingWuDaoItem());
      cell.x = (index - skills.length / 2) * PITCH;
      cell.setData(id, hero);
    }
  }
}
