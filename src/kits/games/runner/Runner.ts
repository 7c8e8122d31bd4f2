/*
 * Joins the rules of a run to its picture, sound and input. Each frame feeds the passed time to
 * the round's clock, which calls `rules.step` as often as it fits; the rules report hits, jumps
 * and the end through callbacks, and `draw` then places ground, roadside, things and runner by the
 * distance reached. Swipes go the other way, through `swipe` into `rules.leap`. The constructor
 * builds a still picture, `begin` starts the frames, and `stop` ends them, whether the round
 * finishes or its page closes.
 */
import { SoundMng } from '../../../core/host/SoundMng';
import { UISound } from '../../../core/host/UISound';
import { ActionMode } from '../../../defs/GameEnum';
import { clock, Image, type Node, type Point, platform, type Rect, Sprite, stage } from '../../../engine';
import { SceneMng } from '../../../framework/SceneMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { ActionName } from '../../../gfx/model/ActionName';
import { actionPath } from '../../../gfx/model/ActionUnit';
import { numberOf, rows } from '../../../ui/widgets/rows';
import { GameClock } from '../play/GameClock';
import { hold } from '../play/hold';
import type { ShownGame } from '../play/ShownGame';
import { type RunnerGame, USUAL_CYCLE } from './RunnerGame';
import { RunnerHud } from './RunnerHud';
import { distanceAt, RunnerRules } from './rules/RunnerRules';
import { HERO_ROW, layRoad, ROW_DEPTH, rowsOf } from './rules/road';
import { buildRoadside } from './rules/roadside';
import { columnOf, itemOf, modelOf, modelsOf, numbersOf } from './runnerTables';
import { Figure, figurePaths } from './show/Figure';
import { Ground } from './show/Ground';
import { Horizon } from './show/Horizon';
import { LaneThings, laneX } from './show/LaneThings';
import { placeRow } from './show/perspective';
import { Roadside } from './show/Roadside';

const WHEAT = 1;
const MELON = 2;
const STONE = 3;
/**
 * A swipe must be longer than this; 20 itself does nothing.
 */
const SWIPE = 20;
/** Wide enough for the houses beside the road. */
const COVER = { width: 1380, height: 1350 };
const HIT = { scale: 1.6 * 1.6, ms: 3000 };
const SPREAD = 100;
/**
 * Offsets from the middle of the lane, one for each icon that flies up.
 */
const SHEAVES = [
  [-SPREAD, SPREAD],
  [-150, 0, 150],
] as const;

/**
 * An effect at a place on the road: `row` stays as it is, and `draw` brings the node nearer.
 */
interface Hit {
  readonly node: Sprite;
  readonly row: number;
}

/** A run over three lanes: the hero runs by himself, a swipe takes him one lane over. */
export class Runner implements ShownGame {
  readonly view: RunnerHud;
  private readonly time = new GameClock();
  private readonly rules: RunnerRules;
  private readonly figure: Figure;
  private readonly ground: Ground;
  private readonly roadside: Roadside;
  private readonly things: LaneThings;
  private readonly lives: number;
  /** A swipe during a jump, which follows when he has landed. */
  private next = 0;
  private startMark: Image | null = null;
  private hits: Hit[] = [];
  private shownSeconds = 0;
  /**
   * True from `begin` until the first `stop`, so a second `stop` doesn't touch the scene's sound
   * again.
   */
  private plays = false;

