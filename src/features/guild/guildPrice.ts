import { TableMng } from '../../core/data/TableMng';
import type { Button, Image, Label } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';

/** Shows what an act of the guild costs under its button. */
export function showPrice(act: number, icon: Image, label: Label, button: Button): void {
  const { num } = ItemCreateHelp.createItemByString(TableMng.v_s('jtcaozuo', act, 'cost'));
  label.text = String(num);
  UIHelp.alignToBtnCenter(button.x + button.width / 2, icon);
}
