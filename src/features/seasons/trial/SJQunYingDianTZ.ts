/*
 * Shows the holder of one seat and a row for each strength at which he can be challenged. The rows
 * come from the table `saijiqxdsx`, whose ids are numbers of stars. Fights at a part of his
 * strength are asked for with those stars, and the row at 100 asks for the seat itself once the
 * stars are complete.
 */
import { PBrole } from '../../../core/data/PBrole';
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { starRow } from '../../../ui/widgets/starRow';
import { PBsaijishilian } from './PBsaijishilian';
import { SJQunYingDianTZItemUI, SJQunYingDianTZUI } from './trial.ui';
import { holderOf, MOST_STARS, mayTake, sayTrial, starsOn, titleOf } from './trialRows';

const FIGURE = 0.36;
/** Who beats the holder himself takes his seat. */
const WHOLE = 100;

interface Tier {
  readonly seat: number;
  readonly stars: number;
}

/** The holder at a part of his strength, for as many stars; the last row is for his seat. */
class SJQunYingDianTZItem extends SJQunYingDianTZItemUI {
  refreshData({ seat, stars }: Tier): void {
    const share = TableMng.v_n('saijiqxdsx', stars, 'shux');
    const isSeat = share === WHOLE;
    const isOwn = holderOf(seat)?.rid === PBrole.getRid();
    // With 2 stars on the seat, the rows for 1 and 2 count as won. On the player's own seat the
    // rows below 100 do so too, and no row offers a fight.
    const isWon = starsOn(seat) >= stars || (isOwn && !isSeat);
    const isOpen = !isWon && !isOwn;
    this.sp_stars.visible = !isSeat;
    starRow(this.sp_stars, stars, isSeat ? 0 : stars, 38);
    this.lb_take.text = isSeat ? sayTrial('dqStr') : '';
    this.lb_share.text = sayTrial('share', share);
    this.img_won.visible = isWon;
    this.btn_fight.visible = isOpen && !isSeat;
    this.btn_take.visible = isOpen && isSeat;
    // Grey is only a look here: the click still reaches `takeSeat`, which says what is missing.
    this.btn_take.gray = starsOn(seat) < MOST_STARS;
    UIHelp.AddClick(this.btn_fight, this, () => PBsaijishilian.askTZBattle(seat, stars), [], true);
    UIHelp.AddClick(this.btn_take, this, () => takeSeat(seat), [], true);
  }
}

/**
 * Stars are checked before `mayTake`, so the player hears of missing stars first. A seat without a
 * holder is asked for with an empty `rid`.
 */
function takeSeat(seat: number): void {
  if (starsOn(seat) < MOST_STARS) say(sayTrial('tzTips'));
  else if (!mayTake(seat)) say(sayTrial('dwTips'));
  else PBsaijishilian.askDWBattle(seat, holderOf(seat)?.rid ?? '');
}

/** Challenges the holder of a seat. */
export class SJQunYingDianTZ extends UILayer<SJQunYingDianTZUI> {
  private model = 0;

  private constructor(private readonly seat: number) {
    super(SJQunYingDianTZUI);
  }

  static create(seat: number): void {
    new SJQunYingDianTZ(seat).open();
  }

  override init(): void {
    super.init();
    this.ui.lb_title.text = titleOf(this.seat);
    this.shows(() => this.show());
  }

  /** Somebody else may take the seat meanwhile. */
  private show(): void {
    const { lb_name, sp_model } = this.ui;
    const { name = '', quality = 1, model = 0 } = holderOf(this.seat) ?? {};
    lb_name.text = name;
    lb_name.color = GameColor.getColorScene(quality);
    // The figure is built anew only when the holder's model changes. The field starts at 0, the
    // same value as for an empty seat, so opening one draws no figure.
    if (model !== this.model) {
      sp_model.destroyChildren();
      SkeletonMng.addXiaKeZS(model, sp_model, 0, 0, FIGURE);
      this.model = model;
    }
    const tiers = TableMng.getTB('saijiqxdsx').aIds.map((id): Tier => ({ seat: this.seat, stars: Number(id) }));
    UIHelp.fillList(this.ui.list_item, SJQunYingDianTZItem, tiers);
  }
}