  constructor(
    parent: Node,
    private readonly game: RunnerGame,
    private readonly done: (score: number) => void,
  ) {
    const numbers = numbersOf(game);
    // The road and its sides are laid for the distance of the full time.
    const rows = rowsOf(distanceAt(numbers, numbers.seconds));
    const chance = () => platform.random();
    this.lives = numbers.lives;
    // The callbacks use `figure` and `things`, which are set further down. That works because the
    // rules call them only from a step, a leap or a timer, never while they are built.
    this.rules = new RunnerRules(
      numbers,
      layRoad(columnOf(game.tables.road, 'data'), rows, chance),
      (id) => itemOf(game, id),
      this.time,
      {
        hit: (item, lane, row) => this.showHit(item, lane, row),
        jumped: (ms) => this.figure.leap(ms),
        landed: () => this.figure.run(),
        over: (isDead) => this.finish(isDead),
      },
    );
    this.view = parent.addChild(new RunnerHud());
    this.view.mouseEnabled = true;
    this.ground = this.view.sprMap.addChild(new Ground(game.art));
    this.view.sprYuanjin.addChild(new Horizon(game.art));
    const buildings = buildRoadside(columnOf(game.tables.roadside, 'info'), rows, chance);
    this.roadside = this.view.sprBuild.addChild(new Roadside(game.art, buildings));
    this.things = this.view.sprUnit.addChild(
      new LaneThings(
        (row) => this.rules.itemsOn(row),
        (item, row) => modelOf(game, item, row),
      ),
    );
    // Added after the things, so he is drawn over them.
    this.figure = this.view.sprUnit.addChild(new Figure(game.figure, game.cycle ?? USUAL_CYCLE));
    if (game.startMark) this.layStartMark(game.startMark);
    this.showTime(numbers.seconds);
    this.view.setScore(0);
    // The window that brings the game has enough to do in its first frame.
    clock.afterFrames(2, this, this.draw);
    this.hearSwipes();
  }

  get cover(): Rect {
    // The lower middle of the stage. On a stage 900 wide, x is (900 - 1380) / 2 = -240, so the
    // cover reaches past both sides.
    return { x: (stage.width - COVER.width) / 2, y: stage.height - COVER.height, ...COVER };
  }

  get needs(): readonly string[] {
    return [
      ...figurePaths(this.game.figure),
      ...modelsOf(this.game).map((model) => actionPath(ActionName.stand, model)),
    ];
  }

  /** Where the runner's feet are, on the stage. */
  get feet(): Point {
    return this.figure.localToGlobal({ x: laneX(this.rules.place), y: ROW_DEPTH });
  }

  begin(): void {
    this.plays = true;
    this.view.sprJifen.visible = true;
    this.figure.run();
    if (this.game.music) SoundMng.playBgMusic(this.game.music);
    // Goes on in a pause too: the clock needs its frames to finish a jump and to end the effects.
    clock.everyFrames(1, this, this.frame);
  }

  /** Time and swipes stop; a jump under way ends. */
  pause(): void {
    this.time.stop('menu');
  }

  resume(): void {
    this.time.go('menu');
  }

  end(): void {
    // First the frames and timers, then the view, so that nothing draws on destroyed nodes.
    this.stop();
    this.view.destroy();
  }

  // ---- a frame ----

  private frame(): void {
    if (platform.isHidden()) return;
    this.time.advance(clock.delta, () => this.rules.step());
    // Carries out a swipe kept from the air. With `next` at 0 `swipe` returns at once, and in a
    // pause the kept one goes on waiting.
    if (this.rules.canJump) this.swipe(this.next);
    // After the last step the clock stands at the start again.
    if (this.plays) this.draw();
  }

  private draw(): void {
    const { distance } = this.rules;
    this.ground.update(distance);
    this.roadside.update(distance);
    this.things.update(distance);
    this.figure.update(this.rules.place, this.rules.isJumping);
    // Nodes whose time is up were destroyed by their timer; here they leave the list.
    this.hits = this.hits.filter(({ node, row }) => {
      // Rows count from the start of the road, so what has been run is taken off: row 6 after 2.5
      // rows is placed at 3.5.
      placeRow(node, row - distance / ROW_DEPTH);
      return !node.destroyed;
    });
    if (this.startMark) placeRow(this.startMark, HERO_ROW - distance / ROW_DEPTH);
    this.showTime(this.rules.secondsLeft);
  }

