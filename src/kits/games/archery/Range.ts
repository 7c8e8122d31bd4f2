import { say } from '../../../core/data/registry/prompts';
import { followScreen } from '../../../core/host/plugins/followScreen';
import { SoundMng } from '../../../core/host/SoundMng';
import { clock, loader, type Point, platform, stage, tweens } from '../../../engine';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../../gfx/effect/EffectSprite';
import { GameClock, STEP } from '../play/GameClock';
import { hold } from '../play/hold';
import type { ArcheryGame } from './ArcheryGame';
import { RangeUI } from './Range.ui';
import { marksOf, ringAt } from './rings';

const SECOND = 1000;
/** The aim never leaves this part of the range. */
const AIM = { left: 60, top: 380, right: 840, bottom: 830 };
/** The point of the arrow while the bow rests. */
const REST = { x: 450, y: 820 };
const BOW_TOP = 8;
const BOW_HEIGHT = 780;
const TARGET_WIDTH = 260;
const MIDDLE = 450;
/** Pictures of the bow from rest to fully drawn, in so many milliseconds. */
const DRAW = { pictures: 9, ms: 200 };
const SHAKE_TIME = 200;
const EFFECT_SHARE = 0.8;
const Sound = { draw: 6109001, flight: 6109002, hit: 6109003 };
const WINDS = { left: 'text_zxf', right: 'text_yxf', none: 'text_wf' };
const ART = 'res/sgame/archery/';
const BOW = { frames: [1], draw: [1, 2, 3, 4, 5, 6, 7, 8, 9], loose: [10, 11, 12], x: 350 };

const handsOf = ({ throwsStones }: ArcheryGame) => `${ART}${throwsStones ? 'hand' : 'bow'}`;
/** All pictures of the drawn bow: each stands for a moment only, so none may be missing then. */
const picturesOf = (game: ArcheryGame): string[] => [
  `${handsOf(game)}.png`,
  ...Array.from({ length: DRAW.pictures + 1 }, (_, pull) => `${handsOf(game)}_${pull}.png`),
];

/** The hand that shows how to aim, and how far a finger has to go to have understood it. */
const LESSON = { from: { x: 470, y: 1160 }, to: { x: 470, y: 640 }, takes: 1500, learnt: 60 };

type State = 'ready' | 'aims' | 'flies' | 'waits';

/** The range: a press draws the bow, dragging aims, letting go shoots. Arrows, points and wind are the host's. */
export class Range extends RangeUI {
  private state: State = 'ready';
  private readonly time = new GameClock();
  private way = 1;
  private readonly shake = { x: 0, y: 0, toX: 0, toY: 0 };
  private drawnAt = 0;
  private throwEffect: EffectSprite | null = null;
  private isTaught = false;

  constructor(private readonly game: ArcheryGame) {
    super();
    const [left, rest, right] = game.sweep;
    this.sp_target.x = MIDDLE - (left + right + TARGET_WIDTH) / 2;
    this.img_movetarget.x = rest;
    this.spt_arrow.pos(REST.x, REST.y);
    followScreen(this, () => {
      this.box_clickbg.size(stage.width, stage.height);
      this.placeBow(this.spt_arrow);
    });
    this.showBow(0);
    loader.load(picturesOf(game));
    if (game.throwsStones) this.showYard();
    this.playBow(BOW.frames);
    this.hearPresses();
    this.update();
    clock.everyFrames(1, this, this.frame);
  }

  /** Shows the host's numbers. */
  update(): void {
    const { wind, force } = this.game.shown;
    const { left, right } = marksOf(wind);
    const show = (marks: readonly { alpha: number }[], count: number) =>
      marks.forEach((mark, index) => {
        mark.alpha = index < count ? 1 : 0.2;
      });
    show([this.img_l_1, this.img_l_2, this.img_l_3], left);
    show([this.img_r_1, this.img_r_2, this.img_r_3], right);
    this.lb_windpara.text = String(Math.abs(force));
    const side = force < 0 ? 'left' : force > 0 ? 'right' : 'none';
    this.img_feng.skin = `res/jianghuyishi/archery/${WINDS[side]}.png`;
    this.layArrow();
    this.teach();
  }

  /** The report is closed: another arrow lies on the bow. */
  next(): void {
    if (this.state === 'waits') {
      this.state = 'ready';
      this.playBow(BOW.frames);
    }
    this.layArrow();
    this.teach();
  }

  /** Without arrows the bow stays empty. */
  private layArrow(): void {
    if (this.state === 'ready') this.showBow(this.game.refusal() === null ? 0 : undefined);
  }

  pause(): void {
    this.time.stop('menu');
  }

  resume(): void {
    this.time.go('menu');
  }

  override destroy(): void {
    clock.clearAll(this);
    this.time.reset();
    super.destroy();
  }

  /** Stones are thrown behind the tavern. */
  private showYard(): void {
    this.img_range.skin = `${ART}yard.jpg`;
    this.img_movetarget.skin = `${ART}lid.png`;
    this.img_flying.skin = `${ART}stone.png`;
  }

  // ---- the target and the aim ----

  private frame(): void {
    if (!platform.isHidden()) this.time.advance(clock.delta, () => this.step());
    if (this.state === 'aims') this.showDraw();
  }

  private step(): void {
    if (this.state !== 'waits') this.moveTarget();
    if (this.state === 'aims') this.tremble();
  }

  private moveTarget(): void {
    const { img_movetarget: target, game } = this;
    const [left, rest, right] = game.sweep;
    if (game.shown.held) {
      target.x = rest;
      return;
    }
    const x = target.x + (this.way * game.shown.speed * STEP) / SECOND;
    if (x > right) this.way = -1;
    if (x < left) this.way = 1;
    target.x = Math.min(right, Math.max(left, x));
  }

