/*
 * Shows one mail, marks it as read or asks for its things. Title, text and things are set once in
 * init from the mail it was opened with. Buttons and heights are set in refByNetData, which takes
 * the read state from the copy that PBmail holds now.
 */
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { GoodsPrefab } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { MailInfo } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { MailHelp } from './MailHelp';
import { MailInfoPopUI } from './MailInfoPop.ui';
import { PBmail } from './PBmail';

const CELL = 132;
const GAP = 20;
const TEXT_HEIGHT = 500;
const TEXT_HEIGHT_WITH_THINGS = 340;

/** One mail with its text and what is attached. */
export class MailInfoPop extends UILayer<MailInfoPopUI> {
  private constructor(private readonly mail: MailInfo) {
    super(MailInfoPopUI);
  }

  static create(mail: MailInfo): void {
    new MailInfoPop(mail).open();
  }

  override init(): void {
    super.init();
    const { ui, mail } = this;
    UIHelp.AddClick(ui.btn_confirm, this, this.close, [], true);
    UIHelp.AddClick(ui.btn_get, this, this.takeThings, [], true);
    ui.lb_name.text = MailHelp.titleOf(mail);
    ui.lb_text.html = MailHelp.textOf(mail);
    // For a mail with things, being read stands for having taken them, so opening it must not mark
    // it. Only a mail without things is reported here, and only once.
    if (MailHelp.isProp(mail)) this.showThings();
    else if (!MailHelp.isRead(mail)) PBmail.readById(mail.id);
  }

  override refByNetData(): void {
    const { ui } = this;
    const hasThings = MailHelp.isProp(this.mail);
    const isRead = MailHelp.isRead(this.kept);
    ui.pn_text.height = hasThings ? TEXT_HEIGHT_WITH_THINGS : TEXT_HEIGHT;
    ui.img_bg_prop.visible = hasThings;
    ui.btn_confirm.visible = !hasThings;
    ui.btn_get.visible = hasThings && !isRead;
    ui.img_already.visible = hasThings && isRead;
  }

  /** The mail as it is now: its page may have come anew since it was opened. */
  private get kept(): MailInfo {
    // Falls back to the opened mail when its id is no longer on the list.
    return PBmail.getMails().find(({ id }) => id === this.mail.id) ?? this.mail;
  }

  /** Few things stand in the middle, many scroll. */
  private showThings(): void {
    const { pn_prop, spr_prop } = this.ui;
    const items = ItemCreateHelp.createItemBySimpleItem(this.mail.fujian);
    const options = { w: CELL, spaceX: GAP };
    const cells = GoodsItemMng.CreateGoodsNum(spr_prop, GoodsPrefab.noname, items.length, options);
    GoodsItemMng.UpdateGoodsItems(cells, items);
    // There is one gap fewer than cells: 3 things take 3 * 152 - 20 = 436, 5 take 740.
    const width = items.length * (CELL + GAP) - GAP;
    // In a panel 700 wide, 436 would start at 132. For 740 the difference is negative, and 0 keeps
    // the first cell within reach.
    spr_prop.x = Math.max(0, (pn_prop.width - width) / 2);
  }

  private takeThings(): void {
    // Asks the present copy, since the opened one may still say unread after the things were
    // taken.
    if (MailHelp.isRead(this.kept)) say(Lang.v('mail', 'pop_already'));
    else PBmail.getById(this.mail.id);
  }
}
