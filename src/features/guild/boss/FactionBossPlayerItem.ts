/*
 * Puts one player on the boss stage, with name, title and model, and moves him. The constructor
 * sets him at home at once; playEntrance lets him run in from the left, and playAttack runs him to
 * a point at the boss, strikes, throws him back and returns him. Tweens and timers all belong to
 * the item itself, so goHome and destroy can stop whatever is still under way.
 */
import { GameColor } from '../../../core/text/GameColor';
import { ActionMode } from '../../../defs/GameEnum';
import { type Callback, clock, type Point, tweens } from '../../../engine';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { ActionName } from '../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../gfx/model/ActionUnit';
import { getActionUnitNoShadow } from '../../../gfx/model/actionUnits';
import type { BossPlayerModel } from '../../../proto';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { BossRow, FactionBossConst } from './FactionBossConst';
import { FactionBossHelp } from './FactionBossHelp';
import { FactionBossPlayerItemUI } from './stage.ui';

const ENTRANCE = 1000;
const RECOIL_AFTER = 200;
const RECOIL = 200;
/**
 * Counted from the arrival at the boss, like the other two delays. It must stay below BACK_AFTER,
 * because goHome clears the timers and would drop a hit that is still waiting.
 */
const HIT_AFTER = 600;
const BACK_AFTER = 800;
const NOBODY = '#ffffff';

/** From the upper, the middle and the lower point. */
const STRIKES = [ActionName.stab3, ActionName.stab1, ActionName.stab2];

/** A player on the stage of the guild boss. */
export class FactionBossPlayerItem extends FactionBossPlayerItemUI {
  private readonly model: ActionUnit;

  /**
   * The anchor is the middle of the lower edge, so x and y say where the feet stand. A name 200
   * wide with home.x at 60 is moved right by 100 - 60 = 40.
   */
  constructor(
    readonly data: BossPlayerModel,
    private readonly home: Point,
  ) {
    super();
    this.anchorX = 0.5;
    this.anchorY = 1;
    this.lb_name.text = data.name;
    this.lb_name.color = data.quality ? GameColor.getColorScene(data.quality) : NOBODY;
    // Whoever stands at the edge of the screen has his whole name on it.
    this.lb_name.x += Math.max(0, this.lb_name.textWidth / 2 - home.x);
    this.img_title.visible = data.title > 0;
    if (data.title > 0) RoleHelp.setImgSkin_CH(this.img_title, data.title);
    this.model = getActionUnitNoShadow(null, this.sp_model, 0, 0, data.modelId);
    this.goHome();
  }

  get initX(): number {
    return this.home.x;
  }

  get initY(): number {
    return this.home.y;
  }

  playEntrance(): void {
    // Only x changes, so he runs level at the height of his home. With a width of 120 his right
    // edge starts at -60, outside the screen.
    this.x = -this.width;
    this.model.setAction(ActionName.run);
    this.move(this.home, ENTRANCE, () => this.model.setAction(this.model.defaultAction));
  }

  /** Runs to the boss, strikes, and is thrown back; `hit` runs when the boss feels it. */
  playAttack(hit: () => void): void {
    // Ends an attack that is still running, so the new one starts from home. A hit of the old one
    // that has not happened yet is dropped with it.
    this.goHome();
    const side = this.side();
    const target = FactionBossHelp.getPoints(BossRow.attackPoints)[side];
    const recoil = FactionBossHelp.getPoints(BossRow.recoilPoints)[side];
    // Without a point for his side he stays at home and hit is not called.
    if (!target || !recoil) return;
    // The constant is time per unit of distance, so a larger value makes him slower.
    const way = GeomHelp.apart(target, this.home) * FactionBossConst.PLAYER_SPEED;
    this.model.setAction(ActionName.run);
    this.move(target, way, () => {
      this.model.setAction(STRIKES[side]!, 0, ActionMode.EndToDefault);
      clock.once(RECOIL_AFTER, this, () => this.move(recoil, RECOIL));
      clock.once(HIT_AFTER, this, hit);
      clock.once(BACK_AFTER, this, () => this.goHome());
    });
  }

  override destroy(): void {
    tweens.clearAll(this);
    clock.clearAll(this);
    super.destroy();
  }

  /**
   * Gives the index shared by both lists of points and STRIKES: 0 above the upper limit, 2 below
   * the lower one, 1 between them. A home exactly on a limit counts as the middle.
   */
  private side(): 0 | 1 | 2 {
    if (this.home.y < FactionBossHelp.getBossConstInt(BossRow.upperLimit)) return 0;
    return this.home.y > FactionBossHelp.getBossConstInt(BossRow.lowerLimit) ? 2 : 1;
  }

  /**
   * He jumps home without a tween. Clearing comes first, or a running tween would pull him away
   * again.
   */
  private goHome(): void {
    tweens.clearAll(this);
    clock.clearAll(this);
    this.pos(this.home.x, this.home.y);
  }

  private move({ x, y }: Point, time: number, arrived: Callback | null = null): void {
    tweens.to(this, { x, y }, time, null, arrived);
  }
}
