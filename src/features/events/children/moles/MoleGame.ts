/*
 * Puts the mole game on the screen and joins it to `MoleRules`, which decides what happens.
 * `begin` starts a callback for each frame that advances the game clock, and the clock steps the
 * rules; taps go to the rules as well. They answer through three callbacks, for a new phase in a
 * hole, a change of score and the end of the game, and this class turns those into effects,
 * floating points and a report. A game ends once, by the rules or by `resign`, and its score then
 * goes to `done`. The view stays until `end` destroys it.
 */
import { say } from '../../../../core/data/registry/prompts';
import { SoundMng } from '../../../../core/host/SoundMng';
import { UISound } from '../../../../core/host/UISound';
import { Lang } from '../../../../core/text/Lang';
import { clock, Image, type Node, platform, type Rect, stage, tweens } from '../../../../engine';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { type EffectSprite, effectPath } from '../../../../gfx/effect/EffectSprite';
import { GameClock } from '../../../../kits/games/play/GameClock';
import type { ShownGame } from '../../../../kits/games/play/ShownGame';
import { RunnerHud } from '../../../../kits/games/runner/RunnerHud';
import { type ColumnOf, idsOf, numberOf, rows, setting, textOf } from '../../../../ui/widgets/rows';
import { HOLES, type MoleKind, type MoleNumbers, type MolePhase, MoleRules } from './MoleRules';
import { MoleHoleUI, MolePointsUI } from './moles.ui';

const KINDS = rows('junedata');
const GROUND = { skin: 'res/act2306/act230601/thing_yard_900x1950.png', height: 1950 };
const ACROSS = 3;
/**
 * The distance between neighbouring holes, across and down.
 */
const PITCH = { x: 296, y: 256 };
/** Above the lower edge of the screen. */
const FIELD = 950;
const HAMMER = 4_001_153;
const DUST = 4_001_157;
const SQUEAK_AFTER = 100;
const POINTS = { ms: 1000, rise: 20 };
const GREEN = '#8fd29b';
const RED = '#ff6a50';

/**
 * Reads a setting of the form "3_5" as [3, 5]. A part that is absent counts as 0, and parts after
 * the second are ignored.
 */
const pairOf = (row: number): [number, number] => {
  const [first = 0, second = 0] = setting('junecont', row).split('_').map(Number);
  return [first, second];
};
const numberAt = (row: number) => Number(setting('junecont', row));
const numbersIn = (id: number, column: ColumnOf<typeof KINDS>) => textOf(KINDS, id, column).split('_').map(Number);

/**
 * The fields `rises`, `waits` and `sinks` bear the names of phases on purpose: `showPhase` looks
 * up how long a phase lasts by its name.
 */
const readNumbers = (): MoleNumbers => ({
  seconds: numberAt(3),
  chances: pairOf(4),
  pause: numberAt(6),
  sizes: pairOf(7),
  tapPause: numberAt(13),
  rises: numberAt(18),
  waits: numberAt(19),
  sinks: numberAt(21),
});

/**
 * The rules know a kind by its place in this list, and `showPhase` turns that place back into an
 * id through `idsOf(KINDS)`. Filtering or sorting here would show the wrong moles.
 */
const readKinds = (): MoleKind[] =>
  idsOf(KINDS).map((id) => ({
    points: numberOf(KINDS, id, 'value'),
    gives: numberOf(KINDS, id, 'type') === 1,
    taps: numberOf(KINDS, id, 'hurtnum'),
    reels: numbersIn(id, 'hittime'),
  }));

/** Where a kind keeps the effect of a phase; hits and sinking depend on the taps it has taken. */
const effectOf = (id: number, phase: MolePhase, taps: number): number | undefined => {
  // Each tap has its own entry: with `taps` at 1 it is the second. Past the end of the list there
  // is no effect.
  if (phase === 'reels') return numbersIn(id, 'hitmodel')[taps];
  if (phase === 'sinks') return numbersIn(id, 'gbmodel')[taps];
  // The column holds two effects, first the one for rising and then the one for waiting.
  return numbersIn(id, 'model')[phase === 'rises' ? 0 : 1];
};

