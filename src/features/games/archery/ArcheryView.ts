/*
 * Builds the range and the bar of rewards, and leaves it to the subclasses what a shot does to
 * arrows and points. The range gets the numbers object and calls back to ask for a refusal, to
 * tell when aiming begins or ends, and to hand over a shot. Subclasses change numbers and points,
 * call refresh() to show them, and report() to show the shot and let the range go on.
 */
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UILayer } from '../../../framework/UILayer';
import { FLIGHT_EFFECT, USUAL_SWEEP } from '../../../kits/games/archery/ArcheryGame';
import { Range } from '../../../kits/games/archery/Range';
import { type Shot, ShotReport } from '../../../kits/games/archery/ShotReport';
import type { Chests } from '../../../ui/widgets/Chests';
import { numberOf, rows } from '../../../ui/widgets/rows';
import { StepBar } from '../../../ui/widgets/StepBar';
import { ArcheryViewUI } from './ArcheryView.ui';

const REWARDS_HEIGHT = 480;

export interface ArcheryRules {
  readonly flight: number;
  readonly tremor: number;
  readonly push: number;
  /** The table whose rows are the winds, in column `fs`. */
  readonly winds: string;
  /** What each ring is called. */
  readonly names: string;
}

/** The range with arrows, points and rewards. Who counts them differs. */
export abstract class ArcheryView extends UILayer<ArcheryViewUI> {
  /**
   * The range holds this very object, so it is changed in place; a new one would leave the range
   * with the old values.
   */
  protected readonly numbers = { arrows: 0, speed: 0, wind: 0, force: 0, held: false };
  protected points = 0;
  protected range!: Range;
  protected abstract readonly rules: ArcheryRules;
  protected abstract readonly chests: Chests;
  private steps!: StepBar;

  constructor() {
    super(ArcheryViewUI);
  }

  /**
   * rules and chests are fields of the subclasses and get their values only after this class's
   * constructor has run, so range and bar are built here and not there.
   */
  override init(): void {
    super.init();
    const { ui, rules, numbers } = this;
    this.steps = ui.img_exp.addChild(new StepBar(REWARDS_HEIGHT, this.chests, true));
    this.range = new Range({
      ...rules,
      shown: numbers,
      sweep: USUAL_SWEEP,
      effects: { flight: FLIGHT_EFFECT },
      refusal: () => this.refusal(),
      aiming: (on) => {
        // While the player aims, the rewards take no clicks.
        ui.img_exp.mouseEnabled = !on;
      },
      shot: (ring, x, y) => this.shot({ ring, x, y }),
    });
    ui.sp_range.addChild(this.range);
    this.shows(() => this.steps.update());
  }

  /** An arrow has come down. */
  protected abstract shot(shot: Shot): void;

  /**
   * null as long as arrows are left, otherwise the text that report() shows.
   */
  protected refusal(): string | null {
    return this.numbers.arrows > 0 ? null : Lang.v('archery', 'jianzyw');
  }

  /**
   * Wind 0 has no row to look up, so its force is 0.
   */
  protected showWind(wind: number): void {
    this.numbers.wind = wind;
    this.numbers.force = wind > 0 ? numberOf(rows(this.rules.winds), wind, 'fs') : 0;
  }

  /**
   * Setting numbers or points shows nothing by itself, so this has to follow each change.
   */
  protected refresh(): void {
    const { range, points, numbers, steps } = this;
    range.lb_num.text = `${Lang.v('archery', 'remain')} ${numbers.arrows}`;
    range.fc_huan.value = String(points);
    range.update();
    steps.update();
  }

  /** The next arrow waits until the player has seen where this one is. */
  protected report(shot: Shot, closed?: () => void): void {
    ShotReport.create(shot, this.rules.names, () => {
      // Asked only now, when the shot has been counted. After the last arrow the text is said and
      // held is set before the range goes on, and closed() comes last because it may close the
      // view.
      const end = this.refusal();
      if (end) {
        this.numbers.held = true;
        say(end);
      }
      this.range.next();
      closed?.();
    });
  }
}
