/*
 * Runs a throwing game in which one Range serves both as a picture on the cover and as the game
 * over the whole stage. play and rest move it between the two, and the object shown hands it
 * stones, speed, wind and hold. A throw goes from land to the server; the answer 5952 leads to
 * report, whose callback is next, and that readies the range for another stone. 5953, the answer
 * to a restart, goes straight to next.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { HtmlText } from '../../../core/text/HtmlText';
import { platform, stage } from '../../../engine';
import { PageView } from '../../../ui/events/PageView';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { FLIGHT_EFFECT } from '../../../ui/games/archery/ArcheryGame';
import { Range } from '../../../ui/games/archery/Range';
import { type Shot, ShotReport } from '../../../ui/games/archery/ShotReport';
import { idsOf, numberOf, setting } from '../../../ui/widgets/rows';
import { StepBar } from '../../../ui/widgets/StepBar';
import { PBact231010 as store } from './PBact231010';
import { StonePageUI } from './StonePage.ui';
import { bowlSteps, stonesLeft, turnsLeft } from './stones';

const LEVELS = { table: 'jhxy_level' };
const SWEEP = [-540, -242, 80] as const;
/** One more than the levels: the first has no wind at all. */
const WINDS = 8;
/** The part of the range that the cover shows. */
const COVER = { y: 250, width: 900 };
const LENGTH = 680;
const GREEN = '#2ded55';
const YES = 1;

/** Stones thrown at a bowl that wanders along the wall; the wind joins in. */
export class StonePage extends PageView<StonePageUI> {
  /**
   * The range is given this very object once, in createNode, so change its fields and don't
   * replace it.
   */
  private readonly shown = { arrows: 0, speed: 0, wind: 0, force: 0, held: true };
  private range!: Range;
  private steps!: StepBar;
  /** A stone whose answer hasn't come. */
  private thrown: Shot | null = null;
  override game = {
    state: 'idle' as 'idle' | 'play',
    // The arrow functions look up range when called; it doesn't exist yet when this field is set.
    pause: () => this.range.pause(),
    resume: () => this.range.resume(),
    end: () => this.rest(),
  };

  constructor() {
    super(StonePageUI);
  }

  override createNode(): void {
    super.createNode();
    const { ui, window } = this;
    ui.mouseThrough = true;
    this.grow(ui.pn_cover);
    ui.sp_foot.y += window.spare;
    this.steps = ui.sp_steps.addChild(new StepBar(LENGTH, bowlSteps));
    const number = (row: number) => Number(setting('jhxy_const', row));
    this.range = new Range({
      sweep: SWEEP,
      flight: number(1),
      tremor: number(2),
      push: number(3),
      shown: this.shown,
      effects: { flight: FLIGHT_EFFECT },
      refusal: () => (stonesLeft() > 0 ? null : window.text('jianzyw')),
      shot: (ring, x, y) => this.land({ ring, x, y }),
    });
    // rest calls draw, which needs steps and range, so both must be made by now; the speed is
    // drawn first so that the range doesn't start with 0.
    this.drawSpeed();
    this.rest();
    UIHelp.AddClick(ui.btn_game, this, this.play, [], true);
    UIHelp.AddClick(ui.btn_reset, this, this.restart, [], true);
    this.hear(5952, () => this.report());
    this.hear([1001, 5953], () => this.next());
  }

  draw(): void {
    const { ui, range, shown, window } = this;
    const left = stonesLeft();
    shown.arrows = left;
    range.lb_num.text = `${window.text('remain')}${left}`;
    range.fc_huan.value = String(store.info?.turnShotScore ?? 0);
    range.update();
    this.steps.update();
    ui.lb_num.html = window.text('remain') + HtmlText.font(left, GREEN);
    // A new turn is offered when the stones are gone and a turn remains: 0 stones and 1 turn
    // enable the button, 2 stones don't.
    ui.btn_reset.disabled = left > 0 || turnsLeft() <= 0;
  }

  // ---- on the cover and in play ----

  private play(): void {
    if (stonesLeft() <= 0) {
      UIOpen.FlyWordShow?.(this.window.text('noenough'));
      return;
    }
    const { sp_game } = this.ui;
    // The stage's corner in the points of sp_game, so that the range covers the stage wherever the
    // layout puts its parent.
    const { x, y } = sp_game.globalToLocal({ x: 0, y: 0 });
    sp_game.addChild(this.range).pos(x, y).scale(1, 1).size(stage.width, stage.height);
    this.range.mouseEnabled = true;
    this.shown.held = false;
    this.game.state = 'play';
    this.window.showTabs(false);
  }

  private rest(): void {
    const { pn_cover } = this.ui;
    // With a cover 832 wide the scale is about 0.924, and the range moves up by 250 times that,
    // about 231, to show the wanted part.
    const scale = pn_cover.width / COVER.width;
    pn_cover
      .addChild(this.range)
      .scale(scale, scale)
      .pos(0, -COVER.y * scale);
    this.range.mouseEnabled = false;
    this.range.resume();
    Object.assign(this.shown, { held: true, wind: 0, force: 0 });
    this.game.state = 'idle';
    this.window.showTabs(true);
    this.draw();
  }

  private restart(): void {
    const { window } = this;
    UIOpen.ConfirmShow?.(window.text('resetjian'), this, (answer) => {
      if (answer === YES) store.reqCleanSJ();
    });
  }

  // ---- a stone ----

  private land(shot: Shot): void {
    // Kept until next, because the report needs the ring and the place when the answer comes.
    this.thrown = shot;
    store.reqSheJian(shot.ring);
  }

  private report(): void {
    const { thrown } = this;
    // The new wind comes before draw, which updates the range with it.
    this.drawWind();
    this.draw();
    if (thrown) ShotReport.create(thrown, 'jhxy_bobao', () => this.next());
  }

  private next(): void {
    this.thrown = null;
    // The range stays held on the cover, and in play once the turn is used up.
    this.shown.held = this.game.state === 'idle' || stonesLeft() <= 0;
    this.range.next();
  }

  private drawWind(): void {
    // Gives 0 to 7. 0 is calm, without force; 1 to 7 take the force from that row of the levels.
    const wind = Math.floor(platform.random() * WINDS);
    this.shown.wind = wind;
    this.shown.force = wind > 0 ? numberOf(LEVELS, wind, 'fs') : 0;
    this.drawSpeed();
  }

  private drawSpeed(): void {
    const levels = idsOf(LEVELS);
    // The speed comes from a random row, drawn apart from the wind; an empty table falls back to
    // level 1.
    const level = levels[Math.floor(platform.random() * levels.length)] ?? 1;
    this.shown.speed = numberOf(LEVELS, level, 'seep');
  }
}
