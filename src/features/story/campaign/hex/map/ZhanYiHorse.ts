/*
 * Draws and moves the figure that travels over a campaign's hex map, either the player's own model
 * or a boat. The figure has two halves, the model and a sprite that carries the name plate and the
 * front effects, so visibility and opacity are set on both. Ordinary walks run in HexWalker, at a
 * speed worked out here from the path's length. Walking into or out of the ground bypasses that
 * and places the figure step by step through its own tween.
 */
import { ConstHelp } from '../../../../../core/data/ConstHelp';
import { clock, type Point, Sprite, tweens } from '../../../../../engine';
import { EffectMng } from '../../../../../gfx/effect/EffectMng';
import { HexWalker } from '../../../../../gfx/map/HexWalker';
import type { MapPath } from '../../../../../gfx/map/PolygonAstar';
import { ActionName } from '../../../../../gfx/model/ActionName';
import type { ActionUnit } from '../../../../../gfx/model/ActionUnit';
import { getActionUnitInMap8way, getActionUnitNoShadow } from '../../../../../gfx/model/actionUnits';
import { TweenRunner } from '../../../../../gfx/tween/TweenRunner';
import { XiakeHelp } from '../../../../../ui/heroes/XiakeHelp';
import { HorseType } from '../ZhanYiConst';
import type { ZhanYiHexMap } from './ZhanYiHexMap';
import { ZhanYiHorseName } from './ZhanYiHorseName';

/**
 * Keys for ConstHelp.getConstNumber, not the values themselves; the size is read in hundredths, so
 * 100 there means scale 1.
 */
const ROLE_SIZE = 890;
const ROLE_SPEED = 892;
const BOAT = 2100000;
/**
 * The plate drops from y -215 to -160 while the figure shrinks, so that it keeps close to the
 * smaller model.
 */
const NAME = { x: -61, y: -215, lowered: -160 };
const SMALL = 0.45;
/** Long ways are walked faster: each further four steps add to the speed. */
const WALK = { speed: 400, steps: 4, more: 0.7 };

/** What heals shows behind and before the player, by the command that told of it. */
const HEALING: Readonly<Record<number, readonly [back: number, front: number]>> = {
  5006: [4000701, 4000695],
  5007: [4000698, 4000696],
};

/**
 * Up to four steps give the plain 400. Five to eight steps give ceil(steps / 4) = 2, so 2 * 0.7 *
 * 400 = 560. Without the threshold a short walk would come out at 280, slower than the base speed.
 */
export function walkSpeed(steps: number): number {
  const { speed, steps: few, more } = WALK;
  return steps > few ? Math.floor(Math.ceil(steps / few) * more * speed) : speed;
}

/** The player on the map of a campaign, or a boat. */
export class ZhanYiHorse extends HexWalker {
  override readonly _horsePart: ActionUnit;
  readonly _nameItem: ZhanYiHorseName;
  private readonly buffSp = new Sprite();
  private readonly buffBgSp = new Sprite();
  private readonly size: number;

  constructor(
    map: ZhanYiHexMap,
    readonly _horseType: HorseType,
  ) {
    super(map);
    const parent = map.citySprite;
    const isRole = _horseType === HorseType.Role;
    this.size = isRole ? ConstHelp.getConstNumber(ROLE_SIZE) / 100 : 1;
    // Holds until the first StartMove, which replaces it with the speed for that path.
    this._move_speed = ConstHelp.getConstNumber(ROLE_SPEED);
    this.modelWay = isRole ? 4 : 8;
    const body = XiakeHelp.getRoleModelID();
    this._horsePart = isRole
      ? getActionUnitNoShadow(null, parent, 0, 0, body, this.size)
      : getActionUnitInMap8way(null, parent, 0, 0, BOAT);
    parent.addChild(this._sprite);
    this._nameItem = this._sprite.addChild(new ZhanYiHorseName(_horseType));
    this._nameItem.pos(NAME.x, NAME.y);
    this._sprite.addChild(this.buffSp);
    // Sits inside the model, behind it, and so scales with it; buffSp hangs on the sprite and
    // keeps its size.
    this.buffBgSp.zOrder = -1;
    this._horsePart.addChild(this.buffBgSp);
    this.updateWay(1);
  }

  override StartMove(path: MapPath): void {
    this._move_speed = walkSpeed(path.length);
    super.StartMove(path);
  }

  override Dispose(): void {
    // The tween of updateScale runs under this object as its target and would go on moving a
    // disposed figure.
    TweenRunner.stop(this);
    super.Dispose();
  }

  setVisible(shown: boolean): void {
    this._horsePart.visible = shown;
    this._sprite.visible = shown;
  }

  setAlpha(alpha: number): void {
    this._horsePart.alpha = alpha;
    this._sprite.alpha = alpha;
  }

  setBuffEffe(cmd: number): void {
    // A command that is not in the table gives two undefined ids, and nothing is added.
    const [back, front] = HEALING[cmd] ?? [];
    if (back) EffectMng.addEffect(back, this.buffBgSp);
    if (front) EffectMng.addEffect(front, this.buffSp);
  }

  showShanShuo(): void {
    this._horsePart.doBright();
  }

  updateWay(way: number): void {
    this._horsePart.setWay(way);
  }

  /** Walks into the ground and gets smaller, or comes out of it again. */
  updateScale(to: Point, moveMs: number, shrink: boolean, scaleMs: number, scaleDelay: number): void {
    // Start and end scale depend on the direction alone, not on the scale that the model has at
    // the moment of the call.
    const from = this.place;
    const [start, end] = shrink ? [this.size, SMALL] : [SMALL, this.size];
    this.faceTo(to.x, to.y);
    this._horsePart.scale(start, start);
    tweens.to(this._nameItem, { y: shrink ? NAME.lowered : NAME.y }, moveMs);
    const begun = clock.now;
    const step = () => {
      // Moving and scaling keep separate progress, each held at 1 once done. With moveMs 600,
      // scaleMs 300 and scaleDelay 400, after 550 ms the way is 0.92 done and the scaling 0.5, so
      // a shrink from 1 stands at 0.725.
      const moved = Math.min(1, (clock.now - begun) / moveMs);
      const scaled = Math.min(1, Math.max(0, clock.now - begun - scaleDelay) / scaleMs);
      const size = start + (end - start) * scaled;
      this.SetHorsePos(from.x + (to.x - from.x) * moved, from.y + (to.y - from.y) * moved);
      this._horsePart.scale(size, size);
    };
    // The tween has no properties of its own and only drives step; it lasts until the later of the
    // two is done, 700 ms in that example.
    TweenRunner.to(this, Math.max(moveMs, scaleMs + scaleDelay), {}, null, null, step);
  }

  setHorseAction(action: string, time = 0): void {
    this._horsePart.setAction(action, time);
  }

  stand(): void {
    this.SetState(ActionName.stand);
  }
}
