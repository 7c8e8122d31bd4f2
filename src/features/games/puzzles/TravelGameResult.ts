import { TableMng } from '../../../core/data/TableMng';
import { UILayer } from '../../../framework/UILayer';
import { PBtravel } from '../travel/PBtravel';
import { TravelGameResultUI } from './hall.ui';
import { TravelGameHelp } from './TravelGameHelp';

/** How a puzzle has ended. Who leaves before the end sees that nothing was won. */
export class TravelGameResult extends UILayer<TravelGameResultUI> {
  private constructor(private readonly region: number) {
    super(TravelGameResultUI);
  }

  static create(region: number): void {
    new TravelGameResult(region).open();
  }

  override init(): void {
    super.init();
    // On a slow line he may have left before he heard that he had won.
    this.shows(() => this.show());
  }

  private show(): void {
    const { ui, region } = this;
    const { star = 0, time, myBestTime } = PBtravel.gameEnd ?? {};
    const isWon = TravelGameHelp.isGameSucceed();
    ui.sp_win.visible = isWon;
    ui.sp_fail.visible = !isWon;
    const folder = 'res/travelgame/ylxing_bg_0';
    TravelGameHelp.updateStars(ui.sp_stars, star, { lit: `${folder}2.png`, dark: `${folder}1.png` });
    ui.lb_story.text = TableMng.v_s('travel_game', TravelGameHelp.readDeal(region).game, isWon ? 'won' : 'lost');
    // The words say that it was solved in that time.
    ui.lb_cur.text = TravelGameHelp.getGameResultScoreStr(region, isWon ? time : undefined);
    ui.lb_max.text = TravelGameHelp.getGameResultScoreStr(region, myBestTime);
  }
}
