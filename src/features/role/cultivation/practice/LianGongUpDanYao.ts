/*
 * Offers the pills that help with one kind of use and returns the chosen item id through a
 * callback. init narrows usablePills down by kind and wraps each pill in a Choice, whose choose
 * closes the layer and reports the id. Leaving for alchemy closes it without calling back, so the
 * opener keeps its earlier choice.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { getNumWfb, type LianGongDanYaoVo, PillUse, practiceText, usablePills } from './LianGongHelp';
import { LianGongDanYaoItemUI, LianGongUpDanYaoUI } from './LianGongWindows.ui';
import { UpType } from './PBliangong';
import { checkPill, openAlchemy, showPill } from './pillCell';

interface Choice {
  readonly pill: LianGongDanYaoVo;
  readonly kind: UpType;
  readonly choose: () => void;
}

class LianGongUpDanYaoItem extends LianGongDanYaoItemUI {
  refreshData({ pill, kind, choose }: Choice): void {
    showPill(this, pill);
    this.lb_num.text = '';
    this.lb_gain.text =
      kind === UpType.breakthrough
        ? practiceText('msg_2', getNumWfb(pill.addRate))
        : practiceText('msg_3', getNumWfb(pill.rest));
    // checkPill tells the player why a pill can't be taken; only a pill that passes reaches
    // choose.
    UIHelp.AddClick(this.btn_ok, this, () => checkPill(pill) && choose());
  }
}

/** Chooses a pill for a breakthrough, or one that shortens the rest after it. */
export class LianGongUpDanYao extends UILayer<LianGongUpDanYaoUI> {
  private constructor(
    private readonly room: number,
    private readonly kind: UpType,
    private readonly chosen: (pill: number) => void,
  ) {
    super(LianGongUpDanYaoUI);
  }

  static create(room: number, kind: UpType, chosen: (pill: number) => void): void {
    new LianGongUpDanYao(room, kind, chosen).open();
  }

  override init(): void {
    super.init();
    const { ui, kind } = this;
    // A pill with an addRate above 0 and a rest of 0 is listed for a breakthrough but not for the
    // rest, and the other way round.
    const helps = ({ addRate, rest }: LianGongDanYaoVo) => (kind === UpType.breakthrough ? addRate : rest) > 0;
    // Both kinds draw on PillUse.breakthrough; the filter after it tells them apart.
    const choices = usablePills(this.room, PillUse.breakthrough)
      .filter(helps)
      .map((pill) => ({ pill, kind, choose: () => this.choose(pill.itemId) }));
    UIHelp.fillList(ui.list_item, LianGongUpDanYaoItem, choices);
    ui.img_list_no.visible = choices.length === 0;
    UIHelp.AddClick(ui.btn_go, this, this.leave, [], true);
  }

  private choose(pill: number): void {
    this.close();
    this.chosen(pill);
  }

  private leave(): void {
    this.close();
    openAlchemy();
  }
}