  /** The aim wanders from place to place within the tremor. */
  private tremble(): void {
    const { shake, game, img_arrow } = this;
    const pace = (game.tremor * STEP) / SHAKE_TIME;
    const left = Math.hypot(shake.toX - shake.x, shake.toY - shake.y);
    if (left <= pace) {
      [shake.x, shake.y] = [shake.toX, shake.toY];
      shake.toX = (0.5 - platform.random()) * game.tremor;
      shake.toY = (0.5 - platform.random()) * game.tremor;
    } else {
      shake.x += ((shake.toX - shake.x) * pace) / left;
      shake.y += ((shake.toY - shake.y) * pace) / left;
    }
    img_arrow.pos(shake.x, shake.y);
  }

  /** Until the player has aimed once, a hand shows him how. */
  private teach(): void {
    const { img_hand, isTaught, state, game } = this;
    tweens.clearAll(img_hand);
    img_hand.visible = !isTaught && state === 'ready' && game.refusal() === null;
    if (!img_hand.visible) return;
    img_hand.pos(LESSON.from.x, LESSON.from.y);
    tweens.to(img_hand, LESSON.to, LESSON.takes, null, () => this.teach());
  }

  // ---- the bow ----

  private hearPresses(): void {
    let first: Point = { x: 0, y: 0 };
    let last: Point = { x: 0, y: 0 };
    hold(this.box_clickbg, {
      accepts: () => this.mayShoot(),
      press: (x, y) => {
        first = last = { x, y };
        this.draw();
      },
      move: (x, y) => {
        const aim = this.spt_arrow;
        this.placeBow({ x: aim.x + x - last.x, y: aim.y + y - last.y });
        last = { x, y };
        this.isTaught ||= Math.hypot(x - first.x, y - first.y) > LESSON.learnt;
      },
      release: () => this.shoot(),
    });
  }

  private mayShoot(): boolean {
    if (this.state !== 'ready' || !this.time.runs) return false;
    const reason = this.game.refusal();
    if (reason) say(reason);
    return reason === null;
  }

  private draw(): void {
    this.state = 'aims';
    this.teach();
    this.game.aiming?.(true);
    this.spt_arrow.visible = true;
    this.drawnAt = clock.now;
    this.playBow(BOW.draw);
    SoundMng.playSound(Sound.draw);
  }

  /** The bow follows the aim. */
  private placeBow({ x, y }: Point): void {
    this.spt_arrow.pos(Math.min(AIM.right, Math.max(AIM.left, x)), Math.min(AIM.bottom, Math.max(AIM.top, y)));
    // The arms come from below the screen.
    const lowest = Math.max(this.spt_arrow.y, stage.height - BOW_HEIGHT);
    this.img_gong.pos(this.spt_arrow.x, lowest - BOW_TOP);
  }

  private showDraw(): void {
    const share = Math.min(1, (clock.now - this.drawnAt) / DRAW.ms);
    this.showBow(Math.round(share * DRAW.pictures));
  }

  /** From 0 at rest to 9 fully drawn; without a number the arrow is gone. */
  private showBow(pull?: number): void {
    this.img_gong.visible = this.game.effects.bow === undefined;
    const hands = handsOf(this.game);
    const skin = pull === undefined ? `${hands}.png` : `${hands}_${pull}.png`;
    // On a slow line the bow stays as it was while it is drawn, rather than vanish.
    if (!pull || loader.get(skin) !== undefined) this.img_gong.skin = skin;
  }

  private playBow(frames: readonly number[]): void {
    const { bow } = this.game.effects;
    if (bow === undefined) return;
    this.showBow(0);
    this.throwEffect?.dispose();
    this.throwEffect = EffectMng.addEffect(bow, this.spt_effJian, { x: BOW.x, frames, stopOnLast: true });
  }

  // ---- a shot ----

  private shoot(): void {
    if (this.state !== 'aims') return;
    this.state = 'flies';
    this.game.aiming?.(false);
    this.spt_arrow.visible = false;
    this.showBow();
    this.playBow(BOW.loose);
    const { flight, effects } = this.game;
    const { x, y } = this.spt_arrow;
    const effect = EffectMng.addEffect(effects.flight, this, { x, y, time: flight * EFFECT_SHARE, loop: true });
    if (effects.bow === undefined) this.fly({ x, y }, flight);
    SoundMng.playSound(Sound.flight);
    this.time.after(
      flight,
      () => {
        effect.dispose();
        this.land();
      },
      'life',
    );
  }

  /** The arrow grows smaller towards the target. */
  private fly({ x, y }: Point, ms: number): void {
    const { img_flying: arrow, shake } = this;
    const { force } = this.game.shown;
    arrow.visible = true;
    arrow.pos(x, y + 60).scale(1, 1);
    const end = { x: x + shake.x + force * this.game.push, y: y + shake.y, scaleX: 0.3, scaleY: 0.2 };
    tweens.to(arrow, end, ms, null, () => {
      arrow.visible = false;
    });
  }

  private land(): void {
    const { spt_arrow: aim, shake, game } = this;
    const middle = this.globalToLocal(this.spr_target.localToGlobal({ x: 0, y: 0 }));
    const x = aim.x - middle.x + game.shown.force * game.push + shake.x;
    const y = aim.y - middle.y + shake.y;
    const ring = ringAt(x, y);
    this.state = 'waits';
    if (ring > 0) SoundMng.playSound(Sound.hit);
    game.shot(ring, x, y);
  }
}
