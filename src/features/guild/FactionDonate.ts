/*
 * Offers three kinds of gift to the guild and a bar of chests for the gifts of the day. The cards
 * are built once from KINDS; after that updateInfo renews cards, bar and total from
 * PBfaction.msg_GC_2552. A press sends the kind and changes nothing on the card itself, which
 * waits for the next refresh from that record.
 */
import { TableMng } from '../../core/data/TableMng';
import { request } from '../../core/net/request';
import { GameUtil } from '../../core/text/GameUtil';
import { UIHelp } from '../../framework/UIHelp';
import { CommonHelp } from '../../state/CommonHelp';
import { PBfaction } from '../../state/guild/PBfaction';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { rows } from '../../ui/widgets/rows';
import { StepBar } from '../../ui/widgets/StepBar';
import { TipHelp } from '../../ui/widgets/TipHelp';
import { FactionDonateUI, FactionDonateUnitUI } from './daily.ui';
import { FactionWindow } from './FactionWindow';
import { showPrice } from './guildPrice';

/** Rows of table `jtcaozuo`, and how each is shown. */
const KINDS = [
  { kind: 6, title: 'text_rxys', icon: 'jxicon_01' },
  { kind: 7, title: 'text_dedd', icon: 'jxicon_02' },
  { kind: 8, title: 'text_gdwl', icon: 'jxicon_03' },
] as const;
const PITCH = 300;
const LENGTH = 640;
const REFRESH_AFTER = 10;

/** One gift a day for the guild, and chests for what all have given. */
export class FactionDonate extends FactionWindow<FactionDonateUI> {
  protected readonly title = 'title_juanxian';
  private cells: readonly FactionDonateUnit[] = [];
  private chests!: StepBar;

  static create(): void {
    new FactionDonate(FactionDonateUI).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    // The middle card stands at the origin of ui.item: the indexes 0, 1 and 2 give x of -300, 0
    // and 300. A fourth kind would break this symmetry.
    this.cells = KINDS.map((look, index) => ui.item.addChild(new FactionDonateUnit(look)).pos((index - 1) * PITCH, 0));
    this.chests = ui.sp_chests.addChild(
      new StepBar(LENGTH, {
        ...rows('juanxian', { point: 'renshu', reward: 'jiangli' }),
        // Given as functions, so that the bar can read the record of the moment when it updates.
        // Before there is a record they yield 0 and an empty list.
        value: () => PBfaction.msg_GC_2552?.todayDonate ?? 0,
        taken: () => PBfaction.msg_GC_2552?.todayReceivedDonat ?? [],
        claim: PBfaction.donatReward,
        early: TipHelp.condition,
      }),
    );
    this.shows(() => this.updateInfo());
    this.after(REFRESH_AFTER, () => PBfaction.askData2());
    request(2581, {});
  }

  private updateInfo(): void {
    for (const cell of this.cells) cell.refresh();
    this.chests.update();
    const given = PBfaction.msg_GC_2552?.todayDonate;
    // An unknown total leaves the label empty, since a 0 would say that nobody has given yet.
    this.ui.fc_num.text = given === undefined ? '' : GameUtil.numberShow(given);
  }
}

class FactionDonateUnit extends FactionDonateUnitUI {
  private readonly kind: number;

  constructor({ kind, title, icon }: (typeof KINDS)[number]) {
    super();
    // Has to be set before showGains, which looks up its table row by this.kind.
    this.kind = kind;
    this.img_title.skin = `res/faction/${title}.png`;
    this.img_type.skin = `res/faction/${icon}.png`;
    // The first item of the cost gives the currency icon, so each row named in KINDS needs a cost
    // that is not empty.
    const [price] = ItemCreateHelp.createItemsByStrings([TableMng.v_s('jtcaozuo', kind, 'cost')]);
    this.img_use.skin = CommonHelp.getAttrDefineSmallIcon(price!.type);
    showPrice(kind, this.img_use, this.lb_use, this.btn_don);
    this.showGains();
    UIHelp.AddClick(this.btn_don, PBfaction, PBfaction.donation, [kind], true);
    // What doesn't take a touch any more leaves it to the card.
    UIHelp.AddClick(this, this, this.tellWhyNot);
  }

  /** One donation a day: the others wait until tomorrow. */
  refresh(): void {
    // Without a record the value is 1. That is not 0, so the button is disabled, and it is none of
    // the kinds 6, 7 and 8, so no card is marked as the one given.
    const given = PBfaction.msg_GC_2552?.todayDonateType ?? 1;
    this.btn_don.disabled = given !== 0;
    this.lb_yijx.visible = given === this.kind;
    this.img_use.visible = given !== this.kind;
  }

  private tellWhyNot(): void {
    // While the button is enabled it deals with the press itself, and the card stays silent.
    if (this.btn_don.disabled) TipHelp.nummax();
  }

  private showGains(): void {
    const texts = [TableMng.v_s('jtcaozuo', this.kind, 'reward'), TableMng.v_s('jtcaozuo', this.kind, 'weiwang')];
    // Both columns are joined and split again as one list, because either may be empty: "a,b" and
    // an empty column make "a,b,", whose last empty part the filter drops.
    const gains = ItemCreateHelp.createItemsByStrings(texts.join(',').split(',').filter(Boolean));
    const pairs = [
      [this.img_res0, this.lb_res0],
      [this.img_res1, this.lb_res1],
    ] as const;
    // The card has two places, filled in the order of the columns; a place without a gain is
    // hidden.
    for (const [index, [icon, count]] of pairs.entries()) {
      const gain = gains[index];
      icon.visible = count.visible = Boolean(gain);
      if (!gain) continue;
      icon.skin = CommonHelp.getAttrDefineSmallIcon(gain.type);
      count.text = `+${gain.num}`;
    }
  }
}