/** Nine holes in the mud, and what looks out of them. */
export class MoleGame implements ShownGame {
  readonly view: RunnerHud;
  private readonly time = new GameClock();
  private readonly numbers = readNumbers();
  private readonly rules: MoleRules;
  private readonly holes: readonly MoleHoleUI[];
  /**
   * The effect that a hole showed last, by the hole's index, so that the next phase can remove it
   * and a pause can reach it.
   */
  private readonly effects = new Map<number, EffectSprite>();
  /**
   * True from `begin` until `halt`. It keeps taps out before and after the game, and lets `finish`
   * report just once.
   */
  private plays = false;
  /**
   * No real time equals -1, so the first `showTime` writes to the view.
   */
  private seconds = -1;

  constructor(
    parent: Node,
    private readonly done: (score: number) => void,
  ) {
    const { width } = stage;
    this.view = parent.addChild(new RunnerHud());
    this.view.hideLives();
    const ground = this.view.sprMap.addChild(new Image(GROUND.skin));
    // The lower edge of the ground lies at y 0 and its middle at x 0; the holes are placed from
    // the same point.
    ground.pos(-width / 2, -GROUND.height).size(width, GROUND.height);
    this.holes = Array.from({ length: HOLES }, (_, index) => this.dig(index));
    // Made after the view and the holes, because its callbacks draw on both. The clock handed over
    // is the one that `pause` stops and `frame` advances.
    this.rules = new MoleRules(this.numbers, readKinds(), this.time, () => platform.random(), {
      phase: (hole, kind, phase, taps) => this.showPhase(hole, kind, phase, taps),
      scored: (hole, change) => this.showPoints(hole, change),
      over: () => this.finish(),
    });
    this.showTime();
    this.view.setScore(0);
  }

  /**
   * The lowest 970 of the screen, the field and 20 above it: on a stage 1600 high it starts at y
   * 630.
   */
  get cover(): Rect {
    return { x: 0, y: stage.height - FIELD - 20, width: stage.width, height: FIELD + 20 };
  }

  get needs(): readonly string[] {
    const columns = ['model', 'hitmodel', 'gbmodel'] as const;
    const moles = idsOf(KINDS).flatMap((id) => columns.flatMap((column) => numbersIn(id, column)));
    // A 0 in the tables means no effect and is dropped, as in `showPhase`. The set keeps an effect
    // that several moles share from being listed twice.
    return [...new Set([...moles.filter(Boolean), HAMMER])].map(effectPath);
  }

  private dig(index: number): MoleHoleUI {
    const hole = this.view.sprUnit.addChild(new MoleHoleUI());
    // Columns run from -1 to 1 around the middle. Hole 5 is in column 1 of the second row: its
    // middle is at x 296 and its top at 256 - 950 = -694.
    const column = (index % ACROSS) - 1;
    hole.pos(column * PITCH.x - hole.width / 2, Math.floor(index / ACROSS) * PITCH.y - FIELD);
    // The press itself: two hits may come closer together than clicks.
    hole.box_click.on('mousedown', this, () => this.tap(index));
    return hole;
  }

  begin(): void {
    this.plays = true;
    this.view.sprJifen.visible = true;
    const music = setting('junecont', 11);
    // Without a setting, whatever music is playing goes on.
    if (music) SoundMng.playBgMusic(music);
    // Runs until `halt` clears everything on the clock that belongs to this object.
    clock.everyFrames(1, this, this.frame);
  }

  pause(): void {
    this.time.stop('menu');
    // Effects run on timers of their own, so stopping the game clock would leave the moles moving.
    for (const effect of this.effects.values()) effect.stopTimer();
  }

