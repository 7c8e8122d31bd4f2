import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import { UIHelp } from '../../framework/UIHelp';
import { UILayer } from '../../framework/UILayer';
import { type EventPlace, EventRankRow } from '../../ui/widgets/EventRankRow';
import { WarRewardsUI } from './WarEntry.ui';

/** The rewards of some places: "4_10" or "1". */
export interface RewardBand {
  readonly places: string;
  readonly rewards: string;
}

export interface RewardTabs {
  readonly players: readonly RewardBand[];
  readonly sides: readonly RewardBand[];
  /** What the sides are called. */
  readonly sideName: string;
}

/** It tells what a place brings, not who holds it: nobody is missing there. */
class RewardRow extends EventRankRow {
  override refreshData(place: EventPlace): void {
    super.refreshData(place);
    this.sp_nobody.visible = false;
  }
}

/** What the places of players and of their sides bring. */
export class WarRewards extends UILayer<WarRewardsUI> {
  constructor(private readonly tabs: RewardTabs) {
    super(WarRewardsUI);
  }

  static create(tabs: RewardTabs): void {
    new WarRewards(tabs).open();
  }

  override init(): void {
    super.init();
    this.ui.btn_gang.label = this.tabs.sideName;
    UIHelp.AddClick(this.ui.btn_one, this, this.show, [false]);
    UIHelp.AddClick(this.ui.btn_gang, this, this.show, [true]);
    this.show(false);
  }

  private show(sides: boolean): void {
    const { ui, tabs } = this;
    ui.btn_one.selected = !sides;
    ui.btn_gang.selected = sides;
    UIHelp.fillList(ui.list_item, RewardRow, (sides ? tabs.sides : tabs.players).map(placeOf));
  }
}

function placeOf({ places, rewards }: RewardBand) {
  const [from = '', to = from] = places.split('_');
  const empty = GameUtil.format(Lang.v('rank', 'lb_rank_num'), from === to ? from : `${from}-${to}`);
  return { rank: Number(from), name: '', empty, color: '', score: '', rewards };
}
