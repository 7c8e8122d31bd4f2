/*
 * Shows the role's realm by reading the number from PBrole and looking up its name and description
 * in the zhujuejj table. The page doesn't open the realm window itself: the button sends a
 * question, and the answer, heard as REALM_INFO, opens it.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { PBjingjie } from '../../../../state/scenes/PBjingjie';
import { SubPanel } from '../../../../ui/widgets/SubPanel';
import type { RoleJingJieUI } from './RoleJingJie.ui';

const REALM_INFO = 5581;

/** The third page of the role window: the realm that the role has reached, and the way to the next. */
export class RoleJingJie extends SubPanel<RoleJingJieUI> {
  /**
   * The check for JingJie comes first, so an answer that arrives while that window exists doesn't
   * open a second one.
   */
  override initView({ btn_enter }: RoleJingJieUI): void {
    // After a broken line the open realm asks, too.
    this.hear(REALM_INFO, () => UILayerMng.gInst().checkExist('JingJie') || UIOpen.JingJieShow?.());
    UIHelp.AddClick(btn_enter, this, () => PBjingjie.askInfo(), [], true);
  }

  override updateInfo(): void {
    if (!this.scene) return;
    const realms = TableMng.getTB('zhujuejj');
    // A role without info counts as realm 0, which gets a fixed text instead of a table row.
    const realm = PBrole.rBInfo?.jingJie ?? 0;
    const { lb_name, lb_about, lb_next, btn_enter } = this.scene;
    lb_name.text = realm > 0 ? realms.v_s(realm, 'name') : Lang.v('playerinfo', 'jingjiewu');
    lb_about.text = realm > 0 ? realms.v_s(realm, 'ms') : '';
    // Realm 3 takes its next name from row 4, and realm 0 from row 1. Without such a row the name
    // is empty, and so is the whole line below.
    const next = realms.has(realm + 1) ? realms.v_s(realm + 1, 'name') : '';
    lb_next.text = next && GameUtil.format(Lang.v('playerinfo', 'jingjiexia'), next);
    btn_enter.visible = true;
  }
}
