/*
 * Lets the hero of a room take practice pills, one by one or in a row while the button is held.
 * The window passes only item and room numbers to its cells; each cell works out its pill anew
 * from PBliangong, so counts and limits follow the server's answers.
 */
import { RENEWALS } from '../../../../core/net/commands';
import { clock } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import {
  effectOf,
  getDanYao,
  type LianGongDanYaoVo,
  PillUse,
  pillsADay,
  practiceText,
  usablePills,
} from './LianGongHelp';
import { LianGongDanYaoItemUI, LianGongDanYaoUI } from './LianGongWindows.ui';
import { PBliangong } from './PBliangong';
import { checkPill, openAlchemy, showPill } from './pillCell';

const REPEAT = 500;

interface Dose {
  readonly itemId: number;
  readonly room: number;
}

/**
 * The daily limit goes first: a pill with both limits names only that of the day.
 */
const limitText = ({ isDaily, maxNum }: LianGongDanYaoVo): string => {
  if (isDaily) return practiceText('meirixianz', pillsADay());
  return maxNum > 0 ? practiceText('yongjiuxz') : '';
};

/** A pill that the hero can take; while its button is held, he takes one after another. */
class LianGongDanYaoItem extends LianGongDanYaoItemUI {
  private dose: Dose = { itemId: 0, room: 0 };

  constructor() {
    super();
    this.btn_ok.on('mousedown', this, this.begin);
    for (const type of ['mouseup', 'mouseout'] as const) this.btn_ok.on(type, this, this.stop);
  }

  refreshData(dose: Dose): void {
    this.dose = dose;
    const { pill } = this;
    const { attr, neili, expNum, isAtLimit } = pill;
    const gain = attr ? `${attr.name}+${attr.num}${attr.unit}` : practiceText('lb_nl_num', `+${neili}`);
    showPill(this, pill);
    this.lb_gain.text = `${gain} (${effectOf(pill)}%)`;
    this.lb_num.text = `${expNum}${limitText(pill)}`;
    // Ends a held button as soon as new data shows the limit.
    if (isAtLimit) this.stop();
  }

  /**
   * Read afresh on each use, because a kept copy would miss the pills taken since.
   */
  private get pill(): LianGongDanYaoVo {
    return getDanYao(this.dose.itemId, this.dose.room, PBliangong.danYaoList);
  }

  private begin(): void {
    this.take();
    // The first pill goes at once, the next after 500 ms. `stop` must name the same owner and
    // method to end this loop.
    clock.loop(REPEAT, this, this.take);
  }

  private stop(): void {
    clock.clear(this, this.take);
  }

  private take(): void {
    if (checkPill(this.pill)) PBliangong.reqDanYaoUp(this.dose.room, this.dose.itemId);
    else this.stop();
  }
}

/** Pills for the hero of a room. */
export class LianGongDanYao extends UILayer<LianGongDanYaoUI> {
  private constructor(private readonly room: number) {
    super(LianGongDanYaoUI);
  }

  static create(room: number): void {
    new LianGongDanYao(room).open();
  }

  override init(): void {
    super.init();
    // A renewal can change the counts, so they are asked for again; without a hero the id is
    // empty.
    this.hear(RENEWALS, () => PBliangong.reqDanYao(PBliangong.getRoomInfo(this.room)?.xiakeId ?? ''));
    this.shows(() => this.showPills());
    UIHelp.AddClick(this.ui.btn_go, this, this.leave, [], true);
  }

  private showPills(): void {
    const { ui, room } = this;
    // Pills that have run out, don't suit the hero's years or are at their limit are already left
    // out here.
    const doses = usablePills(room, PillUse.practice).map(({ itemId }) => ({ itemId, room }));
    UIHelp.fillList(ui.list_item, LianGongDanYaoItem, doses);
    ui.img_list_no.visible = doses.length === 0;
  }

  private leave(): void {
    this.close();
    openAlchemy();
  }
}
