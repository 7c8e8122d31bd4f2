/*
 * Shows what a new name costs, checks the typed one and passes it on to TextShield together with
 * the request to send. The window stays open until message 1006 arrives, so a refused name can be
 * changed and tried again. Nothing here takes the card or the yuanbao away.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { Lang } from '../../../../core/text/Lang';
import { TextShield } from '../../../../core/text/TextShield';
import { textsOf } from '../../../../core/text/textsOf';
import { escapeHtml } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { PBroleSys } from '../../../../login/PBroleSys';
import { PBbag } from '../../../../state/bag/PBbag';
import { RoleHelp } from '../../../../state/role/RoleHelp';
import { RoleNameUI } from './RoleName.ui';

const RENAME_CARD = 3000031;
/**
 * Used for both the input's length limit and the text check, so that they follow the same kind of
 * name.
 */
const NAME_KIND = 1;

const text = textsOf('playerinfo');

/** Gives the role another name: free at times, else for a card or for yuanbao. */
export class RoleName extends view(RoleNameUI) {
  override init(): void {
    super.init();
    this.hear(1006, () => {
      // The name is free text from a player, so its markup characters are escaped before it enters
      // the prompt.
      say(text('gaimingcg', escapeHtml(PBrole.getName())));
      this.close();
    });
    const { ui } = this;
    RoleHelp.setInputMaxChar(ui.txt_input, NAME_KIND);
    ui.lb_price.text = this.price === 0 ? text('gaimingmf') : text('gaimingxh', this.priceText());
    UIHelp.AddClick(ui.btn_cancel, this, this.close);
    UIHelp.AddClick(ui.btn_ok, this, this.rename, [], true);
  }

  private get price(): number {
    // Without role data the price counts as 0, which means free.
    return PBrole.rBInfo?.changeNameYb ?? 0;
  }

  private get hasCard(): boolean {
    return PBbag.getNumById(RENAME_CARD) > 0;
  }

  private priceText(): string {
    return this.hasCard ? `${TableMng.v_s('item', RENAME_CARD, 'name')} x1` : text('price', this.price);
  }

  /**
   * A blank name is refused first, whatever the price. Yuanbao matter only if the name costs
   * something and no card is held: at a price of 200, one card is enough even with 0 yuanbao.
   */
  private rename(): void {
    const name = this.ui.txt_input.text.trim();
    if (!name) {
      say(Lang.v('createrole', 'nameempty'));
    } else if (this.price > 0 && !this.hasCard && PBrole.getYB() < this.price) {
      say(text('gaimingbz'));
    } else {
      TextShield.nameTextShield(name, this, PBroleSys.reqName, NAME_KIND);
    }
  }
}
