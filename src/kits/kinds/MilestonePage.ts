import { Claim } from '../../defs/Claim';
import { pointsOf, shareOf } from '../../ui/widgets/Chests';
import { OfferRow } from '../../ui/widgets/OfferRow';
import { idsOf } from '../../ui/widgets/rows';
import { PageView } from '../events/PageView';
import { fillGoods } from './fillGoods';
import { MilestonePageUI } from './MilestonePage.ui';
import type { Milestones } from './milestones';
import { stepOffer } from './steps';

const PITCH = 196;

/** Rewards for a number that grows, beside a bar that reaches the middle of each row with its value. */
export class MilestonePage extends PageView<MilestonePageUI> {
  private rows: readonly OfferRow[] = [];

  constructor(private readonly options: Milestones) {
    super(MilestonePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, options } = this;
    this.rows = idsOf(options).map((_, index) => ui.sp_rows.addChild(new OfferRow()).pos(0, index * PITCH));
    const length = this.rows.length * PITCH;
    ui.img_track.width = ui.img_bar.width = ui.pn_rows.contentHeight = length;
    fillGoods(ui.pn_best, ui.sp_best, options.best());
    ui.pn_rows.scrollTo(0, Math.max(0, Math.min(this.firstOpen * PITCH, length - ui.pn_rows.height)));
  }

  private get offers() {
    return idsOf(this.options).map((id) => stepOffer(this.options, id));
  }

  /** The first row that isn't claimed; the last when all are. */
  private get firstOpen(): number {
    const index = this.offers.findIndex(({ claim }) => claim !== Claim.done);
    return index < 0 ? this.rows.length - 1 : index;
  }

  draw(): void {
    const { ui, options, offers } = this;
    ui.lb_value.text = options.now();
    const fill = typeof options.bar === 'string' ? options.bar : 'half';
    ui.pn_bar.width = shareOf(pointsOf(options), options.value(), fill) * ui.img_bar.width;
    if (this.rows.length > 0) this.hangPainting(ui.img_painting, ui.pn_rows, this.rows.length * PITCH);
    for (const [index, row] of this.rows.entries()) {
      const offer = offers[index];
      // An event that ends while its page is open has none any more.
      row.visible = offer !== undefined;
      if (offer) row.refreshData({ paper: this.rowPaper(index), ...offer });
    }
  }
}
