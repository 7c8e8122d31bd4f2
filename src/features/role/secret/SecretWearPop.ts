import { ask } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { AttrId } from '../../../defs/GameEnum';
import type { Image } from '../../../engine';
import type { Secret } from '../../../proto';
import { XiakeHelp } from '../../../state/heroes/XiakeHelp';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { UILayer } from '../../../ui/framework/UILayer';
import { GoodsInfoHelp } from '../../../ui/widgets/GoodsInfoHelp';
import { PBsecret } from './PBsecret';
import { SecretOperation } from './SecretConst';
import { SecretHelp } from './SecretHelp';
import { SecretInfoPop } from './SecretInfoPop';
import { SecretWearItemUI, SecretWearPopUI } from './SecretPops.ui';

interface WearRow {
  readonly secret: Secret;
  readonly heroId: string;
}

/** The round head of the hero who wears a piece. */
export function showWearer(image: Image, heroId: string): void {
  const wearer = heroId ? XiakeHelp.getGenByid(heroId) : undefined;
  image.visible = wearer !== undefined;
  if (wearer) image.skin = GoodsInfoHelp.getNIQInfo(wearer.sysId, AttrId.General, true).iconskin;
}

/** Puts a piece on; one that somebody wears only after asking. */
export function takeOn({ sid, gid }: Secret, heroId: string): void {
  const go = () => PBsecret.changeById(heroId, SecretOperation.wear, sid);
  if (gid === '') go();
  else ask(PBsecret, Lang.v('secret', 'pop_change_confirm'), go);
}

class SecretWearItem extends SecretWearItemUI {
  private row: WearRow | undefined;

  constructor() {
    super();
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
    this.hear(3833, () => this.close());
    this.shows(() => this.draw());
  }

  private draw(): void {
    const rows = SecretHelp.getWearSecretsByPos(this.curPart).map((secret) => ({ secret, heroId: this.gid }));
    UIHelp.fillList(this.ui.list_items, SecretWearItem, rows);
  }
}
