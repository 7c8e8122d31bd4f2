/*
 * Fills the attribute page from the role's hero. RolelInfo gathers the data and hands one entry to
 * each list item, and the items write it into their own labels.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { SubPanel } from '../../../../ui/widgets/SubPanel';
import { RoleAttrItemUI, type RolelInfoUI, RoleSkillItemUI } from './RolelInfo.ui';

/**
 * As many as list_attr has room for: two columns of three rows.
 */
const ATTRIBUTES = 6;

/** Name and value of an attribute, joined by "@". */
export class RoleAttrItem extends RoleAttrItemUI {
  refreshData(text: string): void {
    // "a@12" gives the name "a" and the value "12". Text without "@" becomes a name with an empty
    // value, and further "@" signs drop out of the value.
    const [name = '', ...value] = text.split('@');
    this.lb_name.text = name;
    this.lb_value.text = value.join('');
  }
}

/** A skill of the role; one that isn't open yet tells when it will be. */
export class RoleSkillItem extends RoleSkillItemUI {
  refreshData(skillId: number): void {
    const role = XiakeHelp.getRole();
    if (!role) return;
    const openLevel = XiakeHelp.wuXueOpenLv(role, skillId);
    // Reaching the level is enough: a skill for level 20 is open at 20 and gray at 19.
    const isOpen = role.lv >= openLevel;
    XiakeHelp.setSkillSkin(this.img_icon, skillId);
    this.img_icon.gray = !isOpen;
    this.lb_name.text = isOpen
      ? TableMng.v_s('skillsys', skillId, 'name')
      : GameUtil.format(Lang.v('common', 'openlv'), openLevel);
  }
}

/** The first page of the role window: attributes and skills of the role's hero. */
export class RolelInfo extends SubPanel<RolelInfoUI> {
  override updateInfo(): void {
    const { scene } = this;
    const role = XiakeHelp.getRole();
    // Without a scene or a hero the labels keep what they had.
    if (!scene || !role) return;
    const kind = TableMng.getTB('xiake');
    scene.lb_lv.text = String(role.lv);
    scene.lb_job.text = `${kind.v_s(role.sysId, 'chenghao')} · ${kind.v_s(role.sysId, 'bingqi')}`;
    const style = { separator: '', nameColor: '' };
    // The first list has precedence, because the cut comes after joining: if it holds four
    // entries, two of the second are still shown.
    const attributes = [...XiakeHelp.jichuDesList1(role, style), ...XiakeHelp.gaojiDesList1(role, style)];
    UIHelp.fillList(scene.list_attr, RoleAttrItem, attributes.slice(0, ATTRIBUTES));
    UIHelp.fillList(scene.list_skill, RoleSkillItem, XiakeHelp.getSKillList(role.sysId, role.id));
  }
}
