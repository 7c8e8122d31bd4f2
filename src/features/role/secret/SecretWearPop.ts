/*
 * Lists the pieces that can go into one place of a hero and lets the player look at one or put it
 * on. The draw step pairs each piece from SecretHelp with the hero's id, and the row item keeps
 * that pair for its buttons. A piece that somebody wears also shows the wearer's head and name.
 */
import { AttrId } from '../../../defs/GameEnum';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { Secret } from '../../../proto';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { SecretHelp } from './SecretHelp';
import { SecretInfoPop } from './SecretInfoPop';
import { SecretWearItemUI, SecretWearPopUI } from './SecretPops.ui';
import { showWearer, takeOn } from './secretWearers';

interface WearRow {
  readonly secret: Secret;
  readonly heroId: string;
}

class SecretWearItem extends SecretWearItemUI {
  private row: WearRow | undefined;

  constructor() {
    super();
    // The handlers read this.row at the click, not now, so an item that is filled again acts on
    // the piece it shows at that moment; before the first refreshData they do nothing.
    UIHelp.AddClick(this.btn_look, this, () => this.row && SecretInfoPop.create(this.row.secret.sid, this.row.heroId));
    UIHelp.AddClick(this.btn_take_on, this, () => this.row && takeOn(this.row.secret, this.row.heroId));
  }

  refreshData(row: WearRow): void {
    const { partId, lv, gid } = row.secret;
    this.row = row;
    this.lb_intensify.text = `+${lv}`;
    GoodsInfoHelp.setNameIconQuaInfo(partId, AttrId.Secret, {
      frame: this.img_bg,
      icon: this.img_icon,
      label: this.lb_name,
    });
    showWearer(this.img_xiake, gid);
    const wearer = gid ? XiakeHelp.getGenByid(gid) : undefined;
    this.lb_xiake.visible = this.lb_xiake_name.visible = wearer !== undefined;
    if (wearer) this.lb_xiake_name.text = XiakeHelp.getGenNameText(wearer.sysId);
  }
}

/** The spare pieces for one place of a hero. */
export class SecretWearPop extends UILayer<SecretWearPopUI> {
  private constructor(
    private readonly gid: string,
    private readonly curPart: number,
  ) {
    super(SecretWearPopUI);
  }

  static create(heroId: string, pos: number): void {
    new SecretWearPop(heroId, pos).open();
  }

  override init(): void {
    super.init();
    // Putting a piece on does not close the popup by itself; it stays until message 3833 arrives.
    this.hear(3833, () => this.close());
    this.shows(() => this.draw());
  }

  private draw(): void {
    const rows = SecretHelp.getWearSecretsByPos(this.curPart).map((secret) => ({ secret, heroId: this.gid }));
    UIHelp.fillList(this.ui.list_items, SecretWearItem, rows);
  }
}
