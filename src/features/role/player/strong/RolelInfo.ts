import { use } from '../../../../core/data/registry/helpers';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { SubPanel } from '../../../../ui/widgets/SubPanel';
import { RoleAttrItemUI, type RolelInfoUI, RoleSkillItemUI } from './RolelInfo.ui';

const ATTRIBUTES = 6;
const SKILLS_CHANGED = 3862;
/** Attributes grew, or the role's hero changed. */
const COMMANDS = [1002, 1155] as const;

/** Name and value of an attribute, joined by "@". */
export class RoleAttrItem extends RoleAttrItemUI {
  refreshData(text: string): void {
    const [name = '', ...value] = text.split('@');
    this.lb_name.text = name;
    this.lb_value.text = value.join('');
  }
}

/** A skill of the role; one that isn't open yet tells when it will be. */
export class RoleSkillItem extends RoleSkillItemUI {
  refreshData(skillId: number): void {
    const heroes = use('XiakeHelp');
    const role = heroes?.getRole();
    if (!heroes || !role) return;
    const openLevel = heroes.wuXueOpenLv(role, skillId);
    const isOpen = role.lv >= openLevel;
    heroes.setSkillSkin(this.img_icon, skillId);
    this.img_icon.gray = !isOpen;
    this.lb_name.text = isOpen
      ? TableMng.v_s('skillsys', skillId, 'name')
      : GameUtil.format(Lang.v('common', 'openlv'), openLevel);
  }
}

/** The first page of the role window: attributes and skills of the role's hero. */
export class RolelInfo extends SubPanel<RolelInfoUI> {
  override initView(): void {
    this.hear(COMMANDS, () => this.updateInfo());
    this.hear(SKILLS_CHANGED, () => this.showSkills());
  }

  override updateInfo(): void {
    const { scene } = this;
    const heroes = use('XiakeHelp');
    const role = heroes?.getRole();
    if (!scene || !heroes || !role) return;
    const kind = TableMng.getTB('xiake');
    scene.lb_lv.text = String(role.lv);
    scene.lb_job.text = `${kind.v_s(role.sysId, 'chenghao')} · ${kind.v_s(role.sysId, 'bingqi')}`;
    const style = { separator: '', nameColor: '' };
    const attributes = [...heroes.jichuDesList1(role, style), ...heroes.gaojiDesList1(role, style)];
    UIHelp.fillList(scene.list_attr, RoleAttrItem, attributes.slice(0, ATTRIBUTES));
    this.showSkills();
  }

  private showSkills(): void {
    const heroes = use('XiakeHelp');
    const role = heroes?.getRole();
    if (this.scene && heroes && role) {
      UIHelp.fillList(this.scene.list_skill, RoleSkillItem, heroes.getSKillList(role.sysId, role.id));
    }
  }
}
