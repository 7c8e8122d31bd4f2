/*
 * Shows the hall of the puzzles, with a row for each entry of `hallRows` that leads to the page of
 * its region. Entering asks the server for the state of the games, and `show` fills the list from
 * it. A row joins fixed texts from the tables with the player's data for the region; where there
 * is no such data, the region counts as locked.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { withStage } from '../../../state/heroes/awakening';
import { PBtravel } from '../travel/PBtravel';
import { TravelGameItemUI, TravelGameUI } from './hall.ui';
import { hallRows } from './messages';
import { BIG_STAR_RES, TravelGameHelp } from './TravelGameHelp';

/**
 * The picture for games whose table row names none.
 */
const PLAIN = 'panel_htsy';

/** The score in the words of the hall: the player's own, or the best of all. */
export const scoreText = (key: 'lb_score_my' | 'lb_score_best', region: number, seconds?: number): string =>
  GameUtil.format(Lang.v('travelgame', key), TravelGameHelp.getGameScoreStr(region, seconds));

class TravelGameItem extends TravelGameItemUI {
  /**
   * Read at the press, not when the handler is set, so a row that is filled with another region
   * also leads there.
   */
  private region = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_entrance, this, () => UIOpen.TravelGameMainShow?.(this.region), [], true);
  }

  refreshData(region: number): void {
    this.region = region;
    const game = TravelGameHelp.gameOf(region);
    const data = TravelGameHelp.getGameData(region);
    // Only the second part of the condition matters here: "1_20" gives 20, and a condition without
    // a second part gives 0.
    const [, stage = 0] = TableMng.v_s('travel_region', region, 'condition').split('_').map(Number);
    this.img_bg.skin = `res/travelgame/${TableMng.v_s('travel_game', game, 'Uibg') || PLAIN}.png`;
    this.lb_name.text = TableMng.v_s('travel_game', game, 'name');
    this.lb_region.text = TableMng.v_s('travel_region', region, 'name');
    this.lb_lock.text = GameUtil.format(Lang.v('travelgame', 'lb_lock'), withStage('{0}「{1}」', stage));
    this.lb_score_my.text = scoreText('lb_score_my', region, data?.myTime);
    this.lb_score_best.text = scoreText('lb_score_best', region, data?.bestTime);
    // Missing data alone decides: the lock and its text appear, score and entrance vanish, and the
    // picture turns gray.
    this.lb_lock.visible = this.img_lock.visible = !data;
    this.img_score.visible = this.btn_entrance.visible = data !== undefined;
    this.img_bg.gray = !data;
    // Without data the count is undefined, which `updateStars` takes as 0, so all stars are dark.
    TravelGameHelp.updateStars(this.box_stars, data?.myStar, BIG_STAR_RES);
  }
}

/** The puzzles of all regions. */
export class TravelGame extends view(TravelGameUI) {
  override uihideIgnore = true;

  override init(): void {
    super.init();
    this.shows(() => this.show());
  }

  override onEnter(): void {
    super.onEnter();
    PBtravel.lookTravelGame();
  }

  private show(): void {
    UIHelp.fillList(this.ui.list_items, TravelGameItem, hallRows());
  }
}
