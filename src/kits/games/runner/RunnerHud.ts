/*
 * Places the layers of a running game on the screen and shows its score, time and hit points. The
 * road layers hang from the lower edge and the readings from the upper one, so a taller screen
 * opens a gap between them and moves neither. The setters keep no values of their own: the caller
 * decides when something has changed.
 */
import { followScreen } from '../../../core/host/plugins/followScreen';
import { ScreenAdapt } from '../../../core/host/ScreenAdapt';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Image, type Point, stage } from '../../../engine';
import { TweenRunner } from '../../../gfx/tween/TweenRunner';
import { RunnerHudUI } from './RunnerHud.ui';

const ROAD = { height: 1280, horizon: 320 };
const DIGIT = 26;
/** The word stands in the middle of a wider picture. */
const GAP = -24;
/** From here on the clock is written large. */
const LAST_SECONDS = 9;
const PLAQUE = { withTime: 138, alone: 88 };
const HEARTS = { count: 5, width: 48, skin: 'res/sgame/paoku/heart_' };
const FLIGHT = { ms: 700, x: 300, up: 100, down: 350 };
const SCORE = { x: 180, y: 35 };
const BIG_CLOCK = 300;

/** What a running game shows around its runner. */
export class RunnerHud extends RunnerHudUI {
  /**
   * Field initialisers run after the base constructor, so `sp_lives` is there by now. Picture 2 is
   * a full heart, 1 half of one, 0 an empty one.
   */
  private readonly hearts = Array.from({ length: HEARTS.count }, (_, index) => {
    const heart = this.sp_lives.addChild(new Image(`${HEARTS.skin}2.png`));
    heart.x = index * HEARTS.width;
    return heart;
  });

  constructor() {
    super();
    followScreen(this, () => this.fitScreen());
  }

  private fitScreen(): void {
    const { width, height } = stage;
    // Upper edge of the road: at a height of 1600 it lies at 320, which puts the horizon layer at
    // 0.
    const top = height - ROAD.height;
    this.size(width, height);
    this.sprMap.pos(width / 2, height);
    this.sprYuanjin.pos(width / 2, top - ROAD.horizon);
    this.sprBuild.pos(width / 2, height);
    this.sprUnit.pos(width / 2, height);
    // Below the phone's status bar.
    const bar = ScreenAdapt.getTopBarH();
    this.sprJifen.pos(width / 2, bar);
    this.sprTimeBig.pos(width / 2, BIG_CLOCK + bar);
  }

  setTime(seconds: number): void {
    // Large from 9 down to 1, small above that; at 0 neither is shown and the plaque shrinks.
    this.sprTimeBig.visible = seconds > 0 && seconds <= LAST_SECONDS;
    this.laTime.visible = seconds > LAST_SECONDS;
    this.imgJifenBack.height = this.laTime.visible ? PLAQUE.withTime : PLAQUE.alone;
    this.fcTime.value = String(seconds);
    this.laTime.text = GameUtil.format(Lang.v('paoku', 'lefttime'), seconds);
  }

  setScore(score: number): void {
    const digits = String(score);
    const { imgJifen, fcJifen } = this;
    // Centres word and digits together: for 42 the width is 161 - 24 + 52 = 189, so the word
    // starts at -94.5 and the digits at 42.5.
    const width = imgJifen.width + GAP + DIGIT * digits.length;
    fcJifen.value = digits;
    imgJifen.x = -width / 2;
    fcJifen.x = imgJifen.x + imgJifen.width + GAP;
  }

  /** For games in which nobody is hurt. */
  hideLives(): void {
    this.img_lives.visible = this.sp_lives.visible = false;
  }

  /** Hit points as a share of all. */
  setLives(share: number): void {
    // Rounded up, so half a heart stays while any share is left. 0.45 gives 5 halves: two full
    // hearts, a half and two empty ones.
    const halves = Math.ceil(share * HEARTS.count * 2);
    this.hearts.forEach((heart, index) => {
      heart.skin = `${HEARTS.skin}${Math.min(2, Math.max(0, halves - index * 2))}.png`;
    });
  }

  /** Something gathered flies in a curve from a point of the stage to the score. */
  fly(skin: string, from: Point, chance: () => number): void {
    const icon = this.addChild(new Image(skin));
    icon.anchorX = icon.anchorY = 0.5;
    const start = this.globalToLocal(from);
    const end = this.globalToLocal(this.imgJifenBack.localToGlobal(SCORE));
    const bendX = (start.x + end.x) / 2 + (chance() * 2 - 1) * FLIGHT.x;
    // The bend lies between 100 above and 350 below the middle of the way.
    const bendY = (start.y + end.y) / 2 - FLIGHT.up + chance() * (FLIGHT.up + FLIGHT.down);
    TweenRunner.to(icon, FLIGHT.ms, { x: [start.x, bendX, end.x], y: [start.y, bendY, end.y] }, icon, icon.destroy);
  }
}