  private showTime(seconds: number): void {
    // Called with each drawn frame, but the text changes only once a second.
    if (seconds === this.shownSeconds) return;
    this.shownSeconds = seconds;
    this.view.setTime(seconds);
  }

  private layStartMark(skin: string): void {
    this.startMark = this.view.sprUnit.addChildAt(new Image(skin), 0);
    this.startMark.anchorX = this.startMark.anchorY = 0.5;
  }

  // ---- input ----

  private hearSwipes(): void {
    let from = 0;
    hold(this.view, {
      // Refuses a press in a pause. One that began before the pause can still end in it, so
      // `swipe` asks the clock again.
      accepts: () => this.time.runs,
      press: (x) => {
        from = x;
      },
      release: (x) => this.swipe(x - from),
    });
  }

  private swipe(distance: number): void {
    if (Math.abs(distance) <= SWIPE || !this.time.runs) return;
    // On the ground this clears what was kept and the leap follows; in the air the latest swipe
    // replaces an earlier one. Only the sign of the distance counts for the leap.
    this.next = this.rules.canJump ? 0 : distance;
    if (this.next) return;
    this.rules.leap(distance);
    UISound.playUISound(UISound.jump_39);
  }

  // ---- what happens ----

  private showHit(item: number, lane: number, row: number): void {
    const { game, view, rules } = this;
    // The rules have already counted this hit, so score and hit points are the new ones.
    view.setScore(rules.score);
    view.setLives(rules.lives / this.lives);
    this.gather(item, lane);
    const thing = this.things.thingAt(row, lane);
    const items = rows(game.tables.items);
    // A stone stays as it lies. Other things either play their end and hold its last frame, or
    // vanish.
    if (thing && item !== STONE) {
      if (numberOf(items, item, 'hasDead')) thing.setAction(ActionName.dead, 0, ActionMode.StayLastFrame);
      else thing.visible = false;
    }
    const effect = numberOf(items, item, 'hurtEff');
    if (effect) this.strike(effect, lane, row);
  }

  private strike(effect: number, lane: number, row: number): void {
    const node = this.view.sprUnit.addChild(new Sprite());
    EffectMng.addEffect(effect, node, { x: laneX(lane), scaleX: HIT.scale, scaleY: HIT.scale });
    this.hits.push({ node, row });
    // On `life`, so the effect ends on time even when a pause begins meanwhile.
    this.time.after(HIT.ms, () => node.destroy(), 'life');
  }

  /** Sounds, and what flies to the score. */
  private gather(item: number, lane: number): void {
    if (item === STONE) UISound.playUISound(UISound.stone_40);
    if (item === MELON) {
      UISound.playUISound(UISound.pigua_38);
      this.fly(MELON, lane, (platform.random() * 2 - 1) * SPREAD);
    }
    if (item !== WHEAT || !this.game.fliesIcons) return;
    UISound.playUISound(UISound.qiemai_41);
    // Below 0.5 two icons fly, otherwise three.
    for (const x of SHEAVES[platform.random() < 0.5 ? 0 : 1]!) this.fly(WHEAT, lane, x);
  }

  private fly(icon: number, lane: number, x: number): void {
    const from = this.figure.localToGlobal({ x: laneX(lane) + x, y: 0 });
    this.view.fly(`${this.game.art}/unit/${icon}.png`, from, () => platform.random());
  }

  private finish(isDead: boolean): void {
    this.stop();
    // Written by hand, since `stop` has set the clock back and `secondsLeft` would give the full
    // time again.
    this.showTime(0);
    if (isDead) this.figure.die();
    else this.figure.stand();
    this.done(this.rules.score);
  }

  /**
   * May run inside `time.advance`, when a step ends the round: the reset empties the clock's rest,
   * so its loop makes no further step.
   */
  private stop(): void {
    if (this.plays) SceneMng.gInst().SceneSoundStatus();
    this.plays = false;
    clock.clearAll(this);
    this.time.reset();
  }
}
