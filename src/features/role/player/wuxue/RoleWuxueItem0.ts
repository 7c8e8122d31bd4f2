/*
 * Shows a skill's picture and name, looked up in WuxueHelp by skill id or by skill level id.
 */
import { registerLayoutClass } from '../../../../engine';
import { WuxueHelp } from './WuxueHelp';
import { RoleWuxueItem0UI } from './WuxueRows.ui';

/** A martial-study skill: picture and name. */
export class RoleWuxueItem0 extends RoleWuxueItem0UI {
  setData1(skill: number): void {
    this.show(WuxueHelp.getWuxueIconRes1(skill), WuxueHelp.getName1(skill));
  }

  /**
   * Takes the id of a level; WuxueHelp finds the skill that it belongs to.
   */
  setData2(skillLevel: number): void {
    this.show(WuxueHelp.getWuxueIconRes2(skillLevel), WuxueHelp.getName2(skillLevel));
  }

  private show(skin: string, name: string): void {
    this.img_icon.skin = skin;
    this.lbl_name.text = name;
  }
}
registerLayoutClass(RoleWuxueItem0UI.path, RoleWuxueItem0);