  resume(): void {
    this.time.go('menu');
    for (const effect of this.effects.values()) effect.resumeTimer();
  }

  /** Who leaves has played: what he has got so far counts. */
  resign(): void {
    this.finish();
  }

  end(): void {
    this.halt();
    this.view.destroy();
  }

  private frame(): void {
    // No game time passes while the page is hidden.
    if (platform.isHidden()) return;
    this.time.advance(clock.delta, () => this.rules.step());
    // At the end the clock stands at its beginning again.
    if (this.plays) this.showTime();
  }

  private finish(): void {
    // A game that was not begun or has already ended has nothing to report, so a late `resign` is
    // harmless.
    if (!this.plays) return;
    // Comes before `done`, so that the game is at rest if the receiver calls back into it, for
    // example to end it.
    this.halt();
    this.view.setTime(0);
    UISound.playUISound(UISound.dsjs_44);
    this.done(this.rules.score);
  }

  private halt(): void {
    this.plays = false;
    // Removes the frame callback and also a squeak that is still to come.
    clock.clearAll(this);
    this.time.reset();
  }

  // ---- what is seen ----

  private showTime(): void {
    const { secondsLeft } = this.rules;
    // Called on each frame, but the view is touched only when the second changes and while it
    // still exists.
    if (secondsLeft === this.seconds || this.view.destroyed) return;
    this.seconds = secondsLeft;
    this.view.setTime(secondsLeft);
  }

  private showPhase(hole: number, kind: number, phase: MolePhase, taps: number): void {
    const id = idsOf(KINDS)[kind]!;
    const effect = effectOf(id, phase, taps);
    // A hole shows one effect at a time. The old one goes before the check below, so it vanishes
    // even when the new phase has none.
    EffectMng.removeEffect(this.effects.get(hole));
    if (!effect) return;
    // Reeling lasts as long as the kind says for this number of taps, and 0 if its list is too
    // short; the other phases last the same for all kinds.
    const time = phase === 'reels' ? (numbersIn(id, 'hittime')[taps] ?? 0) : this.numbers[phase];
    // The last frame stays on until the next phase replaces it, except after sinking, when the
    // hole is to be empty.
    const options = { y: numberOf(KINDS, id, 'position'), time, stopOnLast: phase !== 'sinks' };
    this.effects.set(hole, EffectMng.addEffect(effect, this.holes[hole]!.spr_eff, options));
  }

  private showPoints(hole: number, change: number): void {
    this.view.setScore(this.rules.score);
    const points = this.holes[hole]!.addChild(new MolePointsUI());
    // A loss brings its own minus, so only a gain needs a sign: 5 becomes "+5" and -3 stays "-3".
    points.lb_points.text = change > 0 ? `+${change}` : String(change);
    points.lb_points.color = change > 0 ? GREEN : RED;
    // The points rise by 20 within a second and then remove themselves.
    tweens.to(points, { y: -POINTS.rise }, POINTS.ms, null, () => points.destroy());
  }

  private tap(index: number): void {
    // The holes still hear the mouse during a pause, so a stopped clock has to refuse the tap
    // here.
    if (!this.plays || !this.time.runs) return;
    const { box_action, box_wmz } = this.holes[index]!;
    const tap = this.rules.tap(index);
    // A tap that comes too soon after another gets words only, with no hammer and no sound.
    if (tap === 'tooFast') {
      say(Lang.v('act2306', 'djgk'));
      return;
    }
    UISound.playUISound(UISound.chuizi_42);
    if (tap === 'miss') EffectMng.addEffect(DUST, box_wmz);
    else EffectMng.addEffect(HAMMER, box_action);
    // The squeak follows the blow a little later, and only when the rules say that the tap struck.
    if (tap === 'struck') clock.once(SQUEAK_AFTER, this, UISound.playUISound, [UISound.dsxy_43]);
  }
}
