/*
 * Shows the name of one stage; a stage without a table row gets an empty label.
 */
import { registerLayoutClass } from '../../../../engine';
import { WuxueHelp } from './WuxueHelp';
import { WuxueJieduanItemUI } from './WuxueRows.ui';

/** One stage of the practice selection. */
export class WuxueJieduanItem extends WuxueJieduanItemUI {
  setData(stage: number): void {
    this.lbl_name.text = WuxueHelp.getJieduanName(stage);
  }
}
registerLayoutClass(WuxueJieduanItemUI.path, WuxueJieduanItem);
