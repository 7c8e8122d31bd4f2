/*
 * Explains building in cities before a city is chosen. Opening it fills one list with the rule
 * texts of a table and a row with the kinds of buildings, both once, and its main button leads on
 * to the map system.
 */
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { tellRules } from '../../../ui/widgets/tellRules';
import { buildingTypes, pictureOf, typeName } from './buildings';
import { BuildItemUI, BuildManorAuUI, BuildUI } from './manors.ui';

/** Signs of the rules: what is built, of what, for what, and whose it is. */
const MARKS = ['lingdi', 'machine', 'jiangli', 'menpai'];
const PITCH = 206;

class BuildItem extends BuildItemUI {
  refreshData(text: string, index: number): void {
    // The signs repeat when there are more texts than signs: the fifth text, index 4, gets the
    // first sign again.
    this.img_mark.skin = `res/common/funcicon/${MARKS[index % MARKS.length]}.png`;
    this.lb_text.html = text;
  }
}

const RULES = 81;

/** What building in cities is about. */
export class Build extends view(BuildUI) {
  override init(): void {
    super.init();
    const { btn_ok, btn_sm, lst_rules } = this.ui;
    const rules = TableMng.getTB('jianshejianj');
    // One text for each row of the table, in the table's order, which also decides its sign.
    const texts = rules.aIds.map((id) => rules.v_s(id, 'miaos'));
    UIHelp.fillList(lst_rules, BuildItem, texts);
    this.showBuildings();
    tellRules(btn_sm, RULES);
    UIHelp.AddClick(btn_ok, this, () => SysOpenMng.gInst().OpenSys(SysId.JIANGHU), [], true);
  }

  private showBuildings(): void {
    for (const [index, type] of buildingTypes().entries()) {
      const building = this.ui.sp_buildings.addChild(new BuildManorAuUI());
      // Buildings stand 206 apart, so the third is at 412.
      building.x = index * PITCH;
      building.img_icon.skin = pictureOf(type);
      building.lb_name.text = typeName(type);
      // No city is chosen yet, so it has no level.
      building.lb_lv.visible = false;
      // Relative to the layout's own place, which works because the node is new and is moved just
      // once.
      building.lb_name.y += 14;
    }
  }
}
