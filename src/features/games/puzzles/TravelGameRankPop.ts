/*
 * Shows the ranking of one region's puzzle, with the player's own result in a row of its own below
 * the list. The layer asks the server for the ranks when it opens and fills itself when message
 * 3945 arrives. The same row class serves both places; a flag hides what the player's own row
 * doesn't need, as his rank stands in a separate label.
 */
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { PBroleSys } from '../../../login/PBroleSys';
import type { RegionRankInfo } from '../../../proto';
import { rankBadge } from '../../../state/rankBadge';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { PBtravel } from '../travel/PBtravel';
import { TravelGameRankItemUI, TravelGameRankPopUI } from './hall.ui';
import { getMyGameRankData } from './messages';
import { BIG_STAR_RES, TravelGameHelp } from './TravelGameHelp';

/** Somebody whose quality isn't known. */
const PLAIN = '#292b2f';

interface Ranked {
  readonly info: RegionRankInfo;
  readonly region: number;
  /** The player's own row stands without a ground and a place. */
  readonly isMine?: boolean;
}

class TravelGameRankItem extends TravelGameRankItemUI {
  private rid = '';

  constructor() {
    super();
    // Bound once for the life of the row. It reads rid at the moment of the click, so refreshData
    // can give the row to another player without adding a second handler; until then a click does
    // nothing.
    UIHelp.AddClick(this.img_head, this, () => this.rid && PBroleSys.openPlayerInfo(this.rid));
  }

  refreshData({ info, region, isMine = false }: Ranked): void {
    const { rank, avatar, name, star, time, quality } = info;
    this.rid = info.rid;
    const badge = rankBadge(rank);
    this.lb_rank.text = String(rank);
    if (badge) this.img_rank.skin = badge;
    // Set on each refresh, also without a badge, so that a picture left from an earlier rank isn't
    // seen.
    this.img_rank.visible = badge !== '' && !isMine;
    this.img_bg.visible = this.lb_rank.visible = !isMine;
    this.img_head.skin = HeadItemHelp.getHeadIcon(avatar, false);
    this.lb_name.text = name;
    this.lb_name.color = quality ? XiakeHelp.getShowPinzColor(quality) : PLAIN;
    this.lb_score.text = TravelGameHelp.getGameResultScoreStr(region, time);
    TravelGameHelp.updateStars(this.box_stars, star, BIG_STAR_RES);
  }
}

/** Who solved a puzzle fastest. */
export class TravelGameRankPop extends UILayer<TravelGameRankPopUI> {
  private readonly own = new TravelGameRankItem();

  private constructor(private readonly region: number) {
    super(TravelGameRankPopUI);
  }

  static create(region: number): void {
    new TravelGameRankPop(region).open();
  }

  override init(): void {
    super.init();
    this.ui.sp_my_item.addChild(this.own);
    // Listens before it asks, so that the answer can't be missed.
    this.hear(3945, () => this.show());
    PBtravel.lookTravelGameRank(this.region);
  }

  private show(): void {
    const { ui, region } = this;
    const mine = getMyGameRankData();
    // A rank of 0 or less means that he has no place, and words take the number's stead.
    ui.lb_rank_my.text = mine.rank > 0 ? String(mine.rank) : Lang.v('travelgame', 'lb_rank_no');
    this.own.refreshData({ info: mine, region, isMine: true });
    UIHelp.fillList(
      ui.list_items,
      TravelGameRankItem,
      PBtravel.gameRanks.map((info) => ({ info, region })),
    );
  }
}
