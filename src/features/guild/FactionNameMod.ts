/*
 * Renames the guild. Opening the window settles whether it shows the token or a price, and `send`
 * turns down a name of nothing but spaces and gives any other to TextShield, along with
 * `PBfaction.modName` to carry on with.
 */
import { TextShield } from '../../core/text/TextShield';
import { AttrId } from '../../defs/GameEnum';
import { CommonHelp } from '../../state/CommonHelp';
import { PBfaction } from '../../state/guild/PBfaction';
import { RoleHelp } from '../../state/role/RoleHelp';
import { GoodsItemMng } from '../../ui/widgets/GoodsItemMng';
import { fly } from './fly';
import { showPrice } from './guildPrice';
import { FactionNameModUI } from './popups.ui';
import { TextPop } from './TextPop';

const RENAMING = 1;
const TOKEN = 3008549;
const NAME_CHANNEL = 1;
/** Its longest text depends on the language. */
const NAME = 1;

/** Gives the guild another name, for a token or for yuanbao. */
export class FactionNameMod extends TextPop<FactionNameModUI> {
  protected readonly answer = 2556;

  static create(): void {
    new FactionNameMod(FactionNameModUI).open();
  }

  override init(): void {
    super.init();
    RoleHelp.setInputMaxChar(this.ui.inp_name, NAME);
    const { img_gold, lb_use, btn_yes, spr_item } = this.ui;
    // One token is enough to hide the price and draw the token instead; with none, `showPrice`
    // gets the picture, the label and the button.
    img_gold.visible = CommonHelp.getItemOrPropNum(AttrId.Tool, TOKEN) <= 0;
    if (img_gold.visible) showPrice(RENAMING, img_gold, lb_use, btn_yes);
    else GoodsItemMng.CreateAndUpdate(spr_item, `${AttrId.Tool}_${TOKEN}_1`, { w: 96, center: true });
  }

  protected override send(name: string): void {
    if (name.trim()) TextShield.nameTextShield(name, this, PBfaction.modName, NAME_CHANNEL);
    else fly('qingsrmz');
  }
}
