/*
 * Picks the puzzle class for a region, puts it in box_play and steers it through deal, start and
 * end. The layer listens first and then asks the server to start; message 3947 brings the deal and
 * sets the clock going, which counts down and then shows the seconds played. When the count
 * reaches 0, an event calls the puzzle's start. When the time is up the server is asked to end the
 * game, and message 3950 stops the clock and opens the result.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { EventMng } from '../../../core/data/registry/EventMng';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { PBtravel } from '../travel/PBtravel';
import { TravelCrossword } from './crossword/TravelCrossword';
import { TravelPickDiff } from './difference/TravelPickDiff';
import { TravelGamePlayMainUI } from './hall.ui';
import { TravelPuzzle } from './jigsaw/TravelPuzzle';
import type { RegionPuzzle } from './RegionPuzzle';
import { TravelRescue } from './rescue/TravelRescue';
import { PuzzleKind, TravelGameHelp } from './TravelGameHelp';
import { TravelGamePlayStarItem } from './TravelGamePlayStarItem';
import { TravelGameResult } from './TravelGameResult';

const PUZZLES: Readonly<Record<PuzzleKind, new (region: number) => RegionPuzzle>> = {
  [PuzzleKind.difference]: TravelPickDiff,
  [PuzzleKind.jigsaw]: TravelPuzzle,
  [PuzzleKind.crossword]: TravelCrossword,
  [PuzzleKind.rescue]: TravelRescue,
};

/** Row of table `const` with the seconds before the start. */
const WAIT = 353;
const SECOND = 1000;
const countPicture = (digit: number): string => `res/travelgame/bg_ksdi_${digit}.png`;
const CLOSE = { x: 81, y: 54 };

/** Plays a region's puzzle: the server deals and decides, here the time is counted. */
export class TravelGamePlayMain extends UILayer<TravelGamePlayMainUI> {
  private puzzle: RegionPuzzle | null = null;
  /**
   * At least 1, because the start event is sent only with digit 0 of the count. With no seconds to
   * wait, tick would never call count and the puzzle would never start.
   */
  private readonly wait = Math.max(1, ConstHelp.getConstNumber(WAIT));
  private readonly time: number;
  private left = 0;
  private timer = 0;

  private constructor(private readonly region: number) {
    super(TravelGamePlayMainUI);
    this.uihideIgnore = true;
    // Each number shows for a second only.
    for (let digit = 0; digit < this.wait; digit++) this.loadList.push({ url: countPicture(digit), type: 'image' });
    this.time = TableMng.v_n('travel_game', TravelGameHelp.gameOf(region), 'time');
  }

  static create(region: number): void {
    new TravelGamePlayMain(region).open();
  }

  override init(): void {
    super.init();
    const { ui, region } = this;
    const kind = TravelGameHelp.kindOf(region);
    const Puzzle = PUZZLES[kind];
    // A kind without an entry leaves puzzle null, and the optional calls below then pass over it.
    if (Puzzle) this.puzzle = ui.box_play.addChild(new Puzzle(region));
    // A rescue has stars to pick up, and shows them itself.
    const stars = kind === PuzzleKind.rescue ? [] : TravelGameHelp.getGamePlayStarItemDatas(region);
    UIHelp.fillList(ui.list_stars, TravelGamePlayStarItem, stars);
    ui.img_stars.visible = stars.length > 0;
    const back = CommonBtnHelp.close(ui.sp_close, false);
    back.pos(CLOSE.x - ui.sp_close.x, CLOSE.y - ui.sp_close.y);
    CommonBtnHelp.changeCallback(back, () => this.exit());
    ui.img_count_down.visible = true;
    ui.img_count.skin = '';
    ui.box_play.mouseEnabled = false;
    EventMng.instance.on(EventMng.TravelGamePlayStart, this, () => this.puzzle?.start());
    this.hear(3947, () => {
      const { game, layout } = TravelGameHelp.readDeal(region);
      this.puzzle?.deal(layout, game);
      this.startClock();
    });
    this.hear(3950, () => {
      this.puzzle?.end();
      this.stopClock();
      this.exit();
    });
    // Asked last, so that the puzzle and both listeners are in place when the deal comes.
    PBtravel.startTravelGame(region);
  }

  private startClock(): void {
    // A second deal would otherwise leave two timers lowering left together.
    this.deleteBaseTimer(this.timer);
    this.left = this.wait + this.time;
    this.timer = this.every(SECOND, () => this.tick());
    // Shows the first digit without waiting for the timer.
    this.tick();
  }

  private stopClock(): void {
    this.deleteBaseTimer(this.timer);
    this.ui.box_play.mouseEnabled = false;
  }

  /**
   * left falls by one a tick, from wait + time to 0. With wait 3 and time 60, the values 63, 62
   * and 61 show the digits 2, 1 and 0; 60 opens the puzzle to presses with the clock at zero, and
   * 0 shows the full 60 seconds and ends the game.
   */
  private tick(): void {
    const { ui, left, time } = this;
    const waits = left > time;
    ui.box_play.mouseEnabled = !waits;
    ui.lb_cd.text = ServerTime.toClockMS(waits ? 0 : time - left);
    ui.img_count_down.visible = waits;
    if (waits) this.count(left - time - 1);
    if (left > 0) {
      this.left -= 1;
      return;
    }
    // The layer stays open here with the puzzle closed to presses; it is the 3950 handler that
    // closes it.
    this.stopClock();
    PBtravel.endTravelGame(this.region);
  }

  private count(digit: number): void {
    this.ui.img_count.skin = countPicture(digit);
    UISound.playUISound(digit > 0 ? UISound.count_45 : UISound.go_46);
    if (digit === 0) EventMng.instance.event(EventMng.TravelGamePlayStart);
  }

  private exit(): void {
    this.close();
    TravelGameResult.create(this.region);
  }
}
