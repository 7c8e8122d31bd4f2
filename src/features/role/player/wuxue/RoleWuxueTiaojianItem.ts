/*
 * Shows a condition as readable text, which WuxueHelp gets from a registered opener; without that
 * opener the line stays empty.
 */
import { registerLayoutClass } from '../../../../engine';
import { WuxueHelp } from './WuxueHelp';
import { RoleWuxueTiaojianItemUI } from './WuxueRows.ui';

/** One condition for comprehending a martial-study skill. */
export class RoleWuxueTiaojianItem extends RoleWuxueTiaojianItemUI {
  setData(condition: string): void {
    this.lbl_desc.text = WuxueHelp.getTiaojianStr(condition);
  }
}
registerLayoutClass(RoleWuxueTiaojianItemUI.path, RoleWuxueTiaojianItem);
