/*
 * Runs an archery game inside an event page: a shooting range that lies behind a cover while idle
 * and moves to the full game area for a turn. A shot goes from the range to `shoot`, which passes
 * its ring to the game's options; the answer then opens a report, and closing that leads to the
 * next arrow. Speed and wind are drawn at random, but a new wind is held back until the answer.
 * The range reads arrows, weather and the held state from one object that the page keeps up to
 * date.
 */
import { ask, say } from '../../core/data/registry/prompts';
import { LOGIN } from '../../core/net/commands';
import { HtmlText } from '../../core/text/HtmlText';
import { Lang } from '../../core/text/Lang';
import { platform } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { numberOf, rows } from '../../ui/widgets/rows';
import { StepBar } from '../../ui/widgets/StepBar';
import { type PageGame, PageView } from '../events/PageView';
import { Range } from '../games/archery/Range';
import { type Shot, ShotReport } from '../games/archery/ShotReport';
import type { Archery } from './archery';
import { GamePageUI } from './GamePage.ui';

const LENGTH = 680;
const LEVELS = 7;
const INK = '#8fd29b';
/** The part of the range that the cover shows: below the plaques, which stand lower on phones with a status bar. */
const COVER = { y: 250, width: 900 };

/** A range on which the player shoots a turn of arrows, and may begin again some times a day. */
export class ArcheryPage extends PageView<GamePageUI> {
  override game: PageGame = {
    state: 'idle',
    // The range doesn't exist before `createNode`, so these look it up at the time of the call.
    pause: () => this.range.pause(),
    resume: () => this.range.resume(),
    end: () => this.rest(),
  };
  /**
   * The range holds this very object as `shown`, so its fields are changed in place; a new object
   * here would cut the link.
   */
  private readonly now = { arrows: 0, speed: 0, wind: 0, force: 0, held: true };
  private nextWind = 0;
  private range!: Range;
  private steps!: StepBar;
  /**
   * The shot that still waits for its answer, or null.
   */
  private last: Shot | null = null;

  constructor(private readonly options: Archery) {
    super(GamePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, options } = this;
    ui.mouseThrough = true;
    ui.btn_reset.visible = true;
    if (options.start) ui.btn_game.label = options.start;
    if (options.again) ui.btn_reset.label = options.again;
    this.steps = ui.sp_steps.addChild(new StepBar(LENGTH, options.chests));
    this.range = new Range({
      ...options.rules(),
      shown: this.now,
      refusal: () => this.refusal(),
      shot: (ring, x, y) => this.shoot({ ring, x, y }),
    });
    // The order matters: `rest` sets the drawn wind back to 0 and shows it, while the drawn speed
    // stays.
    this.drawWeather();
    this.rest();
    UIHelp.AddClick(ui.btn_game, this, this.start, [], true);
    UIHelp.AddClick(ui.btn_reset, this, this.restart, [], true);
    const [shot, restart] = options.answers;
    this.hear(shot, () => this.answered());
    // The answer to an arrow may have been lost with the line.
    this.hear([restart, LOGIN], () => {
      // A restart or a new login has no shot to report, so the page goes straight on to the next
      // arrow.
      this.last = null;
      this.answered();
    });
  }

  override draw(): void {
    const { options, range, ui, window } = this;
    const left = options.left();
    this.now.arrows = left;
    // Midnight may bring new arrows to a player who had shot all of his.
    if (this.plays && left > 0) this.now.held = false;
    this.steps.update();
    ui.lb_num.html = window.text('remain') + HtmlText.font(left, INK);
    ui.btn_game.gray = left <= 0;
    // Starting again is open only when all arrows are shot and a restart is left, the same
    // conditions that `restart` checks.
    ui.btn_reset.gray = left > 0 || options.restarts() <= 0;
    range.lb_num.text = `${window.text('remain')} ${left}`;
    range.fc_huan.value = String(options.points());
  }

  private get plays(): boolean {
    return this.game.state === 'play';
  }

  private setState(state: PageGame['state']): void {
    this.game = { ...this.game, state };
    this.window.showTabs(state === 'idle');
  }

  /** The range lies behind the cover; the next arrow flies without wind. */
  private rest(): void {
    const { range, ui } = this;
    // The range is laid out for a width of 900. In a cover 450 wide the scale is 0.5, and the
    // range moves up by 250 * 0.5 = 125.
    const scale = ui.pn_cover.width / COVER.width;
    ui.pn_cover
      .addChild(range)
      .pos(0, -COVER.y * scale)
      .scale(scale, scale);
    // The button stands where the hand would be.
    range.img_gong.alpha = 0;
    range.mouseEnabled = false;
    // The turn may have ended during a pause.
    range.resume();
    this.now.held = true;
    this.nextWind = 0;
    this.showWind();
    this.setState('idle');
  }

  private start(): void {
    if (this.options.left() <= 0) {
      say(Lang.v('act2307', 'noenough'));
      return;
    }
    const { range, ui } = this;
    // The corner of the stage in the coordinates of the game area, so the range begins there
    // wherever that area lies.
    const { x, y } = ui.sp_game.globalToLocal({ x: 0, y: 0 });
    ui.sp_game.addChild(range).pos(x, y).scale(1, 1);
    range.img_gong.alpha = 1;
    range.mouseEnabled = true;
    this.now.held = false;
    this.setState('play');
    range.next();
  }

  /**
   * Arrows that are left come first, then the lack of restarts; only after both does the player
   * get the question.
   */
  private restart(): void {
    const { options, window } = this;
    if (options.left() > 0) say(window.text('xsjian'));
    else if (options.restarts() <= 0) say(Lang.v('act2307', 'retsetjover'));
    else ask(this, window.text('resetjian'), () => options.restart());
  }

  /**
   * Null means that nothing stands against the shot. Outside a turn the refusal has no words; in a
   * turn without arrows it has some.
   */
  private refusal(): string | null {
    if (!this.plays) return '';
    return this.options.left() > 0 ? null : this.window.text('jianzyw');
  }

  private shoot(shot: Shot): void {
    // The shot is kept before it is passed on, so that even an answer that came at once would find
    // it.
    this.last = shot;
    this.options.shoot(shot.ring);
    this.drawWeather();
  }

  /** The wind that was drawn after the shot is seen with its answer. */
  private answered(): void {
    const { last, options } = this;
    // Taken out before the report opens, so a second answer doesn't report the same shot again.
    this.last = null;
    this.showWind();
    if (last) ShotReport.create(last, options.names, () => this.goOn(), options.rules().throwsStones);
    else this.goOn();
  }

  private goOn(): void {
    // The turn may have ended while the report was open, or this was the last arrow; either way
    // the range stays held.
    this.now.held = !this.plays || this.options.left() <= 0;
    this.range.next();
  }

  private drawWeather(): void {
    // Wind is 0 to 7, where 0 is calm, while the level for the speed is 1 to 7. The two are drawn
    // independently.
    this.nextWind = Math.floor(platform.random() * (LEVELS + 1));
    const level = Math.floor(platform.random() * LEVELS) + 1;
    this.now.speed = numberOf(rows(this.options.levels), level, 'seep');
  }

  private showWind(): void {
    this.now.wind = this.nextWind;
    // Calm has no row to look up, so its force is 0.
    this.now.force = this.nextWind > 0 ? numberOf(rows(this.options.levels), this.nextWind, 'fs') : 0;
    this.range.update();
  }
}
